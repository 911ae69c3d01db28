/*
 * Connects the evening kept in hall.Master with the players: its damages go on the boss board, and
 * requests read his life and the tries left or buy further tries.
 */
using Game.Data;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>Tells how the old master is, and sells tries against him.</summary>
sealed class BossFight : IFeature
{
    public void Listen(HallLoop hall)
    {
        var evening = hall.Master;
        hall.Boards.Hang(BoardType.Boss, new(() => evening.Damages));
        // EndAfter only foresees the moment from the blows known so far, so End counts his life
        // again and thanks once an evening.
        hall.Due.Do("the old master gives up", after => evening.EndAfter(after), evening.End);

        hall.On<PlayerMessage.GetBossGameDataReq_1515>((session, _) => session.Send(new PlayerMessage.GetBossGameDataResp_1515
        {
            CurMoney = evening.Life, LeftTimes = evening.TriesLeft(session.Player!), BuyTimes = evening.TriesBought(session.Player!),
        }));

        hall.On<PlayerMessage.BossGameBuyTimesReq_1516>((session, _) =>
        {
            var player = session.Player!;
            if (!evening.IsOpen)
            {
                session.Refuse(Texts.ModeClosed);
            }
            else if (evening.PriceOfTry(player) is not { } price)
            {
                session.Refuse(Texts.NoTriesForSale);
            }
            else if (hall.Ledger.Pay(session, [price]))
            {
                // Counted only once paid. The count also picks the next price: with two bought,
                // PriceOfTry skips two and asks the third.
                evening.AddTry(player);
                session.Send(new PlayerMessage.BossGameBuyTimesResp_1516 { LeftTimes = evening.TriesLeft(player) });
            }
        });
    }
}
