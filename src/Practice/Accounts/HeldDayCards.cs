namespace Practice.Accounts;

/// <summary>The cards of a player that pay something each day, by their kind.</summary>
public sealed class HeldDayCards : Dictionary<int, HeldDayCards.Card>
{
    /// <param name="End">The midnight at which its last day is over.</param>
    /// <param name="Received">When its gift was last taken; null if never.</param>
    public sealed record Card(DateTimeOffset Begin, DateTimeOffset End, DateTimeOffset? Received);

    public ActivityMessage.GetDailyGiftDataResp_10803 ToMessage(DateTimeOffset now) =>
        new() { MsgDailyGift = { this.Where(card => card.Value.End > now).Select(card => Describe(card.Key, card.Value)) } };

    public static ActivityMessage.MsgDailyGift Describe(int kind, Card card) => new()
    {
        Type = kind, StartTime = card.Begin.ToUnixTimeMilliseconds(), EndTime = card.End.ToUnixTimeMilliseconds(),
        LastReceiveTime = card.Received?.ToUnixTimeMilliseconds() ?? 0,
    };
}
