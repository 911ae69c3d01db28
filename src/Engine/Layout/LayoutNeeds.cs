namespace Ginkgo;

/// <summary>Asks the components of an object how much room it needs.</summary>
static class LayoutNeeds
{
    /// <summary>What an object takes up among its siblings, and whether its size is up to the layout at all.</summary>
    public static (Extent Extent, bool IsSized) InGroup(RectTransform rect, Axis axis)
    {
        if (rect.SceneObject.GetComponent<LayoutElement>()?.Say(axis) is { } said)
            return (said, true);
        if (rect.Fitter?.Wanted(axis) is { } fitted)
            return (Extent.Exactly(fitted), true);
        return (Extent.Exactly(axis.Of(rect.KnownSize)), false);
    }

    /// <summary>What the texts, pictures or groups on an object need.</summary>
    public static Extent OfContent(RectTransform rect, Axis axis)
    {
        var (least, preferred) = (0f, 0f);
        foreach (var component in rect.SceneObject.Components)
        {
            if (component is not IMeasured measured || !component.Enabled)
                continue;
            var extent = measured.Measure(axis);
            least = MathF.Max(least, extent.Least);
            preferred = MathF.Max(preferred, extent.Preferred);
        }
        return new(least, preferred);
    }
}
