using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>Who sits down together: people, who come one after the other, and regulars whom they bring along.</summary>
sealed class Party(IReadOnlyList<string> people, IReadOnlyList<Regular> regulars)
{
    /// <summary>How long the first waits for the others.</summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(10);

    readonly HashSet<string> present = [];

    public IReadOnlyList<string> People => people;

    public IReadOnlyList<Regular> Regulars => regulars;

    public bool IsComplete => present.Count == people.Count;

    /// <summary>When the party breaks up unless everybody has come.</summary>
    public DateTimeOffset? End { get; private set; }

    public void Welcome(string playerId, DateTimeOffset now)
    {
        present.Add(playerId);
        End ??= now + patience;
    }
}
