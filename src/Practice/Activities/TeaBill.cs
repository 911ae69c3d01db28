/*
 * Rewards steps of jewel spending within a run. The callback given to the calendar works out which
 * steps are earned, one handler reports the total and the ids taken, and another claims a step.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Gives something back for the jewels that are spent within two weeks.</summary>
sealed class TeaBill : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.XiaoFeiHaoLi, earned: (player, run) =>
        {
            // Subtracts what was spent after the end: 900 since the begin less 200 since the end
            // leaves 700, which reaches the steps up to 700.
            var spent = run.Within(from => hall.Deeds.Count(player, Deed.JewelsSpent, from));
            return hall.Tables.Rows<CumulativeConsumptionRewardData>().Values
                .Where(step => step.rechargeJewel <= spent)
                .Select(step => (step.id, step.rewardJson));
        });

        hall.On<ActivityMessage.GetCumulativeConsumptionRewardReq_10701>((session, _) =>
        {
            var answer = new ActivityMessage.GetCumulativeConsumptionRewardResp_10701();
            // Without a run the answer still goes out, with its fields at their defaults.
            if (hall.Calendar.Find(session.Player!, ActivityType.XiaoFeiHaoLi) is { } run)
            {
                answer.TotalConsumption = hall.Deeds.Count(session.Player!, Deed.JewelsSpent, run.Begin);
                answer.StartTime = run.StartTime;
                answer.EndTime = run.EndTime;
                answer.RewardIds.Add(hall.Calendar.Taken(session.Player!, run));
            }
            session.Send(answer);
        });

        // This request isn't asked for an instance or a kind, so the pair is fixed and each one
        // counts as a take.
        hall.Calendar.Answer<ActivityMessage.ReceiveCumulativeConsumptionRewardReq_10702>(ActivityType.XiaoFeiHaoLi,
            _ => (1, true), (session, run, request) =>
        {
            if (hall.Calendar.Claim(session, run, request.RewardId))
                session.Send(new ActivityMessage.ReceiveCumulativeConsumptionRewardResp_10702 { RewardId = request.RewardId });
        });
    }
}
