/*
 * Describes a chat emoji from its table row, where one value, emoji, serves as both name and
 * picture key.
 */
using Game.Data;

namespace Game;

/// <summary>An emoji for the chat.</summary>
public sealed class Item_Emoji : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_EMOJI;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.RoleEmojiTable, item.m_Id);
        item.m_Name = row.emoji;
        item.m_Desc = "【表情】" + row.emoji;
        item.m_Icon = row.emoji;
        item.m_Quality = row.quality;
        // Replaces the count that was asked for, so the label is "x1".
        item.m_Count = 1;
    }
}
