using System.Numerics;
using System.Runtime.CompilerServices;

namespace Ginkgo;

/// <summary>Which cells of a grid over the window something covers. Says quickly and on the safe side whether two things overlap.</summary>
struct Footprint
{
    const int Columns = 128;
    const int Rows = 144;

    Cells rows;

    [InlineArray(Rows)]
    struct Cells
    {
        UInt128 first;
    }

    public void Add(in GridArea area)
    {
        for (var row = area.Bottom; row <= area.Top; row++)
            rows[row] |= area.Bits;
    }

    public readonly bool Touches(in GridArea area)
    {
        for (var row = area.Bottom; row <= area.Top; row++)
        {
            if ((rows[row] & area.Bits) != 0)
                return true;
        }
        return false;
    }

    /// <summary>The cells under a rectangle.</summary>
    /// <param name="Bits">One bit for each column.</param>
    public readonly record struct GridArea(int Bottom, int Top, UInt128 Bits)
    {
        public static GridArea Of(Rect rect, Rect window)
        {
            var cell = window.Size / new Vector2(Columns, Rows);
            var (min, max) = ((rect.Min - window.Min) / cell, (rect.Max - window.Min) / cell);
            var (left, right) = (Within(min.X, Columns), Within(max.X, Columns));
            return new(Within(min.Y, Rows), Within(max.Y, Rows), UInt128.MaxValue << left & UInt128.MaxValue >> Columns - 1 - right);
        }

        static int Within(float place, int count) => (int)Math.Clamp(place, 0, count - 1);
    }
}
