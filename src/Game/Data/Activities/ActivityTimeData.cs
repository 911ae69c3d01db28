/*
 * Carries one activity's schedule and display values as bare fields, keyed by id, with no logic of
 * its own; its text fields start empty rather than null.
 */
namespace Game.Data;

/// <summary>When an activity runs.</summary>
public sealed class ActivityTimeData
{
    [Key] public int id;
    public int isOpen;
    public int timeType;
    public string weekDay = "";
    public int days;
    public long startTime;
    public long endTime;
    public int actType;
    public int actTypeId;
    public int actTypeId2;
    public int lbId;
    public int ext1;
    public string ext2 = "";
    public string ext3 = "";
    public string name = "";
    public int sort;
    public string icon = "";
    public string title = "";
}
