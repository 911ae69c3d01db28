namespace Quorvel.Core.Reactive;

/// <summary>An item that came or went, as a value of a stream.</summary>
public class CollectionChanged
{
    public CollectionChangedAction Action { get; set; }
    public object? Item { get; set; }
}
