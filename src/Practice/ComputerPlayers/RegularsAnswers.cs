using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;
using Practice.Social;
using static System.TimeSpan;

namespace Practice.ComputerPlayers;

/// <summary>
/// Lets the regulars answer, follow and write to each player, for as long as one is there. Each second it looks what is
/// due; that follows from what has been said and done, so nothing is lost when the server closes in between.
/// </summary>
sealed class RegularsAnswers : IFeature
{
    const string Goodbye = "re bye", Greeting = "re hello";
    const int LetterOfFirstFace = 1701, FirstFace = 11;

    readonly Sayings sayings = Sayings.OfHouse;
    readonly Dictionary<string, long> arrivals = [];
    HallLoop hall = null!;
    Kindness kindness = null!;
    Chatter chatter = null!;
    bool isAwake;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        kindness = new(hall, sayings);
        chatter = new(hall, sayings);
        hall.PutOff(chatter.RecallLastHour);
        hall.LoggedIn += session =>
        {
            arrivals[session.Player!.Id] = hall.Now;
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
        chatter.GoOn(players);
        foreach (var player in players)
        {
            AnswerAlone(player);
            FollowBack(player);
            DoOnceADay(player);
            kindness.GiveThanks(player);
            kindness.GrantWish(player, () => FriendsSince(player, hall.Today));
        }
    }

    /// <summary>Whoever was out when the player wrote answers once they come in, or at the next chance if nobody plays then.</summary>
    void AnswerAlone(Player player)
    {
        foreach (var (id, lines) in player.State<Conversations>().ToList())
        {
            if (lines is not [.., { IsOwn: true } last] || hall.Regulars.Find(id) is not { } regular)
                continue;
            if (player.State<Relations>().ShutsOut(id) || !hall.People.HasBeenInSince(regular, last.Time))
                continue;
            var dice = Dice(regular.Number, (int)last.Time);
            if (hall.Now < last.Time + dice.Next(2, 7) * MillisecondsPerSecond)
                continue;
            var occasion = sayings.AnswerTo(last.Words);
            // Whoever has come back since isn't seen off, but greeted: by those who are in, and by the others when they come.
            if (occasion == Goodbye && last.Time < arrivals[player.Id])
            {
                if (!hall.People.IsIn(regular))
                    continue;
                occasion = Greeting;
            }
            var answers = sayings.For(regular.Companion, occasion).Select(regular.Complete).ToArray();
            dice.Shuffle(answers);
            // What they have never said to the player, or longest ago.
            var chosen = answers.MinBy(words => lines.FindLastIndex(line => !line.IsOwn && line.Words == words))!;
            hall.Talk.Whisper(hall.People.Describe(regular), hall.People.Describe(player), chosen);
        }
    }

    void FollowBack(Player player)
    {
        var relations = player.State<Relations>();
        foreach (var followed in relations.Own
            .Where(relation => relation.Type == RelationType.Followed && !relations.Followers.Contains(relation.Id)).ToList())
        {
            if (hall.Regulars.Find(followed.Id) is not { } regular || !hall.People.HasBeenInSince(regular, followed.Since))
                continue;
            var dice = Dice(regular.Number, NumberOf(player));
            if (dice.Next(3) > 0 && hall.Now >= followed.Since + dice.Next(20, 90) * MillisecondsPerSecond)
                hall.People.AddFollower(player.Id, regular.Id);
        }
    }

    void DoOnceADay(Player player)
    {
        var (today, days) = (hall.Today, player.State<DaysInHouse>());
        if (!days.Stranger.StandsFor(today)
            && hall.Now >= arrivals[player.Id] + Dice(Diary.DayNumber(today), NumberOf(player)).Next(2, 7) * MillisecondsPerMinute)
        {
            hall.Accounts.Use(player);
            days.Stranger = today;
            FollowAsStranger(player);
        }
        if (!days.Letter.StandsFor(today) && FriendsSince(player, today) is { Count: > 0 } friends)
        {
            days.Letter = today;
            var writer = friends[Dice(Diary.DayNumber(today), NumberOf(player), 'l').Next(friends.Count)];
            hall.Letters.Send(player, LetterOfFirstFace + writer.Companion - FirstFace, from: writer.Guest.Info.PlayerName);
        }
    }

    void FollowAsStranger(Player player)
    {
        var relations = player.State<Relations>();
        var strangers = hall.Regulars.All.Where(regular => hall.People.IsIn(regular)
            && relations.TypeOf(regular.Id) == RelationType.Stranger && !relations.Followers.Contains(regular.Id)).ToList();
        if (strangers.Count > 0)
        {
            hall.People.AddFollower(player.Id,
                strangers[Dice(Diary.DayNumber(hall.Today), NumberOf(player), 's').Next(strangers.Count)].Id);
        }
    }

    /// <summary>Regulars who follow the player back, and whom the player has followed since before a day.</summary>
    List<Regular> FriendsSince(Player player, DateTimeOffset day)
    {
        var relations = player.State<Relations>();
        return
        [
            .. relations.Own.Where(relation => relation.Type == RelationType.Followed
                && relation.Since < day.ToUnixTimeMilliseconds() && relations.Followers.Contains(relation.Id))
                .Select(relation => hall.Regulars.Find(relation.Id)).OfType<Regular>(),
        ];
    }

    static int NumberOf(Player player) => int.Parse(player.Id.AsSpan(1));

    Random Dice(params ReadOnlySpan<int> about) => hall.Diary.Dice(about);
}
