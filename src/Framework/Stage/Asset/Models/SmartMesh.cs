/*
 * Pairs Mesh with a handle class of its own, adding no members to SmartObject's.
 */
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(Mesh))]
public class SmartMesh(Mesh @object, Dispatcher dispatcher) : SmartObject<Mesh>(@object, dispatcher)
{
    public new delegate SmartMesh Factory(Mesh @object);
}
