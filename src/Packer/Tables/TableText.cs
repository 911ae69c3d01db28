namespace Packer.Tables;

/// <summary>
/// A table as people write it: a line with the names of the columns, then a line for each row. A further line that begins
/// with the first column's name changes the columns. "#" begins a remark, a cell with nothing but a quotation mark repeats
/// the one above. A table of one row may stand upright, under "field, value".
/// </summary>
sealed class TableText
{
    public required string File { get; init; }

    /// <summary>The parts of the table, each with columns of its own.</summary>
    public required IReadOnlyList<Section> Sections { get; init; }

    public sealed record Section(IReadOnlyList<Cell> Head, List<IReadOnlyList<Cell>> Lines);

    public static TableText Read(string path)
    {
        var sections = new List<Section>();
        foreach (var line in ReadLines(path))
        {
            if (sections.Count == 0 || line[0].Text == sections[0].Head[0].Text)
                sections.Add(new(line, []));
            else
                sections[^1].Lines.Add(WithRepeated(line, sections[^1].Lines.LastOrDefault()));
        }

        if (sections is [{ Head: [{ Text: "field" }, { Text: "value" }] } upright])
            sections = [new([.. upright.Lines.Select(line => line[0])], [[.. upright.Lines.Select(line => line[^1])]])];
        return new() { File = path, Sections = sections };
    }

    static IEnumerable<List<Cell>> ReadLines(string path) => System.IO.File.ReadLines(path)
        .Select((text, index) => (text, number: index + 1))
        .Where(line => line.text.Trim() != "" && !line.text.StartsWith('#'))
        .Select(line => Cells(line.text, line.number));

    static List<Cell> Cells(string text, int line)
    {
        var column = 1;
        var cells = new List<Cell>();
        foreach (var cell in text.Split('\t'))
        {
            cells.Add(new(cell, line, column));
            column += cell.Length + 1;
        }
        return cells;
    }

    static List<Cell> WithRepeated(List<Cell> line, IReadOnlyList<Cell>? above) =>
        [.. line.Select((cell, index) => cell.Text == "\"" && index < above?.Count ? cell with { Text = above[index].Text } : cell)];
}
