using Game.Data;

namespace Practice.Accounts.Kinds;

/// <summary>A kind of reward: how players come to hold it, and how they hear of it.</summary>
public abstract class RewardKind
{
    /// <summary>The types of reward entries that are of this kind.</summary>
    public abstract IReadOnlyList<int> Types { get; }

    /// <summary>Throws if no such thing exists. Nothing has changed by then.</summary>
    public abstract void Check(Reward thing);

    /// <summary>Gives so many of a thing, and returns what has really come.</summary>
    public abstract IEnumerable<Reward> Give(Booking booking, Reward thing);

    /// <summary>Whether the player holds for good what can be had only once.</summary>
    public virtual bool Holds(Player player, Reward thing) => false;

    /// <summary>How much of it the player can pay with.</summary>
    public virtual long CountOf(Player player, int id) => 0;

    /// <summary>Takes what the player has, by <see cref="CountOf"/>.</summary>
    public virtual void Take(Booking booking, Reward thing) => throw new NotSupportedException($"nobody pays with {thing}");
}
