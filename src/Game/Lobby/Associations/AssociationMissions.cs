/*
 * Draws the list of shared missions from AssociationManager.Missions and claims their rewards.
 * Show sorts the missions and gives each to Fill, which dresses the cell by status and ties its
 * button to Claim. Claim shows the rewards when the server has answered, but doesn't redraw: the
 * window hears the same answer and calls Show again.
 */
using Game.Data;
using static Game.Data.MissionState;

namespace Game.Hall;

/// <summary>What the members do together each day, and each for the others: what is done first, what is claimed last.</summary>
sealed class AssociationMissions(ViewAssociationDetail window)
{
    readonly SceneObject page = window.Page("Task");

    public void Show()
    {
        // Claimable missions come first, then those still running, then the claimed ones. The sort
        // is stable, so within a status the manager's order stays. The array also holds the order
        // fixed for the callback below.
        var shown = AssociationManager.Missions
            .OrderBy(mission => mission.Mission.Status switch { Finished => 0, Unfinished => 1, _ => 2 }).ToArray();
        page.Find<UIScrollControl>("Scroll View")!
            .Open(shown.Length, (index, cell) => Fill(shown[index].Mission, shown[index].Row, cell), isInit: false);
    }

    void Fill(MissionMessage.MsgMission mission, MissionData row, SceneObject cell)
    {
        var (status, isForAll) = (mission.Status, row.icon == MissionData.ForAll);
        cell.Name = $"{row.id}";
        cell.SetImage("", status == Finished ? "row-on" : "row");
        cell.GetComponent<CanvasGroup>()!.Alpha = status == Claimed ? .55f : 1;
        cell.SetActive("Kind/Icon_quanyuan", isForAll);
        cell.SetActive("Kind/Icon_geren", !isForAll);
        cell.SetText("Kind/Who", isForAll ? "全員" : "個人");
        cell.SetText("Info", row.name);
        // Progress beyond the goal is cut off: 12 of 10 reads 10/10.
        cell.SetPlainText("Need", $"{Math.Min(mission.NowNum, row.targetNum)}/{row.targetNum}");
        foreach (var (bar, isGold) in new[] { ("Slide", false), ("SlideDone", true) })
        {
            // Exactly one of the two bars is seen: "Slide" while the mission is unfinished,
            // "SlideDone" once it is finished or claimed.
            cell.SetActive(bar, isGold == (status != Unfinished));
            // Without the cast, 3 of 10 would be divided as whole numbers and leave the bar at 0.
            cell.Find<Slider>(bar)!.Value = Math.Min(1, (float)mission.NowNum / row.targetNum);
        }
        RewardRow.Show(cell.Find("Award")!, ItemKit.TranslateItemsData(row.rewardJson));
        cell.SetActive("FuncBtn", status == Finished);
        // Takes the place of the button in both other states; the text below tells them apart.
        cell.SetActive("Closed", status != Finished);
        cell.SetText("Closed/Text", status == Unfinished ? "未完成" : "已完成");
        cell.OnPress("FuncBtn", () => Claim(row, cell.Find<Button>("FuncBtn")!));
    }

    static void Claim(MissionData row, Button button)
    {
        // The condition ties the answer to this mission, so that one for another TemplateId
        // doesn't end this claim. An answer without MainMission falls back to row.id and counts as
        // this one's.
        var claim = Pending.Send<MissionMessage.CommitAssociationMissionResp_5011>(
            new MissionMessage.CommitAssociationMissionReq_5011 { TemplateId = row.id },
            answer => (answer.MainMission?.TemplateId ?? row.id) == row.id, button);
        claim.HoweverLate().Ended += end =>
        {
            if (end != PendingEnd.Answer)
                return;
            // Read from the mission's table row, since the answer is used here just as the sign
            // that the claim went through.
            var rewards = ItemKit.TranslateItemsData(row.rewardJson);
            PWTool.ShowAwards(rewards);
            SDKMessager.ResourcesChange(isRec: true, isRefreshData: false, "公會", rewards);
        };
    }
}
