/*
 * Damages an archive in memory and checks that the loss is limited and shows in the log. Write
 * packs three assets once for the class, the tests change or cut copies of those bytes, and Load
 * opens each copy, loads what it can and counts the log lines about it.
 */
using CsCheck;
using Ginkgo;

namespace Packer.Tests;

/// <summary>Archives whose bytes have changed, or end too early.</summary>
public class DamageTests
{
    static readonly byte[] archive = Write();

    /// <summary>
    /// A change of 0 would leave the byte as it was, so changes start at 1. It keeps to one thread,
    /// since Log.Written is shared and parallel runs would count each other's lines.
    /// </summary>
    [Fact]
    public void A_changed_byte_costs_one_asset_at_most_and_one_line() =>
        Gen.Select(Gen.Int[0, archive.Length - 1], Gen.Byte[1, 255]).Sample((place, change) =>
        {
            var damaged = (byte[])archive.Clone();
            damaged[place] ^= change;
            var lines = Load(damaged, out var intact);
            Assert.Equal(1, lines);
            Assert.InRange(intact, 0, 2);
        }, iter: 300, threads: 1);

    [Fact]
    public void An_archive_that_is_cut_short_is_told_of()
    {
        for (var length = 0; length < archive.Length; length += 7)
            Assert.InRange(Load(archive[..length], out _), 1, 3);
    }

    /// <summary>Loads all that is left, and counts the lines in the log.</summary>
    static int Load(byte[] content, out int intact)
    {
        var lines = 0;
        // Other tests may log meanwhile, so only lines with this archive's name count.
        void Count(LogEntry entry) => lines += entry.Message.Contains("damaged one") ? 1 : 0;
        Log.Written += Count;
        var opened = ArchiveTable.Open("damaged one", content);
        intact = opened?.LoadAll().Length ?? 0;
        if (opened != null)
            ArchiveTable.Close(opened);
        Log.Written -= Count;
        return lines;
    }

    static byte[] Write()
    {
        var file = Path.GetTempFileName();
        var words = string.Join(' ', Enumerable.Repeat("ginkgo", 100)).Select(letter => (byte)letter).ToArray();
        var template = TemplateFormat.Write([new("A", -1, false, 0, [new("Transform", [])])]);
        PackedAsset[] assets =
        [
            PackedAsset.Compress(AssetKind.Text, "a/long", words),
            PackedAsset.Compress(AssetKind.Text, "short", [1, 2, 3]),
            PackedAsset.Compress(AssetKind.Template, "a/template", template),
        ];
        ArchiveWriter.Write(file, assets, _ => true);
        var bytes = File.ReadAllBytes(file);
        File.Delete(file);
        return bytes;
    }
}
