using Ginkgo;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Colours as text.</summary>
public static class SmartColorUtility
{
    /// <summary>Black without any cover for what can't be read.</summary>
    public static Color TryParseHtmlString(string name) => Color.TryParse(name, out var color) ? color : default;

    /// <summary>A part above 1 counts as 1.</summary>
    public static string ToHtmlStringRGBA(Color color) => Color.Unpack(color.Packed).ToHex();
}
