namespace Game.Data;

/// <summary>How many groups of cup missions there are.</summary>
public sealed class GoldCupMissionTemplete
{
    public int type;
    public int missionGroupNum;
}
