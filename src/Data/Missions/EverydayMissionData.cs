namespace Game.Data;

/// <summary>The missions of a day.</summary>
public sealed class EverydayMissionData
{
    public int id;
    public string missionIds = "";
}
