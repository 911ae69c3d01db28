using Game.Data;
using Practice.Companions;
using Practice.Files;
using Practice.Yard;

namespace Practice.ComputerPlayers;

/// <summary>The regulars of the tea house, who fill the free seats at the card tables: the same faces every evening.</summary>
/// <param name="looks">How the figures of the faces look.</param>
/// <param name="book">Tells their skills; without it they have none.</param>
/// <param name="pets">Tells of their pets; without it these are there to look at.</param>
/// <param name="furniture">The furniture of the house, each kind for itself.</param>
/// <param name="careerOf">Tells what somebody's evenings have made of them. Without it all are alike.</param>
public sealed class Neighbourhood(IReadOnlyList<string> names, IReadOnlyList<RoleData> faces, Random random, IReadOnlyList<RoleFigureData>? looks = null, RoleBook? book = null,
    PetBook? pets = null, IReadOnlyList<int[]>? furniture = null, Func<Neighbour, Career>? careerOf = null)
{
    static readonly Career usual = new(1000, 300) { Level = 20, Gold = 100_000, Trophies = 100 };

    readonly Neighbour[] neighbours = [.. names.Select((name, number) =>
    {
        var face = faces[number % faces.Count];
        return new Neighbour(number, name, face, careerOf ?? (_ => usual), looks?.FirstOrDefault(figure => figure.id == face.id), book, pets, furniture);
    })];

    public IReadOnlyList<Neighbour> All => neighbours;

    public static Neighbourhood Of(GameTables tables, RoleBook book, PetBook pets, Random random, Func<Neighbour, bool> isIn, Func<Neighbour, Career> careerOf)
    {
        var names = tables.Read<RobotNameData>().Select(name => name.surname + name.name);
        var companions = tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create);
        return new([.. names], [.. companions], random, tables.Read<RoleFigureData>(), book, pets,
            [.. tables.Read<RoleFurnitureData>().Where(row => row.isValid == 1).GroupBy(row => row.type, row => row.id, (_, pieces) => pieces.ToArray())], careerOf)
        {
            IsIn = isIn,
        };
    }

    public Neighbour? Find(string playerId) => Array.Find(neighbours, neighbour => neighbour.Id == playerId);

    /// <summary>Tells who is in the house now. Without it everybody always is.</summary>
    public Func<Neighbour, bool> IsIn { get; init; } = _ => true;

    /// <summary>Asks somebody in the house who plays differently from those that sit at the table already, and can afford it.</summary>
    public Neighbour Invite(IReadOnlyCollection<Neighbour> present, long leastGold)
    {
        var others = neighbours.Where(neighbour => present.All(other => other.Ease != neighbour.Ease)).ToArray();
        var near = others.Where(IsIn).ToArray();
        var asked = near.Where(neighbour => neighbour.Guest.Info.Money >= leastGold).ToArray() is { Length: > 0 } rich ? rich : near.Length > 0 ? near : others;
        return asked[random.Next(asked.Length)];
    }
}
