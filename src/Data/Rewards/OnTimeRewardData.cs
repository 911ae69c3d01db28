namespace Game.Data;

/// <summary>A reward that waits for a certain time of the day.</summary>
public sealed class OnTimeRewardData
{
    [Key] public int id;
    /// <summary>Time of day, "12:00".</summary>
    public string startTime = "";
    public string endTime = "";
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
