namespace Game.Data;

/// <summary>The reward for signing in on every day of a month.</summary>
public sealed class EverydaySignInAllTsutomuData
{
    [Key] public int years;
    [Key] public int month;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
