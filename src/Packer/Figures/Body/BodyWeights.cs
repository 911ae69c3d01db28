/*
 * Computes how strongly each joint moves a point of the resting body, from its position alone. At
 * first finds the arm's share, gives the legs a part of what is left by height, and the trunk the
 * remainder; AddArm, AddLegs and AddTrunk then divide their shares among their own joints. OnTrunk
 * and OnWaist leave out limbs for garments that shouldn't follow them. InHand is separate, since
 * its caller has to say which finger a vertex belongs to.
 */
using Packer.Figures.Geometry;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>
/// Which joints move a point. It is a function of the rest position, the same for skin and every garment: this is why nothing pokes through.
/// </summary>
public sealed class BodyWeights(BodyShape shape)
{
    readonly Measures m = shape.Measures;
    readonly Joints all = shape.Joints;

    public Weights At(Vector3 p) => At(p, ArmShare(p));

    /// <summary>The same without the arms, for what has no sleeves.</summary>
    public Weights OnTrunk(Vector3 p) => At(p, 0);

    /// <summary>The trunk alone, for what goes around the waist and falls over the legs.</summary>
    public Weights OnWaist(Vector3 p)
    {
        // With no leg share, everything lower than 7 cm below the spine joint follows the pelvis
        // alone.
        var weights = new Weights();
        AddTrunk(ref weights, p, 1);
        return weights;
    }

    Weights At(Vector3 p, float arm)
    {
        var weights = new Weights();
        // The hip line slants, so the legs take over higher up in front: 10 cm forward counts as
        // 2.2 cm lower. With an arm share of .25 and half the hip blend, leg and trunk get .375
        // each.
        float leg = (1 - Smooth(m.Hip - .05f, m.Hip + .06f, p.Y - p.Z * .22f)) * (1 - arm);
        if (arm > 0)
            AddArm(ref weights, p, arm);
        if (leg > 0)
            AddLegs(ref weights, p, leg);
        if (arm + leg < 1)
            AddTrunk(ref weights, p, 1 - arm - leg);
        return weights;
    }

    float ArmShare(Vector3 p)
    {
        // Thighs can be near a hanging hand, but must not move with it.
        if (p.Y < m.Hip - .05f && MathF.Abs(p.X) < m.ShoulderX * .9f)
            return 0;
        int s = Side.Of(p).Index;
        float trunk = SoftMin(shape.Trunk(p), shape.Neck(p), .02f), arm = MathF.Min(shape.Arm[s](p), shape.Hand[s].Whole(p));
        // As near to the trunk as to the arm gives one half; the second factor lets the arm's pull
        // grow from 4 cm before the shoulder to 6 cm past it.
        return Smooth(-.024f, .024f, trunk - arm) * Smooth(-.040f, .060f, all.Arms[s].Along(p));
    }

    void AddArm(ref Weights weights, Vector3 p, float share)
    {
        int s = Side.Of(p).Index;
        var joints = all.Sides[s];
        float along = all.Arms[s].Along(p);
        float elbow = Smooth(-.035f, .035f, along - m.UpperArm);
        // The twist joint takes over gradually between 10 and 85 percent of the forearm, so a
        // turning hand doesn't wring the wrist.
        float twist = Smooth(.10f, .85f, (along - m.UpperArm) / m.Forearm);
        // InHand uses the same blend; change both together, or forearm and hand part at the wrist.
        float hand = Smooth(-.018f, .018f, along - m.Arm + .002f);
        weights.Add(joints.UpperArm.Index, share * (1 - elbow));
        weights.Add(joints.Forearm.Index, share * elbow * (1 - hand) * (1 - twist));
        weights.Add(joints.ForeTwist.Index, share * elbow * (1 - hand) * twist);
        weights.Add(joints.Hand.Index, share * elbow * hand);
    }

    void AddLegs(ref Weights weights, Vector3 p, float share)
    {
        // The left side is positive X. Within 1.5 cm of the middle both legs share a point, which
        // keeps the crotch from tearing.
        float left = Smooth(-.015f, .015f, p.X);
        float knee = 1 - Smooth(m.Knee - .05f, m.Knee + .05f, p.Y), foot = 1 - Smooth(m.Ankle - .012f, m.Ankle + .032f, p.Y);
        // Toe contains foot as a factor, so foot - toe below can't fall under zero.
        float toe = Smooth(.080f, .105f, p.Z) * foot;
        foreach (var joints in all.Sides)
        {
            float w = share * (joints.Side == Side.Left ? left : 1 - left);
            weights.Add(joints.Thigh.Index, w * (1 - knee));
            weights.Add(joints.Calf.Index, w * knee * (1 - foot));
            weights.Add(joints.Foot.Index, w * knee * (foot - toe));
            weights.Add(joints.Toe.Index, w * knee * toe);
        }
    }

    void AddTrunk(ref Weights weights, Vector3 p, float share)
    {
        var joints = all.Sides[Side.Of(p).Index];
        float x = MathF.Abs(p.X), y = p.Y;
        // The shares add up only if each blend ends before the next begins: the chest joint has to
        // lie at least 11 cm above the spine joint, and the head joint 9.5 cm above the chest
        // joint.
        float spine = Smooth(m.Spine - .07f, m.Spine + .055f, y), chest = Smooth(m.Chest - .055f, m.Chest + .055f, y);
        float neck = Smooth(m.Neck - .025f, m.Neck + .035f, y) * (1 - Smooth(.060f, .095f, x));
        float head = Smooth(m.Head - .040f, m.Head + .015f, y) * neck;
        float collar = Smooth(.050f, .125f, x) * Smooth(m.ShoulderY - .09f, m.ShoulderY - .01f, y) * (1 - neck) * .85f;
        // Full within 1.5 cm of a point 2 cm in front of this side's chest joint, gone at 6.3 cm.
        // That joint is not all.Chest, which carries the rib cage and keeps at least 15 percent
        // here.
        float bust = m.Female ? .85f * (1 - Smooth(.25f, 1.05f, (p - joints.Chest.Rest - V(0, 0, .020f)).Length() / .060f)) : 0;
        float top = chest * (1 - neck);
        weights.Add(all.Pelvis.Index, share * (1 - spine));
        weights.Add(all.Spine.Index, share * spine * (1 - chest));
        weights.Add(all.Chest.Index, share * top * (1 - collar) * (1 - bust));
        weights.Add(joints.Chest.Index, share * top * (1 - collar) * bust);
        weights.Add(joints.Clavicle.Index, share * top * collar);
        weights.Add(all.Neck.Index, share * spine * chest * (neck - head));
        weights.Add(all.Head.Index, share * head);
    }

    /// <summary>
    /// In the hand every vertex must know its finger: the nearest bone may be the neighbour's, and a web would stretch between spread fingers.
    /// </summary>
    public Weights InHand(Side side, int finger, Vector3 p)
    {
        var arm = all.Arms[side.Index];
        var joints = all.Sides[side.Index];
        var places = arm.Finger(finger);
        float hand = Smooth(-.018f, .018f, arm.Along(p) - m.Arm + .002f);

        // How far p lies beyond joint k along its bone, divided by the hand's scale, so the blends
        // below fit hands of any size.
        float Past(int k) => Vector3.Dot(p - places[k], Vector3.Normalize(places[k + 1] - places[k])) / arm.HandUnit;

        float first = Smooth(-.009f, .009f, Past(0)) * (finger == 0 ? NearThumb(p, places, arm.HandUnit) : 1);
        float second = Smooth(-.006f, .006f, Past(1)), third = Smooth(-.005f, .005f, Past(2));
        var weights = new Weights();
        weights.Add(joints.ForeTwist.Index, 1 - hand);
        // Each joint hands on what lies beyond it, so the five weights add up to 1: with hand and
        // first at 1, second at .5 and third at 0, the first two finger joints get .5 each.
        weights.Add(joints.Hand.Index, hand * (1 - first));
        weights.Add(joints.Fingers[finger][0].Index, hand * first * (1 - second));
        weights.Add(joints.Fingers[finger][1].Index, hand * first * second * (1 - third));
        weights.Add(joints.Fingers[finger][2].Index, hand * first * second * third);
        return weights;
    }

    static float NearThumb(Vector3 p, Vector3[] places, float unit)
    {
        // A cone without radius is the bare bone, so this is the distance to the nearest of the
        // thumb's three bones. The weight is full up to 1.4 cm and gone at 2.4 cm, for a hand of
        // unit scale.
        float distance = Enumerable.Range(0, 3).Min(k => Fields.Cone(places[k], places[k + 1], 0, 0)(p));
        return Smooth(.024f, .014f, distance / unit);
    }
}
