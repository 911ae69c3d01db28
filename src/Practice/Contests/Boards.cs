using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>All boards, as they stand at this moment. Features hang up what they count.</summary>
public sealed class Boards(HallLoop hall)
{
    readonly Dictionary<BoardType, Board> boards = [];

    public void Hang(BoardType type, Board board) => boards.Add(type, board);

    /// <summary>Everybody who has a value, the best first.</summary>
    public IReadOnlyList<BoardEntry> Read(BoardType type) => boards.TryGetValue(type, out var board) ? Sort(board.Count()) : [];

    public static IReadOnlyList<BoardEntry> Sort(IEnumerable<BoardEntry> entries) =>
        [.. entries.Where(entry => entry.Value > 0)
            .OrderByDescending(entry => entry.Value).ThenBy(entry => entry.Id, StringComparer.Ordinal)];

    /// <summary>A board as a player sees it, with their own place.</summary>
    public RankingMessage.GetRankingsResp_4301 DescribeFor(Player player, BoardType type)
    {
        if (!boards.TryGetValue(type, out var board))
            return new();
        var entries = Read(type);
        var (place, own) = Find(entries, board.IdOf(player));
        return new()
        {
            MsgRankingEntry = { entries.Take(hall.Tables.Row<RankingData>((int)type).size).Select(entry => Row(entry, board.Describe)) },
            Index = place,
            Var = own.Value,
            Ext1 = own.First,
            Ext2 = own.Second,
        };
    }

    /// <summary>Somebody's place, from 1, and what they have; 0 if they aren't on the board.</summary>
    public static (int Place, BoardEntry Entry) Find(IReadOnlyList<BoardEntry> entries, string id)
    {
        var place = entries.Index().FirstOrDefault(entry => entry.Item.Id == id, (-1, default));
        return (place.Index + 1, place.Item);
    }

    public RankingMessage.MsgRankingEntry Row(BoardEntry entry, Func<string, RankingMessage.MsgRankingEntry>? describe = null)
    {
        var row = (describe ?? DescribePerson)(entry.Id);
        row.PlayerId = entry.Id;
        row.Var = entry.Value;
        row.Ext1 = entry.First;
        row.Ext2 = entry.Second;
        return row;
    }

    /// <summary>Writes to the players on a board what their places have won.</summary>
    /// <param name="end">When the contest was over.</param>
    /// <param name="peopleOf">Who shares a place; without it each is for one.</param>
    public void SendPrizes(
        BoardType type, IReadOnlyList<BoardEntry> entries, DateTimeOffset end, Func<string, IEnumerable<string>>? peopleOf = null)
    {
        var table = hall.Tables.Row<RankingData>((int)type);
        foreach (var (index, entry) in entries.Index())
        {
            if (table.MailOf(index + 1) is not { } mail)
                continue;
            foreach (var player in (peopleOf?.Invoke(entry.Id) ?? [entry.Id]).Select(hall.Accounts.Look).OfType<Player>())
                hall.Letters.SendPrize(player, mail, $"{type}", end);
        }
    }

    RankingMessage.MsgRankingEntry DescribePerson(string id)
    {
        var person = hall.People.Find(id)!;
        return new()
        {
            PlayerName = person.Name,
            RoleId = person.Role,
            PlayerLv = person.Level,
            Ioc = person.Head,
            UseHeadBoxId = person.HeadBox,
        };
    }
}
