using Practice.Clocks;

namespace Practice.Associations;

/// <summary>What a player has done on a day for whatever association.</summary>
public sealed class MemberDay : TodayAndBefore<MemberDay>
{
    public int Gifts { get; set; }

    /// <summary>The missions whose reward is taken.</summary>
    public List<int> Claimed { get; set; } = [];

    /// <summary>When the free gift was taken, in Unix milliseconds.</summary>
    public long LastFreeGift { get; set; }
}
