namespace Game.Data;

/// <summary>What tells a number in a notice from others like it, so that each reader has its words in their script.</summary>
public static class NoticeMark
{
    /// <summary>Stands before the number of a group of cards.</summary>
    public const string Group = "[Group]";
}
