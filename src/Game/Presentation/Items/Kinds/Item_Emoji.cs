using Game.Data;

namespace Game;

/// <summary>An emoji for the chat.</summary>
public sealed class Item_Emoji : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_EMOJI;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.RoleEmojiTable, item.m_Id);
        (item.m_Name, item.m_Desc, item.m_Icon, item.m_Quality) = (row.emoji, "【表情】" + row.emoji, row.emoji, row.quality);
        item.m_Count = 1;
    }
}
