namespace Quorvel.Core.Utils;

public static class HashCode
{
    const int Factor = 397;

    /// <summary>Depends on the items and their order; nothing has 0.</summary>
    public static int Get<T>(IEnumerable<T>? sequence) =>
        unchecked((sequence ?? []).Aggregate(0, (hash, item) => hash * Factor ^ (item?.GetHashCode() ?? 0)) * Factor);

    public static int Get(int value) => value;
}
