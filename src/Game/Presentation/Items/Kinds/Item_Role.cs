/*
 * Describes a companion from its role row, with a portrait named after the role's id, as
 * "HeadIMG_12" for 12.
 */
using Game.Data;

namespace Game;

/// <summary>A companion, for good or for some days.</summary>
public sealed class Item_Role : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_ROLE;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var role = GetTableData(DataManager.Instance.RoleTable, item.m_Id);
        item.m_Name = role.name;
        item.m_Desc = role.introduce;
        item.m_Icon = $"HeadIMG_{role.id}";
        item.m_Quality = role.quality;
        // Above 0 it makes ItemKit show the days on the cell.
        item.m_Day = day;
    }

    /// <summary>
    /// Empty, so m_Info carries neither count nor days.
    /// </summary>
    protected override string Label(GameItemData item) => "";
}
