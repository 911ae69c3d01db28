namespace Ginkgo;

/// <summary>A component that has a say in where things lie and how large they are.</summary>
public abstract class LayoutComponent : Component
{
    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            if (base.Enabled == value)
                return;
            base.Enabled = value;
            MarkChanged();
        }
    }

    protected internal override void Created() => MarkChanged();

    protected internal override void Destroyed() => MarkChanged();

    /// <summary>Asks for a new layout before anybody sees or measures the old one.</summary>
    protected void MarkChanged()
    {
        if (HasObject && SceneObject.IsAwake && Transform is RectTransform rect)
            Scene.Current.Layout.Mark(rect);
    }

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkChanged();
    }
}
