using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Practice.CardTable;

namespace Practice.Accounts;

/// <summary>Keeps the accounts in one SQLite file; what one piece of work has changed is written together or not at all.</summary>
public sealed class AccountStore : IDisposable
{
    readonly Action<string> log;
    readonly SqliteConnection database;
    readonly Dictionary<string, Player> players = [];
    readonly Dictionary<string, ByteString> storedRecords = [];
    readonly HashSet<Player> inUse = [];
    readonly House house;
    bool isHouseInUse;

    /// <summary>Whether all accounts are in memory; new ones come there by themselves.</summary>
    bool isComplete;

    /// <param name="log">Hears of accounts that can't be read.</param>
    public AccountStore(string path, Action<string> log)
    {
        this.log = log;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        database = AccountFile.Open(path, log, out var aside);
        PutAside = aside;
        house = new(States(House.Key), Remove);
        Games = new(database);
    }

    /// <summary>Where damaged accounts lie that this store has found; null if there were none.</summary>
    public string? PutAside { get; }

    /// <summary>The games that players can look back at.</summary>
    public GameArchive Games { get; }

    /// <summary>What belongs to no player. Ask for it in each piece of work: only then is it written.</summary>
    public House House
    {
        get
        {
            isHouseInUse = true;
            return house;
        }
    }

    /// <summary>The same for who only looks: most work does so, and comparing all that the house keeps takes time.</summary>
    public House HouseToRead => house;

    /// <summary>Everybody with an account, to look at.</summary>
    public IEnumerable<Player> All
    {
        get
        {
            if (!isComplete)
                Ids().ToList().ForEach(id => Look(id));
            isComplete = true;
            return players.Values;
        }
    }

    /// <summary>Finds somebody of whom nothing is changed, so that nothing is compared or written either.</summary>
    public Player? Look(string id)
    {
        if (players.TryGetValue(id, out var player))
            return player;
        player = Load("id", id);
        if (player != null)
            inUse.Remove(player);
        return player;
    }

    public Player? Find(string id)
    {
        if (!players.TryGetValue(id, out var player))
            return Load("id", id);
        Use(player);
        return player;
    }

    public Player? FindByAccount(string account) => Load("account", account);

    /// <summary>Whether another player has this name, written in whatever case.</summary>
    public bool IsCalled(string name, Player except) => FindWhere(record => record.Id != except.Id && IsName(record, name)) != null;

    public Player? FindByName(string name) => FindWhere(record => IsName(record, name));

    /// <summary>Somebody whose record fits. All records are read for it.</summary>
    public Player? FindWhere(Func<PlayerMessage.MsgPlayer, bool> fits)
    {
        using var find = database.Command("SELECT record FROM player");
        using var rows = find.ExecuteReader();
        while (rows.Read())
        {
            if (rows.Message(0, PlayerMessage.MsgPlayer.Parser) is { } record && fits(record))
                return Find(record.Id);
        }
        return null;
    }

    static bool IsName(PlayerMessage.MsgPlayer record, string name) => record.Name.Equals(name, StringComparison.OrdinalIgnoreCase);

    public Player Create(string account, Random random)
    {
        string id;
        do
            id = $"G{random.Next(10_000_000, 100_000_000)}";
        while (Find(id) != null);

        var player = new Player(id, account, new() { Id = id }, [], Remove);
        database.Run("INSERT INTO player (id, account, record) VALUES ($id, $account, $record)",
            ("$id", id), ("$account", account), ("$record", player.Record.ToByteArray()));
        players[id] = player;
        storedRecords[id] = player.Record.ToByteString();
        Use(player);
        return player;
    }

    /// <summary>Says that a player may change in the present piece of work.</summary>
    internal void Use(Player player) => inUse.Add(player);

    /// <summary>Writes whoever has been asked for since the last time and has changed.</summary>
    internal void SaveChanges()
    {
        var changes = new List<(Action Write, Action Mark)>();
        foreach (var player in inUse)
        {
            var record = player.Record.ToByteString();
            if (record != storedRecords[player.Id])
            {
                changes.Add((
                    () => database.Run("UPDATE player SET record = $record WHERE id = $id",
                        ("$record", record.ToByteArray()), ("$id", player.Id)),
                    () => storedRecords[player.Id] = record));
            }
            AddStates(player);
        }
        if (isHouseInUse)
            AddStates(house);
        if (Games.HasNew)
            changes.Add((Games.Write, Games.Forget));
        // Most work changes nothing, and then the file is left alone.
        if (changes.Count > 0)
        {
            using var transaction = database.BeginTransaction();
            changes.ForEach(change => change.Write());
            transaction.Commit();
            changes.ForEach(change => change.Mark());
        }
        inUse.Clear();
        isHouseInUse = false;

        void AddStates(StateKeeper owner)
        {
            foreach (var (kind, json) in owner.ChangedStates())
            {
                changes.Add((
                    () => database.Run("INSERT OR REPLACE INTO state (player, kind, json) VALUES ($id, $kind, $json)",
                        ("$id", owner.Id), ("$kind", kind), ("$json", json)),
                    () => owner.MarkStored(kind, json)));
            }
        }
    }

    /// <summary>Takes back what failed work has left half done.</summary>
    internal void DropChanges()
    {
        foreach (var player in inUse)
            player.Restore(PlayerMessage.MsgPlayer.Parser.ParseFrom(storedRecords[player.Id]));
        inUse.Clear();
        Games.Forget();
        if (isHouseInUse)
            house.DropStates();
        isHouseInUse = false;
    }

    public void Dispose() => database.Dispose();

    Player? Load(string column, string value)
    {
        using var find = database.Command($"SELECT id, account, record FROM player WHERE {column} = $value", ("$value", value));
        using var row = find.ExecuteReader();
        if (!row.Read())
            return null;
        var id = row.GetString(0);
        if (!players.TryGetValue(id, out var player))
        {
            var record = row.Message(2, PlayerMessage.MsgPlayer.Parser) ?? BeginAnew(id, row.GetFieldValue<byte[]>(2));
            storedRecords[id] = record.ToByteString();
            players[id] = player = new(id, row.GetString(1), record, States(id), Remove);
        }
        Use(player);
        return player;
    }

    IEnumerable<string> Ids()
    {
        using var find = database.Command("SELECT id FROM player");
        using var rows = find.ExecuteReader();
        while (rows.Read())
            yield return rows.GetString(0);
    }

    /// <summary>Puts a damaged record aside. Its owner keeps the id, and what the features know.</summary>
    PlayerMessage.MsgPlayer BeginAnew(string id, byte[] damaged)
    {
        var record = new PlayerMessage.MsgPlayer { Id = id };
        Remove(id, "record", damaged);
        database.Run("UPDATE player SET record = $record WHERE id = $id", ("$record", record.ToByteArray()), ("$id", id));
        return record;
    }

    void Remove(string id, string kind, object content)
    {
        log($"practice server: the {kind} of {id} is damaged and lies in the table \"damaged\" now; a new one begins");
        database.Run("INSERT INTO damaged (player, kind, content) VALUES ($id, $kind, $content)",
            ("$id", id), ("$kind", kind), ("$content", content));
        database.Run("DELETE FROM state WHERE player = $id AND kind = $kind", ("$id", id), ("$kind", kind));
    }

    Dictionary<string, string> States(string id)
    {
        using var find = database.Command("SELECT kind, json FROM state WHERE player = $id", ("$id", id));
        using var rows = find.ExecuteReader();
        var states = new Dictionary<string, string>();
        while (rows.Read())
            states[rows.GetString(0)] = rows.GetString(1);
        return states;
    }
}
