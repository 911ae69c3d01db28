using Game.Data;
using Game.General;

namespace Game.Hall;

/// <summary>The wardrobe: everything that the player owns for this figure. A tap puts it on or takes it off.</summary>
public sealed class FeaturesMenu(Transform transform) : LabelPage<RoleClothingData>(transform)
{
    protected override IEnumerable<RoleClothingData> RowsOf(int kind) =>
        OwnedClothes.For(CurrentModel.Sex).Where(row => row.type == kind && row.showWay != 0);

    protected override void ShowRow(SceneObject cell, RoleClothingData row)
    {
        ClothCard.Show(cell, row, Room.GetClothData(row.id) != null);
        SetButton(cell, () => OnItemClick(row));
    }

    void OnItemClick(RoleClothingData row)
    {
        if (Room.GetClothData(row.id) == null)
            Room.ModifyClothData(row.type, row.id);
        // Nobody goes bald: hair is only exchanged.
        else if (row.mountpoint != (int)EquipType.Hair)
            Room.DelClothData(row.id);
        RefreshRows();
    }
}
