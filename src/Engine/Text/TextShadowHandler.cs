/*
 * Offers the shadow's switch, offset and corner colours as separate properties over one settings
 * value, which each change replaces with an altered copy.
 */
using System.Numerics;

namespace Ginkgo;

/// <summary>The shadow behind an <see cref="EffectText"/>.</summary>
public sealed class TextShadowHandler(EffectText text) : ColoredTextEffect<TextShadow>(new(Color.White, new(1, -1)))
{
    public const float kMaxEffectDistance = 600;

    public bool UseShadow
    {
        get => IsUsed;
        set => IsUsed = value;
    }

    public Vector2 effectDistance
    {
        get => Settings.Offset;
        // Limits each axis by itself: (900, -20) becomes (600, -20).
        set => Settings = Settings with { Offset = Vector2.Clamp(value, new(-kMaxEffectDistance), new(kMaxEffectDistance)) };
    }

    protected override CornerColors Colors
    {
        get => Settings.Colors.Colors;
        // The inner copy keeps whatever else the gradient holds besides its corner colours.
        set => Settings = Settings with { Colors = Settings.Colors with { Colors = value } };
    }

    protected override TextShadow? Shown
    {
        get => text.Shadow;
        set => text.Shadow = value;
    }
}
