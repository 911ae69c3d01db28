/*
 * Fills a jar without a timer: TeaJar stores an amount and the moment it was counted, and GoldIn
 * adds the whole minutes since then whenever somebody asks. One request reads or empties the jar,
 * the other reads or raises its level. All of them reach the jar through JarOf, which sets up a
 * newcomer's jar before its level is used to look up a row.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Clocks;
using Practice.Hall;

namespace Practice.Companions;

/// <summary>The herbal tea counter: a jar that fills with gold by the minute, also while nobody is there.</summary>
sealed class TeaCounter : IFeature
{
    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<EmployeeMessage.GoldShopReq_7018>((session, request) =>
        {
            if (request.Type == TeaRequest.Act)
                Collect(session.Player!);
            // Worked out after collecting, so the reply shows what is left in the jar.
            session.Send(new EmployeeMessage.GoldShopResp_7018 { GoldNum = GoldIn(session.Player!) });
        });
        hall.On<EmployeeMessage.GoldShopInfoReq_7019>((session, request) =>
        {
            // A plain query never reaches Upgrade, and an upgrade that fails gets no level reply.
            if (request.Type != TeaRequest.Act || Upgrade(session, request.IsCostJewel))
                session.Send(new EmployeeMessage.GoldShopInfoResp_7019 { Level = JarOf(session.Player!).Level });
        });
    }

    GoldShopData RowOf(int level) => hall.Tables.Row<GoldShopData>(level);

    /// <summary>Newcomers find a full jar.</summary>
    TeaJar JarOf(Player player)
    {
        var jar = player.State<TeaJar>();
        if (jar.Level == 0)
        {
            jar.Level = 1;
            jar.Gold = RowOf(1).shopGoldMax;
            jar.Since = hall.Now;
        }
        jar.Since = hall.AtLatestNow(jar.Since);
        return jar;
    }

    int GoldIn(Player player)
    {
        var jar = JarOf(player);
        var row = RowOf(jar.Level);
        // With 100 gold stored, an income of 3 and 5 minutes 40 seconds gone, this gives 100 + 5 *
        // 3 = 115, or the row's maximum if that is less.
        return (int)Math.Clamp(jar.Gold + jar.MinutesBy(hall.Now) * row.income, 0, row.shopGoldMax);
    }

    void Collect(Player player)
    {
        if (GoldIn(player) is not (> 0 and var gold))
            return;
        // Gold and Since must change together: with Gold alone at 0, the minutes already paid out
        // would count again.
        var jar = JarOf(player);
        (jar.Gold, jar.Since) = (0, hall.Now);
        hall.Ledger.Give(player, Reward.Gold(gold));
        hall.Deeds.Note(player, Deed.TeaCounterEmptied);
    }

    bool Upgrade(Session session, bool withJewels)
    {
        var player = session.Player!;
        var jar = JarOf(player);
        var row = RowOf(jar.Level);
        if (!hall.Tables.Rows<GoldShopData>().ContainsKey(jar.Level + 1))
        {
            session.Refuse(Texts.TopLevel);
            return false;
        }
        if (new Household(hall, player).Honour < row.honor)
        {
            session.Refuse(Texts.NotReached);
            return false;
        }

        // Counted before the level rises, while the old row's income and maximum still apply to
        // the minutes gone by.
        var gold = GoldIn(player);
        if (!hall.Ledger.Pay(session,
            [.. Reward.ReadAll(row.items).Select(thing => Reward.Item(thing.Id, thing.Num)), Reward.Gold(row.money)], withJewels))
        {
            return false;
        }
        // The minute that has begun counts on, and what lies in the jar stays.
        jar.Gold = gold;
        // After 2 minutes 40 seconds Since moves on by 2 minutes, so 40 seconds already count
        // towards the next one.
        jar.Since += jar.MinutesBy(hall.Now) * TimeSpan.MillisecondsPerMinute;
        jar.Level++;
        return true;
    }
}
