using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>
/// A handle on an engine object, which any thread may keep and call: whatever touches the object runs on the main thread,
/// and the caller waits for it. Nothing is cached.
/// </summary>
public abstract class SmartObject(object? @object, Dispatcher dispatcher) : ISmartObject<object>, ISmartObjectInternal
{
    public delegate SmartObject Factory(object @object);

    public object? Object => @object;

    object ISmartObject<object>.Object => @object!;

    public string Name { get => Ensure(() => StageObjects.NameOf(@object!)); set => Ensure(() => StageObjects.Rename(@object!, value)); }

    /// <summary>Whether there is an object, and it hasn't been destroyed.</summary>
    public bool IsExist => Ensure(() => StageObjects.IsAlive(@object));

    /// <summary>Assets stay: others use them, too.</summary>
    public void Destroy() => Ensure(() =>
    {
        if (StageObjects.IsAlive(@object))
            StageObjects.Destroy(@object!);
    });

    /// <summary>Takes the object to the top of the scene. Only the game's own screens end with a scene.</summary>
    public void KeepOnSceneLoad() => Ensure(() => StageObjects.SceneObjectOf(@object)?.Transform.SetParent(null, keepWorld: true));

    /// <summary>Handles are equal if they stand for the same object in the same way.</summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || obj?.GetType() == GetType() && Equals(@object, ((SmartObject)obj).Object);

    public override int GetHashCode() => StageObjects.IsAlive(@object) ? @object!.GetHashCode() : 0;

    public override string ToString() => $"{GetType().FullName}({StageObjects.NameOf(@object!)})";

    SmartObject? ISmartObjectInternal.Instantiate(SmartTransform? parent, bool worldPositionStay) =>
        Ensure(() => StageObjects.Clone(@object!, parent?.Object, worldPositionStay)).ToSmart();

    protected void Ensure(Action action) => dispatcher.Invoke(action);

    protected T Ensure<T>(Func<T> function) => dispatcher.Invoke(function);
}
