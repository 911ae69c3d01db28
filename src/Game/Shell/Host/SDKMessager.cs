using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Quorvel.Core.Logging;

namespace Game;

/// <summary>Speaks with the host: requests go out as JSON, and answers are told to whoever has opened a screen for them.</summary>
public sealed class SDKMessager : IL_MonoBase
{
    /// <summary>What the host says when it couldn't read a request.</summary>
    const string Unread = "解析Stage传入数据失败";

    /// <summary>The kinds of push plans: after a time of their own, or when something has happened.</summary>
    const int Timed = 1, AtOnce = 2;

    const int NoticeDelay = 61;

    /// <summary>What the device is to do with notices.</summary>
    const int Schedule = 0, Cancel = 1, CancelAll = 2;

    /// <summary>By push plan, in how many seconds the device is to show it.</summary>
    static readonly Dictionary<int, Func<IEnumerable<int>>> reminders = [];

    /// <summary>Follows if the last payment is cancelled or fails.</summary>
    static Action? endPayment;

    /// <summary>The kind of answer, and the whole of it.</summary>
    public static event Action<SDKMsgType, string>? OnDataEvent;

    /// <summary>The host has logged somebody in.</summary>
    public static bool IsAction { get; private set; }

    /// <summary>The proof of the host's login. It appears in no log.</summary>
    public static string tokenId { get; private set; } = "";

    /// <summary>The page that players share; a setting of the build.</summary>
    public static string ShareLink { get; set; } = "";

    /// <summary>How many of an item the player holds.</summary>
    public static Func<int, int> CountItem { get; set; } = _ => 0;

    public static void Login() => Send(nameof(SDKMsgType.Login));

    public static void Logout() => Send(nameof(SDKMsgType.Logout));

    public static void Quit()
    {
        if (!IsAction)
            return;
        IsAction = false;
        Send(nameof(SDKMsgType.Quit));
    }

    public static void Share() => Send(nameof(SDKMsgType.Share), ("title", Application.Name), ("content", ShareLink));

    public static void Share(string imgPath) => Send(nameof(SDKMsgType.ShareImage), ("path", imgPath), ("content", ShareLink));

    public static void Bind()
    {
        Send(nameof(SDKMsgType.Bind));
        GameEvent(SDKEventType.賬號綁定);
    }

    public static void Copy(string msg) => Send(nameof(SDKMsgType.Copy), ("content", msg));

    public static void CallCustomService() => Send("customService");

    /// <param name="onFailed">Follows if the payment is cancelled or fails. The host doesn't say which one: it means the last.</param>
    public static void Pay(string pid, string order, Action? onFailed = null)
    {
        endPayment = onFailed;
        Send(nameof(SDKMsgType.Pay), ("itemId", pid), ("order", order));
    }

    public static void ActivityWeb(string url) => Send(nameof(SDKMsgType.ActivityWeb), ("activityWebUrl", url));

    public static void AskCollectIdfaPermission() => Send(nameof(SDKMsgType.AskCollectIdfaPermission));

    public static void GetIdfaStatus() => Send(nameof(SDKMsgType.GetIdfaStatus));

    public static void InAppReview() => Send("InAppReview");

    /// <summary>Drops all notices that the device was to show later.</summary>
    public static void CancelNotices() => NotifiEvent(CancelAll);

    public static string GetNoticeId() => $"{Random.Shared.Next(10_000)}";

    /// <summary>
    /// Has the device show a notice later, or drop one or all of them.
    /// Players can switch notices off; dropping all goes through anyway.
    /// </summary>
    /// <param name="operate">0 to show one after so many seconds, 1 to drop the one with this id, 2 to drop all.</param>
    public static void NotifiEvent(
        int operate, string noticeId = "", string title = "", string message = "", int delayTime = 0, int repeats = 0,
        int actionType = 0, string urlSchemes = "", string appStoreDownloadUrl = "", string openUrl = "", string? img = null)
    {
        if (operate != CancelAll && LocalPlayerData.player != null && !PlayerSwitch.IsOn(PlayerSwitch.Notices))
            return;
        JObject? content = operate switch
        {
            Schedule => new()
            {
                ["noticeId"] = noticeId,
                ["title"] = title,
                ["message"] = message,
                ["delayTime"] = delayTime,
                ["repeats"] = repeats,
                ["actionType"] = actionType,
                ["urlSchemes"] = urlSchemes,
                ["appStoreDownloadUrl"] = appStoreDownloadUrl,
                ["openUrl"] = openUrl,
                ["img"] = img,
            },
            Cancel => new() { ["noticeId"] = noticeId },
            _ => null,
        };

        if (content == null)
            Send("GameNotifi", ("operate", operate));
        else
            Send("GameNotifi", ("operate", operate), ("content", content));
    }

    /// <summary>Has the device show a notice in a minute, even if the game has ended by then; only for plans meant for that.</summary>
    public static void SendNotifiEvent(int type)
    {
        if (DataManager.Instance.PushPlanTable.GetValueOrDefault(type) is { triggerType: AtOnce } plan)
            NotifiEvent(plan, NoticeDelay);
    }

    /// <summary>Has the device show a plan's notice later. After how many seconds is asked when the program ends.</summary>
    public static void Remind(int plan, Func<IEnumerable<int>> delays) => reminders[plan] = delays;

    /// <summary>Has the device call the player back later; to be done when the program ends.</summary>
    public static void SetNotifyData()
    {
        if (LocalPlayerData.player == null)
            return;
        foreach (var plan in DataManager.Instance.PushPlanTable.Values.Where(plan => plan is { isOpen: 1, triggerType: Timed }))
            NotifiEvent(plan, DelayOf(plan));
        foreach (var (id, delays) in reminders)
        {
            if (DataManager.Instance.PushPlanTable.GetValueOrDefault(id) is not { } plan)
                continue;
            foreach (var delay in delays())
                NotifiEvent(plan, delay);
        }
    }

    /// <summary>Tells the statistics that something has happened.</summary>
    public static void GameEvent(string eventName, JObject? data = null) =>
        Send(nameof(SDKMsgType.LogEvent), ("eventName", eventName), ("eventParams", data));

    /// <summary>Tells the statistics something about the player: a text, a number, or yes or no.</summary>
    public static void SetProperty(string propertyName, JValue propertyValue) =>
        Send(nameof(SDKMsgType.SetUserProperty), ("propertyName", propertyName), ("propertyValue", propertyValue));

    /// <summary>Tells the statistics of rewards or costs, each by itself.</summary>
    /// <param name="isRec">Gained, not spent.</param>
    /// <param name="isRefreshData">What was gained is in the player's record already.</param>
    public static void ResourcesChange(bool isRec, bool isRefreshData, string reason, IEnumerable<GameItemData?> awardList)
    {
        try
        {
            foreach (var item in awardList.OfType<GameItemData>())
            {
                var before = Held(item);
                if (isRec && isRefreshData
                    && item.m_Type is ItemType.DATA_JSON_TYPE_MONEY or ItemType.DATA_JSON_TYPE_JEWEL or ItemType.DATA_JSON_TYPE_ITEM)
                {
                    before -= item.m_Count;
                }
                var after = isRec ? before + item.m_Count : before - item.m_Count;
                ResSellingPoints(item.m_Id, item.m_Name, item.m_Count, before, after, reason);
            }
        }
        catch (Exception failure)
        {
            Log.Error($"获得资源埋点错误={failure.Message}");
        }

        static long Held(GameItemData item) => item.m_Type switch
        {
            ItemType.DATA_JSON_TYPE_MONEY => LocalPlayerData.money,
            ItemType.DATA_JSON_TYPE_JEWEL => LocalPlayerData.player?.Jewel ?? 0,
            ItemType.DATA_JSON_TYPE_INTEGRAL => LocalPlayerData.player?.Integral ?? 0,
            _ => CountItem(item.m_Id),
        };
    }

    /// <param name="awardJson">
    /// The rewards as tables write them; they count in place of the list.
    /// They are read while they are counted, so that a failure there is logged, too.
    /// </param>
    public static void ResourcesChange(
        bool isRec, bool isRefreshData, string reason, IEnumerable<GameItemData?>? awardList, string awardJson) =>
        ResourcesChange(isRec, isRefreshData, reason,
            awardJson == "" ? awardList ?? [] : ((string[])[awardJson]).SelectMany(Tool.GetAward));

    /// <summary>Tells the statistics that the player has gained or spent something.</summary>
    public static void ResSellingPoints(int id, string resName, long changeCount, long beforeCount, long afterCount, string reason) =>
        GameEvent(SDKEventType.RESOURCE_CHANGE, new()
        {
            ["RESOURCE_CHANGE_ID"] = id,
            ["RESOURCE_CHANGE_NAME"] = resName,
            ["RESOURCE_CHANGE_COUNT"] = changeCount,
            ["RESOURCE_CHANGE_BEFORE_COUNT"] = beforeCount,
            ["RESOURCE_CHANGE_AFTER_COUNT"] = afterCount,
            ["RESOURCE_CHANGE_REASON"] = reason,
        });

    /// <summary>Takes an answer. Purchases are answered in plain words, all else as JSON.</summary>
    internal void OnSdkMessage(string text)
    {
        if (!TakeWords(text) && Helper.ReadObject(text) is { } answer && TryGetType<SDKMsgType>(answer, out var type))
        {
            // The host only brings the answer: a failure over it must not end the host's call.
            Guard.Run(() =>
            {
                Take(type, answer);
                OnDataEvent?.Invoke(type, text);
            });
        }
    }

    /// <summary>Takes an answer in plain words: how a purchase went, or that the host couldn't read a request.</summary>
    /// <returns>Whether it was one.</returns>
    internal static bool TakeWords(string text)
    {
        if (text.Contains('{'))
            return false;
        if (text == "error")
            endPayment?.Invoke();
        if (text == Unread)
            Log.Warning(text);
        else
            PWTool.ShowMinTips(text == "error" ? "購買失敗" : "購買成功", canRepeat: true);
        return true;
    }

    /// <summary>Reads what an answer is about; only by its name, though numbers can be parsed as well.</summary>
    internal static bool TryGetType<T>(JObject answer, out T type) where T : struct, Enum
    {
        var name = $"{answer["type"]}";
        type = default;
        return Enum.GetNames<T>().Contains(name) && Enum.TryParse(name, out type);
    }

    protected override void Started() => DestroyOnLoadScene = false;

    protected override void Quitting() => SetNotifyData();

    /// <summary>Hours may be more than a day has. What is no time is an hour.</summary>
    static int DelayOf(PushPlanData plan) =>
        $"{Helper.ReadObject(plan.triggerCondition)?["time"]}".Split(':')
            .Select(part => int.TryParse(part, out var number) ? number : -1)
            .ToArray() is [>= 0 and var hours, >= 0 and var minutes, >= 0 and var seconds]
                ? (hours * 60 + minutes) * 60 + seconds
                : (int)TimeSpan.SecondsPerHour;

    static void Take(SDKMsgType type, JObject answer)
    {
        switch (type)
        {
            case SDKMsgType.Login:
                (IsAction, tokenId) = (true, $"{answer["accessToken"]}");
                break;
            case SDKMsgType.Logout:
                (IsAction, tokenId) = (false, "");
                AppControll.SDKLogout();
                break;
            case SDKMsgType.Pay when $"{answer["result"]}" == "cancel":
                endPayment?.Invoke();
                break;
            case SDKMsgType.Share or SDKMsgType.ShareImage when $"{answer["result"]}" == "success":
                NetControl.instance.SendMessage(ProtobuffMerge.GetBytes(new PlayerMessage.ShareGameReq_1021()), isrestricted: false);
                break;
            case SDKMsgType.SDKCapture:
                Helper._ScreenData.ScreenShot(-1, ScreenShot.ShotType.Null, null);
                break;
            case SDKMsgType.AskCollectIdfaPermission:
                Helper.Info($"AskCollectIdfaPermission.result={answer["result"]}");
                Config.IsImpowerSu = $"{answer["result"]}" != "0";
                break;
            case SDKMsgType.GetIdfaStatus:
                Helper.Info($"GetIdfaStatus.isAsked={answer["result"]?["isAsked"]}");
                Config.IsAsked = $"{answer["result"]?["isAsked"]}" != "0";
                break;
        }
    }

    static void NotifiEvent(PushPlanData plan, int delayTime) => NotifiEvent(
        Schedule, plan.id + GetNoticeId(),
        TextLanguage.Choose(plan.titleJ, plan.titleF), TextLanguage.Choose(plan.contentJ, plan.contentF),
        delayTime, actionType: plan.actionType, urlSchemes: Application.Identifier, openUrl: plan.url, img: "");

    static void Send(string type, params ReadOnlySpan<(string Key, JToken? Value)> content)
    {
        var request = new JObject { ["type"] = type };
        foreach (var (key, value) in content)
            request[key] = value;
        SendToPlatform(request);
    }

    /// <summary>Hands a request to the host; without one it is only logged.</summary>
    static void SendToPlatform(JObject data)
    {
        Logger.Info($"【SDK消息】Code-Send/[Platform:{Quorvel.Stage.Core.StageApplication.Platform},Msg:{data.ToString(Formatting.None)}]");
        try
        {
            Main.Host?.Send(data.ToString());
        }
        catch (Exception failure)
        {
            Log.Error($"发送消息到设备平台 出错={failure}");
        }
    }
}
