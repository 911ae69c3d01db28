using Quorvel.Core.Networking;

namespace Game;

/// <summary>Asks web servers on behalf of a template's script, and tells it the answer on the main thread.</summary>
public sealed class HttpManage : Component
{
    static HttpManage? instance;

    public static HttpManage Instance => instance.IsAlive() ? instance : instance = new SceneObject("[Http]") { IsKept = true }.AddComponent<HttpManage>();

    /// <summary>What the addresses of <see cref="Request"/> begin with.</summary>
    public string m_hostIp { get; set; } = "";

    /// <param name="postData">Sent along; without it the request only asks.</param>
    public void Request(string url, string? postData, Action<string> callBack, Action<Exception> callError) =>
        _ = WebRequest(m_hostIp + url, postData, callBack, callError);

    /// <summary>Asks the server that holds the game's files.</summary>
    public void RequestAssets(string url, Action<string> callBack, Action<Exception> callError) =>
        _ = WebRequest(Config.AssetUrl + url, null, callBack, callError);

    async Task WebRequest(string url, string? postData, Action<string> callBack, Action<Exception> callError)
    {
        string answer;
        try
        {
            answer = await (postData == null ? WebClient.Get<string>(new(url)) : WebClient.Post<string>(new(url), postData, "application/x-www-form-urlencoded"));
        }
        catch (Exception failure)
        {
            Guard.Run(() => callError(failure));
            return;
        }
        Guard.Run(() => callBack(answer));
    }
}
