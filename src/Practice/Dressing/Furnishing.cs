using Game.Data;
using Practice.Files;

namespace Practice.Dressing;

/// <summary>Looks after the furniture that players bring to the card table: one piece of each kind is in use.</summary>
sealed class Furnishing(GameTables tables)
{
    /// <summary>A table for some days, as a taste of what there is to win.</summary>
    const int Taster = 102;

    static readonly TimeSpan tasterTime = TimeSpan.FromDays(3);

    IEnumerable<RoleFurnitureData> HousePieces => tables.Rows<RoleFurnitureData>().Values.Where(row => row is { isValid: 1, isDefault: 1 });

    public static bool IsHeldForGood(PlayerMessage.MsgPlayer record, int id) =>
        record.Furnitures.Any(piece => piece.Id == id && piece.LastTime == Stay.ForGood);

    public static void Add(PlayerMessage.MsgPlayer record, int id, long end = Stay.ForGood)
    {
        if (!record.FurnitureOwned.Contains(id))
            record.FurnitureOwned.Add(id);
        if (record.Furnitures.FirstOrDefault(piece => piece.Id == id) is { } held)
            held.LastTime = end;
        else
            record.Furnitures.Add(new PlayerMessage.MsgFurniture { Id = id, LastTime = end });
    }

    /// <summary>When the next piece runs out; none of those that stay.</summary>
    public static long? NextEnd(PlayerMessage.MsgPlayer record) =>
        record.Furnitures.Where(piece => piece.LastTime != Stay.ForGood).Min(piece => (long?)piece.LastTime);

    /// <summary>Gives a newcomer the pieces of the house, and takes away what has run out.</summary>
    public void Tidy(PlayerMessage.MsgPlayer record, long now)
    {
        if (record.FurnitureOwned.Count == 0)
            Add(record, Taster, now + (long)tasterTime.TotalMilliseconds);
        foreach (var piece in HousePieces.Where(piece => !record.FurnitureOwned.Contains(piece.id)))
            Add(record, piece.id);
        foreach (var ended in record.Furnitures.Where(piece => piece.LastTime != Stay.ForGood && piece.LastTime <= now).ToList())
        {
            record.Furnitures.Remove(ended);
            record.FurnitureOwned.Remove(ended.Id);
            record.FurnitureUsed.Remove(ended.Id);
        }
        Use(record, [.. record.FurnitureUsed]);
    }

    /// <summary>Whether a player could use these pieces together.</summary>
    public bool AreUsable(PlayerMessage.MsgPlayer record, IReadOnlyList<int> pieces) =>
        pieces.All(record.FurnitureOwned.Contains) && pieces.DistinctBy(KindOf).Count() == pieces.Count;

    /// <summary>Puts pieces in use; where none of a kind is among them, the house's own serves.</summary>
    public void Use(PlayerMessage.MsgPlayer record, IReadOnlyList<int> pieces)
    {
        var kinds = pieces.Select(KindOf).ToHashSet();
        record.FurnitureUsed.Clear();
        record.FurnitureUsed.AddRange(pieces.Concat(HousePieces.Where(piece => !kinds.Contains(piece.type)).Select(piece => piece.id)));
    }

    int KindOf(int id) => tables.Rows<RoleFurnitureData>().GetValueOrDefault(id)?.type ?? 0;
}
