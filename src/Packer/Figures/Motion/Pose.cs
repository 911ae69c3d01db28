namespace Packer.Figures.Motion;

/// <summary>A pose is nothing but numbers, so blending poses is blending numbers. Turns are degrees: pitch, yaw, roll.</summary>
public sealed record Pose
{
    /// <summary>How far the hips are moved from where they rest, in metres.</summary>
    public Vector3 Hips { get; init; }
    public Vector3 HipsTurn { get; init; }
    public Vector3 Spine { get; init; }
    public Vector3 Chest { get; init; }
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    public ArmPose Left { get; init; }
    public ArmPose Right { get; init; }
    public LegPose LeftLeg { get; init; }
    public LegPose RightLeg { get; init; }
    public FacePose Face { get; init; }

    public static Pose Mix(Pose a, Pose b, float t) => new()
    {
        Hips = Vector3.Lerp(a.Hips, b.Hips, t), HipsTurn = Vector3.Lerp(a.HipsTurn, b.HipsTurn, t),
        Spine = Vector3.Lerp(a.Spine, b.Spine, t), Chest = Vector3.Lerp(a.Chest, b.Chest, t),
        Neck = Vector3.Lerp(a.Neck, b.Neck, t), Head = Vector3.Lerp(a.Head, b.Head, t),
        Left = ArmPose.Mix(a.Left, b.Left, t), Right = ArmPose.Mix(a.Right, b.Right, t),
        LeftLeg = LegPose.Mix(a.LeftLeg, b.LeftLeg, t), RightLeg = LegPose.Mix(a.RightLeg, b.RightLeg, t),
        Face = FacePose.Mix(a.Face, b.Face, t),
    };

    /// <summary>The same pose with some air in the chest.</summary>
    public Pose Breathe(float amount = 1) => this with
    {
        Chest = Chest - new Vector3(1.5f * amount, 0, 0),
        Hips = Hips + new Vector3(0, .002f * amount, 0),
        Head = Head + new Vector3(1.1f * amount, 0, 0),
    };

    public Pose Look(float down, float left, float tilt = 0) => this with { Head = Head + new Vector3(down, left, tilt) };
}
