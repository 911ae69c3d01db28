using Game.General;
using Packer.Figures.Body;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Output;

/// <summary>Makes the scene tree of a figure from its joints.</summary>
/// <remarks>
/// Clips turn a joint's node, sliders change its control node below it, and skin hangs on that. Only the first node is the other way round:
/// its control node is the root of all, so that the height takes everything along.
/// </remarks>
public sealed class SkeletonMaker
{
    /// <summary>Where the game lays the cards in each hand: below the mount, turned and ten times larger.</summary>
    static readonly (Vector3 Place, Vector3 Angles)[] cardsInHand =
        [(new(-.1f, -.013f, .004f), new(-61, 107, -36)), (new(-.069f, -.003f, .002f), new(-141.73f, 546.438f, -72.20099f))];
    const float CardsScale = 10;

    /// <summary>The width of a card in metres, in the hand and to be shown, and that of the game's card in its own units.</summary>
    const float CardWidth = .074f, ShownCardWidth = .100f, CardModelWidth = .011f;

    readonly Joints joints;
    readonly List<SkeletonNode> nodes = [];
    readonly Dictionary<Joint, int> nodeOf = [], controlOf = [];

    SkeletonMaker(Joints joints) => this.joints = joints;

    public static Skeleton Make(string name, Joints joints) => new(name, new SkeletonMaker(joints).Build());

    List<SkeletonNode> Build()
    {
        foreach (var joint in joints.All)
            Add(joint);
        foreach (var arm in joints.Arms)
            AddCardMount(arm);
        // Pets are made for their own screens, which show them at ten times their size; beside their owner they have their true one.
        Add("GD_Pet_Floor", -1, Units.Point(V(.64f, 0, .06f)), scale: 1 / PetMaker.Size);
        Add("GD_Pet_Shoulder", controlOf[joints.Chest], Units.Point(V(.132f, joints.Measures.ShoulderY + .046f, -.02f) - joints.Chest.Rest), scale: .55f / PetMaker.Size);
        return nodes;
    }

    int Add(string name, int parent, Vector3 position, Quaternion? rotation = null, float scale = 1, bool isBone = false)
    {
        nodes.Add(new(name, parent, position, rotation ?? Quaternion.Identity, new(scale), isBone));
        return nodes.Count - 1;
    }

    void Add(Joint joint)
    {
        if (joint.Parent is not { } parent)
        {
            controlOf[joint] = Add(joint.Control, -1, Vector3.Zero);
            nodeOf[joint] = Add(joint.Name, controlOf[joint], Vector3.Zero, isBone: true);
            return;
        }
        int below = joint.Carried ? controlOf[parent] : nodeOf[parent];
        nodeOf[joint] = Add(joint.Name, below, Units.Point(joint.Rest - parent.Rest));
        bool isSkin = joint.SkinNode == joint.Control;
        controlOf[joint] = Add(joint.Control, nodeOf[joint], Vector3.Zero, AlongArm(joint), isBone: isSkin);
        if (!isSkin)
            Add(joint.SkinNode, controlOf[joint], Vector3.Zero, isBone: true);
    }

    /// <summary>An arm gets thicker across its own axis: that is the x axis of its control nodes.</summary>
    Quaternion AlongArm(Joint joint)
    {
        foreach (var arm in joints.Arms)
        {
            var limb = joints.Sides[arm.Side.Index];
            if (joint == limb.UpperArm || joint == limb.Forearm || joint == limb.ForeTwist)
                return Frame(Vector3.UnitX, Vector3.UnitZ, Units.Direction(arm.Direction), Vector3.UnitZ);
        }
        return Quaternion.Identity;
    }

    void AddCardMount(ArmFrame arm)
    {
        int hand = controlOf[joints.Sides[arm.Side.Index].Hand];
        // Held cards lie deep in the grip; of shown ones the fingers must not hide too much.
        Add("GD_Hand_" + arm.Side.Name, hand, UndoCards(arm.Side) * InGrip(arm, .019f, CardWidth));
        if (arm.Side.Index == 0)
            Add(ModelContainer.ShownCards, hand, InGrip(arm, .007f, ShownCardWidth));
    }

    /// <summary>A place for cards in the hand: they stand between thumb and fingers, and face where the palm does.</summary>
    Matrix4x4 InGrip(ArmFrame arm, float fromPalm, float cardWidth)
    {
        Vector3 grip = Units.Point(arm.InHand(.066f, .012f, fromPalm) - joints.Sides[arm.Side.Index].Hand.Rest);
        Vector3 up = Units.Direction(Vector3.Normalize(Vector3.UnitZ * .80f + arm.Direction * .60f)), face = Units.Direction(arm.Palm);
        return Matrix4x4.CreateScale(cardWidth * Units.PerMetre / CardModelWidth)
            * Matrix4x4.CreateFromQuaternion(Frame(Vector3.UnitY, Vector3.UnitZ, up, face)) * Matrix4x4.CreateTranslation(grip);
    }

    /// <summary>The opposite of the fixed place, turn and scale that the game gives the cards, so that the fan lies in the grip.</summary>
    static Matrix4x4 UndoCards(Side side)
    {
        var (place, angles) = cardsInHand[side.Index];
        var cards = Matrix4x4.CreateScale(CardsScale) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(angles)) * Matrix4x4.CreateTranslation(place);
        return Matrix4x4.Invert(cards, out var back) ? back : throw new InvalidOperationException("the cards have no size");
    }

    void Add(string name, int parent, Matrix4x4 place)
    {
        if (!Matrix4x4.Decompose(place, out var size, out var turn, out var position))
            throw new InvalidOperationException($"{name} can't be turned");
        Add(name, parent, position, turn, size.X);
    }
}
