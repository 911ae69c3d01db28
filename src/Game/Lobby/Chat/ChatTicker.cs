using System.Globalization;
using System.Text.RegularExpressions;

namespace Game.Hall;

/// <summary>Shows a line of the talk in a label of one line: who, and as many of the words as there is room for.</summary>
public static partial class ChatTicker
{
    const string Rest = "...", Highlight = "#fff844";

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tags { get; }

    /// <param name="nameColor">As tags name colours, like the words' own.</param>
    /// <param name="highlighted">A name that stands out among the words.</param>
    public static void Show(Text label, string name, ChatWords words, string nameColor, string wordsColor, string highlighted = "")
    {
        var plain = (words.IsRich ? Tags.Replace(words.Words, "") : words.Words).Replace(' ', '\u00A0');
        label.IsRich = true;
        label.Content = Compose(plain);
        if (!IsTooLong())
            return;
        // Cut between signs that are read as one; the name stays.
        var starts = StringInfo.ParseCombiningCharacters(plain);
        var (fits, tooMany) = (0, starts.Length);
        while (tooMany - fits > 1)
        {
            var middle = (fits + tooMany) / 2;
            label.Content = Compose(plain[..starts[middle]] + Rest);
            (fits, tooMany) = IsTooLong() ? (fits, middle) : (middle, tooMany);
        }
        label.Content = Compose((starts.Length > 0 ? plain[..starts[fits]] : "") + Rest);

        bool IsTooLong() => label.PreferredWidth > label.RectTransform.Size.X;

        string Compose(string body)
        {
            var safe = Tool.InRichText(body);
            if (highlighted != "")
            {
                safe = safe.Replace(Tool.InRichText(highlighted),
                    $"</color><color={Highlight}>{Tool.InRichText(highlighted)}</color><color={wordsColor}>");
            }
            return $"<color={nameColor}>{Tool.InRichText(name)}:</color>\u00A0<color={wordsColor}>{safe}</color>";
        }
    }
}
