using System.Numerics;

namespace Game.General;

public static class JobEx
{
    /// <summary>Waits until all of these are done.</summary>
    public static void Complete(params Task[] jobs) => Task.WaitAll(jobs);

    /// <summary>Gives a node a size in the world, whatever its parents do.</summary>
    public static void SetGlobalScale(this Transform node, Vector3 globalScale)
    {
        node.LocalScale = Vector3.One;
        node.LocalScale = globalScale / node.WorldScale;
    }
}
