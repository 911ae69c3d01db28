using Packer.Figures.Geometry;
using Packer.Figures.Head;
using static Packer.Figures.Geometry.Numbers;

namespace Packer.Figures.Body;

/// <summary>
/// A map of the body's surface: every point of skin, cloth and hair has a place on it and a height above the skin.
/// Garments note on it where they lie and how high, and dressing presses and hides by that what they are worn over.
/// </summary>
/// <remarks>Its four quarters are trunk and legs, the left arm, the right arm, and the head; each is 128 steps wide and high.</remarks>
public sealed class Chart(BodyShape body, HeadShape head)
{
    public const int Quarter = 128;
    /// <summary>Heights are counted in steps of 0.6 mm, up to 15 cm.</summary>
    public const float HeightStep = .0006f;

    readonly Measures m = body.Measures;

    public (byte X, byte Y, byte Height) OnBody(Vector3 p)
    {
        var side = Side.Of(p);
        var arm = body.Joints.Arms[side.Index];
        float along = arm.Along(p), toArm = MathF.Min(body.Arm[side.Index](p), body.Hand[side.Index].Whole(p)), toBody = body.Whole(p);
        bool onArm = along > 0 && toArm < SoftMin(body.Trunk(p), MathF.Min(body.Leg[0](p), body.Leg[1](p)), .02f);
        if (!onArm)
            return Place(0, 0, MathF.Atan2(p.X, p.Z + .006f), p.Y / m.Chin, toBody);
        var q = p - arm.Shoulder;
        float angle = MathF.Atan2(q.Z, Vector3.Dot(q, arm.Palm));
        return Place(side == Side.Left ? 1 : 0, side == Side.Left ? 0 : 1, angle, along / (m.Arm + m.Hand), MathF.Min(toArm, toBody));
    }

    /// <summary>Skin belongs to the head from the chin on, where only hats can hide it.</summary>
    public (byte X, byte Y, byte Height) OnSkin(Vector3 p) => p.Y > m.Chin ? OnHead(p) : OnBody(p);

    public (byte X, byte Y, byte Height) OnHead(Vector3 p)
    {
        var d = Vector3.Normalize(p - head.Centre);
        return Place(1, 1, MathF.Atan2(d.X, d.Z), MathF.Asin(Math.Clamp(d.Y, -1, 1)) / MathF.PI + .5f, head.Distance(p));
    }

    static (byte, byte, byte) Place(int quarterX, int quarterY, float angle, float along, float height)
    {
        int x = (int)((angle / MathF.Tau + .5f) * Quarter), y = (int)(along * Quarter);
        return ((byte)(quarterX * Quarter + Math.Clamp(x, 0, Quarter - 1)), (byte)(quarterY * Quarter + Math.Clamp(y, 0, Quarter - 1)),
            (byte)Math.Clamp(height / HeightStep, 0, 255));
    }
}
