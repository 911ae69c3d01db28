using Game.Data;
using Practice.CardTable;
using Practice.Clocks;
using Practice.ComputerPlayers;
using Practice.Hall;
using static System.TimeSpan;

namespace Practice.Associations;

/// <summary>
/// Lets the regulars give, talk, lead and look in at players' associations. What they do follows from the house's
/// number and their diary, so all that has happened while the server was closed is made up for.
/// </summary>
sealed class AssociationLife(HallLoop hall)
{
    /// <summary>Of a longer absence only the last part is told.</summary>
    const long LongestAbsence = 60 * MillisecondsPerDay;

    /// <summary>Where no regular is free any more, others come over until an association has so many members.</summary>
    const int SmallCircle = 5;

    /// <summary>After how many other lines the same may be said again. With some twenty sayings somebody always has one left.</summary>
    const int LinesBetween = 12;

    const int GiftOfGold = 4, PacketOfWeek = 801;

    /// <summary>The posts that leaders give to the members who have brought most.</summary>
    static readonly int[] posts = [2, 3, 4, 4];

    readonly List<(long Due, Association Where, string Occasion, string About)> remarks = [];
    readonly Lazy<TableSettings> tables = new(() => new()
    {
        BaseScore = hall.Tables.Read<RoomRuleData>().Single(room => room.type == RoomRuleData.Played).endPoints,
    });
    readonly Sayings sayings = Sayings.OfHouse;
    bool isAwake;

    AssociationBook Book => hall.Associations;

    public void Begin()
    {
        hall.PutOff(GoOn);
        hall.LoggedIn += _ =>
        {
            // Whoever has been let in meanwhile hears of it after the login.
            hall.Post(GoOn);
            if (!isAwake)
                Wait();
            isAwake = true;
        };
        Book.Happened += (association, occasion, about) =>
            remarks.Add((hall.Now + hall.Talk.Dice().Next(4, 13) * MillisecondsPerSecond, association, occasion, about));
        Book.Talk.Said += (association, line) =>
        {
            if (line.Notice == 0 && hall.Regulars.Find(line.Person) == null && hall.Talk.Dice() is var dice && dice.Next(2) == 0)
                remarks.Add((hall.Now + dice.Next(3, 9) * MillisecondsPerSecond, association, sayings.AnswerTo(line.Words), line.Person));
        };
    }

    void Wait() => hall.After(TimeSpan.FromSeconds(1), () =>
    {
        isAwake = hall.LoggedInSessions.Any();
        if (!isAwake)
            return;
        // First, so that a fault doesn't end all life.
        Wait();
        GoOn();
    });

    void GoOn()
    {
        foreach (var association in Book.All.ToArray())
        {
            LetPeopleIn(association);
            if (Book.IsLedByPlayer(association))
                SendVisitors(association);
        }

        foreach (var remark in remarks.Where(remark => remark.Due <= hall.Now).ToArray())
        {
            remarks.Remove(remark);
            Speak(remark.Where, hall.Now, remark.About, remark.Occasion);
        }

        var register = Book.State;
        register.LivedUntil = hall.AtLatestNow(register.LivedUntil);
        var from = Math.Max(register.LivedUntil == 0 ? hall.Now - MillisecondsPerDay : register.LivedUntil, hall.Now - LongestAbsence);
        if (hall.Now - from < MillisecondsPerMinute)
            return;
        register.LivedUntil = hall.Now;
        var first = hall.MidnightOf(DateTimeOffset.FromUnixTimeMilliseconds(from));
        for (var day = first; day <= hall.Today; day = hall.MidnightOf(day, days: 1))
        {
            foreach (var association in Book.All)
                Live(association, day, new(from, hall.Now));
        }
        foreach (var association in Book.All)
            Book.Advance(association);
    }

    // ---- Who comes

    void LetPeopleIn(Association association)
    {
        // An answer takes seconds: one that is days away was promised while the clock was ahead.
        foreach (var applicant in association.Applicants.Where(applicant =>
            applicant.Answer > 0 && (applicant.Answer <= hall.Now || applicant.Answer > hall.Now + MillisecondsPerHour)).ToArray())
        {
            if (Book.IsFull(association))
                Book.TurnAway(association, applicant.Id);
            else
                Book.Admit(association, applicant.Id);
        }
    }

    /// <summary>Regulars ask a player for a place: two soon after the founding, then a few a day.</summary>
    void SendVisitors(Association association)
    {
        if (association.NextVisit == 0 || association.NextVisit > hall.Now + MillisecondsPerDay)
            association.NextVisit = hall.Now + Dice((int)association.Id, 'v').Next(20, 50) * MillisecondsPerSecond;
        while (association.NextVisit <= hall.Now)
        {
            var dice = Dice((int)association.Id, ++association.Visits, 'v');
            if (association.Members.Count + association.Applicants.Count < Book.Tables.Level(association.Level).memberLimit
                && FindVisitor(association, dice) is { } visitor)
            {
                association.Applicants.Add(new(visitor.Id, Answer: 0));
                Book.TellOfApplicants(association);
            }
            association.NextVisit += association.Visits == 1
                ? dice.Next(5, 11) * MillisecondsPerMinute
                : dice.Next(4 * 60, 12 * 60) * MillisecondsPerMinute;
        }
    }

    Regular? FindVisitor(Association association, Random dice)
    {
        var free = hall.Regulars.All.Where(regular => Book.Of(regular.Id) == null).ToArray();
        if (free.Length == 0
            && association.Members.Count + association.Applicants.Count < SmallCircle
            && Book.All.Where(other => other.Members.TrueForAll(member => hall.Regulars.Find(member.Id) != null))
                .MaxBy(other => other.Members.Count) is { } largest)
        {
            free = [.. largest.Members.Where(member => member.Post != AssociationPost.Leader)
                .Select(member => hall.Regulars.Find(member.Id)!)];
        }
        var willing = free.Where(regular => regular.Guest.Info.Lv >= association.LeastLevel
            && regular.Guest.Info.TotalTrophyNum >= association.LeastTrophies
            && !association.Applicants.Exists(applicant => applicant.Id == regular.Id)
            && !(association.Refused.GetValueOrDefault(regular.Id) > hall.Now)).ToArray();
        return willing.Length == 0 ? null : willing[dice.Next(willing.Length)];
    }

    // ---- What they do each day

    void Live(Association association, DateTimeOffset day, Span span)
    {
        association.Begin(day);
        var number = Diary.DayNumber(day);
        foreach (var member in association.Members)
        {
            if (hall.Regulars.Find(member.Id) is not { } regular)
                continue;
            foreach (var game in hall.Diary.GamesOn(regular, day).Where(game => span.Holds(game.End)))
            {
                association.Games++;
                if (game.HasWon && tables.Value.For(game.Mode) is { Stake: Stake.Gold } table)
                    Book.PayTax(association, member, game.Score * table.BaseScore * association.TaxRate / Share.Whole);
            }
            if (span.Holds((day + Diary.QuietHourOf(regular)).ToUnixTimeMilliseconds()))
                Give(association, member, Dice(regular.Number, number, 'd'));
        }

        var dice = Dice((int)association.Id, number, 'l');
        foreach (var time in Enumerable.Range(0, dice.Next(3, 7))
            .Select(_ => day.ToUnixTimeMilliseconds() + dice.NextInt64(MillisecondsPerDay)).Order().Where(span.Holds))
        {
            Speak(association, time, "", "circle");
        }

        if (number % 7 == association.Id % 7 && span.Holds(day.AddHours(19).ToUnixTimeMilliseconds()))
            Treat(association, day.AddHours(19), dice);
        if (day.DayOfWeek == DayOfWeek.Monday && span.Holds(day.AddHours(12).ToUnixTimeMilliseconds()) && !Book.IsLedByPlayer(association))
            Lead(association);
    }

    /// <summary>Mostly gold, every fourth time a cup or a pot.</summary>
    void Give(Association association, AssociationMember member, Random dice)
    {
        if (Book.Tables.Gift(dice.Next(4) > 0 ? GiftOfGold : dice.Next(1, 3)) is not { } gift)
            return;
        foreach (var thing in Reward.ReadAll(gift.rewardJson))
        {
            association.Receive(thing);
            if (thing.Type == ItemType.DATA_JSON_TYPE_CONTRIBUTION)
                member.Contribution += thing.Num;
        }
        association.Gifts++;
    }

    /// <summary>Somebody pays a round for all.</summary>
    void Treat(Association association, DateTimeOffset time, Random dice)
    {
        var givers = association.Members.Where(member => hall.Regulars.Find(member.Id) != null).ToArray();
        if (givers.Length == 0
            || hall.Clock.GetUtcNow() >= time + hall.Talk.PacketsAreOpen
            || hall.Tables.Rows<GoodsData>().GetValueOrDefault(PacketOfWeek) is not { } goods)
        {
            return;
        }
        hall.Talk.LayPacket(
            $"treat-{association.Id}-{Diary.DayNumber(hall.MidnightOf(time))}",
            hall.People.Find(givers[dice.Next(givers.Length)].Id)!,
            goods.id, Reward.ReadAll(goods.chatSendCommodity), association.Members.Count, association.Id, time);
    }

    /// <summary>A regular who leads spends the funds, and thanks with posts. Nobody rises two steps at once, no player falls.</summary>
    void Lead(Association association)
    {
        if (Book.RaiseLevel(association) != null)
            Book.RaiseBuilding(association, association.Buildings.MinBy(building => building.Value).Key);
        var due = association.Members.Where(member => member.Post != AssociationPost.Leader).OrderByDescending(Book.ContributionOf)
            .Select((member, place) => (Member: member, Post: place < posts.Length ? posts[place] : AssociationPost.Member)).ToArray();
        foreach (var (member, post) in due.Where(one => one.Member.Post < one.Post && hall.Regulars.Find(one.Member.Id) != null))
            Book.Appoint(association, member, post);
        foreach (var (member, _) in due.Where(one => one.Member.Post > one.Post && Book.HasRoom(association, one.Member.Post - 1)))
            Book.Appoint(association, member, member.Post - 1);
    }

    // ---- What they say

    void Speak(Association association, long time, string about, string occasion)
    {
        var moment = DateTimeOffset.FromUnixTimeMilliseconds(time);
        var dice = Dice((int)association.Id, (int)(time / MillisecondsPerSecond), 's');
        var present = association.Members.Select(member => hall.Regulars.Find(member.Id)).OfType<Regular>()
            .Where(regular => regular.Id != about && hall.Diary.IsIn(regular, moment)).ToArray();
        if (present.Length == 0)
            return;
        var speaker = present[dice.Next(present.Length)];
        var words = sayings.For(speaker.Companion, occasion)
            .Where(saying => !association.Talk.TakeLast(LinesBetween).Any(line => line.Words.Contains(LongestPart(saying))))
            .Select(Fill).ToArray();
        if (words.Length > 0)
            Book.Talk.Say(association, speaker.Id, words[dice.Next(words.Length)], time);

        // What was said to somebody else isn't said again either.
        static string LongestPart(string saying) => saying.Split("{who}").MaxBy(part => part.Length)!;

        string Fill(string saying) => speaker.Complete(saying.Replace("{who}", hall.People.NameOf(about)));
    }

    Random Dice(params ReadOnlySpan<int> about) => hall.Diary.Dice(about);

    /// <summary>A time that is told now, in Unix milliseconds: after its beginning, up to its end.</summary>
    readonly record struct Span(long From, long Until)
    {
        public bool Holds(long time) => From < time && time <= Until;
    }
}
