using System.Collections;

namespace Quorvel.Core.Serialization;

/// <summary>A list in a file. Each look at an item reads it anew.</summary>
public sealed class VectorReader<T> : IList<T>, IReadOnlyList<T> where T : class
{
    readonly TableBytes bytes;
    readonly int start;
    readonly Func<TableBytes, int, T> read;

    /// <param name="place">The four bytes that lead to the list.</param>
    /// <param name="read">Reads an item from the four bytes that lead to it.</param>
    public VectorReader(TableBytes bytes, int place, Func<TableBytes, int, T> read)
    {
        var list = bytes.Target(place);
        (this.bytes, this.read) = (bytes, read);
        Count = bytes.Size(list);
        start = checked(list + 4);
    }

    public int Count { get; }

    public bool IsReadOnly => true;

    public T this[int index]
    {
        get
        {
            ArgumentOutOfRangeException.ThrowIfNegative(index);
            ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, Count);
            return read(bytes, checked(start + 4 * index));
        }
        set => throw new NotMutableException();
    }

    public int IndexOf(T item)
    {
        for (var i = 0; item != null && i < Count; i++)
        {
            if (item.Equals(this[i]))
                return i;
        }
        return -1;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void CopyTo(T[] array, int arrayIndex)
    {
        ArgumentNullException.ThrowIfNull(array);
        for (var i = 0; i < Count; i++)
            array.AsSpan(checked(arrayIndex + i), 1)[0] = this[i];
    }

    public IEnumerator<T> GetEnumerator()
    {
        for (var i = 0; i < Count; i++)
            yield return this[i];
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(T item) => throw new NotMutableException();
    public void Clear() => throw new NotMutableException();
    public void Insert(int index, T item) => throw new NotMutableException();
    public bool Remove(T item) => throw new NotMutableException();
    public void RemoveAt(int index) => throw new NotMutableException();
}
