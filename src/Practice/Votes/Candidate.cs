using Game.Data;
using Practice.Hall;

namespace Practice.Votes;

/// <summary>Somebody on a board.</summary>
/// <param name="Votes">Those of this week; they rank.</param>
sealed record Candidate(string Id, string Name, int Role, string Head, int HeadBox, bool IsMan, int Votes = 0, int Ever = 0)
{
    /// <summary>The letter that tells companions from players.</summary>
    public const char Companion = 'C';

    public static string IdOf(RoleData companion) => Companion + companion.id.ToString("00000000");

    public static Candidate Of(string id, RoleData companion) =>
        new(id, companion.nameF, companion.id, companion.id.ToString(), 0, companion.sex == Gender.Man);

    /// <param name="figure">The player's own one.</param>
    public static Candidate Of(Person player, int figure) =>
        new(player.Id, player.Name, player.Role, player.Head, player.HeadBox, figure == Gender.Man);

    public RankingMessage.MsgRankingEntry ToEntry() =>
        new() { PlayerId = Id, PlayerName = Name, RoleId = Role, Ioc = Head, UseHeadBoxId = HeadBox, Var = Ever, Ext1 = Votes };
}
