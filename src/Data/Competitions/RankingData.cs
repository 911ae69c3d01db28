namespace Game.Data;

/// <summary>A ranking board, with the prizes of its places.</summary>
public sealed class RankingData
{
    [Key] public int type;
    public int size;
    /// <summary>[{"minIndex":1,"maxIndex":1,"mailId":2101}]</summary>
    [Row(typeof(MailData), "mailId")] public string awardMail = "";
    public string trophyNumRankSendAwardTime = "";
    public int weekRank;
    public int monthRank;
    public string monthAwardTime = "";
    public int playRank;
    public int playRankAwardTime;

    /// <summary>The letter that brings the prize of a place, from 1; null where there is none.</summary>
    public int? MailOf(int place) => NamedNumbers.Read(awardMail)
        .FirstOrDefault(range => range.GetValueOrDefault("minIndex") <= place && place <= range.GetValueOrDefault("maxIndex"))
        ?.GetValueOrDefault("mailId");
}
