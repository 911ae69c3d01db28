namespace Game.Hall;

/// <summary>Shows somebody or something on a visiting card made from the template of this name.</summary>
public static class VisitCard
{
    public static void Show(SceneObject card, GameItemData item)
    {
        var isRole = item.m_Type == ItemType.DATA_JSON_TYPE_ROLE;
        IL_UIBase.SetImage(card, "Ground", $"summonCardBg_{item.m_Quality}");
        IL_UIBase.SetImage(card, "Frame", $"summon/card-{item.m_Quality}");
        IL_UIBase.SetPlainText(card, "Name", item.m_Name);
        IL_UIBase.SetActive(card, "Mask", isRole);
        IL_UIBase.SetActive(card, "Thing", !isRole);
        if (isRole)
        {
            IL_UIBase.SetImage(card, "Mask/Figure", $"lihui{item.m_Id}");
            return;
        }
        ItemKit.SetItemPropData(card.Find("Thing")!, item, showBgQuality: false, showItemEffect: false);
        IL_UIBase.SetActive(card, "Thing/num", item.m_Count > 1);
    }

    /// <summary>Shows a companion.</summary>
    public static void Show(SceneObject card, int roleId)
    {
        if (ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_ROLE, roleId, 1, 1, -1) is { } role)
            Show(card, role);
    }
}
