/*
 * Checks how ComputerPlayer chooses, once by results and once by position. Play runs whole games
 * with one seat of ease 0 against three of ease 1, and the first test counts how often that seat
 * wins. The theory builds a CardGame from written hands, replays the plays of a row and compares
 * the next choice with the expected cards.
 */
using Game.Fight;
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

        // The thinker moves one seat on with each game, so each seat has it 250 times and no
        // seat's advantage decides the result. A fair share would be 250 wins; at least 334 are
        // asked for.
        var wins = Enumerable.Range(0, games).Count(number => Play(random, thinker: number % 4) == number % 4);

        Assert.True(wins > games / 3, $"won {wins} of {games}");
    }

    /// <summary>The deeper thinker and the one who takes the simple way play alike.</summary>
    /// <param name="hands">Of which the first holds the lowest card.</param>
    /// <param name="plays">What has been laid, "-" for a pass.</param>
    [Theory]
    [InlineData("the next one has one card", false, "♦3 ♣K ♥K, ♦5 ♣J ♠A, ♥7, ♣8 ♣9", "♦3", "♠A")]
    [InlineData("somebody has one card", false, "♦3 ♣9 ♥K, ♦5 ♣J, ♥7, ♣8 ♣10", "♦3, -, -, -", "♥K")]
    [InlineData("somebody has one card, and there is a pair", false, "♦3 ♣9 ♥9 ♠A, ♦5 ♣J, ♥7, ♣8 ♣10", "♦3, -, -, -", "♣9 ♥9")]
    [InlineData("the group is the partner's", true, "♦3 ♣K ♥K, ♦5 ♣J, ♣6 ♥Q, ♣8 ♣9", "♦3, -", "")]
    [InlineData("the group is the partner's, and the next one has one card", true, "♦3 ♣K ♥K, ♦5 ♣J, ♣6 ♥Q, ♣8", "♦3, -", "♥Q")]
    [InlineData("the group is the partner's, and the game can be won", true, "♦3 ♣K ♥K, ♦5 ♣J, ♣6, ♣8 ♣9", "♦3, -", "♣6")]
    [InlineData("the partner has one card", true, "♦3 ♣9 ♥K, ♦5 ♣J, ♥7, ♣8 ♣10", "♦3, -, -, -", "♣9")]
    public void Keeps_others_from_going_out_but_not_the_partner(string situation, bool hasPairs, string hands, string plays, string answer)
    {
        foreach (var ease in new[] { 0, 1 })
        {
            var game = new CardGame([.. hands.Split(", ").Select(CardText.Read)], wildCard: CardText.Read("♠4")) { HasPairs = hasPairs };
            // A dash becomes an empty text, which is played as a pass. After "♦3, -, -, -" the
            // turn is back at the first hand, which then leads freely.
            foreach (var play in plays.Split(", "))
                game.Play(game.FindPlay(CardText.Read(play.Replace("-", "")))!);

            var choice = new ComputerPlayer(game.Hands[game.Turn], game.WildCards, ease, new(1)).Choose(game.View);

            Assert.True(choice.Cards == CardText.Read(answer), $"When {situation}, somebody with ease {ease} plays {choice}");
        }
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
            // The game must recognise the chosen cards as the same play before they are laid; an
            // unknown play gives null and fails here.
            Assert.Equal(play.ToString(), game.FindPlay(play.Cards)?.ToString());
            game.Play(play);
        }
        return game.Hands.ToList().FindIndex(hand => hand.IsEmpty);
    }
}
