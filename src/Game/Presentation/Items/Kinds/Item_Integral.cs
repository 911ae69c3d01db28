/*
 * Describes points from constants, so only the count differs between two records; the inherited
 * label shortens it from a million on.
 */
using Game.Data;

namespace Game;

/// <summary>Points.</summary>
public sealed class Item_Integral : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_INTEGRAL;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = TextLanguage.Choose("积分", "積分");
        item.m_Desc = TextLanguage.Choose("用于日常消耗的货币", "用於日常消耗的貨幣");
        item.m_Icon = ImageName.dianquan;
        item.m_Quality = 4;
    }
}
