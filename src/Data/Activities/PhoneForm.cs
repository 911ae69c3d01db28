using System.Text.RegularExpressions;

namespace Game.Data;

/// <summary>Knows how the telephone numbers of each region are written.</summary>
public static partial class PhoneForm
{
    /// <summary>So long a number can't be, whoever has written it.</summary>
    const int Longest = 24;

    public static readonly OrderedDictionary<Area, Regex> AreaMobileRegular = new()
    {
        [Area.中国] = China(), [Area.香港] = HongKong(), [Area.台灣] = Taiwan(), [Area.新加坡] = Singapore(),
        [Area.馬來西亞] = Malaysia(), [Area.加拿大] = Canada(), [Area.菲律賓] = Philippines(),
    };

    public static bool IsValid(string number, Area area) => number.Length <= Longest && AreaMobileRegular[area].IsMatch(number);

    /// <summary>Whether it is a number of any region.</summary>
    public static bool IsValid(string number) => AreaMobileRegular.Keys.Any(area => IsValid(number, area));

    [GeneratedRegex(@"^(\+?0?86\-?)?1[345789]\d{9}$")]
    private static partial Regex China();

    [GeneratedRegex(@"^(\+?852\-?)?[569]\d{3}\-?\d{4}$")]
    private static partial Regex HongKong();

    [GeneratedRegex(@"^(\+?886\-?|0)?9\d{8}$")]
    private static partial Regex Taiwan();

    [GeneratedRegex(@"^(\+?0?65\-?)?\d{10}$")]
    private static partial Regex Singapore();

    [GeneratedRegex(@"^(\+?6?01){1}(([145]{1}(\-|\s)?\d{7,8})|([236789]{1}(\s|\-)?\d{7}))$")]
    private static partial Regex Malaysia();

    [GeneratedRegex(@"^(\+?1)?[2-9]\d{2}[2-9](?!11)\d{6}$")]
    private static partial Regex Canada();

    [GeneratedRegex(@"^(\+?0?63\-?)?\d{10}$")]
    private static partial Regex Philippines();
}
