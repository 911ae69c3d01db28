namespace Game.Data;

/// <summary>A reward for time spent in the house.</summary>
public sealed class OnlineRewardData
{
    [Key] public int id;
    /// <summary>Minutes in the table, seconds in the store.</summary>
    public long time;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
