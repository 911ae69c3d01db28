namespace Packer.Tables;

/// <summary>The table files by the names of their records, and what is wrong in the texts.</summary>
public sealed class PackedTables
{
    readonly Scripts scripts;
    readonly IReadOnlySet<string> translated;

    internal PackedTables(IReadOnlyDictionary<string, byte[]> files, IReadOnlyList<TableFault> faults, Scripts scripts, IReadOnlySet<string> translated)
    {
        Files = files;
        Faults = faults;
        this.scripts = scripts;
        this.translated = translated;
    }

    public IReadOnlyDictionary<string, byte[]> Files { get; }

    public IReadOnlyList<TableFault> Faults { get; }

    /// <summary>Whether a text of a template would stay Traditional for those who read Simplified: the string table lacks it.</summary>
    public bool NeedsStringRow(string text) => !translated.Contains(text) && scripts.FindDiffering(text) is not null;
}
