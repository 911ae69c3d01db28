using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Dressing;

/// <summary>Knows what regulars wish for. It follows from their number, and from what a player has given them.</summary>
sealed class RegularsWishes(HallLoop hall)
{
    /// <summary>So long a granted wish stands there; then there is something new.</summary>
    static readonly TimeSpan joy = TimeSpan.FromDays(7);

    readonly Dictionary<string, (int, IReadOnlyList<RoleClothingData>)> known = [];

    /// <summary>The wishes of somebody, as one player sees them.</summary>
    public IEnumerable<PlayerMessage.MsgWishData> Of(Regular regular, Player viewer)
    {
        var (count, wanted) = GarmentsFor(regular);
        var given = viewer.State<GivenGarments>().GetValueOrDefault(regular.Id, []);
        for (var place = 0; place < count; place++)
        {
            var next = wanted.Where((_, turn) => turn % count == place)
                .FirstOrDefault(row => !given.TryGetValue(row.id, out var present) || hall.Now < present.Time + joy.TotalMilliseconds);
            if (next == null)
                continue;
            yield return new() { Pos = place + 1, ClothingId = next.id, PlayerId = given.ContainsKey(next.id) ? viewer.Id : "" };
        }
    }

    /// <summary>
    /// How many wishes somebody has at a time, and all that they would like, in order.
    /// Lists of friends ask for sixty of them at once.
    /// </summary>
    (int Count, IReadOnlyList<RoleClothingData> Garments) GarmentsFor(Regular regular)
    {
        if (known.TryGetValue(regular.Id, out var wanted))
            return wanted;
        var nature = new Random(regular.Number + 3000);
        return known[regular.Id] = (nature.Next(1, WishList.Places + 1), [.. hall.Tables.Rows<RoleClothingData>().Values
            .Where(row => row.CanBeGiven && row.Fits(regular.Guest.Info.CreateRoleId) && !Wears(regular, row))
            .OrderBy(_ => nature.Next())]);
    }

    public static bool Wears(Regular regular, RoleClothingData garment) =>
        regular.Guest.Info.CreateRoleClothing.Any(worn => worn.Id == garment.id);
}
