/*
 * Answers two requests about meals that can be claimed at set hours: one lists the state of each
 * meal, the other gives out one that is open. Both rest on StateOf, which weighs the hall's local
 * clock and the ids taken today against the meal's row. Claiming puts the id into that same set,
 * so the answer built afterwards shows the meal as taken.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.TeaHourState;

namespace Practice.Welfare;

/// <summary>Lunch, dinner and the last pot of the night: each waits for its hours, and is gone after them.</summary>
sealed class HoursOfTea : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<ActivityMessage.GetOnTimeRewardReq_10201>((session, _) =>
            session.Send(new ActivityMessage.GetOnTimeRewardResp_10201 { MsgOnTimeReward = Describe(session.Player!) }));
        hall.On<ActivityMessage.ReceiveOnTimeRewardReq_10202>((session, _) =>
        {
            var player = session.Player!;
            // The request's content isn't read: the first open meal is given. If two meals
            // overlap, a second request gets the other one.
            if (Meals.FirstOrDefault(meal => StateOf(player, meal) == Open) is not { } meal)
            {
                session.Refuse(Texts.NotReached);
                return;
            }
            TakenBy(player).Add(meal.id);
            hall.Ledger.Give(player, Reward.ReadAll(meal.rewardJson));
            session.Send(new ActivityMessage.ReceiveOnTimeRewardResp_10202 { MsgOnTimeReward = Describe(player) });
        });
    }

    IEnumerable<OnTimeRewardData> Meals => hall.Tables.Rows<OnTimeRewardData>().Values;

    SortedSet<int> TakenBy(Player player) => player.State<DishesTaken>().Hours.On(hall.Today);

    /// <summary>
    /// Taken is tested before the hours, so a claimed meal stays Taken after its end and doesn't
    /// become Missed. With an end of 14:00, a clock at 14:00:59 reads as 14:00 and is still Open,
    /// while 14:01 is Missed.
    /// </summary>
    int StateOf(Player player, OnTimeRewardData meal)
    {
        // Without the seconds: the last minute counts in.
        var time = hall.Clock.GetLocalNow();
        var now = new TimeSpan(time.Hour, time.Minute, 0);
        return TakenBy(player).Contains(meal.id) ? Taken
            : now < TimeOfDay.Read(meal.startTime) ? Early
            : now <= TimeOfDay.Read(meal.endTime) ? Open
            : Missed;
    }

    ActivityMessage.MsgOnTimeReward Describe(Player player) => new()
    {
        MsgOnTimeRewardElement =
        {
            Meals.Select(meal => new ActivityMessage.MsgOnTimeRewardElement { State = StateOf(player, meal) }),
        },
    };
}
