using System.Text;
using Quorvel.Core.Networking;
using Quorvel.Core.Tasks;

namespace Game;

/// <summary>Asks web servers on behalf of a template's script, and tells it the answer on the main thread.</summary>
public sealed class HttpManage : Component
{
    /// <summary>A server that sends nothing for so long is given up.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    static HttpManage? instance;

    public static HttpManage Instance =>
        instance.IsAlive() ? instance : instance = new SceneObject("[Http]") { IsKept = true }.AddComponent<HttpManage>();

    /// <summary>What the addresses of <see cref="Request"/> begin with.</summary>
    public string m_hostIp { get; set; } = "";

    /// <summary>How much of the present answer is here, from 0 to 1.</summary>
    public float progress { get; private set; }

    /// <param name="postData">Sent along; without it the request only asks.</param>
    public void Request(string url, string? postData, Action<HttpAnswer> callBack, Action<HttpAnswer> callError) =>
        WebRequest(m_hostIp + url, postData, callBack, callError).Begin();

    /// <summary>Asks the server that holds the game's files.</summary>
    public void RequestAssets(string url, Action<HttpAnswer> callBack, Action<HttpAnswer> callError) =>
        WebRequest(Config.AssetUrl + url, null, callBack, callError).Begin();

    /// <summary>Ends when one of the two callbacks has run.</summary>
    public async Task WebRequest(string url, string? postData, Action<HttpAnswer> callBack, Action<HttpAnswer> callError)
    {
        var answer = await Ask(url, postData);
        progress = 0;
        Guard.Run(answer, answer.IsSuccess ? callBack : callError);
    }

    async Task<HttpAnswer> Ask(string url, string? postData)
    {
        try
        {
            using var request = new HttpRequestMessage(postData == null ? HttpMethod.Get : HttpMethod.Post, url);
            if (postData != null)
                request.Content = new StringContent(postData, Encoding.UTF8, "application/x-www-form-urlencoded");
            var (status, text) = await WebClient.Ask(request, Patience, here => progress = here);
            return new(status, text);
        }
        catch (Exception failure)
        {
            return new(null, "", failure);
        }
    }
}
