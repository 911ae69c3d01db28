/*
 * Describes furniture from its table row; an id without a row throws in GetTableData, which
 * ItemFactory turns into null.
 */
using Game.Data;

namespace Game;

/// <summary>A piece of furniture of the card table.</summary>
public sealed class Item_Furniture : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_FURNITURE;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.RoleFurnitureTable, item.m_Id);
        item.m_Name = row.name;
        item.m_Desc = row.desc;
        item.m_Icon = row.icon;
        item.m_Quality = row.qulity;
        // Overrides the reward's number before Package makes the label, so 5 still reads "x1".
        item.m_Count = 1;
    }
}
