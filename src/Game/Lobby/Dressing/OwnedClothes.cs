using Game.Data;

namespace Game.Hall;

/// <summary>What hangs in the player's wardrobe: first what everybody has, then what the player has got.</summary>
public static class OwnedClothes
{
    static Table<RoleClothingData> Rows => DataManager.Instance.RoleClothesTable;

    /// <summary>All that a figure can wear. Nobody has anything of their own while their role is being made.</summary>
    public static IEnumerable<RoleClothingData> For(int figure) =>
        Rows.Values.Where(row => row.IsFree).Reverse()
            .Concat(Got.Select(id => Rows.GetValueOrDefault(id)).OfType<RoleClothingData>().Where(row => !row.IsFree))
            .Where(row => row.Fits(figure));

    public static bool Has(int garment) => Got.Contains(garment) || Rows.GetValueOrDefault(garment) is { IsFree: true };

    static IEnumerable<int> Got => LocalPlayerData.player?.ClothingId ?? [];
}
