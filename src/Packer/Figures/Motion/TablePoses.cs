using Packer.Figures.Body;

namespace Packer.Figures.Motion;

/// <summary>The poses of whoever sits at a card table.</summary>
public sealed class TablePoses
{
    /// <summary>Heights of the chairs and of the table in metres.</summary>
    public const float Seat = .47f, Table = .690f;

    static readonly Curl holding = new(.35f, .12f, .14f, .18f, .24f, .1f), pinching = new(.35f, .15f, .22f, .35f, .45f);

    readonly Measures m;

    /// <param name="stand">What legs, trunk and face do where sitting changes nothing.</param>
    public TablePoses(Measures measures, Pose stand)
    {
        m = measures;
        Sit = Sitting(stand);
        Hold = Sit with { Left = HoldingFan, Head = new(1, 3, -1), Face = FacePose.Calm with { Gaze = new(.0005f, -.0008f) } };
    }

    bool Female => m.Female;

    /// <summary>Both hands rest on the table's edge. Who looks at people at a table stands above them, so they carry their heads high.</summary>
    public Pose Sit { get; }

    Pose Sitting(Pose stand)
    {
        var arm = new ArmPose
        {
            Hand = Reach.Table(.150f, .034f, .300f), Elbow = new(1.1f, -1, -.4f), Fingers = new(-.62f, -.10f, .75f), Palm = new(0, -1, -.05f), Curl = Curl.Flat,
            Shoulder = new(-2, 0),
        };
        var leg = new LegPose(new(Female ? .050f : .105f, m.Ankle, .385f), new(Female ? -.10f : .22f, 1, .8f), Female ? 3 : 10);
        return stand with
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
        Right = Lay.Right with { Hand = Reach.Table(-.06f + .22f * k, .046f, .545f - .02f * k), Fingers = new(-.30f + .50f * k, -.15f, 1), Curl = Curl.Open },
        Chest = new(6, 8 - 6 * k, 0),
        Head = new(-3, -6 + 4 * k, 0),
    };

    /// <summary>Passing: an open hand, a tilted head.</summary>
    public Pose Pass => Hold with
    {
        Right = new() { Hand = Reach.Free(.600f, -.200f, .420f), Elbow = new(.8f, -1, -.1f), Fingers = new(.42f, .75f, .42f), Palm = new(-.15f, .45f, .85f), Curl = Curl.Open, Shoulder = new(5, 0) },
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
        Hand = Reach.Free(.46f, -.330f + .05f * k, .500f), Elbow = new(.8f, -1, -.2f), Fingers = new(.20f + .2f * k, .42f, .85f), Palm = new(-.40f, .85f, -.20f), Curl = Curl.Open,
    };

    public Pose Salute(float bow) => StandingPoses.SaluteFrom(Sit, bow);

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
