namespace Quorvel.Core.Reactive;

public interface IObservableCollection<T> : ICollection<T>, INotifyCollectionChanged;
