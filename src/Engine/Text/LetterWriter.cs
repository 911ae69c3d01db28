using System.Numerics;

namespace Ginkgo;

/// <summary>Writes laid out characters as quads that lie exactly on the pixels of their drawn letters.</summary>
/// <param name="color">Of the letters; shadows and outlines are drawn as strongly as these.</param>
readonly ref struct LetterWriter(QuadList quads, GlyphPages letters, Color color)
{
    /// <summary>Larger letters are drawn at this size and enlarged.</summary>
    const float LargestSize = 320;

    readonly float scale = letters.Scale;

    /// <param name="reach">How far the letters are widened.</param>
    public void Write(ReadOnlySpan<TextCharacter> characters, ReadOnlySpan<TextLine> lines, float reach, Vector2 offset, LetterPaint paint)
    {
        foreach (ref readonly var line in lines)
        {
            // Lines begin on a whole pixel: most Chinese letters then need to be drawn only once.
            var snap = MathF.Round(line.Left * scale) - line.Left * scale;
            foreach (ref readonly var character in characters.Slice(line.First, line.Count))
                Write(character, snap, reach, offset, paint);
        }
    }

    void Write(in TextCharacter character, float snap, float reach, Vector2 offset, LetterPaint paint)
    {
        if (character.Letter == FontFace.Nothing)
            return;
        var size = character.Style.Size * scale;
        var enlarged = MathF.Max(1, size / LargestSize);
        var steps = StepsInPixel(size);
        var x = MathF.Floor((character.Place.X * scale + snap) * steps + .5f) / steps;
        var left = MathF.Floor(x);
        var key = new GlyphKey(character.Face, character.Letter, size / enlarged, x - left,
            character.Style.IsItalic, reach * scale / enlarged, Lightness(character.Style.Color ?? color));
        if (letters.Find(key) is not { Page: { } page } letter)
            return;

        var origin = new Vector2(left, MathF.Round(character.Place.Y * scale));
        var place = Rect.FromCorners(
            (origin + letter.Place.Min * enlarged) / scale + offset,
            (origin + letter.Place.Max * enlarged) / scale + offset);
        var quad = new Quad(place, default, page.Texture, letter.UvBottomLeft, letter.UvTopRight);
        paint.Paint(ref quad, character.Style);
        quads.Add(quad);
    }

    /// <summary>0, a half or 1.</summary>
    static float Lightness(Color color) => MathF.Round((color.R * .3f + color.G * .6f + color.B * .1f) * 2) / 2;

    /// <summary>Small letters look uneven unless they can begin between pixels.</summary>
    static int StepsInPixel(float size) => size switch { <= 24 => 4, <= 48 => 2, _ => 1 };
}
