/*
 * Decides whether a name fits, by its signs and its width.
 */
using System.Text.RegularExpressions;
using Game.Data;

namespace Practice.Accounts;

/// <summary>Says what players may be called.</summary>
static partial class PlayerNames
{
    [GeneratedRegex("^[A-Za-z0-9\u4E00-\u9FA5]+\\z")]
    private static partial Regex Characters { get; }

    /// <summary>
    /// A letter below 0x80 counts 1, any other 2: "Li李" counts 4.
    /// </summary>
    public static bool IsAllowed(string name) => Characters.IsMatch(name) && name.Sum(letter => letter < 0x80 ? 1 : 2) <= TextLimit.Name;
}
