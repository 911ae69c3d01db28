using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on an object of the scene.</summary>
[SmartObject(typeof(SceneObject))]
public sealed class SmartSceneObject : SmartObject<SceneObject>
{
    public SmartSceneObject(SceneObject @object, Dispatcher dispatcher) : base(@object, dispatcher) { }

    /// <summary>Makes a new object of this name.</summary>
    public SmartSceneObject(string name, Dispatcher dispatcher) : base(dispatcher.Invoke(() => new SceneObject(name)), dispatcher) { }

    public new delegate SmartSceneObject Factory(SceneObject @object);

    public delegate SmartSceneObject FactoryByName(string name);

    public SmartSceneObject SceneObject => Object.ToSmart()!;

    public SmartTransform Transform => Ensure(() => Object.Transform).ToSmart()!;

    public int Layer { get => Ensure(() => Object.Layer); set => Ensure(() => Object.Layer = value); }

    public bool ActiveInHierarchy => Ensure(() => Object.IsShown);

    public bool IsActiveSelf => Ensure(() => Object.IsActive);

    public int ChildCount => Transform.ChildCount;

    public IEnumerable<SmartSceneObject> Children => Transform.Children.Select(child => child.SceneObject);

    /// <summary>Finds by path, from the top or from any depth.</summary>
    public static SmartSceneObject? FindFromRoot(string path) => ServiceLocator.Dispatcher.Invoke(() => Scene.Current.Find(path)).ToSmart();

    public void SetActive(bool value) => Ensure(() => Object.IsActive = value);

    public void DestroyChildren() => Ensure(() =>
    {
        foreach (var child in Children.ToArray())
            child.Destroy();
    });

    /// <summary>The object at this path; there must be one.</summary>
    public SmartSceneObject Find(string path) =>
        Transform.Find(path)?.SceneObject ?? throw new InvalidOperationException($"{this} has no \"{path}\"");

    /// <summary>
    /// The same for whoever can do without it. Every failure counts as "not there":
    /// the object may have been destroyed meanwhile, since any thread may ask.
    /// </summary>
    public bool TryFind(string path, out SmartSceneObject? transform)
    {
        try
        {
            transform = Find(path);
        }
        catch (Exception)
        {
            transform = null;
        }
        return transform != null;
    }

    public void SetParent(SmartSceneObject parent, bool worldPositionStay = false) =>
        Transform.SetParent(parent.Transform, worldPositionStay);

    public T? GetComponent<T>() where T : class => Ensure(() => Object.GetComponent<T>());

    public T AddComponent<T>() where T : Component, new() => Ensure(() => Object.AddComponent<T>());

    public T[] GetComponentsInChildren<T>(bool includeInactive = false) where T : SmartObject =>
        [.. Ensure(() => Object.GetComponentsBelow<Component>(includeInactive).FindAll(StageObjects.KindOf<T>()))
            .Select(component => component.ToSmart<T>()!)];

    public T AddSmartComponent<T>() where T : SmartComponent
    {
        var type = SmartObjectEx.FromSmartType(typeof(T));
        return Ensure(() => Object.AddComponent(type)).ToSmart<T>()!;
    }

    /// <summary>The handle on the first component of the class that this kind of handle stands for; there must be one.</summary>
    public T GetSmartComponent<T>() where T : SmartComponent =>
        Ensure(() => Object.FindComponent<T>()).ToSmart<T>()
        ?? throw new InvalidOperationException($"cannot get smart component:{typeof(T).FullName}");

    public bool TryGetSmartComponent<T>(out T? component) where T : SmartComponent
    {
        try
        {
            component = GetSmartComponent<T>();
        }
        catch (Exception)
        {
            component = null;
        }
        return component != null;
    }

    public T GetOrAddSmartComponent<T>() where T : SmartComponent =>
        Ensure(() => TryGetSmartComponent<T>(out var present) ? present! : AddSmartComponent<T>());
}
