using Game.Data;

namespace Game.Hall;

/// <summary>Knows how far the player has come on the road of the season.</summary>
public sealed class FinchReamManager : ManagerBase<FinchReamManager>
{
    /// <summary>The player wants to see the cards; the season's page clears this when it shows them.</summary>
    public static bool isUpgrade { get; set; }

    /// <summary>The last state of the season; null before the first answer.</summary>
    public static PlayerMessage.GetQsjqInfoResp_1521? recFinchResp1561 { get; private set; }

    /// <summary>The season that runs now: the server knows when it ends, the clock chooses only until it has said so.</summary>
    public static Season Season => Season.Of(
        recFinchResp1561 is { EndTime: not 0 } state ? Tool.GetDataBySec((uint)state.EndTime) : null, ServerTimeManager.GetServerTime(),
        [.. DataManager.Instance.TrophySeasonTable.Values], DataManager.Instance.QsjqTable.Values);

    /// <summary>The first card of the season that the player hasn't bought; null when they have both.</summary>
    public static GoodsData? MissingCard => Season.Cards
        .Where(card => !ActivityKit.IsBought(card))
        .Select(card => DataManager.Instance.GoodsTable.GetValueOrDefault(card))
        .OfType<GoodsData>().FirstOrDefault();

    public static bool HasCard => Season.Cards.Any(ActivityKit.IsBought);

    public static void GetQsjqInfoReq(int reqType, int recId) =>
        NetControl.Request(new PlayerMessage.GetQsjqInfoReq_1521 { ReqType = reqType, Id = { recId } });

    public static void Refresh() => GetQsjqInfoReq(SeasonRequest.Look, 0);

    /// <summary>Whether a level that has been reached still holds something for the player.</summary>
    public static bool IsHasAward() => NextLevel != null;

    /// <summary>The lowest level that still holds something for the player.</summary>
    public static QsjqData? NextLevel
    {
        get
        {
            if (recFinchResp1561 is not { } state)
                return null;
            var (season, hasCard) = (Season, HasCard);
            var reached = season.LevelOf(state.Score)?.order ?? 0;
            return season.Levels.FirstOrDefault(level => level.order <= reached
                && (!state.GotList.Contains(level.id) || hasCard && !state.JkGotList.Contains(level.id))
                && IsOnRoad(level));
        }
    }

    /// <summary>Whether a level holds something in both rows; others aren't shown.</summary>
    public static bool IsOnRoad(QsjqData level) =>
        new[] { level.items, level.jkItems }.All(rewards => ItemKit.TranslateItemsData(rewards).Exists(reward => reward != null));

    protected internal override void Forget() => (isUpgrade, recFinchResp1561) = (false, null);

    protected override void Started()
    {
        base.Started();
        Receive<PlayerMessage.GetQsjqInfoResp_1521>(state =>
        {
            recFinchResp1561 = state;
            ActivityManager.Announce(DataEvent.OnFinchReam, state);
        }, Refresh, state => [(uint)state.EndTime * 1000L]);
        MissionManager.Listen(this, (change, _) =>
        {
            if (change == DataEvent.OnGetDayMissionAward)
                Refresh();
        });
        PlayerManager.Listen(this, (change, _) =>
        {
            if (change is DataEvent.OnBuyVIPSuccess or DataEvent.OnBuySpVipSuccess)
                Refresh();
        });
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
    }

    static void OnDelivered(WareType kind, int goods, ViewAddItem? window)
    {
        if (Season.Cards.Contains(goods))
            Refresh();
    }
}
