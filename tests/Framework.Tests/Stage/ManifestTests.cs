/*
 * Checks the stage's asset manifest in two layers. The first tests turn manifests into FlatBuffers
 * bytes and back through Write and Read, and compare them with ForeignManifest, which stands for
 * another program using the same format. The later ones drive ManifestManager, which loads from
 * and saves to a file called manifest in a temporary folder. Contents are compared as
 * ForeignManifest.Describe's text: loose assets, a bar, then the bundles, with a dash for what is
 * absent and [] for an empty list.
 */
using Quorvel.Core.IO;
using Quorvel.Core.Serialization;
using Quorvel.Stage.Core.Asset;
using Quorvel.Stage.Core.Asset.Models.Data;
using ManifestAsset = Quorvel.Stage.Core.Asset.Models.Data.Asset;

namespace Framework.Tests.Stage;

public sealed class ManifestTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for every test, so no test meets another's manifest
    /// file.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("manifest").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>Atlas and sprites, dependencies, Chinese, empty and absent lists and texts.</summary>
    static AssetManifest Everything => new()
    {
        Assets = [Normal(new() { Name = "", Dependencies = [] }), new(), new() { asset = new(new NormalAssetData()) }],
        Bundles =
        [
            new()
            {
                // This bundle has name, hash and assets, the next one only assets and the last
                // nothing, so present and absent fields are both written.
                Name = "ui",
                Hash = "h1",
                Assets =
                [
                    Atlas(new() { Name = "圖集", Hash = "", Exists = true }, new() { Name = "icons/返回" }, new()),
                    Atlas(new() { Name = "b" }),
                ],
            },
            new() { Assets = [Normal(new() { Name = "𠮷", Exists = true, Dependencies = ["a", "", "bc"] })] },
            new(),
        ],
    };

    [Fact]
    public void Room_and_bytes_of_a_manifest_are_settled()
    {
        var icon = Normal(new() { Name = "icon", Hash = "h2", Exists = true });
        // The maximum is room to reserve, not the length written: the empty manifest may take 30
        // bytes but takes 12.
        Assert.Equal(171, AssetManifest.Serializer.GetMaxSize(new AssetManifest { Assets = [icon] }));
        Assert.Equal(30, AssetManifest.Serializer.GetMaxSize(new AssetManifest()));
        // The first four bytes say that the root table is at 4. It holds -4, so its field table
        // lies at 4 + 4 = 8, and says 4 and 4: its own length and the table's, hence no fields.
        Assert.Equal("04000000FCFFFFFF04000400", Convert.ToHexString(Write(new())));
        Assert.Equal(
            "04000000F8FFFFFF0C00000008000800000004000100000004000000F0FFFFFF180000006C000000"
            + "700000000A0010000C000800040000000100000004000000F6FFFFFF100000000100080009000800"
            + "04000000F8FFFFFF0C0000000600080004000000F2FFFFFF140000001800000001000A000D000800"
            + "04000C0002000000683200000400000069636F6E00000000020000006831000002000000756900",
            Convert.ToHexString(Write(new() { Bundles = [new() { Name = "ui", Hash = "h1", Assets = [icon] }] })));
    }

    [Fact]
    public void Other_programs_read_what_we_write_and_we_what_they_write()
    {
        var bytes = Write(Everything);
        var described = ForeignManifest.Describe(Everything);
        Assert.Equal(described, ForeignManifest.Read(bytes));
        Assert.Equal(described, ForeignManifest.Describe(Read(bytes)));
        // Writing again must give the very same bytes, both from what was read and from a
        // changeable copy of it.
        Assert.Equal(bytes, Write(Read(bytes)));
        Assert.Equal(bytes, Write(new(Read(bytes))));

        var foreign = ForeignManifest.Write("包", "atlas", "sprite", "asset", "other");
        Assert.Equal("-|[包 - [atlas - False - [sprite], asset - True [other]]]", ForeignManifest.Describe(Read(foreign)));
    }

    [Fact]
    public void What_was_read_stays_as_it_is_and_can_be_copied()
    {
        var read = Read(Write(Everything));
        Assert.Throws<NotMutableException>(() => read.Bundles = null);
        Assert.Throws<NotMutableException>(() => read.Assets!.Add(new()));
        var copy = new AssetManifest(read);
        // Changing a bundle inside the copy shows that the copy goes deep; a shared bundle would
        // rename the one that was read, or refuse.
        copy.Bundles![0].Name = "other";
        copy.Assets!.Add(new());
        Assert.Equal("ui", read.Bundles![0].Name);
        // The first asset of "ui" is an atlas, so asking it for a normal asset's data throws
        // instead of giving null.
        Assert.Throws<InvalidOperationException>(() => read.Bundles![0].Assets![0].asset!.NormalAssetData);
    }

    [Fact]
    public void Many_empty_texts_are_written_and_nothing_in_a_list_is_refused()
    {
        var manifest = new AssetManifest { Assets = [Normal(new() { Dependencies = new string[100].Select(_ => "").ToList() })] };
        Assert.Equal(100, Read(Write(manifest)).Assets![0].asset!.NormalAssetData.AssetData!.Dependencies!.Count);
        Assert.Throws<InvalidDataException>(() => Write(new() { Assets = [new(), null!] }));
    }

    [Fact]
    public void A_damaged_file_is_read_or_refused_in_a_known_way()
    {
        var bytes = Write(Everything);
        // The fixed seed gives the same damage in every run, so a failure can be repeated.
        var random = new Random(7);
        for (var i = 0; i < 20_000; i++)
        {
            // The upper bound of Next is exclusive; the + 1 lets the file also keep its full
            // length.
            var damaged = bytes[..random.Next(bytes.Length / 2, bytes.Length + 1)];
            for (var n = random.Next(1, 4); n > 0; n--)
                damaged[random.Next(damaged.Length)] = (byte)random.Next(256);
            var taken = GC.GetAllocatedBytesForCurrentThread();
            // Copying and describing go through the contents, so damage beyond the root is met
            // too.
            var failure = Record.Exception(() => ForeignManifest.Describe(new(Read(damaged))));
            Assert.True(failure is null or OverflowException or ArgumentOutOfRangeException or InvalidOperationException, $"{failure}");
            // A damaged length mustn't lead to a huge allocation: a round may take 1 MiB at most.
            // The count is for this thread alone, so tests running beside it don't disturb it.
            Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - taken, 0, 1 << 20);
        }
        Assert.Throws<ArgumentException>(() => Read([]));
    }

    [Fact]
    public async Task A_manifest_that_was_read_changed_and_saved_holds_all_that_it_held()
    {
        var first = new ManifestManager(folder);
        // Names are kept in lower case, so "UI" and "ui" are one bundle, and "Back" and "back"
        // below become one sprite.
        first.AddOrUpdateBundle("UI", "h1");
        first.AddOrUpdateAsset("Lobby", "h2", ["icons"], "ui");
        await first.AddOrUpdateAtlas("Icons", "h3", bundle: "ui");
        await first.AddOrUpdateAtlasSprite("icons", ["Back", "back", "next"], "ui");
        first.AddOrUpdateBundle("Own", "h4");
        first.AddOrUpdateAsset("lobby", "other", bundle: "own");
        first.Save();

        var second = new ManifestManager(folder);
        // The second manager adds only a loose asset; the bundles it saves are the ones it loaded.
        second.AddOrUpdateAsset("Shop", "h5");
        second.Save();

        var third = new ManifestManager(folder);
        Assert.Equal(
            "[shop h5 True -]"
            + "|[ui h1 [lobby h2 True [icons], icons h3 True - [back, next], back - False [], next - False []]"
            + ", own h4 [lobby other True -]]",
            ForeignManifest.Describe(third.AssetManifest));
        // The name of a sprite leads to its atlas, although the bundle also has a plain entry
        // "back".
        Assert.Equal(("ui", "icons", "back"), Find(third, "BACK"));
        // Both bundles have a "lobby"; the one in the earlier bundle is found.
        Assert.Equal(("ui", null, "lobby"), Find(third, "Lobby"));
        Assert.Equal((null, null, "shop"), Find(third, "shop"));
        Assert.Equal("bag not found", Assert.Throws<ArgumentException>(() => third.GetAssetData("Bag")).Message);

        // An atlas from the file has to be begun anew before it takes sprites, and whoever asks hears of it.
        Assert.Throws<NotMutableException>(() => third.AddOrUpdateAtlasSprite("icons", "more", "ui"));
        await Assert.ThrowsAsync<KeyNotFoundException>(() => third.AddOrUpdateAtlasSprite("none", ["more"], "ui"));
    }

    [Fact]
    public void A_missing_or_damaged_manifest_is_told_and_gives_an_empty_one()
    {
        var log = LogTape.Start();
        var manager = new ManifestManager(folder);
        Assert.StartsWith("Cannot load manifest in ", log.Records.First().Message);
        manager.AddOrUpdateAsset("shop", "h1");
        manager.Save();
        var file = Path.Combine(folder, "manifest");
        var whole = File.ReadAllBytes(file);

        // The root is sound, but what lies behind it isn't there.
        File.WriteAllBytes(file, whole[..30]);
        Assert.Empty(new ManifestManager(folder).AssetManifest.Assets!);
        Assert.Equal(2, log.Records.Count(record => record.Message.StartsWith("Cannot load manifest in ")));

        // All is sound but the checksum, which claims to be longer than the file.
        var damaged = whole.ToArray();
        // The text is preceded by its length, 2, as four bytes with the lowest first. Setting the
        // third byte to 1 adds 65536, so the hash claims 65538 bytes.
        damaged[whole.AsSpan().IndexOf("\u0002\0\0\0h1"u8) + 2] = 1;
        File.WriteAllBytes(file, damaged);
        Assert.Empty(new ManifestManager(folder).AssetManifest.Assets!);

        File.WriteAllBytes(file, whole);
        // The null dependency makes writing fail midway. The old file must survive that byte for
        // byte, with no second file left beside it.
        manager.AddOrUpdateAsset("bag", "", [null!]);
        Assert.Throws<InvalidDataException>(manager.Save);
        Assert.Equal(whole, File.ReadAllBytes(file));
        Assert.Single(Directory.GetFiles(folder));

        File.Delete(file);
        // A folder in the file's place can be neither read nor replaced. The manager is created
        // before ThrowsAny is called, so loading must get over it and only Save may throw.
        Directory.CreateDirectory(file);
        Assert.ThrowsAny<SystemException>(new ManifestManager(folder).Save);
        Assert.Empty(Directory.GetFiles(folder));
    }

    /// <summary>
    /// The pattern is always true and merely gives the result a name within the expression.
    /// </summary>
    static (string?, string?, string?) Find(ManifestManager manager, string name) =>
        manager.GetAssetData(name) is var found ? (found.BundleName, found.AtlasName, found.AssetData!.Name) : default;

    static ManifestAsset Normal(AssetBaseData data) => new() { asset = new(new NormalAssetData { AssetData = data }) };

    /// <summary>
    /// Without sprites the list is null, not empty, since the two are written differently.
    /// </summary>
    static ManifestAsset Atlas(AssetBaseData data, params SpriteData[]? sprites) =>
        new() { asset = new(new AtlasAssetData { AssetData = data, Sprites = sprites is [] ? null : sprites }) };

    static byte[] Write(AssetManifest manifest)
    {
        using var stream = Serializer.FlatBuffer.Serialize(manifest);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    static AssetManifest Read(byte[] bytes) => Serializer.FlatBuffer.Deserialize<AssetManifest>(bytes.ToStream());
}
