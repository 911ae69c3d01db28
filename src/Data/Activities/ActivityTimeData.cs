namespace Game.Data;

/// <summary>When an activity runs, and how its tab looks.</summary>
public sealed class ActivityTimeData
{
    [Key] public int id;
    public int isOpen;
    /// <summary>1 for good, 2 for a while.</summary>
    public int timeType;
    /// <summary>The days of the week on which it runs, Monday first: "1-5".</summary>
    public string weekDay = "";
    /// <summary>How long it runs from a new player's first day on.</summary>
    public int days;
    public long startTime;
    public long endTime;
    public int actType;
    public int actTypeId;
    public int actTypeId2;
    /// <summary>The goods that it sells.</summary>
    public int lbId;
    /// <summary>The thing that it collects.</summary>
    public int ext1;
    /// <summary>The days of the month on which it runs: "15-28".</summary>
    public string ext2 = "";
    /// <summary>The titles of its tabs, divided by commas.</summary>
    public string ext3 = "";
    public string name = "";
    public int sort;
    [Sprite] public string icon = "";
    [Text] public string title = "";
}
