using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>Where one arm and its hand lie at rest: hanging away from the body, the palm towards the thigh, the thumb forward.</summary>
public sealed class ArmFrame
{
    /// <summary>Arms rest this many degrees below the horizontal.</summary>
    const float Down = 52;

    readonly Measures measures;

    public ArmFrame(Measures measures, Side side)
    {
        this.measures = measures;
        Side = side;
        float a = Rad(Down);
        Direction = new(side.Sign * MathF.Cos(a), -MathF.Sin(a), 0);
        Palm = new(-side.Sign * MathF.Sin(a), -MathF.Cos(a), 0);
        Shoulder = new(side.Sign * measures.ShoulderX, measures.ShoulderY, -.014f);
        Elbow = Shoulder + Direction * measures.UpperArm;
        Wrist = Elbow + Direction * measures.Forearm;
    }

    public Side Side { get; }
    public Vector3 Shoulder { get; }
    public Vector3 Elbow { get; }
    public Vector3 Wrist { get; }
    /// <summary>From the shoulder to the fingertips.</summary>
    public Vector3 Direction { get; }
    /// <summary>Out of the palm.</summary>
    public Vector3 Palm { get; }
    /// <summary>Hands are described for one that is 13 cm long.</summary>
    public float HandUnit => measures.Hand / .13f;

    /// <summary>Metres along the arm, counted from the shoulder.</summary>
    public float Along(Vector3 p) => Vector3.Dot(p - Shoulder, Direction);

    /// <summary>A point of the hand, counted from the wrist: along the arm, towards the thumb, out of the palm.</summary>
    public Vector3 InHand(float along, float thumb, float palm) =>
        Wrist + (Direction * along + Vector3.UnitZ * thumb + Palm * palm) * HandUnit;

    /// <summary>Three joints and the tip of a finger; 0 is the thumb, 4 the little finger.</summary>
    public Vector3[] Finger(int finger)
    {
        if (finger == 0)
            return [InHand(.022f, .020f, .008f), InHand(.043f, .039f, .013f), InHand(.062f, .049f, .015f), InHand(.080f, .055f, .015f)];
        var (root, across, length) = finger switch
        {
            1 => (.066f, .0215f, .056f),
            2 => (.070f, .0072f, .061f),
            3 => (.067f, -.0072f, .056f),
            _ => (.060f, -.0205f, .044f),
        };
        float spread = across * .18f;
        Vector3 At(float t, float palm) => InHand(root + length * t, across + spread * t, palm);
        return [At(0, 0), At(.42f, .0015f), At(.73f, .004f), At(1, .007f)];
    }
}
