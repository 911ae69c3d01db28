using Game.Data;

namespace Practice.Social;

/// <summary>The packets that lie in the talk, by the ids of their lines, for as long as they are open.</summary>
public sealed class LaidPackets : Dictionary<string, LaidPackets.Packet>
{
    /// <param name="Goods">What it is, for its name and picture.</param>
    /// <param name="End">Until when one may take from it; this and the time at which it was laid are Unix milliseconds.</param>
    /// <param name="Left">For how many more people it is enough.</param>
    /// <param name="Association">The one whose members alone may take; 0 for all.</param>
    public sealed record Packet(string Giver, int Goods, IReadOnlyList<Reward> Things, long Time, long End, int Left, long Association = 0);
}
