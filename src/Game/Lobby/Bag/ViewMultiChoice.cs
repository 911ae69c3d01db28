/*
 * Shows a row for each gift of a box; a press closes the window and opens the gift in
 * ViewItemData, where it can be taken. ShowMultiChoice sets the fields that Started reads.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Lets the player look at each of several gifts, of which one can be taken.</summary>
public sealed class ViewMultiChoice : PopWindowBase
{
    int giftId;
    IReadOnlyList<GameItemData> gifts = [];

    public static void ShowMultiChoice(int giftId, IEnumerable<GameItemData> dataList)
    {
        // The spread runs the caller's query once and keeps its result.
        if (ScreenManager.Instance.CreateMenu<ViewMultiChoice>("UIMultipleChoice") is { } window)
            (window.giftId, window.gifts) = (giftId, [.. dataList]);
    }

    protected override void Started()
    {
        base.Started();
        Rows.Fill(SceneObject.Find("Panel/Items")!, gifts, (gift, cell) =>
        {
            ItemKit.SetItemPropData(cell, gift);
            SetPlainText(cell, "num", gift.m_Type == ItemType.DATA_JSON_TYPE_ROLE ? "" : $"x{gift.m_Count.ToString()}");
            SetText(cell, "Name", gift.m_Name);
            ItemKit.SetQualityTag(cell.Find("Quality")!, gift.m_Quality);
            // Pale rows still take a press; the window of the gift then says why it is of no use.
            ItemKit.SetPale(cell, ItemUse.IsUseless(giftId, gift));
            RegistButtonAction(cell, "", () =>
            {
                Close();
                ViewItemData.ShowDetailAndGetAwards(giftId, gift);
            });
        });
    }
}
