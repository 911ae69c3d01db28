using System.Numerics;

namespace Ginkgo;

/// <summary>The line round the letters of an <see cref="EffectText"/>.</summary>
public sealed class TextOutlineHandler(EffectText text) : TextEffect<TextOutline>(new(Color.Black.WithAlpha(.5f), 1))
{
    public const float kMaxEffectDistance = 600;

    public bool UseOutline
    {
        get => IsUsed;
        set => IsUsed = value;
    }

    /// <summary>One colour all round.</summary>
    public Color EffectColor
    {
        get => Colors.TopLeft;
        set => Colors = new(value);
    }

    public Color OutlineTopLeft
    {
        get => Colors.TopLeft;
        set => Colors = Colors with { TopLeft = value };
    }

    public Color OutlineTopRight
    {
        get => Colors.TopRight;
        set => Colors = Colors with { TopRight = value };
    }

    public Color OutlineBottomLeft
    {
        get => Colors.BottomLeft;
        set => Colors = Colors with { BottomLeft = value };
    }

    public Color OutlineBottomRight
    {
        get => Colors.BottomRight;
        set => Colors = Colors with { BottomRight = value };
    }

    /// <summary>How far the line reaches to the right and upwards; it is as wide on all sides as on the wider one.</summary>
    public Vector2 EffectDistance
    {
        get => new(Settings.Width, -Settings.Width);
        set => Settings = Settings with { Width = MathF.Min(MathF.Max(MathF.Abs(value.X), MathF.Abs(value.Y)), kMaxEffectDistance) };
    }

    CornerColors Colors
    {
        get => Settings.Colors.Colors;
        set => Settings = Settings with { Colors = new(value) };
    }

    protected override TextOutline? Shown
    {
        get => text.Outline;
        set => text.Outline = value;
    }
}
