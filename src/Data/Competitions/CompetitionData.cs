namespace Game.Data;

/// <summary>The hours of the daily competition; the table has one row.</summary>
public sealed class CompetitionData
{
    /// <summary>Periods of a weekday: [{"sTimeStr":"19:30","eTimeStr":"21:30"}].</summary>
    [Json] public string gameTime = "";
    /// <summary>The same for Saturday and Sunday.</summary>
    [Json] public string weekendGameTime = "";
    public int startTime;
    public int endTime;
    public int week;
    public string jieSuanTime = "";
}
