using System.Text.Json;

namespace Game.Data;

/// <summary>Reads the lists of numbers that tables hold as texts: "[11,12]".</summary>
public static class NumberList
{
    public static int[] Read(string list) => list == "" ? [] : JsonSerializer.Deserialize<int[]>(list)!;
}
