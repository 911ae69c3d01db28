using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Avatar;

/// <summary>One blink of one eye: both lids move towards each other and back to where they were.</summary>
public sealed class EyeBlinkController
{
    readonly (Vector3 Position, Quaternion Rotation) upperOpen, lowerOpen, upperClosed, lowerClosed;

    /// <param name="ratio">The upper lid's share of the way between them; the lower one takes the rest.</param>
    public EyeBlinkController(Transform upper, Transform lower, float ratio)
    {
        (Upper, Lower) = (upper, lower);
        upperOpen = (upper.LocalPosition, upper.LocalRotation);
        lowerOpen = (lower.LocalPosition, lower.LocalRotation);
        upperClosed = Towards(upper, lower, ratio);
        lowerClosed = Towards(lower, upper, 1 - ratio);
    }

    public Transform Upper { get; }
    public Transform Lower { get; }

    /// <param name="ratio">1 is closed, 0 open.</param>
    public void Set(float ratio)
    {
        Move(Upper, upperOpen, upperClosed, ratio);
        Move(Lower, lowerOpen, lowerClosed, ratio);
    }

    static (Vector3, Quaternion) Towards(Transform lid, Transform other, float share)
    {
        var place = Vector3.Lerp(lid.Position, other.Position, share);
        var turn = Quaternion.Slerp(lid.Rotation, other.Rotation, share);
        return lid.Parent is { } parent ? (parent.ToLocal(place), Quaternion.Inverse(parent.Rotation) * turn) : (place, turn);
    }

    static void Move(
        Transform lid, (Vector3 Position, Quaternion Rotation) open, (Vector3 Position, Quaternion Rotation) closed, float ratio)
    {
        lid.LocalPosition = open.Position + (closed.Position - open.Position) * ratio;
        lid.LocalRotation = Quaternion.Slerp(open.Rotation, closed.Rotation, Math.Clamp(ratio, 0, 1));
    }
}
