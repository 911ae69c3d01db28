namespace Game.Data;

/// <summary>A thing in the bag.</summary>
public sealed class ItemData
{
    [Key] public int id;
    public string nameJ = "";
    public string nameF = "";
    public int useType;
    /// <summary>What using it does: 2 experience, 6 7 10 boxes, 8 another sex, 11 a coupon, 12 13 a gift from a level or a day on.</summary>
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
