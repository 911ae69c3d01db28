using Game.Fight;
using Google.Protobuf;
using Practice.ComputerPlayers;

namespace Practice.CardTable;

/// <summary>What card tables need of the server around them.</summary>
public interface ITableHost
{
    /// <summary>A person as they are at this moment.</summary>
    Guest Find(string playerId);

    /// <summary>What somebody's association is here, be it a person's or a regular's.</summary>
    Badge? BadgeOf(string id) => null;

    /// <summary>Sends a message to a person; nothing happens when they aren't on the line.</summary>
    void Send(string playerId, IMessage message);

    /// <summary>
    /// Writes what a game has changed for everybody in it, all together or not at all, and tells the people.
    /// Fails if it can't be written.
    /// </summary>
    void Book(PlayedGame game);

    /// <summary>Hears that people who have looked for a game have their table now.</summary>
    void Welcome(PlayType playType, IReadOnlyList<string> people) { }

    /// <summary>Whom the house itself sends to the tables of a mode; none where regulars come.</summary>
    IHousePlayer? OpponentIn(PlayType playType) => null;

    /// <summary>Sees what somebody plays. Most have nothing to say about it.</summary>
    void Watch(Table table, LaidGroup laid) { }
}
