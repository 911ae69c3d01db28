/*
 * Copies a bone's local and world pose into plain values, so that later moves of the bone don't
 * change them.
 */
using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>The pose in which a bone rests.</summary>
public readonly record struct TransformData(
    Vector3 LocalPosition, Vector3 LocalScale, Vector3 LocalEulerAngles, Vector3 Position, Quaternion Rotation)
{
    public static TransformData Of(Transform bone) =>
        new(bone.LocalPosition, bone.LocalScale, bone.LocalEulerAngles, bone.Position, bone.Rotation);
}
