using Ginkgo;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>What name, life, end and copy mean for the three kinds of engine object: objects of the scene, their components, and assets.</summary>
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
        var sceneObject = SceneObjectOf(stageObject) ?? throw new NotSupportedException($"The asset \"{NameOf(stageObject)}\" keeps its name");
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
        Component component => component.SceneObject.Clone(parent, keepWorld).GetComponents<Component>()[component.SceneObject.GetComponents<Component>().IndexOf(component)],
        Material material => material.Clone(),
        _ => stageObject,
    };

    public static SceneObject? SceneObjectOf(object? stageObject) => stageObject as SceneObject ?? (stageObject as Component)?.SceneObject;

    /// <summary>The first component of a class that is known only now.</summary>
    public static Component? FindComponent(this SceneObject sceneObject, Type type) => sceneObject.GetComponents<Component>().Find(type.IsInstanceOfType);
}
