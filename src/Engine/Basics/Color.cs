using System.Globalization;

namespace Ginkgo;

/// <summary>A colour with straight alpha; each part runs from 0 to 1.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(1, 1, 1, 0);

    /// <summary>Reads "#RGB", "#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static bool TryParse(string? text, out Color color)
    {
        color = White;
        var hex = text.AsSpan().TrimStart('#');
        if (hex.Length == 3)
            hex = string.Concat(new string(hex[0], 2), new string(hex[1], 2), new string(hex[2], 2));
        if (hex.Length is not (6 or 8) || !uint.TryParse(hex, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits))
            return false;
        if (hex.Length == 6)
            bits = bits << 8 | 0xff;
        color = new((bits >> 24) / 255f, (bits >> 16 & 0xff) / 255f, (bits >> 8 & 0xff) / 255f, (bits & 0xff) / 255f);
        return true;
    }

    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is not a colour");

    /// <summary>The brightest and the darkest of the three parts.</summary>
    public readonly float High => MathF.Max(R, MathF.Max(G, B));
    public readonly float Low => MathF.Min(R, MathF.Min(G, B));

    /// <summary>In degrees: 0 is red, 120 green, 240 blue. Greys have none, which is 0.</summary>
    public readonly float Hue
    {
        get
        {
            var range = High - Low;
            if (range == 0)
                return 0;
            var sixth = High == R ? (G - B) / range
                : High == G ? 2 + (B - R) / range
                : 4 + (R - G) / range;
            return (sixth * 60 + 360) % 360;
        }
    }

    /// <param name="hue">In degrees, as <see cref="Hue"/>.</param>
    /// <param name="strength">0 is grey, 1 as strong as a colour can be.</param>
    /// <param name="light">0 is black.</param>
    public static Color FromHue(float hue, float strength, float light)
    {
        return new(Part(5), Part(3), Part(1));

        float Part(int turn)
        {
            var sixth = (turn + hue / 60) % 6;
            return light * (1 - strength * Math.Clamp(MathF.Min(sixth, 4 - sixth), 0, 1));
        }
    }

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>The colour as four bytes in the order R, G, B, A (little endian), as vertex buffers take it.</summary>
    public readonly uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    /// <summary>The colour of such bytes.</summary>
    public static Color Unpack(uint bytes) =>
        new((bytes & 0xff) / 255f, (bytes >> 8 & 0xff) / 255f, (bytes >> 16 & 0xff) / 255f, (bytes >> 24) / 255f);

    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + .5f);
}
