using Game.Data;
using Practice.Files;

namespace Practice.Dressing;

/// <summary>Adds up the glamour of all the clothes and furniture that a player has, and what gifts have made of them.</summary>
static class Glamour
{
    public static long Of(PlayerMessage.MsgPlayer record, GameTables tables)
    {
        var clothes = tables.Rows<RoleClothingData>();
        var furniture = tables.Rows<RoleFurnitureData>();
        var owned = clothes.Values.Where(row => row.IsFree && row.Fits(record.CreateRoleId)).Select(row => row.id).Union(record.ClothingId)
                .Sum(id => clothes.GetValueOrDefault(id)?.glamour ?? 0)
            + record.FurnitureOwned.Sum(id => furniture.GetValueOrDefault(id)?.glamour ?? 0);
        return Math.Max(0, owned + record.Charm);
    }
}
