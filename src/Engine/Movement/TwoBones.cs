using System.Numerics;

namespace Ginkgo;

/// <summary>Two bones that reach for a place together: an arm, or a leg.</summary>
public static class TwoBones
{
    /// <summary>Where the joint between them lies, and where they end: as near to the place as they can come.</summary>
    /// <param name="pole">The direction in which the joint points.</param>
    public static (Vector3 Middle, Vector3 End) Bend(Vector3 from, Vector3 to, float first, float second, Vector3 pole)
    {
        var way = to - from;
        var length = Math.Clamp(way.Length(), MathF.Abs(first - second) * 1.05f + (first + second) * .02f, (first + second) * .999f);
        var direction = Vector3.Normalize(way);
        var along = (first * first - second * second + length * length) / (2 * length);
        var away = MathF.Sqrt(MathF.Max(0, first * first - along * along));
        var aside = pole - direction * Vector3.Dot(pole, direction);
        aside = aside.LengthSquared() < 1e-8f ? Vector3.UnitZ : Vector3.Normalize(aside);
        return (from + direction * along + aside * away, from + direction * length);
    }

    /// <summary>Turns a limb's nodes so that its end comes to a place; the joint points where it pointed before.</summary>
    public static void Reach(Transform upper, Transform lower, Transform end, Vector3 place)
    {
        Vector3 root = upper.Position, joint = lower.Position, last = end.Position;
        var (middle, reached) = Bend(root, place, Vector3.Distance(root, joint), Vector3.Distance(joint, last), joint - (root + last) / 2);
        Swing(upper, joint, middle);
        Swing(lower, end.Position, reached);
    }

    /// <summary>Turns a node on the shortest way, so that what was in one place is in the direction of another.</summary>
    static void Swing(Transform node, Vector3 from, Vector3 to)
    {
        Vector3 before = Vector3.Normalize(from - node.Position), after = Vector3.Normalize(to - node.Position);
        var turn = new Quaternion(Vector3.Cross(before, after), 1 + Vector3.Dot(before, after));
        if (turn.LengthSquared() > 1e-8f)
            node.Rotation = Quaternion.Normalize(turn) * node.Rotation;
    }
}
