namespace Quorvel.Core.Reactive;

/// <summary>A value that tells when it becomes another.</summary>
public sealed class Observable<T>(T value) : IObservable<T>
{
    T current = value;

    public event EventHandler? Changed;

    public T Value
    {
        get => current;
        set
        {
            if (EqualityComparer<T>.Default.Equals(current, value))
                return;
            current = value;
            Changed?.Invoke(this, EventArgs.Empty);
        }
    }

    public static implicit operator T(Observable<T> observable) => observable.Value;

    public IDisposable Subscribe(IObserver<T> observer) => throw new NotImplementedException();
}
