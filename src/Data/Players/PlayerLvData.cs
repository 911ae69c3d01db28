namespace Game.Data;

/// <summary>A player level, with the experience that completes it and the gold that greets it.</summary>
public sealed class PlayerLvData
{
    [Key] public int lv;
    public long exp;
    public long skillNum;
    public long rewardMoney;
}
