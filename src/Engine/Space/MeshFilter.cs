namespace Ginkgo;

/// <summary>Holds the mesh that the <see cref="MeshRenderer"/> beside it shows.</summary>
public sealed class MeshFilter : Component
{
    public Mesh? Mesh { get; set; }
}
