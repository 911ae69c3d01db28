namespace Game.Hall;

/// <summary>Something that a machine holds, and how likely it is.</summary>
public sealed record HandBookData(GameItemData Item, int Weight);
