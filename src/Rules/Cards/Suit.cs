namespace Game.Fight;

/// <summary>The suits, lowest first.</summary>
public enum Suit
{
    Diamonds = 1,
    Clubs = 2,
    Hearts = 3,
    Spades = 4,
}
