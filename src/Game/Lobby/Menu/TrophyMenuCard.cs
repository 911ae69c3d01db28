/*
 * Shows the player's trophies as cup, level, number and share of the road, whenever PlayerManager
 * tells a change.
 */
namespace Game.Hall;

/// <summary>獎盃之路: the player's trophies, and how much of the road they are.</summary>
public sealed class TrophyMenuCard : MenuCard
{
    protected override string Screen => UIPath.UI_FinchGodRoad;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        var trophies = LocalPlayerData.player?.TotalTrophyNum ?? 0;
        TrophyCup.Show(SceneObject.Find("Cup")!, trophies);
        TrophyCup.ShowLevel(SceneObject, trophies);
        SceneObject.SetPlainText("CupNumber", trophies.ToString());
        // The last key counts as the road's end, so the table must rise. An empty one gives 0,
        // which the next line keeps from being a divisor.
        var end = DataManager.Instance.RoleGloryTable.Keys.LastOrDefault();
        SceneObject.Find<Slider>("Slider")!.Value = end == 0 ? 0 : (float)trophies / end;
    }
}
