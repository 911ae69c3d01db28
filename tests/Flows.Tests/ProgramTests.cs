/*
 * Starts the program as a process of its own, with its data in a temporary folder, and judges it
 * by what it says, its exit code and the files it leaves. The tests go through Start, which waits
 * for given words, sends the current signal and demands exit code 0. A second Start in a test
 * works on what the first one left on disk, so the order of the steps is part of each test.
 * OfferNewer and Change prepare a download that can be damaged on purpose.
 */
using System.Security.Cryptography;
using Ginkgo;
using Practice;
using Quorvel;
using Quorvel.Core.Serialization;

namespace FlowsTests;

/// <summary>The program itself, with a folder of its own.</summary>
public sealed class ProgramTests : IDisposable
{
    const string AtLogin = "[WebSocket] Connected.";

    /// <summary>
    /// xUnit makes a new object for each test case, so even the two signals of the theory don't
    /// share a folder.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("program").FullName;

    /// <summary>How the system ends the program.</summary>
    string signal = "TERM";

    string Data => Path.Combine(folder, "data");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>HUP comes when somebody closes the terminal in which the game was started.</summary>
    [Theory]
    [InlineData("TERM")]
    [InlineData("HUP")]
    public async Task The_program_reaches_its_server_and_ends_when_it_is_told_to(string signal)
    {
        // Start reads the field; the tests that don't set it end the program with TERM.
        this.signal = signal;
        await Start(AtLogin);
        Assert.True(File.Exists(Path.Combine(Data, "preferences.json")));
    }

    [Fact]
    public async Task Damaged_accounts_are_told_of_and_the_next_start_is_whole()
    {
        Directory.CreateDirectory(Path.Combine(Data, "practice"));
        File.WriteAllBytes(Path.Combine(Data, "practice", "accounts.db"), new byte[24576]);
        await Start("帳號檔案已損壞");
        // One such file was there before the start, so writing over the damaged one in place would
        // leave one, not two.
        Assert.Equal(2, Directory.GetFiles(Path.Combine(Data, "practice"), "*.db").Length);
        await Start(AtLogin);
    }

    [Fact]
    public async Task A_folder_that_cannot_be_written_is_named()
    {
        File.WriteAllText(Data, "");
        // Start has passed --data once already. Either path must fail: the first is a file, and
        // this one lies below it.
        await Start("無法寫入遊戲資料", "--data", Path.Combine(Data, "below a file"));
        File.Delete(Data);
        await Start(AtLogin);
    }

    [Fact]
    public async Task Folders_in_the_way_of_files_are_put_aside()
    {
        string[] files = ["preferences.json", "practice/server.lock", "practice/server.address", "assets/Version2.json"];
        foreach (var file in files)
            Directory.CreateDirectory(Path.Combine(Data, file, "full"));
        await Start(AtLogin);
        Assert.All(files, file => Assert.False(Directory.Exists(Path.Combine(Data, file))));
        Assert.True(File.Exists(Path.Combine(Data, "preferences.json")));
    }

    [Fact]
    public async Task A_changed_byte_in_a_download_is_told_of_and_the_next_start_fetches_it_anew()
    {
        const string Archive = "globle_template.swf";
        await using var server = await PracticeServer.Start(new()
        {
            DataFolder = Path.Combine(folder, "practice"),
            AssetFolder = OfferNewer(Archive),
            ProgramVersion = Application.Version,
            Log = _ => { },
        });
        string[] options = ["--server", server.Address.ToString()];
        await Start(AtLogin, options);
        var download = Path.Combine(Data, "assets", Archive);
        var whole = File.ReadAllBytes(download);
        // The length stays the same, so a check of the size alone wouldn't notice the damage.
        File.WriteAllBytes(download, Change(whole, "login/UILogin"));
        await Start("遊戲檔案已損壞", options);
        await Start(AtLogin, options);
        Assert.Equal(whole, File.ReadAllBytes(download));
    }

    /// <summary>Starts the program, waits until it says something, and ends it as the system would.</summary>
    async Task Start(string words, params string[] options)
    {
        using var game = new GameProcess("Ginkgo.dll", ["--data", Data, .. options]);
        await game.Says(words);
        game.Quit(signal);
        // Zero is demanded after a message of damage, too: telling of it mustn't change how the
        // program ends.
        Assert.True(await game.End() == 0, game.Output);
    }

    /// <summary>The packed game with one archive that the program hasn't brought along: a byte follows its end.</summary>
    string OfferNewer(string archive)
    {
        var shelf = Path.Combine(folder, "shelf");
        // Copies, since Windows lets few people make links.
        foreach (var path in Directory.GetFiles(Folders.Packed, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(shelf, Path.GetRelativePath(Folders.Packed, path));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(path, copy);
        }
        // One more byte is enough to change both the size and the MD5 digest, while all that was
        // in the archive stays where it was.
        byte[] newer = [.. File.ReadAllBytes(Path.Combine(Folders.Packed, archive)), 0];
        File.WriteAllBytes(Path.Combine(shelf, archive), newer);
        var index = Serializer.Json.Deserialize<FileDataList>(File.ReadAllText(Path.Combine(shelf, VersionManager.VersionFileName)))!;
        var digest = Convert.ToHexStringLower(MD5.HashData(newer));
        // The list has to agree with the longer archive, or the download would fail its check
        // before the test damages anything.
        index.Files = [.. index.Files.Select(file => file.name == archive ? file with { md5 = digest, size = newer.Length } : file)];
        File.WriteAllText(Path.Combine(shelf, VersionManager.VersionFileName), Serializer.Json.Serialize(index));
        return shelf;
    }

    /// <summary>Changes a byte in the middle of what an archive holds under this path.</summary>
    static byte[] Change(byte[] archive, string path)
    {
        var header = archive[..ArchiveIndex.HeaderLength];
        // Offsets of entries count from here, behind the header and the index, whose length stands
        // in the header.
        var begin = ArchiveIndex.HeaderLength + ArchiveIndex.ReadLength(header, archive.Length);
        var entry = ArchiveIndex.Read(header, archive[ArchiveIndex.HeaderLength..begin]).Single(entry => entry.Path == path);
        var changed = (byte[])archive.Clone();
        // Flipping one bit surely changes the byte. With an offset of 100 and a length of 50 it is
        // the one at begin + 125. The clone leaves the caller's array whole for the last
        // comparison.
        changed[begin + entry.Offset + entry.Length / 2] ^= 1;
        return changed;
    }
}
