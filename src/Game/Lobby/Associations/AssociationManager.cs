/*
 * Holds the lobby's state about the player's association in static members: applicants, missions,
 * today's gifts and whose members came last. Started registers the red marks and the message
 * handlers; a handler first updates this state and then passes the answer on with Tell, so
 * listeners read fresh values. Refresh asks for everything again. Joining, founding or leaving
 * ends in BeginAnew, which drops what belonged to the former association before anything new is
 * requested.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// Keeps what the lobby shows of the player's association while no window of it is open:
/// who asks to join, and which missions are done.
/// </summary>
public sealed class AssociationManager : ManagerBase<AssociationManager>
{
    /// <summary>
    /// The page size of the requests, which ask for page 1 only: applicants or members beyond the
    /// first hundred aren't fetched.
    /// </summary>
    const int Most = 100;

    /// <summary>Stands for applicants of whom only is known that there are some.</summary>
    const string Somebody = "0";

    /// <summary>The last answer about the missions.</summary>
    public static MissionMessage.GetAssociationMissionDataResp_5010? mMissionData5010 { get; private set; }

    /// <summary>The missions as they are now.</summary>
    public static MissionMessage.MsgAssociationMission? msgAssociationMission { get; private set; }

    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> Missions =>
        MissionManager.Known(msgAssociationMission?.Mission, MissionType.OfAssociation);

    /// <summary>Who asks to join, by player.</summary>
    public static Dictionary<string, AssociationMessage.MsgAssociationApply> m_AssocApplyMembers { get; private set; } = [];

    /// <summary>The association whose members have come last.</summary>
    public static long MembersOf { get; private set; }

    /// <summary>The association whose members were asked for last: an answer without members doesn't name it.</summary>
    static long askedMembersOf;

    /// <summary>How often the player has given something today.</summary>
    public static int GiftsToday { get; private set; }

    /// <summary>The missions whose reward waits, by their rows.</summary>
    public static Dictionary<int, MissionMessage.MsgMission> msgAssociationMissionDic { get; } = [];

    /// <summary>
    /// The blank entry under Somebody counts as well, so the mark shows as soon as a push arrives,
    /// but only to those whose post may answer.
    /// </summary>
    static bool HasApplicants => m_AssocApplyMembers.Count > 0 && OwnAssociation.May(post => post.operateApply);

    /// <summary>Asks for everything about the player's own association.</summary>
    public static void Refresh()
    {
        // These three check membership themselves, so without an association nothing is sent.
        GetAssociationApplyListReq();
        GetMissions();
        GetOwnAssociation();
    }

    public static void GetMissions()
    {
        if (OwnAssociation.IsMember)
            NetControl.Request(new MissionMessage.GetAssociationMissionDataReq_5010());
    }

    static void GetOwnAssociation()
    {
        if (OwnAssociation.IsMember)
            NetControl.Request(new AssociationMessage.GetAssociationReq_6004 { AssociationId = OwnAssociation.Id });
    }

    public static void GetAssociationApplyListReq()
    {
        if (OwnAssociation.IsMember)
            NetControl.Request(new AssociationMessage.GetAssociationApplyListReq_6006 { Page = 1, PageSize = Most });
    }

    /// <summary>
    /// Takes any association's id, not just the player's own, and so doesn't ask for membership.
    /// The id is noted before sending because NoteMembers falls back on it.
    /// </summary>
    public static void GetAssocMember(long id, int most = Most)
    {
        askedMembersOf = id;
        NetControl.Request(new AssociationMessage.GetAssociationMembersReq_6010 { Page = 1, PageSize = most, AssociationId = id });
    }

    /// <summary>Takes over how far missions of the association are.</summary>
    /// <returns>Whether any of them is one.</returns>
    public static bool Merge(IEnumerable<MissionMessage.MsgMission> news)
    {
        // The rewards are gathered again only if a held mission was touched; news about other
        // missions leaves them as they are.
        var isKnown = MissionManager.Merge(msgAssociationMission?.Mission, news);
        if (isKnown)
            NoteRewards();
        return isKnown;
    }

    protected internal override void Forget()
    {
        mMissionData5010 = null;
        msgAssociationMission = null;
        GiftsToday = 0;
        m_AssocApplyMembers.Clear();
        msgAssociationMissionDic.Clear();
    }

    protected override void Started()
    {
        base.Started();
        // Each mark is a question asked anew, not a stored flag, so handlers only have to keep the
        // state right. The last one, Association, shows as soon as one of the other four does, and
        // a new mark must be added to its list to count there.
        Mark.Means("Applicants", () => HasApplicants);
        Mark.Means("AssociationMissions", () => OwnAssociation.IsMember && msgAssociationMissionDic.Count > 0);
        Mark.Means("AssociationGift", () => OwnAssociation.HasFreeGift);
        Mark.Means("AssociationPackets", () =>
            OwnAssociation.IsMember && ChatManager.GetChatWithType(TalkChannel.Association).Any(ChatPacketRow.IsWaiting));
        Mark.Means("Association", () =>
            new[] { "Applicants", "AssociationMissions", "AssociationGift", "AssociationPackets" }.Any(Mark.Shows));
        PlayerManager.OnFieldChanged += OnFieldChanged;
        // Taken off again at the end, or a second start would leave two handlers and every change
        // of association would begin anew twice.
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);

        Receive<AssociationMessage.GetAssociationApplyListResp_6006>(KeepApplicants);
        Receive<AssociationMessage.AssociationUpdateApply_6016>(NoteApplicants);
        Receive<MissionMessage.GetAssociationMissionDataResp_5010>(KeepMissions, GetMissions);
        Receive<MissionMessage.AssociationMissionUpdateResp_5012>(FollowMissions);
        Receive<MissionMessage.CommitAssociationMissionResp_5011>(TakeMissionAward);
        Receive<AssociationMessage.AssociationReceiveFreeGiftResp_6017>(TakeFreeGift);
        Receive<AssociationMessage.GetAssociationResp_6004>(TakeAssociation, GetOwnAssociation);
        Receive<AssociationMessage.AssociationDonateResp_6013>(CountGift);
        Receive<AssociationMessage.ChangeAssociationInfoResp_6003>(answer => Tell(DataEvent.OnChangeAssociationInfo, answer));
        Receive<AssociationMessage.CreateAssociationResp_6001>(Found);
        Receive<AssociationMessage.QuitAssociationResp_6008>(Quit);
        Receive<AssociationMessage.GetAssociationMembersResp_6010>(NoteMembers);
        Receive<ChatMessage.ReceiveGoodsChatContentResp_4103>(answer => Tell(DataEvent.OnGoodsChatContent, answer));
    }

    static void KeepApplicants(AssociationMessage.GetAssociationApplyListResp_6006 answer)
    {
        // The whole dictionary is replaced, which also removes the blank entry. A player listed
        // twice is kept once, since ToDictionary throws on a repeated key.
        m_AssocApplyMembers = answer.MsgAssociationApply
            .DistinctBy(applicant => applicant.PlayerId).ToDictionary(applicant => applicant.PlayerId);
        Tell(DataEvent.OnGetAssociationApplyList, answer);
    }

    static void NoteApplicants(AssociationMessage.AssociationUpdateApply_6016 push)
    {
        // Until the list has come, as many as before are counted, but at least one.
        if (m_AssocApplyMembers.Count == 0)
            m_AssocApplyMembers[Somebody] = new();
        // The push isn't read for applicants here; the list itself is asked for, and
        // KeepApplicants puts it in place.
        GetAssociationApplyListReq();
        Tell(DataEvent.OnAssociationUpdateApply, push);
    }

    static void KeepMissions(MissionMessage.GetAssociationMissionDataResp_5010 answer)
    {
        (mMissionData5010, msgAssociationMission) = (answer, answer.MsgAssociationMission);
        // Has to follow the assignment above, because NoteRewards reads the missions through it.
        NoteRewards();
        Tell(DataEvent.OnGetAssocTask, answer);
    }

    static void FollowMissions(MissionMessage.AssociationMissionUpdateResp_5012 push)
    {
        // A push may come before the first full answer, so an empty record is made to hold its
        // missions.
        var held = (msgAssociationMission ??= new()).Mission;
        var news = push.MsgAssociationMission?.Mission ?? [];
        // Only missions not yet held are added, and Merge then takes over the progress. With 1 and
        // 2 held and news of 2 and 3, only 3 is added, so no mission is listed twice. ToArray
        // finishes the query before the list it compares with grows.
        held.Add(news.ExceptBy(held.Select(mission => mission.TemplateId), mission => mission.TemplateId).ToArray());
        Merge(news);
        Tell(DataEvent.OnAssociationMissionUpdate, push);
    }

    static void TakeMissionAward(MissionMessage.CommitAssociationMissionResp_5011 answer)
    {
        if (answer.MainMission is { } mission)
            Merge([mission]);
        Tell(DataEvent.OnGetAssocMissionAward, answer);
    }

    static void TakeFreeGift(AssociationMessage.AssociationReceiveFreeGiftResp_6017 answer)
    {
        OwnAssociation.Membership?.LastReceiveFreeDailyGiftTime = answer.LastReceiveFreeDailyGiftTime;
        Tell(DataEvent.OnGoodsChatContent, answer);
    }

    static void TakeAssociation(AssociationMessage.GetAssociationResp_6004 answer)
    {
        // The answer may describe an association the player merely looks at. Gifts and post are
        // taken over only if its id is that of the player's own.
        if (answer.MsgAssociationMember is { } self
            && OwnAssociation.Membership is { } own && own.AssociationId == answer.MsgAssociation?.Id)
        {
            (GiftsToday, own.PositionId) = (self.DailyContributionCount, self.PositionId);
        }
        Tell(DataEvent.OnAssociationInfo, answer);
        // Members are asked for after each association that arrives, so one request for an
        // association brings both.
        if (answer.MsgAssociation is { } association)
            GetAssocMember(association.Id);
    }

    static void CountGift(AssociationMessage.AssociationDonateResp_6013 answer)
    {
        // Counted at once so that listeners see it; the answer to GetOwnAssociation then replaces
        // the number with the server's own count.
        GiftsToday++;
        Tell(DataEvent.OnAssociationInfo, answer);
        GetOwnAssociation();
    }

    static void Found(AssociationMessage.CreateAssociationResp_6001 answer)
    {
        // The server may have told it with the record before.
        if (answer.MsgAssociation is { } founded && founded.Id != OwnAssociation.Id)
        {
            // Built from the answer so that the player belongs at once. If the record already
            // names this association, this is skipped, and its applicants and talk aren't cleared
            // a second time.
            Belong(new()
            {
                AssociationId = founded.Id,
                AssociationName = founded.Name,
                PositionId = answer.MsgAssociationMember?.PositionId ?? 0,
                IconId = founded.IconId,
            });
        }
        Tell(DataEvent.OnCreateAssociation, answer);
    }

    static void Quit(AssociationMessage.QuitAssociationResp_6008 answer)
    {
        // The server may have told it with the record before.
        if (OwnAssociation.IsMember)
            Belong(null);
        // Told without an answer, so listeners to this event have to cope with null.
        Tell(DataEvent.OnAssociationInfo, null);
    }

    static void NoteMembers(AssociationMessage.GetAssociationMembersResp_6010 answer)
    {
        // Those of another association may have been asked for meanwhile.
        MembersOf = answer.MsgAssociationMember.FirstOrDefault() is { AssociationId: not 0 and var association }
            ? association
            : askedMembersOf;
        Tell(DataEvent.OnAssociatotionMember, answer);
    }

    static void Belong(PlayerMessage.MsgAssociation? membership)
    {
        // The record is set first because BeginAnew asks whether the player is a member: after
        // leaving it only clears, after founding it also loads.
        LocalPlayerData.player!.MsgAssociation = membership;
        BeginAnew();
    }

    static void NoteRewards()
    {
        // Built anew each time, so a mission whose reward has been taken drops out. Only the state
        // Finished counts as waiting.
        msgAssociationMissionDic.Clear();
        foreach (var (mission, _) in Missions.Where(mission => mission.Mission.Status == MissionState.Finished))
            msgAssociationMissionDic[mission.TemplateId] = mission;
    }

    /// <summary>
    /// Compares ids only, so a new post or name within the same association clears nothing. Before
    /// joining there is no record, and its missing id differs from the new one.
    /// </summary>
    static void OnFieldChanged(int field, object? before)
    {
        if (field == PlayerMessage.MsgPlayer.MsgAssociationFieldNumber
            && (before as PlayerMessage.MsgAssociation)?.AssociationId != OwnAssociation.Id)
        {
            BeginAnew();
        }
    }

    /// <summary>Whoever comes into an association, or leaves it, has another talk and other things waiting.</summary>
    static void BeginAnew()
    {
        // Cleared before the membership check, so that leaving empties these too and no mark or
        // talk of the former association stays.
        m_AssocApplyMembers.Clear();
        msgAssociationMissionDic.Clear();
        ChatManager.ClearChatType(TalkChannel.Association);
        ChatManager.ClearChatType(TalkChannel.AssociationNotice);
        if (!OwnAssociation.IsMember)
            return;
        Refresh();
        // The association's talk has just been cleared, so the history is asked for again to fill
        // it.
        NetControl.Request(new ChatMessage.GetHistoryChatContentsReq_4102());
    }
}
