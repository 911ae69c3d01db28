namespace Game.Hall;

/// <summary>The people of the house, who stand on the boards of the vote beside players. One can look at them, but neither follow nor write.</summary>
public static class Companions
{
    public static bool IsOne(string playerId) => playerId.StartsWith('C');

    /// <summary>The name in the player's own script; null for a player.</summary>
    public static string? NameOf(string playerId, int role) => IsOne(playerId) ? DataManager.Instance.RoleTable.GetValueOrDefault(role)?.name : null;
}
