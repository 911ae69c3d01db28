namespace Game.Data;

/// <summary>A day of the three-day gift; no screen reads it.</summary>
public sealed class ActThreeDayData
{
    [Key] public int id;
    public int actTypeId;
    public int days;
    [Rewards] public string items = "";
}
