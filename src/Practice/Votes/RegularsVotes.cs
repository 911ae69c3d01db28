using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Votes;

/// <summary>
/// Whom the regulars like among the people of the house: each day one vote goes to a favourite for good, one to that of
/// the week, one to anybody, as far as they are in at that hour. It follows from the house's number.
/// </summary>
/// <param name="companions">Their ids.</param>
sealed class RegularsVotes(HallLoop hall, string[] companions)
{
    const int VotesADay = 3;

    (VoteWeek Week, List<Vote> Votes) known;

    public readonly record struct Vote(string Voter, string Candidate, DateTimeOffset Time);

    public IEnumerable<Vote> In(VoteWeek week, DateTimeOffset until)
    {
        if (known.Votes == null || known.Week != week)
            known = (week, [.. hall.Regulars.All.SelectMany(regular => Of(regular, week))]);
        return known.Votes.Where(vote => vote.Time <= until);
    }

    IEnumerable<Vote> Of(Regular regular, VoteWeek week)
    {
        var monday = hall.MidnightOf(week.Begin);
        string[] favourites =
        [
            Any(hall.Diary.Dice(regular.Number, 'v')),
            Any(hall.Diary.Dice(regular.Number, Diary.DayNumber(monday), 'w')),
        ];
        for (var day = monday; day < week.End; day = hall.MidnightOf(day, days: 1))
        {
            var dice = hall.Diary.Dice(regular.Number, Diary.DayNumber(day), 'd');
            for (var vote = 0; vote < VotesADay; vote++)
            {
                var (time, anybody) = (day + TimeSpan.FromDays(dice.NextDouble()), Any(dice));
                if (week.Holds(time) && hall.Diary.IsIn(regular, time))
                    yield return new(regular.Id, vote < favourites.Length ? favourites[vote] : anybody, time);
            }
        }
    }

    string Any(Random dice) => companions[dice.Next(companions.Length)];
}
