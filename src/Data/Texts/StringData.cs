namespace Game.Data;

/// <summary>A text of the interface in each language; its Chinese forms are its keys.</summary>
public sealed class StringData
{
    /// <summary>Simplified.</summary>
    public string china1 = "";
    /// <summary>Traditional.</summary>
    [Key] public string china2 = "";
    public string english = "";
    public string japan = "";
}
