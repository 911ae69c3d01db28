/*
 * Builds rows, columns, grids and fitted boxes and compares the rectangles of their children with
 * sizes worked out by hand. Make creates a rectangle, Group a layout group with children, and
 * Places and Drawn turn the result into text, without and with scale. Most tests run no frame
 * between a change and the reading, so asking for a rectangle has to bring the layout up to date.
 * The last test is about what frames do by themselves.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class LayoutTests : CanvasTest
{
    /// <summary>Words of 10 x 20 a letter, wrapped where the width ends.</summary>
    sealed class Words : Graphic, IMeasured
    {
        int length;

        public int Length
        {
            get => length;
            set
            {
                length = value;
                Remeasure();
            }
        }

        /// <summary>
        /// The height depends on the width the object has at that moment, so widths must be settled
        /// before heights are asked. 100 letters in a width of 630 need 1000 / 630, rounded up to 2
        /// lines, or 40.
        /// </summary>
        public Extent Measure(Axis axis) =>
            new(0, axis == Axis.Horizontal ? length * 10 : 20 * MathF.Ceiling(length * 10 / RectTransform.Size.X));

        protected override void Draw(QuadList quads) { }
    }

    sealed class Sheared : GridLayoutGroup
    {
        /// <summary>
        /// Each row is moved 20 further to the right than the one above it.
        /// </summary>
        protected override Vector2 Shift(int column, int row, int columns, int rows) => new(20 * row, 0);
    }

    RectTransform Make(string name, float width, float height, Transform? parent = null)
    {
        var made = (RectTransform)new SceneObject(name, parent ?? Canvas, hasRect: true).Transform;
        made.Resize(new(width, height));
        return made;
    }

    T Group<T>(float width, float height, params (float Width, float Height)[] children) where T : LayoutGroup, new()
    {
        var group = Make("group", width, height).SceneObject.AddComponent<T>();
        foreach (var (childWidth, childHeight) in children)
            Make("child", childWidth, childHeight, group.Transform);
        return group;
    }

    static T Element<T>(Transform at) where T : LayoutComponent, new() => at.SceneObject.AddComponent<T>();

    /// <summary>The children's rectangles, counted from the parent's upper left corner: left, top, width, height.</summary>
    static string Places(LayoutGroup group) => string.Join(" | ", group.Transform.Children.ToArray().Cast<RectTransform>().Select(child =>
    {
        var (own, above) = (child.Rect, group.RectTransform.Rect);
        var left = child.LocalPosition.X + own.X - above.X;
        // Y points upwards in the rectangles, so the distance from the top is the parent's top
        // less the child's.
        var top = above.Top - child.LocalPosition.Y - own.Top;
        return FormattableString.Invariant($"{left:0.#} {top:0.#} {own.Width:0.#} {own.Height:0.#}");
    }));

    /// <summary>The same as they are drawn.</summary>
    static string Drawn(LayoutGroup group) => string.Join(" | ", group.Transform.Children.ToArray().Cast<RectTransform>().Select(child =>
    {
        var own = child.Rect;
        var above = group.RectTransform.Rect;
        // The world scale is divided by the group's own, which leaves the child's scale together
        // with any shrinking by the group.
        var scale = child.WorldScale / group.RectTransform.WorldScale;
        var place = child.LocalPosition;
        var left = place.X + own.X * scale.X - above.X;
        var top = above.Top - place.Y - own.Top * scale.Y;
        return FormattableString.Invariant($"{left:0.#} {top:0.#} {own.Width * scale.X:0.#} {own.Height * scale.Y:0.#}");
    }));

    [Fact]
    public void A_row_keeps_sizes_and_shares_what_is_left_among_those_that_want_it()
    {
        var row = Group<HorizontalLayoutGroup>(300, 50, (40, 20), (60, 30), (50, 50));
        Assert.Equal("0 0 40 20 | 40 0 60 30 | 100 0 50 50", Places(row));

        row.Padding = new(10, 0, 10, 0);
        row.Spacing = -5;
        row.ChildAlignment = Alignment.MiddleRight;
        // The children take 40 + 60 + 50 less two overlaps of 5, or 140. The right padding ends
        // the row at 290, so it starts at 150.
        Assert.Equal("150 15 40 20 | 185 10 60 30 | 240 0 50 50", Places(row));

        var middle = Element<LayoutElement>(row.Transform.GetChild(1));
        (middle.FlexibleWidth, middle.FlexibleHeight) = (1, 1);
        // Of the 280 inside the padding 140 are left over, and all of it goes to the only flexible
        // child: 60 + 140 = 200.
        Assert.Equal("10 15 40 20 | 45 0 200 50 | 240 0 50 50", Places(row));

        middle.IgnoreLayout = true;
        row.Transform.GetChild(2).SetAsFirstSibling();
        // The ignored child no longer counts, so 50 + 40 - 5 = 85 end at 290 and start at 205. Its
        // own rectangle is left out of the comparison.
        Assert.StartsWith("205 0 50 50 | 250 15 40 20 | ", Places(row));
    }

    [Fact]
    public void Without_room_all_shrink_alike_down_to_their_least_size()
    {
        var row = Group<HorizontalLayoutGroup>(140, 50, (40, 20), (60, 30), (50, 50));
        foreach (var (index, least) in new[] { (1, 20), (2, 100) })
        {
            var element = Element<LayoutElement>(row.Transform.GetChild(index));
            (element.MinWidth, element.PreferredWidth) = (least, 100);
        }
        row.RectTransform.ResizeWidth(160);
        // 160 is just the sum of the least sizes, 40 + 20 + 100; the child without an element does
        // not shrink.
        Assert.Equal("0 0 40 20 | 40 0 20 30 | 60 0 100 50", Places(row));
        row.RectTransform.ResizeWidth(200);
        // The least sizes sum to 160 and the preferred ones to 240, so 200 is halfway: the middle
        // child gets 20 + (100 - 20) / 2 = 60.
        Assert.Equal("0 0 40 20 | 40 0 60 30 | 100 0 100 50", Places(row));
    }

    [Fact]
    public void Where_even_that_is_too_much_all_are_drawn_smaller_until_there_is_room_again()
    {
        var row = Group<HorizontalLayoutGroup>(110, 50, (100, 20), (100, 40));
        (row.Spacing, row.ChildAlignment) = (20, Alignment.MiddleLeft);
        row.Transform.GetChild(1).LocalScale = new(2);
        // 100 + 20 + 100 = 220 must fit into 110, so all is halved, the gap included. The second
        // child has the slot from 60 to 110, but its own scale of 2 makes it 100 wide around the
        // middle at 85, from 35 to 135.
        Assert.Equal("0 20 50 10 | 35 5 100 40", Drawn(row));
        // A movement ends with the full size.
        row.Transform.GetChild(0).LocalScale = Vector3.One;
        Assert.Equal("0 20 50 10 | 35 5 100 40", Drawn(row));
        row.RectTransform.ResizeWidth(220);
        Assert.Equal("0 15 100 20", Drawn(row).Split(" | ")[0]);
        // The shrinking is kept apart from LocalScale, so the child still has exactly the scale
        // that was set.
        Assert.Equal(new(2), row.Transform.GetChild(1).LocalScale);

        var column = Group<VerticalLayoutGroup>(100, 60, (100, 60), (100, 60));
        column.ChildAlignment = Alignment.UpperRight;
        Assert.Equal("50 0 50 30 | 50 30 50 30", Drawn(column));
        column.Transform.GetChild(1).SceneObject.IsActive = false;
        Assert.Equal("0 0 100 60", Drawn(column).Split(" | ")[0]);
        // Elsewhere it has its full size.
        var gone = column.Transform.GetChild(1);
        gone.SetParent(Canvas);
        // Once it has left the column, no trace of the halving may stay with it.
        Assert.Equal(Canvas.WorldScale, gone.WorldScale);
    }

    [Theory]
    [InlineData(GridConstraint.Flexible, 0, Corner.UpperLeft, Axis.Horizontal, "0 0 | 60 0 | 120 0 | 0 60 | 60 60")]
    [InlineData(GridConstraint.FixedColumnCount, 2, Corner.UpperRight, Axis.Horizontal, "60 0 | 0 0 | 60 60 | 0 60 | 60 120")]
    [InlineData(GridConstraint.FixedRowCount, 2, Corner.LowerLeft, Axis.Vertical, "0 60 | 0 0 | 60 60 | 60 0 | 120 60")]
    [InlineData(GridConstraint.FixedColumnCount, 2, Corner.UpperLeft, Axis.Vertical, "0 0 | 0 60 | 0 120 | 60 0 | 60 60")]
    [InlineData(GridConstraint.FixedColumnCount, 5, Corner.LowerLeft, Axis.Horizontal, "0 0 | 60 0 | 120 0 | 180 0 | 240 0")]
    public void A_grid_fills_its_cells_from_any_corner_and_is_as_high_as_they_reach(
        GridConstraint constraint, int count, Corner corner, Axis axis, string expected)
    {
        // With cells of 50 and gaps of 10, a flexible grid of 170 holds (170 + 10) / 60 = 3
        // columns. A fixed count is kept even where it reaches beyond the width, as five columns
        // do.
        var grid = Group<GridLayoutGroup>(170, 200, (1, 1), (1, 1), (1, 1), (1, 1), (1, 1));
        grid.CellSize = new(50);
        grid.Spacing = new(10);
        grid.Constraint = constraint;
        grid.ConstraintCount = count;
        grid.StartCorner = corner;
        grid.StartAxis = axis;
        Assert.Equal(expected, Places(grid).Replace(" 50 50", ""));
        // The lowest cell's top plus its height of 50 is the height the grid has to report, for
        // instance 60 + 50 = 110 for two rows.
        Assert.Equal(expected.Split(" | ").Max(place => int.Parse(place.Split(' ')[1])) + 50, grid.Measure(Axis.Vertical).Preferred);
    }

    [Fact]
    public void A_derived_grid_moves_its_cells()
    {
        var grid = Group<Sheared>(100, 200, (1, 1), (1, 1), (1, 1));
        (grid.CellSize, grid.ChildAlignment) = (new(50), Alignment.LowerLeft);
        // Two columns fit into 100, so the third cell begins the second row and moves by 20. Both
        // rows take 100 of the 200 and lie at the bottom.
        Assert.Equal("0 100 50 50 | 50 100 50 50 | 20 150 50 50", Places(grid));
    }

    [Theory]
    [InlineData(1280, 720, 640)]
    [InlineData(1024, 768, 640)]
    [InlineData(2520, 1080, 840)]
    public void Words_a_bubble_and_its_row_have_their_sizes_within_the_call_that_sets_the_words(
        float pixelWidth, float pixelHeight, float half)
    {
        // The canvas keeps at least 1280 x 720 units. 1024 x 768 scales by .8, the smaller ratio,
        // and stays 1280 wide; 2520 x 1080 scales by 1.5 and is 1680 wide, of which the list takes
        // half.
        Scene.Current.Screen.Resize(new(pixelWidth, pixelHeight));
        var list = Make("list", 0, 100);
        (list.AnchorMin, list.AnchorMax) = (Vector2.Zero, new(.5f, 1));
        Element<VerticalLayoutGroup>(list);
        Element<ContentSizeFitter>(list).VerticalFit = FitMode.PreferredSize;
        for (var i = 0; i < 2; i++)
        {
            var bubble = Make("bubble", 100, 10, list);
            Element<HorizontalLayoutGroup>(bubble).Padding = new(5, 5, 5, 5);
            Element<ContentSizeFitter>(bubble).VerticalFit = FitMode.PreferredSize;
            Element<LayoutElement>(bubble).FlexibleWidth = 1;
            var words = Make("words", 10, 10, bubble);
            words.SceneObject.AddComponent<Words>().Length = 4;
            Element<LayoutElement>(words).FlexibleWidth = 1;
            Element<ContentSizeFitter>(words).VerticalFit = FitMode.PreferredSize;
        }
        // Each bubble is one line of 20 with 5 of padding above and below, and two of them make
        // 60.
        Assert.Equal(new Vector2(half, 60), list.Size);

        var first = list.GetChild(0).GetChild(0).GetComponent<Words>()!;
        // One assignment has to reach the words, their bubble, the list and the bubble below, as
        // no frame follows before the checks.
        first.Length = 100;
        var lines = MathF.Ceiling(1000 / (half - 10));
        Assert.Equal(new Vector2(half - 10, lines * 20), first.RectTransform.Size);
        // The first bubble has its lines and 10 of padding, the second is still 30 high, which
        // adds up to lines * 20 + 40.
        Assert.Equal(lines * 20 + 40, list.Size.Y);
        Assert.Equal(-lines * 20 - 10, ((RectTransform)list.GetChild(1)).OffsetMax.Y);
    }

    [Fact]
    public void Frames_lay_out_what_is_seen_and_hidden_windows_wait_until_they_are_shown_or_asked()
    {
        var row = Group<HorizontalLayoutGroup>(300, 50, (40, 20), (60, 30));
        var sized = 0;
        row.Transform.GetChild(0).SceneObject.AddComponent<Watcher>().Resized = () => sized++;
        Element<LayoutElement>(row.Transform.GetChild(0)).FlexibleWidth = 1;
        row.SceneObject.SetLayer(Layers.DisUI);
        Frames(2);
        // The flexible child is due to grow, but nothing asks for its size while the layer is
        // hidden, so the frames leave it alone.
        Assert.Equal(0, sized);

        row.SceneObject.SetLayer(Layers.UI);
        Frames(2);
        // The child grows once, from 40 to 300 - 60 = 240, and the second frame has nothing left
        // to do.
        Assert.Equal(1, sized);

        row.SceneObject.IsActive = false;
        row.Transform.GetChild(1).SceneObject.DestroyNow();
        Frames(1);
        Assert.Equal(1, sized);
        // Reading the rectangles brings even an inactive row up to date: the child that is left
        // now has the whole width.
        Assert.Equal("0 0 300 20", Places(row));
    }

    sealed class Watcher : Component
    {
        [NotCopied] public Action Resized { get; set; } = () => { };

        protected override void SizeChanged() => Resized();
    }
}
