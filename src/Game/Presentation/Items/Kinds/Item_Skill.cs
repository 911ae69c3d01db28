/*
 * Describes an item by the skill table row of its id, ignoring the level.
 */
using Game.Data;

namespace Game;

/// <summary>A skill without its card.</summary>
public sealed class Item_Skill : ItemBase
{
    public override int Type => ItemType.DATA_JSON_TYPE_SKILLDATA;

    protected override void Describe(GameItemData item, int lv, int day)
    {
        var skill = GetTableData(DataManager.Instance.SkillTable, item.m_Id);
        item.m_Name = skill.name;
        item.m_Desc = skill.explain;
        item.m_Icon = skill.nameJ;
        // The row's quality isn't consulted: each skill gets 1, whereas a card brings its own.
        item.m_Quality = 1;
        item.m_Day = day;
    }

    protected override string Label(GameItemData item) => "";
}
