namespace Practice.Contests;

/// <summary>A player's games of the last seven days where skills decide.</summary>
public sealed class FastGames : List<FastGames.Game>
{
    static readonly long week = (long)TimeSpan.FromDays(7).TotalMilliseconds;

    public void Note(long end, bool hasWon)
    {
        RemoveAll(game => game.End <= end - week);
        Add(new(end, hasWon));
    }

    /// <param name="End">In Unix milliseconds.</param>
    public readonly record struct Game(long End, bool HasWon);
}
