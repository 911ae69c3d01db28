namespace Packer.Tables;

/// <summary>The table files by the names of their records, and what the texts in them tell about others.</summary>
public sealed class PackedTables
{
    readonly Scripts scripts;
    readonly IReadOnlySet<string> translated;

    internal PackedTables(IReadOnlyDictionary<string, byte[]> files, Scripts scripts, IReadOnlySet<string> translated)
    {
        Files = files;
        this.scripts = scripts;
        this.translated = translated;
    }

    public IReadOnlyDictionary<string, byte[]> Files { get; }

    /// <summary>Whether a text would stay Traditional for those who read Simplified: the string table lacks it.</summary>
    public bool NeedsStringRow(string text) => !translated.Contains(text) && IsTraditional(text);

    /// <summary>Whether a text would stay Simplified for all others.</summary>
    public bool IsSimplifiedAlone(string text) => !translated.Contains(text) && scripts.IsSimplified(text);

    /// <summary>Whether a character in it is written differently in Simplified.</summary>
    public bool IsTraditional(string text) => scripts.FindDiffering(text) is not null;
}
