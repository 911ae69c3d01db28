using Game.Data;

namespace Game.Hall;

/// <summary>Knows what lies in letters.</summary>
public static class LetterThings
{
    public static IEnumerable<GameItemData?> In(MailMessage.MsgMailNew mail) => Unpack(mail).Select(Describe);

    /// <summary>One entry for all that are equal but for their number, in the order in which they lay, those of a type together.</summary>
    public static List<GameItemData> AddUp(IEnumerable<MailMessage.MsgMailNew> mails) =>
    [
        .. mails.SelectMany(Unpack)
            .GroupBy(thing => thing.Kind.Type)
            // What has no days says 0 or -1.
            .SelectMany(type => type.GroupBy(thing => thing.Kind with { Day = Math.Max(0, thing.Kind.Day) }))
            .Select(same => Describe((same.Key, (long)Math.Min(long.MaxValue, same.Sum(thing => (decimal)thing.Count)))))
            .OfType<GameItemData>(),
    ];

    static GameItemData? Describe((Reward Kind, long Count) thing) =>
        ItemKit.TranslateItemData(thing.Kind.Type, thing.Kind.Id, thing.Count, thing.Kind.Lv, thing.Kind.Day);

    /// <summary>What the server has packed: for a card its number is the level.</summary>
    static IEnumerable<(Reward Kind, long Count)> Unpack(MailMessage.MsgMailNew mail) =>
        Reward.ReadAll(mail.MailDetails?.Annexs ?? "").Select(thing => (thing with { Num = 0 }, thing.Num))
            .Concat(mail.MsgDropInfo.Select(thing => thing.Type == ItemType.DATA_JSON_TYPE_SKILL_CARD
                ? (new Reward(thing.Type, thing.Id, 0, (int)thing.Num, thing.Day), 1)
                : (new Reward(thing.Type, thing.Id, 0, Day: thing.Day), thing.Num)));
}
