namespace Packer.Tables;

/// <summary>
/// A table as people write it: a line with the names of the columns, then a line for each row. "#" begins a remark,
/// a cell with nothing but a quotation mark repeats the one above. A table of one row may stand upright, under "field, value".
/// </summary>
sealed class TableText
{
    public required string File { get; init; }
    public required IReadOnlyList<Cell> Head { get; init; }
    public required IReadOnlyList<IReadOnlyList<Cell>> Lines { get; init; }

    public static TableText Read(string path)
    {
        var lines = System.IO.File.ReadLines(path)
            .Select((text, index) => (text, number: index + 1))
            .Where(line => line.text.Trim() != "" && !line.text.StartsWith('#'))
            .Select(line => Cells(line.text, line.number))
            .ToList();

        IReadOnlyList<Cell> head = lines.Count > 0 ? lines[0] : [];
        if (head is [{ Text: "field" }, { Text: "value" }])
            (head, lines) = (Column(lines, 0), [Column(lines, 1)]);
        else
            lines = lines[Math.Min(1, lines.Count)..];

        for (var line = 1; line < lines.Count; line++)
            for (var cell = 0; cell < Math.Min(lines[line].Count, lines[line - 1].Count); cell++)
                if (lines[line][cell].Text == "\"")
                    lines[line][cell] = lines[line][cell] with { Text = lines[line - 1][cell].Text };

        return new() { File = Path.GetFileName(path), Head = head, Lines = lines };
    }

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

    static List<Cell> Column(List<List<Cell>> lines, int index) =>
        [.. lines.Skip(1).Select(line => index < line.Count ? line[index] : line[^1] with { Text = "" })];
}
