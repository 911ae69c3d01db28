namespace Game.Data;

/// <summary>A gift pack of the activities.</summary>
public sealed class LimitedTimeDiscountGiftsData
{
    [Key] public int id;
    public int dcRmb;
    public int rmb;
    [Rewards] public string items = "";
    public string chatSendCommodity = "";
    public string exItems = "";
    /// <summary>The store's name for it; a pack without one is free.</summary>
    public string pId = "";
    public string nameJ = "";
    public string nameF = "";
    public int type;
    public string startTime = "";
    public string endTime = "";
    public int buyLimit;
    public int sendMailId;
    public int lbType;
    public int level;
    public int money;
    public int jewel;
    public int weekWinMoney;
    public int weekSFWinMoney;
    public int weekLotteryRole;
    public int weekLotterySkill;
    public int loginDay;
    public int times;
    public int conTime;
    public int lastLbId;
    public int isLottery;
    public string giftBg = "";
    public int actTypeId;
    public int isFree;
    public int index;

    public string name => TextLanguage.Choose(nameJ, nameF);
}
