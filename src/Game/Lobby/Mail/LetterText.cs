namespace Game.Hall;

/// <summary>Puts a letter into the words that the player reads.</summary>
public static class LetterText
{
    const string Paragraph = "+-+-+-+-", Line = "CRLF", Hole = "%s";

    public static string TitleOf(MailMessage.MsgMailNew mail) => InScript(mail.MailDetails?.TitleF, row => (row.titleJ, row.titleF));

    public static string SenderOf(MailMessage.MsgMailNew mail) =>
        InScript(mail.MailDetails?.AutographF, row => (row.autographJ, row.autographF));

    /// <summary>
    /// The text with its paragraphs, and the letter's own words in its holes, which the house has written, too.
    /// Blanks don't end a line.
    /// </summary>
    public static string BodyOf(MailMessage.MsgMailNew mail)
    {
        var text = mail.MailDetails?.ContentF.Replace(Paragraph, "\n\r\u3000\u3000").Replace(Line, "\r\n");
        var pieces = InScript(text, row => (row.contentJ, row.contentF)).Trim('"').Split(Hole);
        var words = pieces.Select((piece, place) =>
            piece + (place < pieces.Length - 1 ? Tool.GetFont(mail.Fiters.ElementAtOrDefault(place) ?? "") : ""));
        return string.Concat(words).Replace(' ', '\u00A0');
    }

    /// <summary>The server's words, which are Traditional. The table knows the Simplified ones of those that stand in it.</summary>
    static string InScript(string? words, Func<Data.MailData, (string Simplified, string Traditional)> textOf) =>
        string.IsNullOrEmpty(words) ? ""
        : Data.TextLanguage.Current == Data.TextLanguage.Simplified
            && DataManager.Instance.EmailTable.Values.Select(textOf).FirstOrDefault(text => text.Traditional == words)
                is { Simplified: { Length: > 0 } own }
            ? own
        : words;
}
