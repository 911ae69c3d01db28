using System.Text.Json.Nodes;
using Game.Data;

namespace Packer.Tables;

/// <summary>
/// Reward lists in words, such as "gold 500, item 10007 x2, card 301 lv2, role 12 day7",
/// and the JSON that the game reads. In a pool, "w30" is an entry's chance.
/// </summary>
static class RewardWords
{
    sealed record Kind(string Word, int Type, Type? Table = null);

    static readonly Kind[] Kinds =
    [
        new("gold", 1),
        new("jewel", 2),
        new("point", 3),
        new("item", 4, typeof(ItemData)),
        new("role", 5, typeof(RoleData)),
        new("card", 6, typeof(SkillCardData)),
        new("pass", 8, typeof(DailyGiftRewardData)),
        new("garment", 9, typeof(RoleClothingData)),
        new("contribution", 10),
        new("funds", 11),
        new("circle", 12),
        new("emoji", 18, typeof(EmojiData)),
        new("jade", 19),
        new("frame", 20, typeof(HeadBoxData)),
        new("egg", 22, typeof(ItemData)),
        new("pet", 23, typeof(PetData)),
        new("furniture", 24, typeof(RoleFurnitureData)),
    ];

    /// <exception cref="FormatException">The words can't be read.</exception>
    public static Reward Read(string words, Sums sums)
    {
        if (words.Split(' ') is not [var word, var amount, .. var details])
            throw new FormatException($"\"{words}\" is no reward: it takes a kind and a number");
        var kind = Kinds.FirstOrDefault(kind => kind.Word == word)
            ?? throw new FormatException($"\"{word}\" is no kind of reward; there are {string.Join(", ", Kinds.Select(kind => kind.Word))}");

        var number = Number(sums, amount);
        var reward = kind.Table is null ? new Reward(kind.Type, kind.Type, number) : new Reward(kind.Type, number, 1);
        return details.Aggregate(reward, (reward, part) => Add(reward, part, sums));
    }

    static Reward Add(Reward reward, string part, Sums sums) => part switch
    {
        ['x', .. var number] => reward with { Num = Number(sums, number) },
        ['l', 'v', .. var number] => reward with { Lv = Number(sums, number) },
        ['d', 'a', 'y', .. var number] => reward with { Day = Number(sums, number) },
        ['w', .. var number] => reward with { Weight = Number(sums, number) },
        _ => throw new FormatException($"\"{part}\" is neither x, lv, day nor w with a number"),
    };

    static int Number(Sums sums, string text) => checked((int)sums.Whole(text));

    public static JsonArray Write(IEnumerable<Reward> rewards) => new([.. rewards.Select(Write)]);

    public static JsonObject Write(Reward reward)
    {
        var json = new JsonObject { ["type"] = reward.Type, ["id"] = reward.Id, ["num"] = reward.Num };
        if (reward.Lv != 1)
            json["lv"] = reward.Lv;
        if (reward.Day != -1)
            json["day"] = reward.Day;
        if (reward.Weight != 0)
            (json["weight"], json["weight2"]) = (reward.Weight, reward.Weight);
        return json;
    }

    /// <summary>The table in which a reward has its row, if it has one.</summary>
    public static Type? Table(Reward reward) => Kinds.First(kind => kind.Type == reward.Type).Table;
}
