/*
 * Turns the words for one reward into a Reward, and a Reward into the JSON object for it. Read
 * finds the kind by its first word, takes the number after it and then applies the remaining parts
 * one by one. Each figure goes through the row's Sums, so it may be computed from other columns.
 * The list of kinds serves both directions: by word when reading, by type number when looking for
 * a reward's table.
 */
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

    /// <summary>
    /// Lookups take the first match, so a word or type number that stood here twice would hide the
    /// later entry.
    /// </summary>
    static readonly Kind[] Kinds =
    [
        new("gold", ItemType.DATA_JSON_TYPE_MONEY),
        new("jewel", ItemType.DATA_JSON_TYPE_JEWEL),
        new("point", ItemType.DATA_JSON_TYPE_INTEGRAL),
        new("item", ItemType.DATA_JSON_TYPE_ITEM, typeof(ItemData)),
        new("role", ItemType.DATA_JSON_TYPE_ROLE, typeof(RoleData)),
        new("card", ItemType.DATA_JSON_TYPE_SKILL_CARD, typeof(SkillCardData)),
        new("effect", ItemType.DATA_JSON_TYPE_BUFF, typeof(BuffData)),
        new("pass", ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD, typeof(DailyGiftRewardData)),
        new("garment", ItemType.DATA_JSON_TYPE_CLOTHING, typeof(RoleClothingData)),
        new("contribution", ItemType.DATA_JSON_TYPE_CONTRIBUTION),
        new("funds", ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS),
        new("circle", ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP),
        new("emoji", ItemType.DATA_JSON_TYPE_EMOJI, typeof(EmojiData)),
        new("jade", ItemType.DATA_JSON_TYPE_PETCOIN),
        new("frame", ItemType.DATA_JSON_TYPE_HEAD_BOX, typeof(HeadBoxData)),
        new("egg", ItemType.DATA_JSON_TYPE_PET_EGG, typeof(ItemData)),
        new("pet", ItemType.DATA_JSON_TYPE_PET_ID, typeof(PetData)),
        new("furniture", ItemType.DATA_JSON_TYPE_FURNITURE, typeof(RoleFurnitureData)),
    ];

    /// <exception cref="FormatException">The words can't be read.</exception>
    public static Reward Read(string words, Sums sums)
    {
        // The words are split at each single space, so a sum inside them must be written without
        // spaces, as in "gold =lv*100".
        if (words.Split(' ') is not [var word, var amount, .. var details])
            throw new FormatException($"\"{words}\" is no reward: it takes a kind and a number");
        var kind = Kinds.FirstOrDefault(kind => kind.Word == word)
            ?? throw new FormatException(
                $"\"{word}\" is no kind of reward; there are {string.Join(", ", Kinds.Select(kind => kind.Word))}");

        var number = Number(sums, amount);
        // For a kind without a table the number is the amount and the type doubles as id: "gold
        // 500" has Num 500. For a kind with a table the number is the row's id and the amount
        // starts at 1, until a part such as "x2" changes it.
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

    /// <summary>
    /// A number beyond int throws an OverflowException instead of wrapping round, and the table
    /// compiler turns that into a fault at the cell.
    /// </summary>
    static int Number(Sums sums, string text) => checked((int)sums.Whole(text));

    public static JsonArray Write(IEnumerable<Reward> rewards) => new([.. rewards.Select(Write)]);

    public static JsonObject Write(Reward reward)
    {
        var json = new JsonObject { ["type"] = reward.Type, ["id"] = reward.Id, ["num"] = reward.Num };
        // Level 1, day -1 and weight 0 are left out of the JSON, so a day of 0 is still written.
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
