namespace Quorvel.Core.Comparers;

/// <summary>Makes comparers from functions.</summary>
public static class EqualityComparerEx
{
    public static GenericEqualityComparer<T> Create<T>(Func<T, T, bool> equalsFunc, Func<T, int> getHashCodeFunc) =>
        new(equalsFunc, getHashCodeFunc);

    /// <summary>Compares by a key, which must not be null where a hash is needed.</summary>
    public static GenericEqualityComparer<T> Create<T, TKey>(Func<T, TKey> selector) => new(
        (x, y) => EqualityComparer<TKey>.Default.Equals(selector(x), selector(y)),
        item => selector(item)!.GetHashCode());
}
