using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>All card tables of the house. Whoever sends something is taken to the table where they have a seat.</summary>
public sealed class CardRoom(TableSettings settings, RegularsBook regulars, ITableHost host, Random random)
{
    /// <summary>How long the house remembers a search that has ended with the player's line.</summary>
    static readonly TimeSpan memory = TimeSpan.FromMinutes(1);

    readonly List<Table> tables = [];
    readonly List<Search> searches = [];
    readonly List<Party> parties = [];
    readonly Dictionary<string, PlayType> wishes = [];
    readonly Dictionary<string, DateTimeOffset> interrupted = [];
    readonly Dictionary<string, Regular[]> acquaintances = [];

    /// <summary>Raised when a team comes to nothing: one of it has given up, or has never come.</summary>
    public event Action<IReadOnlyList<string>>? TeamFailed;

    /// <summary>Raised when somebody who has waited for a private table has a seat there.</summary>
    public event Action<string>? SeatFound;

    /// <summary>When the next table wants to be called.</summary>
    public DateTimeOffset? NextMoment => tables.Select(table => table.NextMoment)
        .Concat(searches.Select(search => (DateTimeOffset?)search.NextMoment))
        .Concat(parties.Select(party => party.End)).Min();

    public Table? TableOf(string playerId) => tables.Find(table => table.People.Contains(playerId));

    public void Continue(DateTimeOffset now)
    {
        foreach (var search in searches.Where(search => search.NextMoment <= now).ToList())
            Continue(search, now);
        foreach (var party in parties.Where(party => party.End <= now).ToList())
            BreakUp(party);
        foreach (var table in tables)
            table.Continue(now);
        foreach (var table in tables.Where(table => !table.IsPlaying).ToList())
            SeatLateFriends(table, now);
        ClearTables();
    }

    /// <summary>Ends all games before the house closes: nobody could come back to them.</summary>
    public void Finish(DateTimeOffset now)
    {
        foreach (var table in tables)
            table.Finish(now);
    }

    /// <summary>Keeps seats at a new table for some people.</summary>
    public void Open(PlayType playType, IReadOnlyList<string> people, DateTimeOffset now) => tables.Add(Prepare(playType, people, now));

    /// <summary>Opens a private table, to which the player's friends may come, then those with whom they have sat last.</summary>
    /// <returns>False while a game of the player runs.</returns>
    public bool OpenPrivately(string playerId, string roomNumber, DateTimeOffset now, IEnumerable<Regular>? friends = null)
    {
        if (!GetUp(playerId, now))
            return false;
        tables.Add(new(PlayType.Card, [playerId], settings.For(PlayType.Card), host, regulars, random, now,
            [.. (friends ?? []).Union(acquaintances.GetValueOrDefault(playerId, []))])
        {
            RoomNumber = roomNumber,
        });
        return true;
    }

    /// <summary>Sits somebody down at a private table. Tells with a text why not, or 0.</summary>
    public int Join(string playerId, string roomNumber, DateTimeOffset now)
    {
        if (tables.Find(table => table.RoomNumber != "" && table.RoomNumber == roomNumber) is not { } table)
            return Texts.NoSuchRoom;
        if (table.People.Contains(playerId) && !table.IsOverFor(playerId))
            return 0;
        if (!GetUp(playerId, now))
            return Texts.AlreadySeated;
        if (table.Admit(playerId, now))
        {
            // Whoever comes back alone has emptied the table by getting up.
            if (!tables.Contains(table))
                tables.Add(table);
            return 0;
        }
        return table.Expect(playerId, now) ? Texts.SeatInNextGame : Texts.TableFull;
    }

    /// <summary>
    /// Notes what somebody wants to play, and tells what they will find: a game that still runs comes first.
    /// Null for those who have too little gold to sit down.
    /// </summary>
    /// <param name="team">Who sits down together with the player.</param>
    public PlayType? Match(
        string playerId, PlayType playType, DateTimeOffset now,
        (IReadOnlyList<string> People, IReadOnlyList<Regular> Regulars)? team = null)
    {
        if (TableOf(playerId)?.IsOverFor(playerId) == true)
            Leave(playerId, now);
        if (TableOf(playerId) is { } table)
            return table.PlayType;
        if (host.Find(playerId).Info.Money < settings.For(playType).LeastGold)
            return null;
        if (team is { } company && PartyOf(playerId) is null)
            parties.Add(new(company.People, company.Regulars));
        return wishes[playerId] = playType;
    }

    /// <summary>Whether somebody has a game or looks for one. A regular who waits for the next one has no time either.</summary>
    public bool IsBusy(string id) => IsSearching(id) || tables.Concat(searches.Select(search => search.Table)).Any(table =>
        table.Regulars.Any(regular => regular.Id == id) || table.IsPlaying && table.People.Contains(id));

    /// <summary>Whether others wait for somebody, to sit down together.</summary>
    public bool IsAwaited(string playerId) => PartyOf(playerId) != null;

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
        else if (PartyOf(playerId) is { } party)
            Welcome(party, playerId, playType, now);
        else if (!IsSearching(playerId))
            searches.Add(new([playerId], Prepare(playType, [playerId], now), host, now));
        interrupted.Remove(playerId);
    }

    public void Operate(string playerId, int command, ByteString content, DateTimeOffset now)
    {
        if (TableOf(playerId) is { } table)
            table.Operate(playerId, command, content, now);
        // The line was down for long, or the table ended with another program's server: nobody would ever deal.
        else if (command == Table.Ready)
            host.Send(playerId, TableMessages.Left(playerId));
    }

    public void Leave(string playerId, DateTimeOffset now)
    {
        wishes.Remove(playerId);
        interrupted.Remove(playerId);
        if (PartyOf(playerId) is { } party)
            BreakUp(party);
        StopSearch(playerId);
        if (TableOf(playerId) is { } table)
        {
            acquaintances[playerId] = [.. table.Regulars];
            table.Leave(playerId, now);
        }
        ClearTables();
    }

    public void LoseSight(string playerId, DateTimeOffset now)
    {
        if (PartyOf(playerId) is { } party)
            BreakUp(party);
        if (searches.Find(search => search.People.Contains(playerId)) is { } search)
        {
            StopSearch(playerId);
            if (search.People.Count == 1)
                interrupted[playerId] = now;
        }
        foreach (var table in TablesExpecting(playerId))
            table.LateFriends[playerId] = now;
        TableOf(playerId)?.LoseSight(playerId, now);
    }

    /// <summary>Hears that somebody is in the lobby, maybe after a cut: a seat that was promised to them may be free by now.</summary>
    public void Greet(string playerId, DateTimeOffset now)
    {
        if (TableOf(playerId)?.Awaits(playerId) == true)
            SeatFound?.Invoke(playerId);
        foreach (var table in TablesExpecting(playerId))
        {
            table.LateFriends[playerId] = null;
            if (!table.IsPlaying)
                SeatLateFriends(table, now);
        }
    }

    IEnumerable<Table> TablesExpecting(string playerId) => tables.Where(table => table.LateFriends.ContainsKey(playerId));

    Table Prepare(PlayType playType, IReadOnlyList<string> people, DateTimeOffset now, IReadOnlyList<Regular>? company = null) =>
        new(playType, people, settings.For(playType) with { LosersPaySkills = playType.LosersPaySkills }, host, regulars, random, now,
            host.OpponentIn(playType) is { } opponent ? [opponent] : company);

    /// <summary>Frees somebody for another table, unless their game still runs.</summary>
    bool GetUp(string playerId, DateTimeOffset now)
    {
        if (TableOf(playerId) is { IsPlaying: true })
            return false;
        Leave(playerId, now);
        return true;
    }

    Party? PartyOf(string playerId) => parties.Find(party => party.People.Contains(playerId));

    void Welcome(Party party, string playerId, PlayType playType, DateTimeOffset now)
    {
        party.Welcome(playerId, now);
        if (!party.IsComplete)
            return;
        parties.Remove(party);
        searches.Add(new(party.People, Prepare(playType, party.People, now, party.Regulars), host, now));
    }

    /// <summary>
    /// Whoever came during a game gets a seat after it, unless they play elsewhere by now. Nobody waits for those whose line is
    /// down, but they still have their turn if they are back soon.
    /// </summary>
    void SeatLateFriends(Table table, DateTimeOffset now)
    {
        table.ForgetAbsentFriends(now);
        foreach (var (friend, _) in table.LateFriends.Where(friend => friend.Value is null).ToArray())
        {
            table.LateFriends.Remove(friend);
            if (TableOf(friend) is null && !IsSearching(friend) && table.Admit(friend, now))
                SeatFound?.Invoke(friend);
        }
    }

    /// <summary>Sends those back who have waited in vain.</summary>
    void BreakUp(Party party)
    {
        parties.Remove(party);
        SendBack(party.People);
    }

    void SendBack(IReadOnlyList<string> people)
    {
        foreach (var person in people)
        {
            wishes.Remove(person);
            // Whoever still sits over the result of the last game stays there.
            if (TableOf(person) is null)
                host.Send(person, new GameEngineMessage.PlayerExitGameResp_100003());
        }
        TeamFailed?.Invoke(people);
    }

    void Continue(Search search, DateTimeOffset now)
    {
        search.Continue();
        if (!search.IsOver)
            return;
        searches.Remove(search);
        tables.Add(search.Table);
        host.Welcome(search.Table.PlayType, search.People);
        foreach (var person in search.People)
        {
            wishes.Remove(person);
            search.Table.Enter(person, now);
        }
    }

    bool IsSearching(string playerId) => searches.Exists(search => search.People.Contains(playerId));

    void StopSearch(string playerId)
    {
        if (searches.Find(search => search.People.Contains(playerId)) is not { } search)
            return;
        searches.Remove(search);
        if (search.People.Count > 1)
            SendBack(search.People);
    }

    void ClearTables() => tables.RemoveAll(table => !table.People.Any());
}
