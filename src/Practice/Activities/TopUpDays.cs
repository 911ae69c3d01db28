/*
 * Counts the days of a run on which a player paid enough, and frees one row after the other by
 * that count. Reached serves both the calendar's callback and the list of ids that can be taken,
 * so the two agree.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Rewards each day of a week on which somebody pays at least a little, one after the other.</summary>
sealed class TopUpDays : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.LeiJiChongZhi, earned: (player, run) =>
            Reached(hall, player, run).Select(row => (row.id, row.items)));
        hall.Calendar.Answer<ActivityMessage.ljczInfoReq_10810>(ActivityType.LeiJiChongZhi,
            request => (request.ActTypeId, request.ReqType == RewardRequest.Take), (session, run, request) =>
        {
            // Taken ids are read after the claim, so that the answer reflects it.
            var player = session.Player!;
            if (request.ReqType == RewardRequest.Take && !hall.Calendar.Claim(session, run, request.TId))
                return;
            var taken = hall.Calendar.Taken(player, run);
            session.Send(new ActivityMessage.ljczInfoResp_10810
            {
                ActTypeId = run.Instance,
                GotIds = { taken },
                CanGetIds = { Reached(hall, player, run).Select(row => row.id).Where(id => !taken.Contains(id)) },
                TodayCz = hall.Deeds.Days(player, Deed.Paid, hall.Today, RowsOf(hall, run)[0].sumCzValue) > 0,
                StartTime = run.StartTime,
                EndTime = run.EndTime,
            });
        });
    }

    static IEnumerable<ActLjczData> Reached(HallLoop hall, Player player, Run run)
    {
        var rows = RowsOf(hall, run);
        // The first row's sumCzValue is the least payment for a day in all rows, so a run needs at
        // least one row. Three such days reach the rows whose days value is up to 3, and days
        // after the end are subtracted.
        var days = run.Within(from => hall.Deeds.Days(player, Deed.Paid, from, rows[0].sumCzValue));
        return rows.Where(row => row.days <= days);
    }

    static ActLjczData[] RowsOf(HallLoop hall, Run run) =>
        [.. hall.Tables.Rows<ActLjczData>().Values.Where(row => row.actTypeId == run.Instance)];
}
