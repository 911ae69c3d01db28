using Game.Data;

namespace Practice.ComputerPlayers;

/// <summary>The regulars of the tea house, who fill the free seats at the card tables: the same faces every evening.</summary>
public sealed class Neighbourhood(IReadOnlyList<string> names, IReadOnlyList<RoleData> faces, Random random)
{
    readonly Neighbour[] _neighbours = [.. names.Select((name, number) => new Neighbour(number, name, faces[number % faces.Count]))];

    /// <summary>Asks somebody who plays differently from those that sit at the table already.</summary>
    public Neighbour Invite(IReadOnlyCollection<Neighbour> present)
    {
        var others = _neighbours.Where(neighbour => present.All(other => other.Ease != neighbour.Ease)).ToArray();
        return others[random.Next(others.Length)];
    }
}
