using Game.Fight;
using Practice.CardTable;

namespace Practice.Tests.CardTable;

public class SettlementTests
{
    static readonly TableSettings Settings = new()
    {
        TaxRate = 100,
        Levels = new([new(10, 0), new(30, 500), new(100, 700)]),
        TrophySteps = [10, 20, 30],
    };

    [Fact]
    public void Losers_pay_by_their_cards_and_no_more_than_they_have()
    {
        var results = Settle((0, 5000), (7, 5000), (10, 5000), (13, 5000));

        // 7 x 1, 10 x 3 and 13 x 4 cards at 100 each, but the last has only 5000.
        Assert.Equal([8700, -700, -3000, -5000], results.Select(result => result.Amount));
        Assert.Equal([89, -7, -30, -52], results.Select(result => result.Score));
        Assert.Equal([0, 0, 3, 4], results.Select(result => result.Multiplier));
        // The winner leaves 5 % to the house and 1 % to the association.
        Assert.Equal([5000 + 8700 - 435 - 87, 4300, 2000, 0], results.Select(result => result.Guest.Info.Money));
    }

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
        (guest.Info.Lv, guest.Info.Exp, guest.Info.TotalTrophyNum) = (level, experience, trophies);

        var result = Settlement.Settle([(guest, Hand(cardsLeft))], Settings).Single();

        var info = result.Guest.Info;
        Assert.Equal((newTrophies, cup), (info.TotalTrophyNum, info.TrophyLv));
        Assert.Equal((newLevel, newExperience, reward), (info.Lv, info.Exp, result.LevelReward));
    }

    static IReadOnlyList<GameResult> Settle(params (int CardsLeft, long Money)[] players) =>
        Settlement.Settle([.. players.Select(player => (Guest(player.Money), Hand(player.CardsLeft)))], Settings);

    static Guest Guest(long money) => new(new() { Money = money, Lv = 1 });

    static CardSet Hand(int cards) => new((1UL << cards) - 1);
}
