using System.Numerics;

namespace Ginkgo;

/// <summary>One value of one node over the time of a clip.</summary>
/// <param name="node">A path below the animated object, or the name of any node there; "" is the object itself.</param>
/// <param name="times">Seconds, ascending.</param>
/// <param name="values">One for each time; rotations are quaternions.</param>
/// <param name="sprites">The names of the pictures that a track of sprites counts.</param>
public sealed class ClipTrack(string node, ClipValue what, float[] times, Vector4[] values, string[]? sprites = null)
{
    Sprite?[]? found;

    public string Node => node;
    public ClipValue What => what;
    public float[] Times => times;
    public Vector4[] Values => values;
    public string[] SpriteNames => sprites ?? [];

    internal Sprite?[] Sprites => found ??= [.. SpriteNames.Select(ArchiveTable.Find<Sprite>)];

    public Vector4 At(float time)
    {
        var next = Array.BinarySearch(times, time);
        if (next >= 0)
            return values[next];
        next = ~next;
        if (next == 0)
            return values[0];
        if (next == times.Length)
            return values[^1];
        if (what is ClipValue.Sprite or ClipValue.Shown)
            return values[next - 1];
        return Blend(values[next - 1], values[next], (time - times[next - 1]) / (times[next] - times[next - 1]));
    }

    public Vector4 Blend(Vector4 from, Vector4 to, float share)
    {
        if (what != ClipValue.Rotation)
            return Vector4.Lerp(from, to, share);
        if (Vector4.Dot(from, to) < 0)
            from = -from;
        return Vector4.Normalize(Vector4.Lerp(from, to, share));
    }
}
