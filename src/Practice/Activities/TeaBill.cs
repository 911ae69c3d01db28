using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Gives something back for the jewels that are spent within two weeks.</summary>
sealed class TeaBill : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.XiaoFeiHaoLi);
        hall.On<ActivityMessage.GetCumulativeConsumptionRewardReq_10701>((session, _) =>
        {
            var answer = new ActivityMessage.GetCumulativeConsumptionRewardResp_10701();
            if (hall.Calendar.Find(session.Player!, ActivityType.XiaoFeiHaoLi) is { } run)
            {
                (answer.TotalConsumption, answer.StartTime, answer.EndTime) = (SpentIn(hall, session, run), run.StartTime, run.EndTime);
                answer.RewardIds.Add(hall.Calendar.Taken(session.Player!, run));
            }
            session.Send(answer);
        });
        hall.Calendar.Answer<ActivityMessage.ReceiveCumulativeConsumptionRewardReq_10702>(ActivityType.XiaoFeiHaoLi, _ => (1, true), (session, run, request) =>
        {
            var step = hall.Tables.Rows<CumulativeConsumptionRewardData>().GetValueOrDefault(request.RewardId);
            if (hall.Calendar.Claim(session, run, request.RewardId, step != null && SpentIn(hall, session, run) >= step.rechargeJewel, Reward.ReadAll(step?.rewardJson ?? "")))
                session.Send(new ActivityMessage.ReceiveCumulativeConsumptionRewardResp_10702 { RewardId = request.RewardId });
        });
    }

    static long SpentIn(HallLoop hall, Session session, Run run) => hall.Deeds.Count(session.Player!, Deed.JewelsSpent, run.Begin);
}
