/*
 * Shows players how far their association's missions have come and hands out the rewards. Describe
 * builds that state from the mission table, the counted deeds and the claims in MemberDay, and
 * told keeps what was last described to each player who has asked. Deeds, progress of the
 * association and a new day lead to TellNews, which sends only what differs from told. Claim
 * changes both MemberDay and told.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.MissionState;
using static Game.Data.MissionType;

namespace Practice.Associations;

/// <summary>The missions that hang out in the associations each day: some count for all members together, some for each.</summary>
sealed class AssociationMissions : IFeature
{
    /// <summary>What each player has last heard, so that only news is told.</summary>
    readonly Dictionary<string, MissionMessage.MsgAssociationMission> told = [];

    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<MissionMessage.GetAssociationMissionDataReq_5010>((session, _) =>
            session.Send(new MissionMessage.GetAssociationMissionDataResp_5010
            {
                MsgAssociationMission = told[session.Player!.Id] = Describe(session.Player),
            }));
        hall.On<MissionMessage.CommitAssociationMissionReq_5011>(Claim);
        hall.Deeds.Noted += player => TellNews(player.Id);
        hall.Associations.Advanced += association => association.Members.ForEach(member => TellNews(member.Id));
        hall.DayBegan += () =>
        {
            foreach (var session in hall.LoggedInSessions)
                TellNews(session.Player!.Id);
        };
    }

    void TellNews(string playerId)
    {
        if (!told.TryGetValue(playerId, out var last) || hall.SessionOf(playerId) is not { } session)
            return;
        // Messages compare by value, so a mission that goes from 3 to 4 is news, while one that
        // has merely vanished from the list is not. The new state replaces the old even if nothing
        // is sent.
        var news = (told[playerId] = Describe(session.Player!)).Mission.Except(last.Mission).ToArray();
        if (news.Length > 0)
            session.Send(new MissionMessage.AssociationMissionUpdateResp_5012 { MsgAssociationMission = new() { Mission = { news } } });
    }

    MissionMessage.MsgAssociationMission Describe(Player player)
    {
        if (hall.Associations.Of(player.Id) is not { } association)
            return new();
        association.Begin(hall.Today);
        return new()
        {
            Mission =
            {
                hall.Tables.Rows<MissionData>().Values
                    .Where(row => row is { open: true, type: OfAssociation })
                    .Select(row => Describe(player, association, row)),
            },
        };
    }

    MissionMessage.MsgMission Describe(Player player, Association association, MissionData row)
    {
        // ForAll missions read the association's count, the others the player's own for today.
        // With a target of 20 and an amount of 23, the player sees 20 and Finished. Claimed is
        // tested first, since the amount may still reach the target after the reward is taken.
        var amount = row.icon == MissionData.ForAll
            ? association.CountOf((Deed)row.funType)
            : hall.Deeds.Count(player, (Deed)row.funType, hall.Today);
        return new()
        {
            TemplateId = row.id,
            NowNum = Math.Min(amount, row.targetNum),
            Status = MemberDay.Of(player, hall).Claimed.Contains(row.id) ? Claimed
                : amount >= row.targetNum ? Finished
                : Unfinished,
        };
    }

    void Claim(Session session, MissionMessage.CommitAssociationMissionReq_5011 request)
    {
        var player = session.Player!;
        if (hall.Associations.Of(player.Id) == null)
        {
            session.Refuse(Texts.NoAssociation);
            return;
        }
        // The pattern fails for a mission that is not in the player's list as well as for one
        // Unfinished, so what passes is Finished or Claimed.
        if (Describe(player).Mission.FirstOrDefault(mission => mission.TemplateId == request.TemplateId)
            is not { Status: not Unfinished } mission)
        {
            session.Refuse(Texts.NotReached);
            return;
        }
        if (mission.Status == Claimed)
        {
            session.Refuse(Texts.AlreadyTaken);
            return;
        }

        // Claim and told are renewed before the reward is given: should the reward set off
        // TellNews, this mission is no longer news. The reply reuses the earlier description, so
        // its Status is set by hand.
        MemberDay.Of(player, hall).Claimed.Add(request.TemplateId);
        told[player.Id] = Describe(player);
        hall.Ledger.Give(player, Reward.ReadAll(hall.Tables.Row<MissionData>(request.TemplateId).rewardJson));
        mission.Status = Claimed;
        session.Send(new MissionMessage.CommitAssociationMissionResp_5011 { MainMission = mission });
    }
}
