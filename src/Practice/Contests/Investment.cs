/*
 * Takes players' gold through the ledger, notes it under the current day in Donations, and shows
 * the rankings of past days. At noon a daily job sends letters with prizes for the day before,
 * whose list is closed by then.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>Takes gold for roof, windows, bell and bench of the house, and thanks the most generous of each day.</summary>
sealed class Investment : IFeature
{
    const int Most = 2_000_000_000;

    static readonly TimeSpan noon = TimeSpan.FromHours(12);

    public void Listen(HallLoop hall)
    {
        var donations = new Donations(hall);
        hall.On<PlayerMessage.GetDonateMoneyReq_1511>((session, _) =>
            session.Send(new PlayerMessage.GetDonateMoneyResp_1511 { DonateMoney = donations.Of(session.Player!.Id) }));

        hall.On<PlayerMessage.DonateMoneyReq_1512>((session, request) =>
        {
            // Both bounds are themselves accepted, and anything outside is refused before the
            // ledger is touched.
            if (request.Money is < Donation.Least or > Most)
            {
                session.Refuse(Texts.NotPossible);
            }
            else if (hall.Ledger.Pay(session, [Reward.Gold(request.Money)]))
            {
                donations.Note(session.Player!.Id, request.Money);
                session.Send(new PlayerMessage.DonateMoneyResp_1512 { DonateMoney = donations.Of(session.Player.Id) });
            }
        });

        hall.On<RankingMessage.GetDonateMoneyRankingsReq_4302>((session, request) =>
        {
            var answer = new RankingMessage.GetDonateMoneyRankingsResp_4302 { Date = request.Date };
            // Today, a date too long ago or an unreadable one gives null; the answer then goes out
            // with the date alone.
            if (donations.PastDay(request.Date) is { } day)
            {
                var entries = donations.On(day);
                // Whoever gave nothing that day gets place 0 and value 0.
                var (place, own) = Boards.Find(entries, session.Player!.Id);
                (answer.Index, answer.Var) = (place, own.Value);
                answer.MsgRankingEntry.Add(entries.Select(entry => hall.Boards.Row(entry)));
            }
            session.Send(answer);
        });

        hall.Due.Daily("investment", noon, moment => Thank(hall, donations.On(hall.MidnightOf(moment, days: -1)), moment));
    }

    static void Thank(HallLoop hall, IReadOnlyList<BoardEntry> entries, DateTimeOffset end)
    {
        var prizes = hall.Tables.Read<DonateMoneyRankData>();
        // Regulars' gifts stand in the list too. An entry without an account gets no letter but
        // keeps its place, so nobody behind it moves up. Ranks start at 1: index 0 looks for the
        // prize whose range holds 1.
        foreach (var (index, entry) in entries.Index())
        {
            if (hall.Accounts.Look(entry.Id) is { } player
                && prizes.Find(prize => prize.minRank <= index + 1 && index + 1 <= prize.maxRank) is { } prize)
            {
                hall.Letters.SendPrize(player, prize.rewardMailId, "investment", end);
            }
        }
    }
}
