using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.VoteLetter;

namespace Practice.Votes;

/// <summary>The vote for the people of the house and its players: counts, closes each week, and sends the prizes.</summary>
public sealed class BallotBox
{
    const int FirstPlaces = 3, Often = 10;
    const int ThanksOneIn = 10;

    /// <summary>The street has known the candidates before the house opened.</summary>
    const int WeeksBefore = 20;

    readonly HallLoop hall;
    readonly Lazy<ActivityData> settings;
    readonly Lazy<VoteHours> hours;
    readonly Lazy<Dictionary<string, RoleData>> companions;
    readonly Lazy<RegularsVotes> regulars;

    public BallotBox(HallLoop hall)
    {
        this.hall = hall;
        settings = new(() => hall.Tables.Read<ActivityData>().Last());
        hours = new(() => new(hall, Settings.showVoiteTime));
        companions = new(() => hall.Tables.Read<RoleData>().Where(role => role.isValid == 1 && !role.create).ToDictionary(Candidate.IdOf));
        regulars = new(() => new(hall, [.. companions.Value.Keys]));
    }

    public ActivityData Settings => settings.Value;

    public bool IsOpen => Week.Holds(hall.Clock.GetUtcNow());

    /// <summary>The vote that is open, else the next one.</summary>
    public (DateTimeOffset Begin, DateTimeOffset End) OpenOrNext =>
        (IsOpen ? Week : hours.Value.After(Week)) is var week ? (week.Begin, week.End) : default;

    VoteWeek Week => hours.Value.LastAt(hall.Clock.GetUtcNow());

    /// <summary>The first places of a board. Whoever asks stands on their own one, or nobody could begin to vote for them.</summary>
    public IEnumerable<RankingMessage.MsgRankingEntry> Board(bool men, Player asking)
    {
        var ballots = Current();
        var all = Rank(ballots.Before, Count(Week, ballots.Now), asking).Where(candidate => candidate.IsMan == men).ToList();
        var places = all.Take(Settings.showNum).ToList();
        if (!places.Exists(place => place.Id == asking.Id) && all.Find(candidate => candidate.Id == asking.Id) is { } own)
            places[^1] = own;
        return places.Select(place => place.ToEntry());
    }

    public bool IsCandidate(string id) => companions.Value.ContainsKey(id) || hall.Accounts.Find(id) is { } player && IsCandidate(player);

    public void Vote(string voter, string candidate)
    {
        Current().Now.Add(candidate, voter);
        if (companions.Value.ContainsKey(candidate) || hall.Accounts.Find(candidate) is not { } player)
            return;
        Write(player);
        hall.SessionOf(player.Id)?.Send(RecordUpdate.Of(player.Record,
            PlayerMessage.MsgPlayer.VoiteFieldNumber, PlayerMessage.MsgPlayer.WeekVoiteFieldNumber));
    }

    /// <summary>After a game, some regular at the table may like a player.</summary>
    public void Thank(IReadOnlyList<string> table)
    {
        if (hall.Accounts.House.State<Ballots>().Begin == null || !IsOpen)
            return;
        var players = table.Where(IsPlayer).ToArray();
        foreach (var regular in table.Except(players).Where(_ => hall.Random.Next(ThanksOneIn) == 0))
            Vote(regular, players[hall.Random.Next(players.Length)]);
    }

    /// <summary>The companion who stands on the boards under an id; null for players.</summary>
    public RoleData? FindCompanion(string id) => id.StartsWith(Candidate.Companion) ? companions.Value.GetValueOrDefault(id) : null;

    /// <summary>Who has ever voted for a companion.</summary>
    public IEnumerable<PlayerMessage.MsgShowVoite> VotesFor(string companion)
    {
        var ballots = Current();
        return Describe(ballots.Before.VotersOf(companion), Count(Week, ballots.Now).VotersOf(companion));
    }

    /// <summary>Brings the record of a player up to date: the votes of a week are old ones in the next.</summary>
    public void Refresh(Player player)
    {
        if (hall.Accounts.HouseToRead.State<Ballots>().Begin != null)
            Write(player);
    }

    /// <summary>Closes each vote at its hour. Before anybody has looked at the boards there is none.</summary>
    public void CloseInTime() => hall.Due.Do("vote", next: after =>
    {
        if (hall.Accounts.House.State<Ballots>().Begin == null)
            return null;
        var week = hours.Value.LastAt(after);
        return after < week.End ? week.End : hours.Value.After(week).End;
    }, work: _ => Current());

    /// <summary>The ballots of the vote that has begun last. What has ended meanwhile is counted first.</summary>
    Ballots Current()
    {
        var ballots = hall.Accounts.House.State<Ballots>();
        var week = Week;
        // The vote has begun in a time zone further east, and goes on when its hour comes here.
        if (IsSame(hours.Value.After(week)))
            return ballots;
        if (IsSame(week))
            ballots.Begin = week.Begin;
        if (ballots.Begin == null)
        {
            var past = week;
            for (var ago = 0; ago < WeeksBefore; ago++)
                ballots.Before.Add(Count(past = hours.Value.Before(past), []));
            ballots.Begin = week.Begin;
            CloseInTime();
        }
        else if (ballots.Begin < week.Begin)
        {
            var last = hours.Value.LastAt(ballots.Begin.Value);
            Close(ballots, last);
            ballots.Before.Add(ballots.Now);
            if (ballots.LaidAside is { } former && former.Begin - week.Begin < TimeSpan.FromDays(1))
            {
                // The clock was behind for a while. What regulars have given until then is counted.
                ballots.Begin = former.Begin;
                ballots.IsClosed = former.IsClosed;
                ballots.Now = former.Now;
                ballots.LaidAside = former.LaidAside;
                return Current();
            }
            for (var past = last; past.Begin < week.Begin; past = hours.Value.After(past))
                ballots.Before.Add(Count(past, []));
            ballots.Begin = week.Begin;
            ballots.IsClosed = false;
            ballots.Now = [];
        }
        else if (ballots.Begin > week.Begin)
        {
            // The clock was set back over the beginning of a vote.
            if (ballots.Now.Count > 0)
            {
                ballots.LaidAside = new()
                {
                    Begin = ballots.Begin,
                    IsClosed = ballots.IsClosed,
                    Now = ballots.Now,
                    LaidAside = ballots.LaidAside,
                };
            }
            ballots.Begin = week.Begin;
            ballots.IsClosed = false;
            ballots.Now = [];
        }
        if (hall.Clock.GetUtcNow() >= week.End)
            Close(ballots, week);
        return ballots;

        bool IsSame(VoteWeek other) => (ballots.Begin - other.Begin)?.Duration() < TimeSpan.FromDays(1);
    }

    /// <summary>Each player gets one letter with all that they have earned, in the words of the dearest prize.</summary>
    void Close(Ballots ballots, VoteWeek week)
    {
        if (ballots.IsClosed)
            return;
        ballots.IsClosed = true;
        if (ballots.Now.Count == 0)
            return;

        var boards = Rank(ballots.Before, Count(week, ballots.Now))
            .GroupBy(candidate => candidate.IsMan, candidate => candidate.Id).ToList();
        var winners = boards.Select(board => board.First()).ToHashSet();
        var first = boards.SelectMany(board => board.Take(FirstPlaces)).ToHashSet();
        var given = ballots.Now
            .SelectMany(one => one.Value, (candidate, votes) => (Voter: votes.Key, Candidate: candidate.Key, Number: votes.Value))
            .ToLookup(votes => votes.Voter);
        var concerned = given.Select(voter => voter.Key).Union(first.Where(ballots.Now.ContainsKey));

        foreach (var player in concerned.Where(IsPlayer).Select(hall.Accounts.Find).OfType<Player>().ToList())
        {
            var votes = given[player.Id].ToList();
            List<int> prizes =
            [
                .. first.Contains(player.Id) ? [AmongTheFirst] : (int[])[],
                .. votes.Any(vote => winners.Contains(vote.Candidate) && vote.Number == votes.Max(other => other.Number))
                    ? [FavouriteWon] : (int[])[],
                .. votes.Sum(vote => vote.Number) >= Often ? [VotedOften] : (int[])[],
                .. votes.Count > 0 ? [Voted] : (int[])[],
            ];
            if (prizes.Count > 0)
            {
                hall.Letters.Send(player, prizes[0],
                    Ledger.AddUp(prizes.SelectMany(prize => Reward.ReadAll(hall.Tables.Row<MailData>(prize).annexs))));
            }
        }
    }

    /// <summary>All votes of a week up to now, with those that regulars give to the people of the house.</summary>
    VoteCount Count(VoteWeek week, VoteCount ofPlayers)
    {
        var count = new VoteCount { ofPlayers };
        foreach (var vote in regulars.Value.In(week, until: hall.Clock.GetUtcNow()))
            count.Add(vote.Candidate, vote.Voter);
        return count;
    }

    /// <summary>Everybody who can be seen on a board, the first of both at the top.</summary>
    IEnumerable<Candidate> Rank(VoteCount before, VoteCount now, Player? asking = null)
    {
        var people = companions.Value.Select(companion => Candidate.Of(companion.Key, companion.Value));
        var players = now.Keys.Where(IsPlayer).Select(hall.Accounts.Find).Append(asking).OfType<Player>().Distinct().Where(IsCandidate)
            .Select(player => Candidate.Of(hall.People.Describe(player), player.Record.CreateRoleId));
        return people.Concat(players)
            .Select(candidate => candidate with
            {
                Votes = now.CountOf(candidate.Id),
                Ever = before.CountOf(candidate.Id) + now.CountOf(candidate.Id),
            })
            .OrderByDescending(candidate => candidate.Votes).ThenByDescending(candidate => candidate.Ever)
            .ThenBy(candidate => candidate.Id, StringComparer.Ordinal);
    }

    bool IsCandidate(Player player) => player.Record.Lv >= Settings.showVoiteLv;

    bool IsPlayer(string id) => !id.StartsWith(Candidate.Companion) && hall.Regulars.Find(id) == null;

    void Write(Player player)
    {
        hall.Accounts.Use(player);
        var ballots = Current();
        var ofWeek = ballots.Now.VotersOf(player.Id);
        player.Record.Voite.Clear();
        player.Record.Voite.Add(Describe(ballots.Before.VotersOf(player.Id), ofWeek));
        player.Record.WeekVoite.Clear();
        player.Record.WeekVoite.Add(Describe(ofWeek));
    }

    /// <summary>One entry for each voter, whoever has given the most first.</summary>
    IEnumerable<PlayerMessage.MsgShowVoite> Describe(params IEnumerable<Dictionary<string, int>> counts) =>
        from votes in counts.SelectMany(count => count).GroupBy(voter => voter.Key, voter => voter.Value)
        let person = hall.People.Find(votes.Key)
        where person != null
        orderby votes.Sum() descending
        select new PlayerMessage.MsgShowVoite
        {
            Name = person.Name,
            Num = votes.Sum(),
            Ioc = person.Head,
            RoleId = person.Role,
            UseHeadBoxId = person.HeadBox,
        };
}
