using Game.General;
using Packer.Figures.Body;

namespace Packer.Figures.Output;

/// <summary>Where a garment lies on the body's map, and how high above the skin: by that, dressing hides and presses what it is worn over.</summary>
sealed class Cover
{
    /// <summary>Half the map's width, and the rows of the middle of an upper arm and of the elbow in their quarter.</summary>
    const int Half = WornMap.Side / 2, UpperArm = 16, Elbow = 28;

    /// <summary>The trunk's row below which arms and flanks are apart.</summary>
    const int Armpit = 48;

    readonly byte[] heights = new byte[WornMap.Side * WornMap.Side];

    public Cover() => Array.Fill(heights, WornMap.Free);

    /// <summary>Notes the lowest cloth over each cell, by points spread over every triangle.</summary>
    public void Add(MeshVertex[] vertices, IReadOnlyList<ushort> corners)
    {
        for (int i = 0; i < corners.Count; i += 3)
        {
            MeshVertex a = vertices[corners[i]], b = vertices[corners[i + 1]], c = vertices[corners[i + 2]];
            var (ax, bx, cx) = Unrolled(a, b, c);
            int wide = Math.Max(Math.Max(ax, bx), cx) - Math.Min(Math.Min(ax, bx), cx);
            int high = Math.Max(Math.Max(a.MapY, b.MapY), c.MapY) - Math.Min(Math.Min(a.MapY, b.MapY), c.MapY);
            if (Math.Max(wide, high) > Half / 2)
            {
                // The triangle reaches from one part of the map to another, as in an armpit.
                foreach (var corner in (ReadOnlySpan<MeshVertex>)[a, b, c])
                    foreach (int near in WornMap.Around(WornMap.Cell(corner.MapX, corner.MapY), 1, 1))
                        heights[near] = Math.Min(heights[near], (byte)(corner.Height / 2));
                continue;
            }
            int steps = Math.Max(wide, high) / 2 + 2;
            for (int u = 0; u <= steps; u++)
                for (int v = 0; v <= steps - u; v++)
                {
                    float s = u / (float)steps, t = v / (float)steps, r = 1 - s - t;
                    int x = (int)(ax * r + bx * s + cx * t), left = a.MapX / Chart.Quarter * Chart.Quarter;
                    int cell = WornMap.Cell(x < left + Chart.Quarter ? x : x - Chart.Quarter, (int)(a.MapY * r + b.MapY * s + c.MapY * t));
                    heights[cell] = Math.Min(heights[cell], (byte)((a.Height * r + b.Height * s + c.Height * t) / 2));
                }
        }
    }

    /// <summary>Where three corners lie from left to right. Quarters are closed behind: a triangle across that seam goes on beyond its right end.</summary>
    static (int A, int B, int C) Unrolled(in MeshVertex a, in MeshVertex b, in MeshVertex c)
    {
        static (int, int) Quarter(in MeshVertex vertex) => (vertex.MapX / Chart.Quarter, vertex.MapY / Chart.Quarter);

        int low = Math.Min(Math.Min(a.MapX, b.MapX), c.MapX), high = Math.Max(Math.Max(a.MapX, b.MapX), c.MapX);
        if (high - low <= Half || Quarter(a) != Quarter(b) || Quarter(a) != Quarter(c))
            return (a.MapX, b.MapX, c.MapX);
        int Beyond(int x) => x % Chart.Quarter < Chart.Quarter / 2 ? x + Chart.Quarter : x;
        return (Beyond(a.MapX), Beyond(b.MapX), Beyond(c.MapX));
    }

    public byte[] Finish()
    {
        if (heights.All(h => h == WornMap.Free))
            return [];
        var closed = Closed();
        Tighten(closed);
        CloseCrown(closed);
        CloseBetweenLegs(closed);
        if (SleeveRow(closed) is > 0 and var sleeve)
            Bridge(closed, sleeve);
        return WornMap.MarkDeep(closed);
    }

    /// <summary>Where a hat's crown goes over into its brim, it lies lower than the points spread over its cells tell: the cells around know.</summary>
    static void Tighten(byte[] heights)
    {
        var lowest = WornMap.LowestAround(heights);
        for (int cell = 0; cell < heights.Length; cell++)
        {
            if (WornMap.IsOnHead(cell) && heights[cell] != WornMap.Free)
                heights[cell] = lowest[cell];
        }
    }

    /// <summary>Above the crown of the head all cells meet in one point: what covers a ring around it covers them, too.</summary>
    static void CloseCrown(byte[] heights)
    {
        for (int y = WornMap.Side - 6; y < WornMap.Side; y++)
        {
            var below = heights.AsSpan((y - 1) * WornMap.Side + Half, Half);
            if (!below.Contains(WornMap.Free))
                below.CopyTo(heights.AsSpan(y * WornMap.Side + Half));
        }
    }

    /// <summary>Trouser legs leave a gap before and behind the body's middle. Whatever has its place there lies inside them.</summary>
    static void CloseBetweenLegs(byte[] heights)
    {
        const int Hips = 40, HalfGap = 7;
        for (int row = 0; row < Hips; row++)
        {
            foreach (int middle in (ReadOnlySpan<int>)[Half / 2, Half])
            {
                int[] gap = [.. Enumerable.Range(middle - HalfGap, 2 * HalfGap + 1).Select(x => row * WornMap.Side + x % Half)];
                if (heights[gap[0]] == WornMap.Free || heights[gap[^1]] == WornMap.Free)
                    continue;
                byte lowest = gap.Min(cell => heights[cell]);
                foreach (int cell in gap)
                    heights[cell] = heights[cell] == WornMap.Free ? lowest : heights[cell];
            }
        }
    }

    /// <summary>The row where cloth goes all around both arms, 0 without sleeves: those of a shawl are so wide that they part from its trunk only near the elbow.</summary>
    static int SleeveRow(byte[] heights)
    {
        // Coarse cloth leaves out a cell here and there.
        const int MostGaps = 6;

        int Gaps(int row) => Enumerable.Range(0, Half).Sum(around =>
            (heights[row * WornMap.Side + Half + around] == WornMap.Free ? 1 : 0) + (heights[(Half + row) * WornMap.Side + around] == WornMap.Free ? 1 : 0));
        int closed = Enumerable.Range(UpperArm, Elbow - UpperArm).MinBy(Gaps);
        return Gaps(closed) <= MostGaps ? closed : 0;
    }

    /// <summary>
    /// Cloth with sleeves spans the armpits, so that nothing of it lies on the cells there; but whatever does lies below it.
    /// </summary>
    static void Bridge(byte[] heights, int sleeve)
    {
        for (bool isDone = false; !isDone;)
        {
            isDone = true;
            var (before, lowest) = ((byte[])heights.Clone(), WornMap.LowestAround(heights));
            for (int cell = 0; cell < heights.Length; cell++)
            {
                if (before[cell] != WornMap.Free || !IsAtArmpit(cell % WornMap.Side, cell / WornMap.Side, sleeve) && !IsBetweenCloth(before, cell))
                    continue;
                heights[cell] = lowest[cell];
                isDone &= heights[cell] == WornMap.Free;
            }
        }
    }

    /// <summary>Whether cloth lies right above a cell of the trunk and close below it: wide sleeves leave a gap down to the waist.</summary>
    static bool IsBetweenCloth(byte[] heights, int cell) =>
        cell % WornMap.Side < Half && cell / WornMap.Side is > 1 and <= Armpit && heights[cell + WornMap.Side] != WornMap.Free
        && (heights[cell - WornMap.Side] != WornMap.Free || heights[cell - 2 * WornMap.Side] != WornMap.Free);

    static bool IsAtArmpit(int x, int y, int sleeve) =>
        x < Half && y < Half ? y is > Armpit and < 60 && x % (Half / 2) is > 7 and < 25 : (x < Half || y < Half) && y % Half < sleeve;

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
