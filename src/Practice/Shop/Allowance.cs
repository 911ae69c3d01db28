using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>
/// What an account may order by list prices, in hundredths of a dollar.
/// No money moves, so without it no goal would have a meaning.
/// </summary>
public sealed class Allowance
{
    const long FirstDay = 10_000, EachDay = 2_000;
    public const long Most = 100_000;

    public long Left { get; set; } = FirstDay;

    /// <summary>The midnight from which the next day counts.</summary>
    public long Day { get; set; }

    internal static Allowance Of(Player player, HallLoop hall)
    {
        var allowance = player.State<Allowance>();
        var today = hall.Today.ToUnixTimeMilliseconds();
        if (allowance.Day > 0 && today > allowance.Day)
        {
            allowance.Left = Math.Min(Most,
                allowance.Left + (long)Math.Round(TimeSpan.FromMilliseconds(today - allowance.Day).TotalDays) * EachDay);
        }
        allowance.Day = today;
        return allowance;
    }
}
