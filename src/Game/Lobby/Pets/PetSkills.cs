using Game.Data;

namespace Game.Hall;

/// <summary>Lists what a pet can do at the card table. A press on a skill tells more.</summary>
public static class PetSkills
{
    /// <param name="list">Its first child is the hidden cell of which the others are copies: an "ItemCell" with a "Name".</param>
    /// <returns>The cells with their skills, for whoever has more to do with a press.</returns>
    public static IReadOnlyList<(SceneObject Cell, GameItemData Skill)> Show(SceneObject list, int kind, int level)
    {
        var skills = PetPage.SkillsAt(kind, level)
            .Select(card => (Card: card, Data: ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card.Card, 0, card.Level, 0)!))
            .Where(skill => skill.Data != null).ToList();
        var cells = Rows.Fill(list, skills, (skill, cell) =>
        {
            ItemKit.SetItemPropData(cell, skill.Data);
            cell.SetText("Name", skill.Data.m_Name);
            cell.SetButtonAction("", () => ViewItemData.ShowItemDetail(
                ItemType.DATA_JSON_TYPE_SKILLDATA,
                DataManager.Instance.SkillCardTable[skill.Card.Card][skill.Card.Level].skillId,
                count: 0, isShowUse: false));
        });
        return [.. cells.Zip(skills, (cell, skill) => (cell, skill.Data))];
    }
}
