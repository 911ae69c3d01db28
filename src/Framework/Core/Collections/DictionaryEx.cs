using System.Collections;
using Quorvel.Core.Logging;

namespace Quorvel.Core.Collections;

/// <summary>Looks up, fills and reconciles dictionaries.</summary>
public static class DictionaryEx
{
    /// <summary>
    /// The stored value, else the factory's, which is then stored. The dictionary is locked meanwhile,
    /// so each missing key is made once; a factory must not wait for the main thread.
    /// </summary>
    public static TValue GetOrAdd<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary, TKey key, Func<TKey, TValue> valueFactory)
    {
        lock (((ICollection)dictionary).SyncRoot)
        {
            if (!dictionary.TryGetValue(key, out var value))
                dictionary[key] = value = valueFactory(key);
            return value;
        }
    }

    /// <inheritdoc cref="GetOrAdd{TKey, TValue}(IDictionary{TKey, TValue}, TKey, Func{TKey, TValue})"/>
    public static TValue GetOrAdd<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary, TKey key, Func<TValue> valueFactory) =>
        dictionary.GetOrAdd(key, _ => valueFactory());

    public static TValue? GetOrDefault<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary, TKey key, TValue? defaultValue = default) =>
        dictionary.TryGetValue(key, out var value) ? value : defaultValue;

    /// <summary>A view, not a copy.</summary>
    public static ReadOnlyDictionary<TKey, TValue> AsReadOnlyDictionary<TKey, TValue>(
        this IDictionary<TKey, TValue> dictionary) => new(dictionary);

    public static void Print<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> pairs)
    {
        foreach (var (key, value) in pairs)
            Logger.Debug($"{key}: {value}");
    }

    /// <summary>Brings the target to the keys of the source: adds, updates and removes.</summary>
    public static void UpdateWith<TKey, TValue, TSource>(
        this IDictionary<TKey, TValue> target,
        IEnumerable<TSource> source,
        Func<TSource, TKey> sourceKeySelector,
        Func<TSource, TValue> onAdd,
        Action<TSource, TValue> onUpdate,
        Action<TValue>? onRemove = null)
    {
        var before = target.Keys.ToArray();
        var kept = new HashSet<TKey>();
        foreach (var item in source)
        {
            var key = sourceKeySelector(item);
            if (target.TryGetValue(key, out var value))
            {
                kept.Add(key);
                onUpdate(item, value);
            }
            else
            {
                target[key] = onAdd(item);
            }
        }

        foreach (var key in before.Where(key => !kept.Contains(key)))
        {
            onRemove?.Invoke(target[key]);
            target.Remove(key);
        }
    }
}
