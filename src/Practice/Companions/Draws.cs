/*
 * Answers three requests about the draw machines: their state today, a single draw, and ten draws
 * at once. Both kinds of draw run through Draw, which looks up the machine, settles the free draw
 * or the payment, picks the drops, books them and hands them back for the reply. What was used
 * today is kept in DrawsOfDay, which StateOf shows and Draw changes. When Draw returns null,
 * nothing was drawn and the handlers send no result.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>Lets players draw: companions from the guest books, skill cards from the machines at the door.</summary>
/// <remarks>Each draw stands for itself, by the chances that the players can read: nothing counts how unlucky somebody was.</remarks>
sealed class Draws : IFeature
{
    /// <summary>The first machine of the tables has never been opened.</summary>
    const int FirstMachine = 2;

    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;

        // An id that is sent twice is answered once, and ids that Find doesn't know drop out
        // without a refusal.
        hall.On<ActivityMessage.GetTwistedEggDataReq_10001>((session, request) =>
            session.Send(new ActivityMessage.GetTwistedEggDataResp_10001
            {
                MsgTwistedEgg =
                {
                    request.Id.Distinct().Select(Find).OfType<TwistedEggData>()
                        .Select(machine => StateOf(session.Player!, machine)),
                },
            }));

        hall.On<ActivityMessage.TwistedEggReq_10002>((session, request) =>
        {
            // The pattern matches a list of exactly one drop, so the null of a failed draw doesn't
            // get through.
            if (Draw(session, request.Id, isTen: false, isFree: request.Type == DrawRequest.Free) is [var drop])
                session.Send(new ActivityMessage.TwistedEggResp_10002 { MsgTwistedEgg = new() { Id = request.Id }, MsgDropInfo = drop });
        });

        hall.On<ActivityMessage.TwistedEggTenEvenReq_10003>((session, request) =>
        {
            if (Draw(session, request.Id, isTen: true, isFree: false) is { } drops)
            {
                session.Send(new ActivityMessage.TwistedEggTenEvenResp_10003
                {
                    MsgTwistedEgg = new() { Id = request.Id },
                    MsgDropInfo = { drops },
                });
            }
        });
    }

    /// <summary>
    /// Machine 1 counts as unknown even when the tables have a row for it.
    /// </summary>
    TwistedEggData? Find(int id) =>
        id >= FirstMachine && hall.Tables.Rows<TwistedEggData>().TryGetValue(id, out var machine) ? machine : null;

    /// <summary>Free draws come back at midnight.</summary>
    ActivityMessage.MsgTwistedEgg StateOf(Player player, TwistedEggData machine)
    {
        // FreeCount tells how many free draws are used, not how many are left. IsTenTimes is true
        // until the first ten of the day have been paid for.
        var today = DrawsOfDay.Of(player, hall);
        return new()
        {
            Id = machine.id,
            FreeCount = today.Free.GetValueOrDefault(machine.id),
            FreeCountCountdown = (long)(hall.MidnightOf(hall.Today, days: 1) - hall.Clock.GetUtcNow()).TotalMilliseconds,
            IsTenTimes = !today.Tens.Contains(machine.id),
        };
    }

    List<CommonMessage.MsgDropInfo>? Draw(Session session, int id, bool isTen, bool isFree)
    {
        var player = session.Player!;
        if (Find(id) is not { } machine || !IsOpen(machine))
        {
            session.Refuse(Texts.NotForSale);
            return null;
        }

        var today = DrawsOfDay.Of(player, hall);
        if (isFree)
        {
            var used = today.Free.GetValueOrDefault(id);
            // With a freeCut of 1 and privileges that add 2, the draws with 0, 1 and 2 used pass,
            // and the next one is refused.
            if (used >= machine.freeCut + hall.Privileges.Sum(player, Privilege.FreeDraws))
            {
                session.Refuse(Texts.SoldOut);
                return null;
            }
            today.Free[id] = used + 1;
        }
        else
        {
            // Whether these are the first ten of the day affects the price, so Tens is read here
            // and changed only once Pay has succeeded. After a failed payment the next ten still
            // count as the first.
            var tickets = DrawPrice.TicketsFor(isTen, isFirstTen: !today.Tens.Contains(id));
            if (!hall.Ledger.Pay(session, DrawPrice.Of(machine, tickets, player.State<HeldItems>().CountOf)))
                return null;
            // Tens is a list and would take the same machine again.
            if (isTen && !today.Tens.Contains(id))
                today.Tens.Add(id);
        }

        var pool = Reward.ReadAll(machine.dropPools);
        // The first turn of a machine shows what it is about: whoever has no skill card gets one.
        var first = player.State<HeldCards>().LastNumber == 0 && pool.Any(IsSkillCard) ? [.. pool.Where(IsSkillCard)] : pool;
        // Only turn 0 picks from the narrowed pool; the other nine of ten use the whole one.
        // ToList matters: the drops are gone through several times below, and a lazy query would
        // pick new ones each time, so that the player would be shown other things than were given.
        var drops = Enumerable.Range(0, isTen ? 10 : 1).Select(turn => hall.Random.Pick(turn == 0 ? first : pool)).ToList();
        hall.Ledger.Give(player, drops);
        hall.Deeds.Note(player, Deed.Draws, drops.Count);
        hall.News.TellOfLuck(player.Record.Name, drops);
        return [.. drops.Select(drop => new CommonMessage.MsgDropInfo { Type = drop.Type, Id = drop.Id, Num = drop.Num, Day = drop.Day })];
    }

    static bool IsSkillCard(Reward thing) => thing.Type == ItemType.DATA_JSON_TYPE_SKILL_CARD;

    /// <summary>Only machines with both dates are open for a time; both ends belong to it.</summary>
    bool IsOpen(TwistedEggData machine)
    {
        // A machine with just one of the two dates is open without limit, too.
        if (machine.startTime == "" || machine.endTime == "")
            return true;
        var now = hall.Clock.GetLocalNow().DateTime;
        return now >= DateTime.Parse(machine.startTime) && now <= DateTime.Parse(machine.endTime);
    }
}
