/*
 * Fills an item's name, description, icon and quality from the clothes table row found by its id;
 * level and day play no part.
 */
using Game.Data;

namespace Game;

/// <summary>A garment.</summary>
public sealed class Item_RoleClothing : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_CLOTHING;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.RoleClothesTable, item.m_Id);
        item.m_Name = row.name;
        item.m_Desc = row.desc;
        item.m_Icon = row.emoji;
        item.m_Quality = row.qulity;
    }
}
