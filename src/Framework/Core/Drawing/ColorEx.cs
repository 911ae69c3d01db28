/*
 * Converts colours to and from hex text and weighs their channels into one brightness. ToHex
 * writes eight capital digits with alpha last, which Parse reads back to the same colour.
 */
using System.Globalization;

namespace Quorvel.Core.Drawing;

/// <summary>Colours as texts and as brightness.</summary>
public static class ColorEx
{
    public enum LuminanceAlgorithm
    {
        Photometric,
        CCIR601,
        Perceived,
    }

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without a "#" in front.</summary>
    public static Color Parse(string hex)
    {
        if (hex.StartsWith('#'))
            hex = hex[1..];
        // Each channel takes two digits from its offset: "FF8000" gives 255, 128, 0 and, having
        // only six digits, alpha 255. Shorter texts or other characters throw.
        return new(Channel(0), Channel(2), Channel(4), hex.Length > 6 ? Channel(6) : byte.MaxValue);

        byte Channel(int start) =>
            byte.Parse(hex.Substring(start, 2), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }

    public static string ToHex(this Color color) => $"{color.R:X2}{color.G:X2}{color.B:X2}{color.A:X2}";

    /// <summary>From 0 for black to 1 for white.</summary>
    public static double GetLuminance(this Color color, LuminanceAlgorithm algorithm)
    {
        double r = color.R, g = color.G, b = color.B;
        // The weights of each formula add up to 1, so white yields 255 before the division and 1
        // after it. Alpha plays no part.
        return algorithm switch
        {
            LuminanceAlgorithm.Photometric => 0.299 * r + 0.587 * g + 0.114 * b,
            LuminanceAlgorithm.CCIR601 => 0.2126 * r + 0.7152 * g + 0.0722 * b,
            LuminanceAlgorithm.Perceived => Math.Sqrt(0.241 * r * r + 0.691 * g * g + 0.068 * b * b),
            _ => throw new ArgumentOutOfRangeException(nameof(algorithm), algorithm, null),
        } / byte.MaxValue;
    }
}
