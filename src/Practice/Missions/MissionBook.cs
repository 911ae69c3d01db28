using Game.Data;
using Practice.Accounts;
using Practice.Hall;
using static Game.Data.MissionState;
using static Game.Data.MissionType;

namespace Practice.Missions;

/// <summary>Which missions a player has, how far each is, and whether its reward has been taken.</summary>
public sealed class MissionBook(HallLoop hall)
{
    readonly Lazy<ILookup<int, MissionData>> open =
        new(() => hall.Tables.Rows<MissionData>().Values.Where(row => row.open).ToLookup(row => row.type));
    readonly Lazy<List<IReadOnlyList<MissionData>>> roads = new(() => ReadRoads(hall.Tables.Rows<MissionData>()));

    SortedSet<int> ChestsOf(Player player) => player.State<MissionClaims>().Chests.On(hall.Today);

    /// <summary>The present step of each road, and the missions about guests.</summary>
    public IEnumerable<MissionMessage.MsgMission> MainOf(Player player) =>
        roads.Value.Select(road => StepOf(player, road)).OfType<MissionData>()
            .Concat(open.Value[OfGuests])
            .Select(row => Describe(player, row));

    public MissionMessage.MsgEverydayMission DayOf(Player player) => new()
    {
        Mission = { open.Value[OfDay].Select(row => Describe(player, row)) },
        DrawActives = { ChestsOf(player) },
    };

    public MissionMessage.MsgGoldCupMission WeekOf(Player player) => new()
    {
        Mission = { open.Value[OfWeek].Select(row => Describe(player, row)) },
        Time = hall.Monday.ToUnixTimeMilliseconds(),
    };

    /// <summary>The step of the first road, which leads through the first games, and the one after it.</summary>
    public MissionMessage.MsgGrowMission GrowthOf(Player player)
    {
        var road = roads.Value.FirstOrDefault([]);
        return StepOf(player, road) is { } step
            ? new() { CurMission = Describe(player, step), NextMissionTId = StepOf(player, road, after: step)?.id ?? 0 }
            : new();
    }

    /// <summary>Everything that a client may show, as it stands now.</summary>
    public IEnumerable<MissionMessage.MsgMission> AllOf(Player player) =>
        [.. MainOf(player), .. DayOf(player).Mission, .. WeekOf(player).Mission];

    public MissionMessage.MsgMission Describe(Player player, MissionData row)
    {
        var count = hall.Deeds.Count(
            player, (Deed)row.funType, row.type switch { OfDay => hall.Today, OfWeek => hall.Monday, _ => null }, RankOf(row));
        return new()
        {
            TemplateId = row.id, NowNum = count,
            Status = TakenWith(player, row).Contains(row.id) ? Claimed
                : count >= row.targetNum ? Finished
                : Unfinished,
        };
    }

    /// <summary>Takes the reward of a mission that the player has, if it is finished.</summary>
    /// <returns>Why not, as the number of a text; 0 if it is taken.</returns>
    public int Claim(Player player, int id, params ReadOnlySpan<int> types)
    {
        if (!hall.Tables.Rows<MissionData>().TryGetValue(id, out var row) || !row.open || !types.Contains(row.type))
            return Texts.NotReached;
        if (TakenWith(player, row).Contains(id))
            return Texts.AlreadyTaken;
        if (row.type == Long && !roads.Value.Exists(road => StepOf(player, road) == row) || Describe(player, row).Status != Finished)
            return Texts.NotReached;
        TakenWith(player, row).Add(id);
        hall.Ledger.Give(player, Reward.ReadAll(row.rewardJson));
        if (row.score > 0)
            hall.SeasonRoad.Add(player, row.score);
        return 0;
    }

    public int ClaimMain(Player player, int id) => Claim(player, id, Long, OfGuests);
    public int ClaimOfDay(Player player, int id) => Claim(player, id, OfDay);
    public int ClaimOfWeek(Player player, int id) => Claim(player, id, OfWeek);

    /// <summary>What takes the place of a claimed mission: the next step of its road, or a mission about guests once more.</summary>
    public (MissionMessage.MsgMission? Next, int AfterIt) After(Player player, int id)
    {
        if (roads.Value.Find(road => road.Any(row => row.id == id)) is not { } road)
            return (Describe(player, hall.Tables.Row<MissionData>(id)), 0);
        return StepOf(player, road) is { } next ? (Describe(player, next), StepOf(player, road, after: next)?.id ?? 0) : (null, 0);
    }

    /// <summary>Opens a chest of the day.</summary>
    /// <returns>Why not, as the number of a text; 0 if it is open.</returns>
    public int OpenChest(Player player, int points)
    {
        var claimed = player.State<MissionClaims>().Day.On(hall.Today);
        if (hall.Tables.Read<ActiveData>().Find(row => row.active == points) is not { } chest
            || open.Value[OfDay].Where(row => claimed.Contains(row.id)).Sum(row => row.active) < points)
        {
            return Texts.NotReached;
        }
        if (!ChestsOf(player).Add(points))
            return Texts.AlreadyTaken;
        hall.Ledger.Give(player, Reward.ReadAll(chest.rewardJson));
        return 0;
    }

    SortedSet<int> TakenWith(Player player, MissionData row) => row.type switch
    {
        OfDay => player.State<MissionClaims>().Day.On(hall.Today),
        OfWeek => player.State<MissionClaims>().Week.On(hall.Monday),
        _ => player.State<MissionClaims>().ForGood,
    };

    static int RankOf(MissionData row) => (Deed)row.funType switch
    {
        Deed.WinsByGroup => int.Parse(row.funScript),
        Deed.Guests => row.targetNum2,
        _ => 0,
    };

    /// <summary>The first mission of a road that the player hasn't claimed. One that opens later is offered then.</summary>
    static MissionData? StepOf(Player player, IReadOnlyList<MissionData> road, MissionData? after = null)
    {
        var taken = player.State<MissionClaims>().ForGood;
        return road.FirstOrDefault(row => row.open && row != after && !taken.Contains(row.id));
    }

    /// <summary>A road begins with a mission to which none leads.</summary>
    static List<IReadOnlyList<MissionData>> ReadRoads(IReadOnlyDictionary<int, MissionData> rows)
    {
        var all = rows.Values.Where(row => row.type == Long).ToArray();
        return [.. all.Where(first => !Array.Exists(all, row => row.nextMissionId == first.id)).Select(Follow)];

        IReadOnlyList<MissionData> Follow(MissionData first)
        {
            var road = new List<MissionData> { first };
            while (rows.TryGetValue(road[^1].nextMissionId, out var next))
                road.Add(next);
            return road;
        }
    }
}
