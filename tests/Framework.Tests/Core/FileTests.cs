/*
 * Checks paths, folder copies, disk faults, reading from archives, JSON and GZip against real
 * files and streams. xUnit makes a new instance for each test, so each has a temporary folder of
 * its own, which Dispose deletes with all its content.
 */
using System.IO.Compression;
using System.Text;
using Quorvel.Core.Compression;
using Quorvel.Core.IO;
using Quorvel.Core.Serialization;

namespace Framework.Tests.Core;

public sealed class FileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Backslashes become slashes, "." vanishes and ".." removes the segment before it, while
    /// doubled and outer slashes stay. A ".." with nothing before it is an error.
    /// </summary>
    [Theory]
    [InlineData(@"a\b/./c/../d", "a/b/d")]
    [InlineData("/x//y/", "/x//y/")]
    [InlineData("..", null)]
    public void Paths_are_resolved(string path, string? resolved)
    {
        if (resolved is null)
            Assert.Throws<InvalidOperationException>(() => PathEx.Format(path));
        else
            Assert.Equal(resolved, PathEx.Format(path));
    }

    /// <summary>
    /// The target counts as a folder, and each of its segments that is not shared costs one "..".
    /// From "a/d" the way to "a/b/c" is up once, then "b/c". A trailing slash counts as one more
    /// segment, so "a/" gives "../b".
    /// </summary>
    [Theory]
    [InlineData("a/b", "a/b", "")]
    [InlineData("a/b/c", "a/d", "../b/c")]
    [InlineData("x", "a/b", "../../x")]
    [InlineData("a/b", "a/", "../b")]
    public void Paths_lead_from_one_place_to_another(string path, string target, string way) =>
        Assert.Equal(way, PathEx.ToRelative(path, target));

    [Fact]
    public void A_folder_is_copied_anywhere_but_into_itself()
    {
        var source = Path.Combine(folder, "art");
        Directory.CreateDirectory(Path.Combine(source, "cards"));
        File.WriteAllText(Path.Combine(source, "cards", "ace.svg"), "<svg/>");
        File.WriteAllText(Path.Combine(source, "ace.meta"), "");

        // Both refusals must leave the disk as it was, and a missing source is passed over without
        // creating the target. The check that only "art" exists covers all three calls.
        Assert.ThrowsAny<Exception>(() => FileEx.CopyDirectory(source, source));
        Assert.ThrowsAny<Exception>(() => FileEx.CopyDirectory(source, Path.Combine(source, "copy")));
        FileEx.CopyDirectory(Path.Combine(folder, "missing"), Path.Combine(folder, "nothing"));
        Assert.Equal([source], Directory.GetDirectories(folder));

        // "art2" begins with the text "art" but does not lie inside it, so a bare comparison of
        // prefixes would wrongly refuse this copy.
        var sibling = source + "2";
        FileEx.CopyDirectory(source, sibling);
        // ace.meta is absent from the listing. This line does not tell whether the copy or
        // GetAllFiles left it out.
        Assert.Equal([Path.Combine(sibling, "cards", "ace.svg")], FileEx.GetAllFiles([], sibling));
        DirectoryEx.ClearDirectory(sibling);
        Assert.Empty(Directory.GetFileSystemEntries(sibling));
    }

    [Fact]
    public void What_the_disk_refuses_has_a_reason()
    {
        var file = Path.Combine(folder, "accounts");
        // The open stream shares nothing, so the second opening fails as locked. /dev/full is a
        // Linux device that answers writes with "no space left", which ties this test to that
        // platform.
        using var held = new FileStream(file, FileMode.Create, FileAccess.Write, FileShare.None);
        Assert.Equal(DiskFault.Locked, FaultOf(() => File.ReadAllText(file)));
        Assert.Equal(DiskFault.Full, FaultOf(() => File.WriteAllText("/dev/full", "tea")));
        Assert.Equal(DiskFault.Unknown, FaultOf(() => File.ReadAllText(Path.Combine(folder, "none"))));

        static DiskFault FaultOf(Action work) => DiskException.FaultOf(Assert.ThrowsAny<IOException>(work));
    }

    [Fact]
    public async Task Files_are_read_from_disk_and_from_inside_an_archive()
    {
        var package = Path.Combine(folder, "ginkgo leaf.zip");
        // The writer is disposed before the archive, and the archive writes its directory only
        // when disposed; without that the file could not be read back.
        using (var archive = ZipFile.Open(package, ZipArchiveMode.Create))
        using (var writer = new StreamWriter(archive.CreateEntry("assets/index.json").Open()))
            writer.Write("銀杏");

        // AbsoluteUri writes the space in the file name as %20, so the reader has to turn it back
        // to find the file.
        var address = $"jar:{new Uri(package).AbsoluteUri}!/assets/";
        using (var entry = SmartReader.GetStream(address + "index.json"))
            Assert.Equal("銀杏", entry.GetString());
        Assert.Equal("Failed to load.", Assert.ThrowsAny<Exception>(() => SmartReader.GetStream(address + "none")).Message);
        // The folder is missing as well, for which the platform's own file calls throw
        // DirectoryNotFoundException; the reader reports FileNotFoundException.
        Assert.Throws<FileNotFoundException>(() => SmartReader.GetStream(Path.Combine(folder, "none", "none")));
        Assert.Throws<ArgumentOutOfRangeException>(() => SmartReader.GetStream("http://localhost/none"));

        var bytes = await SmartReader.Get(package);
        // Only as many bytes as the file has are compared, so a result with spare room at its end
        // passes too.
        Assert.Equal(File.ReadAllBytes(package), bytes[..(int)new FileInfo(package).Length]);
    }

    [Fact]
    public void Json_leaves_out_loops_and_reads_what_it_wrote()
    {
        var leaf = new Leaf { Name = "銀杏", Sizes = [1, 2] };
        // The leaf is its own parent. The loop is left out of the text altogether, whereas Note is
        // written as null.
        leaf.Parent = leaf;
        var json = Serializer.Json.Serialize(leaf);
        Assert.Equal("""
            {
              "Count": 3,
              "Name": "銀杏",
              "Note": null,
              "Sizes": [
                1,
                2
              ]
            }
            """, json, ignoreLineEndingDifferences: true);

        // Names are matched without regard to case, unknown ones are skipped, and the init-only
        // Sizes is filled.
        var read = Serializer.Json.Deserialize<Leaf>(json.Replace("Name", "name").Replace("Note", "Unknown"))!;
        Assert.Equal(("銀杏", "1 2"), (read.Name, string.Join(' ', read.Sizes)));
    }

    [Fact]
    public void What_is_packed_from_the_middle_comes_back_from_there()
    {
        // "ginkgo " is 7 bytes long, so packing begins at "leaf". The source must still be open
        // afterwards.
        var source = new MemoryStream(Encoding.UTF8.GetBytes("ginkgo leaf")) { Position = 7 };
        using var unpacked = source.CompressGZip().DecompressGZip();
        Assert.Equal("leaf", unpacked.GetString());
        Assert.True(source.CanRead);
    }

    class Leaf
    {
        public int Count = 3;
        public string? Name { get; set; }
        public string? Note { get; set; }
        public Leaf? Parent { get; set; }
        public IReadOnlyList<int> Sizes { get; init; } = [];
    }
}
