using System.Numerics;

namespace Game;

/// <summary>A grid of which each row, or each column, stands a little further on than the one before.</summary>
public sealed class GridLayoutGroupByOffset : GridLayoutGroup
{
    float m_ItemOffset;

    /// <summary>Below zero the last row stays in its place, and those before it are moved.</summary>
    public float itemoffset { get => m_ItemOffset; set => Change(ref m_ItemOffset, value); }

    protected override Vector2 Shift(int column, int row, int columns, int rows)
    {
        var (line, lines) = StartAxis == Axis.Horizontal ? (row, rows) : (column, columns);
        var shift = MathF.Abs(m_ItemOffset) * (m_ItemOffset > 0 ? line : lines - 1 - line);
        if (ChildAlignment.Left() == 1)
            shift = -shift;
        return StartAxis == Axis.Horizontal ? new(shift, 0) : new(0, shift);
    }
}
