namespace Quorvel.Core.Utils;

/// <summary>Releases what it holds exactly once, however often and from however many threads it is disposed.</summary>
public abstract class Disposable : IDisposable
{
    readonly Lock disposeMonitor = new();
    bool disposed;

    ~Disposable()
    {
        if (!disposed)
            ReleaseUnmanagedResources();
    }

    /// <summary>A new one that releases nothing.</summary>
    public static IDisposable Empty => Create(() => { });

    public static IDisposable Create(Action? callback) => new SimpleDisposable(callback);

    /// <summary>If the release fails, the caller is told and may try again.</summary>
    public void Dispose()
    {
        lock (disposeMonitor)
        {
            if (disposed)
                return;
            ReleaseManagedResources();
            ReleaseUnmanagedResources();
            disposed = true;
        }
        GC.SuppressFinalize(this);
    }

    protected abstract void ReleaseManagedResources();

    protected virtual void ReleaseUnmanagedResources() { }

    sealed class SimpleDisposable(Action? callback) : Disposable
    {
        protected override void ReleaseManagedResources() => callback?.Invoke();
    }
}
