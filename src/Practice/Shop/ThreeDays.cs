/*
 * Sells a pack and hands out its rewards over three days. Orders.Delivered stores the day of
 * purchase in ThreeDayVisit.Begin, DayOf turns it into the open day, and Give compares that with a
 * row's days before it notes the id in Taken and pays out. Request 10819 shows this state, after
 * taking a reward first if it asks for one.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>A pack that brings something on the day it is bought, and on the next two. What was left can still be taken later.</summary>
sealed class ThreeDays : IFeature
{
    const int Last = 3;

    public void Listen(HallLoop hall)
    {
        hall.On<ActivityMessage.redThreeDayReq_10819>((session, request) =>
        {
            var player = session.Player!;
            var visit = player.State<ThreeDayVisit>();
            if (request.ReqType == RewardRequest.Take && !Give(hall, session, visit, request.Id))
                return;
            // CurDay is at least 1, so a player without the pack sees day 1, while DayOf is 0 for
            // them and Give goes by that.
            session.Send(new ActivityMessage.redThreeDayResp_10819
            {
                ReqType = request.ReqType,
                ActTypeId = request.ActTypeId,
                CurDay = Math.Max(1, DayOf(hall, visit)),
                GotIds = { visit.Taken },
                ConfigThreeDayData =
                {
                    hall.Tables.Rows<ActThreeDayData>().Values.Select(row => new TablesMessage.ConfigThreeDayData
                    {
                        Id = row.id, Days = row.days, Items = { Reward.ReadAll(row.items).ToItems() },
                    }),
                },
            });
        });

        hall.Calendar.Add(ActivityType.ThreeDayCard, (player, _) =>
            player.State<ThreeDayVisit>().Taken.Count < hall.Tables.Rows<ActThreeDayData>().Count);
        hall.Orders.AddSeller((player, goods) =>
            goods.id == GoodsOf(hall) && hall.Calendar.Find(player, ActivityType.ThreeDayCard) != null
                ? DateTimeOffset.MaxValue
                : null);
        hall.Orders.Delivered += (player, goods) =>
        {
            if (goods.id == GoodsOf(hall))
                player.State<ThreeDayVisit>().Begin = hall.Today;
        };
    }

    /// <summary>The pack that opens the three days.</summary>
    static int GoodsOf(HallLoop hall) =>
        hall.Tables.Rows<ActivityTimeData>().Values.FirstOrDefault(row => row.actType == (int)ActivityType.ThreeDayCard)?.lbId ?? 0;

    /// <summary>The day that is open; none before the pack is bought.</summary>
    static int DayOf(HallLoop hall, ThreeDayVisit visit)
    {
        visit.Begin = hall.AtLatestToday(visit.Begin);
        // Bought on the 5th, the pack is at day 1 on the 5th, day 2 on the 6th and day 3 from the
        // 7th on. Rounding evens out days that a clock change makes longer or shorter: 23 hours
        // are 0.96 days and count as 1.
        return visit.Begin is { } first ? Math.Min(Last, 1 + (int)Math.Round((hall.Today - first).TotalDays)) : 0;
    }

    static bool Give(HallLoop hall, Session session, ThreeDayVisit visit, int id)
    {
        if (!hall.Tables.Rows<ActThreeDayData>().TryGetValue(id, out var row) || row.days > DayOf(hall, visit))
        {
            session.Refuse(Texts.NotReached);
            return false;
        }
        // Add returns false for an id already in the set, so this both checks and notes the taking
        // before anything is given.
        if (!visit.Taken.Add(id))
        {
            session.Refuse(Texts.AlreadyTaken);
            return false;
        }
        hall.Ledger.Give(session.Player!, Reward.ReadAll(row.items));
        return true;
    }
}
