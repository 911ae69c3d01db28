/*
 * Plays games between the client's FightManager and the practice table and checks what the client
 * then believes about hands, seats, scores and the last play. The usual path is to sit down, run
 * until some event or state is reached, bring in a play or a broadcast, and compare the controller
 * with the expected values or with the table's own view. Events are gathered in one list, which
 * tests clear when earlier ones would disturb the check.
 */
using Game;
using Game.Data;
using Game.Fight;

namespace Battle.Tests;

public class FightManagerTests : BattleTest
{
    /// <summary>
    /// Filled before the hand reacts to the same event, so a play made in answer comes later in the
    /// list.
    /// </summary>
    readonly List<(GameEventType Type, object? News)> events = [];

    /// <summary>
    /// Read through the controller each time, because opening the scene again puts a new one in its
    /// place.
    /// </summary>
    static MsgDataMessage.MsgPlayerInfo Own => Controller.localPlayerInfo!.MyMsgPlayerInfo;
    static IList<MsgDataMessage.MsgPlayerInfo> Others => Controller.localPlayerInfo!.OtherMsgPlayerInfo;

    protected override void OnGameEvent(GameEventType type, object? news) => events.Add((type, news));

    /// <summary>
    /// Looks at the last event alone, and is false while the list is empty.
    /// </summary>
    bool HasJustHappened(GameEventType type) => events.Count > 0 && events[^1].Type == type;

    [Fact]
    public void Takes_back_a_play_that_the_server_changes()
    {
        Hand.Plays = false;
        SitDown();
        // Waits for a turn with no play to beat. PlaysOn runs whenever the left side is false and
        // clears the list, so an old event can't match later.
        RunUntil(() => HasJustHappened(GameEventType.OnMoPaiDaPai) && Controller.paiJuInfo!.CurrentCardCategory == 0 || PlaysOn());
        // A copy, because the play below takes cards out of the client's hand.
        var hand = Controller.paiJuInfo!.MsgMyMahjongInfo.MJ.ToList();
        events.Clear();

        // Sends the two highest cards as a pair without looking at their ranks. From a b c d e the
        // client at once keeps a b c; the table plays the lowest card instead, so the hand ends as
        // b c d e.
        Hand.Send(new(CardCategory.Pair, [.. hand.TakeLast(2).Select(id => new UsedCard(new(id), new(id)))]));
        Assert.Equal(hand.SkipLast(2), Controller.paiJuInfo.MsgMyMahjongInfo.MJ);
        RunUntil(() => events.Exists(entry => entry.Type == GameEventType.UpdateRemoveCard));

        Assert.Equal(hand.Skip(1), Controller.paiJuInfo.MsgMyMahjongInfo.MJ);
        Assert.Equal([GameEventType.DaPaiClient, GameEventType.DaPai, GameEventType.UpdateRemoveCard],
            events.Take(3).Select(entry => entry.Type));
        // The table is asked directly, and messages compare by value, so the whole hand record
        // must agree, not only its cards.
        Assert.Equal(AskForGame().MsgMyMahjongInfo, Controller.paiJuInfo.MsgMyMahjongInfo);

        // Keeps the wait going from game to game: after a result the player must be ready again,
        // or no new deal comes. It returns false so that it never ends the wait itself.
        bool PlaysOn()
        {
            if (HasJustHappened(GameEventType.OnResult))
                GetReady();
            events.Clear();
            return false;
        }
    }

    [Fact]
    public void A_play_that_comes_after_the_table_has_passed_is_not_the_one_to_beat()
    {
        Hand.Plays = false;
        SitDown();
        // The client takes one frame at a time and can lag behind the table. This finds the moment
        // when the client still sees the player's turn but the table, asked directly, has gone on.
        RunUntil(() => Controller.paiJuInfo is { CurrentUsedCards.Count: > 0 } game
            && game.NowDaPaiPlayerId == Id
            && AskForGame().NowDaPaiPlayerId != Id);
        // Must be read before the play, which makes the player the last one at once.
        var last = Controller._lastCardPlayerId;
        var card = Controller.paiJuInfo!.MsgMyMahjongInfo.MJ[^1];
        events.Clear();

        Hand.Send(new(CardCategory.Solo, [new(new(card), new(card))]));
        Assert.Equal(Id, Controller._lastCardPlayerId);
        RunUntil(() => events.Exists(entry => entry.Type == GameEventType.UpdateRemoveCard));

        // Without this the check below would prove nothing, as the value would not have changed.
        Assert.NotEqual(Id, last);
        Assert.Equal(last, Controller._lastCardPlayerId);
    }

    [Fact]
    public void Comes_back_into_a_running_game()
    {
        SitDown();
        // There is no own hand before the deal; null then compares as unequal to 2 and the wait
        // goes on.
        RunUntil(() => Controller.paiJuInfo!.MsgMyMahjongInfo?.DaPaiHistory.Count == 2);
        MsgDataMessage.MsgPaiJuInfo game;
        // Stays away for spells of 12 seconds until there are cards to beat and it is somebody
        // else's turn.
        do
        {
            LoseLine(TimeSpan.FromSeconds(12));
            game = AskForGame();
        }
        while (game.CurrentUsedCards.Count == 0 || game.NowDaPaiPlayerId == Id);

        // No time passes between the last question and this one, so the new scene is told the same
        // game as the one held here.
        OpenScene();

        Assert.True(Controller.IsGamePlaying);
        Assert.Equal(game, Controller.paiJuInfo);
        var histories = game.MsgOtherMahjongInfo.ToDictionary(hand => hand.PlayerId, hand => hand.DaPaiHistory);
        histories.Add(Id, game.MsgMyMahjongInfo.DaPaiHistory);
        // The returning client must work out who laid the current cards: the last entry in that
        // player's history has to be those cards. The own history is added because it may have
        // been the player.
        Assert.Equal(game.CurrentUsedCards, histories[Controller._lastCardPlayerId][^1].UseCardData);
        RunUntil(() => events.Exists(entry => entry.Type == GameEventType.OnResult));
        Assert.Equal(Money, LocalPlayerData.money);
    }

    [Fact]
    public void Keeps_the_seats_current()
    {
        SitDown();
        var leaver = Others[0].PlayerId;

        // Neither the player nor somebody already seated may be added again, and a departure
        // without Bor leaves the seat taken, so three others remain.
        Broadcast(new PlayerBroadMessage.BroadPlayerIntoRoomResp_1 { MsgPlayerInfo = new() { PlayerId = Id } });
        Broadcast(new PlayerBroadMessage.BroadPlayerIntoRoomResp_1 { MsgPlayerInfo = new() { PlayerId = leaver } });
        Broadcast(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = leaver });
        Assert.Equal(3, Others.Count);

        Broadcast(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = leaver, Bor = true });
        Broadcast(new PlayerBroadMessage.BroadPlayerIntoRoomResp_1 { MsgPlayerInfo = new() { PlayerId = "new", Weizhi = 3 } });
        // The newcomer goes to the end of the list, not into the gap at its start; the seat number
        // comes from Weizhi.
        Assert.Equal(["new"], Others.Skip(2).Select(player => player.PlayerId));
        Assert.Equal(3, Controller.idAndIndex["new"]);
        // The broadcast has no role, yet the client must hold one.
        Assert.NotNull(Others[2].MsgRoleInfo);
    }

    /// <summary>Some servers tell everybody of a play, and its player too.</summary>
    [Fact]
    public void The_own_play_is_laid_once()
    {
        SitDown();
        RunUntil(() => HasJustHappened(GameEventType.UpdateRemoveCard));
        var group = Controller.paiJuInfo!.MsgMyMahjongInfo.DaPaiHistory[^1];
        // Plays of the others have put DapaiOther into the list, which would spoil the check.
        events.Clear();
        Broadcast(new PlayerBroadMessage.PlayerDapaiResp_6 { PlayerId = Id, Var = { group.UseCardData }, Category = 1 });
        Assert.DoesNotContain(events, entry => entry.Type == GameEventType.DapaiOther);
    }

    /// <summary>Some servers name the first player in the deal alone.</summary>
    [Fact]
    public void The_first_play_leaves_the_hand_in_each_game()
    {
        SitDown();
        RunUntil(() => HasJustHappened(GameEventType.OnResult));
        var deal = new MsgDataMessage.MsgPaiJuInfo
        {
            State = GameState.Playing,
            NowDaPaiPlayerId = Id,
            WildCards = { 8 },
            MsgMyMahjongInfo = new() { MJ = { 3, 4 } },
        };
        // The deal names nobody as the last player and comes after a finished game, so nothing
        // left from that game may keep card 3 in the hand.
        Broadcast(new PlayerBroadMessage.BroadKaiJuResp_3 { MsgPaiJuInfo = deal });
        Controller.OnDaPaiClient([new() { Card = 3, AsCard = 3 }], category: 1);
        Assert.Equal([4], Controller.paiJuInfo!.MsgMyMahjongInfo.MJ);
    }

    /// <summary>Whatever the record calls it: a deal begins a game, and one without cards is none.</summary>
    [Theory]
    [InlineData("3 4", "8", true)]
    [InlineData("", "8", false)]
    [InlineData("3 4", "", false)]
    public void A_deal_with_cards_begins_a_game(string own, string wild, bool begins)
    {
        SitDown();
        RunUntil(() => HasJustHappened(GameEventType.OnResult));
        events.Clear();
        var deal = new MsgDataMessage.MsgPaiJuInfo
        {
            NowDaPaiPlayerId = Id,
            MsgMyMahjongInfo = new() { MJ = { CardsIn(own) } },
            WildCards = { CardsIn(wild) },
        };
        // The deal carries no state; the client has to set Playing itself, and only if both own
        // and wild cards are there.
        Broadcast(new PlayerBroadMessage.BroadKaiJuResp_3 { MsgPaiJuInfo = deal });
        Assert.Equal((begins, begins), (Controller.IsGamePlaying, events.Exists(entry => entry.Type == GameEventType.StartGame)));
        Assert.Equal(begins, Controller.paiJuInfo!.State == GameState.Playing);

        // Without RemoveEmptyEntries an empty text would give one empty word, on which int.Parse
        // throws.
        static IEnumerable<int> CardsIn(string words) => words.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse);
    }

    /// <summary>Some servers deal first, and then answer whoever was the last to be ready.</summary>
    [Fact]
    public void An_answer_that_comes_after_the_deal_ends_no_game()
    {
        SitDown();
        RunUntil(() => HasJustHappened(GameEventType.StartGame));
        ((Practice.CardTable.ITableHost)this).Send(Id, new GameEngineMessage.EngineRoomOperateResp_100004 { Command = 1 });
        // A play by anybody shows that the game has gone on after the late answer.
        RunUntil(() => HasJustHappened(GameEventType.DapaiOther) || HasJustHappened(GameEventType.DaPaiClient));
        Assert.True(Controller.IsGamePlaying);
        // The list has not been cleared since the player sat down, so the answers before and after
        // the deal may bring only one Ready between them.
        Assert.Single(events, entry => entry.Type == GameEventType.Ready);
    }

    /// <summary>The deal says nothing of bonuses: they stay as the seat or the last settlement has told them.</summary>
    [Fact]
    public void The_bonuses_of_pets_outlive_the_deal()
    {
        SitDown();
        (Own.PetAdd, Others[0].PetAdd) = (800, 300);
        // The bonuses were changed in the client alone, so they can't come back from the table if
        // the deal wipes them out.
        RunUntil(() => events.Exists(entry => entry.Type == GameEventType.StartGame));
        Assert.Equal((800, 300), (Own.PetAdd, Others[0].PetAdd));
    }

    [Fact]
    public void Tells_what_a_gift_adds_and_keeps_the_sum()
    {
        SitDown();
        Own.Charm = 100;

        Broadcast(new PlayerBroadMessage.GiveGiftBroadResp_19 { PlayerId = Id, Charm = 150 });

        // The message brings the new sum, the event the difference: 150 - 100 = 50.
        Assert.Equal(150, Own.Charm);
        Assert.Equal(50, events.Select(entry => entry.News).OfType<PlayerBroadMessage.GiveGiftBroadResp_19>().Single().Charm);
    }

    [Fact]
    public void A_base_score_without_a_reason_is_dropped()
    {
        SitDown();
        var news = new PlayerBroadMessage.DiFenChangeNotifyResp_14 { Difen = 250 };
        Broadcast(news);
        // Without an entry in DiFenData the 250 is ignored and the table's 100 stays.
        Assert.Equal(100, Controller.paiJuInfo!.Difen);

        news.DiFenData.Add(new PlayerBroadMessage.diFenData { SkillId = 7, SkillPlayerId = Id, DiFenRecords = 15000 });
        Broadcast(news);
        Assert.Equal(250, Controller.paiJuInfo.Difen);
        Assert.Equal([7], Controller.paiJuInfo.DiFenSkillIdRecords);
    }

    [Theory]
    [InlineData(PlayType.Gold, 1, 3, 1, 3)]
    [InlineData(PlayType.TwoPlayer, 0, 1, 0, 2)]
    [InlineData(PlayType.SuperFight, 1, 0, 2, 0)]
    public void Two_players_sit_opposite_each_other(PlayType playType, int own, int other, int newOwn, int newOther)
    {
        // Made by hand, with an empty game, so the seats don't depend on the room. Nothing is run
        // afterwards, so the room is not asked about a game it never opened.
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = Id, Weizhi = own },
            OtherMsgPlayerInfo = { new MsgDataMessage.MsgPlayerInfo { PlayerId = "other", Weizhi = other } },
            RoomInfo = new() { MsgPaiJuInfo = new() },
        };

        var bytes = Google.Protobuf.ByteString.CopyFrom(ProtobuffMerge.GetBytesNoHead(room));
        OpenScene(new() { PlayType = (int)playType, MsgDataPlayerIntoRoom = bytes });

        // With two players, whoever has seat 1 moves to seat 2, be it the player or the other; in
        // a gold game the seats stay as told.
        Assert.Equal((newOwn, newOther), (Controller.idAndIndex[Id], Controller.idAndIndex["other"]));
    }
}
