using System.Numerics;

namespace Ginkgo;

/// <summary>Places the children in cells of one size.</summary>
public class GridLayoutGroup : LayoutGroup
{
    /// <summary>Room that lacks no more than this is enough for a cell.</summary>
    const float Tolerance = .001f;

    Vector2 cellSize = new(100), spacing;
    GridConstraint constraint;
    int constraintCount = 2;
    Corner startCorner;
    Axis startAxis;

    public Vector2 CellSize { get => cellSize; set => Change(ref cellSize, value); }
    public Vector2 Spacing { get => spacing; set => Change(ref spacing, value); }
    public GridConstraint Constraint { get => constraint; set => Change(ref constraint, value); }

    /// <summary>The number of columns or rows, if that is fixed.</summary>
    public int ConstraintCount { get => constraintCount; set => Change(ref constraintCount, Math.Max(1, value)); }

    /// <summary>Where the first cell lies.</summary>
    public Corner StartCorner { get => startCorner; set => Change(ref startCorner, value); }

    /// <summary>Whether rows or columns are filled first.</summary>
    public Axis StartAxis { get => startAxis; set => Change(ref startAxis, value); }

    public override Extent Measure(Axis axis)
    {
        var count = Members.Count;
        var (begin, end) = axis.Of(Padding);
        if (constraint == GridConstraint.Flexible && axis == Axis.Horizontal && startAxis == axis)
            // The width isn't known yet, so the grid would like to be square.
            return new(begin + end + Length(axis, Math.Min(1, count)), begin + end + Length(axis, (int)MathF.Ceiling(MathF.Sqrt(count))));
        var (columns, rows) = Divide(count);
        return Extent.Exactly(begin + end + Length(axis, axis == Axis.Horizontal ? columns : rows));
    }

    /// <summary>Moves a cell out of its place; for grids that aren't square.</summary>
    /// <param name="column">Counted from the start corner, as is the row.</param>
    protected virtual Vector2 Shift(int column, int row, int columns, int rows) => Vector2.Zero;

    protected internal override void Arrange(Axis axis)
    {
        var members = Members;
        if (axis == Axis.Horizontal)
        {
            // How the cells are divided into rows depends on the height, too: now they get their size alone.
            foreach (var member in members)
                member.Resize(cellSize);
            return;
        }

        var (columns, rows) = Divide(members.Count);
        var room = RectTransform.KnownSize - new Vector2(Padding.Width, Padding.Height);
        var left = Padding.Left + (room.X - Length(Axis.Horizontal, columns)) * ChildAlignment.Left();
        var top = Padding.Top + (room.Y - Length(Axis.Vertical, rows)) * ChildAlignment.Above();
        var step = cellSize + spacing;

        for (var i = 0; i < members.Count; i++)
        {
            var (column, row) = startAxis == Axis.Horizontal ? (i % columns, i / columns) : (i / rows, i % rows);
            var shift = Shift(column, row, columns, rows);
            if (startCorner is Corner.UpperRight or Corner.LowerRight)
                column = columns - 1 - column;
            if (startCorner is Corner.LowerLeft or Corner.LowerRight)
                row = rows - 1 - row;
            members[i].PlaceInGroup(Axis.Horizontal, left + column * step.X + shift.X, cellSize.X);
            members[i].PlaceInGroup(Axis.Vertical, top + row * step.Y - shift.Y, cellSize.Y);
        }
    }

    float Length(Axis axis, int cells) => cells == 0 ? 0 : cells * axis.Of(cellSize + spacing) - axis.Of(spacing);

    (int Columns, int Rows) Divide(int count)
    {
        if (count == 0)
            return default;
        var along = constraint switch
        {
            GridConstraint.FixedColumnCount => Axis.Horizontal,
            GridConstraint.FixedRowCount => Axis.Vertical,
            _ => startAxis,
        };
        var inLine = Math.Min(count, constraint == GridConstraint.Flexible ? Fitting(along) : constraintCount);
        var lines = (count + inLine - 1) / inLine;
        return along == Axis.Horizontal ? (inLine, lines) : (lines, inLine);
    }

    int Fitting(Axis axis)
    {
        var (begin, end) = axis.Of(Padding);
        var step = axis.Of(cellSize + spacing);
        var room = axis.Of(RectTransform.KnownSize) - begin - end + axis.Of(spacing) + Tolerance;
        return step <= 0 ? int.MaxValue : Math.Max(1, (int)(room / step));
    }
}
