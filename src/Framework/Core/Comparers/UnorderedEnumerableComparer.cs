namespace Quorvel.Core.Comparers;

/// <summary>Sequences are equal when they hold the same items, in whatever order and however often.</summary>
public sealed class UnorderedEnumerableComparer<T> : IEqualityComparer<IEnumerable<T>>
{
    public bool Equals(IEnumerable<T>? x, IEnumerable<T>? y) =>
        ReferenceEquals(x, y) || x != null && y != null && x.ToHashSet().SetEquals(y);

    public int GetHashCode(IEnumerable<T> obj) => obj.Distinct().Aggregate(0, (hash, item) => hash ^ item!.GetHashCode());
}
