/*
 * Shows the current growth mission with progress and rewards, and the one that follows. Refresh
 * fills both blocks through Show and chooses between the buttons Get and GoTo. GetAward passes the
 * claim to MissionClaim; the answer changes MissionManager's list, whose listener draws the window
 * anew.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>Shows the growth mission and the one after it, on a node made from the template of this name.</summary>
public sealed class GrowthTask : IL_MonoBase
{
    const string Reason = "成長任務";

    protected override void Created()
    {
        base.Created();
        MissionManager.Listen(this, (_, _) => Refresh());
        SceneObject.OnPress("CurTask/Get", GetAward);
        SceneObject.OnPress("CurTask/GoTo", Helper._ScreenData.ShareIMG);
    }

    protected override void Started() => Refresh();

    void Refresh()
    {
        var growth = MissionManager.Growth;
        var current = growth == null ? null : DataManager.Instance.MissionTable.GetValueOrDefault(growth.TemplateId);
        Show("CurTask", current);
        // A current mission proves that the list and its growth part are there, so the lookup may
        // go through them. A next id without a row hides the block.
        Show("NextTask", current == null
            ? null
            : DataManager.Instance.MissionTable.GetValueOrDefault(MissionManager.mMissionData!.MsgGrowMission.NextMissionTId));
        if (current == null)
            return;
        ActRow.ShowProgress(SceneObject.Find("CurTask/Process")!, growth!.NowNum, current.targetNum);
        var isDone = MissionManager.IsHasGrowthAward();
        // An unfinished mission with 分享 in its name shows GoTo in place of Get. Once done, it
        // shows Get like the others.
        var canShare = !isDone && current.name.Contains("分享", StringComparison.Ordinal);
        SceneObject.SetActive("CurTask/GoTo", canShare);
        SceneObject.SetActive("CurTask/Get", !canShare);
        SceneObject.SetOpen("CurTask/Get", isDone);
    }

    void Show(string path, MissionData? row)
    {
        var block = SceneObject.Find(path)!;
        block.IsActive = row != null;
        if (row == null)
            return;
        block.SetText("Title", row.name);
        block.SetImage("Icon", row.icon);
        RewardRow.Show(block.Find("Awards")!, Tool.GetAward(row.rewardJson));
    }

    void GetAward()
    {
        // The check is made anew at the press. When it holds, the mission and its row exist, which
        // the lookup below relies on.
        if (MissionManager.IsHasGrowthAward())
        {
            MissionClaim.Long(DataManager.Instance.MissionTable[MissionManager.Growth!.TemplateId],
                SceneObject.Find<Button>("CurTask/Get"), Reason);
        }
        else
        {
            PWTool.ShowMinTips("任務未完成", canRepeat: true);
        }
    }
}
