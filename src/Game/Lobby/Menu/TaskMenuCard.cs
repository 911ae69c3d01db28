/*
 * Shows the day's points, their bar and the next chest, drawn anew when MissionManager tells a
 * change.
 */
namespace Game.Hall;

/// <summary>任務: the points of the day, and the next chest that they open.</summary>
public sealed class TaskMenuCard : MenuCard
{
    public override int Module => 35;
    protected override string Screen => UIPath.UI_TaskSystem;

    protected override void Created()
    {
        base.Created();
        MissionManager.Listen(this, RefreshAt);
    }

    protected override void Refresh()
    {
        var points = MissionManager.Vitality;
        var chests = DataManager.Instance.MissionActiveTable.Values.ToList();
        // Takes the first chest above the points, so the table must be in rising order. With
        // chests at 20, 40 and 60, 45 points give index 2; 60 points give -1.
        var next = chests.FindIndex(chest => chest.active > points);
        SceneObject.SetPlainText("ActiveNum", $"{points}");
        SceneObject.Find<Slider>("Slider")!.Value = VitalityBar.ShareOf(points);
        SceneObject.SetImage("Chest", $"chests/chest-{Math.Min(TeaChest.Kinds, next < 0 ? chests.Count : next + 1)}");
        SceneObject.SetText("Next/GetActiveNum", next < 0 ? "無" : $"{chests[next].active}");
    }
}
