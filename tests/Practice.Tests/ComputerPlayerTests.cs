using Practice.CardTable;
using Practice.ComputerPlayers;

namespace Practice.Tests;

public class ComputerPlayerTests
{
    [Fact]
    public void Wins_more_than_a_third_against_three_who_take_the_simple_way()
    {
        var random = new Random(1);
        const int games = 1000;

        var wins = Enumerable.Range(0, games).Count(number => Play(random, thinker: number % 4) == number % 4);

        Assert.True(wins > games / 3, $"won {wins} of {games}");
    }

    /// <summary>Plays a whole game and tells who wins.</summary>
    static int Play(Random random, int thinker)
    {
        var game = new CardGame(4, random);
        var players = game.Hands.Select((hand, seat) =>
            new ComputerPlayer(hand, game.WildCards, ease: seat == thinker ? 0 : 1, random)).ToList();
        while (!game.IsOver)
        {
            var play = players[game.Turn].Choose(game.View);
            Assert.Equal(play.ToString(), game.FindPlay(play.Cards)?.ToString());
            game.Play(play);
        }
        return game.Hands.ToList().FindIndex(hand => hand.IsEmpty);
    }
}
