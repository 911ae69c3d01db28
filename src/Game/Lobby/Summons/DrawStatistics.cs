/*
 * Reports the outcome of one draw, single or tenfold, to SDKMessager and ReviewSystem. Each draw
 * sends the gained items and an event for its kind, and passes on the quality of roles and skill
 * cards; only role draws go on to the detailed recruit event. It keeps no state.
 */
using Game.Data;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>Tells the statistics what draws have brought.</summary>
static class DrawStatistics
{
    /// <param name="price">Gold or jewels, tickets aside.</param>
    public static void Report(bool isTen, bool isRoles, IReadOnlyList<CommonMessage.MsgDropInfo> drops, long price)
    {
        SDKMessager.ResourcesChange(true, false, "扭蛋",
            drops.Select(drop => ItemKit.TranslateItemData(drop.Type, drop.Id, drop.Num, 1, drop.Day)));
        // The pair is matched as roles first, then ten, the reverse of the parameters' order.
        SDKMessager.GameEvent((isRoles, isTen) switch
        {
            (true, false) => SDKEventType.角色單抽,
            (true, true) => SDKEventType.角色十連抽,
            (false, false) => SDKEventType.技能卡單抽,
            (false, true) => SDKEventType.技能卡十連抽,
        });

        // OfType leaves out drops that translate to null, so the loop can read each item's type.
        var items = drops.Select(drop => ItemKit.TranslateItemData(drop.Type, drop.Id, drop.Num, 1, drop.Day)).OfType<GameItemData>();
        foreach (var item in items)
        {
            if (item.m_Type is ItemType.DATA_JSON_TYPE_ROLE or ItemType.DATA_JSON_TYPE_SKILL_CARD)
            {
                ReviewSystem.Instance.SetReviewContidition(
                    item.m_Type == ItemType.DATA_JSON_TYPE_ROLE ? ReviewSystem.ReviewType.Get_Role : ReviewSystem.ReviewType.Get_Skill,
                    ReviewSystem.TriggerValueType.quality, item.m_Quality);
            }
        }

        if (!isRoles)
            return;
        // Whose fragments have come, once for each draw.
        var cards = drops.SelectMany(drop => DataManager.Instance.RoleTable.Values.Where(role => role.suiPianItemId == drop.Id))
            .Select(role => role.id);
        // A single draw sends the bare id of its first drop, so drops must not be empty then; ten
        // draws send their ids as one JSON text.
        SDKMessager.GameEvent(SDKEventType.HERO_RECRUIT, new JObject
        {
            ["HERO_RECRUIT_TYPE"] = isTen ? "十連抽" : "單抽",
            ["HERO_RECRUIT_CARD_ID"] = JsonConvert.SerializeObject(cards),
            ["HERO_RECRUIT_RESOURCE_ID"] = isTen ? JsonConvert.SerializeObject(drops.Select(drop => drop.Id)) : drops[0].Id,
            ["HERO_RECRUIT_PRICE"] = price,
        });
    }
}
