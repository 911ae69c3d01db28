namespace Ginkgo;

/// <summary>A text whose effects are switched and set one by one.</summary>
public class EffectText : Text
{
    public EffectText()
    {
        FontSpacingHandler = new(this);
        VertexColorHandler = new(this);
        TextShadowHandler = new(this);
        TextOutlineHandler = new(this);
    }

    public FontSpacingHandler FontSpacingHandler { get; }
    public VertexColorHandler VertexColorHandler { get; }
    public TextShadowHandler TextShadowHandler { get; }
    public TextOutlineHandler TextOutlineHandler { get; }

    /// <summary>The colour of the outline, if there is one.</summary>
    public Color FrameColor
    {
        get => TextOutlineHandler.EffectColor;
        set => TextOutlineHandler.EffectColor = value;
    }
}
