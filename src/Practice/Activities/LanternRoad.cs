using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using Practice.Seasons;

namespace Practice.Activities;

/// <summary>
/// The festival's road: lanterns that players hang up lead on, each level has a reward in every row, and all rows but the
/// first cost something. What was reached but not taken comes by letter, since some of it was paid for.
/// </summary>
sealed class LanternRoad(HallLoop hall)
{
    const int FirstFragment = 11000, FragmentsForCompanion = 30;

    readonly Lazy<List<ActGiveItemAwardData>> rewards = new(hall.Tables.Read<ActGiveItemAwardData>);
    readonly Lazy<List<ActGiveItemAwardTypeData>> rows = new(hall.Tables.Read<ActGiveItemAwardTypeData>);

    /// <summary>How far a player has come in a festival.</summary>
    public Lanterns Of(Player player, Run run)
    {
        CloseOld(player);
        var lanterns = player.State<Lanterns>(lanterns => lanterns.Begin == null || lanterns.IsOf(run));
        (lanterns.Begin, lanterns.Instance) = (run.Begin, run.Instance);
        return lanterns;
    }

    /// <summary>Takes all that is asked for, or nothing.</summary>
    /// <returns>A text that says why not, or 0.</returns>
    public int Take(Player player, Run run, IReadOnlyCollection<int> ids)
    {
        var lanterns = Of(player, run);
        var asked = rewards.Value.Where(reward => reward.actTypeId == run.Instance && ids.Contains(reward.id)).ToList();
        if (asked.Count == 0 || asked.Count < ids.Distinct().Count() || asked.Exists(reward => !IsReached(lanterns, reward)))
            return Texts.NotReached;
        if (asked.Exists(reward => lanterns.Taken.Contains(reward.id)))
            return Texts.AlreadyTaken;
        hall.Ledger.Give(player, [.. asked.Select(reward => ThingOf(player, lanterns, reward))]);
        lanterns.Taken.AddRange(asked.Select(reward => reward.id));
        return 0;
    }

    /// <summary>Opens a row for jewels; who can't hears why.</summary>
    public bool Open(Session session, Run run, int typeId)
    {
        var lanterns = Of(session.Player!, run);
        if (rows.Value.Find(row => row.actTypeId == run.Instance && row.typeId == typeId && row.jewel > 0) is not { } row)
        {
            session.Refuse(Texts.NotForSale);
        }
        else if (lanterns.Rows.Contains(typeId))
        {
            session.Refuse(Texts.OwnedAlready);
        }
        else if (hall.Ledger.Pay(session, [Reward.Jewels(row.jewel)]))
        {
            lanterns.Rows.Add(typeId);
            return true;
        }
        return false;
    }

    /// <summary>Hangs up one lantern; who can't hears why.</summary>
    public bool HangUp(Session session, Run run)
    {
        var lanterns = Of(session.Player!, run);
        var needed = rewards.Value.First(reward => reward.actTypeId == run.Instance && reward.level == lanterns.Level).needNum;
        if (needed == 0)
        {
            session.Refuse(Texts.TopLevel);
            return false;
        }
        if (!hall.Ledger.Pay(session, [Reward.Item(run.Row.ext1)]))
            return false;
        if (++lanterns.Hung >= needed)
            (lanterns.Level, lanterns.Hung) = (lanterns.Level + 1, 0);
        return true;
    }

    /// <summary>The run and the row that something opens, if it is sold to a player now.</summary>
    public (Run Run, int Row)? FindRow(Player player, GoodsData goods) =>
        rows.Value.Find(row => row.lbId == goods.id) is { } row
        && hall.Calendar.Find(player, ActivityType.GiveActItem, row.actTypeId) is { } run
            ? (run, row.typeId)
            : null;

    /// <summary>Ends a festival that is over for a player. Who hasn't looked at its road costs nothing.</summary>
    public void CloseOld(Player player)
    {
        var lanterns = player.State<Lanterns>();
        if (lanterns.Begin is not { } begin
            || hall.Calendar.Find(player, ActivityType.GiveActItem, lanterns.Instance) is { } run && lanterns.IsOf(run))
        {
            return;
        }
        // A clock that was ahead has shown a festival to come, and nothing was done there.
        if (begin > hall.Today && lanterns is { Level: 1, Rows.Count: 0 })
            return;
        hall.Accounts.Use(player);
        var rest = rewards.Value.FindAll(reward =>
            reward.actTypeId == lanterns.Instance && IsReached(lanterns, reward) && !lanterns.Taken.Contains(reward.id));
        // Before it is noted: of what is taken nobody is told that it comes as fragments.
        SeasonRoad.SendRest(hall, player, [.. rest.Select(reward => ThingOf(player, lanterns, reward))]);
        lanterns.Taken.AddRange(rest.Select(reward => reward.id));
    }

    public ActivityMessage.giveActItemResp_10815 Describe(Player player, Run run)
    {
        var lanterns = Of(player, run);
        return new()
        {
            ActTypeId = run.Instance, StartTime = run.StartTime, EndTime = run.EndTime,
            CurLv = lanterns.Level, CurGiveNum = lanterns.Hung, GotIds = { lanterns.Taken }, BuyTypes = { lanterns.Rows },
            ConfigAwardData =
            {
                from reward in rewards.Value
                where reward.actTypeId == run.Instance
                select new TablesMessage.ConfigGiveActItemAwardData
                {
                    Id = reward.id, TypeId = reward.typeId, Level = reward.level, NeedNum = reward.needNum,
                    Items = { new[] { ThingOf(player, lanterns, reward) }.ToItems() },
                },
            },
            ConfigAwardTypeData =
            {
                from row in rows.Value
                where row.actTypeId == run.Instance
                select new TablesMessage.ConfigGiveActItemAwardTypeData
                {
                    ActTypeId = row.actTypeId, TypeId = row.typeId, Jewel = row.jewel, LbId = row.lbId,
                },
            },
        };
    }

    static bool IsReached(Lanterns lanterns, ActGiveItemAwardData reward) =>
        reward.level <= lanterns.Level && (reward.typeId == ActGiveItemAwardTypeData.FreeRow || lanterns.Rows.Contains(reward.typeId));

    /// <summary>What a reward is for a player: fragments in place of a companion whom they hold already.</summary>
    Reward ThingOf(Player player, Lanterns lanterns, ActGiveItemAwardData reward)
    {
        var thing = Reward.First(reward.items);
        return thing.Type == ItemType.DATA_JSON_TYPE_ROLE && !lanterns.Taken.Contains(reward.id) && hall.Ledger.Holds(player, thing)
            ? Reward.Item(FirstFragment + thing.Id, FragmentsForCompanion)
            : thing;
    }
}
