/*
 * Runs WebClient against a server whose answers each test scripts, and checks the file or the
 * document that results. The download test puts a number of right bytes into a temporary file,
 * resumes at a given offset and, if that fails, tries once more from the length left behind.
 * Behave turns the name of a behaviour into the raw answer for the offset that was asked for.
 */
using System.Text;
using Quorvel.Core.Networking;
using Answer = Framework.Tests.Core.ScriptedServer.Answer;

namespace Framework.Tests.Core;

public sealed class WebClientTests : IDisposable
{
    const int Length = 200_000;

    /// <summary>
    /// Each byte depends on its position, so a piece written at the wrong place shows: indexes 0, 1
    /// and 2 give 0, 3 and 7, and index 1000 gives 3875, cut to 35.
    /// </summary>
    static readonly byte[] whole = [.. Enumerable.Range(0, Length).Select(index => (byte)(index * 31 >> 3))];

    readonly ScriptedServer server = new();
    readonly string path = Path.GetTempFileName();

    public void Dispose()
    {
        // The setting is static, so a shortened patience would otherwise reach into the next test.
        WebClient.Patience = TimeSpan.FromSeconds(30);
        server.Dispose();
        File.Delete(path);
    }

    /// <summary>What the server does; the bytes that the file holds; where it is resumed; whether that ends well.</summary>
    public static TheoryData<string, int, int, bool> Downloads => new()
    {
        { "sends the rest", 0, 0, true },
        { "sends the rest", 1000, 1000, true },
        { "sends the rest", 1500, 1000, true },
        { "sends the rest", 1500, 0, true },
        { "sends the rest", 900, 1000, false },
        { "sends all", 1000, 1000, true },
        { "sends the rest without saying where it begins", 1000, 1000, true },
        { "hangs up", 0, 0, false },
        { "hangs up", 1000, 1000, false },
        { "ends early without having said how much comes", 1000, 1000, false },
        { "falls silent", 1000, 1000, false },
        { "says nothing at all", 1000, 1000, false },
        { "begins elsewhere", 1000, 1000, false },
        { "refuses", 1000, 1000, false },
        { "sends the rest", Length, Length, true },
    };

    /// <summary>
    /// Holding 1500 bytes and resuming at 1000 overwrites the last 500, whereas holding 900 would
    /// leave a gap of 100 and must fail. A server that sends all despite the offset still has to
    /// yield the file once, not appended to what was there.
    /// </summary>
    [Theory]
    [MemberData(nameof(Downloads))]
    public async Task A_download_ends_as_the_whole_file_or_as_an_error_that_the_next_try_mends(
        string behaviour, int held, int from, bool endsWell)
    {
        File.WriteAllBytes(path, whole[..held]);
        var reports = new List<long>();
        server.Script = offset => Behave(behaviour, offset);
        // These servers keep the connection open, so only running out of patience ends the
        // download; 0.3 seconds keeps the test short.
        if (behaviour is "falls silent" or "says nothing at all")
            WebClient.Patience = TimeSpan.FromSeconds(0.3);
        var failure = await Record.ExceptionAsync(() => WebClient.Download(server.Address, path, reports.Add, from));
        Assert.Equal(endsWell, failure is null);
        // Giving up on a silent server must not look as if the caller had cancelled.
        Assert.False(failure is OperationCanceledException);
        // Reports give the position in the whole file, including what was there before, not the
        // bytes of this attempt.
        if (reports.Count > 0)
            Assert.Equal(new FileInfo(path).Length, reports[^1]);

        if (!endsWell)
        {
            WebClient.Patience = TimeSpan.FromSeconds(30);
            server.Script = offset => Behave("sends the rest", offset);
            // Fetches only what is missing, so the failed try must have left a correct beginning;
            // a wrong byte there would stay and fail the comparison below.
            await WebClient.Download(server.Address, path, from: new FileInfo(path).Length);
        }
        Assert.True(whole.AsSpan().SequenceEqual(File.ReadAllBytes(path)));
    }

    [Fact]
    public async Task Documents_come_as_text_or_from_json()
    {
        Answer("200 OK", """{"Name":"銀杏"}""");
        Assert.Equal("""{"Name":"銀杏"}""", await WebClient.Get<string>(server.Address));
        Assert.Equal(new Named("銀杏"), await WebClient.Get<Named>(server.Address));
        // The requested type decides: only string gets the raw text, while object goes through the
        // JSON reader.
        Assert.IsNotType<string>(await WebClient.Get<object>(server.Address));

        var big5 = CodePagesEncodingProvider.Instance.GetEncoding("big5")!;
        // "utf8" is not the registered spelling and the last name arrives in quotes, yet both must
        // be understood. Big5 is not among .NET's built-in encodings, so the test takes it from
        // the code pages provider.
        foreach (var (charset, encoding) in new[] { ("utf8", Encoding.UTF8), ("big5", big5), ("\"UTF-8\"", Encoding.UTF8) })
        {
            // The header travels in the same string as the status line, parted from it by a line
            // break.
            server.Script = _ => new($"200 OK\r\nContent-Type: text/plain; charset={charset}", encoding.GetBytes("銀杏"));
            Assert.Equal("銀杏", await WebClient.Get<string>(server.Address));
        }

        // The lower-case "name" must still find the property Name.
        File.WriteAllText(path, """{"name":"local"}""");
        Assert.Equal(new Named("local"), await WebClient.Get<Named>(new Uri(path)));

        // Valid JSON, but no object comes of it, so the caller gets an error that names the
        // address instead of a null.
        Answer("200 OK", "null");
        var empty = await Assert.ThrowsAsync<InvalidDataException>(() => WebClient.Get<Named>(server.Address));
        Assert.Contains(server.Address.ToString(), empty.Message);

        var log = LogTape.Start();
        Answer("404 Not Found", "<html>");
        await Assert.ThrowsAsync<HttpRequestException>(() => WebClient.Get<string>(server.Address));
        Assert.StartsWith($"[WEB] Get Failed: {server.Address} ", log.Records.Last().Message);

        void Answer(string head, string text) => server.Script = _ => new(head, Encoding.UTF8.GetBytes(text));
    }

    static Answer Behave(string behaviour, int from)
    {
        var rest = whole.AsMemory(from);
        // The last position is inclusive: from 1000 this reads bytes 1000-199999/200000.
        var restHead = $"206 Partial Content\r\nContent-Range: bytes {from}-{Length - 1}/{Length}";
        // Promises the full remainder even where a behaviour sends less; that is how a client can
        // notice the early end.
        var announced = $"{(from == 0 ? "200 OK" : restHead)}\r\nContent-Length: {rest.Length}";
        // The guarded arm must stand first, because at the end of the file nothing is left to send
        // and the answer is a 416, which counts as success. Behaviours that cut off at 100,000
        // bytes need an offset of at most 100,000, or the slice throws. The one that ends early
        // leaves out Content-Length, so only Content-Range betrays the loss.
        return behaviour switch
        {
            "sends the rest" when from == Length => new($"416 Range Not Satisfiable\r\nContent-Range: bytes */{Length}", "<html>"u8.ToArray()),
            "sends the rest" => new(announced, rest),
            "sends the rest without saying where it begins" => new($"206 Partial Content\r\nContent-Length: {rest.Length}", rest),
            "sends all" => new($"200 OK\r\nContent-Length: {Length}", whole),
            "hangs up" => new(announced, rest[..100_000]),
            "ends early without having said how much comes" => new(restHead, rest[..100_000]),
            "falls silent" => new(announced, rest[..100_000], FallsSilent: true),
            "begins elsewhere" => new($"206 Partial Content\r\nContent-Range: bytes 0-{Length - 1}/{Length}", whole),
            "refuses" => new("404 Not Found", "<html>"u8.ToArray()),
            "says nothing at all" => new("100 Continue", FallsSilent: true),
            _ => throw new ArgumentOutOfRangeException(nameof(behaviour), behaviour, null),
        };
    }

    /// <summary>
    /// A record, so that the assertions compare by content.
    /// </summary>
    record Named(string Name);
}
