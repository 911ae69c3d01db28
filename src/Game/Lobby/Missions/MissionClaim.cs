/*
 * Claims rewards and shows them once the server has answered. Each public method works out the
 * things from the table's row, sends its request with a test that knows its own answer, and ends
 * in Show. Long sends through MissionManager, OfDay and OfWeek through Send, and Chest opens the
 * gift before the rewards appear. The mission list isn't touched here, since MissionManager
 * receives the same answers itself.
 */
using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>Asks for the rewards of missions. Only who has asked shows them, when the server has granted them.</summary>
static class MissionClaim
{
    const string Reason = "任務";

    public static void Long(MissionData row, Button? button, string reason = Reason)
    {
        // What is shown later comes from the row, not from the answer, which only tells that the
        // claim went through.
        var things = Purse.Expect(row.rewardJson);
        MissionManager.MissionCommit(row.id, button).HoweverLate().Ended += end => Show(end, things, reason);
    }

    /// <summary>
    /// An answer counts only if its mission has the id that was asked for; one without a mission
    /// doesn't match. The event is sent only after success.
    /// </summary>
    public static void OfDay(MissionData row, Button? button) => Send<MissionMessage.CommitEverydayMissionResp_5004>(
        new MissionMessage.CommitEverydayMissionReq_5004 { TemplateId = row.id },
        answer => answer.MainMission?.TemplateId == row.id, row.rewardJson, button,
        () => SDKMessager.GameEvent(SDKEventType.MISSION_COMPLETE, new()
        {
            ["MISSION_COMPLETE_ID"] = row.id,
            ["MISSION_COMPLETE_TYPE"] = "日常任務",
            ["MISSION_COMPLETE_NAME"] = row.name,
        }));

    public static void OfWeek(MissionData row, Button? button) => Send<MissionMessage.CommitGoldCupMissionResp_5008>(
        new MissionMessage.CommitGoldCupMissionReq_5007 { TemplateId = row.id },
        answer => answer.MainMission?.TemplateId == row.id, row.rewardJson, button);

    /// <summary>
    /// A chest has no id in the messages: its points, active, name it in both request and answer.
    /// </summary>
    public static void Chest(ActiveData chest, TeaChest gift)
    {
        var things = Purse.Expect(chest.rewardJson);
        var request = new MissionMessage.DrawVitalityReq_5006 { Actives = chest.active };
        var claim = Pending.Send<MissionMessage.DrawVitalityResp_5006>(request, answer => answer.Actives == chest.active, gift.Button);
        claim.HoweverLate().Ended += end =>
        {
            // Any other end leaves the gift shut. Show checks the end once more, which holds by
            // then.
            if (end == PendingEnd.Answer)
                gift.Open(() => Show(end, things, Reason));
        };
    }

    static void Send<TAnswer>(IMessage request, Func<TAnswer, bool> isAnswer, string rewards, Button? button, Action? tell = null)
        where TAnswer : IMessage, new()
    {
        var things = Purse.Expect(rewards);
        Pending.Send(request, isAnswer, button).HoweverLate().Ended += end =>
        {
            Show(end, things, Reason);
            if (end == PendingEnd.Answer)
                tell?.Invoke();
        };
    }

    /// <summary>
    /// Any end but an answer gives neither a window nor a report.
    /// </summary>
    static void Show(PendingEnd end, List<GameItemData?> things, string reason)
    {
        if (end != PendingEnd.Answer)
            return;
        PWTool.ShowAwards(things);
        SDKMessager.ResourcesChange(true, true, reason, things);
    }
}
