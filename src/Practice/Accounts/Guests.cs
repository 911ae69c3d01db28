namespace Practice.Accounts;

/// <summary>Whom a player has brought to the house by their invitation code, and what they have got for it.</summary>
public sealed class Guests
{
    /// <summary>The midnight of the player's first day, in Unix milliseconds.</summary>
    public long FirstDay { get; set; }

    /// <summary>Players who have entered the code. The regulars who do so follow from the calendar.</summary>
    public List<string> Players { get; set; } = [];

    /// <summary>For how many guests each reward has been taken, by its row.</summary>
    public Dictionary<int, int> Rewarded { get; set; } = [];

    /// <summary>Whether the player has entered somebody's code.</summary>
    public bool IsGuest { get; set; }
}
