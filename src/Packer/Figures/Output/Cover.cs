using Game.General;
using Packer.Figures.Body;

namespace Packer.Figures.Output;

/// <summary>Where a garment lies on the body's map, and how high above the skin: by that, dressing hides and presses what it is worn over.</summary>
sealed class Cover
{
    readonly byte[] heights = new byte[WornMap.Side * WornMap.Side];

    public Cover() => Array.Fill(heights, WornMap.Free);

    /// <summary>Notes the lowest cloth over each cell, by points spread over every triangle.</summary>
    public void Add(MeshVertex[] vertices, IReadOnlyList<ushort> corners)
    {
        for (int i = 0; i < corners.Count; i += 3)
        {
            MeshVertex a = vertices[corners[i]], b = vertices[corners[i + 1]], c = vertices[corners[i + 2]];
            int wide = Math.Max(Math.Max(a.MapX, b.MapX), c.MapX) - Math.Min(Math.Min(a.MapX, b.MapX), c.MapX);
            int high = Math.Max(Math.Max(a.MapY, b.MapY), c.MapY) - Math.Min(Math.Min(a.MapY, b.MapY), c.MapY);
            if (Math.Max(wide, high) > Chart.Quarter / 4)
                continue; // it reaches around the seam of the map, where its neighbours lie close enough
            int steps = Math.Max(wide, high) / 2 + 2;
            for (int u = 0; u <= steps; u++)
                for (int v = 0; v <= steps - u; v++)
                {
                    float s = u / (float)steps, t = v / (float)steps, r = 1 - s - t;
                    int cell = WornMap.Cell((int)(a.MapX * r + b.MapX * s + c.MapX * t), (int)(a.MapY * r + b.MapY * s + c.MapY * t));
                    heights[cell] = Math.Min(heights[cell], (byte)((a.Height * r + b.Height * s + c.Height * t) / 2));
                }
        }
    }

    public byte[] Finish() => heights.All(h => h == WornMap.Free) ? [] : WornMap.MarkDeep(Closed());

    /// <summary>Fills gaps of one cell that the spread points have missed.</summary>
    byte[] Closed()
    {
        var closed = (byte[])heights.Clone();
        for (int cell = 0; cell < closed.Length; cell++)
        {
            if (closed[cell] != WornMap.Free)
                continue;
            var around = WornMap.Around(cell, 1, 1).Select(c => heights[c]).Where(h => h != WornMap.Free).ToArray();
            if (around.Length >= 5)
                closed[cell] = (byte)around.Average(h => h);
        }
        return closed;
    }
}
