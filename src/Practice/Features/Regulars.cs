/*
 * Drives the regulars by a tick of one second: Wait schedules LookAround, which schedules the next
 * and then lets each part check whether something is due. The chain ends when nobody is logged in,
 * and the next login starts it again. Talk to all depends on fields kept here, while answers,
 * follows and letters are judged by state held with the player. Their waiting times are drawn from
 * Dice seeded with the same numbers at each tick, so a delay holds still until it has passed.
 */
using Game.Data;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Features;

/// <summary>
/// Lets the regulars talk, answer, follow and write, for as long as a player is there. Each second it looks what is due;
/// that follows from what has been said and done, so nothing is lost when the server closes in between.
/// </summary>
sealed class Regulars : IFeature
{
    const int LinesBefore = 12, LetterOfFirstFace = 1701, FirstFace = 11;
    const int RedPacket = 1101, Treat = 10376;
    const long Second = 1000, Minute = 60 * Second, Hour = 60 * Minute;
    const string Emoji = "[emoji]";

    static readonly int[] hoursOfPackets = [12, 18, 21];

    readonly Sayings sayings = Sayings.OfHouse;
    /// <summary>
    /// When each saying was last used, in Unix milliseconds. The key is the text before Fill, so a
    /// saying rests for an hour whoever used it.
    /// </summary>
    readonly Dictionary<string, long> said = [];
    readonly Dictionary<string, long> arrivals = [];
    /// <summary>
    /// What players said to all and will get an answer to, with the moment from which the answer is
    /// due.
    /// </summary>
    readonly List<(long Due, string Player, string Words)> questions = [];
    HallLoop hall = null!;
    Kindness kindness = null!;
    string lastSpeaker = "";
    /// <summary>
    /// World talk up to heardUntil has been looked through for questions; nextLine is the earliest
    /// moment for a line that nobody asked for.
    /// </summary>
    long heardUntil, nextLine;
    /// <summary>
    /// Counts up with each draw for talk to all and serves as the seed, so that successive draws
    /// differ.
    /// </summary>
    int lines;
    bool isAwake;

    public void Listen(HallLoop hall)
    {
        (this.hall, kindness) = (hall, new(hall, sayings));
        hall.PutOff(RecallLastHour);
        hall.LoggedIn += session =>
        {
            // DoOnceADay reads this entry without checking for it, so it has to be there before
            // the first tick.
            arrivals[session.Player!.Id] = hall.Now;
            // A second Wait while the chain is running would start a second chain, and everything
            // would happen twice a second.
            if (!isAwake)
                Wait();
            isAwake = true;
        };
    }

    void Wait() => hall.After(TimeSpan.FromSeconds(1), LookAround);

    void LookAround()
    {
        var players = hall.LoggedInSessions.Select(session => session.Player!).ToList();
        isAwake = players.Count > 0;
        if (!isAwake)
            return;
        // First, so that a fault doesn't silence the house for good.
        Wait();
        LayPackets();
        TalkToAll(players);
        foreach (var player in players)
        {
            AnswerAlone(player);
            FollowBack(player);
            DoOnceADay(player);
            kindness.GiveThanks(player);
            kindness.GrantWish(player, () => FriendsSince(player, hall.Today));
        }
    }

    // ---- To all

    void RecallLastHour()
    {
        for (var line = LinesBefore; line > 0; line--)
        {
            var time = hall.Now - line * Hour / LinesBefore + Dice(line).Next((int)Minute);
            if (Find(DateTimeOffset.FromUnixTimeMilliseconds(time), []) is var (speaker, words))
                hall.Talk.Recall(hall.People.Describe(speaker), words, time);
        }
        heardUntil = hall.Now;
    }

    void TalkToAll(List<Player> listeners)
    {
        var now = hall.Now;
        // Takes only lines that came since the last look and aren't from a regular; otherwise
        // regulars would answer one another without end.
        foreach (var line in hall.Talk.World.Where(line => line.FromTime > heardUntil && line.GoodsType == 0 && hall.Neighbours.Find(line.FromPlayerId) == null))
        {
            var dice = Dice(++lines);
            // About half the lines get an answer, three to seven seconds after they were written,
            // as the upper bound of Next is exclusive.
            if (dice.Next(2) == 0)
                questions.Add((line.FromTime + dice.Next(3, 8) * Second, line.FromPlayerId, line.Content));
        }
        heardUntil = now;
        // Find returns an empty tuple when nothing is due, whose Words is null, so the pattern
        // fails. One question is answered a tick, and small talk waits meanwhile.
        if (questions.Find(question => question.Due <= now) is { Words: { } question } due)
        {
            questions.Remove(due);
            Say(question, listeners);
        }
        else if (nextLine <= now)
        {
            // The next unasked line comes 30 to 90 seconds later. The field starts at zero, so the
            // house speaks soon after the first login.
            nextLine = now + Dice(++lines).Next(30, 91) * Second;
            Say(null, listeners);
        }
    }

    void Say(string? question, List<Player> listeners)
    {
        // With nobody fit to speak nothing is said, and a question already taken from the list
        // stays unanswered.
        if (Find(hall.Clock.GetUtcNow(), listeners, question) is var (speaker, words))
            hall.Talk.Say(hall.People.Describe(speaker), words);
    }

    /// <summary>Looks for somebody who has something to say that nobody has said for an hour.</summary>
    (Neighbour Speaker, string Words)? Find(DateTimeOffset moment, List<Player> listeners, string? question = null)
    {
        var now = moment.ToUnixTimeMilliseconds();
        var dice = Dice(++lines);
        // Everybody hears the same talk, so a regular whom one listener has blacklisted stays
        // silent for them all. Whoever spoke last has to let another speak first.
        var present = hall.Neighbours.All
            .Where(regular => hall.Diary.IsIn(regular, moment) && regular.Id != lastSpeaker && !listeners.Exists(player => IsShutOut(player, regular.Id))).ToArray();
        dice.Shuffle(present);
        foreach (var regular in present)
        {
            var occasions = question == null ? OccasionsOf(regular, moment).ToList() : [sayings.AnswerTo(question)];
            // Sayings never used count as said at time zero and so are free. A regular with
            // nothing fresh gives way to the next in the shuffled row.
            var words = sayings.For(FaceOf(regular), occasions).Where(words => now - said.GetValueOrDefault(words) >= Hour).ToList();
            if (words.Count == 0)
                continue;
            var chosen = words[dice.Next(words.Count)];
            (said[chosen], lastSpeaker) = (now, regular.Id);
            return (regular, Fill(chosen, regular));
        }
        return null;
    }

    IEnumerable<string> OccasionsOf(Neighbour regular, DateTimeOffset moment)
    {
        var local = TimeZoneInfo.ConvertTime(moment, hall.Clock.LocalTimeZone);
        yield return "any";
        // The arms are tried from the top: 5 is night, 6 morning, 11 noon, 15 afternoon, 18 to 21
        // dusk, and from 22 it is night again.
        yield return local.Hour switch { < 6 or >= 22 => "night", < 11 => "morning", < 15 => "noon", < 18 => "afternoon", _ => "dusk" };
        // Whole division: March to May give 1, June to August 2, September to November 3. January
        // and February give 0 and December 4, both winter.
        yield return (local.Month / 3) switch { 1 => "spring", 2 => "summer", 3 => "autumn", _ => "winter" };
        // A game still running gives a negative difference and doesn't count; one that ended less
        // than 20 minutes before does.
        if (hall.Diary.GamesOn(regular, moment) is [.., var last] && moment.ToUnixTimeMilliseconds() - last.End is >= 0 and < 20 * Minute)
            yield return last.HasWon ? "won" : "lost";
    }

    void LayPackets()
    {
        foreach (var hour in hoursOfPackets)
        {
            var since = hall.Today.AddHours(hour);
            // Made from the day and the hour, so HasPacket recognises a packet already laid and
            // the tick can ask again each second.
            var id = $"house-{since.ToString("yyyyMMddHH")}";
            if (hall.Clock.GetUtcNow() < since || hall.Clock.GetUtcNow() >= since + hall.Talk.PacketsAreOpen || hall.Talk.HasPacket(id))
                continue;
            // If nobody is in, nothing is laid, and later ticks try again while the packet could
            // still be open.
            var present = hall.Neighbours.All.Where(hall.People.IsIn).ToList();
            if (present.Count > 0)
                hall.Talk.LayPacket(id, hall.People.Describe(present[Dice(hour).Next(present.Count)]), RedPacket, [Reward.Item(Treat)], since: since);
        }
    }

    // ---- To one player

    /// <summary>Whoever was out when the player wrote answers as soon as they come in.</summary>
    void AnswerAlone(Player player)
    {
        foreach (var (id, lines) in player.State<Conversations>().ToList())
        {
            // A conversation waits for an answer only while its last line is the player's own.
            if (lines is not [.., { IsOwn: true } last] || hall.Neighbours.Find(id) is not { } regular || IsShutOut(player, id) || !hall.People.IsIn(regular))
                continue;
            // Seeded with the regular and the time of the line, so each tick finds the same delay
            // of two to six seconds instead of rolling a new one.
            var dice = Dice(regular.Number, (int)last.Time);
            if (hall.Now < last.Time + dice.Next(2, 7) * Second)
                continue;
            var answers = sayings.For(FaceOf(regular), sayings.AnswerTo(last.Words)).ToList();
            // The conversation holds filled texts, so the sayings are filled before comparing. If
            // all of them occur in the last twelve lines, one is repeated rather than leaving the
            // player without an answer.
            var fresh = answers.Where(words => !lines.TakeLast(12).Any(line => line.Words == Fill(words, regular))).ToList();
            var chosen = (fresh.Count > 0 ? fresh : answers)[dice.Next(fresh.Count > 0 ? fresh.Count : answers.Count)];
            hall.Talk.Whisper(hall.People.Describe(regular), hall.People.Describe(player), Fill(chosen, regular));
        }
    }

    void FollowBack(Player player)
    {
        var relations = player.State<Relations>();
        foreach (var followed in relations.Own.Where(relation => relation.Type == Relations.Followed && !relations.Followers.Contains(relation.Id)).ToList())
        {
            if (hall.Neighbours.Find(followed.Id) is not { } regular || !hall.People.IsIn(regular))
                continue;
            // The same pair gets the same dice at each tick: one pair in three is turned down here
            // for good, the others wait 20 to 89 seconds from the follow.
            var dice = Dice(regular.Number, NumberOf(player));
            if (dice.Next(3) > 0 && hall.Now >= followed.Since + dice.Next(20, 90) * Second)
                hall.People.AddFollower(player.Id, regular.Id);
        }
    }

    void DoOnceADay(Player player)
    {
        var (today, days) = (hall.Today, player.State<DaysInHouse>());
        if (days.Stranger != today && hall.Now >= arrivals[player.Id] + Dice(Diary.DayNumber(today), NumberOf(player)).Next(2, 7) * Minute)
        {
            hall.Accounts.Use(player);
            // Marked whether or not a stranger is found, so there is one attempt a day, two to six
            // minutes after arrival.
            days.Stranger = today;
            FollowAsStranger(player);
        }
        if (days.Letter != today && FriendsSince(player, today) is { Count: > 0 } friends)
        {
            days.Letter = today;
            // The letter, like the one in FollowAsStranger, is a further seed that keeps the two
            // draws of one day apart.
            var writer = friends[Dice(Diary.DayNumber(today), NumberOf(player), 'l').Next(friends.Count)];
            // Letters are numbered in the order of faces: face 11 writes 1701, face 13 writes
            // 1703.
            hall.Letters.Send(player, LetterOfFirstFace + FaceOf(writer) - FirstFace, from: writer.Guest.Info.PlayerName);
        }
    }

    void FollowAsStranger(Player player)
    {
        var relations = player.State<Relations>();
        // Type 0 leaves only regulars with whom the player has no relation, neither followed nor
        // blacklisted.
        var strangers = hall.Neighbours.All.Where(regular => hall.People.IsIn(regular) && relations.TypeOf(regular.Id) == 0 && !relations.Followers.Contains(regular.Id)).ToList();
        if (strangers.Count > 0)
            hall.People.AddFollower(player.Id, strangers[Dice(Diary.DayNumber(hall.Today), NumberOf(player), 's').Next(strangers.Count)].Id);
    }

    /// <summary>Regulars who follow the player back, and whom the player has followed since before a day.</summary>
    List<Neighbour> FriendsSince(Player player, DateTimeOffset day)
    {
        // Given today's midnight, this leaves out whoever was followed today; they count from
        // tomorrow. Ids that belong to no regular drop out.
        var relations = player.State<Relations>();
        return
        [
            .. relations.Own.Where(relation => relation.Type == Relations.Followed && relation.Since < day.ToUnixTimeMilliseconds() && relations.Followers.Contains(relation.Id))
                .Select(relation => hall.Neighbours.Find(relation.Id)).OfType<Neighbour>(),
        ];
    }

    // ---- Who they are

    static bool IsShutOut(Player player, string id) => player.State<Relations>().TypeOf(id) == Relations.Blacklisted;

    static int FaceOf(Neighbour regular) => regular.Guest.Info.MsgRoleInfo.Id;

    /// <summary>
    /// Drops the first character of the id and needs digits after it; anything else throws.
    /// </summary>
    static int NumberOf(Player player) => int.Parse(player.Id.AsSpan(1));

    static string Fill(string words, Neighbour regular) => words.Replace("{name}", regular.Guest.Info.PlayerName).Replace("{code}", regular.InvitationCode);

    Random Dice(params ReadOnlySpan<int> about) => hall.Diary.Dice(about);
}
