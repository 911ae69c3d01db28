using Game.Data;

namespace Practice.Associations;

/// <summary>Somebody's place in an association.</summary>
public sealed class AssociationMember
{
    public string Id { get; set; } = "";

    /// <summary>A row of the table of posts: the smaller, the higher.</summary>
    public int Post { get; set; } = AssociationPost.Member;

    /// <summary>What a regular has given; of a player, what they had given elsewhere before they came.</summary>
    public long Contribution { get; set; }

    public long Taxes { get; set; }
}
