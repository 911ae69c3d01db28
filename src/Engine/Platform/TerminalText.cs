namespace Ginkgo;

/// <summary>Shows rich text in a terminal with its colours, and elsewhere, as in a file, without its tags.</summary>
static class TerminalText
{
    const string Bold = "\e[1m", Plain = "\e[0m";

    public static string Of(string text, bool isColored)
    {
        if (!text.Contains("</", StringComparison.Ordinal))
            return text;
        return isColored ? string.Concat(TextMarkup.Read(text, default).Select(Paint)) : TextMarkup.Strip(text);
    }

    /// <summary>White is left out: nobody knows on which ground the terminal writes.</summary>
    static string Paint(TextMarkup.Run run)
    {
        var color = run.Style.Color is { } wanted && wanted != Color.White
            ? $"\e[38;2;{(int)(wanted.R * 255)};{(int)(wanted.G * 255)};{(int)(wanted.B * 255)}m"
            : "";
        var bold = run.Style.IsBold ? Bold : "";
        return color + bold == "" ? run.Text : $"{color}{bold}{run.Text}{Plain}";
    }
}
