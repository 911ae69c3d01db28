namespace Game.Data;

/// <summary>The sign-in reward of one day of the calendar.</summary>
public sealed class EverydaySignInData
{
    [Key] public int years;
    [Key] public int month;
    [Key] public int day;
    [Rewards] public string rewardJson = "";

    public int awardType => Reward.First(rewardJson).Type;
    public int awardId => Reward.First(rewardJson).Id;
    public int awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;
}
