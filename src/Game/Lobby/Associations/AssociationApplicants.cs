/*
 * Lists the players who ask to join and sends an officer's yes, no or refusal of all. Open draws
 * at once what AssociationManager already holds, then asks for a fresh list. Nothing here
 * subscribes to messages, so Refresh and OnOperateAssociationApplyHandle have to be called from
 * outside when answers arrive. The window's association data must be set before any of this runs.
 */
using Game.Data;
using static Game.Data.ApplicantAnswer;

namespace Game.Hall;

/// <summary>Who knocks at the door: officers let them in or not.</summary>
sealed class AssociationApplicants
{
    const string Root = "Pages/Apply";

    readonly ViewAssociationDetail window;
    readonly SceneObject page;

    public AssociationApplicants(ViewAssociationDetail window)
    {
        (this.window, page) = (window, window.Page("Member"));
        page.OnPress($"{Root}/Condition/DemandBtn", () => ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationDemand));
        page.OnPress($"{Root}/Refresh", AssociationManager.GetAssociationApplyListReq);
        page.OnPress($"{Root}/Empty", () => ApplyMember(RefuseAll, "", page.Find<Button>($"{Root}/Empty")!));
    }

    /// <summary>
    /// Leaves out the blank entry that AssociationManager.NoteApplicants adds to show that somebody
    /// waits; there is no player in it to accept or refuse.
    /// </summary>
    static AssociationMessage.MsgAssociationApply[] Applicants =>
        [.. AssociationManager.m_AssocApplyMembers.Values.Where(applicant => applicant.PlayerId != "")];

    public void Open()
    {
        Refresh();
        AssociationManager.GetAssociationApplyListReq();
    }

    public void Refresh()
    {
        // One array serves the count and the row callback, so an index stays right even if the
        // manager swaps its dictionary meanwhile.
        var applicants = Applicants;
        page.SetText($"{Root}/Condition/Value", AssociationKit.RequirementOf(window.m_AssociationData!));
        page.SetActive($"{Root}/Condition/DemandBtn", OwnAssociation.MayOrLetsIn(post => post.operateChangeApplyLimit));
        page.SetPlainText($"{Root}/ApplyCount/Value", $"{applicants.Length}");
        page.Find<Button>($"{Root}/Empty")!.Interactable = applicants.Length > 0;
        page.Find<UIScrollControl>($"{Root}/Scroll View")!.Open(applicants.Length, (index, row) =>
        {
            var applicant = applicants[index];
            row.Name = applicant.PlayerId;
            PlayerRow.Show(row, applicant.PlayerId, applicant.PlayerName, applicant.Ioc, applicant.RoleId, applicant.UseHeadBoxId);
            row.SetPlainText("Lv", $"Lv.{applicant.PlayerLevel}");
            foreach (var (button, type) in new[] { ("Yes", Accept), ("No", Refuse) })
                row.OnPress(button, () => ApplyMember(type, applicant.PlayerId, row.Find<Button>(button)!));
        }, isInit: false);
    }

    public void OnOperateAssociationApplyHandle(AssociationMessage.OperateAssociationApplyResp_6007 answer)
    {
        var done = answer.Type switch { Accept => "已同意玩家申請", RefuseAll => "已清空申請列表", _ => "已拒絕玩家申請" };
        PWTool.ShowMinTips(done, canRepeat: true);
        AssociationManager.GetAssociationApplyListReq();
        // Only an acceptance changes who belongs to the association, so only then is it reported
        // and the association loaded again.
        if (answer.Type != Accept)
            return;
        if (window.m_AssociationData is { } association)
            SDKMessager.GameEvent("GUILD_JOIN", AssociationKit.Report("GUILD_JOIN_GUILD", association));
        window.GetAssocInfo();
    }

    void ApplyMember(int type, string playerID, Button button)
    {
        // The limit holds back acceptances only; refusals go out even when the association is
        // full. With a limit of 30, an acceptance goes out at 29 members and is stopped at 30.
        var limit = AssociationKit.LevelOf(window.m_AssociationData!).memberLimit;
        if (type == Accept && window.Members.Count >= limit)
        {
            var refusal = TextLanguage.Choose($"公会人数达到上限（当前上限{limit}人）", $"公會人數達到上限(當前上限{limit}人)");
            PWTool.ShowMinTips(refusal, canRepeat: true);
        }
        else
        {
            var request = new AssociationMessage.OperateAssociationApplyReq_6007 { PlayerId = playerID, Type = type };
            Pending.Send<AssociationMessage.OperateAssociationApplyResp_6007>(request, button).Ended += end =>
            {
                // Another officer was quicker.
                if (end == PendingEnd.Error)
                    AssociationManager.GetAssociationApplyListReq();
            };
        }
    }
}
