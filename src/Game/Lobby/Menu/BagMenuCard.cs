/*
 * Fills the cells under "Items" with what ViewBagSystem.ThingsOf yields for bag type 0, listens to
 * ItemManager to stay current, and marks things whose m_CanUse is above 0.
 */
namespace Game.Hall;

/// <summary>背包: the best things in the bag, usable ones first.</summary>
public sealed class BagMenuCard : MenuCard
{
    public override int Module => 34;
    protected override string Screen => UIPath.UI_PackageSystem;

    protected override void Created()
    {
        base.Created();
        ItemManager.Listen(this, RefreshAt);
    }

    protected override void Refresh() =>
        FillCells("Items", [.. ViewBagSystem.ThingsOf(bagType: 0)], (thing, cell) =>
        {
            ItemKit.SetItemPropData(cell, thing);
            cell.SetActive("usAbleIcon", thing.m_CanUse > 0);
        });
}
