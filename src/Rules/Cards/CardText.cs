/*
 * Turns words parted by spaces into a CardSet, so order and repeats are lost; a word that is no
 * card throws.
 */
namespace Game.Fight;

/// <summary>Reads cards as people write them: "♦3 ♠10 ♥Q".</summary>
public static class CardText
{
    /// <summary>
    /// Signs and ranks stand in the order of the ids: ♥Q has places 2 and 11, giving 2 * 13 + 11 +
    /// 1 = 38.
    /// </summary>
    const string Suits = "♦♣♥♠";

    static readonly string[] ranks = ["A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"];

    public static CardSet Read(string text) => CardSet.Of(text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ReadCard));

    static Card ReadCard(string word)
    {
        var (suit, rank) = (Suits.IndexOf(word[0]), Array.IndexOf(ranks, word[1..]));
        return suit >= 0 && rank >= 0
            ? CardController.Instance.Get(suit * Card.Ranks + rank + 1)
            : throw new FormatException($"\"{word}\" is no card");
    }
}
