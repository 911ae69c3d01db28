namespace Game.Data;

/// <summary>A card that is bought once and pays every day.</summary>
public sealed class DailyGiftRewardData
{
    [Key] public int id;
    /// <summary>Gives the card its name and picture.</summary>
    [Row(typeof(GoodsData))] public int goodsId;
    public string name = "";
    public string nameF = "";
    public int rewardDay;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
