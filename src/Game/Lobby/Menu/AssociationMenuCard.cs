/*
 * Keeps the last known data of the player's own association and draws it on the card. News from
 * AssociationManager goes through Take, which picks out what concerns the own association, stores
 * it in association and online, and then calls Refresh. News from PlayerManager leads to a redraw
 * through RefreshAt, and missions and applicants are read from AssociationManager at each redraw.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>公會: how the player's association is and what its members do together, or the way to one.</summary>
public sealed class AssociationMenuCard : MenuCard
{
    AssociationMessage.MsgAssociation? association;
    int online;

    public override int Module => 36;
    protected override string Screen => AssociationSystem.AssociationManager.Window;

    protected override void Created()
    {
        base.Created();
        PlayerManager.Listen(this, RefreshAt);
        AssociationManager.Listen(this, (_, news) => Take(news));
        if (OwnAssociation.IsMember)
            AssociationManager.Refresh();
    }

    protected override void Refresh()
    {
        // The stored data may belong to an association the player has left, so the ids are
        // compared. A member whose data hasn't come yet sees neither NotAssoc nor AssocInfo.
        var isKnown = association != null && association.Id == OwnAssociation.Id;
        SceneObject.SetActive("NotAssoc", !OwnAssociation.IsMember);
        SceneObject.SetActive("AssocInfo", isKnown);
        if (!isKnown)
            return;
        SceneObject.SetImage("AssocInfo/Icon", AssociationKit.EmblemOf(association!.IconId));
        SceneObject.SetPlainText("AssocInfo/Name", association.Name);
        SceneObject.SetPlainText("AssocInfo/Lv", $"Lv{association.Level}");
        SceneObject.SetActive("AssocInfo/OnLineNum", online > 0);
        SceneObject.SetText("AssocInfo/OnLineNum", TextLanguage.Choose($"在线 {online} 人", $"在線 {online} 人"));
        var applicants = AssociationManager.m_AssocApplyMembers.Count;
        SceneObject.SetActive("AssocInfo/Apply", applicants > 0);
        SceneObject.SetText("AssocInfo/Apply/ApplyNum", TextLanguage.Choose($"{applicants} 人申请加入", $"{applicants} 人申請加入"));
        FillCells("AssocInfo/Task", [.. AssociationManager.Missions.Take(2)], (mission, row) =>
        {
            row.SetText("Text", mission.Row.name);
            // Progress beyond the target is capped: 7 of 5 shows "5/5".
            row.SetPlainText("Target", $"{Math.Min(mission.Mission.NowNum, mission.Row.targetNum)}/{mission.Row.targetNum}");
            // The cast keeps the fraction: 1 of 4 gives 0.25, where whole numbers would give 0.
            row.Find<Slider>("Progress")!.Value = Math.Min(1, (float)mission.Mission.NowNum / mission.Row.targetNum);
        });
    }

    /// <summary>Other associations are asked about too, by the hall or a board.</summary>
    void Take(object? news)
    {
        // News that matches none of these cases leaves the stored association unchanged.
        association = news switch
        {
            AssociationMessage.GetAssociationResp_6004 answer when answer.MsgAssociation?.Id == OwnAssociation.Id => answer.MsgAssociation,
            AssociationMessage.ChangeAssociationInfoResp_6003 { MsgAssociation: { } changed } => changed,
            AssociationMessage.CreateAssociationResp_6001 { MsgAssociation: { } founded } => founded,
            _ => association,
        };
        // The count is taken only if the list asked for was that of the own association.
        if (news is AssociationMessage.GetAssociationMembersResp_6010 members && AssociationManager.MembersOf == OwnAssociation.Id)
            online = members.MsgAssociationMember.Count(member => member.IsOnline);
        Refresh();
    }
}
