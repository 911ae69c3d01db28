using Ginkgo;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>Colours as text.</summary>
public static class SmartColorUtility
{
    /// <summary>Black without any cover for what can't be read.</summary>
    public static Color TryParseHtmlString(string name) => Color.TryParse(name, out var color) ? color : default;

    public static string ToHtmlStringRGBA(Color color) => color.ToHex();
}
