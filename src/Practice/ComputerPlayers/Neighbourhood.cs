using Game.Data;
using Practice.Companions;
using Practice.Files;
using Practice.Yard;

namespace Practice.ComputerPlayers;

/// <summary>The regulars of the tea house, who fill the free seats at the card tables: the same faces every evening.</summary>
public sealed class Neighbourhood(Neighbour[] neighbours, Random random)
{
    public IReadOnlyList<Neighbour> All => neighbours;

    /// <summary>Regulars of whom one knows only the names.</summary>
    public static Neighbourhood Of(IEnumerable<string> names, Random random, Func<Neighbour, bool>? isIn = null) =>
        new([.. names.Select((name, number) => new Neighbour(number, name, new(), _ => new(1000, 300) { Level = 20, Gold = 100_000, Trophies = 100 }))], random)
        {
            IsIn = isIn ?? (_ => true),
        };

    public static Neighbourhood Of(GameTables tables, RoleBook book, PetBook pets, Random random, Func<Neighbour, bool> isIn, Func<Neighbour, Career> careerOf)
    {
        // Each has one of the house's companions, and with it the sex of their name.
        var companions = tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create).ToArray();
        var figures = tables.Read<RoleFigureData>().ToDictionary(figure => figure.id);
        var faces = tables.Read<NeighbourData>().ToLookup(face => face.sex);
        int[][] furniture = [.. tables.Read<RoleFurnitureData>().Where(row => row.isValid == 1).GroupBy(row => row.type, row => row.id, (_, pieces) => pieces.ToArray())];
        var places = new Dictionary<int, int>();
        return new([.. tables.Read<RobotNameData>().Select((name, number) =>
        {
            var companion = companions[number % companions.Length];
            var place = places[companion.sex] = places.GetValueOrDefault(companion.sex, -1) + 1;
            var looks = faces.Contains(companion.sex) ? Looks.Of([.. faces[companion.sex]], place) : null;
            return new Neighbour(number, name.surname + name.name, companion, careerOf, looks, figures.GetValueOrDefault(companion.id)?.pet ?? 0, book, pets, furniture);
        })], random)
        {
            IsIn = isIn,
        };
    }

    public Neighbour? Find(string playerId) => Array.Find(neighbours, neighbour => neighbour.Id == playerId);

    /// <summary>Tells who is in the house now. Without it everybody always is.</summary>
    public Func<Neighbour, bool> IsIn { get; init; } = _ => true;

    /// <summary>Asks somebody in the house who plays and looks differently from those that sit at the table already, and can afford it.</summary>
    public Neighbour Invite(IReadOnlyCollection<Neighbour> present, long leastGold)
    {
        var others = neighbours.Where(neighbour => present.All(other => other.Ease != neighbour.Ease)).ToArray();
        if (Array.FindAll(others, neighbour => present.All(other => other.Face != neighbour.Face)) is { Length: > 0 } different)
            others = different;
        var near = others.Where(IsIn).ToArray();
        var asked = near.Where(neighbour => neighbour.Guest.Info.Money >= leastGold).ToArray() is { Length: > 0 } rich ? rich : near.Length > 0 ? near : others;
        return asked[random.Next(asked.Length)];
    }
}
