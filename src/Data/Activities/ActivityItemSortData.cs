namespace Game.Data;

/// <summary>A prize of the festival road.</summary>
public sealed class ActivityItemSortData
{
    [Key] public int id;
    public int actTypeId;
    [Rewards(Gives = false)] public string commodity = "";
    public int index;
}
