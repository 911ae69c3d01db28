namespace Game.Fight;

/// <summary>How the cards are dealt: all of them, to every seat alike. Two players sit opposite each other, and hold no more.</summary>
public static class Deal
{
    public const int Seats = 4, CardsInHand = Card.Count / Seats;
}
