/*
 * Gives out dishes for the time a player has spent in the house today. Describe finds the first
 * dish that isn't taken and sets its minutes against the seconds counted as deeds. Both requests
 * use it, so what is shown and what may be taken follow one rule. Taking a dish puts its id into
 * the day's set, and Describe then moves on to the next.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.DishState;

namespace Practice.Welfare;

/// <summary>A dish every few minutes for whoever stays, counted from the day's first; the card table counts too.</summary>
sealed class OnlineDishes : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.Calendar.Add(ActivityType.ActionFuliOnLine);
        hall.On<ActivityMessage.GetOnlineRewardReq_10301>((session, _) =>
            session.Send(new ActivityMessage.GetOnlineRewardResp_10301 { MsgOnlineReward = Describe(session.Player!) }));
        hall.On<ActivityMessage.ReceiveOnlineRewardReq_10302>((session, _) =>
        {
            var player = session.Player!;
            var state = Describe(player);
            if (state.State != Ready)
            {
                session.Refuse(state.State == AllTaken ? Texts.AlreadyTaken : Texts.NotReached);
                return;
            }
            TakenBy(player).Add(state.Id);
            // Only a Ready state carries the id of a dish to be given. With all taken, the id is
            // one past the highest, 6 after dishes 1 to 5, and stands for no row.
            hall.Ledger.Give(player, Reward.ReadAll(hall.Tables.Row<OnlineRewardData>(state.Id).rewardJson));
            session.Send(new ActivityMessage.ReceiveOnlineRewardResp_10302 { MsgOnlineReward = Describe(player) });
        });
    }

    SortedSet<int> TakenBy(Player player) => player.State<DishesTaken>().Online.On(hall.Today);

    ActivityMessage.MsgOnlineReward Describe(Player player)
    {
        var (dishes, taken) = (hall.Tables.Rows<OnlineRewardData>().Values, TakenBy(player));
        if (dishes.FirstOrDefault(dish => !taken.Contains(dish.id)) is not { } next)
            return new() { State = AllTaken, Id = dishes.Select(dish => dish.id).DefaultIfEmpty().Max() + 1 };
        // A dish's time is the day's total, not the gap since the dish before. With dishes at 10
        // and 30 minutes and 900 seconds counted, the first is ready, and once it is taken the
        // second waits another 15 minutes.
        var left = TimeSpan.FromMinutes(next.time) - TimeSpan.FromSeconds(hall.Deeds.Count(player, Deed.Seconds, hall.Today));
        return left > TimeSpan.Zero
            ? new() { State = Waiting, Id = next.id, Time = (long)left.TotalMilliseconds }
            : new() { State = Ready, Id = next.id };
    }
}
