namespace Game.Data;

/// <summary>The values in the text that tells a figure's shape, for whoever stores it and whoever reads it.</summary>
public static class ShapeValue
{
    /// <summary>Whether a value can be what its name says: a colour, or the place of a slider.</summary>
    public static bool MakesSense(string name, string text) => name.StartsWith("Color_", StringComparison.Ordinal)
        ? text.Length is 6 or 8 && text.All(char.IsAsciiHexDigit)
        : ReadPlace(text) != null;

    /// <summary>
    /// The place of a slider; null if it is none.
    /// Saved ones may have a comma for the point, and more digits than anybody sees.
    /// </summary>
    public static float? ReadPlace(string text)
    {
        text = text[..Math.Min(5, text.Length)].Replace(',', '.').Replace('，', '.');
        return float.TryParse(text, out var place) && float.IsFinite(place) ? place : null;
    }
}
