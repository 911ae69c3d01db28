using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a whole texture: what a camera sees, a downloaded picture, a screenshot.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;
    float cornerRadius;
    Rect section = new(0, 0, 1, 1);

    public Texture? Texture
    {
        get => texture;
        set
        {
            Change(ref texture, value);
            if (value is RenderTexture seen)
                seen.Viewer = this;
        }
    }

    /// <summary>The part of this picture that its texture holds, from 0 to 1; the rest lies outside the window.</summary>
    internal Rect Section
    {
        get => section;
        set => Change(ref section, value);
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

    protected internal override void Draw(QuadList quads)
    {
        var whole = RectTransform.Rect;
        quads.Add(new Quad(Rect.FromCorners(whole.Min + section.Min * whole.Size, whole.Min + section.Max * whole.Size), Color)
        {
            Texture = texture,
            UvBottomLeft = Vector2.UnitY,
            UvTopRight = Vector2.UnitX,
            CornerRadius = CornerRadius,
        });
    }
}
