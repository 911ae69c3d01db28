namespace Game.Data;

/// <summary>A text that the server names by its id, in refusals above all.</summary>
public sealed class LanguageUtils
{
    [Key] public int id;
    public string desc = "";
    public string reasonJ = "";
    public string reasonF = "";

    public string reason => TextLanguage.Choose(reasonJ, reasonF);
}
