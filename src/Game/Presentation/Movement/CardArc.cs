using System.Numerics;

namespace Game;

/// <summary>Lets a card jump from somewhere into the place that it has when the movement begins: up, across and down again.</summary>
public abstract class CardArc : FrameMovement
{
    const int Frames = 9, Leg = Frames / 3;

    Vector3 endPosition;

    public Vector3 startPosition { get; set; }
    public Action? callBack { get; set; }

    /// <summary>How far it rises.</summary>
    protected abstract float Lift { get; }

    /// <summary>How it is turned while it goes across.</summary>
    protected virtual Quaternion Tilt => Transform.LocalRotation;

    protected override void Started()
    {
        endPosition = Transform.LocalPosition;
        Transform.LocalPosition = startPosition;
        Begin(Frames, 0, callBack);
    }

    protected override void Show(float share)
    {
        var up = new Vector3(0, Lift, 0);
        var frame = share * Frames;
        Transform.LocalScale = Vector3.One;
        // Every way is counted from the first frame on, so that the later ones begin in their middle.
        (Transform.LocalPosition, Transform.LocalRotation) = frame switch
        {
            <= Leg => (Vector3.Lerp(startPosition, startPosition + up, frame / Leg), Transform.LocalRotation),
            <= 2 * Leg => (Vector3.Lerp(startPosition + up, endPosition + up, frame / (2 * Leg)), Tilt),
            _ => (Vector3.Lerp(endPosition + up, endPosition, frame / Frames), Rest),
        };
    }

    /// <summary>How it lies there in the end.</summary>
    protected virtual Quaternion Rest => Transform.LocalRotation;
}
