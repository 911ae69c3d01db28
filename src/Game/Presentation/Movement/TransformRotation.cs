/*
 * Blends the local rotation towards a given one while FrameMovement counts the frames.
 */
using System.Numerics;

namespace Game;

/// <summary>Turns an object from where it looks now.</summary>
public sealed class TransformRotation : FrameMovement
{
    Quaternion startQuaternion, endQuaternion;

    public void Rotation(Quaternion end, int fram, int waitFram, Action? callback)
    {
        (startQuaternion, endQuaternion) = (Transform.LocalRotation, end);
        // The start was read before the waiting frames, so turns made meanwhile are overwritten.
        Begin(fram, waitFram, callback);
    }

    protected override void Show(float share) => Transform.LocalRotation = Quaternion.Lerp(startQuaternion, endQuaternion, share);
}
