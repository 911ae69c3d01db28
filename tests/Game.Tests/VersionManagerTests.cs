/*
 * Runs the download of game files against a small server of its own and checks which files are
 * asked for, kept, refused or found outdated. Tests that download point Config.AssetBaseUrl at the
 * server, give an index to Init, and pass the outdated files to UpdateLocalFiles. ClearInstance
 * followed by Init stands for a new start of the program, when what lies on the disk has to speak
 * for itself.
 */
using System.Security.Cryptography;
using Game;
using Ginkgo;
using Quorvel;

namespace GameTests;

public sealed class VersionManagerTests
{
    /// <summary>
    /// The order matters, since tests take files from the index by position: Files[1] is two. Index
    /// drops the slash of the key to get the name, and Entry puts it back for the address.
    /// </summary>
    static readonly Dictionary<string, byte[]> files = new()
    {
        ["/one"] = Bytes(100),
        ["/two"] = Bytes(200_000),
        ["/three"] = Bytes(300),
    };

    static FileDataList Index => new() { Files = [.. files.Select(file => Entry(file.Key[1..], file.Value))] };

    static string AssetFolder => Path.Combine(Folders.Data, "assets");

    [Fact]
    public void A_broken_download_goes_on_where_it_was_and_a_second_start_fetches_nothing() => HeadlessGame.Run(async _ =>
    {
        // Just the request for two from its beginning equals this one and is cut after 150,000
        // bytes. One that goes on from a later byte differs in From and gets null, no cut.
        using var server = new FileServer(request => new(files[request.Path], request == new FileServer.Request("/two") ? 150_000 : null));
        Config.AssetBaseUrl = server.Address;
        VersionManager.Instance.Init(Index);
        var progress = new List<float>();
        await VersionManager.Instance.UpdateLocalFiles(VersionManager.Instance.GetOutdatedFileDownloadList(), progress.Add);

        Assert.Equal(["/one", "/two", "/two", "/three"], server.Requests.Select(request => request.Path));
        Assert.InRange(server.Requests[2].From, 1, 150_000);
        Assert.Equal(1, progress[^1]);
        Assert.Equal(files["/two"], File.ReadAllBytes(VersionManager.Instance.GetAssetLocation("two").Path));

        VersionManager.ClearInstance();
        VersionManager.Instance.Init(Index);
        Assert.Empty(VersionManager.Instance.GetOutdatedFileDownloadList());

        // What has been cut short meanwhile doesn't count, nor does anything if the list itself is damaged.
        File.WriteAllText(Path.Combine(AssetFolder, "two"), "");
        VersionManager.ClearInstance();
        VersionManager.Instance.Init(Index);
        Assert.Equal(["two"], VersionManager.Instance.GetOutdatedFileDownloadList().Select(file => file.name));
        File.WriteAllText(Path.Combine(AssetFolder, "Version2.json"), "{\"Files\":[");
        VersionManager.ClearInstance();
        VersionManager.Instance.Init(Index);
        Assert.Equal(3, VersionManager.Instance.GetOutdatedFileDownloadList().Count);
    });

    [Theory]
    [InlineData(200_000)]
    [InlineData(150_000)]
    public void A_line_that_breaks_after_the_last_byte_leaves_nothing_to_ask_for(int length) => HeadlessGame.Run(async _ =>
    {
        // The line breaks exactly where the content ends, so a client that went on would ask for
        // bytes past the end. 200,000 bytes are the whole file and give no failure; 150,000 are
        // fewer than the index says and end in WrongFileException.
        using var server = new FileServer(request => new(files[request.Path][..length], length, EndMark: 2));
        Config.AssetBaseUrl = server.Address;
        VersionManager.Instance.Init(Index);
        var failure = await Record.ExceptionAsync(() => VersionManager.Instance.UpdateLocalFiles([Index.Files[1]]));
        Assert.Equal(length == files["/two"].Length, failure == null);
        Assert.True(failure is null or WrongFileException, $"{failure}");
    });

    /// <summary>Only where nobody can tell what a digest says, the length decides.</summary>
    [Fact]
    public void A_digest_is_read_in_any_usual_form() => HeadlessGame.Run(async _ =>
    {
        var sent = files["/one"];
        using var server = new FileServer(_ => new(sent));
        Config.AssetBaseUrl = server.Address;
        var digest = MD5.HashData(sent);
        // The first three are the same digest as hex, as hex with dashes and as Base64; v7 and
        // null tell nothing.
        string?[] forms = [Convert.ToHexStringLower(digest), BitConverter.ToString(digest), Convert.ToBase64String(digest), "v7", null];
        VersionManager.Instance.Init(new()
        {
            Files = [.. forms.Index().Select(form => new FileData($"{form.Index}", "/one", form.Item!, sent.Length))],
        });
        var wanted = VersionManager.Instance.GetOutdatedFileDownloadList();
        await VersionManager.Instance.UpdateLocalFiles(wanted);
        // The server's lambda captures this variable, so from here on it gives out other bytes of
        // the same length. Files 0 to 2 fail by their digest; 3 and 4 pass, as 100 bytes were
        // expected and 100 came.
        sent = Bytes(100, seed: 2);
        foreach (var (index, file) in wanted.Index())
        {
            var failure = await Record.ExceptionAsync(() => VersionManager.Instance.UpdateLocalFiles([file]));
            Assert.Equal(index < 3, failure is WrongFileException);
        }
    });

    [Fact]
    public void A_file_that_is_listed_twice_is_the_first_of_its_name() => HeadlessGame.Run(async _ =>
    {
        using var server = new FileServer(request => new(files[request.Path]));
        Config.AssetBaseUrl = server.Address;
        // The second entry has the address and digest of three under the name one, and must not
        // take the place of the first.
        VersionManager.Instance.Init(new() { Files = [Index.Files[0], Index.Files[2] with { name = "one" }] });
        await VersionManager.Instance.UpdateLocalFiles(VersionManager.Instance.GetOutdatedFileDownloadList());
        Assert.Equal(files["/one"], File.ReadAllBytes(VersionManager.Instance.GetAssetLocation("one").Path));
    });

    [Fact]
    public void A_file_that_is_not_the_one_of_the_index_is_dropped() => HeadlessGame.Run(async _ =>
    {
        // The length is right, 100 bytes, so the digest has to give the file away.
        using var server = new FileServer(request => new(Bytes(100, seed: 2)));
        Config.AssetBaseUrl = server.Address;
        VersionManager.Instance.Init(Index);
        var one = VersionManager.Instance.GetOutdatedFileDownloadList()[..1];
        var wrong = await Assert.ThrowsAsync<WrongFileException>(() => VersionManager.Instance.UpdateLocalFiles(one));
        Assert.Equal("one", wrong.File.name);
        Assert.False(File.Exists(Path.Combine(AssetFolder, "one")));
        Assert.Throws<FileNotFoundException>(() => VersionManager.Instance.GetAssetLocation("one"));
    });

    /// <summary>The program's own copy is still there when the player comes home. Only one that can't be used is fetched.</summary>
    [Fact]
    public void What_another_server_gives_out_leaves_the_own_files_as_they_are() => HeadlessGame.Run(async _ =>
    {
        var home = VersionManager.ReadShippedIndex();
        var name = home.Files[0].name;
        using var server = new FileServer(_ => new(files["/one"]));
        Config.AssetBaseUrl = server.Address;
        VersionManager.Instance.Init(new() { Files = [Entry(name, files["/one"])] });
        await VersionManager.Instance.UpdateLocalFiles(VersionManager.Instance.GetOutdatedFileDownloadList());

        // The download had the name of a shipped file but other content. With the home index the
        // shipped copy fits again, and once Forget has ruled it out, that file alone is wanted.
        VersionManager.ClearInstance();
        VersionManager.Instance.Init(home);
        Assert.Empty(VersionManager.Instance.GetOutdatedFileDownloadList());
        VersionManager.Instance.Forget(name);
        Assert.Equal([home.Files[0]], VersionManager.Instance.GetOutdatedFileDownloadList());
    });

    /// <summary>A wrong name costs only itself: nobody is kept out because an index lists what lies beside the files.</summary>
    [Fact]
    public void No_name_leads_out_of_the_folder() => HeadlessGame.Run(_ =>
    {
        // Each entry has the correct digest of empty content, so the name is the reason to leave
        // it out. Version2.json is the list the manager keeps in the same folder. A null entry is
        // passed over too.
        string?[] names = ["../log.txt", "/etc/passwd", @"..\log.txt", "..", "C:evil", "one\ntwo", "Version2.json", ".hidden", "", null];
        VersionManager.Instance.Init(new() { Files = [.. names.Select(name => Entry(name!, [])), null!, .. Index.Files] });
        Assert.Equal(Index.Files, VersionManager.Instance.GetOutdatedFileDownloadList());
        return Task.CompletedTask;
    });

    [Fact]
    public void A_file_may_be_called_as_its_server_likes()
    {
        string[] names = ["銀杏（新）.swf", new('a', 120)];
        HeadlessGame.Run(async _ =>
        {
            VersionManager.Instance.Init(new() { Files = [.. names.Select(name => Entry(name, []))] });
            Assert.Equal(names, VersionManager.Instance.GetOutdatedFileDownloadList().Select(file => file.name));
        });
    }

    static FileData Entry(string name, byte[] content) => new(name, "/" + name, Convert.ToHexString(MD5.HashData(content)), content.Length);

    /// <summary>
    /// The same seed gives the same bytes again; another seed gives other bytes of the same length,
    /// which the digest tests need.
    /// </summary>
    static byte[] Bytes(int count, int seed = 1)
    {
        var bytes = new byte[count];
        new System.Random(seed).NextBytes(bytes);
        return bytes;
    }
}
