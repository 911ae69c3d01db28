namespace Game.Data;

/// <summary>A way to donate.</summary>
public sealed class AssociationDonateData
{
    [Key, Sprite("Icon_Donate{0}")] public int id;
    [Text] public string nameF = "";
    /// <summary>Below 1 the price is in jewels.</summary>
    public long money;
    public long jewel;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
