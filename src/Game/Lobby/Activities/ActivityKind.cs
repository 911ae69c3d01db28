using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>
/// What the game knows of a kind of activities. All of them stand in <see cref="All"/>; whoever brings a page or a
/// message adds it there.
/// </summary>
/// <param name="Page">The template of its page in the activity window; "" for none.</param>
/// <param name="FestivalPage">The same for the festival. A kind with both has its first instance in the activity window, all others there.</param>
public sealed record ActivityKind(ActivityType Type, string Page = "", string FestivalPage = "")
{
    public static readonly IReadOnlyList<ActivityKind> All =
    [
        new(ActivityType.YiYuanLiBao, "Act_OpenGiftBag") { State = ActivityState.Of<ActivityMessage.yylbInfoResp_10807>(DataEvent.OnActYylbInfoRefresh, id => new ActivityMessage.yylbInfoReq_10807 { ActTypeId = id }) },
        new(ActivityType.LeiJiXiaoFei, "Act_CumulativeCharge") { State = ActivityState.Of<ActivityMessage.ljxfInfoResp_10808>(DataEvent.OnActLjxfInfoRefresh, id => new ActivityMessage.ljxfInfoReq_10808 { ActTypeId = id }), HasGift = ActivityGifts.HasSum },
        new(ActivityType.ChengZhangJiJin, "Act_GrowthFund") { State = ActivityState.Of<ActivityMessage.czjjInfoResp_10809>(DataEvent.OnActCzjjInfoRefresh, id => new ActivityMessage.czjjInfoReq_10809 { ActTypeId = id }), HasGift = ActivityGifts.HasGrowth },
        new(ActivityType.LeiJiChongZhi, "Act_SevenDayCharge") { State = ActivityState.Of<ActivityMessage.ljczInfoResp_10810>(DataEvent.OnActLjczInfoRefresh, id => new ActivityMessage.ljczInfoReq_10810 { ActTypeId = id }), HasGift = id => ActivityManager.GetLJCZInfo(id)?.CanGetIds.Count > 0 },
        new(ActivityType.YiJianLiBao, "Act_SpecialGiftBag") { Changes = [DataEvent.OnGetLimitedDiscount], HasGift = _ => ActivityManager.IsHasYJLBAward() },
        new(ActivityType.QiRiRenWu, "Act_SevenDayTask", "Act_FestivalDayTask") { State = ActivityState.Of<ActivityMessage.qrrwResp_10811>(DataEvent.OnActQiRiTaskRefresh, id => new ActivityMessage.qrrwReq_10811 { ReqType = 1, ActTypeId = id }), HasGift = ActivityGifts.HasTask },
        new(ActivityType.ZhangJieHuoDong, "Act_ChapterTask") { State = ActivityState.Of<ActivityMessage.ChapterQrrwResp_10814>(DataEvent.OnActZhangJieHuoDong, id => new ActivityMessage.ChapterQrrwReq_10814 { ReqType = 1, ActTypeId = id }), IsOpen = ActivityGifts.HasChapter, HasGift = ActivityGifts.HasChapterTask },
        new(ActivityType.XiaoFeiHaoLi, "Act_XiaoFeiHaoLi") { Changes = [DataEvent.OnGetCumulativeReward, DataEvent.OnRecCumulativeReward, DataEvent.OnActXiaoFeiHaoLi], IsOpen = _ => ActivityManager.IsCumulativeActivityValid, HasGift = _ => ActivityManager.IsCumulativeValid },
        new(ActivityType.RedPocket) { State = ActivityState.Of<ActivityMessage.redBagInfoResp_10817>(DataEvent.OnRedBagRefresh, id => new ActivityMessage.redBagInfoReq_10817 { ActTypeId = id }) with { TellsReply = true, OnlyInLobby = true } },
        new(ActivityType.Fukubukuro, "Act_Fukubukuro") { State = ActivityState.Of<ActivityMessage.redSignInGiftResp_10818>(DataEvent.OnActFukubukuroRefresh, id => new ActivityMessage.redSignInGiftReq_10818 { ActTypeId = id }), HasGift = id => ActivityManager.GetFukubukuroInfo(id)?.CanGetIds.Count > 0 },
        new(ActivityType.ThreeDayCard, "UIActionFirstCharge_1") { State = ActivityState.Of<ActivityMessage.redThreeDayResp_10819>(DataEvent.OnActThreeDayRefresh, id => new ActivityMessage.redThreeDayReq_10819 { ActTypeId = id }), IsOpen = id => ActivityManager.GetThreeDayInfo(id)?.GotIds.Count < 3, HasGift = ActivityGifts.HasDayOfThree },
        new(ActivityType.GiveActItem, FestivalPage: "Act_GiveActItem") { State = ActivityState.Of<ActivityMessage.giveActItemResp_10815>(DataEvent.OnActGiveItemRefresh, id => new ActivityMessage.giveActItemReq_10815 { ReqType = 1, ActTypeId = id }) with { OnlyInLobby = true }, HasGift = ActivityGifts.HasRoad },
        new(ActivityType.BindingCellPhone, "Act_Binding") { State = ActivityState.Of<ActivityMessage.GetBindInfoResp_10821>(DataEvent.OnActBindRefresh, id => new ActivityMessage.GetBindInfoReq_10821 { ActTypeId = id }), IsOpen = id => ActivityManager.GetBindInfo(id) is { IsGot: 0 } },
        new(ActivityType.AnnounceStation, "Act_Announce"),
        new((ActivityType)18) { State = ActivityState.Of<ActivityMessage.xsmsInfoResp_10822>(DataEvent.OnActSeckillRefresh, id => new ActivityMessage.xsmsInfoReq_10822 { ActTypeId = id }) },
        new(ActivityType.TwoGift, FestivalPage: "Act_TwoGift") { State = ActivityState.Of<ActivityMessage.lglbInfoResp_10823>(DataEvent.OnTwoGiftRefresh, id => new ActivityMessage.lglbInfoReq_10823 { ActTypeId = id }) with { TellsReply = true } },
        new(ActivityType.TimeLimitGift, "UIActionTimeLimit") { Changes = [DataEvent.OnGetLimitedDiscount] },
        new(ActivityType.MonthCard, "UIActivityMonthCardNew") { Changes = [DataEvent.OnGetDailyGiftReward, DataEvent.OnRecDailyGiftReward], HasGift = _ => ActivityManager.IsHasDailyGift },
        new(ActivityType.SpecialGift, "UIActionSpecialGift") { Changes = [DataEvent.OnGetLimitedDiscount], IsOpen = _ => ActivityManager.IsSpecialGiftLeft },
        new(ActivityType.VipJieMian, "UIVIPPrivilege") { Changes = [DataEvent.OnVipInfoResp, DataEvent.OnBuyVIPSuccess, DataEvent.OnSpVipInfo, DataEvent.OnBuySpVipSuccess], HasGift = _ => PlayerManager.VipInfoRest is { IsVip: 1, IsGot: 0 } || PlayerManager.SpVipInfoResp is { IsVip: 1, IsGot: 0 } },
        new(ActivityType.YingBinLi, "UIActionYingBinLi") { Changes = [DataEvent.OnGetNewPlayerSignIn, DataEvent.OnNewPlayerSignIn], HasGift = _ => ActivityManager.m_MsgNewPlayerSignIn is { Day: <= 14, Draw: true } },
        new(ActivityType.ActionFuliMulti, "UIActionFuli") { Changes = [DataEvent.OnRecGoldAward] },
        new(ActivityType.FinchReam, "UIFinchReam") { Changes = [DataEvent.OnFinchReam], HasGift = _ => FinchReamManager.IsHasAward() },
        new(ActivityType.XianDingFuLi, "UILimitActivitys") { IsOpen = _ => ActivityManager.Find(ActivityType.GiveActItem) != null, HasGift = _ => ActivityKit.ActRedPointTrackingFestival() },
        new(ActivityType.ActionFuliOnLine, "UIActionOnLine") { Changes = [DataEvent.OnGetOnTimeReward, DataEvent.OnRecOnTimeReward, DataEvent.OnGetOnLineReward, DataEvent.OnRecOnLineReward], HasGift = _ => ActivityManager.m_MsgOnlineReward.State == 2 || ActivityManager.IsOnTimeAwardValid },
    ];

    static readonly Dictionary<ActivityType, ActivityKind> byType = All.ToDictionary(kind => kind.Type);

    /// <summary>What the server tells of each instance; null where it tells the state in another way, or there is none.</summary>
    public ActivityState? State { get; init; }

    /// <summary>What else tells that its page or its dot may have changed.</summary>
    public IReadOnlyList<DataEvent> Changes { get; init; } = [];

    /// <summary>Whether an instance that is listed still has something to show.</summary>
    public Func<int, bool> IsOpen { get; init; } = _ => true;

    /// <summary>Whether something waits to be taken in an instance; its tab has a dot then.</summary>
    public Func<int, bool> HasGift { get; init; } = _ => false;

    public static ActivityKind? Of(ActivityType type) => byType.GetValueOrDefault(type);

    public static ActivityKind? Of(DataEvent change) => All.FirstOrDefault(kind => kind.Hears(change));

    /// <summary>Whether its page or its dot may look different after a change.</summary>
    public bool Hears(DataEvent change) => State?.Change == change || Changes.Contains(change);

    /// <summary>The template of an instance's page in one of the two windows; "" if it has its place in the other one.</summary>
    public string PageOf(int actTypeId, bool inFestival)
    {
        var belongsToFestival = Page == "" || FestivalPage != "" && actTypeId != 1;
        return belongsToFestival != inFestival ? "" : inFestival ? FestivalPage : Page;
    }
}
