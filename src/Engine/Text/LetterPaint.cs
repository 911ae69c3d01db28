using System.Numerics;

namespace Ginkgo;

/// <summary>Colours the letters of a text, or of a layer behind them.</summary>
readonly struct LetterPaint
{
    readonly Color color;
    readonly TextGradient? gradient;
    readonly Rect room;
    readonly bool isLayer;

    /// <summary>The letters themselves, in the colour of their tag or of the whole text.</summary>
    public LetterPaint(Color color, TextGradient? gradient, Rect room)
    {
        this.color = color;
        this.gradient = gradient;
        this.room = room;
    }

    /// <summary>A shadow or an outline, which fades with the text but has colours of its own.</summary>
    public LetterPaint(TextGradient colors, Rect room, float alpha)
    {
        (this.room, isLayer) = (room, true);
        gradient = colors.IsPlain ? null : colors;
        color = colors.IsPlain ? Fade(colors.Colors.TopLeft, alpha) : Color.White.WithAlpha(alpha);
    }

    public void Paint(ref Quad letter, in TextStyle style)
    {
        var own = isLayer || style.Color is not { } tagged ? color : Fade(tagged, color.A);
        if (gradient is not { } colors)
        {
            letter.SetColor(own);
            return;
        }
        letter.BottomLeftColor = Mix(colors, letter.BottomLeft, own);
        letter.TopLeftColor = Mix(colors, letter.TopLeft, own);
        letter.TopRightColor = Mix(colors, letter.TopRight, own);
        letter.BottomRightColor = Mix(colors, letter.BottomRight, own);
    }

    uint Mix(in TextGradient colors, Vector2 place, Color own)
    {
        var share = (place - room.Min) / Vector2.Max(room.Size, new(1e-6f));
        return (isLayer ? Fade(colors.At(share), own.A) : colors.Tint(own, share)).Packed;
    }

    static Color Fade(Color color, float alpha) => color.WithAlpha(color.A * alpha);
}
