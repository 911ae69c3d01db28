/*
 * Wraps a Transform for moving an object and walking or changing the tree around it. Nearly all
 * members pass one call to the engine object through Ensure, and transforms that come back are
 * turned into handles with ToSmart. Nothing is cached here, so each read shows the state at that
 * moment.
 */
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core.Asset.Models;

/// <summary>A handle on an object's place in space and in the tree.</summary>
[SmartObject(typeof(Transform))]
public class SmartTransform(Transform @object, Dispatcher dispatcher) : SmartComponent<Transform>(@object, dispatcher)
{
    public SmartTransform? Parent => Ensure(() => Object.Parent).ToSmart();

    public int ChildCount => Ensure(() => Object.ChildCount);

    /// <summary>The children that there are now; each is fetched when it is reached.</summary>
    public IEnumerable<SmartTransform> Children => Enumerable.Range(0, ChildCount).Select(GetChild);

    /// <summary>
    /// Vector3 is a value type: to change one number, read the vector, change the copy and assign
    /// it back.
    /// </summary>
    public Vector3 Position { get => Ensure(() => Object.Position); set => Ensure(() => Object.Position = value); }

    public Vector3 LocalPosition { get => Ensure(() => Object.LocalPosition); set => Ensure(() => Object.LocalPosition = value); }

    public Quaternion Rotation { get => Ensure(() => Object.Rotation); set => Ensure(() => Object.Rotation = value); }

    public Quaternion LocalRotation { get => Ensure(() => Object.LocalRotation); set => Ensure(() => Object.LocalRotation = value); }

    public Vector3 EulerAngles { get => Ensure(() => Object.EulerAngles); set => Ensure(() => Object.EulerAngles = value); }

    public Vector3 LocalEulerAngles { get => Ensure(() => Object.LocalEulerAngles); set => Ensure(() => Object.LocalEulerAngles = value); }

    public Vector3 LocalScale { get => Ensure(() => Object.LocalScale); set => Ensure(() => Object.LocalScale = value); }

    public Vector3 Forward => Ensure(() => Object.Forward);

    public Matrix4x4 LocalToWorldMatrix => Ensure(() => Object.World);

    /// <summary>
    /// Worked out here rather than asked of the engine. A matrix without an inverse, as when the
    /// scale is 0 along one axis, gives the all-zero matrix instead of the NaN values that Invert
    /// leaves behind.
    /// </summary>
    public Matrix4x4 WorldToLocalMatrix => Matrix4x4.Invert(LocalToWorldMatrix, out var inverse) ? inverse : default;

    /// <summary>
    /// The index runs from 0 to ChildCount - 1. Children fixes its count at the start but calls
    /// this step by step, so removing children during the walk shifts the later ones: of three,
    /// once the first is gone, index 1 is the former third. Copy Children to a list before changing
    /// the tree.
    /// </summary>
    public SmartTransform GetChild(int index) => Ensure(() => Object.GetChild(index).ToSmart()!);

    /// <summary>
    /// Null means that nothing was found.
    /// </summary>
    public SmartTransform? Find(string n) => Ensure(() => Object.Find(n).ToSmart());

    /// <summary>
    /// An exception from Find counts as not found, too: the result is then false and the transform
    /// null, so the cause of a failure is not seen here.
    /// </summary>
    public bool TryFind(string path, out SmartTransform? transform)
    {
        try
        {
            transform = Find(path);
        }
        catch (Exception)
        {
            transform = null;
        }
        return transform != null;
    }

    /// <summary>
    /// Looks the name up as Find does, but makes no handle.
    /// </summary>
    public new bool IsExist(string n) => Ensure(() => Object.Find(n)) != null;

    public Vector3 TransformPoint(Vector3 point) => Ensure(() => Object.ToWorld(point));

    public void Rotate(Vector3 eulers) => Ensure(() => Object.Rotate(eulers));

    /// <summary>
    /// Takes the target's position once, in the same Ensure call as the turn; a target that moves
    /// later is not followed.
    /// </summary>
    public void LookAt(SmartTransform target, Vector3 worldUp) => Ensure(() => Object.LookAt(target.Object.Position, worldUp));

    /// <summary>No parent is the top of the scene.</summary>
    public void SetParent(Transform? value, bool worldPositionStay = false) => Ensure(() => Object.SetParent(value, worldPositionStay));

    /// <summary>
    /// The value must not be null, since its Object is read; the top of the scene is reached
    /// through the other overload.
    /// </summary>
    public void SetParent(SmartTransform value, bool worldPositionStay = false) =>
        Ensure(() => Object.SetParent(value.Object, worldPositionStay));

    public int GetSiblingIndex() => Ensure(() => Object.SiblingIndex);

    public void SetSiblingIndex(int index) => Ensure(() => Object.SiblingIndex = index);

    /// <summary>
    /// Changes only the order among the children of the same parent.
    /// </summary>
    public void SetAsFirstSibling() => Ensure(() => Object.SetAsFirstSibling());

    public void SetAsLastSibling() => Ensure(() => Object.SetAsLastSibling());
}
