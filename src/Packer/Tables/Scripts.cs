using System.Text;

namespace Packer.Tables;

/// <summary>
/// The texts in both scripts. A text is written "Traditional | Simplified", or once where both are alike, and "\n" breaks
/// its line. The pairs teach which characters differ, and so which texts lack their other half.
/// </summary>
sealed class Scripts
{
    readonly HashSet<Rune> differing = [], simpler = [];

    /// <summary>Some words are others in Simplified, 設定 | 设置; characters that both scripts write elsewhere don't differ.</summary>
    readonly HashSet<Rune> alike = [];

    readonly List<(Fault Fault, string Text)> single = [];
    readonly OrderedDictionary<string, string> shared = [];

    /// <summary>Texts whose tables have one field for both scripts, with their Simplified forms.</summary>
    public IReadOnlyDictionary<string, string> Shared => shared;

    public (string Traditional, string Simplified) Read(Cell cell, string file)
    {
        var text = cell.Text.Replace("\\n", "\n");
        if (text.Split(" | ") is not [var traditional, var simplified])
        {
            single.Add((new(file, cell.Line, "", cell.Column), text));
            return (text, text);
        }

        Learn(traditional, simplified);
        return (traditional, simplified);
    }

    /// <summary>Reads a text for a field that serves both scripts.</summary>
    public string ReadShared(Cell cell, string file)
    {
        var (traditional, simplified) = Read(cell, file);
        if (traditional != simplified)
            shared.TryAdd(traditional, simplified);
        return traditional;
    }

    /// <summary>The first character of a text that is written differently in Simplified, if it has one.</summary>
    public Rune? FindDiffering(string text) => text.EnumerateRunes().Select(rune => (Rune?)rune)
        .FirstOrDefault(rune => differing.Contains(rune!.Value) && !alike.Contains(rune.Value));

    /// <summary>Whether a text holds a character that only Simplified writes so.</summary>
    public bool IsSimplified(string text) =>
        text.EnumerateRunes().Any(rune => simpler.Contains(rune) && !differing.Contains(rune) && !alike.Contains(rune));

    public IEnumerable<Fault> FindHalfTexts() =>
        from text in single
        let rune = FindDiffering(text.Text)
        where rune is not null
        select text.Fault with { Sentence = $"\"{text.Text}\" lacks its Simplified form: other texts write \"{rune}\" differently there" };

    void Learn(string traditional, string simplified)
    {
        foreach (var (f, j) in traditional.EnumerateRunes().Zip(simplified.EnumerateRunes()))
        {
            if (f == j)
            {
                alike.Add(f);
            }
            else if (Rune.IsLetter(f))
            {
                differing.Add(f);
                simpler.Add(j);
            }
        }
    }
}
