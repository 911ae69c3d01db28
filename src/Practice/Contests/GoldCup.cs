using Game.Data;
using Practice.Accounts;
using Practice.CardTable;
using Practice.Hall;
using static Game.Data.CupBoard;

namespace Practice.Contests;

/// <summary>Shows how the day's gold cup stands, and sends the prizes when it is over.</summary>
sealed class GoldCup : IFeature
{
    /// <summary>Whoever has only looked in gets nothing.</summary>
    const int GamesForPrize = 3;

    public void Listen(HallLoop hall)
    {
        var standings = new CupStandings(hall);
        hall.On<CompetitionMessage.GetCompetitionRankingReq_5101>((session, _) => session.Send(Describe(hall, standings, session.Player!)));
        // An evening counts as done from its end on, and not only when its results are final:
        // the marks of some accounts lie between the two.
        hall.Due.Do("gold cup", next: after => standings.FinalOf(standings.EndOf(after) > after ? after : hall.MidnightOf(after, days: 1)),
            work: end => End(hall, standings, end));
    }

    static CompetitionMessage.GetCompetitionRankingResp_5101 Describe(HallLoop hall, CupStandings standings, Player player)
    {
        var (now, today) = (hall.Clock.GetUtcNow(), hall.Today);
        var entries = standings.On(today);
        var info = new CompetitionMessage.MsgCompetitionInfo
        {
            State = now < standings.EndOf(today) ? Running : now < standings.FinalOf(today) ? Counting : NotBegun,
            SurplusTime = Math.Max(0, (long)(standings.EndOf(today) - now).TotalMilliseconds),
            NowTime = hall.Now,
            MsgCompetitionRankingEntry = { entries.Take(RowsShown).Select(entry => Row(hall, entry)) },
        };
        // Without a champion on record the regulars have had the last cup among themselves.
        if ((hall.Accounts.House.State<Champion>().Entry ?? standings.On(hall.MidnightOf(now, days: -1)).FirstOrDefault()) is { } champion)
            info.LastMsgCompetitionRankingEntry = Row(hall, champion);
        return new()
        {
            MsgCompetitionInfo = info,
            Index = entries.Index().Where(entry => entry.Item.Id == player.Id).Select(entry => entry.Index).DefaultIfEmpty(-1).First(),
            Var = standings.PointsOf(player.Id),
        };
    }

    static void End(HallLoop hall, CupStandings standings, DateTimeOffset end)
    {
        var entries = standings.On(end);
        hall.Accounts.House.State<Champion>().Entry = entries.FirstOrDefault();
        if (entries is [var champion, ..])
            hall.News.Tell(News.Cup, champion.Name);
        var prizes = hall.Tables.Read<CompetitionAwardData>();
        foreach (var (index, entry) in entries.Index().Where(entry => entry.Item.Games >= GamesForPrize))
        {
            if (hall.Accounts.Find(entry.Id) is { } player
                && prizes.Find(prize => prize.minIndex <= index + 1 && index + 1 <= prize.maxIndex) is { } prize)
            {
                hall.Letters.SendPrize(player, prize.mailId, "gold cup", end);
            }
        }
    }

    static CompetitionMessage.MsgCompetitionRankingEntry Row(HallLoop hall, CupStandings.Entry entry)
    {
        var person = hall.People.Find(entry.Id);
        return new()
        {
            PlayerId = entry.Id,
            PlayerName = entry.Name,
            RoleId = entry.Role,
            Var = entry.Points,
            Ioc = person?.Head ?? "",
            UseHeadBoxId = person?.HeadBox ?? 0,
        };
    }

    /// <summary>Who has won the last cup.</summary>
    public sealed class Champion
    {
        public CupStandings.Entry? Entry { get; set; }
    }
}
