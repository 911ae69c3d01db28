namespace Game.Data;

/// <summary>A machine that gives a surprise for a coin.</summary>
public sealed class TwistedEggData
{
    [Key] public int id;
    public string descJ = "";
    public string descF = "";
    /// <summary>What it holds; "weight" is the chance by which it draws, "weight2" the one that is shown.</summary>
    [Rewards] public string dropPools = "";
    public string newDropPools = "";
    public int freeCut;
    public int freeTimeInterval;
    public int freeCutRefreshType;
    public string freeCutRefreshScript = "";
    [Price] public string payWay = "";
    /// <summary>Tickets that can pay: "[1,2]".</summary>
    [Row(typeof(ItemData))] public string payItemId = "";
    public int vipLv;
    public int page;
    public string startTime = "";
    public string endTime = "";

    public string desc => TextLanguage.Choose(descJ, descF);
    public int payType => Reward.First(payWay).Type;
    public long payNumber => Reward.First(payWay).Num;
}
