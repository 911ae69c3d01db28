using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Rewards each day of a week on which somebody pays at least a little, one after the other.</summary>
sealed class TopUpDays : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.LeiJiChongZhi);
        hall.Calendar.Answer<ActivityMessage.ljczInfoReq_10810>(ActivityType.LeiJiChongZhi, request => (request.ActTypeId, request.ReqType == 1), (session, run, request) =>
        {
            var player = session.Player!;
            var rows = hall.Tables.Rows<ActLjczData>().Values.Where(row => row.actTypeId == run.Instance).ToArray();
            var least = rows[0].sumCzValue;
            var days = hall.Deeds.Days(player, Deed.Paid, run.Begin!.Value, least);
            var reached = rows.Where(row => row.days <= days).ToArray();
            var wanted = Array.Find(reached, row => row.id == request.TId);
            if (request.ReqType == 1 && !hall.Calendar.Claim(session, run, request.TId, wanted != null, Reward.ReadAll(wanted?.items ?? "")))
                return;
            var taken = hall.Calendar.Taken(player, run);
            session.Send(new ActivityMessage.ljczInfoResp_10810
            {
                ReqType = request.ReqType, ActTypeId = run.Instance, TId = request.TId, CurCzSum = (int)hall.Deeds.Count(player, Deed.Paid, run.Begin),
                GotIds = { taken }, CanGetIds = { reached.Select(row => row.id).Where(id => !taken.Contains(id)) },
                TodayCz = hall.Deeds.Days(player, Deed.Paid, hall.Today, least) > 0, StartTime = run.StartTime, EndTime = run.EndTime,
            });
        });
    }
}
