using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>The joints of one body. Both bodies have the same ones in the same order, so that one scene tree serves them.</summary>
public sealed class Joints
{
    public Joints(Measures m)
    {
        Measures = m;
        Root = Add("Bip001", null, Vector3.Zero);
        Pelvis = Add("Bip001 Pelvis", Root, V(0, m.Pelvis, 0));
        Spine = Add("Bip001 Spine", Pelvis, V(0, m.Spine, 0));
        Chest = Add("Bip001 Spine1", Spine, V(0, m.Chest, -.005f));
        Neck = Add("Bip001 Neck", Chest, V(0, m.Neck, -.020f));
        Head = Add("Bip001 Head", Neck, V(0, m.Head, -.012f));
        Jaw = Add("Jaw", Head, Head.Rest);
        Nose = Add("Nose", Head, Head.Rest);
        Mouth = Add("Mouth", Head, Head.Rest);
        MouthLow = Add("MouthLow", Mouth, Head.Rest, carried: true);
        Arms = [new(m, Side.Left), new(m, Side.Right)];
        Sides = [.. Arms.Select(arm => new SideJoints(m, arm, Pelvis, Chest, Head, Mouth, Add))];
    }

    public Measures Measures { get; }
    public ArmFrame[] Arms { get; }
    public List<Joint> All { get; } = [];
    public SideJoints[] Sides { get; }

    public Joint Root { get; }
    public Joint Pelvis { get; }
    public Joint Spine { get; }
    public Joint Chest { get; }
    public Joint Neck { get; }
    public Joint Head { get; }
    public Joint Jaw { get; }
    public Joint Nose { get; }
    public Joint Mouth { get; }
    public Joint MouthLow { get; }

    Joint Add(string name, Joint? parent, Vector3 rest, bool carried = false)
    {
        bool lid = name.Contains("YanPi");
        var joint = new Joint(name, All.Count, parent, rest) { Carried = carried, SkinNode = name + (lid ? "_blink_ctrl" : "_ctrl") };
        All.Add(joint);
        return joint;
    }
}
