using System.Numerics;
using Game.General;
using Ginkgo;

namespace GameTests;

/// <summary>
/// What one piece of a figure shows from one side: for each pixel how near it is,
/// and which place of the body it lies over.
/// </summary>
sealed class Silhouette
{
    const float Pixel = .0022f, Nothing = -9;
    const int Wide = 300, High = 360;

    /// <summary>What comes through lies only so far before what it comes through; an arm before the trunk is further away.</summary>
    const float Deepest = .012f;

    readonly float[] depths = new float[Wide * High];
    readonly int[] cells = new int[Wide * High];

    public Silhouette(Mesh mesh, Vector3[] places, float degrees)
    {
        Array.Fill(depths, Nothing);
        var turn = Matrix4x4.CreateRotationY(degrees * MathF.PI / 180);
        Vector3[] turned = [.. places.Select(place => Vector3.Transform(place, turn))];
        for (var i = 0; i < mesh.Corners.Length; i += 3)
        {
            ref readonly var corner = ref mesh.Vertices[mesh.Corners[i]];
            Fill(turned[mesh.Corners[i]], turned[mesh.Corners[i + 1]], turned[mesh.Corners[i + 2]], WornMap.Cell(corner.MapX, corner.MapY));
        }
    }

    void Fill(Vector3 a, Vector3 b, Vector3 c, int cell)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (area <= 1e-9f)
            return; // its back
        Vector3 low = Vector3.Min(a, Vector3.Min(b, c)) / Pixel, high = Vector3.Max(a, Vector3.Max(b, c)) / Pixel;
        for (var y = Math.Max(0, (int)low.Y); y <= Math.Min(High - 1, (int)high.Y + 1); y++)
        {
            for (var x = Math.Max(0, (int)low.X + Wide / 2 - 1); x <= Math.Min(Wide - 1, (int)high.X + Wide / 2 + 1); x++)
            {
                float left = (x - Wide / 2) * Pixel, up = y * Pixel;
                var u = ((b.X - left) * (c.Y - up) - (b.Y - up) * (c.X - left)) / area;
                var v = ((c.X - left) * (a.Y - up) - (c.Y - up) * (a.X - left)) / area;
                var depth = a.Z * u + b.Z * v + c.Z * (1 - u - v);
                if (u >= 0 && v >= 0 && u + v <= 1 && depth > depths[y * Wide + x])
                    (depths[y * Wide + x], cells[y * Wide + x]) = (depth, cell);
            }
        }
    }

    /// <summary>How many pixels of this piece come through another where that should cover them.</summary>
    public int PixelsThrough(Silhouette outer, byte[] cover)
    {
        if (cover.Length == 0)
            return 0;
        var count = 0;
        for (var i = 0; i < depths.Length; i++)
        {
            if (depths[i] > outer.depths[i] && depths[i] < outer.depths[i] + Deepest && WornMap.HeightIn(cover[cells[i]]) != WornMap.Free)
                count++;
        }
        return count;
    }

    /// <summary>How many pixels of this piece another one hides.</summary>
    public int PixelsBehind(Silhouette other) => depths.Where((depth, i) => depth > Nothing && depth < other.depths[i]).Count();
}
