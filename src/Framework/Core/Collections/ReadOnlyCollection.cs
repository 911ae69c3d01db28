using System.Collections;

namespace Quorvel.Core.Collections;

/// <summary>Shows a collection, with all its later changes, to those who shall not change it.</summary>
public sealed class ReadOnlyCollection<T>(ICollection<T> collection) : IReadOnlyCollection<T>
{
    public int Count => collection.Count;
    public IEnumerator<T> GetEnumerator() => collection.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
