/*
 * Builds a view's content on demand and drives its layer through show and hide. Load takes the
 * semaphore, has the dispatcher run Build and then marks the view as built. Build gets the context
 * from the subclass, creates a layer named after the runtime type, and only then settles the scene
 * object and its transform. Show and Hide work on the layer alone, between their hooks, so Load
 * must have finished first: until then Layer is null.
 */
using Quorvel.Core.Diagnostics;
using Quorvel.Core.Extensions;
using Quorvel.Core.Logging;
using Quorvel.Stage.Core.Asset.Models;

namespace Quorvel.Stage.Core.Views;

/// <summary>Objects that are built once, on the main thread, and put into a layer of their own. It is loaded before it is shown.</summary>
public abstract class View(Lazy<LayerManager> layerManager) : IView
{
    readonly SemaphoreSlim _semaphoreSlim = new(1, 1);
    bool _isBuilt;

    public virtual SmartSceneObject Context { get; private set; } = null!;

    protected ILayer Layer { get; private set; } = null!;

    /// <summary>The object with the view's content.</summary>
    protected SmartSceneObject SceneObject { get; private set; } = null!;

    protected SmartTransform Transform { get; private set; } = null!;

    public virtual async Task Load()
    {
        // Declared before the semaphore turn and therefore disposed after it, so the logged time
        // includes waiting for another load.
        using var timed = Stopwatch.Start(milliseconds => Logger.Info($"Load View {GetType().Name}: {milliseconds}ms"));
        using var turn = await _semaphoreSlim.LockAsync();
        if (_isBuilt)
            return;
        await ServiceLocator.Dispatcher.InvokeAsync(Build);
        _isBuilt = true;
    }

    public virtual async Task Show()
    {
        await BeforeShow();
        await Layer.Show();
        await AfterShow();
    }

    public virtual async Task Hide()
    {
        await BeforeHide();
        await Layer.Hide();
        await AfterHide();
    }

    protected virtual Task AfterLoad() => Task.CompletedTask;
    protected virtual Task BeforeShow() => Task.CompletedTask;
    protected virtual Task AfterShow() => Task.CompletedTask;
    protected virtual Task BeforeHide() => Task.CompletedTask;
    protected virtual Task AfterHide() => Task.CompletedTask;

    protected abstract Task<SmartSceneObject> BuildContext();

    /// <summary>
    /// The context itself serves as the scene object unless a subclass overrides this; Context and
    /// Layer are already set when it runs.
    /// </summary>
    protected virtual Task<SmartSceneObject> BuildSceneObject() => Task.FromResult(Context);

    protected T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();

    protected T GetSmartComponent<T>() where T : SmartComponent => SceneObject.GetSmartComponent<T>();

    async Task Build()
    {
        ILayer? layer = null;
        SmartSceneObject? context = null;
        try
        {
            // Kept in a local too, so that the catch block cleans up what this attempt made and
            // not what an earlier one left in the property.
            Context = context = await BuildContext();
            Layer = layer = await layerManager.Value.CreateLayer(this, GetType().Name);
            SceneObject = await BuildSceneObject();
            Transform = SceneObject.Transform;
            await AfterLoad();
        }
        catch
        {
            // The next try begins anew.
            if (layer != null)
                await layerManager.Value.Destroy(layer);
            else
                context?.Destroy();
            throw;
        }
    }
}
