using System.Collections;

namespace Game.Fight;

/// <summary>The players round the table: who they are, how many cards they hold, and what each has played last.</summary>
public sealed class ViewPlayerData : IL_UIBase
{
    const int Seats = 4;
    const string NoCharmKnown = "10000";

    /// <summary>A new round begins on a clear table, a moment after it is known.</summary>
    const float TimeToClear = 1.5f;

    const float CharmTime = 1.3f;

    readonly Dictionary<GameEventType, Action<object?>> eventTable = [];

    /// <summary>From the own place on, as the turn goes.</summary>
    SeatView[] seats = [];
    Routine? _hideAllRemove;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static MsgDataMessage.MsgPlayerInfo Own => Table.localPlayerInfo!.MyMsgPlayerInfo;
    static IEnumerable<MsgDataMessage.MsgPlayerInfo> Others => Table.localPlayerInfo!.OtherMsgPlayerInfo;
    static bool IsPlaying => Game.State == TableFollower.Playing;
    static int WildCard => Game.WildCards[0];

    protected override void Created()
    {
        base.Created();
        var (panels, places) = (Transform.Find("Player")!, Transform.Find("SimpleTable/Card")!);
        seats = [.. Enumerable.Range(0, Seats).Select(i => new SeatView(panels.GetChild(i).SceneObject, places.GetChild(i).SceneObject))];
        eventTable.Add(GameEventType.PlayerJoinRoom, _ => SetPlayerWeiZi());
        eventTable.Add(GameEventType.PlayerOutRoom, _ => SetPlayerWeiZi());
        eventTable.Add(GameEventType.StartGame, _ => SetPlayerWeiZi());
        eventTable.Add(GameEventType.PlayInitAnimation, _ => StartILRoutine(ShowMeiLiZhi()));
        eventTable.Add(GameEventType.DaPai, OnDaPai);
        eventTable.Add(GameEventType.DaPaiClient, OnDaPai);
        eventTable.Add(GameEventType.DapaiOther, OnDaPaiOther);
        eventTable.Add(GameEventType.OnMoPaiDaPai, _ => BeginTurn(Own.PlayerId));
        eventTable.Add(GameEventType.OnMoPaiDaPaiOther, _ => BeginTurn(Game.NowDaPaiPlayerId));
        eventTable.Add(GameEventType.OnResult, _ => RefreshPlayerData());
        Table.OnGameEvent += OnGameEvent;
        SetPlayerWeiZi();
    }

    protected override void Destroyed()
    {
        Table.OnGameEvent -= OnGameEvent;
        base.Destroyed();
    }

    void OnGameEvent(GameEventType type, object? news) => eventTable.GetValueOrDefault(type)?.Invoke(news);

    SeatView? SeatOf(string playerId) => Table.idAndIndex.TryGetValue(playerId, out var number) ? seats[PlaceOf(number)] : null;

    /// <summary>The place at the table, counted from the own one, of a seat number.</summary>
    static int PlaceOf(int number) => (number - Own.Weizhi + Seats) % Seats;

    /// <summary>Everybody takes their seat, with what they have played so far.</summary>
    void SetPlayerWeiZi()
    {
        for (var place = 0; place < Seats; place++)
        {
            seats[place].Number((Own.Weizhi + place) % Seats);
            seats[place].Panel.IsActive = place == 0 || Others.Any(player => PlaceOf(player.Weizhi) == place);
            seats[place].Played.Clear();
        }
        RefreshPlayerData();
        foreach (var hand in Game.MsgOtherMahjongInfo)
            SeatOf(hand.PlayerId)?.ShowCards(hand.MJNum);
        if (IsPlaying && Game.CurrentCardCategory != 0)
            RestoreGroups();
    }

    void RefreshPlayerData()
    {
        var isCup = Table.playType == PlayType.Cup;
        if (LocalPlayerData.player is { } self)
            seats[0].ShowPlayer(Own, self.Name, self.TotalTrophyNum, $"{self.Glamour}", isCup);
        foreach (var player in Others)
        {
            var charm = Table.playType == PlayType.BossFight ? NoCharmKnown : $"{player.Glamour}";
            SeatOf(player.PlayerId)?.ShowPlayer(player, player.PlayerName, player.TotalTrophyNum, charm, isCup);
        }
    }

    /// <summary>After a return: whoever isn't on turn still has their last group before them.</summary>
    void RestoreGroups()
    {
        var histories = Game.MsgOtherMahjongInfo.Select(hand => (hand.PlayerId, hand.DaPaiHistory))
            .Prepend((Own.PlayerId, Game.MsgMyMahjongInfo.DaPaiHistory));
        foreach (var (playerId, history) in histories)
        {
            if (playerId != Game.NowDaPaiPlayerId && history.LastOrDefault() is { } last)
                Show(playerId, last.UseCardData, last.CardCategory);
        }
    }

    /// <summary>Shows each player's charm for a moment, while the cards are dealt.</summary>
    IEnumerator ShowMeiLiZhi()
    {
        ShowCharm(true);
        yield return Wait.Seconds(CharmTime);
        ShowCharm(false);

        void ShowCharm(bool isShown)
        {
            foreach (var seat in seats)
                SetActive(seat.Place, "MeiLiZhi", isShown && seat.Panel.IsActive);
        }
    }

    void OnDaPai(object? news)
    {
        if (news is PlayerOperateCommandMessage.PlayerDapaiResp_2 play)
            Show(Own.PlayerId, play.Var, play.Category);
    }

    void OnDaPaiOther(object? news)
    {
        if (news is PlayerBroadMessage.PlayerDapaiResp_6 play)
            Show(play.PlayerId, play.Var, play.Category);
    }

    void Show(string playerId, IReadOnlyList<MsgDataMessage.UseCardData> cards, int category)
    {
        _hideAllRemove?.Stop();
        SeatOf(playerId)?.Played.Show(cards, FightManager.GetCardCategory(category), WildCard);
    }

    /// <summary>Whoever is on turn takes back their cards; when nobody could beat them, all others do so too.</summary>
    void BeginTurn(string playerId)
    {
        SeatOf(playerId)?.Played.Clear();
        if (Table._lastCardPlayerId != playerId)
            return;
        _hideAllRemove?.Stop();
        _hideAllRemove = StartILRoutine(OnHideAllRemove());
    }

    IEnumerator OnHideAllRemove()
    {
        yield return Wait.Seconds(TimeToClear);
        foreach (var seat in seats)
            seat.Played.Clear();
    }
}
