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
    public long awardNumber => Reward.First(rewardJson).Num;
    public int awardLv => Reward.First(rewardJson).Lv;

    /// <summary>
    /// The year of the tables that holds for another one.
    /// Behind the last one its four last come again and again, since one of them has a 29 February.
    /// </summary>
    public static int YearOf(int year, int last) => year <= last ? year : last - 3 + (year - last + 3) % 4;
}
