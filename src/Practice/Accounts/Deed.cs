namespace Practice.Accounts;

/// <summary>What a player can have done. The first numbers are those by which the tables name what they count.</summary>
public enum Deed
{
    Games = 1,
    Wins = 2,

    /// <summary>Wins by the best group that the winner has laid; the rank is its category.</summary>
    WinsByGroup = 3,

    Companions = 4,
    Level = 5,
    Stars = 6,
    Draws = 7,

    /// <summary>The most gold won in one game, before fees.</summary>
    LargestWin = 8,

    SignIns = 9,
    Gifts = 10,
    TreeEmptied = 11,
    TeaCounterEmptied = 12,
    Pets = 13,
    Garments = 14,
    Association = 15,
    Trophies = 16,
    WinsInARow = 17,
    Phrases = 18,
    PetLevels = 19,

    /// <summary>Invited guests who have reached a level, which is the rank.</summary>
    Guests = 20,

    GamesOfMembers = 21,
    Donations = 22,
    GamesBesideMember = 23,

    /// <summary>The levels above the first of all skill cards together.</summary>
    CardLevels = 24,

    /// <summary>Days on which the player was in the house.</summary>
    Logins = 101,

    Seconds = 102,

    /// <summary>Money, in the unit of the goods' prices.</summary>
    Paid = 103,

    /// <summary>Jewels bought as such: without packs, and without what doubles a first purchase.</summary>
    JewelsBought = 104,

    JewelsSpent = 105,
}
