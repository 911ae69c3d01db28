namespace Game.Data;

/// <summary>A chest for a number of sign-ins in a month.</summary>
public sealed class EverydaySignInRewardData
{
    [Key] public int day;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
