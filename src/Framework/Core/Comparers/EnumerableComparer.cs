using HashCode = Quorvel.Core.Utils.HashCode;

namespace Quorvel.Core.Comparers;

/// <summary>Sequences are equal when they hold equal items in the same order.</summary>
public sealed class EnumerableComparer<T> : IEqualityComparer<IEnumerable<T>>
{
    public bool Equals(IEnumerable<T>? x, IEnumerable<T>? y) => ReferenceEquals(x, y) || x != null && y != null && x.SequenceEqual(y);

    public int GetHashCode(IEnumerable<T> obj) => HashCode.Get(obj);
}
