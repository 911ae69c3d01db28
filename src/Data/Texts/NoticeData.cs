namespace Game.Data;

/// <summary>A notice for the marquee and the chat, with "%%" where the server's words go.</summary>
public sealed class NoticeData
{
    [Key] public int id;
    public string contentJ = "";
    public string contentF = "";
    public string positions = "";

    public string content => TextLanguage.Choose(contentJ, contentF);
}
