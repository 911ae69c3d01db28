namespace Game.Data;

/// <summary>The kinds of missions.</summary>
public static class MissionType
{
    /// <summary>A step of a road on which one mission leads to the next.</summary>
    public const int Long = 1;

    public const int OfDay = 2;

    /// <summary>About guests whom the player has invited.</summary>
    public const int OfGuests = 3;

    public const int OfWeek = 5, OfAssociation = 6;
}
