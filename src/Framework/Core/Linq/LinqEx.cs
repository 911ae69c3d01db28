using Quorvel.Core.Collections;
using Quorvel.Core.Comparers;

namespace Quorvel.Core.Linq;

/// <summary>What LINQ lacks.</summary>
public static class LinqEx
{
    public static IEnumerable<(T Item, int Index)> WithIndex<T>(this IEnumerable<T> source) =>
        source.Select((item, index) => (item, index));

    public static string Join(this IEnumerable<string?> strings, string separator) => string.Join(separator, strings);

    /// <summary>Shows each element to the action when it is reached.</summary>
    public static IEnumerable<T> Do<T>(this IEnumerable<T> source, Action<T> action) => source.Select(item =>
    {
        action(item);
        return item;
    });

    public static IEnumerable<T> Distinct<T, TKey>(this IEnumerable<T> source, Func<T, TKey> selector) =>
        source.Distinct(EqualityComparerEx.Create(selector));

    /// <summary>The first element with that key; there must be one.</summary>
    public static T Lookup<T, TKey>(this IEnumerable<T> items, Func<T, TKey> keySelector, TKey value) =>
        items.First(item => EqualityComparer<TKey>.Default.Equals(keySelector(item), value));

    /// <summary>All below the source in a tree: each child, then what is below it.</summary>
    public static IEnumerable<T> SelectRecursively<T>(this T source, Func<T, IEnumerable<T>> selector) =>
        selector(source).SelectMany(child => child.Yield().Concat(child.GatherMany(selector)));

    public static Dictionary<TValue, TKey> Flip<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> pairs)
        where TValue : notnull => pairs.ToDictionary(pair => pair.Value, pair => pair.Key);

    /// <summary>For each value the first key whose array holds it.</summary>
    public static Dictionary<TValue, TKey> ReverseDictionary<TKey, TValue>(
        this IEnumerable<KeyValuePair<TKey, TValue[]>> pairs) where TValue : notnull
    {
        var keys = new Dictionary<TValue, TKey>();
        foreach (var (key, values) in pairs)
        {
            foreach (var value in values)
                keys.TryAdd(value, key);
        }
        return keys;
    }

    public static Dictionary<TKey, TResult> GroupToDictionary<T, TKey, TResult>(
        this IEnumerable<T> items, Func<T, TKey> keySelector, Func<IGrouping<TKey, T>, TResult> resultSelector)
        where TKey : notnull => items.GroupBy(keySelector).ToDictionary(group => group.Key, resultSelector);

    /// <summary>Leaves out the elements that can't be fetched.</summary>
    public static IEnumerable<T> Catch<T>(this IEnumerable<T> source, Action<Exception>? handler) =>
        source.Catch<T, Exception>(handler);

    /// <inheritdoc cref="Catch{T}(IEnumerable{T}, Action{Exception}?)"/>
    public static IEnumerable<T> Catch<T, TException>(this IEnumerable<T> source, Action<TException>? handler)
        where TException : Exception => source.CatchEach((TException exception) =>
        {
            handler?.Invoke(exception);
            return [];
        });

    /// <summary>Puts a replacement where an element can't be fetched.</summary>
    public static IEnumerable<T> Catch<T>(this IEnumerable<T> source, Func<Exception, T> replacement) =>
        source.Catch<T, Exception>(replacement);

    /// <inheritdoc cref="Catch{T}(IEnumerable{T}, Func{Exception, T})"/>
    public static IEnumerable<T> Catch<T, TException>(this IEnumerable<T> source, Func<TException, T> replacement)
        where TException : Exception => source.CatchEach((TException exception) => [replacement(exception)]);

    /// <summary>Projects the elements and leaves out those for which the selector fails.</summary>
    public static IEnumerable<TResult> TrySelect<T, TResult>(
        this IEnumerable<T> source, Func<T, TResult> selector, Action<Exception>? handler = null) =>
        source.Select(selector).Catch(handler);

    static IEnumerable<T> CatchEach<T, TException>(this IEnumerable<T> source, Func<TException, T[]> insteadOf)
        where TException : Exception
    {
        using var elements = source.GetEnumerator();
        while (true)
        {
            T[] fetched;
            try
            {
                if (!elements.MoveNext())
                    yield break;
                fetched = [elements.Current];
            }
            catch (TException exception)
            {
                fetched = insteadOf(exception);
            }
            foreach (var element in fetched)
                yield return element;
        }
    }
}
