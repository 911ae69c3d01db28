/*
 * Picks default garments from the clothing table by sex: one method returns them all, the other
 * repairs a given outfit place by place, going by the mountpoint in each garment's row.
 */
using Game.Data;

namespace Game.General;

/// <summary>What everybody has from the start, and what nobody can be without.</summary>
static class FirstClothes
{
    static readonly EquipType[] necessary =
    [
        EquipType.Hair, EquipType.EyeBrow_L, EquipType.EyeBrow_R, EquipType.Eye_L, EquipType.Eye_R,
        EquipType.Pupil_L, EquipType.Pupil_R, EquipType.Cheek_L, EquipType.Cheek_R, EquipType.Mouth,
    ];

    static Table<RoleClothingData> Rows => DataManager.Instance.RoleClothesTable;

    public static ClothMsg[] Of(int sex) =>
        [.. Rows.Values.Where(row => row.isDefault == 1 && row.Fits(sex)).Select(row => new ClothMsg(row.type, row.id))];

    /// <summary>Drops what the table doesn't know, and fills the places that are never empty.</summary>
    public static ClothMsg[] Complete(ClothMsg[] clothes, int sex)
    {
        // The lookups by id in the loop rely on this filter: an unknown id would throw there.
        var complete = clothes.Where(cloth => Rows.ContainsKey(cloth.Id)).ToList();
        foreach (var slot in necessary)
        {
            var worn = complete.Find(cloth => Rows[cloth.Id].mountpoint == (int)slot);
            // The sex applies to both cheeks, since "or" joins only the patterns. A man's cheek is
            // taken off, and with none worn, removing null changes nothing.
            if (sex == Gender.Man && slot is EquipType.Cheek_L or EquipType.Cheek_R)
            {
                complete.Remove(worn!);
            }
            else if (worn == null)
            {
                // The first fitting default in the table wins; without one the place stays empty.
                var row = Rows.Values.FirstOrDefault(row => row.isDefault == 1 && row.mountpoint == (int)slot && row.Fits(sex));
                if (row == null)
                    Log.Error("Cloth Not Exist.");
                else
                    complete.Add(new(row.type, row.id));
            }
        }
        return [.. complete];
    }
}
