using Quorvel.Core.Logging;

namespace Quorvel.Core.Collections;

/// <summary>Makes sequences out of single objects, chains and trees.</summary>
public static class EnumerableEx
{
    /// <summary>The item alone.</summary>
    public static IEnumerable<T> Yield<T>(this T item)
    {
        yield return item;
    }

    /// <summary>What follows the target in a chain, until the selector gives null.</summary>
    public static IEnumerable<T> Gather<T>(this T target, Func<T, T?> nextSelector) where T : class
    {
        for (var next = nextSelector(target); next is not null; next = nextSelector(next))
            yield return next;
    }

    /// <summary>All below the target in a tree: each child, then what is below it.</summary>
    public static IEnumerable<T> GatherMany<T>(this T target, Func<T, IEnumerable<T>> nextSelector)
    {
        foreach (var child in nextSelector(target))
        {
            yield return child;
            foreach (var descendant in child.GatherMany(nextSelector))
                yield return descendant;
        }
    }

    public static void Print<T>(this IEnumerable<T> items)
    {
        foreach (var item in items)
            Logger.Debug($"{item}");
    }
}
