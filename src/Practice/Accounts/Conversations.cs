namespace Practice.Accounts;

/// <summary>What a player and others have said to each other alone, by the other one's id.</summary>
public sealed class Conversations : Dictionary<string, List<Conversations.Line>>
{
    const int Longest = 100;

    public void Add(string otherId, Line line)
    {
        if (!TryGetValue(otherId, out var lines))
            this[otherId] = lines = [];
        lines.Add(line);
        if (lines.Count > Longest)
            lines.RemoveAt(0);
    }

    /// <param name="Time">In Unix milliseconds.</param>
    /// <param name="IsOwn">Whether the player has said it.</param>
    public sealed record Line(long Time, bool IsOwn, string Words);
}
