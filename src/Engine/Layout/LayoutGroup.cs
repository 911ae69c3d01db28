namespace Ginkgo;

/// <summary>Gives the children of its object their places, and measures how much room they need together.</summary>
public abstract class LayoutGroup : LayoutComponent, IMeasured
{
    readonly List<RectTransform> members = [];
    Borders padding;
    Alignment childAlignment;

    public Borders Padding { get => padding; set => Change(ref padding, value); }

    /// <summary>Where the children stand if there is room left.</summary>
    public Alignment ChildAlignment { get => childAlignment; set => Change(ref childAlignment, value); }

    /// <summary>The children that take part: those that are switched on and not left out.</summary>
    protected IReadOnlyList<RectTransform> Members
    {
        get
        {
            members.Clear();
            foreach (var child in Transform.Children)
            {
                if (child is RectTransform rect && child.SceneObject.IsActive
                    && child.SceneObject.GetComponent<LayoutElement>() is not { IgnoreLayout: true, Enabled: true })
                {
                    members.Add(rect);
                }
            }
            return members;
        }
    }

    public abstract Extent Measure(Axis axis);

    /// <summary>Places the children along one axis; first horizontally, then vertically.</summary>
    protected internal abstract void Arrange(Axis axis);

    protected internal override void Created()
    {
        SceneObject.AddRectTransform().Group = this;
        base.Created();
    }

    protected internal override void Destroyed()
    {
        RectTransform.Group = null;
        base.Destroyed();
    }
}
