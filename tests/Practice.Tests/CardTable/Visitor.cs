/*
 * Plays one seat at a card table on behalf of the tests. Messages from the room arrive in Hear,
 * which parses them, keeps the local Game in step and stores what tests look at in Heard,
 * Settlements and LastPlay. Requests go out through Send, while leaving, losing the line and
 * returning call the room directly. On a turn notice PlayByHints notes its choice in expectedPlay,
 * and the answer to that play must name the same cards. Game is replaced whole on entry and on a
 * deal; between those, single messages only amend it.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;

namespace Practice.Tests.CardTable;

/// <summary>Somebody at a card table, as a plain client would see it: knows what the messages tell, and plays by the hints.</summary>
sealed class Visitor(string id, Evening evening)
{
    /// <summary>
    /// Cards that PlayByHints has sent and that await their answer. It is null when no hinted play
    /// is pending, so cards a test plays through Play are not compared.
    /// </summary>
    List<int>? expectedPlay;

    public string Id => id;

    /// <summary>Whether the visitor plays when it is their turn.</summary>
    public bool Plays { get; set; } = true;

    /// <summary>Whether the visitor wants another game after each.</summary>
    public bool StaysOn { get; set; } = true;

    /// <summary>Whether anything reaches the visitor.</summary>
    public bool IsOnLine { get; set; } = true;

    public MsgDataMessage.MsgPaiJuInfo Game { get; private set; } = new();
    public List<PlayerBroadMessage.PaiJuJieSuanResp_10> Settlements { get; } = [];
    public List<IMessage> Heard { get; } = [];

    /// <summary>The cards of the last answer to an own play.</summary>
    public List<int> LastPlay { get; private set; } = [];

    /// <summary>
    /// Judged from the local copy. After a settlement it is false even if the own id was the last
    /// on turn, because State has left Playing.
    /// </summary>
    public bool IsOnTurn => Game.State == GameState.Playing && Game.NowDaPaiPlayerId == id;

    public void Ready() => Send(new PlayerOperateCommandMessage.PlayerReadyReq_1());

    /// <summary>
    /// Leaves the local hand alone; cards go out of it only when the answer reaches HearOwnPlay.
    /// Called without cards it sends an empty list.
    /// </summary>
    public void Play(params IEnumerable<int> cards) => Send(new PlayerOperateCommandMessage.PlayerDapaiReq_2
    {
        Var = { cards.Select(card => new MsgDataMessage.UseCardData { Card = card }) },
    });

    /// <summary>How many cards the table wants for the next player.</summary>
    public int CardsToGive { get; private set; }

    public void GiveAway(int first, int second, int third) =>
        Send(new PlayerOperateCommandMessage.SwapPaiReq_11 { Var1 = first, Var2 = second, Var3 = third });

    public void Leave() => evening.Do(room => room.Leave(id, evening.Now));

    public void LoseLine()
    {
        // Cleared before the room is told, so that whatever the room sends in response is already
        // dropped by Hear.
        IsOnLine = false;
        evening.Do(room => room.LoseSight(id, evening.Now));
    }

    /// <summary>Logs in anew and asks for the seat.</summary>
    public void Return()
    {
        // Hearing must be back before Enter, because the entry message it brings is what refills
        // Game.
        IsOnLine = true;
        evening.Do(room => room.LoseSight(id, evening.Now));
        evening.Do(room => room.Enter(id, evening.Now));
    }

    public void Hear(IMessage message)
    {
        if (!IsOnLine)
            return;
        switch (message)
        {
            case GameEngineMessage.EngineIntoGameResp_100002 entry:
                Heard.Add(entry);
                Game = PlayerIntoRoomMessage.PlayerIntoRoomResp.Parser.ParseFrom(entry.MsgDataPlayerIntoRoom).RoomInfo.MsgPaiJuInfo;
                // Only a waiting table is answered. On coming back to a running game nothing is
                // played from the snapshot; the visitor acts on the next turn notice.
                if (Game.State == GameState.Waiting && Plays)
                    Ready();
                break;
            case GameEngineMessage.PlayerExitGameResp_100003:
                Heard.Add(message);
                break;
            case GameEngineMessage.EngineRoomOperateResp_100004 { Command: 2 } reply:
                HearOwnPlay(PlayerOperateCommandMessage.PlayerDapaiResp_2.Parser.ParseFrom(reply.MsgDataPlayerOperateCommand));
                break;
            case GameEngineMessage.EngineRoomOperateResp_100004 { Command: 11 } reply:
                var swap = PlayerOperateCommandMessage.SwapPaiResp_11.Parser.ParseFrom(reply.MsgDataPlayerOperateCommand);
                Heard.Add(swap);
                // The VarIndex values are matched against the cards themselves, not against places
                // in the hand. Remove returns false for a card that is not held, which fails the
                // test.
                foreach (var gone in (int[])[swap.VarIndex1, swap.VarIndex2, swap.VarIndex3])
                    Assert.True(Game.MsgMyMahjongInfo.MJ.Remove(gone));
                // Copied into an array first, since the list it is read from is emptied on the
                // next line and refilled in sorted order.
                int[] hand = [.. Game.MsgMyMahjongInfo.MJ, swap.Var1, swap.Var2, swap.Var3];
                Game.MsgMyMahjongInfo.MJ.Clear();
                Game.MsgMyMahjongInfo.MJ.Add(hand.OrderBy(card => CardController.Instance.Get(card).GetPosition()));
                break;
            case GameEngineMessage.EngineRoomBroadcastResp_100005 broadcast:
                HearBroadcast(broadcast.Command, broadcast.MsgDataBroadcast);
                break;
        }
    }

    void HearOwnPlay(PlayerOperateCommandMessage.PlayerDapaiResp_2 play)
    {
        Heard.Add(play);
        LastPlay = [.. play.Var.Select(used => used.Card)];
        // The order of the cards counts too. The expectation is dropped afterwards, so it cannot
        // be held against a later play.
        if (expectedPlay is not null)
            Assert.Equal(expectedPlay, LastPlay);
        expectedPlay = null;
        foreach (var card in LastPlay)
            Assert.True(Game.MsgMyMahjongInfo.MJ.Remove(card), $"{card} was played twice");
        Game.LastDaPaiPlayerId = id;
    }

    void HearBroadcast(int command, ByteString content)
    {
        switch (command)
        {
            case 3:
                Game = PlayerBroadMessage.BroadKaiJuResp_3.Parser.ParseFrom(content).MsgPaiJuInfo;
                Heard.Add(Game);
                break;
            case 4:
                var turn = PlayerBroadMessage.PlayerMoPaiDaPaiNotifyResp_4.Parser.ParseFrom(content);
                Heard.Add(turn);
                // The notice is read as meant for its receiver, so the own id is entered. Turn,
                // category and cards must all be up to date before PlayByHints reads them.
                Game.NowDaPaiPlayerId = id;
                Game.CurrentCardCategory = turn.CurrentCardCategory;
                Game.EndTimestamp = turn.EndTimestamp;
                Game.CurrentUsedCards.Clear();
                Game.CurrentUsedCards.Add(turn.CurrentUsedCards);
                if (Plays)
                    PlayByHints();
                break;
            case 5:
                Game.NowDaPaiPlayerId = PlayerBroadMessage.PlayerMoPaiDaPaiBroadResp_5.Parser.ParseFrom(content).PlayerId;
                break;
            case 6:
                var other = PlayerBroadMessage.PlayerDapaiResp_6.Parser.ParseFrom(content);
                Heard.Add(other);
                Game.LastDaPaiPlayerId = other.PlayerId;
                // Of other hands only the size is known, so it shrinks by the number of cards
                // played. Single throws if the player is not among the others.
                Game.MsgOtherMahjongInfo.Single(hand => hand.PlayerId == other.PlayerId).MJNum -= other.Var.Count;
                break;
            case 14:
                Heard.Add(PlayerBroadMessage.DiFenChangeNotifyResp_14.Parser.ParseFrom(content));
                break;
            case 23:
                Heard.Add(PlayerBroadMessage.PetAddChangeNotifyResp_23.Parser.ParseFrom(content));
                break;
            case 22:
                CardsToGive = PlayerBroadMessage.SwapPaiNotifyResp_22.Parser.ParseFrom(content).Num;
                break;
            case 10:
                Settlements.Add(PlayerBroadMessage.PaiJuJieSuanResp_10.Parser.ParseFrom(content));
                // A settlement brings no new snapshot, so the state is changed by hand. The next
                // deal replaces it.
                Game.State = GameState.Settled;
                if (StaysOn)
                    Ready();
                break;
            case 2:
                Heard.Add(PlayerBroadMessage.BroadPlayerOutRoomResp_2.Parser.ParseFrom(content));
                break;
        }
    }

    /// <summary>Plays the first hint; the table must take it as it is.</summary>
    void PlayByHints()
    {
        var hand = Game.MsgMyMahjongInfo.MJ.Select(CardController.Instance.Get).ToList();
        var current = new CardGroup(ServerCategory.ToCategory(Game.CurrentCardCategory), [.. Game.CurrentUsedCards
            .Select(used => new UsedCard(CardController.Instance.Get(used.Card), CardController.Instance.Get(used.AsCard)))]);
        var groups = new CardAnalyzer().Analyze(hand, Game.WildCards.Select(CardController.Instance.Get));
        // Takes the first hint that is not a pass. While LastDaPaiPlayerId is empty nobody has
        // played in this game, and only a group with the lowest card of the hand will do. If none
        // is left, the visitor passes.
        var hint = GameLogic.Instance.GetSuggestedCardGroup(current, hand, groups)
            .Where(entry => entry.Key != CardCategory.Pass)
            .SelectMany(entry => entry.Value)
            .FirstOrDefault(group => Game.LastDaPaiPlayerId != "" || group.Cards.Contains(CardSet.Of(hand).Lowest))
            ?? CardGroup.Pass;
        var cards = hint.UsedCards.Select(used => used.Card.ID).ToList();

        // Set before sending, because the answer may be heard while Play is still running.
        expectedPlay = cards;
        Play(cards);
    }

    void Send(IMessage message) =>
        evening.Do(room => room.Operate(id, TestClient.IdOf(message.GetType()), message.ToByteString(), evening.Now));
}
