namespace Ginkgo;

/// <summary>Makes its object as large as the content: a text, a picture or a group on the same object.</summary>
public class ContentSizeFitter : LayoutComponent
{
    FitMode horizontalFit, verticalFit;

    public FitMode HorizontalFit { get => horizontalFit; set => Change(ref horizontalFit, value); }
    public FitMode VerticalFit { get => verticalFit; set => Change(ref verticalFit, value); }

    /// <summary>Fits the width now. Whoever asks for the size gets the fitted one without this call, too.</summary>
    public void SetLayoutHorizontal() => Fit(Axis.Horizontal);

    public void SetLayoutVertical() => Fit(Axis.Vertical);

    protected internal override void Created()
    {
        SceneObject.AddRectTransform().Fitter = this;
        base.Created();
    }

    protected internal override void Destroyed()
    {
        RectTransform.Fitter = null;
        base.Destroyed();
    }

    /// <summary>The length that it gives its object; null where it leaves that alone.</summary>
    internal float? Wanted(Axis axis)
    {
        var mode = axis == Axis.Horizontal ? horizontalFit : verticalFit;
        if (mode == FitMode.Unconstrained || !Enabled)
            return null;
        var need = SceneObject.GetComponent<LayoutElement>()?.Say(axis) ?? LayoutNeeds.OfContent(RectTransform, axis);
        return mode == FitMode.MinSize ? need.Least : need.Preferred;
    }

    internal void Fit(Axis axis)
    {
        if (Wanted(axis) is not { } length)
            return;
        if (axis == Axis.Horizontal)
            RectTransform.ResizeWidth(length);
        else
            RectTransform.ResizeHeight(length);
    }
}
