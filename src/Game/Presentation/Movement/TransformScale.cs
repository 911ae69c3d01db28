/*
 * Blends the local scale between two given values while FrameMovement counts the frames.
 */
using System.Numerics;

namespace Game;

/// <summary>Lets an object grow or shrink.</summary>
public sealed class TransformScale : FrameMovement
{
    Vector3 startScale, endScale;

    public void DoScale(Vector3 start, Vector3 end, int fram, int waitFrame, Action? callback, int callwaitDuration)
    {
        (startScale, endScale) = (start, end);
        // The end scale is shown for callwaitDuration more frames before the callback.
        Begin(fram, waitFrame, callback, callwaitDuration);
    }

    protected override void Show(float share) => Transform.LocalScale = Vector3.Lerp(startScale, endScale, share);
}
