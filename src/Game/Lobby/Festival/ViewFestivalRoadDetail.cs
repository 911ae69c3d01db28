/*
 * Lists what one festival activity can bring, merged to one cell per item with the best quality
 * first, and wires the button that leads to its items. ActTypeId selects the background and the
 * table rows.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>走燈街: everything that the festival's road can bring, and the way to it.</summary>
public sealed class ViewFestivalRoadDetail : ActivityBase
{
    public override ActivityType ActType => ActivityType.None;

    protected override void Started()
    {
        RegistButtonAction("Panel/UpgradeBtn", () => ActivityManager.JumpToGiveItem(ActTypeId));
        base.Started();
    }

    protected override void Redraw()
    {
        SceneObject.SetImage("Panel/Title", $"FestivalDetailBg_{ActTypeId}", neutral: "FestivalDetailBg_1");
        // Num and Weight are zeroed in the key so that the same reward from several rows falls
        // into one group: 2 and 3 of an item become one cell of 5.
        var things = DataManager.Instance.ActivityItemSortTable.Values.Where(row => row.actTypeId == ActTypeId).OrderBy(row => row.index)
            .SelectMany(row => Reward.ReadAll(row.commodity))
            .GroupBy(reward => reward with { Num = 0, Weight = 0 }, reward => reward.Num)
            .Select(equal => ItemKit.TranslateItemData(equal.Key with { Num = equal.Sum() }))
            .OfType<GameItemData>().OrderByDescending(thing => thing.m_Quality);
        Rows.Fill(SceneObject.Find("Panel/Scroll View")!, things, (thing, cell) =>
        {
            ItemKit.SetItemPropData(cell, thing);
            cell.SetText("Name", thing.m_Name);
            cell.SetButtonAction("", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
        });
    }
}
