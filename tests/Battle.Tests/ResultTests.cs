using Game.Fight;

namespace Battle.Tests;

public sealed class ResultTests
{
    const string Own = "me";

    /// <summary>
    /// Fee and tax are cut from a win, each rounded down, and none from a loss.
    /// Amounts are exact beyond what a float can hold.
    /// </summary>
    [Theory]
    [InlineData(1_000_000, 500, true, 900_000)]
    [InlineData(999, 0, true, 950)]
    [InlineData(90_000_000_019, 250, true, 83_250_000_019)]
    [InlineData(0, 500, false, 0)]
    [InlineData(-700, 500, false, -700)]
    public void What_reaches_the_purse(long amount, int tax, bool isWinner, long net)
    {
        // Somebody else has no cards left, too, as when a skill turns a game.
        var outcome = Outcome(new() { FinalLoseWin = amount, TaxRate = tax, MJ = { 5 }, MsgPlayerInfo = Player(Own, 2) }, Line("a", 0));
        Assert.Equal((isWinner, net), (outcome.IsWinner, outcome.Net));
    }

    [Theory]
    [InlineData(PlayType.Cup, 9_200)]
    [InlineData(PlayType.BossFight, 10_000)]
    public void Every_win_pays_room_and_association_but_a_boss_is_hurt_by_all_of_it(PlayType playType, long net)
    {
        var line = new MsgDataMessage.MsgJieSuanPlayerInfo { FinalLoseWin = 10_000, TaxRate = 300, MsgPlayerInfo = Player(Own, 0) };
        var outcome = new GameOutcome(playType, new() { XiaoJieSuanPlayerInfo = { line } }, new() { Id = Own }, commission: 500);
        Assert.Equal((net, net), (outcome.Net, outcome.NetOf(line)));
    }

    /// <summary>
    /// Skills have raised the base score by a fiftieth:
    /// that counts for whoever wins by it, and for losers only where they pay it.
    /// </summary>
    [Theory]
    [InlineData(1800, 1836, 1.02)]
    [InlineData(-400, -400, 1)]
    [InlineData(-400, -408, 1.02)]
    [InlineData(0, 0, 1.02)]
    public void The_multiplier_is_what_has_counted(long plain, long amount, double factor) =>
        Assert.Equal((decimal)factor, GameOutcome.SkillFactor(plain, amount, raised: 1.02m));

    [Fact]
    public void The_others_stand_in_the_order_against_the_turn()
    {
        var outcome = Outcome(Line("above", 2), Line(Own, 1), Line("below", 0), Line("opposite", 3));
        Assert.Equal(["below", "opposite", "above"], outcome.Others.Select(line => line.MsgPlayerInfo.PlayerId));
    }

    /// <summary>The bar fills or empties level by level, and the last step ends at the new number.</summary>
    [Theory]
    [InlineData(1, 15, 1, 18, "1: 15-18")]
    [InlineData(1, 15, 3, 45, "1: 15-20, 2: 20-40, 3: 40-45")]
    [InlineData(3, 41, 1, 19, "3: 41-40, 2: 40-20, 1: 20-19")]
    [InlineData(3, 40, 2, 39, "3: 40-40, 2: 40-39")]
    public void Trophies_lead_up_and_down_the_cups(int level, long from, int newLevel, long to, string way)
    {
        var ladder = new TrophyLadder([new() { lv = 1, num = 20 }, new() { lv = 2, num = 20 }, new() { lv = 3, num = 30 }]);
        Assert.Equal(way, string.Join(", ", ladder.Way(level, from, newLevel, to).Select(step => $"{step.Level}: {step.From}-{step.To}")));
    }

    static GameOutcome Outcome(params MsgDataMessage.MsgJieSuanPlayerInfo[] lines) =>
        new(PlayType.Gold, new() { XiaoJieSuanPlayerInfo = { lines } }, new() { Id = Own }, commission: 500);

    static MsgDataMessage.MsgJieSuanPlayerInfo Line(string id, int seat) => new() { MsgPlayerInfo = Player(id, seat) };

    static MsgDataMessage.MsgPlayerInfo Player(string id, int seat) => new() { PlayerId = id, Weizhi = seat };
}
