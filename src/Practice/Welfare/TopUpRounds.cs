using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>Thanks for the jewels that are bought in a month. Behind the last step the count begins anew.</summary>
sealed class TopUpRounds : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<ActivityMessage.GetLoopRechargeRewardReq_10801>((session, _) => session.Send(Describe(session.Player!)));
        hall.On<ActivityMessage.ReceiveLoopRechargeRewardReq_10802>((session, request) =>
        {
            var player = session.Player!;
            if (Steps.GetValueOrDefault(request.RewardId) is not { } step || JewelsOf(player) < step.consumeJewel)
            {
                session.Refuse(Texts.NotReached);
                return;
            }
            if (!TakenBy(player).Add(step.id))
            {
                session.Refuse(Texts.AlreadyTaken);
                return;
            }
            hall.Ledger.Give(player, Reward.ReadAll(step.rewardJson));
            session.Send(new ActivityMessage.ReceiveLoopRechargeRewardResp_10802 { RewardId = step.id });
            if (TakenBy(player).Count < Steps.Count)
                return;
            TakenBy(player).Clear();
            RoundsOf(player).Add(RoundsOf(player).Count);
        });
    }

    IReadOnlyDictionary<int, LoopRechargeRewardData> Steps => hall.Tables.Rows<LoopRechargeRewardData>();

    DateTimeOffset First => hall.MidnightOf(hall.Today, days: 1 - hall.Today.Day);

    SortedSet<int> TakenBy(Player player) => player.State<DishesTaken>().TopUps.On(First);

    SortedSet<int> RoundsOf(Player player) => player.State<DishesTaken>().Rounds.On(First);

    long JewelsOf(Player player) => hall.Deeds.Count(player, Deed.JewelsBought, First) - RoundsOf(player).Count * Steps.Values.Max(step => step.consumeJewel);

    ActivityMessage.GetLoopRechargeRewardResp_10801 Describe(Player player) => new()
    {
        RechargeJewel = JewelsOf(player), RewardIds = { TakenBy(player) },
        StartTime = First.ToUnixTimeMilliseconds(), EndTime = hall.MidnightOf(First, DateTime.DaysInMonth(First.Year, First.Month)).ToUnixTimeMilliseconds() - 1,
    };
}
