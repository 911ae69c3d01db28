using Game.Data;

namespace Game;

/// <summary>A pet of a kind, at a level.</summary>
public sealed class Item_PetID : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_PET_ID;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var pet = GetTableData(DataManager.Instance.PetTable, item.m_Id);
        // Cells show pets one rank above their own.
        item.m_Name = pet.name;
        item.m_Desc = pet.desc;
        item.m_Icon = pet.icon;
        item.m_Quality = pet.quality + 1;
        item.m_Lv = lv;
    }

    protected override string Label(GameItemData item) => $"Lv.{item.m_Lv}";
}
