/*
 * Tries the modes of play and the private tables on a CardRoom without a server, with an Evening
 * around it. A test admits visitors, leads them to a table by Match, Open or Join, and seats them
 * by Enter. Calls to the room go through Evening.Do, which afterwards hands the messages to the
 * visitors, so what a visitor knows is up to date only after it. The time stands still except in
 * Wait and RunUntil. Where a test needs to decide itself what a visitor does next, it turns off
 * StaysOn or Plays.
 */
using Game.Data;
using Game.Fight;
using Practice.CardTable;
using static Game.Data.Texts;

namespace Practice.Tests.CardTable;

public class ModesTests
{
    [Theory]
    [InlineData(PlayType.Gold, 4, 2000, true, false, true)]
    [InlineData(PlayType.Cup, 4, 0, false, true, true)]
    [InlineData(PlayType.Card, 4, 0, false, false, false)]
    [InlineData(PlayType.TwoPlayer, 2, 2000, true, false, true)]
    [InlineData(PlayType.SuperFight, 2, 50_000, true, false, true)]
    [InlineData(PlayType.SuperP4JdFight, 4, 50_000, true, false, true)]
    [InlineData(PlayType.FriendFight, 4, 2000, true, false, true)]
    public void Each_mode_has_its_seats_and_its_stake(
        PlayType mode, int seats, long leastGold, bool movesGold, bool movesPoints, bool teaches)
    {
        var evening = new Evening(settings: new() { LeastGold = 2000 });
        var visitor = evening.Admit("G1");
        // Tries one coin too few, the exact stake and plenty. For Gold that is 1999, 2000 and
        // 100,000. Where the stake is 0, a purse of -1 is still refused. The last round leaves the
        // purse at StartMoney, which the check after the game compares with.
        foreach (var (gold, wish) in ((long, PlayType?)[])[(leastGold - 1, null), (leastGold, mode), (Evening.StartMoney, mode)])
        {
            evening.Accounts["G1"].Info.Money = gold;
            evening.Do(room => Assert.Equal(wish, room.Match("G1", mode, evening.Now)));
        }
        evening.Accounts["G1"].Info.CompetitionIntegral = 10_000;
        // One guest is named, and regulars take the other seats.
        evening.Do(room => room.Open(mode, ["G1"], evening.Now));
        // What a winner gets comes from the others.
        evening.Do(room => room.TableOf("G1")!.Regulars.ToList().ForEach(regular => regular.Guest.Info.CompetitionIntegral = 10_000));
        evening.Do(room => room.Enter("G1", evening.Now));
        evening.RunUntil(() => visitor.Settlements.Count == 1);

        var after = evening.Accounts["G1"].Info;
        Assert.Equal(seats, visitor.Settlements[0].XiaoJieSuanPlayerInfo.Count);
        // For each mode the game must move just what the row says: gold, points or neither, and
        // experience or none.
        Assert.Equal((movesGold, movesPoints, teaches),
            (after.Money != Evening.StartMoney, after.CompetitionIntegral != 10_000, after.Exp > 0));
        // A second settlement shows that the table goes on after the first one.
        evening.RunUntil(() => visitor.Settlements.Count == 2);
    }

    [Fact]
    public void Friends_find_a_private_table_by_its_number_and_regulars_fill_it()
    {
        var evening = new Evening();
        var (host, friend) = (evening.Admit("G1"), evening.Admit("G2"));
        evening.Do(room => Assert.True(room.OpenPrivately("G1", "123456", evening.Now)));
        evening.Do(room => room.Enter("G1", evening.Now));
        evening.Do(room => Assert.Equal(NoSuchRoom, room.Join("G2", "654321", evening.Now)));
        // Regulars don't fill the table so soon: after 20 seconds it still waits for friends.
        evening.Wait(TimeSpan.FromSeconds(20));
        Assert.Equal(1, host.Game.State);

        // Join answers 0 for a seat, and otherwise the text that tells why there is none.
        evening.Do(room => Assert.Equal(0, room.Join("G2", "123456", evening.Now)));
        evening.Do(room => room.Enter("G2", evening.Now));
        evening.RunUntil(() => host.Settlements.Count == 1);
        Assert.Equal(host.Settlements, friend.Settlements);

        // A regular gets up for a third one, but nobody for a fifth.
        evening.Admit("G3");
        evening.Admit("G4");
        evening.Admit("G5");
        // The calls run from left to right. G3 and G4 take the places of regulars and make it four
        // guests, so nothing is left for G5.
        evening.Do(room => Assert.Equal((0, 0, TableFull),
            (room.Join("G3", "123456", evening.Now), room.Join("G4", "123456", evening.Now), room.Join("G5", "123456", evening.Now))));
    }

    /// <summary>Friends have to hear the number and type it. Regulars on the way by then don't take the last seat from them.</summary>
    [Theory]
    [InlineData(90)]
    [InlineData(80, 80)]
    [InlineData(80, 44, 44, 80)]
    [InlineData(1, 1, 1, 1)]
    public void A_private_table_keeps_its_last_seat_for_a_friend_but_not_for_ever(int dealtAfter, params int[] friendsComeAfter)
    {
        // Alone, the host waits 90 seconds. A friend at 80 completes the table at once, because
        // regulars have the other seats by then. Two friends at 44 don't start the game, which
        // begins with the third at 80. Three at 1 start it right away.
        var evening = new Evening();
        var host = evening.Admit("G0");
        var opened = evening.Now;
        evening.Do(room => room.OpenPrivately("G0", "123456", opened));
        evening.Do(room => room.Enter("G0", opened));
        foreach (var (index, seconds) in friendsComeAfter.Index())
        {
            // The seconds count from the opening, not from the friend before. For two friends with
            // the same number the second wait is zero.
            evening.Wait(opened.AddSeconds(seconds) - evening.Now);
            var friend = evening.Admit($"G{index + 1}");
            evening.Do(room => Assert.Equal(0, room.Join(friend.Id, "123456", evening.Now)));
            evening.Do(room => room.Enter(friend.Id, evening.Now));
        }
        evening.RunUntil(() => host.Game.State == GameState.Playing);
        Assert.InRange((evening.Now - opened).TotalSeconds, dealtAfter, dealtAfter + 1);
    }

    [Fact]
    public void A_friend_who_comes_during_a_game_waits_for_a_seat_in_the_next_one()
    {
        var evening = new Evening();
        var (host, friend) = (evening.Admit("G1"), evening.Admit("G2"));
        var found = new List<string>();
        evening.Do(room =>
        {
            // The listener has to be there before the game ends, since the seat is announced just
            // once it is free.
            room.SeatFound += found.Add;
            room.OpenPrivately("G1", "123456", evening.Now);
            room.Enter("G1", evening.Now);
        });
        evening.RunUntil(() => host.Game.State == GameState.Playing);
        // The friend gets no seat yet but a promise, which is a different answer from the 0 of an
        // open table.
        evening.Do(room => Assert.Equal(SeatInNextGame, room.Join("G2", "123456", evening.Now)));
        evening.RunUntil(() => found.Count > 0);
        // The way to the table leads through the match, which gives up the seats of games that are over.
        evening.Do(room => Assert.Equal(PlayType.Card, room.Match("G2", PlayType.Card, evening.Now)));
        evening.Do(room => room.Enter("G2", evening.Now));
        Assert.Equal(1, friend.Game.State);
        evening.RunUntil(() => host.Settlements.Count == 2);
        // The friend has the result of the second game and not that of the first, which they
        // didn't play.
        Assert.Equal(host.Settlements[^1], Assert.Single(friend.Settlements));
    }

    /// <summary>
    /// The friend's line breaks during the game, or just as they would hear of the seat.
    /// They are back in the lobby before the next deal, during the next game, or never.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(true, 20)]
    [InlineData(true, null)]
    public void A_promised_seat_outlives_a_cut_and_keeps_nobody_waiting(bool isCutInGame, int? awayFor)
    {
        var evening = new Evening();
        var host = evening.Admit("G1");
        // The host doesn't go on alone, so the test chooses the moment of the next game with
        // Ready.
        host.StaysOn = false;
        evening.Admit("G2");
        var isSeated = false;
        evening.Do(room =>
        {
            room.SeatFound += _ => isSeated = true;
            room.OpenPrivately("G1", "123456", evening.Now);
            room.Enter("G1", evening.Now);
        });
        evening.RunUntil(() => host.Game.State == GameState.Playing);
        evening.Do(room => Assert.Equal(SeatInNextGame, room.Join("G2", "123456", evening.Now)));
        if (isCutInGame)
            LoseLine();
        evening.RunUntil(() => host.Settlements.Count == 1);
        // For a friend who was cut off in the game this changes nothing. For the other one it is
        // the first cut, just after the result.
        LoseLine();
        // The seat may have been announced before the cut. From here on only an announcement after
        // the return counts.
        isSeated = false;

        if (awayFor == 1)
            ComeBack();
        host.Ready();
        evening.Wait(TimeSpan.FromSeconds(1));
        // A friend who is back in time has the seat, and the table waits until they sit down. In
        // the other cases the game begins within a second of the host's wish, without them.
        Assert.Equal((awayFor != 1, awayFor == 1), (host.Game.State == GameState.Playing, isSeated));
        if (awayFor == 20)
            ComeBack();
        // Who came back after 20 seconds was too late for this game and is told of a seat by the
        // end of it. Who stays away must not hold it up either.
        if (awayFor != 1)
            evening.RunUntil(() => host.Settlements.Count == 2);
        // Nobody is told of a seat while they are away for good.
        Assert.Equal(awayFor != null, isSeated);

        void LoseLine() => evening.Do(room => room.LoseSight("G2", evening.Now));

        // The time away is counted from the call, so the clock moves on before the greeting.
        void ComeBack()
        {
            evening.Wait(TimeSpan.FromSeconds(awayFor!.Value));
            evening.Do(room => room.Greet("G2", evening.Now));
        }
    }

    /// <summary>Whoever lost the line in a game finds it over, and plays the next one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_to_a_room_after_its_game_plays_the_next_one(bool hasFriend)
    {
        var evening = new Evening();
        var host = evening.Admit("G1");
        evening.Do(room => room.OpenPrivately("G1", "123456", evening.Now));
        if (hasFriend)
        {
            evening.Admit("G2");
            evening.Do(room => room.Join("G2", "123456", evening.Now));
            evening.Do(room => room.Enter("G2", evening.Now));
        }
        evening.Do(room => room.Enter("G1", evening.Now));
        evening.RunUntil(() => host.Game.State == GameState.Playing);
        host.LoseLine();
        // The table is kept from the running game, to follow it while its guest is off the line
        // and to compare it afterwards.
        var table = (Table?)null;
        evening.Do(room => table = room.TableOf("G1"));
        // The host hears nothing now, so their own list of settlements can't tell when the game is
        // over.
        evening.RunUntil(() => table!.IsSettled);

        host.IsOnLine = true;
        evening.Do(room => Assert.Equal(0, room.Join("G1", "123456", evening.Now)));
        // Match runs before TableOf, so this shows that asking for a match hasn't moved the host
        // to another table.
        evening.Do(room => Assert.Equal((PlayType.Card, table), (room.Match("G1", PlayType.Card, evening.Now), room.TableOf("G1"))));
        evening.Do(room => room.Enter("G1", evening.Now));
        // The result missed during the cut is not sent later, so the first one that the host hears
        // is that of the next game.
        evening.RunUntil(() => host.Settlements.Count == 1);
    }

    [Fact]
    public void Who_sleeps_over_the_result_loses_the_seat_and_who_has_just_come_does_not()
    {
        var evening = new Evening();
        var host = evening.Admit("G1");
        var sleeper = evening.Admit("G2");
        var friend = evening.Admit("G3");
        (sleeper.StaysOn, friend.Plays) = (false, false);
        evening.Do(room => room.OpenPrivately("G1", "123456", evening.Now));
        evening.Do(room => room.Join("G2", "123456", evening.Now));
        evening.Do(room => room.Enter("G1", evening.Now));
        evening.Do(room => room.Enter("G2", evening.Now));
        evening.RunUntil(() => host.Settlements.Count == 1);

        // The seat is lost somewhere between 175 and 185 seconds after the result. Now the sleeper
        // still has it, and ten seconds later it is gone.
        evening.Wait(TimeSpan.FromSeconds(175));
        evening.Do(room => Assert.Equal(0, room.Join("G3", "123456", evening.Now)));
        evening.Do(room => room.Enter("G3", evening.Now));
        evening.Do(room => Assert.NotNull(room.TableOf("G2")));
        evening.Wait(TimeSpan.FromSeconds(10));
        // The friend hasn't asked for the game either, but came only ten seconds ago and keeps the
        // seat.
        evening.Do(room => Assert.Equal((null, room.TableOf("G1")), (room.TableOf("G2"), room.TableOf("G3"))));

        // The game has been waiting for the friend alone: with their wish it begins.
        friend.Ready();
        evening.RunUntil(() => host.Game.State == GameState.Playing);
    }

    [Fact]
    public void Who_waits_for_friends_after_a_game_does_so_after_a_cut_too()
    {
        var evening = new Evening();
        var host = evening.Admit("G1");
        var friend = evening.Admit("G2");
        var sleeper = evening.Admit("G3");
        sleeper.StaysOn = false;
        evening.Do(room => room.OpenPrivately("G1", "123456", evening.Now));
        evening.Do(room => room.Join("G2", "123456", evening.Now));
        evening.Do(room => room.Join("G3", "123456", evening.Now));
        foreach (var visitor in (Visitor[])[host, friend, sleeper])
            evening.Do(room => room.Enter(visitor.Id, evening.Now));
        evening.RunUntil(() => host.Settlements.Count == 1);

        // The host is cut off before the limit for sleepers and comes back after it. Having
        // already asked for the next game, they must not be taken for a sleeper.
        evening.Wait(TimeSpan.FromSeconds(175));
        host.LoseLine();
        evening.Wait(TimeSpan.FromSeconds(10));
        // Without this the visitor might ask for the game on returning, and the state checked next
        // would be gone.
        host.Plays = false;
        host.Return();
        // The host is back at the waiting table, and the old result isn't shown again.
        Assert.Equal((1, 1), (host.Game.State, host.Settlements.Count));
        // Slow machines draw the table for a while before they ask for the game.
        evening.Wait(TimeSpan.FromSeconds(5));
        host.Ready();
        evening.RunUntil(() => host.Game.State == GameState.Playing && friend.Game.State == GameState.Playing);
    }

    /// <summary>The line was down for long, or another program's server has taken over.</summary>
    [Fact]
    public void Who_wants_the_next_game_at_a_table_that_is_gone_is_led_back()
    {
        // No table was ever opened in this evening, which is how a lost one looks to the guest.
        var guest = new Evening().Admit("G1");
        guest.Ready();
        Assert.Equal(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = "G1", Bor = true }, Assert.Single(guest.Heard));
    }

    [Fact]
    public void A_regular_sits_at_one_table()
    {
        // Four games of two need four regulars at once, and the evening has just four. One who sat
        // at two tables would make the count of different ones smaller.
        var evening = new Evening();
        for (var guest = 1; guest <= 4; guest++)
        {
            evening.Admit($"G{guest}").StaysOn = false;
            evening.Do(room => room.Match($"G{guest}", PlayType.TwoPlayer, evening.Now));
            evening.Do(room => room.Enter($"G{guest}", evening.Now));
        }
        evening.Wait(TimeSpan.FromSeconds(2));
        evening.Do(room =>
            Assert.Equal(4, Enumerable.Range(1, 4).Select(guest => room.TableOf($"G{guest}")!.Regulars.Single()).Distinct().Count()));
    }

    [Fact]
    public void Three_cards_change_hands_before_the_first_turn()
    {
        var evening = new Evening();
        string[] ids = ["G1", "G2", "G3", "G4"];
        var visitors = ids.Select(evening.Admit).ToArray();
        evening.Do(room => room.Open(PlayType.SuperP4JdFight, ids, evening.Now));
        foreach (var visitor in visitors)
        {
            evening.Do(room => room.Enter(visitor.Id, evening.Now));
            visitor.Plays = false;
        }
        // All four have been asked for three cards, and none has answered yet. The hands copied
        // now are compared with those after the exchange.
        evening.RunUntil(() => visitors.All(visitor => visitor.CardsToGive == 3));
        var before = visitors.Select(visitor => visitor.Game.MsgMyMahjongInfo.MJ.ToArray()).ToArray();
        // The first gives three cards from the end of the hand, which nobody would lose without
        // choosing them.
        visitors[0].GiveAway(before[0][^1], before[0][^2], before[0][^3]);
        // The second names one card three times, and the third names cards from somebody else's
        // hand. Neither choice counts.
        visitors[1].GiveAway(before[1][^1], before[1][^1], before[1][^1]);
        visitors[2].GiveAway(before[3][0], before[3][1], before[3][2]);
        // The fourth never chooses, and after a cut is asked for three cards again.
        visitors[3].LoseLine();
        visitors[3].Return();
        Assert.Equal(3, visitors[3].CardsToGive);
        // This is long enough for the time to choose to run out, which settles it for the three
        // without a valid choice.
        evening.Wait(TimeSpan.FromSeconds(17.5));

        var after = visitors.Select(visitor => visitor.Game.MsgMyMahjongInfo.MJ.ToArray()).ToArray();
        Assert.All(after, hand => Assert.Equal(13, hand.Length));
        // With 13 cards in each hand and 52 different ones, no card was lost or dealt twice in the
        // exchange.
        Assert.Equal(52, after.SelectMany(hand => hand).Distinct().Count());
        Assert.DoesNotContain(before[0][^1], after[0]);
        // Whoever gives no cards, or wrong ones, parts with the lowest.
        Assert.All([1, 2, 3], late => Assert.Empty(after[late].Intersect(before[late][..3])));
        Assert.Single(visitors, visitor => visitor.IsOnTurn);
    }

    [Fact]
    public void Nobody_parts_with_wild_cards_unasked()
    {
        var evening = new Evening();
        var visitor = evening.Admit("G1");
        evening.Do(room => room.Open(PlayType.SuperP4JdFight, ["G1"], evening.Now));
        evening.Do(room => room.Enter("G1", evening.Now));
        for (var game = 1; game <= 30; game++)
        {
            // The mode asks for 50,000, and losses over thirty games could push the purse below
            // that. A full purse before each game keeps the visitor at the table.
            evening.Accounts["G1"].Info.Money = Evening.StartMoney;
            // Clearing the list lets Single below count the exchange of this game alone.
            visitor.Heard.Clear();
            evening.RunUntil(() => visitor.Settlements.Count == game);

            // The visitor has chosen none, and regulars never do.
            var swap = Assert.Single(visitor.Heard.OfType<PlayerOperateCommandMessage.SwapPaiResp_11>());
            int[] swapped = [swap.Var1, swap.Var2, swap.Var3, swap.VarIndex1, swap.VarIndex2, swap.VarIndex3];
            // All six cards that the message names are checked against the wild ones of this game.
            Assert.Empty(visitor.Game.WildCards.Intersect(swapped));
        }
    }

    [Fact]
    public void A_team_sits_down_together_or_not_at_all()
    {
        var evening = new Evening();
        var (leader, guest) = (evening.Admit("G1"), evening.Admit("G2"));
        var failures = 0;
        evening.Do(room => room.TeamFailed += _ => failures++);

        // One half of the team is at the door and the other isn't. After 11 seconds the attempt
        // has failed once, and nobody has been given a table.
        Enter("G1");
        evening.Wait(TimeSpan.FromSeconds(11));
        evening.Do(room => Assert.Equal((1, null), (failures, room.TableOf("G1"))));

        Enter("G1");
        Enter("G2");
        // Both are to stop after this result, so that the leader can try for the next game while
        // the other one is still reading.
        leader.StaysOn = guest.StaysOn = false;
        evening.RunUntil(() => leader.Settlements.Count == 1);
        Assert.Equal(leader.Settlements, guest.Settlements);

        // Who wants to go on while the other one still reads the result waits in vain, and disturbs nobody.
        leader.Leave();
        // The messages of the first game are thrown away, so that WaysOut counts only what follows
        // the leader's new attempt.
        leader.Heard.Clear();
        guest.Heard.Clear();
        Enter("G1");
        evening.Wait(TimeSpan.FromSeconds(11));
        Assert.Equal((1, 0), (WaysOut(leader), WaysOut(guest)));

        static int WaysOut(Visitor visitor) => visitor.Heard.Count(message => message is GameEngineMessage.PlayerExitGameResp_100003);

        // Both name the same team, G1 and G2, but each call brings only one of them. The match and
        // the entering are separate steps, so the visitor has heard the answer to the first before
        // the second.
        void Enter(string id)
        {
            evening.Do(room => room.Match(id, PlayType.FriendFight, evening.Now, (["G1", "G2"], [])));
            evening.Do(room => room.Enter(id, evening.Now));
        }
    }
}
