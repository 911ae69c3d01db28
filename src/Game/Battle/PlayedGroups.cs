using Game.Data;

namespace Game.Fight;

/// <summary>Knows whose group lies on the table: from their play to their next turn, or until a new round has begun.</summary>
/// <param name="view">Shows the groups; with it this ends.</param>
/// <param name="show">Shows what somebody has played; no cards are a pass. The last value says whether the play is new.</param>
/// <param name="clear">Takes away what somebody has played.</param>
sealed class PlayedGroups(
    Component view,
    Action<string, IReadOnlyList<MsgDataMessage.UseCardData>, CardCategory, bool> show,
    Action<string> clear)
{
    /// <summary>A new round begins on a clear table, a moment after it is known.</summary>
    const float TimeToClear = 1.5f;

    Ginkgo.Timer? clearing;

    static FightManager Table => FightManager.Instance;
    static MsgDataMessage.MsgPaiJuInfo Game => Table.paiJuInfo!;
    static string OwnId => Table.localPlayerInfo!.MyMsgPlayerInfo.PlayerId;

    public void OnGameEvent(GameEventType type, object? news)
    {
        switch (type, news)
        {
            case (GameEventType.DaPai or GameEventType.DaPaiClient, PlayerOperateCommandMessage.PlayerDapaiResp_2 play):
                Show(OwnId, play.Var, play.Category);
                break;
            case (GameEventType.DapaiOther, PlayerBroadMessage.PlayerDapaiResp_6 play):
                Show(play.PlayerId, play.Var, play.Category);
                break;
            case (GameEventType.OnMoPaiDaPai or GameEventType.OnMoPaiDaPaiOther, _):
                BeginTurn(Game.NowDaPaiPlayerId);
                break;
            case (GameEventType.Ready or GameEventType.StartGame or GameEventType.OnWaitMatchInRoom, _):
                Clear();
                break;
        }
    }

    /// <summary>In a game that runs already, whoever isn't on turn still has their last group before them.</summary>
    public void Restore()
    {
        Clear();
        if (Game.State != GameState.Playing || Game.CurrentCardCategory == 0)
            return;
        var histories = Game.MsgOtherMahjongInfo.Select(hand => (hand.PlayerId, hand.DaPaiHistory))
            .Prepend((OwnId, Game.MsgMyMahjongInfo.DaPaiHistory));
        foreach (var (playerId, history) in histories)
        {
            if (playerId != Game.NowDaPaiPlayerId && history.LastOrDefault() is { } last)
                show(playerId, last.UseCardData, CardOrder.KindOf(last.UseCardData), false);
        }
    }

    void Show(string playerId, IReadOnlyList<MsgDataMessage.UseCardData> cards, int category)
    {
        // The first cards of a new round may come before the old ones are taken away.
        if (clearing is { IsOver: false })
            Clear();
        show(playerId, cards, FightManager.GetCardCategory(category), true);
    }

    /// <summary>
    /// Whoever is on turn takes back their cards. Those that nobody could beat stay with all others
    /// until the new round begins; only the player's own make room at once.
    /// </summary>
    void BeginTurn(string playerId)
    {
        var hasWonRound = Table._lastCardPlayerId == playerId;
        if (!hasWonRound || playerId == OwnId)
            clear(playerId);
        if (!hasWonRound)
            return;
        clearing?.Cancel();
        clearing = view.After(TimeToClear, Clear);
    }

    void Clear()
    {
        clearing?.Cancel();
        foreach (var playerId in Table.idAndIndex.Keys)
            clear(playerId);
    }
}
