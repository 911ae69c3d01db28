/*
 * Describes association money from constants alone; level and day are ignored, so m_Day keeps its
 * -1 and a cell shows no mark for days.
 */
using Game.Data;

namespace Game;

/// <summary>Money of the association.</summary>
public sealed class Item_AssociFunds : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_ASSOCIATION_FUNDS;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        // Chosen anew for each record, and Package then passes the result through Tool.GetFont.
        item.m_Name = TextLanguage.Choose("公会资金", "公會資金");
        item.m_Desc = TextLanguage.Choose(
            "通过公会捐献系统、公会任务、会员日常打牌缴税等获得，用于公会等级、公会大楼等提升",
            "通過公會捐獻系統、公會任務、會員日常打牌繳稅等獲得，用於公會等級、公會大樓等提升");
        item.m_Icon = ImageName.zhijin;
        item.m_Quality = 4;
    }
}
