/*
 * Starts the client against a FileServer that gives out faulty update files, and waits for the
 * screen that proves it got past them. In the first test two queues hold the rubbish for the
 * version file and the index; once they are empty, the server answers properly and the login must
 * appear. In the second, a version file full of nulls must still lead to the notice that the
 * program has to be replaced. The helpers below build the version file, index entries and bytes
 * that the servers send.
 */
using System.Security.Cryptography;
using System.Text;
using Game;
using Ginkgo;
using Quorvel;
using Quorvel.Core.Serialization;

namespace GameTests;

public sealed class GameUpdateTests
{
    const string Archive = "asset.swf";

    [Fact]
    public void Whatever_a_server_gives_out_at_first_the_update_goes_on_as_soon_as_it_makes_sense() => HeadlessGame.Run(async loop =>
    {
        var damaged = File.ReadAllBytes(Path.Combine(Folders.Packed, Archive));
        damaged[0] ^= 1;
        // The script needs the server's address, which exists only after construction; it is read
        // when a request comes in.
        FileServer server = null!;
        var versions = new Queue<string>(["<html>busy</html>", "{}[", "null"]);
        // In turn: a name that climbs out of its folder, a number for the list, no list, and an
        // entry that is null.
        var indexes = new Queue<string>(
        [
            "{\"Files\":[{\"name\":\"../stray\",\"url\":\"/stray\",\"md5\":\"\",\"size\":1}]}",
            "{\"Files\":7}",
            "{\"Files\":null}",
            "{\"Files\":[null]}",
            // An archive that is what its index says, and yet is none.
            Serializer.Json.Serialize(new FileDataList
            {
                Files = [.. Files().Select(file => file.name == Archive ? Entry(Archive, damaged) : file)],
            }),
        ]);
        var isDamaged = true;
        server = new(request => new(request.Path switch
        {
            "/Windows/Version.json" => Text(versions.TryDequeue(out var rubbish) ? rubbish : VersionFile(server.Address)),
            "/Version2.json" => Text(NextIndex()),
            "/" + Archive when isDamaged => damaged,
            var file => File.ReadAllBytes(Folders.Packed + file),
        }));
        using (server)
        {
            Config.UatVersionBaseUrl = server.Address + "/";
            Client.Start(loop);
            // Has no limit of its own: HeadlessGame gives up once both its least number of frames
            // and its patience are used up.
            await HeadlessGame.Until(() => Scene.Current.Find("UILogin(Clone)") != null);
        }
        Assert.False(File.Exists(Path.Combine(Folders.Data, "stray")));

        string NextIndex()
        {
            if (indexes.TryDequeue(out var index))
                return index;
            // The sound index and the sound archive must come together, as the hash of one
            // describes the other.
            isDamaged = false;
            return File.ReadAllText(Path.Combine(Folders.Packed, "Version2.json"));
        }
    });

    [Fact]
    public void A_program_that_must_be_replaced_says_so_whatever_else_the_version_file_leaves_open() => HeadlessGame.Run(async loop =>
    {
        // With two dollar signs only double braces insert a value; single ones are JSON.
        var newest = $$"""{"version":"{{Application.Version}}","updateType":2,"assetBasePath":null,"gatewayUrl":null,"patchUrl":null}""";
        var versions = $$"""{"versions":[{"version":"0.1","updateType":null},{{newest}}],"url":null}""";
        using var server = new FileServer(_ => new(Text(versions)));
        Config.UatVersionBaseUrl = server.Address;
        Client.Start(loop);
        // Before the root exists the expression is null, which counts as not yet.
        await HeadlessGame.Until(() => Scene.Current.Find("2DRoot")?.GetComponentsBelow<Text>()
            .Exists(text => text.PlainContent.StartsWith("發現版本更新")) == true);
    });

    static string VersionFile(string address) => Serializer.Json.Serialize(new
    {
        versions = new[] { new { version = Application.Version, assetBasePath = address, gatewayUrl = "ws://127.0.0.1:1/gateway" } },
    });

    /// <summary>
    /// The packed index serves as the model, so just one entry differs from what the client should
    /// get.
    /// </summary>
    static List<FileData> Files() =>
        Serializer.Json.Deserialize<FileDataList>(File.ReadAllText(Path.Combine(Folders.Packed, "Version2.json")))!.Files;

    /// <summary>
    /// The url is the path that the server's script looks up.
    /// </summary>
    static FileData Entry(string name, byte[] content) => new(name, "/" + name, Convert.ToHexString(MD5.HashData(content)), content.Length);

    static byte[] Text(string text) => Encoding.UTF8.GetBytes(text);
}
