/*
 * Guards one view with a loaded state and a shown flag, both changed only while the semaphore is
 * held, so that concurrent calls take turns and repeated ones return early. Show loads first, and
 * Hide leaves the view loaded. Unload runs its hook and resets the state, after which the next
 * Load calls the view's Load again.
 */
using Quorvel.Core.Extensions;
using Quorvel.Core.States;
using Quorvel.Core.Tasks;

namespace Quorvel.Stage.Core.Views;

/// <summary>Loads, shows and hides one view. It may be asked in any order and from any thread, and does nothing twice.</summary>
public abstract class ViewController<TView>(TView view) : IViewController where TView : IView
{
    public readonly TView View = view;

    readonly SafeResourceState _state = new();
    readonly SemaphoreSlim _semaphore = new(1, 1);
    bool _isShown;

    public virtual async Task Load()
    {
        using var turn = await _semaphore.LockAsync();
        if (!_state.Is(ResourceState.Unloaded))
            return;
        await View.Load();
        await AfterLoad();
        // Set last: if the view or the hook throws, the state stays Unloaded and the next call
        // tries again.
        _state.Set(ResourceState.Loaded);
    }

    /// <summary>A view that is shown stays where it is.</summary>
    public virtual async Task Unload()
    {
        using var turn = await _semaphore.LockAsync();
        if (!_state.Is(ResourceState.Loaded))
            return;
        await AfterUnload();
        _state.Set(ResourceState.Unloaded);
    }

    public virtual async Task Show()
    {
        // Load takes the semaphore itself, so it must finish before this method takes its own
        // turn; awaited inside that turn it would wait forever for the single slot.
        await Load();
        using var turn = await _semaphore.LockAsync();
        if (_isShown)
            return;
        await BeforeShow();
        await View.Show();
        AfterShow().Begin();
        _isShown = true;
    }

    public virtual async Task Hide()
    {
        using var turn = await _semaphore.LockAsync();
        if (!_isShown)
            return;
        await BeforeHide();
        await View.Hide();
        AfterHide().Begin();
        _isShown = false;
    }

    protected virtual Task AfterLoad() => Task.CompletedTask;
    protected virtual Task BeforeShow() => Task.CompletedTask;
    protected virtual Task AfterShow() => Task.CompletedTask;
    protected virtual Task BeforeHide() => Task.CompletedTask;
    protected virtual Task AfterHide() => Task.CompletedTask;
    protected virtual Task AfterUnload() => Task.CompletedTask;
}
