/*
 * Lists the cup's prizes in the order of the award table, a row for each range of places.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>What the places of the gold cup bring.</summary>
public sealed class ViewWorldGameAward : IL_UIWindow
{
    protected override void Started()
    {
        base.Started();
        var prizes = DataManager.Instance.CompetitionAwardList;
        SceneObject.Find<UIScrollControl>("Panel/Scroll View")!.Open(prizes.Count, (row, cell) => ShowPrize(cell, prizes[row], row));
    }

    static void ShowPrize(SceneObject cell, CompetitionAwardData prize, int row)
    {
        // From 1 to 1 reads "1", from 4 to 10 reads "4-10".
        var places = prize.minIndex == prize.maxIndex ? $"{prize.minIndex}" : $"{prize.minIndex}-{prize.maxIndex}";
        SetText(cell, "Index", $"第{places}名");
        SetImage(cell, "", row == 0 ? "row-on" : "row");
        // Goes by the row and not by minIndex, so the table must begin with the best places.
        SetImage(cell, "Cup", row switch { 0 => "cups/cup-6", 1 => "cups/cup-4", 2 => "cups/cup-2", _ => "cups/cup-1" });
        RewardRow.Show(cell.Find("Award")!, Tool.GetAward(DataManager.Instance.EmailTable.GetValueOrDefault(prize.mailId)?.annexs ?? ""));
    }
}
