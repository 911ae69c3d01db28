namespace Practice.Hall;

/// <summary>What others see of somebody at a glance, be it a player or a regular.</summary>
/// <param name="Head">The portrait's key.</param>
/// <param name="Association">The name of the one to which they belong; empty without any.</param>
public sealed record Person(
    string Id, string Name, int Level, int Role, string Head, int HeadBox, long Trophies, bool IsIn, string Association);
