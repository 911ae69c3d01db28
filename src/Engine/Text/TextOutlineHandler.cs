using System.Numerics;

namespace Ginkgo;

/// <summary>The line round the letters of an <see cref="EffectText"/>.</summary>
public sealed class TextOutlineHandler(EffectText text) : TextEffect<TextOutline>(new(Color.Black.WithAlpha(.5f), 1))
{
    public const float kMaxEffectDistance = 600;

    int loopTime = 1;
    float distance = 1;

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

    /// <summary>How often the line is laid round, each time outside the one before; 0 leaves it out.</summary>
    public int LoopTime
    {
        get => loopTime;
        set => SetWidth(EffectDistance.X, Math.Max(0, value));
    }

    /// <summary>How far the line reaches to the right and upwards; it is as wide on all sides as on the wider one.</summary>
    public Vector2 EffectDistance
    {
        get => new Vector2(1, -1) * (loopTime > 0 ? Settings.Width / loopTime : distance);
        set => SetWidth(MathF.Min(MathF.Max(MathF.Abs(value.X), MathF.Abs(value.Y)), kMaxEffectDistance), loopTime);
    }

    CornerColors Colors
    {
        get => Settings.Colors.Colors;
        set => Settings = Settings with { Colors = new(value) };
    }

    void SetWidth(float ofOneLine, int lines)
    {
        (distance, loopTime) = (ofOneLine, lines);
        Settings = Settings with { Width = ofOneLine * lines };
    }

    protected override TextOutline? Shown
    {
        get => text.Outline;
        set => text.Outline = value;
    }
}
