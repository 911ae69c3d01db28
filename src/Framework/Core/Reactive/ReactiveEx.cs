using System.ComponentModel;
using System.Linq.Expressions;
using System.Reactive.Linq;
using System.Reflection;
using Quorvel.Core.Reflection;
using Quorvel.Core.Utils;
using Rx = System.Reactive.Linq.Observable;

namespace Quorvel.Core.Reactive;

/// <summary>Streams of what changes. A source is listened to as long as somebody is subscribed.</summary>
public static class ReactiveEx
{
    /// <summary>First each item that the collection holds now, then what comes and goes.</summary>
    public static IObservable<CollectionChanged<T>> Observe<T>(this IObservableCollection<T> source) =>
        source.Observe<IObservableCollection<T>, T>();

    /// <inheritdoc cref="Observe{T}(IObservableCollection{T})"/>
    public static IObservable<CollectionChanged<TValue>> Observe<TSource, TValue>(this TSource source)
        where TSource : IEnumerable<TValue>, INotifyCollectionChanged =>
        source.ObserveChanged<TValue>()
            .StartWith([.. source.Select(item => new CollectionChanged<TValue> { Action = CollectionChangedAction.Add, Item = item })]);

    public static IObservable<CollectionChanged<TValue>> ObserveChanged<TValue>(this INotifyCollectionChanged source) =>
        Rx.Create<CollectionChanged<TValue>>(observer =>
        {
            source.CollectionChanged += Tell;
            return Disposable.Create(() => source.CollectionChanged -= Tell);

            void Tell(object? sender, NotifyCollectionChangedEventArgs e)
            {
                try
                {
                    observer.OnNext(new() { Action = e.Action, Item = (TValue?)e.Item });
                }
                catch (InvalidCastException failure)
                {
                    observer.OnError(failure);
                }
            }
        });

    public static IObservable<object?> ObservePropertyChanged(this INotifyPropertyChanged source, PropertyInfo property) =>
        Rx.Create<object?>(observer =>
        {
            source.PropertyChanged += Tell;
            return Disposable.Create(() => source.PropertyChanged -= Tell);

            void Tell(object? sender, PropertyChangedEventArgs e)
            {
                if (e.PropertyName == property.Name)
                    observer.OnNext(property.GetValue(source));
            }
        });

    /// <summary>The property's value now, and each later one if the source tells of them.</summary>
    public static IObservable<object?> ObserveProperty(object? source, PropertyInfo property) => source is INotifyPropertyChanged notifying
        ? notifying.ObservePropertyChanged(property).StartWith(property.GetValue(source))
        : Rx.Return(source == null ? null : property.GetValue(source));

    /// <summary>What lies at the end of a path such as <c>source => source.A.B</c>, also once any part has become another object.</summary>
    public static IObservable<TValue?> ObserveProperty<T, TValue>(this T source, Expression<Func<T, TValue>> path) =>
        path.ToProperties()
            .Aggregate(Rx.Return<object?>(source), (owners, property) => owners.Select(owner => Follow(owner, property)).Switch())
            .Select(value => value == null ? default : (TValue)value);

    /// <summary>A task has its result only once it has ended.</summary>
    static IObservable<object?> Follow(object? owner, PropertyInfo property) => owner is Task task
        ? Rx.FromAsync(async () =>
        {
            await task;
            return property.GetValue(task);
        })
        : ObserveProperty(owner, property);
}
