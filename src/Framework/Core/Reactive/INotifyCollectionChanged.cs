namespace Quorvel.Core.Reactive;

/// <summary>Tells of each item that comes or goes.</summary>
public interface INotifyCollectionChanged
{
    event NotifyCollectionChangedEventHandler? CollectionChanged;
}
