/*
 * Hands out the newcomers' gifts in sequence, at most one a day, and gives the calendar a
 * condition that holds until the last is taken. WelcomeGifts counts the gifts so far and so tells
 * the next one, while HasWelcome in the day's record blocks a second. The month card is read so
 * that today isn't noted as a sign-in by both features.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>Fourteen gifts for newcomers, one a day, however many days lie between.</summary>
sealed class NewcomerSignIn : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.Calendar.Add(ActivityType.YingBinLi, (player, _) => !HasAll(player));
        hall.On<ActivityMessage.GetNewPlayerSignInReq_10401>((session, _) =>
            session.Send(new ActivityMessage.GetNewPlayerSignInResp_10401 { MsgNewPlayerSignIn = Describe(session.Player!) }));
        hall.On<ActivityMessage.NewPlayerSignInReq_10402>((session, _) =>
        {
            var player = session.Player!;
            var (gifts, today) = (player.State<WelcomeGifts>(), GiftsOfDay.Of(player, hall));
            if (HasAll(player) || today.HasWelcome)
            {
                session.Refuse(Texts.AlreadyTaken);
                return;
            }
            (gifts.Count, today.HasWelcome) = (gifts.Count + 1, true);
            // The raised count is also the id of the row: the first gift moves it from 0 to 1 and
            // reads row 1. The ids must therefore run from 1 without gaps.
            var row = hall.Tables.Row<NewPlayerSignInData>(gifts.Count);
            hall.Ledger.Give(player, Reward.ReadAll(player.Record.CreateRoleId == Gender.Man ? row.nanRewardJson : row.nvRewardJson));
            // Today counts once, whichever of the two books is signed first.
            if (!MonthCard.Of(player, hall.Today).Days.Contains(hall.Today.Day))
                hall.Deeds.Note(player, Deed.SignIns);
            session.Send(new ActivityMessage.NewPlayerSignInResp_10402 { MsgNewPlayerSignIn = Describe(player) });
        });
    }

    /// <summary>
    /// Measured against the table's present size: with a fifteenth row, a player with 14 gifts
    /// could sign in again.
    /// </summary>
    bool HasAll(Player player) => player.State<WelcomeGifts>().Count >= hall.Tables.Rows<NewPlayerSignInData>().Count;

    /// <summary>Who has everything has no record any more.</summary>
    ActivityMessage.MsgNewPlayerSignIn? Describe(Player player) => HasAll(player)
        ? null
        : new() { Day = player.State<WelcomeGifts>().Count, Draw = !GiftsOfDay.Of(player, hall).HasWelcome };
}
