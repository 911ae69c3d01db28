namespace Game.Data;

/// <summary>Words that must not be said.</summary>
public sealed class BlacklistData
{
    public string id = "";
    public string blacklist = "";
}
