/*
 * Builds signed distance fields for the parts of a standing body from its joints and measures, and
 * blends them into one surface. The constructor lofts trunk and neck, then goes through both sides
 * and fills the arrays for arm, leg, foot, bust and slope, which are indexed by Side.Index. Whole
 * and LegAndFoot read those arrays when they are asked about a point, so the shapes must be in
 * place before the first question. Lengths are metres, Y is up from the floor, and Z points
 * forward.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>The body as one distance field. Skin, clothes, contact shadows and hems all ask here, so garments fit without any fitting.</summary>
public sealed class BodyShape
{
    readonly Measures m;
    readonly Field[] foot = new Field[2];

    public BodyShape(Joints joints)
    {
        // ShapeArm and ShapeLeg read Joints and m, so both have to be set before the loop below.
        Joints = joints;
        m = joints.Measures;
        // The axis is one unit long and starts on the floor, so the first number of each ring is
        // simply its height in metres: .805 lies 80.5 cm up.
        Trunk = m.Female
            ? Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX,
                new(.805f, .092f, .084f, -.008f), new(.862f, .124f, .100f, -.012f), new(.912f, .122f, .097f, -.010f),
                new(.968f, .102f, .082f, -.003f), new(1.018f, .089f, .072f, .002f), new(1.075f, .093f, .074f, .003f),
                new(1.145f, .105f, .080f), new(1.205f, .107f, .074f, -.009f), new(1.250f, .085f, .058f, -.016f),
                new(1.288f, .054f, .046f, -.019f))
            : Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX,
                new(.840f, .098f, .086f, -.004f), new(.900f, .122f, .100f, -.007f), new(.960f, .119f, .095f, -.004f),
                new(1.040f, .112f, .088f), new(1.110f, .118f, .090f, .002f), new(1.190f, .135f, .097f, .002f),
                new(1.255f, .144f, .097f, -.004f), new(1.305f, .130f, .081f, -.013f), new(1.340f, .098f, .066f, -.018f),
                new(1.370f, .062f, .056f, -.021f));
        float neck = m.Female ? .0385f : .0520f;
        // Here the rings stand at shares of the way from just below the neck joint to 8 cm above
        // the chin, so the neck's end is hidden in the head.
        Neck = Fields.Loft(V(0, m.Neck - .03f, -.022f), V(0, m.Chin + .08f, -.012f), Vector3.UnitX,
            new(0, neck * 1.18f, neck * 1.12f), new(.35f, neck * .98f, neck), new(1, neck, neck * 1.06f));
        foreach (var side in Side.Both)
        {
            ShapeArm(side.Index);
            ShapeLeg(side);
            Hand[side.Index] = new HandShape(joints.Arms[side.Index], m.Female);
        }
        Whole = p =>
        {
            // Bust, slope and arm are asked on the point's own side alone, which spares half the
            // work.
            int s = Side.Of(p).Index;
            float d = m.Female ? SoftMin(Trunk(p), Bust[s](p), .036f) : Trunk(p);
            d = SoftMin(d, Slope[s](p), .034f);
            d = SoftMin(d, Neck(p), .045f);
            d = SoftMin(d, Arm[s](p), .050f);
            // The other leg counts too: near the middle both thighs are close, and with one alone
            // the surface would break at X = 0.
            return SoftMin(d, SoftMin(LegAndFoot(s, p), Leg[1 - s](p), .012f), .045f);
        };
    }

    public Joints Joints { get; }
    public Measures Measures => m;
    public Field Trunk { get; }
    public Field Neck { get; }
    /// <summary>Everything but head and hands.</summary>
    public Field Whole { get; }
    public Field[] Arm { get; } = new Field[2];
    public Field[] Leg { get; } = new Field[2];
    public Field[] Foot => foot;
    public Field[] Bust { get; } = new Field[2];
    /// <summary>From the neck down to each shoulder; without it the shoulders are balls.</summary>
    public Field[] Slope { get; } = new Field[2];
    public HandShape[] Hand { get; } = new HandShape[2];

    /// <summary>
    /// More than 9 cm above the ankle the foot is left out, which saves three shapes for each
    /// question.
    /// </summary>
    public float LegAndFoot(int side, Vector3 p) =>
        p.Y > m.Ankle + .09f ? Leg[side](p) : SoftMin(Leg[side](p), foot[side](p), .035f);

    void ShapeArm(int s)
    {
        var arm = Joints.Arms[s];
        // The elbow as a share of the arm. The rings around it move with it and stay in ascending
        // order only while it lies between about .31 and .73.
        float elbow = m.UpperArm / m.Arm;
        Arm[s] = m.Female
            ? Fields.Loft(arm.Shoulder, arm.Wrist, Vector3.UnitZ,
                new(-.05f, .036f, .036f), new(.06f, .0365f, .037f), new(.25f, .0325f, .033f), new(elbow - .03f, .0272f, .0275f),
                new(elbow + .12f, .0285f, .029f), new(.85f, .0222f, .0212f), new(1, .0205f, .0175f), new(1.05f, .021f, .0165f))
            : Fields.Loft(arm.Shoulder, arm.Wrist, Vector3.UnitZ,
                new(-.05f, .047f, .046f), new(.07f, .048f, .049f), new(.28f, .043f, .045f), new(elbow - .03f, .0355f, .0365f),
                new(elbow + .12f, .0375f, .0385f), new(.85f, .0288f, .0268f), new(1, .0265f, .0222f), new(1.05f, .027f, .0212f));
        float x = arm.Side.Sign;
        Slope[s] = Fields.Cone(V(x * .018f, m.Neck + .004f, -.022f), arm.Shoulder + V(-x * .004f, m.Female ? 0 : .002f, 0),
            m.Female ? .037f : .050f, m.Female ? .0345f : .046f);
        // Made for every body, but Whole blends it in only when the measures are female.
        Bust[s] = Fields.Ellipsoid(Joints.Sides[s].Chest.Rest + V(0, 0, .006f), V(.044f, .047f, .034f));
    }

    void ShapeLeg(Side side)
    {
        var joints = Joints.Sides[side.Index];
        Vector3 hip = joints.Thigh.Rest, ankle = joints.Foot.Rest;
        // The knee as a share of the way from hip to ankle: with the hip at .90, the knee at .50
        // and the ankle at .10 it is .5, and the rings around it stand at .44, .53 and .68.
        float knee = (m.Hip - m.Knee) / (m.Hip - m.Ankle);
        Leg[side.Index] = m.Female
            ? Fields.Loft(hip, ankle, Vector3.UnitX,
                new(-.03f, .058f, .075f, -.004f), new(.08f, .060f, .074f, -.004f), new(.25f, .053f, .063f, .002f),
                new(knee - .06f, .042f, .047f, .004f), new(knee + .03f, .039f, .043f, .002f), new(knee + .18f, .040f, .047f, -.006f),
                new(.85f, .028f, .031f, -.004f), new(1, .0255f, .030f))
            : Fields.Loft(hip, ankle, Vector3.UnitX,
                new(-.03f, .068f, .081f, -.002f), new(.08f, .071f, .081f, -.002f), new(.25f, .065f, .073f, .002f),
                new(knee - .06f, .052f, .058f, .004f), new(knee + .03f, .049f, .054f, .002f), new(knee + .18f, .051f, .057f, -.006f),
                new(.85f, .037f, .041f, -.004f), new(1, .034f, .039f));
        float size = m.Female ? .86f : 1, x = side.Sign * m.HipX;
        var heel = Fields.Ellipsoid(V(x * .87f, .034f * size, -.024f), V(.032f, .036f, .038f) * size);
        var toe = V(x * .95f, .024f * size, .122f * size);
        var ball = Fields.Ellipsoid(toe + V(0, 0, -.024f), V(.038f, .024f, .056f) * size);
        var instep = Fields.Cone(ankle + V(0, -.01f, 0), toe + V(0, .002f, -.034f), .032f * size, .024f * size);
        // The maximum with -p.Y cuts the sole flat at the floor: 1 cm below it the result is at
        // least .01, which is outside.
        foot[side.Index] = p => MathF.Max(SoftMin(SoftMin(heel(p), instep(p), .03f), ball(p), .03f), -p.Y);
    }
}
