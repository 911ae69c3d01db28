using Microsoft.Data.Sqlite;
using Quorvel.Core.IO;

namespace Practice.Accounts;

/// <summary>
/// Opens the file of the accounts.
/// A damaged one is put aside and a new one begins; one that can't be used now stays where it is.
/// </summary>
static class AccountFile
{
    const string Tables = """
        CREATE TABLE IF NOT EXISTS player (id TEXT PRIMARY KEY, account TEXT NOT NULL UNIQUE COLLATE NOCASE, record BLOB NOT NULL);
        CREATE TABLE IF NOT EXISTS state (player TEXT NOT NULL, kind TEXT NOT NULL, json TEXT NOT NULL, PRIMARY KEY (player, kind)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS damaged (player TEXT NOT NULL, kind TEXT NOT NULL, content BLOB NOT NULL, time TEXT NOT NULL DEFAULT CURRENT_TIMESTAMP);
        CREATE TABLE IF NOT EXISTS game (player TEXT NOT NULL, id TEXT NOT NULL, row BLOB NOT NULL, game BLOB NOT NULL);
        CREATE UNIQUE INDEX IF NOT EXISTS games_of_player ON game (player, id);
        """;

    /// <summary>
    /// Changes nothing, but fails where columns have other names or the head forbids writing:
    /// to all other checks such a file looks healthy.
    /// </summary>
    const string Trial = """
        UPDATE player SET id = id, account = account, record = record WHERE FALSE;
        UPDATE state SET player = player, kind = kind, json = json WHERE FALSE;
        UPDATE damaged SET player = player, kind = kind, content = content, time = time WHERE FALSE;
        UPDATE game SET player = player, id = id, row = row, game = game WHERE FALSE;
        """;

    static readonly string[] tails = ["-wal", "-shm"];

    /// <param name="log">Hears of damage at once: nothing else may come of this start.</param>
    /// <param name="putAside">Where a damaged file lies now; null if there was none.</param>
    public static SqliteConnection Open(string path, Action<string> log, out string? putAside)
    {
        putAside = null;
        try
        {
            if (IsWhole(path) && TryOpen(path) is { } connection)
                return connection;
            putAside = PutAside(path);
            log($"practice server: the accounts are damaged and lie in {putAside} now; new ones begin");
            return TryOpen(path) ?? throw new DiskException(DiskFault.Damaged, $"No accounts can be kept in {path}");
        }
        catch (SqliteException refusal)
        {
            throw new DiskException(FaultOf(refusal), $"{path}: {refusal.Message}", refusal);
        }
        catch (UnauthorizedAccessException refusal)
        {
            throw new DiskException(DiskFault.WriteProtected, refusal.Message, refusal);
        }
    }

    static DiskFault FaultOf(SqliteException refusal)
    {
        const int Forbidden = 3, Busy = 5, Locked = 6, Unreadable = 10, Full = 13, NotOpened = 14;
        return refusal.SqliteErrorCode switch
        {
            Full => DiskFault.Full,
            Forbidden or NotOpened => DiskFault.WriteProtected,
            Busy or Locked => DiskFault.Locked,
            Unreadable => DiskFault.Damaged,
            _ => DiskFault.Unknown,
        };
    }

    /// <summary>Looks before the database does: that deletes what lies beside an empty file, which may hold everything.</summary>
    static bool IsWhole(string path)
    {
        if (!File.Exists(path))
            return !Directory.Exists(path);
        // What the system refuses fails here, so that it isn't taken for damage.
        foreach (var part in tails.Prepend("").Select(tail => path + tail).Where(File.Exists))
            new FileStream(part, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete).Dispose();
        return new FileInfo(path).Length > 0;
    }

    /// <summary>Opens a file whose tables can be read and written; null if it is damaged.</summary>
    static SqliteConnection? TryOpen(string path)
    {
        const int Unreadable = 1, WriteProtected = 8, Corrupt = 11, TwiceTheSame = 19, NoDatabase = 26, CutShort = 522;
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            if (!Passes("integrity_check"))
            {
                if (!Passes("quick_check"))
                    throw new SqliteException("Not all rows can be read", Corrupt);
                // Only an index is damaged, and the rows tell how it must be.
                connection.Run("REINDEX");
            }
            // A command of its own: it answers, and what fails after an answer is never heard of.
            connection.Run("PRAGMA journal_mode = WAL");
            connection.Run("PRAGMA synchronous = NORMAL");
            connection.Run(Tables);
            connection.Run(Trial);
            return connection;
        }
        catch (Exception failure)
        {
            connection.Dispose();
            if (failure is SqliteException { SqliteErrorCode: Unreadable or WriteProtected or Corrupt or TwiceTheSame or NoDatabase }
                or SqliteException { SqliteExtendedErrorCode: CutShort })
            {
                return null;
            }
            throw;
        }

        bool Passes(string check)
        {
            using var command = connection.Command($"PRAGMA {check}(1)");
            return command.ExecuteScalar() is "ok";
        }
    }

    static string PutAside(string path)
    {
        var aside = FileEx.PutAside(path);
        foreach (var tail in tails.Where(tail => File.Exists(path + tail)))
            File.Move(path + tail, aside + tail);
        return aside;
    }
}
