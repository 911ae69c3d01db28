using Game.Data;

namespace Game.Hall;

/// <summary>Shows garments on cards made from the template "ClothCard".</summary>
static class ClothCard
{
    public static void Show(SceneObject card, RoleClothingData row, bool isChosen)
    {
        Show(card, row);
        Mark(card, isChosen);
    }

    public static void Show(SceneObject card, RoleClothingData row)
    {
        ShowPicture(card, row);
        card.SetText("Name", row.name);
        card.SetPlainText("MeiLi/Value", row.glamour.ToString());
    }

    public static void ShowPicture(SceneObject card, RoleClothingData row) => ShowPicture(card, ItemType.DATA_JSON_TYPE_CLOTHING, row.id);

    /// <summary>Shows a garment or a piece of furniture in the card's cell.</summary>
    public static void ShowPicture(SceneObject card, int type, int id)
    {
        ItemKit.SetItemPropData(card.Find("Cell")!, ItemKit.TranslateItemData(type, id, 0, 0, 0)!);
        card.SetActive("Cell/num", false);
    }

    public static void Mark(SceneObject card, bool isChosen)
    {
        foreach (var mark in (string[])["Ground", "Select"])
            card.SetActive(mark, isChosen);
    }
}
