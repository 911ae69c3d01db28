using Game.Data;

namespace Game;

/// <summary>Shows a skill card in its frame, on a node made from the template of this name.</summary>
public static class SkillIcon
{
    /// <returns>The card as an item; none if the tables don't know it, and then only its place is left.</returns>
    public static GameItemData? Show(SceneObject icon, int card, int level)
    {
        var item = ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_SKILL_CARD, card, 0, level, 0);
        icon.SetActive("Frame", item != null);
        if (item == null)
            return null;
        icon.SetImage("Frame/Mask/Icon", item.m_Icon);
        icon.SetPlainText("Frame/Lv", $"Lv{item.m_Lv}");
        ItemKit.SetItemQualityEffect(icon.Find("Frame/OutFrame")!, item, showSpecEffect: true);
        return item;
    }
}
