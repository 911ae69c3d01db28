using Game.Data;

namespace Game.Hall;

/// <summary>Lists what a pet can do at the card table. A press on a skill tells more.</summary>
public static class PetSkills
{
    /// <param name="list">Its first child is the hidden cell of which the others are copies: an "ItemCell" with a "Name".</param>
    /// <returns>The cells with their skills, for whoever has more to do with a press.</returns>
    public static IReadOnlyList<(SceneObject Cell, GameItemData Skill)> Show(SceneObject list, int kind, int level)
    {
        var shown = new List<(SceneObject, GameItemData)>();
        IL_MonoBase.DestroyChild(list, 1);
        foreach (var (card, cardLevel) in PetPage.SkillsAt(kind, level))
        {
            if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card, 0, cardLevel, 0) is not { } skill)
                continue;
            var cell = list.Transform.GetChild(0).SceneObject.Clone(list.Transform);
            cell.IsActive = true;
            ItemKit.SetItemPropData(cell, skill);
            cell.SetPlainText("Name", skill.m_Name);
            cell.SetButtonAction("", () =>
                ViewItemData.ShowItemDetail(ItemType.DATA_JSON_TYPE_SKILLDATA, DataManager.Instance.SkillCardTable[card][cardLevel].skillId, count: 0, isShowUse: false));
            shown.Add((cell, skill));
        }
        return shown;
    }
}
