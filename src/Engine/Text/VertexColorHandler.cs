using System.Numerics;

namespace Ginkgo;

/// <summary>Four colours that run across an <see cref="EffectText"/>.</summary>
public sealed class VertexColorHandler(EffectText text) : TextEffect<TextGradient>(new(new(Color.White)))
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
        set => Settings = Settings with { IsLaidOver = value == ColorFilterType.OverLap };
    }

    public Color VertexTopLeft
    {
        get => Colors.TopLeft;
        set => Colors = Colors with { TopLeft = value };
    }

    public Color VertexTopRight
    {
        get => Colors.TopRight;
        set => Colors = Colors with { TopRight = value };
    }

    public Color VertexBottomLeft
    {
        get => Colors.BottomLeft;
        set => Colors = Colors with { BottomLeft = value };
    }

    public Color VertexBottomRight
    {
        get => Colors.BottomRight;
        set => Colors = Colors with { BottomRight = value };
    }

    public Vector2 VertexColorOffset
    {
        get => Settings.Offset;
        set => Settings = Settings with { Offset = value };
    }

    CornerColors Colors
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
