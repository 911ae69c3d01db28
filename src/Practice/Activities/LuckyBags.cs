/*
 * Frees bags by the number of days with a login since the run began, and hands them out on
 * request. One handler serves both looking and taking: it works out the free bags, claims one if
 * asked, then sends the state.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Lets each day with a visit free the next bag. It can be opened until the run ends.</summary>
sealed class LuckyBags : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.Fukubukuro);
        hall.Calendar.Answer<ActivityMessage.redSignInGiftReq_10818>(ActivityType.Fukubukuro,
            request => (request.ActTypeId, request.ReqType == RewardRequest.Take), (session, run, request) =>
        {
            // The run must have a begin. With 3 login days, rows whose days value is 1, 2 or 3 are
            // free.
            var days = hall.Deeds.Days(session.Player!, Deed.Logins, run.Begin!.Value);
            var free = hall.Tables.Rows<ActSignInGiftData>().Values
                .Where(row => row.actTypeId == run.Instance && row.days <= days).ToArray();
            // An id that isn't free gives an empty list, so the count of things doubles as the
            // condition of the claim.
            var things = Reward.ReadAll(Array.Find(free, row => row.id == request.Id)?.items ?? "");
            if (request.ReqType == RewardRequest.Take && !hall.Calendar.Claim(session, run, request.Id, things.Count > 0, things))
                return;

            var taken = hall.Calendar.Taken(session.Player!, run);
            session.Send(new ActivityMessage.redSignInGiftResp_10818
            {
                ReqType = request.ReqType,
                ActTypeId = run.Instance,
                GotIds = { taken },
                CanGetIds = { free.Select(row => row.id).Where(id => !taken.Contains(id)) },
                StartTime = run.StartTime,
                EndTime = run.EndTime,
                Items = { request.ReqType == RewardRequest.Take ? things.ToItems() : [] },
            });
        });
    }
}
