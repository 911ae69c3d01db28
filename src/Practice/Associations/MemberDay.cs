using Practice.Accounts;
using Practice.Hall;

namespace Practice.Associations;

/// <summary>What a player has done on a day for whatever association; on another day it is empty.</summary>
public sealed class MemberDay
{
    public DateTimeOffset Day { get; set; }

    public int Gifts { get; set; }

    /// <summary>The missions whose reward is taken.</summary>
    public List<int> Claimed { get; set; } = [];

    /// <summary>When the free gift was last taken, in Unix milliseconds; it stays.</summary>
    public long LastFreeGift { get; set; }

    internal static MemberDay Of(Player player, HallLoop hall)
    {
        var day = player.State<MemberDay>();
        if (!day.Day.StandsFor(hall.Today))
            (day.Day, day.Gifts, day.Claimed) = (hall.Today, 0, []);
        return day;
    }
}
