/*
 * Reads and sets a mesh filter's mesh on the main thread.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(MeshFilter))]
public class SmartMeshFilter(MeshFilter @object, Dispatcher dispatcher) : SmartComponent<MeshFilter>(@object, dispatcher)
{
    public new delegate SmartMeshFilter Factory(MeshFilter @object);

    /// <summary>
    /// Gives the engine's Mesh itself, not a SmartMesh.
    /// </summary>
    public Mesh? SharedMesh { get => Ensure(() => Object.Mesh); set => Ensure(() => Object.Mesh = value); }
}
