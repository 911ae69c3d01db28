namespace Quorvel.Core.Extensions;

public static class ObjectEx
{
    /// <summary>Whether the value is one of the possible ones.</summary>
    public static bool Is<T>(this T value, params T[] possibles) => possibles.Contains(value);

    /// <inheritdoc cref="Is{T}(T, T[])"/>
    public static bool Is<T>(this T value, IEqualityComparer<T> comparer, params T[] possibles) =>
        possibles.Contains(value, comparer);
}
