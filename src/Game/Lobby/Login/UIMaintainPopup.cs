using System.Numerics;
using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Quorvel.Core.Tasks;
using WebClient = Quorvel.Core.Networking.WebClient;

namespace Game.Hall;

/// <summary>
/// Says that the servers are stopped, for how long, and what the house has to tell meanwhile.
/// Made when it is first needed, it then waits outside the screen.
/// </summary>
public sealed class UIMaintainPopup : IL_UIBase
{
    /// <summary>Stands between the address of a picture and that of its page.</summary>
    const string Separator = "******";

    static readonly Vector3 hidden = new(0, 2000, 0);

    SceneObject imageBox = null!, imageContainer = null!, noticeView = null!;
    long endTimeMs, offsetSeconds;

    /// <summary>The state of the maintenance has been asked for.</summary>
    bool dateIsGet;

    public override bool NeedEffectBG => false;

    /// <summary>The notice, once it has been needed.</summary>
    public static UIMaintainPopup? Notice => UIRoot.Instance.LV2.SceneObject.GetComponentBelow<UIMaintainPopup>(withHidden: true);

    /// <summary>The server has announced a stop.</summary>
    public static void MaintainShow() =>
        (Notice ?? ScreenManager.Instance.CreateMenu<UIMaintainPopup>(UIPath.UI_MaintainPopup))?.getStateData();

    protected override void Created()
    {
        base.Created();
        Transform.LocalPosition = hidden;
        noticeView = SceneObject.Find("notice")!;
        noticeView.IsActive = false;
        RegistButtonAction("notice/bg_1", () => noticeView.IsActive = false);
        RegistButtonAction("inner/Button", ClickReload);
        imageContainer = SceneObject.Find("inner/Scroll View/Viewport/Content")!;
        imageBox = imageContainer.Find("imgBox")!;
        imageBox.IsActive = false;
        SetText("inner/TimeTxt", "");
    }

    protected override void EachFrame() => TimeUpdate();

    void getStateData()
    {
        if (dateIsGet)
        {
            Transform.LocalPosition = Vector3.Zero;
            return;
        }
        dateIsGet = true;
        HttpGet(StateAddress(Config.AssetBaseUrl)).Begin();
    }

    /// <summary>The state lies beside the files: the address of those, up to the first "/res" in its path.</summary>
    public static string StateAddress(string assetBase)
    {
        var host = assetBase.IndexOf("://", StringComparison.Ordinal) is var scheme and >= 0 ? scheme + 3 : 0;
        var path = assetBase.IndexOf('/', host);
        var end = path < 0 ? -1 : assetBase.IndexOf("/res", path, StringComparison.OrdinalIgnoreCase);
        var root = end < 0 ? assetBase : assetBase[..end];
        return $"{root}/gm/gameState?type=1&gmUrl={root}";
    }

    /// <summary>Shows the notice also when nothing can be fetched: its button is the way on. The next time asks again.</summary>
    async Task HttpGet(string url)
    {
        JToken? state = null;
        try
        {
            state = JObject.Parse(await WebClient.Get<string>(new(url)))["payload"];
        }
        catch (Exception failure)
            when (failure is HttpRequestException or TimeoutException or IOException or JsonException or UriFormatException)
        {
            Log.Error($"{url}: {failure.Message}");
            dateIsGet = false;
        }
        if (!this.IsAlive())
            return;
        Transform.LocalPosition = Vector3.Zero;
        if (state is JObject payload)
            Fill(payload);
    }

    void Fill(JObject payload)
    {
        endTimeMs = long.TryParse($"{payload["endTime"]}", out var end) ? end : 0;
        SetPlainText("notice/content/Viewport/Content/Text", $"{payload["content"]}");
        foreach (var (index, image) in (payload["images"] as JArray ?? []).Index())
            AddPicture(index, $"{image}".Split(Separator));
        if ((payload["videos"] as JArray)?.FirstOrDefault() is { } video)
            ShowVideo($"{video}");
    }

    /// <summary>The first picture opens the notice, each other one its page.</summary>
    void AddPicture(int index, string[] addresses)
    {
        var box = imageBox.Clone(imageContainer.Transform);
        box.Transform.LocalScale = Vector3.One;
        box.IsActive = true;
        SetActive(box, "mask", index == 0);
        if (addresses[0] != "")
            WebPicture.Show(addresses[0], box.Find<RawImage>("image")!).Begin();
        if (index == 0)
            RegistButtonAction(box, "", () => noticeView.IsActive = true);
        else if (addresses is [_, not "", ..])
            SetButtonAction(box, "", () => UrlKit.OpenUrl(addresses[1]));
    }

    /// <summary>Nothing here plays a film from an address, so that it opens outside the game.</summary>
    void ShowVideo(string address)
    {
        SetActive(SceneObject, "inner/VideoNode/Play", true);
        SetButtonAction(SceneObject, "inner/VideoNode/Play", () => UrlKit.OpenUrl(address));
    }

    void TimeUpdate()
    {
        if (endTimeMs < 1)
            return;
        var seconds = (long)Math.Floor((endTimeMs - ServerTimeManager.GetServerUnixTime()) / 1000.0);
        if (seconds == offsetSeconds)
            return;
        offsetSeconds = seconds;
        SetText("inner/TimeTxt", TextLanguage.Choose("剩余时间：", "剩餘時間：") + Remaining(seconds));
    }

    public static string Remaining(long seconds)
    {
        if (seconds < 1)
            return "00:00:00";
        var (hours, minutes) = (seconds / 3600, seconds / 60 % 60);
        return $"{(hours > 0 ? $"{hours}{TextLanguage.Choose("小时", "小時")}" : "")}"
            + $"{(hours > 0 || minutes > 0 ? $"{minutes}分" : "")}"
            + $"{seconds % 60}秒";
    }

    void ClickReload()
    {
        Transform.LocalPosition = hidden;
        Main.Instance.SceneObject.Broadcast<UILogin>(login => login.MaintainReload());
    }
}
