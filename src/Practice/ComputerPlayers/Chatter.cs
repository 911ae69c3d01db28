/*
 * Gives the regulars a voice in the world talk and has them lay packets. RecallLastHour fills in
 * the hour before and marks it as heard; it belongs before the first GoOn, which would otherwise
 * take old lines of players for new ones. Each GoOn lays the packets that are due, queues answers
 * to players' new lines and tries to say one line at most. Recalled and spoken lines both come
 * from Find, which draws by dice seeded with the time and uses said and lastSpeaker to avoid
 * repetition.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using Practice.Social;
using static System.TimeSpan;

namespace Practice.ComputerPlayers;

/// <summary>
/// What the regulars say to everybody, by the hour and by what they have played;
/// they answer players, and lay packets at fixed hours.
/// </summary>
sealed class Chatter(HallLoop hall, Sayings sayings)
{
    const int LinesBefore = 12;
    const int RedPacket = 1101, Treat = 10376;

    static readonly int[] hoursOfPackets = [12, 18, 21];

    /// <summary>
    /// When each text was last chosen, in Unix milliseconds. All regulars share it, and its keys
    /// are the words before Complete has worked on them.
    /// </summary>
    readonly Dictionary<string, long> said = [];
    readonly List<(long Due, string Player, string Words)> questions = [];
    string lastSpeaker = "";
    /// <summary>
    /// As nextLine starts at 0, the first GoOn with no answer due tries to say something at once.
    /// </summary>
    long heardUntil, nextLine;

    /// <summary>Whoever comes first finds what was said before: the same as who has looked a little earlier.</summary>
    public void RecallLastHour()
    {
        const long Pause = MillisecondsPerHour / LinesBefore;
        for (var line = LinesBefore; line > 0; line--)
        {
            // Times lie on a fixed grid of five minutes, so the dice don't depend on when exactly
            // somebody looks. At 20:07 the twelve lines start at 19:05 and end at 20:00, each
            // moved by less than a minute. They run from old to new, as the check against said
            // needs.
            var time = (hall.Now / Pause - line) * Pause;
            time += DiceAt(time).Next((int)MillisecondsPerMinute);
            if (Find(DateTimeOffset.FromUnixTimeMilliseconds(time), []) is var (speaker, words))
                hall.Talk.Recall(hall.People.Describe(speaker), words, time);
        }
        heardUntil = hall.Now;
    }

    /// <summary>Says and lays what is due.</summary>
    public void GoOn(List<Player> listeners)
    {
        LayPackets();
        TalkToAll(listeners);
    }

    void TalkToAll(List<Player> listeners)
    {
        var now = hall.Now;
        // Lines of regulars are left out, or they would go on answering each other.
        foreach (var line in hall.Talk.World.Where(line =>
            line.FromTime > heardUntil && line.GoodsType == 0 && hall.Regulars.Find(line.FromPlayerId) == null))
        {
            var dice = DiceAt(line.FromTime);
            // About half of the lines get an answer, due 3 to 7 seconds after they were written.
            if (dice.Next(2) == 0)
                questions.Add((line.FromTime + dice.Next(3, 8) * MillisecondsPerSecond, line.FromPlayerId, line.Content));
        }
        // Moved on only after the loop, because its filter reads heardUntil while it runs.
        heardUntil = now;
        // Without a due question Find returns a default tuple, whose Words is null, and the
        // pattern fails. Other due questions wait for the next call.
        if (questions.Find(question => question.Due <= now) is { Words: { } question } due)
        {
            // Removed before anybody is sought, so a question that nobody can answer isn't tried
            // again.
            questions.Remove(due);
            Say(question, listeners);
        }
        else if (nextLine <= now)
        {
            // The next line of their own follows after 30 to 90 seconds; answers don't move this
            // time.
            nextLine = now + DiceAt(now).Next(30, 91) * MillisecondsPerSecond;
            Say(null, listeners);
        }
    }

    void Say(string? question, List<Player> listeners)
    {
        if (Find(hall.Clock.GetUtcNow(), listeners, question) is var (speaker, words))
            hall.Talk.Say(hall.People.Describe(speaker), words);
    }

    /// <summary>Looks for somebody who has something to say that nobody has said for an hour.</summary>
    (Regular Speaker, string Words)? Find(DateTimeOffset moment, List<Player> listeners, string? question = null)
    {
        var now = moment.ToUnixTimeMilliseconds();
        var dice = DiceAt(now);
        // Everybody and every word is drawn, and only then left out: what was said before hardly changes what comes next.
        var regulars = hall.Regulars.All.ToArray();
        dice.Shuffle(regulars);

        foreach (var regular in regulars)
        {
            if (!hall.Diary.IsIn(regular, moment) || regular.Id == lastSpeaker)
                continue;
            // Everybody reads the same talk, so a regular whom one listener shuts out stays silent
            // for all.
            if (listeners.Exists(player => player.State<Relations>().ShutsOut(regular.Id)))
                continue;
            var occasions = question == null ? OccasionsOf(regular, moment).ToList() : [sayings.AnswerTo(question)];
            var words = sayings.For(regular.Companion, occasions).ToArray();
            dice.Shuffle(words);
            // Words never said count as said at 0, which is long enough ago.
            if (Array.Find(words, words => now - said.GetValueOrDefault(words) >= MillisecondsPerHour) is not { } chosen)
                continue;
            (said[chosen], lastSpeaker) = (now, regular.Id);
            return (regular, regular.Complete(chosen));
        }
        return null;
    }

    IEnumerable<string> OccasionsOf(Regular regular, DateTimeOffset moment)
    {
        var local = TimeZoneInfo.ConvertTime(moment, hall.Clock.LocalTimeZone);
        yield return "any";
        yield return local.Hour switch { < 6 or >= 22 => "night", < 11 => "morning", < 15 => "noon", < 18 => "afternoon", _ => "dusk" };
        // Whole division puts March to May at 1; December gives 4, January and February 0, and all
        // three fall to winter.
        yield return (local.Month / 3) switch { 1 => "spring", 2 => "summer", 3 => "autumn", _ => "winter" };
        // A last game that ends after this moment gives a negative difference, so its result isn't
        // told early.
        if (hall.Diary.GamesOn(regular, moment) is [.., var last]
            && moment.ToUnixTimeMilliseconds() - last.End is >= 0 and < 20 * MillisecondsPerMinute)
        {
            yield return last.HasWon ? "won" : "lost";
        }
    }

    void LayPackets()
    {
        // Those of yesterday, too: else whoever comes only in the morning never finds one.
        var times = from day in new[] { -1, 0 } from hour in hoursOfPackets select hall.MidnightOf(hall.Today, day).AddHours(hour);
        foreach (var since in times)
        {
            // Day and hour make the id, by which HasPacket recognises a packet that has been laid.
            var id = $"house-{since.ToString("yyyyMMddHH")}";
            if (hall.Clock.GetUtcNow() < since || hall.Clock.GetUtcNow() >= since + hall.Talk.PacketsAreOpen || hall.Talk.HasPacket(id))
                continue;
            var present = hall.Regulars.All.Where(hall.People.IsIn).ToList();
            // With nobody in, nothing is laid, and later calls try again as long as the packet
            // would still be open.
            if (present.Count > 0)
            {
                hall.Talk.LayPacket(
                    id, hall.People.Describe(present[Dice(Diary.DayNumber(since), since.Hour).Next(present.Count)]),
                    RedPacket, [Reward.Item(Treat)], since: since);
            }
        }
    }

    /// <summary>
    /// Moments within the same second get the same dice.
    /// </summary>
    Random DiceAt(long time) => Dice((int)(time / MillisecondsPerSecond));

    Random Dice(params ReadOnlySpan<int> about) => hall.Diary.Dice(about);
}
