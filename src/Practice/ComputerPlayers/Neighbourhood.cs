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
    public static Neighbourhood Of(IEnumerable<string> names, Random random, Func<Neighbour, bool>? isIn = null, Func<Neighbour, bool>? isFree = null) =>
        new([.. names.Select((name, number) => new Neighbour(number, name, new(), _ => new(1000, 300) { Level = 20, Gold = 100_000, Trophies = 100 }))], random)
        {
            IsIn = isIn ?? (_ => true),
            IsFree = isFree ?? (_ => true),
        };

    public static Neighbourhood Of(GameTables tables, RoleBook book, PetBook pets, Random random,
        Func<Neighbour, bool> isIn, Func<Neighbour, bool> isFree, Func<Neighbour, Career> careerOf)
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
            IsFree = isFree,
        };
    }

    public Neighbour? Find(string playerId) => Array.Find(neighbours, neighbour => neighbour.Id == playerId);

    /// <summary>Tells who is in the house now. Without it everybody always is.</summary>
    public Func<Neighbour, bool> IsIn { get; init; } = _ => true;

    /// <summary>Tells who has neither a seat nor a partner. Without it everybody always is free.</summary>
    public Func<Neighbour, bool> IsFree { get; init; } = _ => true;

    public bool CanCome(Neighbour regular) => IsIn(regular) && IsFree(regular);

    /// <summary>Asks somebody who plays differently from those at the table, and if possible looks differently, is in the house, has time and can afford it.</summary>
    public Neighbour Invite(IReadOnlyCollection<Neighbour> present, long leastGold)
    {
        var asked = Array.FindAll(neighbours, neighbour => present.All(other => other.Ease != neighbour.Ease));
        Func<Neighbour, bool>[] wishes = [neighbour => present.All(other => other.Face != neighbour.Face), IsIn, IsFree, neighbour => neighbour.Guest.Info.Money >= leastGold];
        foreach (var wish in wishes)
        {
            if (asked.Where(wish).ToArray() is { Length: > 0 } fitting)
                asked = fitting;
        }
        return asked[random.Next(asked.Length)];
    }
}
