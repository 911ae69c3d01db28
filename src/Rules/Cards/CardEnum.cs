namespace Game.Fight;

/// <summary>A name for every card id: the ace is 1 in its suit, the king 13, and a card seen from behind is 0.</summary>
public enum CardEnum
{
    Back = 0,

    Diamonds1 = 1, Diamonds2 = 2, Diamonds3 = 3, Diamonds4 = 4, Diamonds5 = 5, Diamonds6 = 6, Diamonds7 = 7,
    Diamonds8 = 8, Diamonds9 = 9, Diamonds10 = 10, DiamondsJ = 11, DiamondsQ = 12, DiamondsK = 13,

    Clubs1 = 14, Clubs2 = 15, Clubs3 = 16, Clubs4 = 17, Clubs5 = 18, Clubs6 = 19, Clubs7 = 20,
    Clubs8 = 21, Clubs9 = 22, Clubs10 = 23, ClubsJ = 24, ClubsQ = 25, ClubsK = 26,

    Hearts1 = 27, Hearts2 = 28, Hearts3 = 29, Hearts4 = 30, Hearts5 = 31, Hearts6 = 32, Hearts7 = 33,
    Hearts8 = 34, Hearts9 = 35, Hearts10 = 36, HeartsJ = 37, HeartsQ = 38, HeartsK = 39,

    Spades1 = 40, Spades2 = 41, Spades3 = 42, Spades4 = 43, Spades5 = 44, Spades6 = 45, Spades7 = 46,
    Spades8 = 47, Spades9 = 48, Spades10 = 49, SpadesJ = 50, SpadesQ = 51, SpadesK = 52,
}
