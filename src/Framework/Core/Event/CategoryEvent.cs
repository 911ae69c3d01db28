namespace Quorvel.Core.Event;

/// <summary>The listeners' side of events by category.</summary>
public sealed class CategoryEvent<TKey, TEventArgs>(Func<TKey, SafeEvent<TEventArgs>> getEventFunc)
{
    public SafeEvent<TEventArgs> this[TKey category] => Get(category);

    public SafeEvent<TEventArgs> Get(TKey category) => getEventFunc(category);
}
