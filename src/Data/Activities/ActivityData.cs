namespace Game.Data;

/// <summary>The settings of all activities; only the first row counts.</summary>
public sealed class ActivityData
{
    /// <summary>By how much a bid raises the price, in ten-thousandths: "[1000,1000]".</summary>
    [Json] public string auctionAdd = "";
    public int auctionNum;
    public int auctionTime;
    public int auctionFailMail;
    public int auctionSucMail;
    /// <summary>Places that the vote lists.</summary>
    public int showNum;
    public string showElectionEndTime = "";
    /// <summary>When the vote opens and closes each week.</summary>
    [Json] public string showVoiteTime = "";
    public string showVoiteAwardTime = "";
    public int showMailId;
    public int showFreeNum;
    /// <summary>The ticket of the vote.</summary>
    [Row(typeof(ItemData))] public int showItemId;
    /// <summary>The least level of a player who stands on a board.</summary>
    public int showVoiteLv;
    public string xylbCost = "";
    public int xylbTime;
    public string xylbTwoCost = "";
    /// <summary>When red packets rain: [{"sTimeStr":"12:00","eTimeStr":"12:30"}].</summary>
    [Json] public string redBagTime = "";
    public int redBagLotteryTimes;
    /// <summary>Seconds that the red packets fall.</summary>
    public int redBagConTime;
    /// <summary>Kinds of red packets: "[[id,score,rate]]".</summary>
    [Json] public string redBagRate = "";
    public string columnRow = "";
    public int lotteryIconNum;
    public string lotteryMul = "";
    /// <summary>For a telephone number.</summary>
    [Rewards] public string bindAward = "";
    public int twiDisCost;
}
