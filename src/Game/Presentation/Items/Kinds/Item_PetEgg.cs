using Game.Data;

namespace Game;

/// <summary>A pet that has yet to hatch.</summary>
public sealed class Item_PetEgg : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_PET_EGG;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.ItemTable, item.m_Id);
        (item.m_Name, item.m_Desc, item.m_Icon, item.m_Quality) = (row.name, row.explain, row.icon, row.quality);
        item.m_Count = 1;
    }
}
