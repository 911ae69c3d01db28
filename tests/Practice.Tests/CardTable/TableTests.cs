/*
 * Plays whole games at a simulated table and checks what a visitor sees, hears and is paid. An
 * Evening holds the clock, the accounts and the room; Welcome brings a Visitor, through whom a
 * test plays, leaves, loses the line or returns. Time moves on through RunUntil, up to a
 * condition, or Wait, for a fixed span. Tests therefore set accounts and flags such as Plays and
 * StaysOn first, let the evening run, and then read the visitor's Game, Settlements and Heard.
 */
using Game.Data;
using Game.Fight;
using Practice.CardTable;

namespace Practice.Tests.CardTable;

public class TableTests
{
    [Fact]
    public void Games_end_with_all_gold_accounted_for()
    {
        var evening = new Evening();
        var visitor = evening.Welcome();
        for (var game = 1; game <= 300; game++)
        {
            evening.RunUntil(() => visitor.Game.State == GameState.Playing);
            // Gold is also won and spent elsewhere while a game runs.
            var guest = evening.Accounts[visitor.Id];
            // Resetting the purse during the game gives the last check a known start: it holds
            // only if the settlement works on the gold in the account at the end, not on an amount
            // remembered from the deal.
            evening.Accounts[visitor.Id] = guest with { Info = new(guest.Info) { Money = Evening.StartMoney } };
            evening.RunUntil(() => visitor.Settlements.Count == game);

            var lines = visitor.Settlements[^1].XiaoJieSuanPlayerInfo;
            Assert.Equal(0, lines.Sum(line => line.FinalLoseWin));
            // Just one line may have an empty hand and a gain; with the zero sum above, the other
            // three together pay exactly that gain.
            Assert.Single(lines, line => line.MJ.Count == 0 && line.FinalLoseWin > 0);
            var own = lines.Single(line => line.MsgPlayerInfo.PlayerId == visitor.Id);
            Assert.Equal(visitor.Game.MsgMyMahjongInfo.MJ, own.MJ);
            // What the result writes can be checked in the head: cards, times, base score.
            Assert.All(lines.Where(line => line.Score < 0), line =>
                Assert.Equal((line.MJ.Count, line.Score * Math.Max(1, line.Mul) * evening.Settings.BaseScore),
                    (-line.Score, line.FinalLoseWin)));
            Assert.Equal(0, lines.Sum(line => line.Score));
            // A gain leaves a twentieth to the house, rounded down, while a loss is charged in
            // full: a gain of 3000 adds 2850.
            Assert.Equal(Evening.StartMoney + own.FinalLoseWin - Math.Max(0, own.FinalLoseWin) / 20,
                evening.Accounts[visitor.Id].Info.Money);
        }
    }

    /// <summary>
    /// An even share at four seats would be 25 %. The range for newcomers lies wholly above it, and
    /// that for guests with 1000 games behind them wholly below.
    /// </summary>
    [Theory]
    [InlineData(0, 27, 38)]
    [InlineData(1000, 0, 17)]
    public void Newcomers_who_only_follow_the_hints_win_one_game_in_three(int gamesBefore, int fewest, int most)
    {
        const int games = 1000;
        var evening = new Evening();
        var visitor = evening.Welcome();
        for (var game = 1; game <= games; game++)
        {
            // Both values are set again before each game; otherwise the count of games would rise
            // and the newcomer would soon stop being one.
            var info = evening.Accounts[visitor.Id].Info;
            (info.Money, info.SumJuNum) = (Evening.StartMoney, gamesBefore);
            evening.RunUntil(() => visitor.Settlements.Count == game);
        }

        // The winner is the line without cards. Single also fails if a settlement shows none or
        // two of them.
        var won = visitor.Settlements.Count(lines =>
            lines.XiaoJieSuanPlayerInfo.Single(line => line.MJ.Count == 0).MsgPlayerInfo.PlayerId == visitor.Id);
        Assert.InRange(100.0 * won / games, fewest, most);
    }

    [Fact]
    public void Plays_for_whoever_is_late_and_drops_what_comes_after()
    {
        var (evening, visitor) = SitDown();
        foreach (var leads in new[] { true, false })
        {
            // This reads as (category == 0) == leads: first a turn with nothing to beat, then one
            // that has to answer a play.
            evening.RunUntil(() => visitor.IsOnTurn && visitor.Game.CurrentCardCategory == 0 == leads);
            var lowest = visitor.Game.MsgMyMahjongInfo.MJ[0];
            // The screens count down from 30 s.
            Assert.InRange(visitor.Game.EndTimestamp - evening.Now.ToUnixTimeMilliseconds(), 27_500, 31_500);

            // The turn outlasts the shown end by 3 s. At 2,999 ms the visitor may still play; one
            // millisecond later the table has acted.
            evening.Wait(TimeSpan.FromMilliseconds(visitor.Game.EndTimestamp - evening.Now.ToUnixTimeMilliseconds() + 2_999));
            Assert.True(visitor.IsOnTurn);
            evening.Wait(TimeSpan.FromMilliseconds(1));
            Assert.False(visitor.IsOnTurn);
            // Whoever leads can't pass, so the lowest card goes out; whoever follows passes, which
            // is an empty play.
            Assert.Equal(leads ? [lowest] : [], visitor.LastPlay);

            var cards = visitor.Game.MsgMyMahjongInfo.MJ.Count;
            var next = visitor.Game.NowDaPaiPlayerId;
            // The move comes after the table has acted, so neither the hand nor the player on turn
            // may change.
            visitor.Play(visitor.Game.MsgMyMahjongInfo.MJ[0]);
            Assert.Equal((cards, next), (visitor.Game.MsgMyMahjongInfo.MJ.Count, visitor.Game.NowDaPaiPlayerId));
        }
    }

    [Theory]
    [InlineData("a pass")]
    [InlineData("a card of somebody else")]
    [InlineData("one card twice")]
    [InlineData("cards that don't go together")]
    [InlineData("no card at all", 0, 53)]
    public void Puts_the_lowest_card_in_place_of_an_illegal_lead(string attempt, params int[] cards)
    {
        var (evening, visitor) = SitDown();
        evening.RunUntil(() => visitor.IsOnTurn && visitor.Game.CurrentCardCategory == 0);
        // A copy, because the hand is compared after the play has taken a card out of it.
        var hand = visitor.Game.MsgMyMahjongInfo.MJ.ToList();

        // Rows without numbers give an empty array, which is the pass; 0 and 53 lie just outside
        // the cards 1 to 52. Cards of equal rank share the remainder by 13, so the foreign card
        // would complete a pair if the table didn't check who holds it.
        visitor.Play(attempt switch
        {
            // With this card the own lowest one would be a pair.
            "a card of somebody else" => [hand[0], Enumerable.Range(1, 52).Except(hand).First(card => card % 13 == hand[0] % 13)],
            "one card twice" => [hand[0], hand[0]],
            "cards that don't go together" => [hand[0], hand[1], hand[^1], hand[^2]],
            _ => cards,
        });

        Assert.Equal([hand[0]], visitor.LastPlay);
    }

    [Fact]
    public void The_first_play_holds_the_lowest_card()
    {
        var (evening, visitor) = SitDown();
        // An empty last player means that nobody has played in this game yet. Several games may
        // pass before the visitor is the one to open.
        evening.RunUntil(() => visitor.IsOnTurn && visitor.Game.LastDaPaiPlayerId == "");

        // The highest card would be a legal lead at any later time; here it is replaced by card 3.
        visitor.Play(visitor.Game.MsgMyMahjongInfo.MJ[^1]);

        Assert.Equal([3], visitor.LastPlay);
    }

    [Fact]
    public void A_cut_before_the_deal_leads_back_to_the_waiting_table()
    {
        var (evening, visitor) = SitDown();
        // The line is cut right after sitting down, before any cards are dealt.
        visitor.LoseLine();
        evening.Wait(TimeSpan.FromSeconds(30));
        Assert.Equal(1, visitor.Game.State);

        visitor.Return();
        // The visitor reports ready again after the return; the deal must then follow within a
        // second.
        visitor.Ready();
        evening.Wait(TimeSpan.FromSeconds(1));

        Assert.Equal((GameState.Playing, 13), (visitor.Game.State, visitor.Game.MsgMyMahjongInfo.MJ.Count));
    }

    [Fact]
    public void A_cut_on_the_own_turn_leads_back_into_the_running_game()
    {
        var (evening, visitor) = SitDown();
        // Twelve cards mean that one has been played, so the return has some history to restore as
        // well as a hand.
        evening.RunUntil(() => visitor.IsOnTurn && visitor.Game.MsgMyMahjongInfo.MJ.Count == 12);
        var before = visitor.Game;
        visitor.LoseLine();
        evening.Wait(TimeSpan.FromSeconds(15));

        visitor.Return();

        var game = visitor.Game;
        Assert.Equal(3, game.State);
        // The state must have been sent anew, or the checks below would look at what was known
        // before the cut.
        Assert.NotEqual(before, game);
        Assert.Equal(before.WildCards, game.WildCards);
        // Cards held and cards played make 13 in total, whatever the table played for the visitor
        // during the 15 s away.
        Assert.Equal(13, game.MsgMyMahjongInfo.MJ.Count + game.MsgMyMahjongInfo.DaPaiHistory.Sum(group => group.UseCardData.Count));
        Assert.All(game.MsgOtherMahjongInfo, hand =>
            Assert.Equal(13, hand.MJNum + hand.DaPaiHistory.Sum(group => group.UseCardData.Count)));
        visitor.Plays = true;
        // Earlier settlements are dropped so that a count of one means the resumed game has come
        // to its end.
        visitor.Settlements.Clear();
        evening.RunUntil(() => visitor.Settlements.Count == 1);
    }

    [Fact]
    public void Whoever_loses_the_line_on_their_turn_is_waited_for_and_nobody_else_who_is_away()
    {
        var (evening, visitor) = SitDown();
        evening.RunUntil(() => visitor.IsOnTurn);
        visitor.LoseLine();
        // A lost line on the own turn grants 10 s. The return after 8 s comes in time and finds
        // the turn still open.
        ActsIn(10);
        evening.Wait(TimeSpan.FromSeconds(8));
        visitor.Return();
        Assert.True(visitor.IsOnTurn);

        evening.Wait(TimeSpan.FromSeconds(16));
        visitor.LoseLine();
        // Of the turn's 27.5 s and the 3 s on top, 24 s are gone. The remaining 6.5 s are less
        // than 10 s, so the earlier end counts and a cut can't lengthen a turn.
        ActsIn(27.5 + 3 - 24);
        visitor.Return();
        visitor.Leave();
        // Leaving on purpose is waited for just 1 s, unlike a lost line.
        ActsIn(1);

        visitor.Return();
        visitor.Play(visitor.Game.MsgMyMahjongInfo.MJ[0]);
        var plays = visitor.Game.MsgMyMahjongInfo.DaPaiHistory.Count + 1;
        visitor.LoseLine();
        // The cut now falls outside the own turn. The history has to grow by more than one entry
        // within 9.5 s, which a wait of 10 s at the visitor's next turn would prevent.
        evening.Wait(TimeSpan.FromSeconds(9.5));
        visitor.Return();
        Assert.True(visitor.Game.MsgMyMahjongInfo.DaPaiHistory.Count > plays);

        // Compares the moment for which the room has planned its next step, exactly and without
        // letting time pass.
        void ActsIn(double seconds) => evening.Do(room => Assert.Equal(evening.Now.AddSeconds(seconds), room.NextMoment));
    }

    [Fact]
    public void Asking_to_leave_again_and_again_makes_no_turn_longer()
    {
        var (evening, visitor) = SitDown();
        evening.RunUntil(() => visitor.IsOnTurn);
        // Requests come at 0, 0.9 and 1.8 s and the return at 2.7 s. If each one started the
        // second anew, the turn would run until 2.8 s and the history would still be empty.
        for (var times = 0; times < 3; times++, evening.Wait(TimeSpan.FromSeconds(.9)))
            visitor.Leave();
        visitor.Return();
        Assert.NotEmpty(visitor.Game.MsgMyMahjongInfo.DaPaiHistory);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_regular_goes_home_between_two_games_or_is_ruined_and_another_one_takes_the_seat(bool isRuined)
    {
        // Of the four who come here, one is always free.
        var evening = new Evening(settings: new() { LeastGold = 50_000 });
        var visitor = evening.Welcome();
        evening.RunUntil(() => visitor.Settlements.Count == 1);
        string[] all = [.. Enumerable.Range(0, 4).Select(number => $"N{10_000_000 + number * 1_234_567}")];
        // Just one of the four is missing from the table, so if the first isn't there, the last
        // one is. Either way the one to go is really seated, and the successor must be there
        // afterwards.
        var (gone, successor) = Company().Contains(all[0]) ? (all[0], all[3]) : (all[3], all[0]);
        (isRuined ? evening.Ruined : evening.AtHome).Add(gone);

        evening.RunUntil(() => visitor.Settlements.Count == 2);

        // With one of the four out, the three others are the only possible company, so the result
        // doesn't depend on who was free before.
        Assert.Equal([.. all.Except([gone]).Order()], Company());
        Assert.Contains(successor, Company());
        Assert.Contains(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = gone, Bor = true }, visitor.Heard);

        string[] Company() => [.. visitor.Game.MsgOtherMahjongInfo.Select(hand => hand.PlayerId).Order()];
    }

    /// <summary>
    /// The first skill raises the bonus from the first cards to the settlement,
    /// the second one counts at the end, the third is none of gold.
    /// </summary>
    [Fact]
    public void A_pet_is_seen_once_a_game_and_what_it_adds_lasts_for_that_game()
    {
        // The first skill has a strength of 170, the difference between the two bonuses.
        const int Bonus = 800, Raised = 970, Last = 500;
        var evening = new Evening();
        // Admit comes before the seat is taken, so that the pet is in the account when Match and
        // Enter bring the visitor to the table.
        var visitor = evening.Admit("G1");
        evening.Accounts[visitor.Id] = evening.Accounts[visitor.Id] with
        {
            PetSkills =
            [
                new(1, SkillEffect.MoreGoldWon, Raised - Bonus, IsOfPet: true), new(2, SkillEffect.MoreGoldWon, Last, IsOfPet: true),
                new(3, SkillEffect.MoreJade, 1000, IsOfPet: true),
            ],
        };
        evening.Accounts[visitor.Id].Info.PetAdd = Bonus;
        evening.Do(room => room.Match(visitor.Id, PlayType.Gold, evening.Now));
        evening.Do(room => room.Enter(visitor.Id, evening.Now));
        var wins = 0;
        for (var game = 1; game <= 30; game++)
        {
            // News is collected per game; without this, a raise from an earlier game would be
            // counted again.
            visitor.Heard.Clear();
            evening.RunUntil(() => visitor.Settlements.Count == game);

            var own = visitor.Settlements[^1].XiaoJieSuanPlayerInfo.Single(line => line.MsgPlayerInfo.PlayerId == visitor.Id);
            var hasWon = own.MJ.Count == 0;
            wins += hasWon ? 1 : 0;
            // Fewer than 13 cards show that the visitor has played at least once, which is what
            // sets off the first skill. A visitor who never got a card out keeps the plain bonus.
            var bonus = own.MJ.Count < 13 ? Raised : Bonus;
            // The raised bonus belongs to the line of this game; the player's own data keep the
            // lasting one.
            Assert.Equal((bonus, Bonus), (own.PetAdd, own.MsgPlayerInfo.PetAdd));
            var raise = new PlayerBroadMessage.PetAddData { PlayerId = visitor.Id, PetAdd = Raised, SkillId = 1 };
            Assert.Equal(own.MJ.Count < 13 ? [raise] : [],
                visitor.Heard.OfType<PlayerBroadMessage.PetAddChangeNotifyResp_23>().SelectMany(news => news.PetAddData));
            var last = new PlayerBroadMessage.diFenData { SkillId = 2, SkillPlayerId = visitor.Id, DiFenRecords = Last, PetSkill = 1 };
            Assert.Equal(hasWon ? [last] : [],
                visitor.Heard.OfType<PlayerBroadMessage.DiFenChangeNotifyResp_14>().SelectMany(news => news.DiFenData));
            // Bonus and last skill add up to 14.7 % of the plain win, so 3000 becomes 3441. A loss
            // stays as it was.
            Assert.Equal(hasWon ? own.OldLoseWin + own.OldLoseWin * (Raised + Last) / 10_000 : own.OldLoseWin, own.LoseWin);
            // The jade skill counts after a defeat too: 10 % on top makes 330 after a win and 110
            // after a loss.
            Assert.Equal((hasWon ? [2, 3] : [3], hasWon ? 330 : 110), (own.SkillId, own.PetCoin));
        }
        // At least one win and one defeat are needed, or half of the expectations above would
        // never be tried.
        Assert.InRange(wins, 1, 29);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(5)]
    public void A_cut_before_the_settlement_shows_it_once(double secondsAway)
    {
        var (evening, visitor) = SitDown();
        visitor.StaysOn = false;
        // Somebody else has run out of cards, so the game is decided, but its result hasn't
        // reached the visitor yet.
        evening.RunUntil(() => visitor.Game.MsgOtherMahjongInfo.Any(hand => hand.MJNum == 0));
        visitor.LoseLine();
        evening.Wait(TimeSpan.FromSeconds(secondsAway));

        visitor.Return();
        evening.Wait(TimeSpan.FromSeconds(5));
        // Entering once more must not bring a second copy of a settlement that has been shown.
        evening.Do(room => room.Enter(visitor.Id, evening.Now));

        Assert.Single(visitor.Settlements);
    }

    [Fact]
    public void Whoever_leaves_keeps_the_seat_until_the_game_is_settled()
    {
        var (evening, visitor) = SitDown();
        evening.RunUntil(() => visitor.IsOnTurn);
        visitor.Leave();
        // Cleared after leaving, so that anything heard in the next 5 s would be a message sent to
        // somebody who is away.
        visitor.Heard.Clear();

        evening.Wait(TimeSpan.FromSeconds(5));
        Assert.Empty(visitor.Heard);
        // Asking for a new match leads back to the running game, state 3, instead of to another
        // table.
        evening.Do(room => room.Match(visitor.Id, PlayType.Gold, evening.Now));
        evening.Do(room => room.Enter(visitor.Id, evening.Now));
        Assert.Equal(3, visitor.Game.State);

        visitor.StaysOn = false;
        evening.RunUntil(() => visitor.Settlements.Count == 1);
        visitor.Leave();
        Assert.Equal(new PlayerBroadMessage.BroadPlayerOutRoomResp_2 { PlayerId = visitor.Id, Bor = true }, visitor.Heard[^1]);
        // After the settlement leaving frees the seat at once, and the room has nothing left to
        // plan.
        evening.Do(room => Assert.Null(room.NextMoment));
    }

    [Fact]
    public void Whoever_leaves_is_played_as_well_as_the_neighbours()
    {
        var wins = 0;
        for (var seed = 1; seed <= 60; seed++)
        {
            var evening = new Evening(seed);
            var visitor = evening.Welcome();
            // The neighbours are kind only to newcomers.
            evening.Accounts[visitor.Id].Info.SumJuNum = 1000;
            (visitor.Plays, visitor.StaysOn) = (false, false);
            evening.RunUntil(() => visitor.Game.State == GameState.Playing);
            // From here on the table plays the visitor's hand to the end, so the count of wins
            // measures its play.
            visitor.Leave();
            evening.RunUntil(() => visitor.Settlements.Count == 1);
            var own = visitor.Settlements[0].XiaoJieSuanPlayerInfo.Single(line => line.MsgPlayerInfo.PlayerId == visitor.Id);
            wins += own.LoseWin > 0 ? 1 : 0;
        }
        // An even share of 60 games is 15; the range leaves room for luck on both sides.
        Assert.InRange(wins, 8, 25);
    }

    [Fact]
    public void People_play_together_and_a_neighbour_takes_the_place_of_who_goes()
    {
        var evening = new Evening();
        var first = evening.Welcome("G1");
        // Both leave the tables they were welcomed to, so that Open can seat them together at a
        // new one.
        first.Leave();
        var second = evening.Welcome("G2");
        second.Leave();
        evening.Do(room => room.Open(PlayType.Gold, [first.Id, second.Id], evening.Now));
        evening.Do(room => room.Enter(first.Id, evening.Now));
        // The second player hasn't entered yet, and after 10 s the table must still be waiting.
        evening.Wait(TimeSpan.FromSeconds(10));
        Assert.Equal(1, first.Game.State);

        evening.Do(room => room.Enter(second.Id, evening.Now));
        second.StaysOn = false;
        evening.RunUntil(() => first.Settlements.Count == 1);
        // Both people are sent the same result, line for line.
        Assert.Equal(first.Settlements, second.Settlements);

        second.Leave();
        evening.RunUntil(() => first.Settlements.Count == 2);
        // The second game ran to its settlement without the one who left, so the seat was filled.
        Assert.DoesNotContain(second.Id, first.Settlements[1].XiaoJieSuanPlayerInfo.Select(line => line.MsgPlayerInfo.PlayerId));
    }

    /// <summary>Somebody who is ready for games and then leaves every turn to the test.</summary>
    static (Evening, Visitor) SitDown()
    {
        var evening = new Evening();
        var visitor = evening.Welcome();
        visitor.Plays = false;
        return (evening, visitor);
    }
}
