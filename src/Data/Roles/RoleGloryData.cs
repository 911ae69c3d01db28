namespace Game.Data;

/// <summary>A step of the trophy road.</summary>
public sealed class RoleGloryData
{
    /// <summary>Trophies for this step.</summary>
    [Key] public int honor;
    [Rewards] public string rewardJson = "";
    /// <summary>0 is a small cup; else the number of the big cup's picture.</summary>
    [Sprite("Cup_{0}")] public int quality;

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
