/*
 * Checks how a finished game turns into gold, score, trophies, experience, levels and beads. Most
 * cases build Finish values from a guest, the cards still held and the table skills, hand them to
 * Settlement.Settle together with the settings, and compare the results, which come back in the
 * order of the players. An empty hand marks the winner. Two cases leave the settlement aside and
 * ask TableSkill.Fires whether a skill counts at a given end of a game. The builders at the bottom
 * make guests, hands and skills from short notations; strengths and rates are in ten-thousandths,
 * so 500 is 5 %.
 */
using Game.Fight;
using Practice.Accounts;
using Practice.CardTable;

namespace Practice.Tests.CardTable;

public class SettlementTests
{
    /// <summary>
    /// The first number of a level is the experience used up on leaving it, the second the reward
    /// for reaching it. From level 1 with nothing, 60 points pay 10 and then 30, which leaves 20 at
    /// level 3 and brings 500 + 700 = 1200.
    /// </summary>
    static readonly TableSettings Settings = new()
    {
        Levels = new([new(10, 0), new(30, 500), new(100, 700)]),
        TrophySteps = [10, 20, 30],
    };

    [Fact]
    public void Losers_pay_by_their_cards_and_no_more_than_they_have()
    {
        var results = Settle((0, 5000), (7, 5000), (10, 5000), (13, 5000));

        // 7 x 1, 10 x 3 and 13 x 4 cards at 100 each, but the last has only 5000.
        Assert.Equal([8700, -700, -3000, -5000], results.Select(result => result.Amount));
        // The score counts cards and ignores the purse: the last loser keeps -13 although the gold
        // ran out, and the winner gets 7 + 10 + 13.
        Assert.Equal([30, -7, -10, -13], results.Select(result => result.Score));
        // Seven cards show 0 although they cost the plain amount, so whoever calculates with
        // Multiplier has to read 0 as 1.
        Assert.Equal([0, 0, 3, 4], results.Select(result => result.Multiplier));
        // The winner leaves 5 % to the house and 1 % to the association.
        Assert.Equal([5000 + 8700 - 435 - 87, 4300, 2000, 0], results.Select(result => result.Guest.Info.Money));
    }

    [Fact]
    public void Pairs_share_what_they_win_and_lose_as_far_as_each_can_pay()
    {
        // Alone they would have won 3333, and lost 333 of 700, nothing of 500, and 3000.
        var results = Settle(Settings with { HasPairs = true }, (0, 5000), (7, 333), (5, 0), (10, 5000));

        // Seats opposite each other are partners. The losers' 333 + 3000 make 3333, split into
        // 1666 and 1667 so that no coin gets lost. The second seat can't pay half of that, so the
        // fourth covers the rest.
        Assert.Equal([1666, -333, 1667, -3000], results.Select(result => result.Amount));
        Assert.Equal([true, false, true, false], results.Select(result => result.HasWon));
        // Both deductions are rounded down separately on each partner's share: 1667 gives 83 and
        // 16. The third seat starts with no gold, so the net win is all it has.
        Assert.Equal([5000 + 1666 - 83 - 16, 0, 1667 - 83 - 16, 2000], results.Select(result => result.Guest.Info.Money));
        // The partner's row of wins grows too, although that hand still held five cards.
        Assert.Equal([1, 0, 1, 0], results.Select(result => result.Guest.WinsInARow));
    }

    /// <summary>
    /// At the last level experience stops at its limit: 95 + 60 becomes 100 and brings no reward.
    /// Trophies don't fall below zero, and 36 of them, past the last step, still mean cup 3.
    /// </summary>
    [Theory]
    // Won: +10 trophies and 60 experience; lost: -1 and 20.
    [InlineData(0, 1, 0, 4, 14, 2, 3, 20, 1200)]
    [InlineData(0, 2, 25, 26, 36, 3, 3, 55, 700)]
    [InlineData(0, 3, 95, 8, 18, 2, 3, 100, 0)]
    [InlineData(3, 1, 0, 0, 0, 1, 2, 10, 500)]
    public void Games_bring_trophies_and_levels(
        int cardsLeft, int level, int experience, int trophies, int newTrophies, int cup, int newLevel, int newExperience, long reward)
    {
        var guest = Guest(5000);
        guest.Info.Lv = level;
        guest.Info.Exp = experience;
        guest.Info.TotalTrophyNum = trophies;

        // One finish without opponents is enough: no gold moves, and the empty or filled hand
        // alone tells a win from a loss.
        var result = Settlement.Settle([new(guest, Hand(cardsLeft), [])], Settings).Single();

        var info = result.Guest.Info;
        Assert.Equal((newTrophies, cup), (info.TotalTrophyNum, info.TrophyLv));
        Assert.Equal((newLevel, newExperience, reward), (info.Lv, info.Exp, result.LevelReward));
    }

    /// <summary>Tea makes a game better for whoever has drunk it, and nobody else at the table pays for that.</summary>
    [Theory]
    [InlineData(HeldEffects.MoreWon, new long[] { 9790, -700, -3000, -5200 })]
    [InlineData(HeldEffects.LessLost, new long[] { 8900, -630, -2700, -4680 })]
    public void The_house_pays_for_effects(int effect, long[] amounts)
    {
        // Everybody holds the effect, yet MoreWon changes just the winner's 8900 to 9790, and
        // LessLost just the losers' amounts, such as 5200 to 4680. Either way the amounts add up
        // to 890, the part of the house. With 6000 each, no loser reaches the limit of the purse.
        var players = new[] { 0, 7, 10, 13 }
            .Select(cards => new Finish(Guest(6000) with { Effects = [effect] }, Hand(cards), [])).ToArray();
        Assert.Equal(amounts, Settlement.Settle(players, Settings).Select(result => result.Amount));
    }

    /// <summary>The winner has 300 of the tree's gold, of which the house takes 5 % and the association 1 %.</summary>
    [Theory]
    [InlineData(Stake.Gold, 5282)]
    [InlineData(Stake.Points, 5000)]
    [InlineData(Stake.None, 5000)]
    public void The_trees_gold_comes_to_a_win_of_gold_alone(Stake stake, long gold)
    {
        // No loser pays here, so the leaves are the whole income: 300 - 15 - 3 = 282.
        var winner = new Finish(Guest(5000) with { Leaves = 300 }, Hand(0), []);
        var info = Settlement.Settle([winner], Settings with { Stake = stake }).Single().Guest.Info;
        Assert.Equal((gold, 0), (info.Money, info.CompetitionIntegral));
    }

    [Fact]
    public void Effects_double_experience_and_beads()
    {
        var guest = Guest(5000);
        // Level 3 takes 100 experience, so the 20 or 40 points of a lost game stay visible in Exp
        // instead of being used up by a rise.
        guest.Info.Lv = 3;
        var plain = Settle(guest);
        // Both settlements start from the same guest, so doubling shows only if Settle leaves the
        // Info it was given unchanged.
        var better = Settle(guest with { Effects = [HeldEffects.DoubleExperience, HeldEffects.DoubleBeads] });
        Assert.Equal((2 * plain.Guest.Info.Exp, 2 * plain.Beads), (better.Guest.Info.Exp, better.Beads));

        static GameResult Settle(Guest guest) => Settlement.Settle([new(guest, Hand(3), [])], Settings).Single();
    }

    /// <summary>
    /// Strengths of one kind add up before they apply, and a pet's bonus counts like a skill for
    /// the winner but not for a loser. In the fourth row the last loser pays 5200 - 25 % = 3900,
    /// and the winner's 10 % is taken of the 7600 really paid. In the last row 5200 rises to 7800
    /// and is then halved to 3900; the limit of 6000 comes after both steps.
    /// </summary>
    [Theory]
    // Plain, the losers would pay 700, 3000 and 5200.
    [InlineData(false, "", "", new long[] { 8900, -700, -3000, -5200 }, 0)]
    [InlineData(false, "1:1000 1:500", "", new long[] { 10235, -700, -3000, -5200 }, 1335)]
    [InlineData(false, "1:1000 pet:500", "pet:900", new long[] { 10235, -700, -3000, -5200 }, 1335)]
    [InlineData(false, "1:1000", "2:2000 2:500", new long[] { 8360, -700, -3000, -3900 }, 760)]
    [InlineData(false, "", "2:9000 2:9000", new long[] { 3700, -700, -3000, 0 }, 0)]
    [InlineData(true, "1:200 pet:800", "", new long[] { 9790, -770, -3300, -5720 }, 0)]
    // The last loser has 6000 at most.
    [InlineData(true, "1:5000", "", new long[] { 11550, -1050, -4500, -6000 }, 0)]
    [InlineData(true, "1:5000", "2:5000", new long[] { 9450, -1050, -4500, -3900 }, 0)]
    public void Skills_and_pets_raise_the_win_at_the_cost_of_the_house_or_of_the_losers(
        bool losersPay, string winner, string lastLoser, long[] amounts, long paidByHouse)
    {
        var results = Settlement.Settle(
            [
                Finish(0, winner), Finish(7, ""), Finish(10, ""), Finish(13, lastLoser),
            ], Settings with { LosersPaySkills = losersPay });

        Assert.Equal(amounts, results.Select(result => result.Amount));
        // The plain win is capped at what the losers really pay, 7600 in the fourth row, while
        // their own plain amounts ignore skills on either side.
        Assert.Equal([Math.Min(8900, -amounts[1..].Sum()), -700, -3000, -5200], results.Select(result => result.PlainAmount));
        // The sum of all amounts is what the house adds; it is zero when the losers pay for the
        // skills.
        Assert.Equal(paidByHouse, results.Sum(result => result.Amount));
    }

    [Fact]
    public void Shares_of_experience_trophies_and_beads_wait_until_they_are_whole()
    {
        var guest = Guest(5000);
        var gained = new List<(long, long, int)>();
        for (var game = 0; game < 3; game++)
        {
            var before = (guest.Info.Exp, guest.Info.TotalTrophyNum);
            // A single level with a limit far out of reach keeps a rise from using up experience
            // between the games.
            var settings = Settings with { Levels = new(new Practice.Accounts.PlayerLevels.Level(10_000, 0)) };
            var result = Settlement.Settle([new(guest, Hand(0), Skills("3:70 4:50 5:500"))], settings).Single();
            // The settled guest has to go into the next game, because it carries the fractions:
            // 0.42 of a point grows to 0.84 and then 1.26, so the third game gives the extra one.
            guest = result.Guest;
            gained.Add((guest.Info.Exp - before.Exp, guest.Info.TotalTrophyNum - before.TotalTrophyNum, result.Beads));
        }

        // 0.7 % of 60 are just under half a point, 5 % of 10 half a trophy, 0.5 % of 300 one bead and a half.
        Assert.Equal([(60, 10, 301), (60, 11, 302), (61, 10, 301)], gained);
    }

    /// <summary>
    /// Rows come in pairs, one just meeting the condition and one missing it. A chance of 10,000 is
    /// certain and one of 0 impossible, so no random number can upset the result.
    /// </summary>
    [Theory]
    [InlineData(SkillTrigger.SizeOfLastGroup, 5, "5 cards", true)]
    [InlineData(SkillTrigger.SizeOfLastGroup, 5, "1 card", false)]
    [InlineData(SkillTrigger.FullHandElsewhere, 10, "others hold 10", true)]
    [InlineData(SkillTrigger.FullHandElsewhere, 10, "others hold 9", false)]
    [InlineData(SkillTrigger.WinsInARow, 0, "won before", true)]
    [InlineData(SkillTrigger.WinsInARow, 0, "", false)]
    [InlineData(SkillTrigger.WildCardInLastGroup, 0, "wild", true)]
    [InlineData(SkillTrigger.WildCardInLastGroup, 0, "", false)]
    [InlineData(SkillTrigger.Chance, 10_000, "", true)]
    [InlineData(SkillTrigger.Chance, 0, "", false)]
    public void Skills_wait_for_their_moment(SkillTrigger trigger, int needed, string end, bool fires)
    {
        var skill = new TableSkill(1, SkillEffect.MoreGoldWon, 100, trigger, needed);
        var won = new GameEnd(HasWon: true,
            end == "won before" ? 1 : 0,
            Hand(end == "5 cards" ? 5 : 1),
            end == "wild" ? Hand(4) : CardSet.Empty,
            end == "others hold 10" ? 10 : 9);

        Assert.Equal(fires, skill.Fires(won, new(1)));
        // The effect must suit the outcome as well as the trigger: more gold won needs a win, less
        // gold lost a defeat.
        Assert.False(skill.Fires(won with { HasWon = false }, new(1)));
        Assert.False((skill with { Effect = SkillEffect.LessGoldLost }).Fires(won, new(1)));
    }

    [Fact]
    public void Skills_of_the_winners_partner_work_as_after_a_win_but_for_the_gold_that_both_share()
    {
        var end = new GameEnd(HasWon: false, 0, Hand(1), CardSet.Empty, 5, SharesWin: true);
        Assert.Equal([SkillEffect.MoreExperience, SkillEffect.MoreJade, SkillEffect.MoreTrophies],
            Enum.GetValues<SkillEffect>().Where(effect => new TableSkill(1, effect, 100).Fires(end, new(1))));
    }

    /// <param name="help">Skills, and "pet:800" for the bonus of a pet.</param>
    static Finish Finish(int cardsLeft, string help)
    {
        // A lookup gives an empty sequence for a missing key, so help without a pet adds up to 0.
        // An empty string lands among the skills, where the empty entry is dropped.
        var parts = help.Split(' ').ToLookup(part => part.StartsWith("pet:"));
        var petBonus = parts[true].Sum(part => long.Parse(part[4..]));
        return new(Guest(6000), Hand(cardsLeft), Skills(string.Join(' ', parts[false]))) { PetBonus = petBonus };
    }

    /// <summary>Skills as their effects and strengths: "1:500 2:1000".</summary>
    static IReadOnlyList<TableSkill> Skills(string list) =>
        [.. list.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(skill => skill.Split(':'))
            .Select(skill => new TableSkill(1, (SkillEffect)int.Parse(skill[0]), int.Parse(skill[1])))];

    static IReadOnlyList<GameResult> Settle(params (int CardsLeft, long Money)[] players) => Settle(Settings, players);

    static IReadOnlyList<GameResult> Settle(TableSettings settings, params (int CardsLeft, long Money)[] players) =>
        Settlement.Settle([.. players.Select(player => new Finish(Guest(player.Money), Hand(player.CardsLeft), []))], settings);

    static Guest Guest(long money) => new(new() { Money = money, Lv = 1 }) { Badge = new(1, "", 1, TaxRate: 100) };

    /// <summary>
    /// Sets the lowest bits, so Hand(3) is 0b111 and Hand(0) the winner's empty set. Hands at one
    /// table overlap, which is harmless where just their sizes count. The number must stay below
    /// 64, since a shift by 64 wraps round to no shift.
    /// </summary>
    static CardSet Hand(int cards) => new((1UL << cards) - 1);
}
