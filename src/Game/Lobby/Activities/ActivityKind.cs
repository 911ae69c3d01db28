using Com.Messages.Hall.ActivityMessage;
using Game.Data;
using static Game.Data.ActivityType;
using static Game.DataEvent;
using static Game.Hall.ActivityState;

namespace Game.Hall;

/// <summary>
/// What the game knows of a kind of activities. All of them stand in <see cref="All"/>; whoever brings a page or a
/// message adds it there.
/// </summary>
/// <param name="Page">The template of its page in the activity window; "" for none.</param>
/// <param name="FestivalPage">
/// The same for the festival. A kind with both has its first instance in the activity window, all others there.
/// </param>
public sealed record ActivityKind(ActivityType Type, string Page = "", string FestivalPage = "")
{
    public static readonly IReadOnlyList<ActivityKind> All =
    [
        new(YiYuanLiBao, "Act_OpenGiftBag")
        {
            State = Of<yylbInfoResp_10807>(OnActYylbInfoRefresh, id => new yylbInfoReq_10807 { ActTypeId = id }),
        },
        new(LeiJiXiaoFei, "Act_CumulativeCharge")
        {
            State = Of<ljxfInfoResp_10808>(OnActLjxfInfoRefresh, id => new ljxfInfoReq_10808 { ActTypeId = id }),
            HasGift = ActivityGifts.HasSum,
        },
        new(ChengZhangJiJin, "Act_GrowthFund")
        {
            State = Of<czjjInfoResp_10809>(OnActCzjjInfoRefresh, id => new czjjInfoReq_10809 { ActTypeId = id }),
            HasGift = ActivityGifts.HasGrowth,
        },
        new(LeiJiChongZhi, "Act_SevenDayCharge")
        {
            State = Of<ljczInfoResp_10810>(OnActLjczInfoRefresh, id => new ljczInfoReq_10810 { ActTypeId = id }),
            HasGift = id => ActivityManager.GetLJCZInfo(id)?.CanGetIds.Count > 0,
        },
        new(YiJianLiBao, "Act_SpecialGiftBag")
        {
            Changes = [OnGetLimitedDiscount],
            HasGift = _ => ActivityManager.IsHasYJLBAward(),
        },
        new(QiRiRenWu, "Act_SevenDayTask", "Act_FestivalDayTask")
        {
            State = Of<qrrwResp_10811>(OnActQiRiTaskRefresh, id => new qrrwReq_10811 { ReqType = TaskRequest.Look, ActTypeId = id }),
            HasGift = ActivityGifts.HasTask,
        },
        new(ZhangJieHuoDong, "Act_ChapterTask")
        {
            State = Of<ChapterQrrwResp_10814>(
                OnActZhangJieHuoDong, id => new ChapterQrrwReq_10814 { ReqType = TaskRequest.Look, ActTypeId = id }),
            IsOpen = ActivityGifts.HasChapter,
            HasGift = ActivityGifts.HasChapterTask,
        },
        new(XiaoFeiHaoLi, "Act_XiaoFeiHaoLi")
        {
            Changes = [OnGetCumulativeReward, OnRecCumulativeReward, OnActXiaoFeiHaoLi],
            IsOpen = _ => ActivityManager.IsCumulativeActivityValid,
            HasGift = _ => ActivityManager.IsCumulativeValid,
        },
        new(RedPocket)
        {
            State = Of<redBagInfoResp_10817>(OnRedBagRefresh, id => new redBagInfoReq_10817 { ActTypeId = id })
                with { TellsReply = true, OnlyInLobby = true },
        },
        new(Fukubukuro, "Act_Fukubukuro")
        {
            State = Of<redSignInGiftResp_10818>(OnActFukubukuroRefresh, id => new redSignInGiftReq_10818 { ActTypeId = id }),
            HasGift = id => ActivityManager.GetFukubukuroInfo(id)?.CanGetIds.Count > 0,
        },
        new(ThreeDayCard, "UIActionFirstCharge_1")
        {
            State = Of<redThreeDayResp_10819>(OnActThreeDayRefresh, id => new redThreeDayReq_10819 { ActTypeId = id }),
            IsOpen = id => ActivityManager.GetThreeDayInfo(id) is { } days && days.GotIds.Count < days.ConfigThreeDayData.Count,
            HasGift = ActivityGifts.HasDayOfThree,
        },
        new(GiveActItem, FestivalPage: "Act_GiveActItem")
        {
            State = Of<giveActItemResp_10815>(
                OnActGiveItemRefresh, id => new giveActItemReq_10815 { ReqType = LanternRequest.Look, ActTypeId = id })
                with { OnlyInLobby = true },
            HasGift = ActivityGifts.HasRoad,
        },
        new(ActivityType.BindingCellPhone, "Act_Binding")
        {
            State = Of<GetBindInfoResp_10821>(OnActBindRefresh, id => new GetBindInfoReq_10821 { ActTypeId = id }),
            IsOpen = id => ActivityManager.GetBindInfo(id) is { } state && !Hall.BindingCellPhone.IsBound(state),
        },
        new(AnnounceStation, "Act_Announce"),
        new((ActivityType)18)
        {
            State = Of<xsmsInfoResp_10822>(OnActSeckillRefresh, id => new xsmsInfoReq_10822 { ActTypeId = id }),
        },
        new(TwoGift, FestivalPage: "Act_TwoGift")
        {
            State = Of<lglbInfoResp_10823>(OnTwoGiftRefresh, id => new lglbInfoReq_10823 { ActTypeId = id })
                with { TellsReply = true },
        },
        new(TimeLimitGift, "UIActionTimeLimit")
        {
            Changes = [OnGetLimitedDiscount],
        },
        new(MonthCard, "UIActivityMonthCardNew")
        {
            Changes = [OnGetDailyGiftReward, OnRecDailyGiftReward],
            HasGift = _ => ActivityManager.IsHasDailyGift,
        },
        new(SpecialGift, "UIActionSpecialGift")
        {
            Changes = [OnGetLimitedDiscount],
            IsOpen = _ => ActivityManager.IsSpecialGiftLeft,
        },
        new(VipJieMian, "UIVIPPrivilege")
        {
            Changes = [OnVipInfoResp, OnBuyVIPSuccess, OnSpVipInfo, OnBuySpVipSuccess],
            HasGift = _ => PlayerManager.VipInfoRest is { IsVip: 1, IsGot: 0 } || PlayerManager.SpVipInfoResp is { IsVip: 1, IsGot: 0 },
        },
        new(YingBinLi, "UIActionYingBinLi")
        {
            Changes = [OnGetNewPlayerSignIn, OnNewPlayerSignIn],
            HasGift = _ => ActivityManager.m_MsgNewPlayerSignIn is { Day: <= 14, Draw: true },
        },
        new(ActionFuliMulti, "UIActionFuli")
        {
            Changes = [OnRecGoldAward],
            HasGift = _ => MissionManager.WeekMissions.Any(mission => mission.Mission.Status == MissionState.Finished)
                || ActivityManager.Find(ActionFuliOnLine) == null && ActivityGifts.HasDish,
        },
        new(FinchReam, "UIFinchReam")
        {
            Changes = [OnFinchReam],
            HasGift = _ => FinchReamManager.IsHasAward(),
        },
        new(XianDingFuLi, "UILimitActivitys")
        {
            IsOpen = _ => ActivityManager.Find(GiveActItem) != null,
            HasGift = _ => ActivityKit.ActRedPointTrackingFestival(),
        },
        new(ActionFuliOnLine, "UIActionOnLine")
        {
            Changes =
            [
                OnGetOnTimeReward, OnRecOnTimeReward, OnGetOnLineReward, OnRecOnLineReward,
                OnGetLoginReward, OnRecLoginReward, OnGetLoopRechargeReward, OnRecLoopRechargeReward,
            ],
            HasGift = _ => ActivityGifts.HasDish,
        },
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
