/*
 * Registers kinds of activity that only need a page, and answers the request for the list of open
 * runs with what the calendar lists for the player.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Tells players what is open for them.</summary>
sealed class ActivityList : IFeature
{
    /// <summary>These have a page, and no state of their own.</summary>
    static readonly ActivityType[] pages = [ActivityType.XianDingFuLi, ActivityType.AnnounceStation, ActivityType.YiJianLiBao];

    public void Listen(HallLoop hall)
    {
        // The calendar passes over kinds that were never added, even if their row is open.
        foreach (var page in pages)
            hall.Calendar.Add(page);
        hall.On<ActivityMessage.actReq_10000>((session, _) =>
            session.Send(new ActivityMessage.actResp_10000 { ActData = { hall.Calendar.ListFor(session.Player!).Select(Describe) } }));
    }

    /// <summary>
    /// Empty pieces of ext3 are dropped: "3,,7" gives 3 and 7.
    /// </summary>
    static ActivityMessage.ActData Describe(Run run) => new()
    {
        Id = run.Row.id, ActType = run.Row.actType, ActTypeId = run.Instance,
        TimeType = run.End == null ? 1 : 2, StartTime = run.StartTime, EndTime = run.EndTime,
        Sort = run.Row.sort, Title = run.Row.title, Icon = run.Row.icon,
        LbId = run.Row.lbId, Ext1 = run.Row.ext1, Ext3 = { run.Row.ext3.Split(',', StringSplitOptions.RemoveEmptyEntries) },
    };
}
