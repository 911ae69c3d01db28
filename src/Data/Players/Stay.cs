namespace Game.Data;

/// <summary>How long companions, frames and furniture stay with a player.</summary>
public static class Stay
{
    /// <summary>In place of an end, or of a number of days. Without its sign it is the latest end of all.</summary>
    public const int ForGood = -1;
}
