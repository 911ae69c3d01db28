namespace Game.Hall;

/// <summary>Puts a letter into the words that the player reads.</summary>
public static class LetterText
{
    const string Paragraph = "+-+-+-+-", Line = "CRLF", Hole = "%s";

    public static string TitleOf(MailMessage.MsgMailNew mail) =>
        RowOf(mail) is { } row ? Data.TextLanguage.Choose(row.titleJ, row.titleF) : mail.MailDetails?.TitleF ?? "";

    public static string SenderOf(MailMessage.MsgMailNew mail) =>
        RowOf(mail) is { } row && row.autographF == mail.MailDetails.AutographF ? Data.TextLanguage.Choose(row.autographJ, row.autographF) : mail.MailDetails?.AutographF ?? "";

    /// <summary>The text with its paragraphs, and the letter's own words in its holes, which the house has written, too. Blanks don't end a line.</summary>
    public static string BodyOf(MailMessage.MsgMailNew mail)
    {
        var text = RowOf(mail)?.content ?? mail.MailDetails?.ContentF ?? "";
        var pieces = text.Replace(Paragraph, "\n\r\u3000\u3000").Replace(Line, "\r\n").Trim('"').Split(Hole);
        return string.Concat(pieces.Select((piece, place) => piece + (place < pieces.Length - 1 ? Tool.GetFont(mail.Fiters.ElementAtOrDefault(place) ?? "") : ""))).Replace(' ', '\u00A0');
    }

    /// <summary>The letter in the table, which knows both scripts; none for one that the server has written anew.</summary>
    static Data.MailData? RowOf(MailMessage.MsgMailNew mail) =>
        mail.MailDetails is { } details && DataManager.Instance.EmailTable.TryGetValue(mail.Tid, out var row) && row.titleF == details.TitleF ? row : null;
}
