using Game.Data;

namespace Game;

/// <summary>A skill card at a level; each level has a skill of its own.</summary>
public sealed class Item_SkillCard : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_SKILL_CARD;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        item.m_Lv = Math.Max(1, lv);
        var card = GetTableData(GetTableData(DataManager.Instance.SkillCardTable, item.m_Id), item.m_Lv);
        var skill = GetTableData(DataManager.Instance.SkillTable, card.skillId);
        item.m_Name = skill.name;
        item.m_Desc = skill.explain;
        item.m_Icon = skill.nameJ;
        item.m_Quality = card.quality;
    }

    protected override string Label(GameItemData item) => $"Lv.{item.m_Lv}";
}
