using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>The joints that a figure has twice.</summary>
public sealed class SideJoints
{
    const string Trunk = "Bip001 ";

    readonly Func<string, Joint, Vector3, bool, Joint> add;

    /// <summary>The order in which they are added is their order in every mesh.</summary>
    public SideJoints(Measures m, ArmFrame arm, Joint pelvis, Joint chest, Joint head, Joint mouth, Func<string, Joint, Vector3, bool, Joint> add)
    {
        this.add = add;
        Side = arm.Side;
        string s = Side.Name, limb = Trunk + s + " ";
        float x = Side.Sign;

        Clavicle = Add(limb + "Clavicle", chest, V(x * m.ClavicleX, m.ShoulderY + .018f, -.010f));
        UpperArm = Add(limb + "UpperArm", Clavicle, arm.Shoulder);
        Forearm = Add(limb + "Forearm", UpperArm, arm.Elbow);
        ForeTwist = Add(limb + "ForeTwist", Forearm, arm.Elbow + arm.Direction * m.Forearm * .5f);
        Hand = Add(limb + "Hand", Forearm, arm.Wrist);
        Fingers = [.. Enumerable.Range(0, 5).Select(f => AddFinger(limb + "Finger" + f, arm.Finger(f)))];

        float hip = x * m.HipX;
        Thigh = Add(limb + "Thigh", pelvis, V(hip, m.Hip, 0));
        Calf = Add(limb + "Calf", Thigh, V(hip * .93f, m.Knee, .004f));
        Foot = Add(limb + "Foot", Calf, V(hip * .86f, m.Ankle, -.010f));
        Toe = Add(limb + "Toe0", Foot, V(hip * .92f, .02f, .095f));
        // Long skirts hang on joints of their own: they turn with the legs, but a lap is flatter than a standing skirt.
        Skirt = Add(limb + "Skirt", Thigh, Thigh.Rest);
        SkirtLow = Add(limb + "SkirtLow", Calf, Calf.Rest);

        Chest = Add("Chest_" + s, chest, V(x * .045f, m.Chest + .062f, .046f));
        // The face's joints find their places when the head is made.
        Eye = Add("Eye_" + s, head, head.Rest);
        Pupil = Add("Pupil_" + s, Eye, head.Rest, carried: true);
        UpperLid = Add("ShangYanPi_" + s, Eye, head.Rest, carried: true);
        LowerLid = Add("XiaYanPi_" + s, Eye, head.Rest, carried: true);
        Brow = Add("Brow_" + s, head, head.Rest);
        Cheek = Add("Cheek_" + s, head, head.Rest);
        Ear = Add("Ear_" + s, head, head.Rest);
        MouthEnd = Add("MouthEnd_" + s, mouth, head.Rest, carried: true);
    }

    public Side Side { get; }
    public Joint Clavicle { get; }
    public Joint UpperArm { get; }
    public Joint Forearm { get; }
    public Joint ForeTwist { get; }
    public Joint Hand { get; }
    /// <summary>Thumb to little finger, three joints each.</summary>
    public Joint[][] Fingers { get; }
    public Joint Thigh { get; }
    public Joint Calf { get; }
    public Joint Foot { get; }
    public Joint Toe { get; }
    public Joint Skirt { get; }
    public Joint SkirtLow { get; }
    public Joint Chest { get; }
    public Joint Eye { get; }
    public Joint Pupil { get; }
    public Joint UpperLid { get; }
    public Joint LowerLid { get; }
    public Joint Brow { get; }
    public Joint Cheek { get; }
    public Joint Ear { get; }
    public Joint MouthEnd { get; }

    Joint Add(string name, Joint parent, Vector3 rest, bool carried = false) => add(name, parent, rest, carried);

    Joint[] AddFinger(string name, Vector3[] places)
    {
        var first = Add(name, Hand, places[0], carried: true);
        var second = Add(name + "1", first, places[1]);
        return [first, second, Add(name + "2", second, places[2])];
    }
}
