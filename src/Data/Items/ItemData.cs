namespace Game.Data;

/// <summary>A thing in the bag.</summary>
public sealed class ItemData
{
    [Key] public int id;
    public string nameJ = "";
    public string nameF = "";
    public int useType;
    /// <summary>What using it does, an <see cref="ItemFunction"/>.</summary>
    public int funType;
    /// <summary>Settings of that use as JSON.</summary>
    [Rewards("gift")] public string funScript = "";
    public long sellMoney;
    /// <summary>The tab of the bag.</summary>
    public int bagType;
    /// <summary>1: can be used from the bag.</summary>
    public int canUse;
    public string explainJ = "";
    public string explainF = "";
    [Sprite] public string icon = "";
    public int quality;

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string explain => TextLanguage.Choose(explainJ, explainF);
}
