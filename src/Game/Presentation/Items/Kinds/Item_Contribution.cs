/*
 * Describes contribution points from constants, while the count that Package has set beforehand
 * stays untouched and becomes the label, as in "x250" for 250.
 */
using Game.Data;

namespace Game;

/// <summary>What a member has done for the association.</summary>
public sealed class Item_Contribution : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_CONTRIBUTION;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = TextLanguage.Choose("贡献值", "貢獻值");
        item.m_Desc = TextLanguage.Choose("通过公会捐献系统、公会任务等获得", "通過公會捐獻系統、公會任務等獲得");
        item.m_Icon = ImageName.gongxian;
        item.m_Quality = 4;
    }
}
