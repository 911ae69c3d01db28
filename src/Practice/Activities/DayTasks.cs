/*
 * Runs tasks that unlock by day and bring points when claimed, and gifts that need a number of
 * points. Claim handles both through the calendar, whose set of taken ids also yields the points
 * and the gifts named in the answer.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Tasks that open day by day, and gifts for the points that they bring.</summary>
sealed class DayTasks : IFeature
{
    HallLoop hall = null!;
    TaskList list = null!;

    public void Listen(HallLoop hall)
    {
        (this.hall, list) = (hall, new(hall, ActivityType.QiRiRenWu));
        hall.Calendar.Add(ActivityType.QiRiRenWu);
        hall.Calendar.Answer<ActivityMessage.qrrwReq_10811>(ActivityType.QiRiRenWu,
            request => (request.ActTypeId, request.ReqType is TaskRequest.TakeTask or TaskRequest.TakeGift), (session, run, request) =>
        {
            // A plain question gets the state at once; a claim gets it only if it wasn't refused.
            if (request.ReqType is not (TaskRequest.TakeTask or TaskRequest.TakeGift) || Claim(session, run, request))
                session.Send(Describe(session.Player!, run));
        });
    }

    bool Claim(Session session, Run run, ActivityMessage.qrrwReq_10811 request)
    {
        var player = session.Player!;
        if (request.ReqType == TaskRequest.TakeGift)
        {
            // Points are a threshold and aren't spent; an unknown id leaves gift null and so isn't
            // earned.
            var gift = list.GiftsOf(run).FirstOrDefault(gift => gift.id == request.Id);
            return hall.Calendar.Claim(session, run, request.Id,
                gift != null && PointsOf(player, run) >= gift.active, Reward.ReadAll(gift?.items ?? ""));
        }
        var task = list.TasksOf(run).FirstOrDefault(task => task.id == request.Id);
        // Needs a run with a begin. A clock change makes a day of 23 or 25 hours: 2.96 days since
        // the begin give 3.96, rounded below to day 4.
        var today = (hall.Today - run.Begin!.Value).TotalDays + 1;
        return hall.Calendar.Claim(session, run, request.Id,
            task != null && task.days <= Math.Round(today) && list.IsDone(player, run, task), Reward.ReadAll(task?.items ?? ""));
    }

    int PointsOf(Player player, Run run)
    {
        var taken = hall.Calendar.Taken(player, run);
        // Only claimed tasks count, not those merely done.
        return list.TasksOf(run).Where(task => taken.Contains(task.id)).Sum(task => task.active);
    }

    ActivityMessage.qrrwResp_10811 Describe(Player player, Run run) => new()
    {
        ActTypeId = run.Instance, StartTime = run.StartTime, EndTime = run.EndTime,
        CurActive = PointsOf(player, run),
        TaskPro = { list.ProgressOf(player, run) },
        GotAward = { list.GiftsOf(run).Select(gift => gift.id).Where(hall.Calendar.Taken(player, run).Contains) },
    };
}
