namespace Ginkgo;

/// <summary>A text by the members that its namesake elsewhere has; it is drawn like any other.</summary>
public class SdfTextUI : Text
{
    CornerColors colorGradient = new(Color.White);
    bool usesGradient;

    public CornerColors ColorGradient
    {
        get => colorGradient;
        set
        {
            colorGradient = value;
            UsesGradient = usesGradient;
        }
    }

    public bool UsesGradient
    {
        get => usesGradient;
        set
        {
            usesGradient = value;
            Gradient = value ? new TextGradient(colorGradient, IsLaidOver: true) : null;
        }
    }

    public Color OutlineColor
    {
        get => Outline?.Colors.Colors.TopLeft ?? Color.Black;
        set => Outline = new(value, Outline?.Width ?? 1);
    }

    public Material? FontMaterial { get; set; }
}
