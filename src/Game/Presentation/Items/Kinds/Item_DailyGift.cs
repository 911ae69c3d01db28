/*
 * Describes a daily card through two tables: the id finds the gift row, whose goodsId finds the
 * goods row with the texts, picture and rank.
 */
using Game.Data;

namespace Game;

/// <summary>A card that pays every day for some days.</summary>
public sealed class Item_DailyGift : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var gift = GetTableData(DataManager.Instance.dailyGiftRewardTable, item.m_Id);
        // If either row is missing, GetTableData throws, and ItemFactory logs it and gives null.
        var goods = GetTableData(DataManager.Instance.GoodsTable, gift.goodsId);
        item.m_Name = goods.name;
        item.m_Desc = goods.explain;
        item.m_Icon = goods.icon;
        item.m_Quality = goods.quality;
        item.m_Day = day;
    }

    /// <summary>
    /// Package calls this after Describe has set m_Day, so 7 days give "Day.7".
    /// </summary>
    protected override string Label(GameItemData item) => $"Day.{item.m_Day}";
}
