namespace Packer.Figures.Motion;

/// <summary>
/// Where a hand is: in arm lengths from the middle of the shoulders, so that all bodies share a pose, or in metres from the floor,
/// for a hand on the table. Each place is a share of either kind; blending the raw numbers would lead the hand through the table.
/// </summary>
public readonly record struct Reach(Vector3 FromShoulders, Vector3 FromFloor, float OnFloor)
{
    public static Reach Free(float outward, float up, float forward) => new(new(outward, up, forward), default, 0);

    public static Reach Table(float outward, float above, float forward) => new(default, new(outward, TablePoses.Table + above, forward), 1);

    public static Reach Mix(Reach a, Reach b, float t) =>
        new(Vector3.Lerp(a.FromShoulders, b.FromShoulders, t), Vector3.Lerp(a.FromFloor, b.FromFloor, t), a.OnFloor + (b.OnFloor - a.OnFloor) * t);
}
