using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a whole texture: what a camera sees, a downloaded picture, a screenshot.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;
    float cornerRadius;

    public Texture? Texture
    {
        get => texture;
        set => Change(ref texture, value);
    }

    /// <summary>Cuts round corners out of the picture; half its size makes a circle.</summary>
    public float CornerRadius
    {
        get => cornerRadius;
        set => Change(ref cornerRadius, value);
    }

    public void SetNativeSize()
    {
        if (texture is not null)
            RectTransform.Resize(new(texture.Width, texture.Height));
    }

    protected internal override void Draw(QuadList quads) =>
        quads.Add(new Quad(RectTransform.Rect, Color)
        {
            Texture = texture,
            UvBottomLeft = Vector2.UnitY,
            UvTopRight = Vector2.UnitX,
            CornerRadius = CornerRadius,
        });
}
