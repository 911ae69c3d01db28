using Game.Fight;
using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>All card tables of the house. Whoever sends something is taken to the table where they have a seat.</summary>
public sealed class CardRoom(TableSettings settings, Neighbourhood neighbourhood, ITableHost host, Random random)
{
    readonly List<Table> _tables = [];
    readonly Dictionary<string, PlayType> _matched = [];

    /// <summary>When the next table wants to be called.</summary>
    public DateTimeOffset? NextMoment => _tables.Min(table => table.NextMoment);

    public Table? TableOf(string playerId) => _tables.Find(table => table.People.Contains(playerId));

    public void Continue(DateTimeOffset now)
    {
        foreach (var table in _tables)
            table.Continue(now);
        ClearTables();
    }

    /// <summary>Keeps seats at a new table for some people.</summary>
    public void Open(PlayType playType, IReadOnlyList<string> people, DateTimeOffset now)
    {
        var ownSettings = playType.SeatsFaceEachOther ? settings with { Seats = 2 } : settings;
        _tables.Add(new(playType, people, ownSettings, host, neighbourhood, random, now));
    }

    /// <summary>Notes what somebody wants to play, and tells what they will find: a game that still runs comes first.</summary>
    public PlayType Match(string playerId, PlayType playType, DateTimeOffset now)
    {
        if (TableOf(playerId) is { IsSettled: true })
            Leave(playerId, now);
        return TableOf(playerId)?.PlayType ?? (_matched[playerId] = playType);
    }

    /// <summary>Takes somebody to their table; without one they are led back to the lobby.</summary>
    public void Enter(string playerId, DateTimeOffset now)
    {
        if (TableOf(playerId) is null && _matched.Remove(playerId, out var playType))
            Open(playType, [playerId], now);
        if (TableOf(playerId) is { } table)
            table.Enter(playerId, now);
        else
            host.Send(playerId, TableMessages.Left(playerId));
    }

    public void Operate(string playerId, int command, ByteString content, DateTimeOffset now) =>
        TableOf(playerId)?.Operate(playerId, command, content, now);

    public void Leave(string playerId, DateTimeOffset now)
    {
        _matched.Remove(playerId);
        TableOf(playerId)?.Leave(playerId, now);
        ClearTables();
    }

    public void LoseSight(string playerId, DateTimeOffset now) => TableOf(playerId)?.LoseSight(playerId, now);

    void ClearTables() => _tables.RemoveAll(table => !table.People.Any());
}
