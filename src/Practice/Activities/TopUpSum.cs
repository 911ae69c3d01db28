/*
 * Rewards steps of the sum paid within a run. The calendar's callback picks the steps reached, and
 * one handler both claims them and reports the state.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Counts all that is paid within a month.</summary>
sealed class TopUpSum : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.LeiJiXiaoFei, earned: (player, run) =>
        {
            // Payments after the run's end are subtracted, so a late one can't lift a player to a
            // further step.
            var paid = run.Within(from => hall.Deeds.Count(player, Deed.Paid, from));
            return hall.Tables.Rows<ActLjxfData>().Values
                .Where(step => step.actTypeId == run.Instance && step.sumCostValue <= paid)
                .Select(step => (step.id, step.items));
        });
        hall.Calendar.Answer<ActivityMessage.ljxfInfoReq_10808>(ActivityType.LeiJiXiaoFei,
            request => (request.ActTypeId, request.ReqType == RewardRequest.Take), (session, run, request) =>
        {
            // A failed claim ends here without the state; a plain look never gets as far as the
            // claim.
            if (request.ReqType == RewardRequest.Take && !hall.Calendar.Claim(session, run, request.TId))
                return;
            session.Send(new ActivityMessage.ljxfInfoResp_10808
            {
                ActTypeId = run.Instance, CostSum = (int)hall.Deeds.Count(session.Player!, Deed.Paid, run.Begin),
                GotIds = { hall.Calendar.Taken(session.Player!, run) }, StartTime = run.StartTime, EndTime = run.EndTime,
            });
        });
    }
}
