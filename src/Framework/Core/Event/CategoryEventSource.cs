using System.Collections.Concurrent;

namespace Quorvel.Core.Event;

/// <summary>An event for each category. Each exists from the moment that anybody asks for it.</summary>
public sealed class CategoryEventSource<TKey, TEventArgs> where TKey : notnull
{
    readonly ConcurrentDictionary<TKey, SafeEventSource<TEventArgs>> _category = new();

    public CategoryEventSource() => Event = new(category => Get(category).Event);

    public CategoryEvent<TKey, TEventArgs> Event { get; }

    public SafeEventSource<TEventArgs> this[TKey category] => Get(category);

    public SafeEventSource<TEventArgs> Get(TKey category) => _category.GetOrAdd(category, _ => new());
}
