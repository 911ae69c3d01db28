/*
 * Shows the current growth mission and its progress in the lobby, drawn anew on each change from
 * MissionManager; a press opens the window for it.
 */
namespace Game.Hall;

/// <summary>The slip in the lobby that tells the growth mission, and leads to it.</summary>
public sealed class GrowthSlip : IL_MonoBase
{
    protected override void Created()
    {
        base.Created();
        MissionManager.Listen(this, (_, _) => Refresh());
        SceneObject.OnPress("Slip", () => ScreenManager.Instance.CreateMenu(UIPath.UI_GrowthTask));
        Refresh();
    }

    void Refresh()
    {
        var mission = MissionManager.Growth;
        var row = mission == null ? null : DataManager.Instance.MissionTable.GetValueOrDefault(mission.TemplateId);
        var slip = SceneObject.Find("Slip")!;
        // The slip is hidden without a mission, and also when the table has no row for it.
        slip.IsActive = row != null;
        if (row == null)
            return;
        // Progress is capped: 7 of 5 reads 5/5.
        var done = Math.Min(mission!.NowNum, row.targetNum);
        slip.SetImage("Icon", row.icon);
        slip.SetText("Title", row.name);
        slip.SetPlainText("Process/Number", $"{done}/{row.targetNum}");
        // A target of 0 leaves the bar empty instead of dividing by it.
        slip.Find<Slider>("Process/Bar")!.Value = row.targetNum > 0 ? (float)done / row.targetNum : 0;
    }
}
