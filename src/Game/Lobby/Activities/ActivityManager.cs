using System.Diagnostics.CodeAnalysis;
using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>
/// Keeps everything that the server says about activities: the list of those that run, the state of each, the rewards of
/// the house's welfare, and the packs on offer. <see cref="ActivityKind"/> says which message brings what.
/// </summary>
public sealed partial class ActivityManager : ManagerBase<ActivityManager>
{
    const int Jewels = PlayerMessage.MsgPlayer.JewelFieldNumber;
    const int Level = PlayerMessage.MsgPlayer.LvFieldNumber;
    const int Purchases = PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber;

    static readonly Dictionary<(Type Reply, int Instance), IMessage> states = [];

    static Pending? asking;

    /// <summary>The last list of activities.</summary>
    [AllowNull]
    public static ActivityMessage.actResp_10000 m_ActTimeData { get => field ?? new(); private set; }

    public static IReadOnlyList<ActivityMessage.ActData> Listed => m_ActTimeData.ActData;

    static bool IsInLobby => SceneManage.Instance.nextScene == SceneManage.Hall;

    /// <summary>Asks for everything that the lobby shows; only what the server answers.</summary>
    public static void Refresh()
    {
        GetNewPlayerSignInData();
        Cashier.Refresh();
        GetOnLineRewardData();
        GetOnTimeRewardData();
        GetLimitTimeData();
        GetLoginRewardData();
        GetCumulativeRewardData();
        GetLoopRechargeRewardData();
        GetDailyGiftRewardData();
        GetPopularityVoteData();
        RequestActTimeData();
    }

    /// <summary>Asks for the list, and so for the state of everything on it.</summary>
    public static void RequestActTimeData()
    {
        if (asking is null or { IsOver: true })
            asking = Pending.Send<ActivityMessage.actResp_10000>(new ActivityMessage.actReq_10000());
    }

    /// <summary>Asks for the state of one instance.</summary>
    public static void RequestState(ActivityType type, int actTypeId)
    {
        if (ActivityKind.Of(type)?.State is { Ask: { } ask } state && (IsInLobby || !state.OnlyInLobby))
            NetControl.Request(ask(actTypeId));
    }

    public static ActivityMessage.ActData? Find(ActivityType type, int actTypeId) =>
        Listed.FirstOrDefault(act => act.ActType == (int)type && act.ActTypeId == actTypeId);

    /// <summary>The first instance of a kind that is listed.</summary>
    public static ActivityMessage.ActData? Find(ActivityType type) => Listed.FirstOrDefault(act => act.ActType == (int)type);

    /// <summary>Whether now lies between two moments. A 0 is none, but the year 1970.</summary>
    public static bool CheckActivityTime(long sTime, long eTime) =>
        ServerTimeManager.GetServerTime() is var now && now > Tool.GetDate(sTime) && now < Tool.GetDate(eTime);

    public static bool IsAnyActivity() => Listed.Count > 0;

    public static bool IsAnyActivityInFestival() => Listed.Any(IsOfFestival);

    public static bool IsAnyActivityInFuli() => Listed.Any(act => !IsOfFestival(act) && act.ActType != (int)ActivityType.RedPocket);

    public static ActivityMessage.yylbInfoResp_10807? GetYYLBInfo(int actTypeId) => Get<ActivityMessage.yylbInfoResp_10807>(actTypeId);
    public static ActivityMessage.ljxfInfoResp_10808? GetLJXFInfo(int actTypeId) => Get<ActivityMessage.ljxfInfoResp_10808>(actTypeId);
    public static ActivityMessage.czjjInfoResp_10809? GetCZJJInfo(int actTypeId) => Get<ActivityMessage.czjjInfoResp_10809>(actTypeId);
    public static ActivityMessage.ljczInfoResp_10810? GetLJCZInfo(int actTypeId) => Get<ActivityMessage.ljczInfoResp_10810>(actTypeId);
    public static ActivityMessage.qrrwResp_10811? GetQRRWInfo(int actTypeId) => Get<ActivityMessage.qrrwResp_10811>(actTypeId);
    public static ActivityMessage.ChapterQrrwResp_10814? GetZJHDInfo(int actTypeId) => Get<ActivityMessage.ChapterQrrwResp_10814>(actTypeId);
    public static ActivityMessage.giveActItemResp_10815? GetGiveItemInfo(int actTypeId) => Get<ActivityMessage.giveActItemResp_10815>(actTypeId);
    public static ActivityMessage.redBagInfoResp_10817? GetRedBagData(int actTypeId) => Get<ActivityMessage.redBagInfoResp_10817>(actTypeId);
    public static ActivityMessage.redSignInGiftResp_10818? GetFukubukuroInfo(int actTypeId) => Get<ActivityMessage.redSignInGiftResp_10818>(actTypeId);
    public static ActivityMessage.redThreeDayResp_10819? GetThreeDayInfo(int actTypeId) => Get<ActivityMessage.redThreeDayResp_10819>(actTypeId);
    public static ActivityMessage.GetBindInfoResp_10821? GetBindInfo(int actTypeId) => Get<ActivityMessage.GetBindInfoResp_10821>(actTypeId);
    public static ActivityMessage.xsmsInfoResp_10822? GetSeckillInfo(int actTypeId) => Get<ActivityMessage.xsmsInfoResp_10822>(actTypeId);
    public static ActivityMessage.lglbInfoResp_10823? GetLglbData(int actTypeId) => Get<ActivityMessage.lglbInfoResp_10823>(actTypeId);

    /// <summary>How far one of the chapters' tasks is.</summary>
    /// <returns>Whether that is known.</returns>
    public static bool CheckTaskState(ActQrrwTaskData taskTable, int ActTypeId, out bool isTaskComplete, out bool isGotTaskAward)
    {
        var task = GetZJHDInfo(ActTypeId)?.TaskPro.FirstOrDefault(task => task.Id == taskTable.id);
        isTaskComplete = task?.Num >= taskTable.targetNum;
        isGotTaskAward = task?.GotAward == true;
        return task != null;
    }

    /// <summary>Tells all pages what another manager has heard of an activity.</summary>
    public static void Announce(DataEvent change, object? data) => Tell(change, data);

    /// <summary>Asks the page of a festival's road to show itself.</summary>
    public static void JumpToGiveItem(int actTypeId) => Tell(DataEvent.OnJumpToGiveItem, actTypeId);

    protected internal override void Forget()
    {
        states.Clear();
        (m_ActTimeData, asking) = (null, null);
        ForgetWelfare();
        ForgetPacks();
    }

    protected override void Started()
    {
        base.Started();
        Receive<ActivityMessage.actResp_10000>(OnHandleActTime, RequestActTimeData, list =>
            Moments.Ahead(list.ActData.SelectMany(act => (long[])[act.StartTime, act.EndTime])));
        foreach (var state in ActivityKind.All.Select(kind => kind.State).OfType<ActivityState>())
            actionTable.Add(ProtobuffMerge.GetId(state.Reply), frame => Keep(state, frame));

        FollowRain();
        ReceiveWelfare();
        ReceivePacks();

        Receive<PlayerMessage.EveryOtherDayNotifyReq_1202>(_ => Tell(DataEvent.OnUpNewday, null));
        PlayerManager.OnFieldChanged += OnFieldChanged;
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
        // A purchase may count in several activities.
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);

        ScreenManager.Listen(this, (change, window) =>
        {
            if (change == DataEvent.OnCloseWindow && window is IL_UIBase { NeedEffectBG: true })
                LookAtTasks();
        });

        Mark.Means("Activities", ActivityKit.ActRedPointTracking);
    }

    /// <summary>Red packets fall several times a day, while the list names the whole run.</summary>
    void FollowRain()
    {
        var term = Moments.Open(this, () =>
            NetControl.Request(new ActivityMessage.redBagInfoReq_10817 { ActTypeId = RainRequest.Instance }));
        Listen(this, (change, _) =>
        {
            if (change != DataEvent.OnRedBagRefresh || GetRedBagData(RainRequest.Instance) is not { } rain)
                return;
            // A server that doesn't know the next rain yet won't tell when it does.
            var now = ServerTimeManager.GetServerUnixTime();
            term.Begin(Math.Max(rain.EndTime, rain.NextTime) > now - TimeSpan.MillisecondsPerMinute
                ? [rain.EndTime, rain.NextTime]
                : [now + TimeSpan.MillisecondsPerMinute]);
        });
    }

    /// <summary>What the player has done in a window may have finished a task, and nobody tells it.</summary>
    static void LookAtTasks()
    {
        var withTasks = Listed.Where(act =>
            IsInLobby && (ActivityType)act.ActType is ActivityType.QiRiRenWu or ActivityType.ZhangJieHuoDong);
        foreach (var act in withTasks)
            RequestState((ActivityType)act.ActType, act.ActTypeId);
    }

    static T? Get<T>(int actTypeId) where T : class, IMessage => states.GetValueOrDefault((typeof(T), actTypeId)) as T;

    static bool IsOfFestival(ActivityMessage.ActData act) =>
        act.ActType == (int)ActivityType.GiveActItem || act.ActType == (int)ActivityType.QiRiRenWu && act.ActTypeId is 3 or 4 or 5;

    static void Keep(ActivityState state, byte[] frame)
    {
        var reply = state.Read(frame);
        var instance = ActivityState.InstanceOf(reply);
        states[(state.Reply, instance)] = reply;
        Tell(state.Change, state.TellsReply ? reply : instance);
    }

    static void OnHandleActTime(ActivityMessage.actResp_10000 list)
    {
        m_ActTimeData = list;
        foreach (var act in list.ActData)
        {
            if (ActivityKind.Of((ActivityType)act.ActType) == null)
                Log.Error($"缺少 {act.ActType} 活動類型界面");
            RequestState((ActivityType)act.ActType, act.ActTypeId);
        }
        Helper.Info($"开启活动：{list.ActData.Count}个，以下：\n{string.Concat(list.ActData.Select(Describe))}");
        Tell(DataEvent.OnActTimeRefresh, list);
    }

    static string Describe(ActivityMessage.ActData act)
    {
        var time = act.StartTime != 0 && act.EndTime != 0 ? $"{Tool.GetDate(act.StartTime)}-{Tool.GetDate(act.EndTime)}" : "永久";
        return $"ActType:{act.ActType:00}[{act.ActTypeId}]  Id:{act.Id}  -> Title:{act.Title}, Time:[{time}]\n";
    }

    static void OnFieldChanged(int field, object? before)
    {
        if (field == Jewels)
            GetCumulativeRewardData();
        // A new level may bring packs. Whoever reaches it at a card table hears of them in the lobby.
        if (field == Level && IsInLobby)
            GetLimitTimeData();
        // Packs bring their page back to the list. What is bought for a friend is delivered there, and counts here.
        if (field == Purchases || field == Level && IsInLobby)
            RequestActTimeData();
    }

    static void OnDelivered(WareType kind, int id, ViewAddItem? window)
    {
        RequestActTimeData();
        GetLoopRechargeRewardData();
        if (kind == WareType.Pack)
            GetLimitTimeData();
        else
            GetDailyGiftRewardData();
    }
}
