/*
 * Runs the card of the current month: showing it, signing a day, opening chests for a number of
 * signed days, and giving the prize for a full month. The handlers get the card through CardOf,
 * change it in place and answer with Describe, so each answer carries the new state. Sign does the
 * work for single days and shares the count of sign-in deeds with the newcomers' gifts.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>The dim sum card: each day of the month is signed once. Missed days cost a card, and full rows bring chests.</summary>
sealed class MonthlySignIn : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<ActivityMessage.GetEverydaySignInReq_10501>((session, _) =>
            session.Send(new ActivityMessage.GetEverydaySignInResp_10501 { MsgEverydaySignIn = Describe(session.Player!) }));

        hall.On<ActivityMessage.EverydaySignInReq_10502>((session, request) =>
        {
            if (Sign(session, request.Day))
                session.Send(new ActivityMessage.EverydaySignInResp_10502 { MsgEverydaySignIn = Describe(session.Player!) });
        });

        hall.On<ActivityMessage.DrawEverydaySignInReq_10503>((session, request) =>
        {
            var card = CardOf(session.Player!);
            // The request's day is the key of a chest here, not a date. Only the number of signed
            // days matters: a chest that asks for 7 opens with any 7 days, gaps or not.
            if (hall.Tables.Rows<EverydaySignInRewardData>().GetValueOrDefault(request.Day) is not { } chest || card.Days.Count < chest.day)
            {
                session.Refuse(Texts.NotReached);
            }
            else if (!card.Chests.Add(chest.day))
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                // Add has marked the chest by now. It returns false for one that is already in the
                // set, so test and mark are one step and a repeated request gives nothing.
                hall.Ledger.Give(session.Player!, Reward.ReadAll(chest.rewardJson));
                session.Send(new ActivityMessage.DrawEverydaySignInResp_10503 { MsgEverydaySignIn = Describe(session.Player!) });
            }
        });

        hall.On<ActivityMessage.DrawEverydaySignInAllTsutomuReq_10504>((session, _) =>
        {
            var card = CardOf(session.Player!);
            // Sign lets in only dates of this month and the set holds each once, so its size
            // reaches the month's length only without a gap: in a month of 30 days, 29 are refused
            // and 30 pass.
            if (card.Days.Count < DateTime.DaysInMonth(card.Year, card.Month))
            {
                session.Refuse(Texts.NotReached);
            }
            else if (card.HasPrize)
            {
                session.Refuse(Texts.AlreadyTaken);
            }
            else
            {
                card.HasPrize = true;
                // The prize row is matched by the year that YearOf works out from the card's year
                // and the latest year in the prize table, not by the card's year directly. Sign
                // does the same for its daily rows.
                var year = YearOf(card);
                var prize = hall.Tables.Read<EverydaySignInAllTsutomuData>().Find(row => row.years == year && row.month == card.Month);
                hall.Ledger.Give(session.Player!, Reward.ReadAll(prize?.rewardJson ?? ""));
                session.Send(new ActivityMessage.DrawEverydaySignInAllTsutomuResp_10504 { MsgEverydaySignIn = Describe(session.Player!) });
            }
        });
    }

    MonthCard CardOf(Player player) => MonthCard.Of(player, hall.Today);

    /// <summary>The year of the tables that holds for a card.</summary>
    int YearOf(MonthCard card) => EverydaySignInData.YearOf(card.Year,
        hall.Tables.Read<EverydaySignInAllTsutomuData>().Select(row => row.years).DefaultIfEmpty().Max());

    /// <summary>Signs a day that isn't signed yet.</summary>
    /// <returns>Whether it is signed now.</returns>
    bool Sign(Session session, int day)
    {
        var player = session.Player!;
        var (card, today) = (CardOf(player), hall.Today.Day);
        // Signing a day twice counts as success without effect: nothing is paid or given, and the
        // caller still answers with the card.
        if (card.Days.Contains(day))
            return true;
        // On the 10th, days 1 to 9 cost a card, day 10 is free, and 0 or 11 is refused. This
        // stands before the payment, so that a day which can't be signed costs nothing.
        if (day < 1 || day > today)
        {
            session.Refuse(Texts.NotReached);
            return false;
        }
        if (day < today && !hall.Ledger.Pay(session, [Reward.Item(hall.Tables.Read<PlayerCommongData>().Last().buQianKa)]))
            return false;
        // The day is noted only after the payment has gone through; a failed one leaves the card
        // as it was.
        card.Days.Add(day);
        // Today may count already, by the newcomers' gifts; a day made up for counts anyway.
        if (day < today || !GiftsOfDay.Of(player, hall).HasWelcome)
            hall.Deeds.Note(player, Deed.SignIns);
        var year = YearOf(card);
        var row = hall.Tables.Read<EverydaySignInData>().Find(row => row.years == year && row.month == card.Month && row.day == day);
        hall.Ledger.Give(player, Reward.ReadAll(row?.rewardJson ?? ""));
        return true;
    }

    ActivityMessage.MsgEverydaySignIn Describe(Player player)
    {
        var card = CardOf(player);
        return new()
        {
            Years = card.Year, Month = card.Month, Day = hall.Today.Day,
            SignInDays = { card.Days }, SignInRewards = { card.Chests }, AllTsutomu = card.HasPrize,
        };
    }
}
