/*
 * Shows the clothes of one kind that have a skill and fit the figure's sex, and in a second list
 * the owned ones with the text of their luck. RowsOf picks the rows for a label and ShowRow fills
 * a cell from one of them, whose tap opens the detail panel. Show and Refresh both end in
 * UpdateSkillView, so the second list follows what the player owns.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The book of clothes that bring luck at the card table. Below it stands what the player's own ones do.</summary>
public sealed class ViewFabriBook(Transform transform) : LabelPage<RoleClothingData>(transform)
{
    const string Ornaments = "5";

    protected override bool KeepsPlaces => false;

    SceneObject Panel => transform.SceneObject.Find("DetailPanel")!;

    public override void Show()
    {
        Labels.Choose(Ornaments);
        base.Show();
        foreach (var way in (string[])["Mask", "Detail/Close"])
            SetButton(Panel.Find(way)!, () => ClothDetail.Hide(Panel), "Close");
        UpdateSkillView();
    }

    public override void Refresh()
    {
        base.Refresh();
        UpdateSkillView();
    }

    /// <summary>
    /// False sorts before true, so the owned clothes come first; the sort is stable and keeps the
    /// table's order within both groups.
    /// </summary>
    protected override IEnumerable<RoleClothingData> RowsOf(int kind) =>
        from row in DataManager.Instance.RoleClothesTable.Values
        where row.type == kind && row.skillId != 0 && row.Fits(CurrentModel.Sex)
        orderby !OwnedClothes.Has(row.id)
        select row;

    protected override void ShowRow(SceneObject cell, RoleClothingData row)
    {
        var isOwned = OwnedClothes.Has(row.id);
        ClothCard.Show(cell, row, isChosen: false);
        cell.SetText("State", isOwned ? "已擁有" : "尚未擁有");
        ItemKit.SetPale(cell.Find("Cell")!, !isOwned);
        SetButton(cell, () => ClothDetail.Show(Panel, row, ClothDetail.LuckOf(row)));
    }

    void UpdateSkillView()
    {
        // ToList fixes the result, as the cell callback below reads it by index after the count
        // has been given.
        var lucky = OwnedClothes.For(CurrentModel.Sex).Where(row => ClothDetail.LuckOf(row) != "").ToList();
        var luck = transform.SceneObject.Find("Luck")!;
        luck.SetText("Count", $"{lucky.Count} 件");
        luck.SetActive("Empty", lucky.Count == 0);
        luck.Find<UIScrollControl>("SkillScrollView")!.Open(lucky.Count, (index, cell) =>
        {
            ClothCard.ShowPicture(cell, lucky[index]);
            cell.SetText("Text", ClothDetail.LuckOf(lucky[index]));
        });
    }
}
