/*
 * Describes a pet egg from ItemTable, the table that Item_Prop reads too, but leaves m_FunType and
 * m_CanUse at 0.
 */
using Game.Data;

namespace Game;

/// <summary>A pet that has yet to hatch.</summary>
public sealed class Item_PetEgg : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_PET_EGG;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.ItemTable, item.m_Id);
        item.m_Name = row.name;
        item.m_Desc = row.explain;
        item.m_Icon = row.icon;
        item.m_Quality = row.quality;
        // One record stands for one egg, whatever number was given.
        item.m_Count = 1;
    }
}
