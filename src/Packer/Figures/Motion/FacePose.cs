namespace Packer.Figures.Motion;

/// <summary>An expression. Lids are shares of the way to the other lid; raising the lower one gives laughing eyes. The rest is in metres and degrees.</summary>
public readonly record struct FacePose
{
    public float UpperLid { get; init; }
    public float LowerLid { get; init; }
    /// <summary>To the figure's left, and up.</summary>
    public Vector2 Gaze { get; init; }
    public float BrowUp { get; init; }
    /// <summary>Positive is worried, negative stern.</summary>
    public float BrowTurn { get; init; }
    /// <summary>How far the corners of the mouth are raised, and drawn apart.</summary>
    public float Smile { get; init; }
    public float Wide { get; init; }
    public float Open { get; init; }

    public static readonly FacePose Calm = new() { UpperLid = .04f, Smile = .0016f, Wide = .0010f };
    public static readonly FacePose Friendly = new() { Smile = .0020f, Wide = .0012f };
    public static readonly FacePose Laughing = new() { LowerLid = 1, Smile = .0030f, Wide = .0022f, Open = .0085f, BrowUp = .0026f, BrowTurn = 3 };
    public static readonly FacePose Thoughtful = new() { UpperLid = .10f, Gaze = new(.0004f, -.0018f), BrowUp = -.0004f, BrowTurn = -4 };
    public static readonly FacePose Rueful = new() { UpperLid = .30f, LowerLid = .05f, BrowUp = .0008f, BrowTurn = 14, Smile = -.0030f, Wide = -.0008f, Gaze = new(0, -.0014f) };

    public static FacePose Mix(in FacePose a, in FacePose b, float t)
    {
        float Lerp(float x, float y) => x + (y - x) * t;
        return new()
        {
            UpperLid = Lerp(a.UpperLid, b.UpperLid), LowerLid = Lerp(a.LowerLid, b.LowerLid), Gaze = Vector2.Lerp(a.Gaze, b.Gaze, t),
            BrowUp = Lerp(a.BrowUp, b.BrowUp), BrowTurn = Lerp(a.BrowTurn, b.BrowTurn),
            Smile = Lerp(a.Smile, b.Smile), Wide = Lerp(a.Wide, b.Wide), Open = Lerp(a.Open, b.Open),
        };
    }
}
