using Google.Protobuf;
using Microsoft.Data.Sqlite;
using Practice.Accounts;

namespace Practice.CardTable;

/// <summary>The last games of each player, in a table of their own: nobody needs them but who looks back.</summary>
public sealed class GameArchive(SqliteConnection database)
{
    const int Most = 50;

    readonly List<(string Player, PlayerMessage.MsgPaiJuData Row, PlayerMessage.MsgPaiJuAllData Game)> added = [];

    internal bool HasNew => added.Count > 0;

    /// <summary>Keeps a game for a player. It is written with all else that the present piece of work changes.</summary>
    /// <param name="row">What a list shows of it.</param>
    public void Add(string player, PlayerMessage.MsgPaiJuData row, PlayerMessage.MsgPaiJuAllData game) => added.Add((player, row, game));

    /// <summary>A player's games as lists show them, the newest first.</summary>
    public IReadOnlyList<PlayerMessage.MsgPaiJuData> Of(string player)
    {
        using var find = database.Command("SELECT row FROM game WHERE player = $player ORDER BY rowid DESC", ("$player", player));
        using var rows = find.ExecuteReader();
        var games = new List<PlayerMessage.MsgPaiJuData>();
        while (rows.Read())
        {
            // Of a damaged one nobody can tell whose it was.
            if (rows.Message(0, PlayerMessage.MsgPaiJuData.Parser) is { } game
                && game.MsgPaiJuPlayerInfo.Any(info => info.PlayerId == player))
            {
                games.Add(game);
            }
        }
        return games;
    }

    public PlayerMessage.MsgPaiJuAllData? Find(string player, string id)
    {
        using var find = database.Command("SELECT game FROM game WHERE player = $player AND id = $id", ("$player", player), ("$id", id));
        using var row = find.ExecuteReader();
        return row.Read() ? row.Message(0, PlayerMessage.MsgPaiJuAllData.Parser) : null;
    }

    internal void Write()
    {
        foreach (var (player, row, game) in added)
        {
            database.Run(
                "INSERT INTO game (player, id, row, game) VALUES ($player, $id, $row, $game)",
                ("$player", player), ("$id", game.PaiJuId), ("$row", row.ToByteArray()), ("$game", game.ToByteArray()));
            database.Run(
                "DELETE FROM game WHERE player = $player AND rowid NOT IN (SELECT rowid FROM game WHERE player = $player ORDER BY rowid DESC LIMIT $most)",
                ("$player", player), ("$most", Most));
        }
    }

    internal void Forget() => added.Clear();
}
