namespace Game.Data;

/// <summary>The rules of a room that opens at certain hours; no screen reads it.</summary>
public sealed class RoomRuleSuperFightData
{
    [Key] public int type;
    public long endPoints;
    public long minMoney;
    public int minLevel;
    public string openingStartTime = "";
    public string openingEndTime = "";
    public int recordMinHisNum;
}
