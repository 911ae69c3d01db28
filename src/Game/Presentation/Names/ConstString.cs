namespace Game;

/// <summary>What a chat line begins with when the rest of it is a number and not words.</summary>
public static class ConstString
{
    /// <summary>Before the number of an emoji.</summary>
    public const string emoji = Data.ChatMark.Emoji;

    /// <summary>Before the number of a quick phrase that a role speaks.</summary>
    public const string roleFastSound = Data.ChatMark.Phrase;
}
