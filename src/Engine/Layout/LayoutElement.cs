namespace Ginkgo;

/// <summary>Says how a row or column treats its object. Along an axis for which it says nothing, the object keeps its own size.</summary>
public class LayoutElement : LayoutComponent
{
    /// <summary>Stands for "says nothing".</summary>
    public const float Open = -1;

    float minWidth = Open, minHeight = Open, preferredWidth = Open, preferredHeight = Open, flexibleWidth = Open, flexibleHeight = Open;
    bool ignoreLayout;

    public float MinWidth { get => minWidth; set => Change(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Change(ref minHeight, value); }
    public float PreferredWidth { get => preferredWidth; set => Change(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Change(ref preferredHeight, value); }

    /// <summary>Its share of the width that is left over in a row; in a column any value above 0 fills the width.</summary>
    public float FlexibleWidth { get => flexibleWidth; set => Change(ref flexibleWidth, value); }

    /// <summary>Its share of the height that is left over in a column; in a row any value above 0 fills the height.</summary>
    public float FlexibleHeight { get => flexibleHeight; set => Change(ref flexibleHeight, value); }

    /// <summary>Takes no part: it keeps its place, and the others close ranks.</summary>
    public bool IgnoreLayout { get => ignoreLayout; set => Change(ref ignoreLayout, value); }

    /// <summary>What the element says about an axis, filled up by what the content needs; null if it says nothing.</summary>
    internal Extent? Say(Axis axis)
    {
        var (least, preferred, flexible) = axis == Axis.Horizontal
            ? (minWidth, preferredWidth, flexibleWidth)
            : (minHeight, preferredHeight, flexibleHeight);
        if (!Enabled || least < 0 && preferred < 0 && flexible < 0)
            return null;
        var content = least < 0 || preferred < 0 ? LayoutNeeds.OfContent(RectTransform, axis) : default;
        if (least < 0)
            least = preferred < 0 ? content.Least : MathF.Min(content.Least, preferred);
        if (preferred < 0)
            preferred = content.Preferred;
        return new(least, MathF.Max(least, preferred), MathF.Max(0, flexible));
    }
}
