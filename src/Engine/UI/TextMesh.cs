namespace Ginkgo;

/// <summary>Words that stand in the world, seen by the cameras that see their layer.</summary>
public sealed class TextMesh : Text
{
    protected internal override void Created() => StandInWorld(SceneObject);

    /// <summary>Makes the object a canvas of its own, unless it lies in one.</summary>
    internal static void StandInWorld(SceneObject words)
    {
        if (words.Transform.Canvas != null)
            return;
        words.Transform.LocalScale /= Canvas.UnitsPerWorldUnit;
        words.AddComponent<Canvas>().RenderMode = RenderMode.WorldSpace;
    }
}
