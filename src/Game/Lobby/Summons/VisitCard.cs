/*
 * Fills a card node from item data: ground and frame follow the quality, and then either the
 * figure under "Mask" or the item cell under "Thing" is shown, not both. The overload for a role
 * id first turns the id into item data and leaves the card untouched when that gives null.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows somebody or something on a visiting card made from the template of this name.</summary>
public static class VisitCard
{
    public static void Show(SceneObject card, GameItemData item)
    {
        var isRole = item.m_Type == ItemType.DATA_JSON_TYPE_ROLE;
        card.SetImage("Ground", $"summonCardBg_{item.m_Quality}");
        card.SetImage("Frame", $"summon/card-{item.m_Quality}");
        card.SetText("Name", item.m_Name);
        card.SetActive("Mask", isRole);
        card.SetActive("Thing", !isRole);
        if (isRole)
        {
            card.SetFigure("Mask/Figure", item.m_Id);
            return;
        }
        ItemKit.SetItemPropData(card.Find("Thing")!, item, showBgQuality: false, showItemEffect: false);
        // A count of 1 or less hides the number; 2 or more shows it.
        card.SetActive("Thing/num", item.m_Count > 1);
    }

    /// <summary>Shows a companion.</summary>
    public static void Show(SceneObject card, int roleId)
    {
        if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ROLE, roleId, 1, 1, -1) is { } role)
            Show(card, role);
    }
}
