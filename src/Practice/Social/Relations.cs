using Game.Data;

namespace Practice.Social;

/// <summary>Whom a player follows or has blacklisted, and who follows the player.</summary>
public sealed class Relations
{
    /// <summary>In the order in which they came.</summary>
    public List<Relation> Own { get; set; } = [];

    /// <summary>Players and regulars by id, the newest last. Who is shut out stays among them, and isn't shown.</summary>
    public List<string> Followers { get; set; } = [];

    /// <summary>What somebody is to the player: a <see cref="RelationType"/>.</summary>
    public int TypeOf(string id) => Own.Find(relation => relation.Id == id)?.Type ?? RelationType.Stranger;

    /// <summary>Whether the player wants to hear nothing from somebody.</summary>
    public bool ShutsOut(string id) => TypeOf(id) == RelationType.Blacklisted;

    public IEnumerable<string> ShownFollowers() => Followers.Where(id => !ShutsOut(id));

    public int Count(int type) => Own.Count(relation => relation.Type == type);

    public void Set(string id, int type, long now)
    {
        Remove(id);
        Own.Add(new(id, type, now));
    }

    public void Remove(string id) => Own.RemoveAll(relation => relation.Id == id);

    /// <param name="Since">In Unix milliseconds.</param>
    public sealed record Relation(string Id, int Type, long Since);
}
