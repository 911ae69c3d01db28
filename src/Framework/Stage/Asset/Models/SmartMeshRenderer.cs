/*
 * Gives a mesh renderer's materials as handles, either the first one or the whole list.
 */
using System.Diagnostics.CodeAnalysis;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(MeshRenderer))]
public class SmartMeshRenderer(MeshRenderer @object, Dispatcher dispatcher) : SmartComponent<MeshRenderer>(@object, dispatcher)
{
    public new delegate SmartMeshRenderer Factory(MeshRenderer @object);

    /// <summary>
    /// Setting replaces the first and keeps the rest: [A, B] set to X becomes [X, B]. Null empties
    /// the whole list, and an empty list reads as null.
    /// </summary>
    public SmartMaterial? SharedMaterial
    {
        get => Ensure(() => Object.SharedMaterials.FirstOrDefault()).ToSmart();
        set => Ensure(() => Object.SharedMaterials = value == null ? [] : [value.Object, .. Object.SharedMaterials.Skip(1)]);
    }

    /// <summary>
    /// Null may be set and empties the list.
    /// </summary>
    [AllowNull]
    public SmartMaterial[] SharedMaterials
    {
        get => [.. Ensure(() => Object.SharedMaterials).Select(material => material.ToSmart()!)];
        set => Ensure(() => Object.SharedMaterials = [.. value?.Select(material => material.Object) ?? []]);
    }
}
