namespace Game.Data;

/// <summary>A step of the reward for all payments together.</summary>
public sealed class CumulativeConsumptionRewardData
{
    [Key] public int id;
    public long rechargeJewel;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
