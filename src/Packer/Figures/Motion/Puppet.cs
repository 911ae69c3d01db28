/*
 * Converts a Pose into the turn, shift and scale of the joints, which callers read through the
 * indexer after Take. Take wipes the local arrays, sets the trunk from its angles, and then works
 * out arms, legs and face in that order. Limbs are solved in the figure's space: TwoBones.Bend
 * finds the elbow or knee, and Aim converts the wanted rotation into one relative to the parent.
 * That works only while Update keeps the world arrays in step with the local ones, so a parent
 * must be settled before its child. The arrays are reused, so an instance holds just the last pose
 * taken.
 */
using Packer.Figures.Body;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Motion;

/// <summary>Turns the numbers of a pose into rotations: the trunk by angles, arms and legs by where the hand and the ankle should be.</summary>
public sealed class Puppet
{
    readonly Mannequin mannequin;
    readonly Measures m;
    readonly Joints joints;
    /// <summary>
    /// Turns are relative to the parent; worldTurns are worked out from them by Update, in the
    /// figure's space. Joint.Index is the place in these arrays.
    /// </summary>
    readonly Quaternion[] turns, worldTurns;
    readonly Vector3[] shifts, worldPoints, scales;

    public Puppet(Mannequin mannequin)
    {
        this.mannequin = mannequin;
        m = mannequin.Measures;
        joints = mannequin.Joints;
        int n = joints.All.Count;
        turns = new Quaternion[n];
        worldTurns = new Quaternion[n];
        shifts = new Vector3[n];
        worldPoints = new Vector3[n];
        scales = new Vector3[n];
    }

    /// <summary>For each joint its turn, its shift from where it rests, and its scale, all relative to its parent.</summary>
    public (Quaternion Turn, Vector3 Shift, Vector3 Scale) this[Joint joint] => (turns[joint.Index], shifts[joint.Index], scales[joint.Index]);

    /// <summary>
    /// Must run before the indexer is read, as the scales are zero until then. Local values are
    /// reset first, so a joint that the pose leaves alone goes back to rest.
    /// </summary>
    public void Take(Pose pose)
    {
        Array.Fill(turns, Quaternion.Identity);
        Array.Clear(shifts);
        Array.Fill(scales, Vector3.One);
        shifts[joints.Pelvis.Index] = pose.Hips;
        foreach (var (joint, angles) in (ReadOnlySpan<(Joint, Vector3)>)
            [(joints.Pelvis, pose.HipsTurn), (joints.Spine, pose.Spine), (joints.Chest, pose.Chest), (joints.Neck, pose.Neck), (joints.Head, pose.Head)])
            turns[joint.Index] = Euler(angles.X, angles.Y, angles.Z);
        Update();
        Place(joints.Arms[0], pose.Left);
        Place(joints.Arms[1], pose.Right);
        Place(joints.Sides[0], pose.LeftLeg);
        Place(joints.Sides[1], pose.RightLeg);
        Place(pose.Face);
    }

    void Update()
    {
        // Relies on parents standing before their children in joints.All; a child would otherwise
        // be built on its parent's former place.
        foreach (var joint in joints.All)
        {
            int i = joint.Index;
            if (joint.Parent is not { } parent)
            {
                (worldTurns[i], worldPoints[i]) = (turns[i], joint.Rest + shifts[i]);
            }
            else
            {
                worldTurns[i] = Quaternion.Normalize(worldTurns[parent.Index] * turns[i]);
                worldPoints[i] = worldPoints[parent.Index] + Vector3.Transform(joint.Rest - parent.Rest + shifts[i], worldTurns[parent.Index]);
            }
        }
    }

    /// <summary>Gives a joint a rotation in the figure's space, whatever its parents do.</summary>
    void Aim(Joint joint, Quaternion world)
    {
        // Taking off the parent's rotation leaves the joint's own, so that parent times local
        // gives the wanted one again. The Update that follows makes this joint ready to be the
        // parent of the next Aim.
        turns[joint.Index] = Quaternion.Normalize(Quaternion.Conjugate(worldTurns[joint.Parent!.Index]) * world);
        Update();
    }

    void Place(ArmFrame arm, in ArmPose pose)
    {
        var limb = joints.Sides[arm.Side.Index];
        // Poses are written with X pointing outward; the sign mirrors it, so one ArmPose serves
        // either arm.
        float x = arm.Side.Sign;
        Vector3 Out(Vector3 v) => v with { X = v.X * x };

        turns[limb.Clavicle.Index] = Turn(Vector3.UnitZ, x * pose.Shoulder.X) * Turn(Vector3.UnitY, -x * pose.Shoulder.Y);
        Update();
        var chestTurn = worldTurns[joints.Chest.Index];
        var middle = worldPoints[joints.Chest.Index] + Vector3.Transform(V(0, m.ShoulderY - m.Chest, 0), chestTurn);
        // Reach.Mix has already weighted both vectors, so only the middle of the shoulders needs
        // its share here. At OnFloor 0 the hand follows the chest; at 1 the middle drops out and
        // the hand stays on the table however the trunk leans; at .5 half the middle is added to
        // the two halved vectors.
        var target = middle * (1 - pose.Hand.OnFloor) + Vector3.Transform(Out(pose.Hand.FromShoulders) * m.Arm, chestTurn) + Out(pose.Hand.FromFloor);
        var pole = Vector3.Transform(Out(pose.Elbow), chestTurn);
        var shoulder = worldPoints[limb.UpperArm.Index];
        var (elbow, wrist) = TwoBones.Bend(shoulder, target, m.UpperArm, m.Forearm, pole);

        // The hinge's length is the sine of the bend. Below .02, about one degree, the arm is too
        // straight to define a plane, and the pole supplies it instead.
        Vector3 upper = Vector3.Normalize(elbow - shoulder), fore = Vector3.Normalize(wrist - elbow), hinge = Vector3.Cross(upper, fore);
        if (hinge.Length() < .02f)
            hinge = Vector3.Cross(upper, Vector3.Normalize(target - shoulder - pole * .2f));
        var rest = arm.Direction;
        var restHinge = Vector3.Cross(rest, Vector3.UnitZ);
        Quaternion turnFore = Frame(rest, restHinge, fore, hinge), turnHand = Frame(rest, arm.Palm, Out(pose.Fingers), Out(pose.Palm));
        // The forearm takes its share of the hand's roll, or the wrist looks wrung.
        float roll = Roll(Quaternion.Conjugate(turnFore) * turnHand, rest);
        Aim(limb.UpperArm, Frame(rest, restHinge, upper, hinge));
        Aim(limb.Forearm, turnFore * Quaternion.CreateFromAxisAngle(rest, roll * .25f));
        // Rolling about the bone's own axis leaves its direction alone. A hand rolled by 80
        // degrees gives the forearm 20 and this joint 36.
        turns[limb.ForeTwist.Index] = Quaternion.CreateFromAxisAngle(rest, roll * .45f);
        Aim(limb.Hand, turnHand);
        Close(arm, pose.Curl);
    }

    static float Roll(Quaternion q, Vector3 axis)
    {
        // Doubling the arctangent can give up to a full turn either way, so the result is folded
        // into half a turn: 240 degrees becomes -120. Without that the forearm could twist the
        // long way round.
        float roll = 2 * MathF.Atan2(Vector3.Dot(new(q.X, q.Y, q.Z), axis), q.W);
        return roll > MathF.PI ? roll - MathF.Tau : roll < -MathF.PI ? roll + MathF.Tau : roll;
    }

    /// <summary>
    /// Spread fans the four fingers about the palm at their first joint: with .6 the index turns
    /// 7.2 degrees one way, the little finger 7.2 the other, and the thumb none.
    /// </summary>
    void Close(ArmFrame arm, in Curl curl)
    {
        var across = Vector3.Normalize(Vector3.Cross(arm.Direction, arm.Palm));
        for (int f = 0; f < 5; f++)
        {
            var places = arm.Finger(f);
            var axis = f > 0 ? across : Vector3.Normalize(Vector3.Cross(Vector3.Normalize(places[2] - places[0]), arm.Palm - Vector3.UnitZ * .9f));
            for (int k = 0; k < 3; k++)
            {
                // The thumb comes first; its joints bend less.
                var most = (f, k) switch { (0, 0) => 35, (0, _) => 45, (_, 0) => 75, _ => 85 };
                var turn = Turn(axis, curl.Of(f) * most);
                if (k == 0 && f > 0)
                    turn = Turn(arm.Palm, arm.Side.Sign * (2.5f - f) * curl.Spread * 8) * turn;
                turns[joints.Sides[arm.Side.Index].Fingers[f][k].Index] = turn;
            }
        }
    }

    /// <summary>
    /// The ankle is given in the figure's space and not turned with the pelvis, so the feet stay
    /// put while the hips sway or breathe.
    /// </summary>
    void Place(SideJoints limb, in LegPose pose)
    {
        float x = limb.Side.Sign;
        var hip = worldPoints[limb.Thigh.Index];
        var pole = pose.Knee with { X = pose.Knee.X * x };
        var (knee, ankle) = TwoBones.Bend(hip, pose.Ankle with { X = pose.Ankle.X * x }, m.Hip - m.Knee, m.Knee - m.Ankle, pole);
        Vector3 thigh = Vector3.Normalize(knee - hip), calf = Vector3.Normalize(ankle - knee), hinge = Vector3.Cross(thigh, calf);
        if (hinge.Length() < .05f)
            hinge = Vector3.Cross(pole, Vector3.UnitY);
        if (hinge.X < 0)
            hinge = -hinge;
        // The hinge was flipped to the +X side to agree with the rest hinge; the opposite sign
        // would turn the leg half round about its own length.
        Aim(limb.Thigh, Frame(-Vector3.UnitY, Vector3.UnitX, thigh, hinge));
        Aim(limb.Calf, Frame(-Vector3.UnitY, Vector3.UnitX, calf, hinge));
        Aim(limb.Foot, Euler(0, pose.Toes * x, 0));
        // A lap is flatter than a standing skirt.
        float bent = Clamp01((Vector3.Dot(thigh, Vector3.Transform(Vector3.UnitZ, worldTurns[joints.Pelvis.Index])) - .15f) / .8f);
        // Bent is 0 until the thigh's forward part exceeds .15 and reaches 1 at .95. At .55 it is
        // .5, which makes the skirt .92 wide and .79 deep.
        scales[limb.Skirt.Index] = V(1 - .16f * bent, 1, 1 - .42f * bent);
        scales[limb.SkirtLow.Index] = V(1 - .16f * bent, 1, 1 - .30f * bent);
    }

    void Place(in FacePose face)
    {
        foreach (var side in joints.Sides)
        {
            float x = side.Side.Sign;
            var way = side.LowerLid.Rest - side.UpperLid.Rest;
            var (across, up) = mannequin.Face.Gaze(side.Side);
            shifts[side.UpperLid.Index] = way * (.94f * face.UpperLid);
            shifts[side.LowerLid.Index] = -way * face.LowerLid;
            // Gaze isn't mirrored, so both eyes look the same way. A fully raised lower lid also
            // lifts the pupil by 2.6 mm and draws it back by 1.6.
            shifts[side.Pupil.Index] = across * face.Gaze.X + up * face.Gaze.Y + V(0, .0026f, -.0016f) * face.LowerLid;
            shifts[side.Brow.Index] = V(0, face.BrowUp, 0);
            turns[side.Brow.Index] = Turn(Vector3.UnitZ, -x * face.BrowTurn);
            shifts[side.MouthEnd.Index] = V(x * face.Wide, face.Smile, -face.Wide * .25f);
        }
        shifts[joints.MouthLow.Index] = V(0, -face.Open, -face.Open * .12f);
        shifts[joints.Jaw.Index] = V(0, -face.Open * .25f, 0);
    }
}
