/*
 * Leads from one component to its scene object, its transform and the other components there.
 * Lookups by engine class return the engine's component itself, while those by handle class go
 * through FindComponent and are wrapped by ToSmart. The engine is asked inside Ensure, on the main
 * thread; the wrapping follows on the caller's thread.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on a component.</summary>
[SmartObject(typeof(Component))]
public class SmartComponent(Component @object, Dispatcher dispatcher) : SmartObject<Component>(@object, dispatcher)
{
    public new delegate SmartComponent Factory(Component @object);

    public SmartSceneObject SceneObject => Ensure(() => Object.SceneObject).ToSmart()!;

    public SmartTransform Transform => Ensure(() => Object.Transform).ToSmart()!;

    public T? GetComponent<T>() where T : class => Ensure(() => Object.GetComponent<T>());

    public T[] GetComponentsInChildren<T>(bool includeInactive) where T : class =>
        Ensure(() => Object.SceneObject.GetComponentsBelow<T>(includeInactive).ToArray());

    /// <summary>The handle on the first component of the class that this kind of handle stands for.</summary>
    public T? GetSmartComponent<T>() where T : SmartComponent => FindComponent<T>().ToSmart<T>();

    /// <summary>
    /// Any exception counts as absence, so the caller gets false and null instead of a failure.
    /// </summary>
    public bool TryGetSmartComponent<T>(out T? value) where T : SmartComponent
    {
        try
        {
            value = GetSmartComponent<T>();
        }
        catch (Exception)
        {
            value = null;
        }
        return value != null;
    }

    /// <summary>
    /// Asks about T on the same scene object, not about this handle's own component.
    /// </summary>
    public bool IsNull<T>() where T : SmartComponent => FindComponent<T>() == null;

    Component? FindComponent<T>() where T : SmartComponent => Ensure(() => Object.SceneObject.FindComponent<T>());
}
