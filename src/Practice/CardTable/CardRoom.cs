using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>All card tables of the house. Whoever sends something is taken to the table where they have a seat.</summary>
public sealed class CardRoom(TableSettings settings, Neighbourhood neighbourhood, ITableHost host, Random random)
{
    /// <summary>How long the house remembers a search that has ended with the player's line.</summary>
    static readonly TimeSpan memory = TimeSpan.FromMinutes(1);

    readonly List<Table> tables = [];
    readonly List<Search> searches = [];
    readonly Dictionary<string, PlayType> wishes = [];
    readonly Dictionary<string, DateTimeOffset> interrupted = [];

    /// <summary>When the next table wants to be called.</summary>
    public DateTimeOffset? NextMoment =>
        tables.Select(table => table.NextMoment).Concat(searches.Select(search => (DateTimeOffset?)search.NextMoment)).Min();

    public Table? TableOf(string playerId) => tables.Find(table => table.People.Contains(playerId));

    public void Continue(DateTimeOffset now)
    {
        foreach (var search in searches.Where(search => search.NextMoment <= now).ToList())
            Continue(search, now);
        foreach (var table in tables)
            table.Continue(now);
        ClearTables();
    }

    /// <summary>Keeps seats at a new table for some people.</summary>
    public void Open(PlayType playType, IReadOnlyList<string> people, DateTimeOffset now) => tables.Add(Prepare(playType, people, now));

    /// <summary>
    /// Notes what somebody wants to play, and tells what they will find: a game that still runs comes first.
    /// Null for those who have too little gold to sit down.
    /// </summary>
    public PlayType? Match(string playerId, PlayType playType, DateTimeOffset now)
    {
        if (TableOf(playerId) is { IsSettled: true })
            Leave(playerId, now);
        if (TableOf(playerId) is { } table)
            return table.PlayType;
        if (host.Find(playerId).Info.Money < settings.LeastGold)
            return null;
        return wishes[playerId] = playType;
    }

    /// <summary>For what somebody is in the queue, or would be if their line had not ended a moment ago.</summary>
    public PlayType? QueueOf(string playerId, DateTimeOffset now) =>
        IsSearching(playerId) || interrupted.TryGetValue(playerId, out var end) && now - end < memory ? wishes[playerId] : null;

    /// <summary>Takes somebody to their table, or looks for one; who wants to play nothing is led back to the lobby.</summary>
    public void Enter(string playerId, DateTimeOffset now)
    {
        if (TableOf(playerId) is { } table)
            table.Enter(playerId, now);
        else if (!wishes.TryGetValue(playerId, out var playType))
            host.Send(playerId, TableMessages.Left(playerId));
        else if (!IsSearching(playerId))
            searches.Add(new(playerId, Prepare(playType, [playerId], now), host, now));
        interrupted.Remove(playerId);
    }

    public void Operate(string playerId, int command, ByteString content, DateTimeOffset now) =>
        TableOf(playerId)?.Operate(playerId, command, content, now);

    public void Leave(string playerId, DateTimeOffset now)
    {
        wishes.Remove(playerId);
        interrupted.Remove(playerId);
        if (StopSearch(playerId))
            host.Send(playerId, new GameEngineMessage.PlayerExitGameResp_100003());
        TableOf(playerId)?.Leave(playerId, now);
        ClearTables();
    }

    public void LoseSight(string playerId, DateTimeOffset now)
    {
        if (StopSearch(playerId))
            interrupted[playerId] = now;
        TableOf(playerId)?.LoseSight(playerId, now);
    }

    Table Prepare(PlayType playType, IReadOnlyList<string> people, DateTimeOffset now)
    {
        var ownSettings = (playType.SeatsFaceEachOther ? settings.ForTwo : settings) with { LosersPaySkills = playType.LosersPaySkills };
        return new(playType, people, ownSettings, host, neighbourhood, random, now);
    }

    void Continue(Search search, DateTimeOffset now)
    {
        search.Continue();
        if (!search.IsOver)
            return;
        searches.Remove(search);
        wishes.Remove(search.PlayerId);
        tables.Add(search.Table);
        search.Table.Enter(search.PlayerId, now);
    }

    bool IsSearching(string playerId) => searches.Exists(search => search.PlayerId == playerId);

    bool StopSearch(string playerId) => searches.RemoveAll(search => search.PlayerId == playerId) > 0;

    void ClearTables() => tables.RemoveAll(table => !table.People.Any());
}
