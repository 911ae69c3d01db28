/*
 * Checks how a packed archive is opened, searched and closed, using a real file. For each test the
 * constructor packs a few small assets, puts padding in front of the archive and opens it through
 * ArchiveTable. The tests load from that one archive, and Dispose closes it and deletes the file.
 * Each text asset holds its own path as its content, so a loaded text tells which asset it came
 * from.
 */
using System.Text;
using Ginkgo;

namespace Packer.Tests;

public sealed class ArchiveTests : IDisposable
{
    const int Offset = 100;

    readonly string file = Path.GetTempFileName();
    readonly Archive archive;

    public ArchiveTests()
    {
        var template = TemplateFormat.Write([new("one", -1, false, 0, [new("Transform", [])])]);
        PackedAsset[] assets =
        [
            Text("a/one"), Text("b/two"), Text("b/c/three"), Text("b/one"),
            PackedAsset.Compress(AssetKind.Template, "a/one", template),
        ];
        var names = AssetNames.ByKind(assets);
        // A short name is granted per kind: "one" is clear among templates, but a/one and b/one
        // share it among texts, so no text answers to it.
        ArchiveWriter.Write(file, assets, asset => names[asset.Kind].HasShortName(asset.Path));
        File.WriteAllBytes(file, [.. new byte[Offset], .. File.ReadAllBytes(file)]);
        archive = ArchiveTable.Open(file, Offset)!;
    }

    [Fact]
    public void The_same_place_gives_the_same_archive_and_the_same_assets()
    {
        Assert.Same(archive, ArchiveTable.Open(Path.Combine(Path.GetDirectoryName(file)!, ".", Path.GetFileName(file)), Offset));
        Assert.Same(archive.Load<TextAsset>("two"), archive.Load<TextAsset>("b/two"));
        Assert.Same(archive.Load<TextAsset>("two"), archive.Load<TextAsset>("B/Two"));
    }

    [Fact]
    public void Names_are_looked_up_by_kind_and_short_ones_only_where_they_are_clear()
    {
        Assert.Equal("b/one", archive.Load<TextAsset>("b/one")!.Text);
        Assert.Null(archive.Load<TextAsset>("one"));
        Assert.NotNull(archive.Load<Template>("one"));
        Assert.Null(archive.Load<Template>("two"));
        Assert.Equal(["b/c/three", "b/one", "b/two"], archive.LoadAll("b").Cast<TextAsset>().Select(text => text.Text));
        Assert.Equal([typeof(Template), typeof(TextAsset)], archive.LoadParts("a/one").Select(asset => asset.GetType()));
    }

    [Fact]
    public void A_load_tells_its_end_on_the_thread_that_asked()
    {
        var before = SynchronizationContext.Current;
        try
        {
            var home = MainThread.Install();
            var thread = 0;
            TextAsset? told = null;
            archive.LoadAsync<TextAsset>("two").Completed += loading =>
                (told, thread) = (loading.Result, Environment.CurrentManagedThreadId);
            // The callback waits in this thread's queue, so the loop has to run the queue itself;
            // merely sleeping here would never see the end.
            Assert.True(SpinWait.SpinUntil(() => { home.RunPosted(); return told != null; }, TimeSpan.FromMinutes(1)));
            Assert.Equal("b/two", told!.Text);
            Assert.Equal(Environment.CurrentManagedThreadId, thread);
        }
        finally
        {
            // A later test on this thread must not inherit the context.
            SynchronizationContext.SetSynchronizationContext(before);
        }
    }

    public void Dispose()
    {
        ArchiveTable.Close(archive);
        File.Delete(file);
    }

    static PackedAsset Text(string path) => PackedAsset.Compress(AssetKind.Text, path, Encoding.UTF8.GetBytes(path));
}
