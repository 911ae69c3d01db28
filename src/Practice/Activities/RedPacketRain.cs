/*
 * Announces red packet rains and settles what players report from them. Each request is first
 * answered with the state of the latest rain; a report then goes through Settle, which changes
 * that same answer before it is sent. What was caught is kept per player and rain, and its Things
 * decide whether a rain is still to be paid.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Lets red packets rain at fixed hours, and pays each player once for what they have caught.</summary>
sealed class RedPacketRain : IFeature
{
    /// <summary>Who begins in the last second still brings in what they catch.</summary>
    static readonly TimeSpan timeToReport = TimeSpan.FromMinutes(1);

    HallLoop hall = null!;
    /// <summary>
    /// Read from the tables on first use, not while listening.
    /// </summary>
    Lazy<(Period[] Hours, List<Step> Steps)> rules = null!;

    sealed record Step(int Score, IReadOnlyList<Reward> Things);

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        // The highest score comes first because Settle takes the first step that fits: with steps
        // at 100, 50 and 10, a score of 60 gets the one at 50.
        rules = new(() => (
            Period.ReadAll(hall.Tables.Read<ActivityData>().Last().redBagTime),
            [.. hall.Tables.Read<ActRedBagData>().Where(row => row.actTypeId == RainRequest.Instance)
                .Select(row => new Step(int.Parse(row.condition), Reward.ReadAll(row.items)))
                .OrderByDescending(step => step.Score)]));
        hall.Calendar.Add(ActivityType.RedPocket);
        hall.On<ActivityMessage.redBagInfoReq_10817>((session, request) =>
        {
            var answer = Describe(session.Player!);
            if (request.ReqType == RainRequest.Report)
                Settle(session.Player!, request.Score, answer);
            session.Send(answer);
        });
    }

    bool IsOpenTo(Player player) => hall.Calendar.Find(player, ActivityType.RedPocket, RainRequest.Instance) != null;

    ActivityMessage.redBagInfoResp_10817 Describe(Player player)
    {
        var now = hall.Clock.GetUtcNow();
        // Yesterday's rains are needed before today's first one, tomorrow's after today's last.
        // Last and First go by sequence, so the hours must be listed in ascending order.
        var last = Last(now);
        return new()
        {
            ActTypeId = RainRequest.Instance,
            Times = last.End > now && IsOpenTo(player) && CaughtPackets.In(player, last.Begin).Things == null ? 1 : 0,
            EndTime = last.End.ToUnixTimeMilliseconds(),
            NextTime = Around(now).First(rain => rain.Begin > now).Begin.ToUnixTimeMilliseconds(),
        };
    }

    /// <summary>A rain is paid once; whoever asks again, because the answer was lost, hears the same.</summary>
    void Settle(Player player, int score, ActivityMessage.redBagInfoResp_10817 answer)
    {
        var now = hall.Clock.GetUtcNow();
        var last = Last(now);
        answer.ReqType = RainRequest.Report;
        // A rain that ends at 12:10:00 takes reports until just before 12:11:00. After that the
        // answer keeps its state and carries no things.
        if (now >= last.End + timeToReport || !IsOpenTo(player))
            return;
        var caught = CaughtPackets.In(player, last.Begin);
        if (caught.Things == null)
        {
            // A score below the lowest step brings an empty list.
            var things = rules.Value.Steps.Find(step => step.Score <= score)?.Things ?? [];
            caught.Score = Math.Max(0, score);
            // Stores what the ledger returns, not the step's own things, so that a repeated report
            // reads back the same result without giving again.
            caught.Things = hall.Ledger.Give(player, things).ToJson();
        }
        (answer.Times, answer.Score) = (0, caught.Score);
        answer.Items.Add(Reward.ReadAll(caught.Things).ToItems());
    }

    (DateTimeOffset Begin, DateTimeOffset End) Last(DateTimeOffset now) => Around(now).Last(rain => rain.Begin <= now);

    /// <summary>The rains of yesterday, today and tomorrow.</summary>
    IEnumerable<(DateTimeOffset Begin, DateTimeOffset End)> Around(DateTimeOffset now) =>
        from day in new[] { -1, 0, 1 }
        let midnight = hall.MidnightOf(now, day)
        from period in rules.Value.Hours
        select period.On(midnight, hall);

    public sealed class CaughtPackets : NowAndBefore<CaughtPackets>
    {
        /// <summary>When it began.</summary>
        public DateTimeOffset Rain { get; set; }
        public int Score { get; set; }

        /// <summary>What it has brought, as tables write it; null before the player has played.</summary>
        public string? Things { get; set; }

        public static CaughtPackets In(Player player, DateTimeOffset rain)
        {
            // Looks for the state of this rain by its begin, then stamps it, so that the next call
            // with the same begin matches.
            var caught = player.State<CaughtPackets>(caught => caught.Rain == rain);
            caught.Rain = rain;
            return caught;
        }
    }
}
