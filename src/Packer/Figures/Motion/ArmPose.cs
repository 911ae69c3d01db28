namespace Packer.Figures.Motion;

/// <summary>One arm. x always counts outward: left and right use the same numbers.</summary>
public readonly record struct ArmPose
{
    public Reach Hand { get; init; }
    /// <summary>The direction in which the elbow points.</summary>
    public Vector3 Elbow { get; init; }
    /// <summary>The directions of the fingers, and out of the palm.</summary>
    public Vector3 Fingers { get; init; }
    public Vector3 Palm { get; init; }
    public Curl Curl { get; init; }
    /// <summary>Degrees by which the shoulder is raised, and drawn forward.</summary>
    public Vector2 Shoulder { get; init; }

    public static ArmPose Mix(in ArmPose a, in ArmPose b, float t) => new()
    {
        Hand = Reach.Mix(a.Hand, b.Hand, t),
        Elbow = Vector3.Lerp(a.Elbow, b.Elbow, t),
        Fingers = Vector3.Lerp(a.Fingers, b.Fingers, t),
        Palm = Vector3.Lerp(a.Palm, b.Palm, t),
        Curl = Curl.Mix(a.Curl, b.Curl, t),
        Shoulder = Vector2.Lerp(a.Shoulder, b.Shoulder, t),
    };
}
