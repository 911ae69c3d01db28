namespace Quorvel.Core.Reactive;

/// <inheritdoc/>
public sealed class CollectionChanged<T> : CollectionChanged
{
    public new T? Item
    {
        get => (T?)base.Item;
        set => base.Item = value;
    }
}
