namespace Game.Data;

/// <summary>A chest for the points of the day.</summary>
public sealed class ActiveData
{
    [Key] public int active;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
