/*
 * Shows the people who asked for a table its players, one more at each step, on a fixed schedule
 * counted from the begin. The constructor announces the wait; after that each Continue does one
 * step, and NextMoment says when the next is due, until IsOver.
 */
using Google.Protobuf;

namespace Practice.CardTable;

/// <summary>Brings the others to a new table, one after the other, while those who asked for it watch.</summary>
sealed class Search
{
    /// <summary>
    /// Offsets from the begin, not from one another; there must be one for each player at the
    /// table.
    /// </summary>
    static readonly TimeSpan[] arrivals = [.. new[] { 0, 500, 900, 1300 }.Select(after => TimeSpan.FromMilliseconds(after))];
    static readonly TimeSpan entry = TimeSpan.FromMilliseconds(1800);

    readonly ITableHost host;
    readonly DateTimeOffset begin;
    readonly GameEngineMessage.MsgMatchPlayerInfo[] players;
    int found;

    public Search(IReadOnlyList<string> people, Table table, ITableHost host, DateTimeOffset begin)
    {
        People = people;
        Table = table;
        this.host = host;
        this.begin = begin;
        // False sorts before true, so the people who search are shown first; the sort is stable
        // and otherwise keeps the table's order.
        players = [.. table.Players.OrderBy(player => !people.Contains(player.PlayerId)).Select(Card)];
        Tell(new GameEngineMessage.WaitingMatchNotifyResp_100007());
    }

    public IReadOnlyList<string> People { get; }

    public Table Table { get; }

    public bool IsOver => found > players.Length;

    public DateTimeOffset NextMoment => begin + (found < players.Length ? arrivals[found] : entry);

    /// <summary>Does what is due; the last step is over when everybody could be seen.</summary>
    public void Continue()
    {
        // With three players, calls at 0, 500 and 900 ms show 1, 2 and 3 of them; the fourth, at
        // 1800 ms, sends nothing and only makes IsOver true.
        if (++found <= players.Length)
            Tell(new GameEngineMessage.MatchCountNotifyResp_100008 { Count = found, MsgMatchPlayerInfo = { players.Take(found) } });
    }

    void Tell(IMessage message)
    {
        foreach (var person in People)
            host.Send(person, message);
    }

    GameEngineMessage.MsgMatchPlayerInfo Card(MsgDataMessage.MsgPlayerInfo player)
    {
        var badge = host.BadgeOf(player.PlayerId);
        return new()
        {
            PlayerId = player.PlayerId,
            Name = player.PlayerName,
            Ioc = player.Ioc,
            UseHeadBoxId = player.UseHeadBoxId,
            AssociationId = badge?.Id ?? 0,
            AssociationIconId = badge?.Emblem ?? 0,
            AssociationName = badge?.Name ?? "",
        };
    }
}
