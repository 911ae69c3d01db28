namespace Game.Data;

/// <summary>A reward for a number of days with a visit.</summary>
public sealed class LoginRewardData
{
    [Key] public int day;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
