using System.Text.Json;
using Game.Data;

namespace Game.Hall;

/// <summary>Knows what lies in letters.</summary>
public static class LetterThings
{
    /// <summary>What the server has packed: for a card its number is the level. A list that can't be read is empty.</summary>
    public static IEnumerable<Reward> In(MailMessage.MsgMailNew mail)
    {
        return Read(mail.MailDetails?.Annexs ?? "").Concat(mail.MsgDropInfo.Select(thing => thing.Type == ItemType.DATA_JSON_TYPE_SKILL_CARD
            ? new Reward(thing.Type, thing.Id, 1, (int)thing.Num, thing.Day)
            : new Reward(thing.Type, thing.Id, (int)Math.Min(int.MaxValue, thing.Num), Day: thing.Day)));

        static IReadOnlyList<Reward> Read(string json)
        {
            try
            {
                return Reward.ReadAll(json);
            }
            catch (Exception unreadable) when (unreadable is JsonException or FormatException or OverflowException)
            {
                return [];
            }
        }
    }

    /// <summary>One entry for all that are equal but for their number.</summary>
    public static List<GameItemData> AddUp(IEnumerable<Reward> things) =>
    [
        .. things.GroupBy(thing => thing with { Num = 0 }).OrderBy(same => same.Key.Type)
            .Select(same => ItemKit.TranslateItemData(same.Key with { Num = same.Sum(thing => thing.Num) })).OfType<GameItemData>(),
    ];
}
