/*
 * Checks which of two callbacks a web request ends in, and with what status and text. It asks a
 * local file server, a listener that accepts no connection, and a text that isn't an address.
 */
using System.Net;
using System.Net.Sockets;
using Game;

namespace GameTests;

public sealed class HttpManageTests
{
    [Fact]
    public void A_script_hears_answers_refusals_and_silence() => HeadlessGame.Run(async _ =>
    {
        using var server = new FileServer(request => request.Path == "/tea" ? new("烏龍"u8.ToArray()) : null);
        // Started but never told to accept, so no answer ever comes and the request has to end by
        // itself, with a null status.
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();

        Assert.Equal(("told", HttpStatusCode.OK, "烏龍"), await Ask($"{server.Address}/tea"));
        Assert.Equal(("refused", HttpStatusCode.NotFound, ""), await Ask($"{server.Address}/coffee"));
        Assert.Equal(("refused", null, ""), await Ask($"http://{silent.LocalEndpoint}/"));
        Assert.Equal(("refused", null, ""), await Ask("no address"));
    });

    static async Task<(string, HttpStatusCode?, string)> Ask(string url)
    {
        // Stays "nothing" if neither callback runs, so a request that ends without a word fails
        // the comparison.
        var heard = ("nothing", (HttpStatusCode?)null, "");
        await HttpManage.Instance.WebRequest(url, null,
            answer => heard = ("told", answer.Status, answer.Text), answer => heard = ("refused", answer.Status, answer.Text));
        return heard;
    }
}
