namespace Game.Data;

/// <summary>A step of the payment reward that begins anew after its last one.</summary>
public sealed class LoopRechargeRewardData
{
    [Key] public int id;
    public long consumeJewel;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
