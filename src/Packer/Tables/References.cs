/*
 * Tests compiled tables against each other and against the known sprite and template names, and
 * yields a fault for what is doubled or leads nowhere. Check runs its queries lazily, table by
 * table. Those for rows and rewards look up their targets in a set of keys per table type, which
 * is built once at construction.
 */
using System.Text.Json;
using Game.Data;

namespace Packer.Tables;

/// <summary>Checks what the tables say about each other: keys, rows, rewards, pictures and models.</summary>
sealed class References(IReadOnlyList<Table> tables, IReadOnlySet<string> sprites, IReadOnlySet<string>? models)
{
    /// <summary>
    /// ToDictionary throws if two tables share a type, so the parts of a divided table must be
    /// joined before they come here.
    /// </summary>
    readonly Dictionary<Type, HashSet<string>> keys =
        tables.ToDictionary(table => table.Type, table => table.Rows.Select(table.KeyOf).ToHashSet());

    public IEnumerable<Fault> Check() => tables.SelectMany(table => DoubledKeys(table)
        .Concat(MissingRows(table))
        .Concat(MissingRewards(table))
        .Concat(MissingSprites(table))
        .Concat(MissingModels(table)));

    /// <summary>
    /// The first row with a key passes and the later ones are faults: three rows with key 5 give
    /// two. Without key fields, KeyOf would give the same empty key for all rows, so such tables
    /// are skipped.
    /// </summary>
    static IEnumerable<Fault> DoubledKeys(Table table) =>
        from same in table.Keys.Count == 0 ? [] : table.Rows.GroupBy(table.KeyOf)
        from row in same.Skip(1)
        select table.Fault(row.Cells.GetValueOrDefault(table.Keys[0].Name), $"another row has the key {same.Key} already");

    IEnumerable<Fault> MissingRows(Table table) =>
        from marked in table.Marked<RowAttribute>()
        from key in NamedKeys(marked.Value, marked.Mark.Member)
        where !Has(marked.Mark.Table, key)
        select table.Fault(marked.Cell, $"{marked.Mark.Table.Name} has no row {key}");

    /// <summary>
    /// A card is looked up by id and level, so "card 301 lv2" needs the key "301,2", while "item
    /// 10007" needs "10007". Kinds without a table, such as gold, have nothing to look up.
    /// </summary>
    IEnumerable<Fault> MissingRewards(Table table) =>
        from marked in table.Marked<RewardsAttribute>()
        from reward in marked.Mark.Read((string)marked.Value)
        let target = RewardWords.Table(reward)
        where target is not null
        let key = target == typeof(SkillCardData) ? $"{reward.Id},{reward.Lv}" : $"{reward.Id}"
        where !Has(target, key)
        select table.Fault(marked.Cell, $"{target.Name} has no row {key}, which this reward names");

    IEnumerable<Fault> MissingSprites(Table table) =>
        from marked in table.Marked<SpriteAttribute>()
        let value = marked.Value.ToString()
        where value is not ("" or "0")
        from pattern in marked.Mark.Patterns
        let sprite = string.Format(pattern, value)
        where !sprites.Contains(sprite)
        select table.Fault(marked.Cell, $"there is no sprite \"{sprite}\"");

    IEnumerable<Fault> MissingModels(Table table) =>
        from marked in models == null ? [] : table.Marked<ModelAttribute>()
        where marked.Value is string { Length: > 0 } model && !models!.Contains(model)
        select table.Fault(marked.Cell, $"there is no template \"{marked.Value}\"");

    bool Has(Type table, string key) => keys.TryGetValue(table, out var known) && known.Contains(key);

    static IEnumerable<string> NamedKeys(object value, string? member)
    {
        // A number names one row, and 0 or -1 names none.
        if (value is not string text)
            return value.ToString() is { } number and not ("0" or "-1") ? [number] : [];
        if (text == "")
            return [];

        using var json = JsonDocument.Parse(text);
        // The keys are collected before the return, because the document is disposed then and its
        // elements can't be read afterwards. "[[301,2]]" gives "301,2", the form in which KeyOf
        // joins several keys.
        return [.. json.RootElement.EnumerateArray().Select(element => Key(element, member))];
    }

    static string Key(JsonElement element, string? member) =>
        member is not null ? element.GetProperty(member).ToString()
        : element.ValueKind == JsonValueKind.Array ? string.Join(",", element.EnumerateArray())
        : element.ToString();
}
