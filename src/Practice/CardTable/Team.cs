using Game.Fight;

namespace Practice.CardTable;

/// <summary>Two who play together: the one who has asked, and a guest, who may be a regular.</summary>
public sealed class Team(long id, string leader, string guest)
{
    public long Id { get; } = id;

    public string Leader { get; } = leader;

    public string Guest { get; } = guest;

    public PlayType PlayType { get; set; } = PlayType.FriendFight;

    /// <summary>Who wants the next game.</summary>
    public HashSet<string> Ready { get; } = [];

    public int Games { get; set; }

    public IReadOnlyList<string> Members => [Leader, Guest];

    public string PartnerOf(string playerId) => playerId == Leader ? Guest : Leader;
}
