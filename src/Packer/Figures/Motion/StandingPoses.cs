using Packer.Figures.Body;

namespace Packer.Figures.Motion;

/// <summary>The poses of whoever stands. Grown-ups move little: hands stay below the chin, and nobody jumps.</summary>
public sealed class StandingPoses
{
    static readonly Curl relaxed = new(.25f, .20f, .28f, .34f, .40f, .15f);

    readonly Measures m;

    public StandingPoses(Measures measures)
    {
        m = measures;
        Stand = Standing();
    }

    bool Female => m.Female;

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

    /// <summary>The same with open eyes: nobody laughs for half a minute.</summary>
    public Pose Glad => Stand with { Head = new(-2, 1, 3), Face = FacePose.Friendly with { LowerLid = .22f, Smile = .0028f, Wide = .0020f, Open = .0030f, BrowUp = .0014f, BrowTurn = 2 } };

    /// <summary>Calm and sorry: hands folded, shoulders low, the head a little bowed. <paramref name="up"/> raises the eyes to whoever looks on.</summary>
    public Pose Sorry(float up) => Composed with
    {
        Left = Composed.Left with { Shoulder = new(-6, 4) },
        Right = Composed.Right with { Shoulder = new(-6, 4) },
        Chest = new(2, -2, -1.5f),
        Neck = new(7 - 3 * up, 0, 0),
        Head = new(7 - 6 * up, 3 - 5 * up, 4 + 2 * up),
        Face = FacePose.Rueful with { UpperLid = .24f - .10f * up, BrowTurn = 12, Smile = -.0021f, Gaze = new(0, -.0012f + .0012f * up) },
    };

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

    /// <summary>The house's own welcome: weight on one leg, the left hand raised as if it showed some cards, so near the shoulder that every portrait has them.</summary>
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
            Hand = Reach.Free(.520f, -.205f, .335f), Elbow = new(.60f, -1, -.30f), Fingers = new(.36f, 1, .14f), Palm = new(-.10f, -.05f, 1),
            Curl = new(.55f, .50f, .54f, .58f, .64f), Shoulder = new(3, 0),
        },
        Right = Stand.Right with { Hand = Reach.Free(.545f, -.880f, .05f), Elbow = new(.5f, -.1f, -1), Fingers = new(.22f, -1, .16f), Palm = new(-1, -.20f, .10f), Curl = new(.18f, .08f, .14f, .20f, .28f, .4f) },
        LeftLeg = new(new(m.HipX * 1.15f, m.Ankle, .030f), new(.12f, 0, 1), 16),
        Face = FacePose.Friendly,
    };

    /// <summary>Looks at the cards in the raised hand and turns them a little, pleased with them.</summary>
    public Pose Proud(float k) => Welcome with
    {
        Left = Welcome.Left with { Hand = Reach.Free(.510f, -.180f + .012f * k, .360f), Fingers = new(.20f + .22f * k, 1, .18f), Palm = new(-.22f + .16f * k, -.05f, 1) },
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
    public Pose Salute(float bow) => SaluteFrom(Stand, bow);

    internal static Pose SaluteFrom(Pose start, float k) => start with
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

    /// <summary>Both hands turned up before the body, where a result leaves room for them; shoulders up.</summary>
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
        Hand = Reach.Free(.36f, -.430f, .520f), Elbow = new(.7f, -1, -.3f), Fingers = new(.42f, .22f, .88f), Palm = new(.12f, 1, -.16f), Curl = Curl.Open, Shoulder = new(9, 0),
    };

    /// <summary>Looks down at a sleeve and smooths it with the other hand.</summary>
    public Pose SmoothSleeve(float k) => Stand with
    {
        Left = Stand.Left with { Hand = Reach.Free(.28f, -.560f, .400f), Elbow = new(1, -.5f, -.3f), Fingers = new(-.75f, -.10f, .62f), Palm = new(0, -1, 0) },
        Right = Stand.Right with { Hand = Reach.Free(-.02f - .14f * k, -.470f - .03f * k, .420f), Elbow = new(1, -.6f, -.2f), Fingers = new(-.80f, -.20f, .50f), Palm = new(-.10f, -1, -.10f), Curl = Curl.Flat },
        Head = new(14, 10, 3),
        Neck = new(5, 3, 0),
        Face = FacePose.Calm with { Gaze = new(.0006f, -.0018f) },
    };
}
