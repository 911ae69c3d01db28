using Game;
using Game.Fight;

namespace Battle.Tests;

public class WholeGamesTests : BattleTest
{
    int settled;

    /// <summary>In the second mode three cards of each hand go to the next player before the first turn.</summary>
    [Theory]
    [InlineData(PlayType.Gold, 500)]
    [InlineData(PlayType.SuperP4JdFight, 100)]
    public void Controller_and_table_agree_from_turn_to_turn(PlayType playType, int games)
    {
        SitDown(playType);
        for (var game = 1; game <= games; game++)
        {
            RunUntil(() => settled == game);
            Assert.Equal((false, Money), (Controller.IsGamePlaying, LocalPlayerData.money));
            GetReady();
        }
    }

    protected override void OnGameEvent(GameEventType type, object? news)
    {
        if (type is GameEventType.OnMoPaiDaPai or GameEventType.OnMoPaiDaPaiOther)
            AssertSameGame();
        if (type == GameEventType.OnResult)
            settled++;
    }

    void AssertSameGame()
    {
        var (table, client) = (AskForGame(), Controller.paiJuInfo!);
        if (client.NowDaPaiPlayerId != Id)
        {
            // What lies on the table matters only to whoever has to beat it.
            table.CurrentCardCategory = client.CurrentCardCategory;
            table.CurrentUsedCards.Clear();
            table.CurrentUsedCards.Add(client.CurrentUsedCards);
        }
        Assert.Equal(table, client);
    }
}
