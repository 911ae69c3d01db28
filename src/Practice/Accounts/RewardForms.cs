using System.Text.Json;
using Game.Data;

namespace Practice.Accounts;

/// <summary>Puts rewards into the forms in which answers name them.</summary>
public static class RewardForms
{
    /// <summary>As the tables hold them.</summary>
    public static string ToJson(this IEnumerable<Reward> rewards) => JsonSerializer.Serialize(
        rewards.Select(reward => new { type = reward.Type, id = reward.Id, num = reward.Num, lv = reward.Lv, day = reward.Day }));

    public static IEnumerable<CommonMessage.MsgDropInfo> ToDropInfos(this IEnumerable<Reward> rewards) =>
        rewards.Select(reward => new CommonMessage.MsgDropInfo { Type = reward.Type, Id = reward.Id, Num = reward.Num, Day = reward.Day });

    public static IEnumerable<SubGoodsMessage.ItemMsgData> ToItems(this IEnumerable<Reward> rewards) =>
        rewards.Select(reward => new SubGoodsMessage.ItemMsgData { Type = reward.Type, Id = reward.Id, Num = reward.Num });

    /// <summary>Names things by their id alone, currencies by their type; of cards the number tells the level.</summary>
    public static IEnumerable<ItemMessage.MsgItemData> ToItemData(this IEnumerable<Reward> rewards) =>
        rewards.Select(reward => new ItemMessage.MsgItemData
        {
            ItemId = reward.Id,
            ItemNum = reward.Type == ItemType.DATA_JSON_TYPE_SKILL_CARD ? reward.Lv : reward.Num,
        });
}
