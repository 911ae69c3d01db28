using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Counts all that is paid within a month.</summary>
sealed class TopUpSum : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.LeiJiXiaoFei);
        hall.Calendar.Answer<ActivityMessage.ljxfInfoReq_10808>(ActivityType.LeiJiXiaoFei, request => (request.ActTypeId, request.ReqType == 1), (session, run, request) =>
        {
            var paid = hall.Deeds.Count(session.Player!, Deed.Paid, run.Begin);
            if (request.ReqType == 1 && !Claim(hall, session, run, request.TId, paid))
                return;
            session.Send(new ActivityMessage.ljxfInfoResp_10808
            {
                ReqType = request.ReqType, ActTypeId = run.Instance, TId = request.TId, CostSum = (int)paid,
                GotIds = { hall.Calendar.Taken(session.Player!, run) }, StartTime = run.StartTime, EndTime = run.EndTime,
            });
        });
    }

    static bool Claim(HallLoop hall, Session session, Run run, int id, long paid) =>
        hall.Tables.Rows<ActLjxfData>().GetValueOrDefault(id) is var step
        && hall.Calendar.Claim(session, run, id, step?.actTypeId == run.Instance && paid >= step.sumCostValue, Reward.ReadAll(step?.items ?? ""));
}
