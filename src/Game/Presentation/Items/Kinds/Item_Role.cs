using Game.Data;

namespace Game;

/// <summary>A companion, for good or for some days.</summary>
public sealed class Item_Role : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_ROLE;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var role = GetTableData(DataManager.Instance.RoleTable, item.m_Id);
        (item.m_Name, item.m_Desc, item.m_Icon, item.m_Quality) = (role.name, role.introduce, $"HeadIMG_{role.id}", role.quality);
        item.m_Day = day;
    }

    protected override string Label(GameItemData item) => "";
}
