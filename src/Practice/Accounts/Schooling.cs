namespace Practice.Accounts;

/// <summary>What a player has been taught.</summary>
public sealed class Schooling
{
    /// <summary>Whether the player has played the game that explains itself.</summary>
    public bool HasHadLesson { get; set; }
}
