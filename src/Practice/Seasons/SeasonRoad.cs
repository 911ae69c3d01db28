using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Seasons;

/// <summary>
/// The road that everybody walks anew each season. What somebody has reached but not taken comes by letter when the
/// season is over: at its end for whoever is there, else at the next login.
/// </summary>
public sealed class SeasonRoad
{
    const int LetterOfEnd = 1601, LetterOfRest = 1602;

    readonly HallLoop hall;
    readonly Lazy<List<TrophySeasonData>> seasons;
    readonly Lazy<List<QsjqData>> levels;

    public SeasonRoad(HallLoop hall)
    {
        this.hall = hall;
        seasons = new(hall.Tables.Read<TrophySeasonData>);
        levels = new(hall.Tables.Read<QsjqData>);
    }

    public Season Current => Season.At(hall.Clock.GetLocalNow().DateTime, seasons.Value, levels.Value);

    /// <summary>How far a player has come this season.</summary>
    public Steps StepsOf(Player player)
    {
        CloseOld(player);
        var now = Current.Id;
        var steps = player.State<Steps>(steps => steps.Season == 0 || steps.Season == now);
        steps.Season = now;
        return steps;
    }

    public void Add(Player player, int points) => StepsOf(player).Score += points;

    /// <summary>Takes what is still open of a level that has been reached; null if nothing is.</summary>
    public IReadOnlyList<Reward>? Take(Player player, QsjqData level) =>
        Take(StepsOf(player), level) is { Count: > 0 } rewards ? hall.Ledger.Give(player, rewards) : null;

    /// <summary>Ends a season that is over for a player. Who has begun none costs nothing.</summary>
    public void CloseOld(Player player)
    {
        var (steps, now) = (player.State<Steps>(), Current.Id);
        if (steps.Season == 0 || steps.Season == now)
            return;
        // A clock that was ahead has shown a season to come, and nothing was done there.
        if (steps.Season > now && steps.Score == 0)
            return;
        hall.Accounts.Use(player);
        if (steps is { Score: > 0, HasLetter: false })
        {
            steps.HasLetter = true;
            hall.Letters.Send(player, LetterOfEnd);
        }
        var season = Season.All(seasons.Value, levels.Value).First(season => season.Id >= steps.Season);
        if (season.LevelOf(steps.Score) is { } reached)
            SendRest(hall, player, [.. season.Levels.Where(level => level.order <= reached.order).SelectMany(level => Take(steps, level))]);
    }

    /// <summary>Sends what somebody has reached on a road that is over; equal things together, since there may be forty.</summary>
    public static void SendRest(HallLoop hall, Player player, IEnumerable<Reward> rewards)
    {
        if (Ledger.AddUp(rewards) is { Count: > 0 } rest)
            hall.Letters.Send(player, LetterOfRest, rest);
    }

    static List<Reward> Take(Steps steps, QsjqData level)
    {
        return [.. TakeOnce(steps.Taken, level.items), .. steps.HasCard ? TakeOnce(steps.PaidTaken, level.jkItems) : []];

        IReadOnlyList<Reward> TakeOnce(List<int> taken, string rewards)
        {
            if (taken.Contains(level.id))
                return [];
            taken.Add(level.id);
            return Reward.ReadAll(rewards);
        }
    }

    /// <summary>What a player has done on the road of one season.</summary>
    public sealed class Steps : NowAndBefore<Steps>
    {
        public int Season { get; set; }
        public int Score { get; set; }
        public bool HasCard { get; set; }

        /// <summary>Levels whose reward has been taken: that for everybody, that for a card.</summary>
        public List<int> Taken { get; set; } = [];
        public List<int> PaidTaken { get; set; } = [];

        /// <summary>Whether the letter of its end has gone: a clock that comes back lets a season end twice.</summary>
        public bool HasLetter { get; set; }
    }
}
