namespace Practice.Social;

/// <summary>The packets in the talk from which a player has taken something, and until when those are open, in Unix milliseconds.</summary>
public sealed class TakenPackets : Dictionary<string, long>;
