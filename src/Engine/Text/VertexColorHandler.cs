/*
 * Offers the gradient of a text as separate properties over one settings value: corner colours,
 * offset and the way it mixes with the text's own colour. Each setter stores a copy with one part
 * changed, so the others keep their values.
 */
using System.Numerics;

namespace Ginkgo;

/// <summary>Four colours that run across an <see cref="EffectText"/>.</summary>
public sealed class VertexColorHandler(EffectText text) : ColoredTextEffect<TextGradient>(new(new(Color.White)))
{
    public enum ColorFilterType
    {
        /// <summary>Added to the text's own colour.</summary>
        Additive,

        /// <summary>Laid over it.</summary>
        OverLap,
    }

    public bool UseVertexColor
    {
        get => IsUsed;
        set => IsUsed = value;
    }

    public ColorFilterType VertexColorFilter
    {
        get => Settings.IsLaidOver ? ColorFilterType.OverLap : ColorFilterType.Additive;
        // The settings know only a yes or no, so a value other than OverLap is stored, and read
        // back, as Additive.
        set => Settings = Settings with { IsLaidOver = value == ColorFilterType.OverLap };
    }

    public Vector2 VertexColorOffset
    {
        get => Settings.Offset;
        set => Settings = Settings with { Offset = value };
    }

    protected override CornerColors Colors
    {
        get => Settings.Colors;
        set => Settings = Settings with { Colors = value };
    }

    protected override TextGradient? Shown
    {
        get => text.Gradient;
        set => text.Gradient = value;
    }
}
