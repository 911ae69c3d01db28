namespace Game;

/// <summary>Small additions to collections.</summary>
public static class Extend
{
    /// <summary>The value that was added last.</summary>
    public static T? Last<T>(this Dictionary<int, T> dic) => dic.Values.LastOrDefault();

    public static List<T> ToList<T>(this T[] arr) => [.. arr];

    /// <summary>The items between commas; empty ones at the end are left out.</summary>
    public static string ListToString<T>(this List<T> list) => string.Join(',', list).TrimEnd(',');
}
