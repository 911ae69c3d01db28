using System.Diagnostics.CodeAnalysis;

namespace Ginkgo;

/// <summary>A reference to something destroyed counts as no reference.</summary>
public static class Alive
{
    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    public static bool IsAlive([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsDestroyed: false };
}
