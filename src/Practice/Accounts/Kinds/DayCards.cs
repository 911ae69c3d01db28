using Game.Data;
using Practice.Hall;

namespace Practice.Accounts.Kinds;

/// <summary>Cards that pay something each day. The day on which one comes is its first; a further one begins where it ends.</summary>
sealed class DayCards(HallLoop hall) : RewardKind
{
    public override IReadOnlyList<int> Types => [ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD];

    public override void Check(Reward thing) => hall.Tables.Row<DailyGiftRewardData>(thing.Id);

    public override IEnumerable<Reward> Give(Booking booking, Reward thing)
    {
        var cards = booking.Player.State<HeldDayCards>();
        var (now, today) = (hall.Clock.GetUtcNow(), hall.Today);
        var days = hall.Tables.Row<DailyGiftRewardData>(thing.Id).rewardDay * checked((int)thing.Num);
        var held = cards.GetValueOrDefault(thing.Id) is { } old && old.End > now ? old : new(today, today);
        cards[thing.Id] = held with { End = hall.MidnightOf(held.End, days) };
        return [thing];
    }
}
