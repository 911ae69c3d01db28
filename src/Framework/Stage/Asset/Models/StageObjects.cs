using Ginkgo;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>What name, life, end and copy mean for the three kinds of engine object: scene objects, their components, and assets.</summary>
static class StageObjects
{
    public static string NameOf(object stageObject) => stageObject switch
    {
        SceneObject sceneObject => sceneObject.Name,
        Component component => component.Name,
        _ => ((IAsset)stageObject).Name,
    };

    /// <summary>Assets are found by their names, which stay as they are.</summary>
    public static void Rename(object stageObject, string name)
    {
        var sceneObject = SceneObjectOf(stageObject)
            ?? throw new NotSupportedException($"The asset \"{NameOf(stageObject)}\" keeps its name");
        sceneObject.Name = name;
    }

    public static bool IsAlive(object? stageObject) => stageObject switch
    {
        SceneObject sceneObject => !sceneObject.IsDestroyed,
        Component component => !component.IsDestroyed,
        _ => stageObject != null,
    };

    /// <summary>Others use the same assets: those stay.</summary>
    public static void Destroy(object stageObject)
    {
        if (stageObject is SceneObject sceneObject)
            sceneObject.Destroy();
        else
            (stageObject as Component)?.Destroy();
    }

    public static object Clone(object stageObject, Transform? parent, bool keepWorld) => stageObject switch
    {
        SceneObject sceneObject => sceneObject.Clone(parent, keepWorld),
        Component component => component.SceneObject.Clone(parent, keepWorld)
            .GetComponents<Component>()[component.SceneObject.GetComponents<Component>().IndexOf(component)],
        Material material => material.Clone(),
        _ => stageObject,
    };

    public static SceneObject? SceneObjectOf(object? stageObject) => stageObject as SceneObject ?? (stageObject as Component)?.SceneObject;

    /// <summary>The first component for which a kind of handle stands.</summary>
    public static Component? FindComponent<T>(this SceneObject sceneObject) where T : SmartObject =>
        sceneObject.GetComponents<Component>().Find(KindOf<T>());

    /// <summary>
    /// Tells the components for which a kind of handle stands.
    /// A kind of text may have handles of another kind than the plain one.
    /// </summary>
    public static Predicate<Component> KindOf<T>() where T : SmartObject
    {
        var type = SmartObjectEx.FromSmartType(typeof(T));
        return component => type.IsInstanceOfType(component) && SmartObjectEx.ToSmartType(component.GetType()).IsAssignableTo(typeof(T));
    }
}
