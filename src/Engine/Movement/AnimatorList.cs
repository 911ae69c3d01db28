namespace Ginkgo;

/// <summary>All that play clips and are shown; they move together, once a frame.</summary>
public sealed class AnimatorList
{
    readonly List<ClipPlayer> players = [];

    internal void Add(ClipPlayer player) => players.Add(player);

    internal void Remove(ClipPlayer player) => players.Remove(player);

    internal void Run()
    {
        // A clip may switch objects off, and those that play on them too.
        for (var i = players.Count - 1; i >= 0; i--)
        {
            if (i < players.Count && players[i].Enabled)
                Guard.Run(players[i], static player => player.Advance(Scene.Current.Time.Delta));
        }
    }
}
