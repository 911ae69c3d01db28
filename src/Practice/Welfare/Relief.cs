/*
 * Answers a request for gold if the player's money is below a limit and today's share of reliefs
 * isn't used up. The number taken is kept in the player's TakenRelief.
 */
using Game.Data;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Welfare;

/// <summary>Gives gold to players who have too little for a game, a few times a day.</summary>
sealed class Relief : IFeature
{
    public void Listen(HallLoop hall)
    {
        // The table is read at the first request, not while listening, and the same row serves all
        // later requests.
        var settings = new Lazy<PlayerCommongData>(() => hall.Tables.Read<PlayerCommongData>().Last());
        hall.On<PlayerMessage.GetReliefMoneyReq_1022>((session, _) => Give(hall, session, settings.Value));
    }

    static void Give(HallLoop hall, Session session, PlayerCommongData settings)
    {
        var record = session.Player!.Record;
        var taken = TakenRelief.Of(session.Player, hall);
        // The limit itself is too much: with a brokeMoney of 1000, 999 passes and 1000 is refused.
        // Refusals don't use up a relief.
        if (record.Money >= settings.brokeMoney)
        {
            session.Refuse(Texts.NotPoorEnough);
        }
        else if (taken.Times >= settings.reliefCount)
        {
            session.Refuse(Texts.NoReliefLeft);
        }
        else
        {
            taken.Times++;
            hall.Ledger.Give(session.Player, Reward.Gold(settings.reliefMoney));
            session.Send(new PlayerMessage.GetReliefMoneyResp_1022 { ReliefMoney = settings.reliefMoney });
        }
    }

    public sealed class TakenRelief : TodayAndBefore<TakenRelief>
    {
        public int Times { get; set; }
    }
}
