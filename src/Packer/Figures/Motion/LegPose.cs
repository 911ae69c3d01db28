namespace Packer.Figures.Motion;

/// <summary>One leg: the ankle's place in metres from the figure's middle, the direction of the knee, degrees by which the toes point outward.</summary>
public readonly record struct LegPose(Vector3 Ankle, Vector3 Knee, float Toes)
{
    public static LegPose Mix(in LegPose a, in LegPose b, float t) =>
        new(Vector3.Lerp(a.Ankle, b.Ankle, t), Vector3.Lerp(a.Knee, b.Knee, t), a.Toes + (b.Toes - a.Toes) * t);
}
