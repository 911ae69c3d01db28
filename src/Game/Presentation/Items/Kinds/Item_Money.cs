/*
 * Describes gold from constants, whatever the id; the inherited label makes "x1.5M" of 1,500,000.
 */
using Game.Data;

namespace Game;

/// <summary>Gold.</summary>
public sealed class Item_Money : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_MONEY;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = TextLanguage.Choose("金币", "金幣");
        item.m_Desc = TextLanguage.Choose(
            "通过打牌、每日任务、主线任务、每日签到等获得，用于购买道具、角色升星、扭蛋等",
            "通過打牌、每日任務、主線任務、每日簽到等獲得，用於購買道具、角色升星、扭蛋等");
        item.m_Icon = ImageName.gold;
        // Rank 2, "優秀", selects the frame "q_normal_2" in ItemKit.
        item.m_Quality = 2;
    }
}
