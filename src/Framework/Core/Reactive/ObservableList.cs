using System.Collections.ObjectModel;
using System.ComponentModel;

namespace Quorvel.Core.Reactive;

/// <summary>A list that tells when its count changes, and of each item that comes or goes. An item that is replaced isn't told.</summary>
public class ObservableList<T> : Collection<T>, IObservableCollection<T>, INotifyPropertyChanged
{
    public event NotifyCollectionChangedEventHandler? CollectionChanged;
    public event PropertyChangedEventHandler? PropertyChanged;

    protected override void InsertItem(int index, T item)
    {
        base.InsertItem(index, item);
        OnPropertyChanged(nameof(Count));
        OnCollectionChanged(new(CollectionChangedAction.Add, item));
    }

    protected override void RemoveItem(int index)
    {
        var item = this[index];
        base.RemoveItem(index);
        OnPropertyChanged(nameof(Count));
        OnCollectionChanged(new(CollectionChangedAction.Remove, item));
    }

    protected override void ClearItems()
    {
        T[] items = [.. this];
        base.ClearItems();
        OnPropertyChanged(nameof(Count));
        foreach (var item in items)
            OnCollectionChanged(new(CollectionChangedAction.Remove, item));
    }

    protected virtual void OnCollectionChanged(NotifyCollectionChangedEventArgs e) => CollectionChanged?.Invoke(this, e);

    protected virtual void OnPropertyChanged(string propertyName) => PropertyChanged?.Invoke(this, new(propertyName));
}
