namespace Game.Data;

/// <summary>Marks a number in a notice that stands for words, so that each reader has these in their script.</summary>
public static class NoticeMark
{
    /// <summary>Stands before the number of a group of cards.</summary>
    public const string Group = "[Group]";
}
