using Packer.Figures.Body;

namespace Packer.Figures.Motion;

/// <summary>The poses that everything moves between. Grown-ups move little: hands stay below the chin, and nobody jumps.</summary>
public sealed class Poses
{
    /// <summary>Heights of the chairs and of the table in metres.</summary>
    public const float Seat = .47f, Table = .690f;

    static readonly Curl relaxed = new(.25f, .20f, .28f, .34f, .40f, .15f), flat = new(.15f, .18f, .20f, .22f, .25f, .2f),
        holding = new(.35f, .12f, .14f, .18f, .24f, .1f), pinching = new(.35f, .15f, .22f, .35f, .45f), open = new(.15f, .06f, .08f, .12f, .18f, .6f);

    readonly Measures m;

    public Poses(Measures measures)
    {
        m = measures;
        Stand = Standing();
        Sit = Sitting();
        Hold = Sit with { Left = HoldingFan, Head = new(1, 3, -1), Face = FacePose.Calm with { Gaze = new(.0005f, -.0008f) } };
    }

    bool Female => m.Female;

    // ---- Standing

    public Pose Stand { get; }

    Pose Standing()
    {
        var arm = new ArmPose
        {
            Hand = Reach.Free(m.ShoulderX / m.Arm + (Female ? .185f : .130f), Female ? -.955f : -.970f, .06f), Elbow = new(.35f, 0, -1),
            Fingers = new(Female ? .16f : .08f, -1, .14f), Palm = new(-1, -.2f, -.30f), Curl = relaxed, Shoulder = new(-3, 0),
        };
        return new()
        {
            Hips = new(.008f, -.004f, 0), HipsTurn = new(0, 3, 1.5f), Spine = new(0, -1, -1.5f), Chest = new(-2, -2, -1.5f), Neck = new(3, 0, 0),
            Head = new(-1, -2, 2), Left = arm, Right = arm, Face = FacePose.Calm,
            LeftLeg = new(new(m.HipX * .98f, m.Ankle, .014f), new(.12f, 0, 1), 10), RightLeg = new(new(m.HipX * .90f, m.Ankle, -.022f), new(.12f, 0, 1), 14),
        };
    }

    /// <summary>Hands folded before the waist.</summary>
    public Pose Composed => Stand with
    {
        Right = Stand.Right with { Hand = Reach.Free(.235f, Female ? -.560f : -.580f, .360f), Elbow = new(1, -.35f, -.55f), Fingers = new(-.93f, -.30f, .18f), Palm = new(-.15f, -.20f, -1), Curl = new(.20f, .14f, .18f, .22f, .28f) },
        Left = Stand.Left with { Hand = Reach.Free(.205f, Female ? -.530f : -.550f, .430f), Elbow = new(1, -.35f, -.55f), Fingers = new(-.93f, -.30f, .18f), Palm = new(-.15f, -.20f, -1), Curl = new(.20f, .14f, .18f, .22f, .28f) },
    };

    public Pose Beaming => Stand with { Head = new(-3, 2, 5), Face = FacePose.Laughing with { Open = .0065f } };

    public Pose Resigned => Stand with { Head = new(5, 3, 4), Neck = new(5, 0, 0), Face = FacePose.Rueful with { UpperLid = .16f, Smile = .0008f, BrowTurn = 10 } };

    /// <summary>One hand on the hip, the weight on the other side.</summary>
    public Pose HandOnHip => Stand with
    {
        Hips = new(.014f, -.005f, 0),
        HipsTurn = new(0, 5, 2.5f),
        Spine = new(0, -2, -3),
        Chest = new(-2, -3, -2),
        Head = new(0, 2, 4),
        Right = Stand.Right with
        {
            Hand = Reach.Free(Female ? .390f : .370f, Female ? -.640f : -.690f, .090f),
            Elbow = new(1, -.05f, -.45f),
            Fingers = new(-.55f, -.62f, .55f),
            Palm = new(-.80f, .20f, -.40f),
            Curl = new(.30f, .30f, .36f, .42f, .48f, .1f),
        },
        LeftLeg = new(new(m.HipX * 1.25f, m.Ankle, .040f), new(.12f, 0, 1), 20),
        Face = FacePose.Friendly,
    };

    /// <summary>The house's own welcome: weight on one leg, the left hand raised as if it showed some cards.</summary>
    public Pose Welcome => Stand with
    {
        Hips = new(-.016f, -.004f, 0),
        HipsTurn = new(0, -5, -2.5f),
        Spine = new(0, 2, 3),
        Chest = new(-3, 3, 2),
        Neck = new(2, 2, 0),
        Head = new(0, 4, -4),
        Left = new()
        {
            Hand = Reach.Free(.680f, -.190f, .200f), Elbow = new(.45f, -1, -.45f), Fingers = new(.22f, 1, .12f), Palm = new(-.10f, -.05f, 1),
            Curl = new(.55f, .50f, .54f, .58f, .64f), Shoulder = new(3, 0),
        },
        Right = Stand.Right with { Hand = Reach.Free(.545f, -.880f, .05f), Elbow = new(.5f, -.1f, -1), Fingers = new(.22f, -1, .16f), Palm = new(-1, -.20f, .10f), Curl = new(.18f, .08f, .14f, .20f, .28f, .4f) },
        LeftLeg = new(new(m.HipX * 1.15f, m.Ankle, .030f), new(.12f, 0, 1), 16),
        Face = FacePose.Friendly,
    };

    /// <summary>Looks at the cards in the raised hand and turns them a little, pleased with them.</summary>
    public Pose Proud(float k) => Welcome with
    {
        Left = Welcome.Left with { Hand = Reach.Free(.670f, -.165f + .012f * k, .225f), Fingers = new(.10f + .22f * k, 1, .16f), Palm = new(-.22f + .16f * k, -.05f, 1) },
        Hips = new(-.019f, -.005f, 0),
        Chest = new(-3, 5, 2),
        Neck = new(3, 7, 0),
        Head = new(3, 14, -6),
        Face = FacePose.Friendly with { Gaze = new(.0022f, -.0006f), BrowUp = .0012f, Smile = .0026f, Wide = .0018f, LowerLid = .18f },
    };

    /// <summary>The free hand waves, elbow low; <paramref name="k"/> leads it from one side to the other.</summary>
    public Pose Wave(float k) => HandOnHip with
    {
        Right = Stand.Right,
        Left = new()
        {
            Hand = Reach.Free(.560f, .120f + .030f * k, .300f), Elbow = new(.5f, -1, -.35f), Fingers = new(-.05f + .37f * k, 1, .08f), Palm = new(-.05f, 0, 1),
            Curl = new(.12f, .04f, .05f, .08f, .14f, .5f), Shoulder = new(4, 0),
        },
        Head = new(0, 0, 5),
        Face = FacePose.Friendly with { Open = .0050f, BrowUp = .0016f, BrowTurn = 2 },
    };

    /// <summary>One fist closed in the other hand before the chest, with a bow: the greeting and the thanks of the house.</summary>
    public Pose StandingSalute(float bow) => Salute(Stand, bow);

    /// <summary>Both hands turned out, shoulders up.</summary>
    public Pose Shrug => Stand with
    {
        Left = ShrugArm,
        Right = ShrugArm,
        Head = new(2, 0, 8),
        Neck = new(3, 0, 2),
        Face = FacePose.Rueful with { UpperLid = .10f, Gaze = default },
    };

    ArmPose ShrugArm => new()
    {
        Hand = Reach.Free(.60f, -.520f, .400f), Elbow = new(.6f, -1, -.4f), Fingers = new(.62f, .10f, .78f), Palm = new(.10f, 1, -.10f), Curl = open, Shoulder = new(9, 0),
    };

    /// <summary>Looks down at a sleeve and smooths it with the other hand.</summary>
    public Pose SmoothSleeve(float k) => Stand with
    {
        Left = Stand.Left with { Hand = Reach.Free(.28f, -.560f, .400f), Elbow = new(1, -.5f, -.3f), Fingers = new(-.75f, -.10f, .62f), Palm = new(0, -1, 0) },
        Right = Stand.Right with { Hand = Reach.Free(-.02f - .14f * k, -.470f - .03f * k, .420f), Elbow = new(1, -.6f, -.2f), Fingers = new(-.80f, -.20f, .50f), Palm = new(-.10f, -1, -.10f), Curl = flat },
        Head = new(14, 10, 3),
        Neck = new(5, 3, 0),
        Face = FacePose.Calm with { Gaze = new(.0006f, -.0018f) },
    };

    // ---- At the table

    /// <summary>Both hands rest on the table's edge. Who looks at people at a table stands above them, so they carry their heads high.</summary>
    public Pose Sit { get; }

    Pose Sitting()
    {
        var arm = new ArmPose
        {
            Hand = Reach.Table(.150f, .034f, .300f), Elbow = new(1.1f, -1, -.4f), Fingers = new(-.62f, -.10f, .75f), Palm = new(0, -1, -.05f), Curl = flat,
            Shoulder = new(-2, 0),
        };
        var leg = new LegPose(new(Female ? .050f : .105f, m.Ankle, .385f), new(Female ? -.10f : .22f, 1, .8f), Female ? 3 : 10);
        return Stand with
        {
            Hips = new(0, Seat + .062f - m.Hip, 0),
            HipsTurn = new(-4, 0, 0),
            Spine = new(3, 0, 0),
            Chest = new(2, 0, 0),
            Neck = new(-5, 0, 0),
            Head = new(-2, 0, 0),
            Left = arm,
            Right = arm,
            LeftLeg = leg,
            RightLeg = leg,
        };
    }

    static readonly ArmPose HoldingFan = new()
    {
        Hand = Reach.Free(.330f, -.440f, .560f), Elbow = new(.75f, -1, -.25f), Fingers = new(-.62f, .70f, .20f), Palm = new(-.12f, .26f, -1), Curl = holding, Shoulder = new(-2, 0),
    };

    /// <summary>The left hand holds the fan, the right hand rests on the table.</summary>
    public Pose Hold { get; }

    /// <summary>The left hand lies low and half open: it suits a fan as well as none.</summary>
    public Pose Wait => Hold with
    {
        Left = HoldingFan with { Hand = Reach.Table(.150f, .058f, .318f), Elbow = new(1, -1, -.35f), Fingers = new(-.74f, .46f, .48f), Palm = new(-.30f, .42f, -.86f), Curl = new(.35f, .22f, .26f, .32f, .38f) },
        Head = new(0, 0, 0),
        Face = FacePose.Calm,
    };

    /// <summary>The right hand goes through the fan; <paramref name="k"/> moves it along.</summary>
    public Pose Sort(float k) => Hold with
    {
        Right = new()
        {
            Hand = Reach.Free(.02f - .24f * k, -.200f, .690f), Elbow = new(.9f, -1, -.1f), Fingers = new(-.62f, .42f, .42f), Palm = new(-.35f, -.55f, .35f),
            Curl = new(.45f, .35f, .50f, .60f, .65f), Shoulder = new(-2, 0),
        },
        Head = new(8, -2 + 7 * k, 2),
        Face = FacePose.Thoughtful with { Gaze = new(-.0008f + .0018f * k, -.0020f) },
    };

    /// <summary>A card is lifted and shown, with a small smile.</summary>
    public Pose Lift => Hold with
    {
        Right = new() { Hand = Reach.Free(.560f, -.120f, .480f), Elbow = new(.9f, -1, -.1f), Fingers = new(-.34f, .90f, .25f), Palm = new(-.25f, .15f, -1), Curl = pinching },
        Chest = new(-2, 4, 0),
        Head = new(-2, -2, 3),
        Face = FacePose.Friendly with { Open = .0020f, BrowUp = .0016f, BrowTurn = 2 },
    };

    public Pose Lay => Hold with
    {
        Right = new() { Hand = Reach.Table(.03f, .040f, .560f), Elbow = new(1, -.5f, -.3f), Fingers = new(-.12f, -.25f, 1), Palm = new(0, -1, -.2f), Curl = new(.2f, .12f, .15f, .20f, .25f, .3f) },
        Spine = new(9, 3, 0),
        Chest = new(6, 6, 0),
        Head = new(-3, -4, 0),
        Face = FacePose.Friendly with { Gaze = new(0, -.0014f) },
    };

    /// <summary>A whole group is laid out with a sweep of the open hand.</summary>
    public Pose Sweep(float k) => Lay with
    {
        Right = Lay.Right with { Hand = Reach.Table(-.06f + .22f * k, .046f, .545f - .02f * k), Fingers = new(-.30f + .50f * k, -.15f, 1), Curl = open },
        Chest = new(6, 8 - 6 * k, 0),
        Head = new(-3, -6 + 4 * k, 0),
    };

    /// <summary>Passing: an open hand, a tilted head.</summary>
    public Pose Pass => Hold with
    {
        Right = new() { Hand = Reach.Free(.600f, -.200f, .420f), Elbow = new(.8f, -1, -.1f), Fingers = new(.42f, .75f, .42f), Palm = new(-.15f, .45f, .85f), Curl = open, Shoulder = new(5, 0) },
        Left = HoldingFan with { Shoulder = new(3, 0) },
        Head = new(1, -7, -8),
        Neck = new(-4, 0, -3),
        Face = new() { UpperLid = .20f, BrowUp = .0018f, BrowTurn = 7, Smile = -.0010f, Wide = -.0006f },
    };

    /// <summary>One or two raised fingers tell how many cards are left.</summary>
    public Pose Count(int cards) => Hold with
    {
        Right = new()
        {
            Hand = Reach.Free(.520f, -.110f, .440f), Elbow = new(.8f, -1, -.1f), Fingers = new(-.10f, 1, .12f), Palm = new(-.10f, 0, 1),
            Curl = new(.85f, 0, cards == 2 ? 0 : .95f, .95f, .95f, cards == 2 ? .9f : 0), Shoulder = new(2, 0),
        },
        Head = new(-2, -4, 4),
        Face = FacePose.Friendly with { Open = .0030f, BrowUp = .0022f },
    };

    /// <summary>The right hand picks up cards from the table and brings them to the left one.</summary>
    public Pose PickUp => Hold with
    {
        Right = new() { Hand = Reach.Table(.00f, .036f, .500f), Elbow = new(1, -.5f, -.3f), Fingers = new(-.20f, -.30f, 1), Palm = new(0, -1, -.1f), Curl = new(.35f, .30f, .32f, .35f, .40f) },
        Spine = new(7, 2, 0),
        Chest = new(5, 4, 0),
        Head = new(4, -3, 0),
        Face = FacePose.Calm with { Gaze = new(0, -.0018f) },
    };

    /// <summary>The hand at the chin, eyes on the cards.</summary>
    public Pose HandAtChin => Hold with
    {
        Right = new() { Hand = Reach.Free(.130f, .015f, .440f), Elbow = new(.55f, -1, .25f), Fingers = new(-.45f, .80f, -.25f), Palm = new(-.40f, .10f, -.90f), Curl = new(.25f, .42f, .72f, .80f, .85f) },
        Spine = new(5, 0, 0),
        Chest = new(4, 0, 0),
        Head = new(5, 2, 3),
        Face = FacePose.Thoughtful,
    };

    /// <summary>Fingers drum on the table; <paramref name="k"/> raises the first ones or the last ones.</summary>
    public Pose Drum(float k) => Hold with
    {
        Right = Sit.Right with { Curl = new(.15f, .05f + .28f * k, .16f + .10f * k, .26f - .10f * k, .38f - .30f * k, .3f) },
        Head = new(6, 4, -2),
        Face = FacePose.Thoughtful with { Smile = -.0006f },
    };

    public Pose LeanBack => Sit with
    {
        Spine = new(-5, 0, 0),
        Chest = new(-5, 0, 0),
        Neck = new(5, 0, 0),
        Head = new(3, 0, 2),
        Left = Sit.Left with { Hand = Reach.Table(.140f, .034f, .262f) },
        Right = Sit.Right with { Hand = Reach.Table(.140f, .034f, .262f) },
        Face = FacePose.Friendly,
    };

    /// <summary>One hand lies in the other on the table.</summary>
    public Pose HandsTogether => Sit with
    {
        Left = Sit.Left with { Hand = Reach.Table(.052f, .040f, .330f), Fingers = new(-.95f, -.05f, .32f), Palm = new(0, -1, 0) },
        Right = Sit.Right with { Hand = Reach.Table(.060f, .064f, .318f), Fingers = new(-.95f, -.12f, .30f), Palm = new(0, -1, 0) },
    };

    /// <summary>Turns to a neighbour and says something with the hand.</summary>
    public Pose Chat(float side, float k) => Sit with
    {
        Spine = new(2, side * 4, 0),
        Chest = new(1, side * 7, 0),
        Neck = new(-4, side * 8, 0),
        Head = new(0, side * 10, side * 2),
        Right = side < 0 ? TalkingHand(k) : Sit.Right,
        Left = side > 0 ? TalkingHand(k) : Sit.Left,
        Face = FacePose.Friendly with { Open = .0045f * k, BrowUp = .0012f },
    };

    static ArmPose TalkingHand(float k) => new()
    {
        Hand = Reach.Free(.46f, -.330f + .05f * k, .500f), Elbow = new(.8f, -1, -.2f), Fingers = new(.20f + .2f * k, .42f, .85f), Palm = new(-.40f, .85f, -.20f), Curl = open,
    };

    public Pose SittingSalute(float bow) => Salute(Sit, bow);

    static Pose Salute(Pose start, float k) => start with
    {
        Spine = new(5 * k, 0, 0),
        Chest = new(-3 + 7 * k, 0, 0),
        Neck = new(5 * k, 0, 0),
        Head = new(-5 + 10 * k, 0, 2),
        Right = new()
        {
            Hand = Reach.Free(.185f, -.215f - .035f * k, .600f), Elbow = new(1, -.55f, -.15f), Fingers = new(-.88f, .10f, .46f), Palm = new(-.42f, -.10f, -.90f),
            Curl = new(.70f, .92f, .95f, .95f, .95f), Shoulder = new(1, 4),
        },
        Left = new()
        {
            Hand = Reach.Free(.150f, -.265f - .035f * k, .655f), Elbow = new(1, -.55f, -.15f), Fingers = new(-.62f, .76f, .20f), Palm = new(-.62f, -.34f, -.70f),
            Curl = new(.12f, .14f, .15f, .17f, .20f), Shoulder = new(1, 4),
        },
        Face = FacePose.Laughing,
    };

    public Pose Lose => Sit with
    {
        HipsTurn = new(-1, 0, 0),
        Spine = new(7, 0, 0),
        Chest = new(6, 0, 0),
        Neck = new(-8, 0, 0),
        Head = new(-4, 0, 8),
        Left = Sit.Left with { Hand = Reach.Table(.070f, .042f, .325f), Shoulder = new(-6, 6) },
        Right = Sit.Right with { Hand = Reach.Table(.095f, .042f, .305f), Shoulder = new(-6, 6) },
        Face = FacePose.Rueful,
    };
}
