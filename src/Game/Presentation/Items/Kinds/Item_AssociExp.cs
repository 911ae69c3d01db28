/*
 * Describes association experience with fixed texts and a fixed picture, so the id is looked up in
 * no table and any id gives the same description.
 */
using Game.Data;

namespace Game;

/// <summary>Experience of the association.</summary>
public sealed class Item_AssociExp : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_ASSOCIATION_EXP;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Name = TextLanguage.Choose("公会经验", "公會經驗");
        item.m_Desc = TextLanguage.Choose(
            "通过公会捐献系统、公会任务等获得，用于公会等级提升",
            "通過公會捐獻系統、公會任務等獲得，用於公會等級提升");
        item.m_Icon = ImageName.gonghuijingyan;
        // Rank 4 is "史詩" in Tool.Quality2String and picks the cell's "q_bg_4" and "q_normal_4".
        item.m_Quality = 4;
    }
}
