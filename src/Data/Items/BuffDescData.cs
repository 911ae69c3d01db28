namespace Game.Data;

/// <summary>What a kind of effect does, in words.</summary>
public sealed class BuffDescData
{
    [Key] public int funType;
    public string nameJ = "";
    public string nameF = "";
    public string desJ = "";
    public string desF = "";
    [Sprite] public string icon = "";

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string des => TextLanguage.Choose(desJ, desF);
}
