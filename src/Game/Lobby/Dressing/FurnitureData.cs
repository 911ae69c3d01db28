using System.Numerics;

namespace Game.Hall;

/// <summary>A piece of furniture that the player uses.</summary>
/// <param name="Id">A row of the furniture table.</param>
/// <param name="Type">The kind; of each, one piece is in use.</param>
/// <param name="Place">Where the player has put it; none stands where its kind belongs.</param>
public sealed record FurnitureData(int Id, int Type, Vector3? Place = null, Vector3 Turn = default);
