namespace Quorvel.Core.Reactive;

/// <summary>One item that came or went.</summary>
public sealed class NotifyCollectionChangedEventArgs(CollectionChangedAction action, object? item) : EventArgs
{
    public CollectionChangedAction Action => action;
    public object? Item => item;
}
