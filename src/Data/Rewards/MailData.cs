namespace Game.Data;

/// <summary>A letter that the server sends; "CRLF" begins a line, "+-+-+-+-" a paragraph.</summary>
public sealed class MailData
{
    [Key] public int id;
    public string titleJ = "";
    public string titleF = "";
    public string contentJ = "";
    public string contentF = "";
    public string autographJ = "";
    public string autographF = "";
    [Rewards] public string annexs = "";
    public string links = "";
    public int mailType;

    public string content => TextLanguage.Choose(contentJ, contentF);
}
