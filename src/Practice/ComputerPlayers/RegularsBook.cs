using Game.Data;
using Practice.Companions;
using Practice.Files;
using Practice.Yard;

namespace Practice.ComputerPlayers;

/// <summary>The regulars of the tea house, who fill the free seats at the card tables: the same faces every evening.</summary>
public sealed class RegularsBook(Regular[] regulars, Random random)
{
    public IReadOnlyList<Regular> All => regulars;

    /// <summary>Regulars of whom one knows only the names.</summary>
    public static RegularsBook Of(
        IEnumerable<string> names, Random random, Func<Regular, bool>? isIn = null,
        Func<Regular, bool>? isFree = null, Func<Regular, long>? goldOf = null) =>
        new([.. names.Select((name, number) => new Regular(number, name, new(), regular =>
            new(1000, 300) { Level = 20, Gold = goldOf?.Invoke(regular) ?? 100_000, Trophies = 100 }))], random)
        {
            IsIn = isIn ?? (_ => true),
            IsFree = isFree ?? (_ => true),
        };

    public static RegularsBook Of(GameTables tables, RoleBook book, PetBook pets, Random random,
        Func<Regular, bool> isIn, Func<Regular, bool> isFree, Func<Regular, Career> careerOf)
    {
        // Each has one of the house's companions, and with it the sex of their name.
        var companions = tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create).ToArray();
        var figures = tables.Read<RoleFigureData>().ToDictionary(figure => figure.id);
        var faces = tables.Read<RegularData>().ToLookup(face => face.sex);
        int[][] furniture = [.. tables.Read<RoleFurnitureData>()
            .Where(row => row.isValid == 1)
            .GroupBy(row => row.type, row => row.id, (_, pieces) => pieces.ToArray())];

        var places = new Dictionary<int, int>();
        return new([.. tables.Read<RobotNameData>().Select((name, number) =>
        {
            var companion = companions[number % companions.Length];
            var place = places[companion.sex] = places.GetValueOrDefault(companion.sex, -1) + 1;
            var looks = faces.Contains(companion.sex) ? Looks.Of([.. faces[companion.sex]], place) : null;
            return new Regular(
                number, name.surname + name.name, companion, careerOf, looks,
                figures.GetValueOrDefault(companion.id)?.pet ?? 0, book, pets, furniture);
        })], random)
        {
            IsIn = isIn,
            IsFree = isFree,
        };
    }

    public Regular? Find(string playerId) => Array.Find(regulars, regular => regular.Id == playerId);

    /// <summary>Tells who is in the house now. Without it everybody always is.</summary>
    public Func<Regular, bool> IsIn { get; init; } = _ => true;

    /// <summary>Tells who has neither a seat nor a partner. Without it everybody always is free.</summary>
    public Func<Regular, bool> IsFree { get; init; } = _ => true;

    public bool CanCome(Regular regular) => IsIn(regular) && IsFree(regular);

    /// <summary>
    /// Asks somebody who plays differently from those at the table,
    /// and if possible looks differently, is in the house, has time and can afford it.
    /// </summary>
    public Regular Invite(IReadOnlyCollection<Regular> present, long leastGold)
    {
        var asked = Array.FindAll(regulars, regular => present.All(other => other.Ease != regular.Ease));
        Func<Regular, bool>[] wishes =
        [
            regular => present.All(other => other.Face != regular.Face),
            IsIn,
            IsFree,
            regular => regular.Guest.Info.Money >= leastGold,
        ];
        foreach (var wish in wishes)
        {
            if (asked.Where(wish).ToArray() is { Length: > 0 } fitting)
                asked = fitting;
        }
        return asked[random.Next(asked.Length)];
    }
}
