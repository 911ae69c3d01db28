namespace Game.Data;

/// <summary>Something that is sold for money.</summary>
public sealed class GoodsData
{
    /// <summary>The pack that ends each Monday, and begins anew.</summary>
    public const int ChangingPack = 505;

    [Key] public int id;
    /// <summary>1: listed.</summary>
    public int isShow;
    /// <summary>What is paid, in hundredths of a dollar.</summary>
    public long dcRmb;
    /// <summary>The price before the discount, in hundredths of a dollar.</summary>
    public long rmb;
    /// <summary>Purchases a week; 0 has no limit.</summary>
    public int weeklyMaxNumber;
    public int pageId;
    [Rewards] public string commodity = "";
    /// <summary>What the first purchase brings instead.</summary>
    [Rewards] public string firstCommodity = "";
    /// <summary>What the members of the association get.</summary>
    [Rewards] public string chatSendCommodity = "";
    /// <summary>What others get, "exItemNum" of them.</summary>
    [Rewards] public string exItems = "";
    public int exItemNum;
    /// <summary>The store's name for it.</summary>
    public string pId = "";
    public string nameJ = "";
    public string nameF = "";
    public string explainJ = "";
    public string explainF = "";
    [Sprite] public string icon = "";
    /// <summary>Purchases in all; 0 has no limit.</summary>
    public int MaxNumber;
    public int index;
    /// <summary>The mark in the corner, as in the shop.</summary>
    public int state;
    public int quality;
    public int sendNotice;
    /// <summary>Purchases a day; 0 has no limit.</summary>
    public int dailyBuyNum;
    public string startTime = "";
    public string endTime = "";
    public int freeGift;
    public int sendMailId;
    public string Desc = "";
    [Sprite] public string bg = "";
    public int model;
    public int score;

    public string name => TextLanguage.Choose(nameJ, nameF);
    public string explain => TextLanguage.Choose(explainJ, explainF);
}
