/*
 * Makes records from the cells of one table text by reflection. Compile takes each section,
 * matches its headings with fields, lets KeyRanges expand a line into its rows, and fills one new
 * record for each of them, cell by cell. Unreadable values are caught at their cell, so the other
 * cells are still read and one run can report many faults. Texts pass through the Scripts given by
 * the caller, which remembers them for later checks.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Game.Data;

namespace Packer.Tables;

/// <summary>Makes the records of one table from its text. What can't be read becomes a fault and stays empty.</summary>
sealed class TableCompiler(Type type, TableText text, Scripts scripts, FaultList faults)
{
    /// <summary>A column with the field that it fills, or the two that hold its text in both scripts.</summary>
    sealed record Column(Cell Head, FieldInfo Field, FieldInfo? Simplified = null);

    /// <summary>
    /// The rows are collected here at once, so their faults and texts have been recorded when
    /// Compile returns.
    /// </summary>
    public Table Compile() => new Table(type, text.File, [.. text.Sections.SelectMany(Rows)]).InOrder();

    IEnumerable<Table.Row> Rows(TableText.Section section)
    {
        var columns = section.Head.Select(FindColumn).ToList();
        foreach (var unknown in section.Head.Where((_, index) => columns[index] is null))
            Fault(unknown, $"{type.Name} has no column \"{unknown.Text}\"");
        // After an unknown heading the section gives no rows at all, but its other unknown
        // headings have been reported too.
        return columns.Contains(null) ? [] : section.Lines.SelectMany(line => Rows(columns!, line));
    }

    /// <summary>
    /// A field with the heading's own name comes first. Otherwise the heading stands for two
    /// fields, so "name" fills nameF and nameJ, but only if the type has both.
    /// </summary>
    Column? FindColumn(Cell head) =>
        type.GetField(head.Text) is { } field ? new(head, field)
        : (type, head.Text) == (typeof(StringData), "text") ? Pair(head, nameof(StringData.china2), nameof(StringData.china1))
        : Pair(head, head.Text + "F", head.Text + "J");

    Column? Pair(Cell head, string traditional, string simplified) =>
        type.GetField(traditional) is { } f && type.GetField(simplified) is { } j ? new(head, f, j) : null;

    IEnumerable<Table.Row> Rows(List<Column> columns, IReadOnlyList<Cell> line)
    {
        // Empty cells beyond the last column are ignored. A filled one is reported, and the line
        // is compiled all the same.
        if (line.Count > columns.Count && line.Skip(columns.Count).FirstOrDefault(cell => cell.Text != "") is { Text: not null } extra)
            Fault(extra, "no column stands above this cell");

        // Zip ends with the shorter list, so in a short line the last columns have no cell: their
        // fields keep their defaults, and checks that go by marks pass over them.
        var cells = columns.Zip(line).ToList();
        return KeyRanges.Expand(cells.Select(pair => (pair.First.Head.Text, pair.Second.Text, IsNumber(pair.First))))
            .Select(values => Row(cells, values));
    }

    static bool IsNumber(Column column) => column.Field.FieldType == typeof(int) || column.Field.FieldType == typeof(long);

    Table.Row Row(List<(Column, Cell)> cells, IReadOnlyDictionary<string, string> values)
    {
        var record = Activator.CreateInstance(type)!;
        var sums = new Sums(values);
        foreach (var (column, cell) in cells)
        {
            try
            {
                // The cell takes the value of this expanded row but keeps its line and column, so
                // faults point to the place in the text.
                Fill(record, column, cell with { Text = values[column.Head.Text] }, sums);
            }
            catch (Exception error) when (error is FormatException or OverflowException or JsonException)
            {
                Fault(cell, error.Message);
            }
        }
        return new(record, Places(cells));
    }

    /// <summary>
    /// Both fields of a pair lead to the same cell.
    /// </summary>
    static Dictionary<string, Cell> Places(List<(Column Column, Cell Cell)> cells) => cells
        .SelectMany(pair => new[] { pair.Column.Field, pair.Column.Simplified }
            .OfType<FieldInfo>().Select(field => (field.Name, pair.Cell)))
        .ToDictionary();

    void Fill(object record, Column column, Cell cell, Sums sums)
    {
        var field = column.Field;
        if (column.Simplified is { } simplified)
        {
            // Sums are done before the text is split into its scripts, so Scripts learns from and
            // remembers the final words.
            var (f, j) = scripts.Read(cell with { Text = sums.Fill(cell.Text) }, text.File);
            field.SetValue(record, f);
            simplified.SetValue(record, j);
            return;
        }
        // For a bool, anything but 0 is true. An int is range-checked, and the fields that reach
        // the last branch must accept a long.
        if (field.FieldType == typeof(string))
            field.SetValue(record, Text(field, cell, sums));
        else if (field.FieldType == typeof(bool))
            field.SetValue(record, sums.Whole(cell.Text) != 0);
        else if (field.FieldType == typeof(int))
            field.SetValue(record, checked((int)sums.Whole(cell.Text)));
        else
            field.SetValue(record, sums.Whole(cell.Text));
    }

    string Text(FieldInfo field, Cell cell, Sums sums)
    {
        if (cell.Text == "")
            return "";
        if (field.IsDefined(typeof(PriceAttribute)))
            return RewardWords.Write(RewardWords.Read(cell.Text, sums)).ToJsonString();
        if (field.GetCustomAttribute<RewardsAttribute>() is { } rewards)
            return Rewards(rewards.Member, cell, sums).ToJsonString();

        var filled = sums.Fill(cell.Text);
        // The parsed result isn't needed: malformed JSON throws here and becomes a fault, while
        // the field keeps the text as it was written.
        if (field.IsDefined(typeof(JsonAttribute)))
            JsonNode.Parse(filled);
        return field.IsDefined(typeof(TextAttribute)) ? scripts.ReadShared(cell with { Text = filled }, text.File) : filled;
    }

    JsonNode Rewards(string? member, Cell cell, Sums sums)
    {
        // Without a member the whole cell is a reward list. With one, the cell is a JSON object,
        // and only the words under that member are replaced by an array; an object that lacks it
        // stays as it is.
        if (member is null)
            return RewardWords.Write(Read(cell.Text, sums));

        var script = JsonNode.Parse(sums.Fill(cell.Text))!.AsObject();
        if (script[member] is { } words)
            script[member] = Choice(words.GetValue<string>(), sums);
        return script;
    }

    static List<Reward> Read(string words, Sums sums) =>
        [.. words.Split(',', StringSplitOptions.TrimEntries).Select(word => RewardWords.Read(word, sums))];

    /// <summary>What lies in a thing of the bag, from which players may choose.</summary>
    static JsonArray Choice(string words, Sums sums)
    {
        var rewards = Read(words, sums);
        // Kinds without a table use their type as id, so "gold 500, gold 900" is refused here just
        // like the same item named twice.
        var twice = rewards.GroupBy(reward => reward.Id).FirstOrDefault(same => same.Count() > 1);
        return twice is null
            ? RewardWords.Write(rewards)
            : throw new FormatException($"two entries have the id {twice.Key}, and a choice between them is made by the id alone");
    }

    void Fault(Cell cell, string sentence) => faults.Add(text.File, cell.Line, sentence, cell.Column);
}
