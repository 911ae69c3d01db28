/*
 * Describes jewels from constants, without a table; the inherited label writes the count, so
 * 1,239,999 jewels read "x1.23M".
 */
using Game.Data;

namespace Game;

/// <summary>Jewels.</summary>
public sealed class Item_Jewel : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_JEWEL;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = TextLanguage.Choose("钻石", "鑽石");
        item.m_Desc = TextLanguage.Choose(
            "通过日常活动、新手签到、储值等获得，用于购买道具、扭蛋等",
            "通過日常活動、新手簽到、儲值等獲得，用於購買道具、扭蛋等");
        item.m_Icon = ImageName.diamond;
        item.m_Quality = 4;
    }
}
