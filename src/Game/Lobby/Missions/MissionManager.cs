using Game.Data;
using Google.Protobuf.Collections;
using static Game.Data.MissionState;
using static Game.Data.MissionType;

namespace Game.Hall;

/// <summary>What players are thanked for when it is done: long missions, those of the day and the week, and bringing guests.</summary>
public sealed class MissionManager : ManagerBase<MissionManager>
{
    /// <summary>The kind of mission that only a telephone can fulfil.</summary>
    const int OfTelephones = 202;

    /// <summary>The last list, kept up to date; none before the first answer. Parts of it are replaced, so nobody keeps them.</summary>
    public static MissionMessage.GetMissionDataResp_5001? mMissionData { get; private set; }

    /// <summary>How many guests have reached each level; none before the first answer.</summary>
    public static PlayerMessage.inviteTaskInfoResp_1042? mInviteTaskData { get; private set; }

    /// <summary>Whether the reward of a mission of the day waits.</summary>
    public static bool HasNewDay { get; private set; }

    /// <summary>Whether the reward of a long mission waits.</summary>
    public static bool HasNewMain { get; private set; }

    public static bool HasGrowth => Growth != null;

    /// <summary>The step of the road on which players grow into the house.</summary>
    public static MissionMessage.MsgMission? Growth =>
        mMissionData?.MsgGrowMission?.CurMission is { TemplateId: not 0 } mission ? mission : null;

    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> DayMissions =>
        Known(mMissionData?.MsgEverydayMission?.Mission, OfDay);

    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> LongMissions =>
        Known(mMissionData?.MainMission, Long);

    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> GuestMissions =>
        Known(mMissionData?.MainMission, OfGuests);

    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> WeekMissions =>
        Known(mMissionData?.MsgGoldCupMission?.Mission);

    /// <summary>The points for the chests of the day.</summary>
    public static int Vitality => DayMissions.Where(mission => mission.Mission.Status == Claimed).Sum(mission => mission.Row.active);

    public static bool HasChest => DataManager.Instance.MissionActiveTable.Values.Any(CanOpen);

    public static bool IsOpen(ActiveData chest) => mMissionData?.MsgEverydayMission?.DrawActives.Contains(chest.active) == true;

    public static bool CanOpen(ActiveData chest) => mMissionData != null && chest.active <= Vitality && !IsOpen(chest);

    public static void Refresh()
    {
        OnReqMissionData();
        ReqInviteTaskData(RewardRequest.Look, 0);
    }

    public static void OnReqMissionData() => NetControl.Request(new MissionMessage.GetMissionDataReq_5001());

    /// <summary>Asks for the reward of a long mission, of one about guests, or of the growth mission.</summary>
    public static Pending MissionCommit(int id, params Button?[] buttons) => Pending.Send<MissionMessage.CommitMainMissionResp_5003>(
        new MissionMessage.CommitMainMissionReq_5003 { TemplateId = id }, answer => answer.TemplateId == id, buttons);

    /// <param name="reqType">A <see cref="RewardRequest"/>.</param>
    public static Pending? ReqInviteTaskData(int reqType, int id, params Button?[] buttons)
    {
        var request = new PlayerMessage.inviteTaskInfoReq_1042 { ReqType = reqType };
        if (reqType != RewardRequest.Look)
        {
            if (id == 0)
                throw new ArgumentException("無效數據", nameof(id));
            if (mInviteTaskData?.TaskData.FirstOrDefault(task => task.Id == id) is not { } held)
                return null;
            (request.Id, request.Num) = (id, held.Num);
        }
        return Pending.Send<PlayerMessage.inviteTaskInfoResp_1042>(request, buttons);
    }

    public static void CheckNew()
    {
        HasNewMain = LongMissions.Any(mission => mission.Mission.Status == Finished);
        HasNewDay = mMissionData?.MsgEverydayMission?.Mission.Any(mission => mission.Status == Finished) == true;
    }

    public static bool IsHasGrowthAward() =>
        Growth is { } mission && DataManager.Instance.MissionTable.GetValueOrDefault(mission.TemplateId) is { targetNum: > 0 } row
        && mission.NowNum >= row.targetNum;

    protected internal override void Forget()
    {
        (mMissionData, mInviteTaskData) = (null, null);
        CheckNew();
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("DayMissions", () => HasNewDay || HasChest);
        Mark.Means("LongMissions", () => HasNewMain);
        Mark.Means("Growth", IsHasGrowthAward);
        Mark.Means("Missions", () => new[] { "DayMissions", "LongMissions", "MonthCard" }.Any(Mark.Shows));
        // Windows with a button of their own in the lobby have their dot there.
        Mark.Means("Menu", () => new[] { "Missions", "Association", "TeaJar", "FreeDraw" }.Any(Mark.Shows));

        Receive<PlayerMessage.inviteTaskInfoResp_1042>(answer =>
        {
            mInviteTaskData = answer;
            Tell(DataEvent.OnGetInviteTaskData, answer);
        }, Refresh);

        Receive<MissionMessage.GetMissionDataResp_5001>(answer =>
        {
            mMissionData = answer;
            CheckNew();
            Tell(DataEvent.OnGetMission, answer);
        });

        ReceiveChange<MissionMessage.MissionDataUpdateResp_5002>(OnUpdateMission);
        ReceiveChange<MissionMessage.CommitMainMissionResp_5003>(OnGetMainAward);

        ReceiveChange<MissionMessage.CommitEverydayMissionResp_5004>((held, answer) =>
        {
            Merge(held.MsgEverydayMission?.Mission, [answer.MainMission]);
            TellNew(DataEvent.OnGetDayMissionAward, answer);
            SDKMessager.GameEvent(SDKEventType.任務獎勵領取);
        });

        ReceiveChange<MissionMessage.EverydayMissionUpdateResp_5005>((held, push) =>
        {
            held.MsgEverydayMission = push.MsgEverydayMission;
            TellNew(DataEvent.OnUpdateDayMission, push);
        });

        ReceiveChange<MissionMessage.DrawVitalityResp_5006>((held, answer) =>
        {
            held.MsgEverydayMission?.DrawActives.Add(answer.Actives);
            TellNew(DataEvent.OnGetActiveMissionAward, answer);
            SDKMessager.GameEvent(SDKEventType.活躍度獎勵領取);
        });

        ReceiveChange<MissionMessage.CommitGoldCupMissionResp_5008>((held, answer) =>
        {
            Merge(held.MsgGoldCupMission?.Mission, [answer.MainMission]);
            Tell(DataEvent.OnRecGoldAward, answer);
        });

        ReceiveChange<MissionMessage.GoldCupMissionUpdateResp_5009>((held, push) =>
        {
            held.MsgGoldCupMission = push.MsgGoldCupMission;
            Tell(DataEvent.OnUpdateGoldData, push);
        });
    }

    /// <summary>A change of the list means nothing before the list has come.</summary>
    void ReceiveChange<T>(Action<MissionMessage.GetMissionDataResp_5001, T> change) where T : Google.Protobuf.IMessage<T>, new() =>
        Receive<T>(message =>
        {
            if (mMissionData is { } held)
                change(held, message);
        });

    static void OnUpdateMission(MissionMessage.GetMissionDataResp_5001 held, MissionMessage.MissionDataUpdateResp_5002 push)
    {
        var isKnown = Merge(held.MainMission, push.Mission)
            | Merge(held.MsgEverydayMission?.Mission, push.Mission)
            | Merge(held.MsgGoldCupMission?.Mission, push.Mission)
            | AssociationManager.Merge(push.Mission)
            | Merge(held.MsgGrowMission?.CurMission is { } growth ? [growth] : null, push.Mission);
        CheckNew();
        if (isKnown)
            Tell(DataEvent.OnUpdateMission, push);
    }

    static void OnGetMainAward(MissionMessage.GetMissionDataResp_5001 held, MissionMessage.CommitMainMissionResp_5003 answer)
    {
        foreach (var claimed in held.MainMission.Where(mission => mission.TemplateId == answer.TemplateId).ToArray())
            held.MainMission.Remove(claimed);
        if (answer.MainMission != null)
            held.MainMission.Add(answer.MainMission);
        if (held.MsgGrowMission is { } growth && growth.CurMission?.TemplateId == answer.TemplateId)
            (growth.CurMission, growth.NextMissionTId) = (answer.MainMission, answer.NextMissionTId);
        TellNew(DataEvent.OnGetMainMisionAward, answer);
        SDKMessager.GameEvent(SDKEventType.任務獎勵領取);
    }

    static void TellNew(DataEvent change, object data)
    {
        CheckNew();
        Tell(change, data);
    }

    /// <summary>Takes over how far missions are.</summary>
    /// <returns>Whether any of them is in the list.</returns>
    public static bool Merge(IEnumerable<MissionMessage.MsgMission>? list, IEnumerable<MissionMessage.MsgMission?> news)
    {
        var isKnown = false;
        foreach (var held in list ?? [])
        {
            foreach (var mission in news.OfType<MissionMessage.MsgMission>().Where(mission => mission.TemplateId == held.TemplateId))
            {
                (held.NowNum, held.Status) = (mission.NowNum, mission.Status);
                isKnown = true;
            }
        }
        return isKnown;
    }

    /// <summary>The open missions, with their rows.</summary>
    /// <param name="type">Leaves out others that stand in the same list.</param>
    public static IReadOnlyList<(MissionMessage.MsgMission Mission, MissionData Row)> Known(
        RepeatedField<MissionMessage.MsgMission>? missions, int? type = null) =>
    [
        .. from mission in missions ?? []
           let row = DataManager.Instance.MissionTable.GetValueOrDefault(mission.TemplateId)
           where row is { open: true, funType: not OfTelephones } && row.type == (type ?? row.type)
           select (mission, row),
    ];
}
