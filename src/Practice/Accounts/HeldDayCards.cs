using Practice.Hall;

namespace Practice.Accounts;

/// <summary>The cards of a player that pay something each day, by their kind.</summary>
public sealed class HeldDayCards : Dictionary<int, HeldDayCards.Card>
{
    /// <param name="End">The midnight at which its last day is over.</param>
    public sealed record Card(DateTimeOffset Begin, DateTimeOffset End);

    public static ActivityMessage.GetDailyGiftDataResp_10803 Describe(Player player, HallLoop hall) => new()
    {
        MsgDailyGift =
        {
            player.State<HeldDayCards>()
                .Where(card => card.Value.End > hall.Clock.GetUtcNow())
                .Select(card => Describe(player, hall, card.Key)),
        },
    };

    public static ActivityMessage.MsgDailyGift Describe(Player player, HallLoop hall, int kind)
    {
        var card = player.State<HeldDayCards>()[kind];
        var gifts = GiftsOfDay.Of(player, hall).All()
            .Select(day => day.Cards.TryGetValue(kind, out var taken) ? taken.ToUnixTimeMilliseconds() : 0);
        return new()
        {
            Type = kind, StartTime = card.Begin.ToUnixTimeMilliseconds(), EndTime = card.End.ToUnixTimeMilliseconds(),
            LastReceiveTime = gifts.FirstOrDefault(taken => taken > 0),
        };
    }
}
