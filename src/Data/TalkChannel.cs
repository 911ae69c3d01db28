namespace Game.Data;

/// <summary>Where something is said, and who hears it.</summary>
public static class TalkChannel
{
    /// <summary>The card table has no number on the line: what is said there comes with the game.</summary>
    public const int Table = -1;

    /// <summary>What concerns everybody; it comes in a window.</summary>
    public const int Everybody = 1;

    public const int World = 2, Group = 3;

    /// <summary>What the house tells; it runs across the lobby.</summary>
    public const int News = 4;

    public const int Private = 5, Association = 7, AssociationNotice = 8;
}
