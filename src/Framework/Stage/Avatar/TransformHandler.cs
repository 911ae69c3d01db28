/*
 * Works out the pose of one control bone and tells which others must be worked out when it
 * changes. Calls with a hint turn changed properties into TransformUpdate requests; the static
 * Update drops duplicates, and each handler writes the result of GetValue to its bone. GetValue
 * starts from the rest pose, adds the bone's own controllers and those of bones it follows, then
 * takes back what its scene parent does. The scene tree (Parent, Children) and the tree of
 * following (VirtualParent, VirtualChildren) are separate and may differ.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Ginkgo;
using Quorvel.Core.Collections;

namespace Quorvel.Stage.Avatar;

/// <summary>
/// One control bone. Its pose is worked out from the rest poses and the sliders alone, never from how it stands now,
/// so that the order in which sliders are set doesn't matter.
/// </summary>
public sealed class TransformHandler(TransformManager manager, Transform transform)
{
    /// <summary>
    /// Read once, when the handler is built; whatever pose the bone has at that moment counts as
    /// its rest pose from then on.
    /// </summary>
    readonly TransformData data = TransformData.Of(transform);
    readonly List<TransformController> boneControllers = [];
    TransformHandler? virtualParent;

    public Transform Transform => transform;
    public TransformData Data => data;
    public string Name => transform.Name;
    public IReadOnlyList<TransformController> BoneControllers => [.. boneControllers];

    /// <summary>Whether editors show what belongs to it.</summary>
    public bool IsExpanded { get; set; }

    public bool IsValid() => transform.IsAlive();

    /// <summary>The nearest control bone above in the scene.</summary>
    public TransformHandler? Parent
    {
        get
        {
            for (var node = transform.Parent; node != null; node = node.Parent)
            {
                if (manager.TryGet(node, out var handler) && handler.IsValid())
                    return handler;
            }
            return null;
        }
    }

    /// <summary>The nearest layer of control bones below in the scene.</summary>
    public IEnumerable<TransformHandler> Children => Below(transform);

    /// <summary>The other control bones on the same node.</summary>
    public IEnumerable<TransformHandler> Siblings => transform.Parent?.Children.ToArray().Where(node => node != transform)
        .Select(node => manager.TryGet(node, out var handler) && handler.IsValid() ? handler : null).OfType<TransformHandler>() ?? [];

    /// <summary>
    /// No list of followers is kept, so the manager's handlers are searched on each enumeration.
    /// </summary>
    public IEnumerable<TransformHandler> VirtualChildren => manager.All.Where(handler => handler.VirtualParent == this);

    /// <summary>The control bone whose changes this one follows, if they are to be followed.</summary>
    public TransformHandler? VirtualParent
    {
        get => virtualParent?.IsValid() == true ? virtualParent : null;
        set
        {
            // Compares with the field, not the getter, so a dead parent that already reads as null
            // can still be cleared.
            if (value == virtualParent)
                return;
            if (value == this)
                throw new InvalidOperationException("Cannot set itself as parent.");
            // Walks up from the new parent. If B follows A, making A follow B finds A above B and
            // throws, because GetValue walks the same chain and needs it to end.
            if (value != null && value.Gather(above => above.VirtualParent).Contains(this))
                throw new InvalidOperationException("Cannot set itself due to recursion.");
            virtualParent = value;
            Update(UpdateHints.UpdatedChange);
        }
    }

    IEnumerable<TransformHandler> Below(Transform node)
    {
        foreach (var child in node.Children.ToArray())
        {
            // A live control bone ends the search on its branch; below other nodes it goes on, so
            // bones in between don't hide a control bone.
            if (manager.TryGet(child, out var handler) && handler.IsValid())
            {
                yield return handler;
            }
            else
            {
                foreach (var deeper in Below(child))
                    yield return deeper;
            }
        }
    }

    public void SetVirtualParent(Transform node) =>
        VirtualParent = manager.TryGet(node, out var parent) ? parent : throw new ArgumentException("Not a valid parent.");

    public void AddVirtualChild(Transform node)
    {
        if (!manager.TryGet(node, out var child))
            throw new ArgumentException("Not a valid child.");
        child.VirtualParent = this;
    }

    /// <summary>The bone of the skeleton that this one shapes: it has the same name without the suffix, and lies above or below.</summary>
    public bool TryGetTargetTransform([NotNullWhen(true)] out Transform? target)
    {
        // The parent is tried first. With the suffix "_c", a bone "Arm_c" matches a parent "Arm",
        // and failing that a direct child "Arm"; deeper nodes aren't searched.
        target = transform.Parent;
        if (target != null && target.Name + manager.Suffix == Name)
            return true;
        target = transform.Children.ToArray().FirstOrDefault(child => child.Name + manager.Suffix == Name);
        return target != null;
    }

    public TransformController CreateTransformController(Controller controller)
    {
        var made = new TransformController(controller, this);
        AddTransformController(made);
        return made;
    }

    public void AddTransformController(TransformController added)
    {
        // A slider may be bound to a bone just once, or GetValue would count its change twice.
        if (boneControllers.Exists(bone => bone.Controller == added.Controller))
            throw new InvalidOperationException("Duplicated bone controller.");
        boneControllers.Add(added);
        Update(added, UpdateHints.ToggledEnable);
    }

    public void RemoveTransformController(TransformController removed)
    {
        // Taken out first, so that GetValue no longer counts it. The entries are then updated by
        // property, because the Update for controllers passes over those that aren't in the list.
        boneControllers.Remove(removed);
        foreach (var entry in removed.Entries.Where(entry => entry.IsEnabled))
            Update(entry.Property, UpdateHints.ToggledEnable);
    }

    // ---- Which bones have to be worked out anew

    public void Update(UpdateHints? hint) => Update(Property.GetAll().SelectMany(property => GenerateUpdateRequest(property, hint)));

    public void Update(Property property, UpdateHints? hint) => Update(GenerateUpdateRequest(property, hint));

    public void Update(TransformController boneController, UpdateHints? hint) => Update([boneController], hint);

    public void Update(IReadOnlyList<TransformController> changed, UpdateHints? hint)
    {
        // Controllers of other bones are filtered out, so a mixed list may be passed. Two sliders
        // that change the same property lead to one round of requests for it.
        var properties = changed.Where(boneControllers.Contains).SelectMany(bone => bone.Entries)
            .Where(entry => hint == UpdateHints.ToggledEnable ? entry.IsEnabled : entry.IsOverallEnabled)
            .Select(entry => entry.Property).Distinct().OrderBy(property => property.Type).ThenBy(property => property.Dimension);
        Update(properties.SelectMany(property => GenerateUpdateRequest(property, hint)).ToArray());
    }

    public IEnumerable<TransformUpdate> GenerateUpdateRequest(Property property, UpdateHints? hint)
    {
        yield return new(this, property.Type);
        // Without a hint the neighbours are left out and this bone alone is worked out.
        if (hint == null)
            yield break;
        // Scene children are asked for when a controller leaves them behind, because they have to
        // counter its change; virtual children when a controller carries them along. Flipping
        // TransformChildren concerns both groups.
        var isForAll = hint == UpdateHints.UpdatedTransformChildren;
        var followers = new List<TransformHandler>();
        if (isForAll || boneControllers.Exists(bone => !bone.TransformChildren))
            followers.AddRange(Children);
        if (isForAll || boneControllers.Exists(bone => bone.TransformChildren))
            followers.AddRange(VirtualChildren);
        foreach (var follower in followers)
        {
            yield return new(follower, property.Type);
            // Turning or scaling a bone also moves its followers around its pivot, as Swing works
            // out. A turn about z thus asks for Rotation here, and for Rotation and Position on
            // each follower.
            if (property.Type != TransformType.Position)
                yield return new(follower, TransformType.Position);
        }
    }

    public static void Update(IEnumerable<TransformUpdate> requests)
    {
        // The x, y and z of one type lead to the same request, and requests compare by value, so
        // each pair of handler and type is worked out once.
        foreach (var (handler, type) in requests.Distinct())
            handler.Update(type);
    }

    public void Update(TransformType type)
    {
        if (!IsValid())
            return;
        var value = GetValue(type);
        if (value != transform.Get(type))
            transform.Set(type, value);
    }

    // ---- The pose

    /// <summary>
    /// The rest pose with all changes: the bone's own, those of the bones that it follows, and the opposite of what its parent in the scene
    /// would do to it otherwise.
    /// </summary>
    public Vector3 GetValue(TransformType type)
    {
        // Places add up and sizes multiply: a rest x of 1 with changes of 0.5 and 0.25 gives 1.75.
        // Turns are multiplied as quaternions, so for them the order in which controllers were
        // added can matter.
        var value = boneControllers.Aggregate(data.Get(type), (result, bone) => Change(type, result, GetChange(bone, type)));

        var followed = this.Gather(above => above.VirtualParent).ToArray();
        var ancestors = this.Gather(above => above.Parent).ToArray();
        // Bones that are also ancestors in the scene are left out, since the scene already passes
        // their movement down and it would count twice.
        var bones = followed.Except(ancestors).SelectMany(handler => handler.boneControllers);
        foreach (var bone in bones.Where(bone => bone.TransformChildren))
        {
            value = Change(type, value, GetChange(bone, type));
            if (type == TransformType.Position)
                value += Swing(bone, GetChange(bone, TransformType.Scale), GetChange(bone, TransformType.Rotation));
        }

        // The scene parent's pull is kept if this bone also follows it and at least one of its
        // controllers carries children. Otherwise the loop below counters its controllers.
        var isCarried = Parent is { } above && followed.Contains(above) && above.boneControllers.Exists(bone => bone.TransformChildren);
        foreach (var bone in isCarried || Parent is null ? [] : Parent.boneControllers)
        {
            // If the parent is scaled by 2 and this bone rests 4 from it along x, Swing gets a
            // scale of 0.5 and adds 4 * (0.5 - 1) = -2. The local x becomes 2, which the parent's
            // scale brings back to 4.
            value = CounterChange(type, value, GetChange(bone, type));
            if (type == TransformType.Position)
                value += Swing(bone, GetChange(bone, TransformType.Scale).Invert(), -GetChange(bone, TransformType.Rotation));
        }
        return value;
    }

    /// <summary>How far this bone moves when another one is scaled and turned.</summary>
    Vector3 Swing(TransformController bone, Vector3 scale, Vector3 angles)
    {
        // Both places come from rest poses, so the result doesn't depend on which bone was updated
        // first.
        var pivot = bone.Handler.data;
        var relative = GetRelativePosition(pivot.Position, pivot.Rotation, data.Position);
        var moved = relative * (scale - Vector3.One);
        // Comes to scale * turned - relative. For (2, 0, 0), scale (1.5, 1, 1) and 90 degrees
        // about z, moved is (1, 0, 0) and the second part (-3, 2, 0), in sum (-2, 2, 0); the bone
        // ends at (0, 2, 0) from the pivot.
        return angles == Vector3.Zero ? moved : moved + scale * (Rotate(relative, angles) - relative);
    }

    public static Vector3 GetChange(TransformController bone, TransformType type)
    {
        float Of(Dimension dimension) => bone.EntryOf(type, dimension).Value;
        return new(Of(Dimension.X), Of(Dimension.Y), Of(Dimension.Z));
    }

    /// <summary>
    /// No change means 0 for place and turn, but 1 for size. The turn is multiplied on the right,
    /// so it happens about the bone's own axes.
    /// </summary>
    public static Vector3 Change(TransformType type, Vector3 value, Vector3 change) => type switch
    {
        TransformType.Position => value + change,
        TransformType.Rotation => Angles.Of(Angles.ToRotation(value) * Angles.ToRotation(change)),
        _ => value * change,
    };

    /// <summary>
    /// The inverse turn goes on the left, unlike in Change: the parent's turn is applied outside
    /// this bone's local one, so it has to be cancelled there.
    /// </summary>
    public static Vector3 CounterChange(TransformType type, Vector3 value, Vector3 change) => type switch
    {
        TransformType.Position => value - change,
        TransformType.Rotation => Angles.Of(Quaternion.Inverse(Angles.ToRotation(change)) * Angles.ToRotation(value)),
        _ => value / change,
    };

    /// <summary>The change that takes another one back.</summary>
    public static float GetCounterChange(TransformType type, float change) => type == TransformType.Scale ? 1 / change : -change;

    /// <summary>Where a point lies as seen from an origin, whatever the scale there.</summary>
    public static Vector3 GetRelativePosition(Vector3 origin, Quaternion rotation, Vector3 position) =>
        Vector3.Transform(position - origin, Quaternion.Conjugate(rotation));

    public static Vector3 GetRelativePosition(Transform origin, Vector3 position) =>
        GetRelativePosition(origin.Position, origin.Rotation, position);

    /// <summary>Turns a vector by angles in degrees about x, then y, then z.</summary>
    public static Vector3 Rotate(Vector3 vector, Vector3 angles) => RotateZ(RotateY(RotateX(vector, angles.X), angles.Y), angles.Z);

    public static Vector3 RotateX(Vector3 vector, float angle) => Rotate(vector, Vector3.UnitX, angle);
    public static Vector3 RotateY(Vector3 vector, float angle) => Rotate(vector, Vector3.UnitY, angle);
    public static Vector3 RotateZ(Vector3 vector, float angle) => Rotate(vector, Vector3.UnitZ, angle);

    static Vector3 Rotate(Vector3 vector, Vector3 axis, float angle) =>
        Vector3.Transform(vector, Quaternion.CreateFromAxisAngle(axis, angle * (MathF.PI / 180)));
}
