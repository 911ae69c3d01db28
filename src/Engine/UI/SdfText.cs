namespace Ginkgo;

/// <summary>Like <see cref="SdfTextUI"/>, for labels that stand in the world.</summary>
public sealed class SdfText : SdfTextUI
{
    protected internal override void Created() => TextMesh.StandInWorld(SceneObject);
}
