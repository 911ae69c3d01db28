using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;
using Practice.Seasons;

namespace Practice.Welfare;

/// <summary>Thanks for the jewels that are bought in a month. Behind the last step the count begins anew.</summary>
sealed class TopUpRounds : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.Met += CloseOld;
        hall.On<ActivityMessage.GetLoopRechargeRewardReq_10801>((session, _) => session.Send(Describe(session.Player!)));
        hall.On<ActivityMessage.ReceiveLoopRechargeRewardReq_10802>((session, request) =>
        {
            var player = session.Player!;
            if (Steps.GetValueOrDefault(request.RewardId) is not { } step || JewelsOf(player, First) < step.consumeJewel)
            {
                session.Refuse(Texts.NotReached);
                return;
            }
            if (!Take(player, First, step))
            {
                session.Refuse(Texts.AlreadyTaken);
                return;
            }
            hall.Ledger.Give(player, Reward.ReadAll(step.rewardJson));
            session.Send(new ActivityMessage.ReceiveLoopRechargeRewardResp_10802 { RewardId = step.id });
        });
    }

    IReadOnlyDictionary<int, LoopRechargeRewardData> Steps => hall.Tables.Rows<LoopRechargeRewardData>();

    DateTimeOffset First => hall.MidnightOf(hall.Today, days: 1 - hall.Today.Day);

    static SortedSet<int> TakenBy(Player player, DateTimeOffset month) => Look(player.State<DishesTaken>().TopUps, month);

    static SortedSet<int> RoundsOf(Player player, DateTimeOffset month) => Look(player.State<DishesTaken>().Rounds, month);

    /// <summary>Leaves the note of a month in its place.</summary>
    static SortedSet<int> Look(TakenSince notes, DateTimeOffset month) => notes.Since(month, note => note.Begin)?.Ids ?? [];

    /// <summary>
    /// Both notes of a month, to be added to.
    /// Only together do they move to the front, so that neither is forgotten before the other.
    /// </summary>
    static (SortedSet<int> Taken, SortedSet<int> Rounds) NotesOf(Player player, DateTimeOffset month) =>
        player.State<DishesTaken>() is var notes ? (notes.TopUps.On(month), notes.Rounds.On(month)) : default;

    /// <summary>The jewels bought in a month that count for its present round.</summary>
    long JewelsOf(Player player, DateTimeOffset month) =>
        hall.Deeds.Count(player, Deed.JewelsBought, month) - hall.Deeds.Count(player, Deed.JewelsBought, month.AddMonths(1))
        - RoundsOf(player, month).Count * Steps.Values.Max(step => step.consumeJewel);

    /// <summary>Notes that a step is taken; false if it was before.</summary>
    bool Take(Player player, DateTimeOffset month, LoopRechargeRewardData step)
    {
        var (taken, rounds) = NotesOf(player, month);
        if (!taken.Add(step.id))
            return false;
        if (taken.Count >= Steps.Count)
        {
            taken.Clear();
            rounds.Add(rounds.Count);
        }
        return true;
    }

    /// <summary>Sends what was paid for and not taken in months that are over, with the rounds that nobody has begun.</summary>
    void CloseOld(Player player)
    {
        // The oldest first: whichever was closed last is remembered longest.
        foreach (var month in player.State<DishesTaken>().Rounds.All().Select(rounds => rounds.Begin).Where(IsOver).Order().ToArray())
        {
            var rest = new List<Reward>();
            while (Steps.Values.FirstOrDefault(step =>
                step.consumeJewel <= JewelsOf(player, month) && !TakenBy(player, month).Contains(step.id)) is { } step)
            {
                Take(player, month, step);
                rest.AddRange(Reward.ReadAll(step.rewardJson));
            }
            SeasonRoad.SendRest(hall, player, rest);
        }
        // From now on this month is remembered, whatever is bought in it.
        NotesOf(player, First);
    }

    /// <summary>By the calendar: summer time ends between a month's two midnights, and whoever travels shifts them.</summary>
    bool IsOver(DateTimeOffset month) => month != default && month.AddMonths(1).DateTime <= hall.Today.DateTime;

    ActivityMessage.GetLoopRechargeRewardResp_10801 Describe(Player player) => new()
    {
        RechargeJewel = JewelsOf(player, First),
        RewardIds = { TakenBy(player, First) },
        StartTime = First.ToUnixTimeMilliseconds(),
        EndTime = hall.MidnightOf(First, DateTime.DaysInMonth(First.Year, First.Month)).ToUnixTimeMilliseconds() - 1,
    };
}
