namespace Game.General;

/// <summary>Something that is worn. The place where comes from the garment's row, not from <paramref name="Type"/>.</summary>
/// <param name="Id">A row of the clothing table.</param>
public sealed record ClothMsg(int Type, int Id);
