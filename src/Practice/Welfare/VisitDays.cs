/*
 * Rewards the number of days with a login in the current week. Both the days and the rewards taken
 * are looked up from hall.Monday, so they start over together when that moves on.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>Thanks for days with a visit, from Monday to Sunday.</summary>
sealed class VisitDays : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;

        // The end is the last millisecond of the week: the midnight seven days after Monday, less
        // one.
        hall.On<ActivityMessage.GetLoginRewardReq_10601>((session, _) => session.Send(new ActivityMessage.GetLoginRewardResp_10601
        {
            Day = DaysOf(session.Player!), RewardIds = { TakenBy(session.Player!) },
            StartTime = hall.Monday.ToUnixTimeMilliseconds(), EndTime = hall.MidnightOf(hall.Monday, days: 7).ToUnixTimeMilliseconds() - 1,
        }));

        hall.On<ActivityMessage.ReceiveLoginRewardReq_10602>((session, request) =>
        {
            var player = session.Player!;
            // The request's id finds the row, but the row's day is what gets compared, stored and
            // sent back as RewardId.
            if (hall.Tables.Rows<LoginRewardData>().GetValueOrDefault(request.RewardId) is not { } row || DaysOf(player) < row.day)
            {
                session.Refuse(Texts.NotReached);
            }
            else if (!TakenBy(player).Add(row.day))
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                // Add has already marked the reward while testing for it, so a second request ends
                // in the refusal above.
                hall.Ledger.Give(player, Reward.ReadAll(row.rewardJson));
                session.Send(new ActivityMessage.ReceiveLoginRewardResp_10602 { RewardId = row.day });
            }
        });
    }

    int DaysOf(Player player) => hall.Deeds.Days(player, Deed.Logins, hall.Monday);

    SortedSet<int> TakenBy(Player player) => player.State<DishesTaken>().Days.On(hall.Monday);
}
