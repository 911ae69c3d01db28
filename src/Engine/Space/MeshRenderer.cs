using System.Numerics;

namespace Ginkgo;

/// <summary>Shows a mesh that moves as a whole.</summary>
public sealed class MeshRenderer : Renderer
{
    MeshFilter? filter;

    internal override Mesh? Shape => (filter ??= GetComponent<MeshFilter>())?.Mesh;

    internal override ref readonly Matrix4x4 Place => ref Transform.World;
}
