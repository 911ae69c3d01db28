using System.Globalization;

namespace Game.Data;

/// <summary>Reads the lists of numbers that tables hold as texts: "[11,12]". What isn't a number is left out.</summary>
public static class NumberList
{
    public static int[] Read(string list) =>
        [.. list.Trim('[', ']').Split(',')
            .SelectMany(number => int.TryParse(number, CultureInfo.InvariantCulture, out var value) ? [value] : Array.Empty<int>())];
}
