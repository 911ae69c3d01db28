namespace Game.Data;

/// <summary>What a line of the talk begins with when the rest of it is a number and not words.</summary>
public static class ChatMark
{
    public const string Emoji = "[emoji]";

    /// <summary>Before the number of a phrase that a role speaks.</summary>
    public const string Phrase = "[RoleFastSound]";
}
