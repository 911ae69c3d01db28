using Packer.Figures.Geometry;

namespace Packer.Figures.Body;

/// <summary>One hand as a field: the palm with the ball of the thumb, and five fingers.</summary>
public sealed class HandShape
{
    readonly ArmFrame arm;
    readonly bool female;

    public HandShape(ArmFrame arm, bool female)
    {
        (this.arm, this.female) = (arm, female);
        float unit = arm.HandUnit;
        var flat = Fields.Loft(arm.InHand(0, 0, 0), arm.InHand(.068f, 0, 0), Vector3.UnitZ,
            new(-.15f, .0180f * unit, .0145f * unit), new(.2f, .0225f * unit, .0150f * unit),
            new(.6f, .0292f * unit, .0140f * unit), new(.95f, .0292f * unit, .0120f * unit));
        var ball = Fields.Cone(arm.InHand(.012f, .006f, .004f), arm.Finger(0)[1], .0140f * unit, .0112f * unit);
        Palm = p => Numbers.SoftMin(flat(p), ball(p), .012f);

        var fingers = Enumerable.Range(0, 5).Select(Finger).ToArray();
        Whole = p =>
        {
            float d = fingers[1](p);
            for (int i = 2; i < fingers.Length; i++)
                d = Numbers.SoftMin(d, fingers[i](p), .0022f);
            return Numbers.SoftMin(Numbers.SoftMin(Palm(p), d, .008f), fingers[0](p), .008f);
        };
    }

    public Field Palm { get; }
    public Field Whole { get; }

    public float Radius(int finger) => finger switch { 0 => .0106f, 4 => .0080f, _ => .0090f } * arm.HandUnit * (female ? .92f : 1.04f);

    Field Finger(int finger)
    {
        var j = arm.Finger(finger);
        float r = Radius(finger);
        return Fields.Melt(.004f,
            Fields.Cone(j[0], j[1], r * 1.03f, r), Fields.Cone(j[1], j[2], r, r * .93f), Fields.Cone(j[2], j[3], r * .93f, r * .82f));
    }
}
