/*
 * Turns the distance fields of the body into a mesh, piece by piece, and binds each vertex to
 * joints. Build starts with the net of trunk, upper arms and legs, then appends forearm, hand and
 * foot of each side. Neighbouring pieces are cut from matching fields and overlap by a few
 * millimetres, so they cover each other without being welded. Whoever moves one cut has to move
 * its neighbour's as well. A larger coarse gives fewer divisions.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>The skin from the neck to the toes, as one draft.</summary>
public sealed class BodySkin(BodyShape shape, BodyWeights weights, Field head, float coarse)
{
    /// <summary>From this share of its length on the arm is a tube: a net this thin would need very small cells to stay smooth.</summary>
    const float ArmTube = .30f;

    readonly Measures m = shape.Measures;
    readonly Joints joints = shape.Joints;

    public Draft Build()
    {
        // Each piece comes back already bound to its joints; paint is the same for all and is set
        // once at the end.
        var skin = Trunk();
        foreach (var side in Side.Both)
        {
            skin.Append(Forearm(side));
            skin.Append(Hand(side));
            skin.Append(Foot(side));
        }
        return skin.Each((ref v) => v.Paint = Paint.Main);
    }

    Draft Trunk()
    {
        // Positive where the trunk's net may keep the arm. Nearer to the leg it gives 1, leaving
        // the other limits to decide; otherwise the thigh, which also lies far along the arm's
        // direction, would be cut away. With an arm of .50 the cut is at .15, so a point .20 along
        // gives -.05.
        float UpperArm(Vector3 p)
        {
            int s = Side.Of(p).Index;
            return shape.Arm[s](p) > shape.Leg[s](p) ? 1 : ArmTube * m.Arm - joints.Arms[s].Along(p);
        }

        // The last function limits the net to where it is positive: above the ankle, below the
        // chin plus 7 cm, and up to the arm's cut. The head is no part of Whole, so it joins in
        // for the shading.
        return SurfaceNet.Build(coarse, shape.Whole, V(-.56f, 0, -.18f), V(.56f, m.Chin + .08f, .18f), .0155f,
                p => MathF.Min(UpperArm(p), MathF.Min(p.Y - m.Ankle, m.Chin + .07f - p.Y)))
            .Shade(p => MathF.Min(shape.Whole(p), head(p)))
            .Bind(weights.At)
            .Each((ref v) =>
            {
                // The head's shadow on the neck: one clear shape, as in the paintings.
                float neck = Smooth(m.Neck - .020f, m.Neck + .006f, v.Place.Y) * Smooth(.085f, .060f, MathF.Abs(v.Place.X));
                // The shadow's lower edge slants: 5 cm further forward it lies 1.5 cm higher.
                float under = Smooth(m.Chin - .052f, m.Chin - .030f, v.Place.Y - v.Place.Z * .30f);
                v.Light *= 1 - .92f * neck * under;
            });
    }

    Draft Forearm(Side side)
    {
        var arm = joints.Arms[side.Index];
        // The palm is blended in just as in Hand, so that tube and hand lie on the same surface at
        // the wrist.
        Field whole = p => SoftMin(shape.Hand[side.Index].Palm(p), shape.Arm[side.Index](p), .012f);
        var tube = new Draft(coarse);
        var up = Vector3.Cross(arm.Direction, Vector3.UnitZ);
        tube.Grid(coarse > 1.3f ? 8 : 12, tube.Steps(11, 7), (a, t) =>
        {
            // The tube begins 14 mm before the trunk's cut and ends 6 mm past the wrist, while the
            // hand begins 6 mm before it.
            var centre = arm.Shoulder + arm.Direction * Lerp(ArmTube * m.Arm - .014f, m.Arm + .006f, t);
            var outward = Vector3.UnitZ * MathF.Cos(a * MathF.Tau) + up * MathF.Sin(a * MathF.Tau);
            // The search starts 8 cm off the arm's axis and comes inwards, so it meets the skin
            // from outside.
            var p = whole.Meet(centre + outward * .08f, -outward, .08f);
            return tube.Add(p, whole.Normal(p), Vector3.One);
        }, closed: true);
        return tube.Outward(normalsToo: false).Bind(weights.At);
    }

    Draft Hand(Side side)
    {
        int s = side.Index;
        var arm = joints.Arms[s];
        var shapeOfHand = shape.Hand[s];
        var centre = arm.Wrist + arm.Direction * .052f;
        var half = V(.10f, .10f, .095f);
        // The net covers the palm without its fingers. It is bound as finger 0, because the root
        // of the thumb moves within the palm; away from the thumb that weight fades to the hand
        // joint.
        var hand = SurfaceNet.Build(coarse, p => SoftMin(shapeOfHand.Palm(p), shape.Arm[s](p), .012f), centre - half, centre + half, .0068f,
                p => arm.Along(p) - m.Arm + .006f)
            .Bind(p => weights.InHand(side, 0, p));
        Field whole = p => SoftMin(shapeOfHand.Whole(p), shape.Arm[s](p), .012f);
        for (int f = 0; f < 5; f++)
        {
            int finger = f;
            hand.Append(Finger(arm, finger, shapeOfHand.Radius(finger), whole).Bind(p => weights.InHand(side, finger, p)));
        }
        // Shading waits until the fingers are appended, so that they darken each other and the
        // palm.
        return hand.Shade(whole, .8f, .006f).Line(.8f);
    }

    /// <summary>A finger is a tube that starts inside the palm and takes its first normals from the whole hand, so no seam shows.</summary>
    Draft Finger(ArmFrame arm, int finger, float r, Field whole)
    {
        var places = arm.Finger(finger);
        var rings = new List<(Vector3 Centre, Vector3 Ahead, float Radius)>();

        // Adds a ring at a distance from the start of a bone. Rings stand in pairs just before and
        // after a joint, so the bend falls between them.
        void Ring(int bone, float at, float radius)
        {
            var ahead = Vector3.Normalize(places[bone + 1] - places[bone]);
            rings.Add((places[bone] + ahead * at, ahead, radius));
        }

        float Length(int bone) => (places[bone + 1] - places[bone]).Length();

        if (finger > 0)
        {
            Ring(0, -.014f, r * .95f);
            Ring(0, .001f, r * 1.03f);
            Ring(0, Length(0) * .55f, r * 1.01f);
            Ring(0, Length(0) - .004f, r);
        }
        else
        {
            // The thumb's tube starts 11 mm before its second joint; the bone before that is left
            // to the palm.
            Ring(0, Length(0) - .011f, r * .96f);
            Ring(0, Length(0) - .003f, r);
        }
        Ring(1, .004f, r * .99f);
        Ring(1, Length(1) - .0035f, r * .94f);
        Ring(2, .0035f, r * .92f);
        float last = Length(2) * .60f;
        Ring(2, last, r * .86f);
        Ring(2, last + r * .70f, r * .68f);
        Ring(2, last + r * 1.05f, r * .32f);

        var tube = new Draft(coarse);
        int around = coarse > 1.3f ? 6 : 8;
        tube.Grid(around, rings.Count - 1, (a, t) =>
        {
            // Grid gives t as a share, and rounding finds the ring again: of 10 rings, 4/9 is ring
            // 4, even if the product comes out a little below 4.
            int i = (int)MathF.Round(t * (rings.Count - 1));
            var (centre, ahead, radius) = rings[i];
            // This direction must not run along the finger, or nothing would be left to normalize.
            // The thumb leans towards Z and takes the palm's direction instead.
            var across = finger == 0 ? arm.Palm : Vector3.UnitZ;
            var u = Vector3.Normalize(across - ahead * Vector3.Dot(across, ahead));
            var n = u * MathF.Cos(a * MathF.Tau) + Vector3.Cross(ahead, u) * MathF.Sin(a * MathF.Tau);
            // The point is placed before the normal is bent. Rings 0, 1 and 2 take none, a third
            // and two thirds of the tube's own normal, the rest from the whole hand; the last two
            // tilt towards the tip to look round.
            var p = centre + n * radius;
            if (i < 3)
                n = Vector3.Normalize(Vector3.Lerp(whole.Normal(p), n, i / 3f));
            else if (i >= rings.Count - 2)
                n = Vector3.Normalize(n + ahead * (i == rings.Count - 1 ? 2.2f : .7f));
            return tube.Add(p, n, Vector3.One);
        }, closed: true);
        var (end, way, _) = rings[^1];
        int tip = tube.Add(end + way * r * .12f, way, Vector3.One);
        // Vertices lie column by column, one per ring, starting at 0 in this fresh draft. With 10
        // rings and 8 columns the last triangle joins 79, 9 and the tip.
        int row = rings.Count;
        for (int k = 0; k < around; k++)
            tube.Triangle(k * row + row - 1, (k + 1) % around * row + row - 1, tip);
        return tube.Outward(normalsToo: false);
    }

    Draft Foot(Side side)
    {
        var ankle = joints.Sides[side.Index].Foot.Rest;
        return SurfaceNet.Build(coarse, p => shape.LegAndFoot(side.Index, p), ankle + V(-.06f, -.09f, -.075f), ankle + V(.06f, .05f, .19f),
            .0098f, p => m.Ankle + .004f - p.Y).Bind(weights.At);
    }
}
