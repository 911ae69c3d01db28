using Game.Data;

namespace Game;

/// <summary>A frame for the portrait, for good or for some days.</summary>
public sealed class Item_HeadBox : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_HEAD_BOX;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.HeadBoxTable, item.m_Id);
        item.m_Name = row.name;
        item.m_Desc = row.desc;
        item.m_Icon = row.emoji;
        item.m_Quality = row.qulity;
        item.m_Count = 1;
        item.m_Day = day;
    }
}
