using Packer.Figures.Body;
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Clothes;

/// <summary>The shapes that upper garments are cut from, and the cuts. These are all smooth functions, or the edge would fray where trunk and arm meet.</summary>
static class Patterns
{
    /// <summary>The box that all upper garments lie in, from a height on.</summary>
    public static (Vector3 Low, Vector3 High) Above(this Tailor t, float y) => (V(-.58f, y, -.26f), V(.58f, t.Measures.Chin + .02f, .26f));

    /// <summary>A sleeve is a limb of its own around the arm. How far it hangs behind the arm matters: when the elbow bends, behind becomes below.</summary>
    public static Field[] Sleeves(this Tailor t, params Station[] stations) =>
        [.. t.Joints.Arms.Select(arm => Gather(t.Measures, arm, Fields.Loft(arm.Shoulder, arm.Wrist, arm.Palm, stations)))];

    /// <summary>Sleeves have more length than arms: they bulge a little around the elbow and above the cuff, which their outline shows.</summary>
    static Field Gather(Measures m, ArmFrame arm, Field sleeve) => p =>
    {
        const float High = .0024f, Turns = 15;
        float at = arm.Along(p) / m.Arm, elbow = m.UpperArm / m.Arm;
        float slack = MathF.Exp(-Sq((at - elbow) / .10f)) + .8f * Smooth(.70f, .80f, at) * Smooth(.95f, .90f, at);
        if (slack < .02f)
            return sleeve(p);
        var q = p - arm.Shoulder;
        float around = MathF.Atan2(q.Z, Vector3.Dot(q, arm.Palm));
        return sleeve(p) - High * slack * MathF.Sin(MathF.Tau * Turns * at + 1.2f * MathF.Sin(around + arm.Side.Sign));
    };

    /// <summary>Round sleeves: shares of the arm and radii.</summary>
    public static Field[] RoundSleeves(this Tailor t, params (float At, float Radius)[] sizes) =>
        t.Sleeves([.. sizes.Select(s => new Station(s.At, s.Radius * .96f, s.Radius * 1.04f))]);

    /// <summary>The upper part of a garment; <paramref name="hang"/> is the shape that the cloth keeps where it doesn't touch the body, by height.</summary>
    public static Field Upper(this Tailor t, float thick, Field[] sleeves, params Station[] hang)
    {
        var (shape, m) = (t.Mannequin.Shape, t.Measures);
        var drape = hang.Length > 1 ? Fields.Loft(Vector3.Zero, Vector3.UnitY, Vector3.UnitX, hang) : null;
        return p =>
        {
            int s = Side.Of(p).Index;
            float below = shape.BelowShoulder(p);
            float d = shape.Trunk(p);
            if (m.Female)
                d = SoftMin(d, SoftMin(shape.Bust[s](p), shape.Bust[1 - s](p), .07f), .06f); // cloth spans the valley
            d = SoftMin(d, shape.Slope[s](p), Lerp(.018f, .04f, below)) - thick;
            // The nape runs out into the back, and cloth follows it as far as it is cut.
            float nape = MathF.Max(.045f - MathF.Abs(d + thick - shape.Neck(p)), 0) / .045f;
            d -= nape * nape * .045f * .25f;
            if (p.Y < m.Hip + .16f)
                d = SoftMin(d, SoftMin(shape.Leg[s](p), shape.Leg[1 - s](p), .05f) - thick, .045f);
            if (drape != null)
                d = SoftMin(d, drape(p), .030f);
            return SoftMin(d, sleeves[s](p), Lerp(.016f, .036f, below));
        };
    }

    /// <summary>The same over the trunk alone: stumps of sleeves only round its shoulders off.</summary>
    public static Field Sleeveless(this Tailor t, float thick, params Station[] hang) => t.Upper(thick, t.RoundSleeves((-.08f, .05f), (.2f, .05f)), hang);

    /// <summary>The point of a garment straight in front of (x, y); behind it for a negative side.</summary>
    public static Vector3 Front(this Field f, float x, float y, float side = 1) => f.Meet(V(x, y, .40f * side), -Vector3.UnitZ * side);

    /// <summary>Keeps all but the arm beyond a length. It looks at the distance from the arm's axis, too, or it would also cut the flank.</summary>
    public static float Sleeve(this Tailor t, Vector3 p, float length, float radius = .10f)
    {
        var arm = t.Joints.Arms[Side.Of(p).Index];
        float along = arm.Along(p);
        return MathF.Max(length - along, (p - arm.Shoulder - arm.Direction * along).Length() - radius);
    }

    /// <summary>A cut that concerns the trunk only: where the arm is nearer than the trunk, the cloth stays.</summary>
    public static float Trunk(this Tailor t, Vector3 p, float cut)
    {
        var shape = t.Mannequin.Shape;
        int s = Side.Of(p).Index;
        return SoftMax(cut, shape.Trunk(p) - shape.Arm[s](p) - .012f, .012f);
    }

    /// <summary>Keeps the flank, which a short sleeve's cut would reach.</summary>
    public static float Flank(this Tailor t, Vector3 p) => t.Mannequin.Shape.Arm[Side.Of(p).Index](p) - t.Mannequin.Shape.Trunk(p);

    /// <summary>Keeps the trunk of a sleeveless garment: a steep line over the shoulder that lets the whole flank pass below the armpit.</summary>
    public static float Armhole(this Tailor t, Vector3 p, float inset = .006f)
    {
        var m = t.Measures;
        float line = m.ShoulderX - inset + .075f * Smooth(m.ShoulderY - .045f, m.ShoulderY - .135f, p.Y) - MathF.Abs(p.X);
        // In the armpit it ends before it would turn onto the arm.
        return MathF.Min(line, t.Flank(p) + .016f + .10f * Smooth(m.ShoulderY - .10f, m.ShoulderY - .03f, p.Y));
    }
}
