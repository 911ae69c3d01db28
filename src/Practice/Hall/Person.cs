namespace Practice.Hall;

/// <summary>What others see of somebody at a glance, be it a player or a regular.</summary>
/// <param name="Head">The portrait's key.</param>
public sealed record Person(string Id, string Name, int Level, int Role, string Head, int HeadBox, long Trophies, bool IsIn);
