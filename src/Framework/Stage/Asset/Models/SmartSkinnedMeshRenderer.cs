/*
 * Wraps a SkinnedMeshRenderer, so that its materials, mesh and switch are reached through Ensure.
 * Getters turn engine objects into handles with ToSmart; setters take the engine object back out
 * of the handle, and null stands for none.
 */
using System.Diagnostics.CodeAnalysis;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

[SmartObject(typeof(SkinnedMeshRenderer))]
public class SmartSkinnedMeshRenderer(SkinnedMeshRenderer @object, Dispatcher dispatcher)
    : SmartComponent<SkinnedMeshRenderer>(@object, dispatcher)
{
    public SmartMaterial? Material { get => Ensure(() => Object.Material).ToSmart(); set => Ensure(() => Object.Material = value?.Object); }

    public SmartMaterial? SharedMaterial
    {
        get => Ensure(() => Object.SharedMaterials.FirstOrDefault()).ToSmart();
        // Only the first slot is replaced and the others keep their places: with [a, b, c],
        // setting x gives [x, b, c]. Null empties the whole list, not just the first slot.
        set => Ensure(() => Object.SharedMaterials = value == null ? [] : [value.Object, .. Object.SharedMaterials.Skip(1)]);
    }

    [AllowNull]
    public SmartMaterial[] Materials
    {
        // The result is a new array, so changing an element in it does not reach the renderer;
        // assign the whole array for that.
        get => [.. Ensure(() => Object.Materials).Select(material => material.ToSmart()!)];
        // Null is taken as an empty array, but an entry within the array must not be null, since
        // its Object is read.
        set => Ensure(() => Object.Materials = [.. value?.Select(material => material.Object) ?? []]);
    }

    [AllowNull]
    public SmartMaterial[] SharedMaterials
    {
        get => [.. Ensure(() => Object.SharedMaterials).Select(material => material.ToSmart()!)];
        set => Ensure(() => Object.SharedMaterials = [.. value?.Select(material => material.Object) ?? []]);
    }

    public SmartMesh? SharedMesh { get => Ensure(() => Object.Mesh).ToSmart(); set => Ensure(() => Object.Mesh = value?.Object); }

    public bool Enabled { get => Ensure(() => Object.Enabled); set => Ensure(() => Object.Enabled = value); }

    /// <summary>No mesh has such shapes.</summary>
    public void SetBlendShapeWeight(int index, float value) => throw new ArgumentOutOfRangeException(nameof(index), index, null);
}
