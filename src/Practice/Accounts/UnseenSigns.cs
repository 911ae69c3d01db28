using System.Text.RegularExpressions;

namespace Practice.Accounts;

/// <summary>Signs that nobody sees, or that turn the direction of others: with them two names look the same.</summary>
static partial class UnseenSigns
{
    /// <summary>Control and format characters, blank letters, and what only chooses another shape of the sign before it.</summary>
    [GeneratedRegex(@"[\p{Cc}\p{Cf}\p{Zl}\p{Zp}\u034F\u115F\u1160\u3164\uFFA0\uFE00-\uFE0F\uDB40]")]
    private static partial Regex Any { get; }

    public static bool AreIn(string text) => Any.IsMatch(text);
}
