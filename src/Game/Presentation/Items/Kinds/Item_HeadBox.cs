using Game.Data;

namespace Game;

/// <summary>A frame for the portrait, for good or for some days.</summary>
public sealed class Item_HeadBox : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_HEAD_BOX;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.HeadBoxTable, item.m_Id);
        (item.m_Name, item.m_Desc, item.m_Icon, item.m_Quality) = (row.name, row.desc, row.emoji, row.qulity);
        (item.m_Count, item.m_Day) = (1, day);
    }
}
