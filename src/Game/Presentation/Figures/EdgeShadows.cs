namespace Game.General;

/// <summary>The soft shadows that the edges of clothes throw on what lies below them.</summary>
sealed class EdgeShadows
{
    /// <summary>The map has four quarters, each around a part of the body.</summary>
    const int Quarter = WornMap.Side / 2;

    /// <summary>How many cells a shadow reaches to each side, and its value where all of them are covered.</summary>
    const int Reach = 2, Most = (2 * Reach + 1) * (2 * Reach + 1);

    readonly byte[] across = new byte[WornMap.Side * WornMap.Side], shadows = new byte[WornMap.Side * WornMap.Side];

    /// <summary>Spreads each covered cell over those around it, two to each side; places in a row count around the body.</summary>
    public void Find(ReadOnlySpan<byte> heights)
    {
        for (var left = 0; left < heights.Length; left += Quarter)
        {
            var row = heights.Slice(left, Quarter);
            var sums = across.AsSpan(left, Quarter);
            var sum = 0;
            for (var u = -Reach; u <= Reach; u++)
                sum += row[(u + Quarter) % Quarter] == WornMap.Free ? 0 : 1;
            for (var x = 0; x < Quarter; x++)
            {
                sums[x] = (byte)sum;
                sum += (row[(x + Reach + 1) % Quarter] == WornMap.Free ? 0 : 1)
                    - (row[(x - Reach + Quarter) % Quarter] == WornMap.Free ? 0 : 1);
            }
        }

        for (var y = 0; y < WornMap.Side; y++)
        {
            var top = y / Quarter * Quarter;
            var shadow = shadows.AsSpan(y * WornMap.Side, WornMap.Side);
            shadow.Clear();
            for (var v = -Reach; v <= Reach; v++)
            {
                var near = across.AsSpan(Math.Clamp(y + v, top, top + Quarter - 1) * WornMap.Side, WornMap.Side);
                for (var x = 0; x < shadow.Length; x++)
                    shadow[x] += near[x];
            }
        }
    }

    /// <summary>The share of covered places around a corner, between the middles of four cells, so that no cell shows.</summary>
    public float At(in MeshVertex vertex)
    {
        var (x, y) = (vertex.MapX / 2f - .25f, vertex.MapY / 2f - .25f);
        var left = vertex.MapX / 2 / Quarter * Quarter;
        var top = vertex.MapY / 2 / Quarter * Quarter;
        var (x0, y0) = ((int)MathF.Floor(x), (int)MathF.Floor(y));
        return float.Lerp(Row(y0), Row(y0 + 1), y - y0) / Most;

        float Row(int row)
        {
            var first = Math.Clamp(row, top, top + Quarter - 1) * WornMap.Side + left;
            return float.Lerp(
                shadows[first + (x0 - left + Quarter) % Quarter],
                shadows[first + (x0 + 1 - left + Quarter) % Quarter],
                x - x0);
        }
    }
}
