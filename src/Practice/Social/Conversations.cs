namespace Practice.Social;

/// <summary>What a player and others have said to each other alone, by the other one's id.</summary>
public sealed class Conversations : Dictionary<string, List<Conversations.Line>>
{
    public const int Longest = 100;

    /// <summary>Strangers could fill the house with their words.</summary>
    const int MostTalks = 200;

    public void Add(string otherId, Line line)
    {
        if (!TryGetValue(otherId, out var lines))
            this[otherId] = lines = [];
        lines.Add(line);
        if (lines.Count > Longest)
            lines.RemoveAt(0);
        if (Count > MostTalks)
            Remove(this.MinBy(talk => talk.Value[^1].Time).Key);
    }

    /// <param name="Time">In Unix milliseconds.</param>
    /// <param name="IsOwn">Whether the player has said it.</param>
    public sealed record Line(long Time, bool IsOwn, string Words);
}
