namespace Game.Data;

/// <summary>The prize for a range of places among the donors.</summary>
public sealed class DonateMoneyRankData
{
    [Key] public int minRank;
    public int maxRank;
    /// <summary>The mail that brings the prize.</summary>
    [Row(typeof(MailData))] public int rewardMailId;
    public string content = "";
}
