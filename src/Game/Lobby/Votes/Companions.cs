using System.Text.RegularExpressions;

namespace Game.Hall;

/// <summary>
/// The people of the house, who stand on the boards of the vote beside players.
/// One can look at them, but neither follow nor write.
/// </summary>
public static partial class Companions
{
    /// <summary>Behind the letter stands the number of their role. Players of other houses may have letters in their ids, too.</summary>
    [GeneratedRegex("^C[0-9]{8}$")]
    private static partial Regex Form { get; }

    public static bool IsOne(string playerId) =>
        Form.IsMatch(playerId) && DataManager.Instance.RoleTable.ContainsKey(int.Parse(playerId[1..]));

    /// <summary>The name in the player's own script; null for a player.</summary>
    public static string? NameOf(string playerId, int role) =>
        IsOne(playerId) ? DataManager.Instance.RoleTable.GetValueOrDefault(role)?.name : null;
}
