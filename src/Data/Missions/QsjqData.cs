namespace Game.Data;

/// <summary>A level of a season's road.</summary>
public sealed class QsjqData
{
    [Key] public int id;
    public int order;
    [Row(typeof(TrophySeasonData))] public int season;
    /// <summary>"[from,to]"</summary>
    public string score = "";
    [Rewards] public string items = "";
    /// <summary>For those who have the season's pass.</summary>
    [Rewards] public string jkItems = "";

    /// <summary>Its first and its last point.</summary>
    public (int From, int To) Scores => NumberList.Read(score) is [var from, var to] ? (from, to) : default;
}
