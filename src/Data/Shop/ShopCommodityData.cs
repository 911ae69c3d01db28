namespace Game.Data;

/// <summary>Something that the house or an association sells for its own currencies.</summary>
public sealed class ShopCommodityData
{
    [Key] public int id;
    /// <summary>1 is the house's own, the other one <see cref="AssociationShop"/>.</summary>
    public int shopId;
    /// <summary>1 gold, 2 things, 8 gifts.</summary>
    public int pageId;
    [Rewards] public string commodity = "";
    [Price] public string buyWay = "";
    public string nameJ = "";
    public string nameF = "";
    public string explainJ = "";
    public string explainF = "";
    [Sprite] public string icon = "";
    public int MaxNumber;
    public int index;
    /// <summary>
    /// The mark in the corner: 1 hot, 2 first purchase, 3 limited number, 4 limited time,
    /// 5 new, 6 favourable, 7 reduced, 8 half price.
    /// </summary>
    public int state;
    /// <summary>Purchases a day; 0 has no limit.</summary>
    public int dailyBuyNum;

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string explain => TextLanguage.Choose(explainJ, explainF);
    public int buyType => Reward.First(buyWay).Type;
    public long buyNumber => Reward.First(buyWay).Num;
}
