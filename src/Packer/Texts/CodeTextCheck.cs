/*
 * Runs CodeReader over the .cs files in a folder and below it, asks the tables about each text and
 * adds a fault, with file and line, for those that would reach some players untranslated.
 */
using Packer.Tables;

namespace Packer.Texts;

/// <summary>Finds what the game's code says in Traditional alone.</summary>
sealed class CodeTextCheck(PackedTables tables, FaultList faults)
{
    public void Run(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories))
        {
            foreach (var text in CodeReader.Read(File.ReadAllText(file)))
            {
                // The first case that fits wins, so a text gets one fault at most. Simplified
                // texts are reported only inside a call that IsShown accepts, Traditional ones
                // wherever they stand.
                if (text.IsWhole && tables.NeedsStringRow(text.Text))
                    faults.Add(file, text.Line, $"\"{text.Text}\" needs a row in tables/StringData.tsv, or it stays Traditional for those who read Simplified");
                else if (IsShown(text.Call) && tables.IsSimplifiedAlone(text.Text))
                    faults.Add(file, text.Line, $"\"{text.Text}\" needs a row in tables/StringData.tsv, or it stays Simplified for those who read Traditional");
                else if (!text.IsWhole && tables.IsTraditional(text.Text))
                    faults.Add(file, text.Line, $"\"{text.Text}\" is put together when it is shown, so that no row translates it: take its words from TextLanguage.Choose or Tool.GetFont");
            }
        }
    }

    /// <summary>Other Simplified texts are the names of sounds, pictures and what the player's device keeps.</summary>
    static bool IsShown(string call) =>
        call.EndsWith("GetFont") || call.EndsWith("Tips") || call.EndsWith("SetText") || call.EndsWith("SetPlainText");
}
