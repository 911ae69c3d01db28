/*
 * Puts the activity on the calendar, offers its pack for sale and answers requests for its state
 * or for a reward. The seller and the reward check both compare with lbId of the run's row, so the
 * pack that is sold is the one that unlocks the steps.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Rewards the levels of those who have bought the pack for it.</summary>
sealed class GrowthFund : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.ChengZhangJiJin);

        hall.Orders.AddSeller((player, goods) =>
            hall.Calendar.Find(player, ActivityType.ChengZhangJiJin) is { } run && run.Row.lbId == goods.id
                ? DateTimeOffset.MaxValue
                : null);

        hall.Calendar.Answer<ActivityMessage.czjjInfoReq_10809>(ActivityType.ChengZhangJiJin,
            request => (request.ActTypeId, request.ReqType == RewardRequest.Take), (session, run, request) =>
        {
            var record = session.Player!.Record;
            var step = hall.Tables.Rows<ActCzjjData>().GetValueOrDefault(request.TId);
            // An unknown TId leaves step null, which makes this false. Otherwise the step must be
            // of conType 1 and of this run, and the player needs both the level and the pack.
            var isEarned = step is { conType: 1 } && step.actTypeId == run.Instance
                && record.Lv >= step.conValue
                && record.MsgGoodsBuyLimit.Any(bought => bought.GoodId == run.Row.lbId);
            if (request.ReqType != RewardRequest.Take
                || hall.Calendar.Claim(session, run, request.TId, isEarned, Reward.ReadAll(step?.items ?? "")))
            {
                session.Send(new ActivityMessage.czjjInfoResp_10809
                {
                    ActTypeId = run.Instance,
                    GotIds = { hall.Calendar.Taken(session.Player!, run) },
                });
            }
        });
    }
}
