namespace Quorvel.Core.Collections;

/// <summary>Takes lists apart, combines them and reconciles them.</summary>
public static class CollectionEx
{
    public static void AddTo<T>(this T value, ICollection<T> collection) => collection.Add(value);

    /// <summary>A view, not a copy.</summary>
    public static ReadOnlyCollection<T> AsReadOnly<T>(this ICollection<T> collection) => new(collection);

    /// <summary>What the list lacks comes as the type's default.</summary>
    public static void Deconstruct<T>(this IList<T> list, out T? first, out List<T> rest)
    {
        first = list.FirstOrDefault();
        rest = [.. list.Skip(1)];
    }

    /// <inheritdoc cref="Deconstruct{T}(IList{T}, out T, out List{T})"/>
    public static void Deconstruct<T>(this IList<T> list, out T? first, out T? second, out List<T> rest)
    {
        first = list.FirstOrDefault();
        second = list.ElementAtOrDefault(1);
        rest = [.. list.Skip(2)];
    }

    /// <summary>
    /// Every way to take one element of each sequence, in the order of the sequences. The first sequence varies
    /// fastest: [1, 2] and [3, 4] give [1, 3], [2, 3], [1, 4], [2, 4].
    /// </summary>
    public static IEnumerable<T[]> CrossProduct<T>(this IEnumerable<IEnumerable<T>> sequences) =>
        Combine(sequences.ToArray());

    /// <summary>Brings the target to the keys of the source: what stays keeps its place, new items come last.</summary>
    public static void UpdateWith<T, TKey, TSource>(
        this IList<T> target,
        Func<T, TKey> keySelector,
        IEnumerable<TSource> source,
        Func<TSource, TKey> sourceKeySelector,
        Func<TSource, T> onAdd,
        Action<TSource, T> onUpdate) where TKey : notnull
    {
        target.ToDictionary(keySelector).UpdateWith(source, sourceKeySelector, Add, onUpdate, item => target.Remove(item));

        T Add(TSource item)
        {
            var added = onAdd(item);
            target.Add(added);
            return added;
        }
    }

    static IEnumerable<T[]> Combine<T>(IEnumerable<T>[] sequences)
    {
        // Every walk through the result has a place of its own to put its choice.
        var chosen = new T[sequences.Length];
        foreach (var combination in Choose(sequences.Length - 1))
            yield return combination;

        IEnumerable<T[]> Choose(int index)
        {
            if (index < 0)
            {
                yield return [.. chosen];
                yield break;
            }
            foreach (var element in sequences[index])
            {
                chosen[index] = element;
                foreach (var combination in Choose(index - 1))
                    yield return combination;
            }
        }
    }
}
