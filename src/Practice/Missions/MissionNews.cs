/*
 * Answers mission requests through a MissionBook and pushes changes to clients on its own. TellAll
 * sends the whole picture and notes it in told. From then on each noted deed makes TellChanges
 * compare the book with that copy and send only the differences. BeginDay sends the day's missions
 * anew and replaces the copy, and a logout drops it.
 */
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Missions;

/// <summary>Tells players their missions, follows what they do, and thanks them once for each.</summary>
sealed class MissionNews : IFeature
{
    /// <summary>What clients have been told, by player and mission: only what changes is told again.</summary>
    readonly Dictionary<string, Dictionary<int, MissionMessage.MsgMission>> told = [];

    HallLoop hall = null!;
    MissionBook book = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, book) = (hall, new(hall));
        hall.On<MissionMessage.GetMissionDataReq_5001>((session, _) => TellAll(session));
        // The claim is carried out while the arguments are evaluated, before Claim runs; its
        // result is 0 or the number of a refusal. The lambda runs only after a success, so After
        // already passes over the claimed step and finds the one behind it.
        hall.On<MissionMessage.CommitMainMissionReq_5003>((session, request) =>
            Claim(session, book.ClaimMain(session.Player!, request.TemplateId), player =>
            {
                var (next, afterIt) = book.After(player, request.TemplateId);
                session.Send(new MissionMessage.CommitMainMissionResp_5003
                {
                    TemplateId = request.TemplateId,
                    MainMission = next,
                    NextMissionTId = afterIt,
                });
            }));
        // The answer carries the same mission again, described after the claim and therefore as
        // claimed.
        hall.On<MissionMessage.CommitEverydayMissionReq_5004>((session, request) =>
            Claim(session, book.ClaimOfDay(session.Player!, request.TemplateId), player =>
                session.Send(new MissionMessage.CommitEverydayMissionResp_5004 { MainMission = Find(player, request.TemplateId) })));
        hall.On<MissionMessage.CommitGoldCupMissionReq_5007>((session, request) =>
            Claim(session, book.ClaimOfWeek(session.Player!, request.TemplateId), player =>
                session.Send(new MissionMessage.CommitGoldCupMissionResp_5008 { MainMission = Find(player, request.TemplateId) })));
        hall.On<MissionMessage.DrawVitalityReq_5006>((session, request) =>
            Claim(session, book.OpenChest(session.Player!, request.Actives), _ =>
                session.Send(new MissionMessage.DrawVitalityResp_5006 { Actives = request.Actives })));

        // Without an entry TellChanges stays silent, so a player who logs in again gets no updates
        // until the missions are asked for or a new day begins.
        hall.LoggedOut += session => told.Remove(session.Player!.Id);
        hall.Deeds.Noted += TellChanges;
        hall.DayBegan += BeginDay;
    }

    /// <summary>
    /// First throws if nothing matches. After a successful claim of the day or week the mission is
    /// open and of that type, so AllOf contains it.
    /// </summary>
    MissionMessage.MsgMission Find(Player player, int id) => book.AllOf(player).First(mission => mission.TemplateId == id);

    static void Claim(Session session, int refusal, Action<Player> answer)
    {
        if (refusal != 0)
            session.Refuse(refusal);
        else
            answer(session.Player!);
    }

    void TellAll(Session session)
    {
        var player = session.Player!;
        Note(player);
        session.Send(new MissionMessage.GetMissionDataResp_5001
        {
            MainMission = { book.MainOf(player) },
            MsgEverydayMission = book.DayOf(player),
            MsgGoldCupMission = book.WeekOf(player),
            MsgGrowMission = book.GrowthOf(player),
        });
    }

    void TellChanges(Player player)
    {
        if (hall.SessionOf(player.Id) is not { } session || !told.TryGetValue(player.Id, out var before))
            return;
        // A mission that hasn't been told compares with null and so counts as changed, as does one
        // going from 3 to 4 games. The array is needed: a lazy query would run again after the
        // loop below has updated the copy, and find nothing to send.
        var changed = book.AllOf(player).Where(mission => !mission.Equals(before.GetValueOrDefault(mission.TemplateId))).ToArray();
        if (changed.Length == 0)
            return;
        foreach (var mission in changed)
            before[mission.TemplateId] = mission;
        session.Send(new MissionMessage.MissionDataUpdateResp_5002 { Mission = { changed } });
    }

    void BeginDay()
    {
        foreach (var session in hall.LoggedInSessions)
        {
            var player = session.Player!;
            session.Send(new MissionMessage.EverydayMissionUpdateResp_5005 { MsgEverydayMission = book.DayOf(player) });
            // The week's missions start over only on Mondays; on other days their progress simply
            // goes on.
            if (hall.Today.DayOfWeek == DayOfWeek.Monday)
                session.Send(new MissionMessage.GoldCupMissionUpdateResp_5009 { MsgGoldCupMission = book.WeekOf(player) });
            // Noted after sending, so that the next deed doesn't repeat what has just gone out.
            Note(player);
        }
    }

    /// <summary>
    /// ToDictionary throws on a repeated id, so no two roads may stand at the same step.
    /// </summary>
    void Note(Player player) => told[player.Id] = book.AllOf(player).ToDictionary(mission => mission.TemplateId);
}
