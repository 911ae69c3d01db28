namespace Game.Data;

/// <summary>What a version brought; "$#" begins a new line.</summary>
public sealed class UpdateRecord
{
    [Key] public int id;
    /// <summary>The version, as the player reads it.</summary>
    public string type = "";
    public string contentJ = "";
    public string contentF = "";
    public string time = "";

    public string content => TextLanguage.Choose(contentJ, contentF);
}
