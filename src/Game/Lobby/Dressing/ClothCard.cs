using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>Shows garments on cards made from the template "ClothCard".</summary>
static class ClothCard
{
    public static void Show(SceneObject card, RoleClothingData row, bool isChosen)
    {
        ItemKit.SetItemPropData(card.Find("Cell")!, ItemKit.TranslateItemData(ItemType.DATA_JSON_TYPE_CLOTHING, row.id, 0, 0, 0)!);
        IL_UIBase.SetPlainText(card, "Name", row.name);
        IL_UIBase.SetPlainText(card, "MeiLi/Value", row.glamour.ToString(CultureInfo.InvariantCulture));
        Mark(card, isChosen);
    }

    public static void Mark(SceneObject card, bool isChosen)
    {
        foreach (var mark in (string[])["Ground", "Select"])
            IL_UIBase.SetActive(card, mark, isChosen);
    }
}
