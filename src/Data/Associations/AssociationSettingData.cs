namespace Game.Data;

/// <summary>The settings of the associations; the table has one row.</summary>
public sealed class AssociationSettingData
{
    /// <summary>So many multiples of <see cref="joinLevelLimit"/> can be asked of those who want to join.</summary>
    public const int MostLevelSteps = 16;

    public int nameLimit;
    public int contentLimit;
    public int noticeLimit;
    public long createJewel;
    public long changeIconJewel;
    public int dailyContributionCount;
    public int missionType;
    public long changeApplyLimitJewel;
    /// <summary>Minutes between leaving one and joining another.</summary>
    public long joinIntervalTime;
    [Rewards] public string freeDailyGift = "";
    /// <summary>Minutes for which a gift in the chat can be taken.</summary>
    public long receiveGoodsChatTime;
    public long changeLeaderTime;
    public int joinLevelLimit;
    public int joinTrophyNumLimit;
}
