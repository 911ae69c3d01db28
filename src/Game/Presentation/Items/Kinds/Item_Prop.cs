using System.Text.Json;
using Game.Data;

namespace Game;

/// <summary>A thing in the bag. A role's fragment shows the role, and so does a pack that lends one for some days.</summary>
public sealed class Item_Prop : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_ITEM;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var row = GetTableData(DataManager.Instance.ItemTable, item.m_Id);
        item.m_Name = row.name;
        item.m_Desc = row.explain;
        item.m_Icon = row.icon;
        item.m_Quality = row.quality;
        item.m_FunType = row.funType;
        item.m_CanUse = row.canUse;
        if (DataManager.Instance.RoleTable.Values.FirstOrDefault(role => role.suiPianItemId == row.id) is { } whole)
        {
            (item.m_Icon, item.m_Quality) = (HeadOf(whole.id), whole.quality);
            item.m_SuiPian = "suipian_" + Tool.Quality2String(whole.quality);
        }
        if (row.funType == ItemFunction.Full)
            ShowLentRole(item, row.funScript);
    }

    /// <summary>A pack whose script makes no sense is a pack all the same.</summary>
    static void ShowLentRole(GameItemData item, string funScript)
    {
        try
        {
            using var script = JsonDocument.Parse(funScript);
            if (Reward.ReadAll(script.RootElement.GetProperty("gift")[0]) is [{ Type: ItemType.DATA_JSON_TYPE_ROLE, Day: >= 1 } role])
                (item.m_Icon, item.m_Day) = (HeadOf(role.Id), role.Day);
        }
        catch (Exception unreadable)
            when (unreadable is JsonException or KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException)
        {
            Log.Warning($"the script of item {item.m_Id} can't be read: {unreadable.Message}");
        }
    }

    static string HeadOf(int roleId) => $"HeadIMG_{roleId}";
}
