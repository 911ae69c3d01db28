/*
 * Checks a list that shows many items with few cells, which it moves and fills anew while
 * scrolling. Open hands the list a pattern and the Fill callback; Fill writes the item's number
 * into the cell and notes the call. Scroll moves the content and steps one frame, after which Seen
 * tells what stands in the cells and filled tells which were filled for it. Lines are 100 high
 * except in the test of columns.
 */
using System.Numerics;
using Game;
using Ginkgo;

namespace GameTests;

public sealed class LongListTests : IDisposable
{
    readonly FrameLoop loop;
    readonly RectTransform view;
    readonly ScrollRect scroll;
    readonly UIScrollControl list;
    readonly SceneObject pattern;
    /// <summary>
    /// Calls of Fill since the last clearing, as "item in cell", which shows whether a cell was
    /// used again.
    /// </summary>
    readonly List<string> filled = [];

    /// <summary>A view of 200 x 350.</summary>
    public LongListTests()
    {
        Scene.Reset();
        loop = new();
        var canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        view = (RectTransform)new SceneObject("view", canvas.Transform, hasRect: true).Transform;
        view.Resize(new(200, 350));
        scroll = view.SceneObject.AddComponent<ScrollRect>();
        scroll.Content = (RectTransform)new SceneObject("content", view, hasRect: true).Transform;
        // Inactive, so that Seen leaves the pattern out.
        pattern = new("item", scroll.Content, hasRect: true) { IsActive = false };
        list = view.SceneObject.AddComponent<UIScrollControl>();
    }

    float Place => scroll.Content!.AnchoredPosition.Y;

    /// <summary>
    /// Sorted by place, from top to bottom and left to right, because the order of the children
    /// says nothing once cells are used again.
    /// </summary>
    string Seen => string.Join(" ", scroll.Content!.Children.ToArray().Where(cell => cell.SceneObject.IsActive)
        .OrderByDescending(cell => cell.LocalPosition.Y).ThenBy(cell => cell.LocalPosition.X).Select(cell => cell.SceneObject.Template));

    public void Dispose() => Scene.Reset();

    void Open(int count, int inLine = 1, bool isInit = true) => list.OpenControl(pattern, count, 100, inLine, Fill, isInit);

    void Fill(int item, SceneObject cell)
    {
        cell.Template = $"{item}";
        filled.Add($"{item} in {cell.Name}");
    }

    void Scroll(float way)
    {
        filled.Clear();
        scroll.Content!.AnchoredPosition += new Vector2(0, way);
        loop.Step(1f / 30);
    }

    [Fact]
    public void Cells_that_leave_the_view_come_back_with_the_next_items()
    {
        Open(10);
        // Ten lines make 1000. Places are measured between the middles, so the upper end is at
        // (350 - 1000) / 2 = -325.
        Assert.Equal((-325, 1000), (Place, scroll.Content!.Size.Y));
        // A view of 350 touches at most five lines of 100, so five cells are enough.
        Assert.Equal(["0 in cell_1", "1 in cell_2", "2 in cell_3", "3 in cell_4", "4 in cell_5"], filled);

        Scroll(230);
        Assert.Equal(["5 in cell_1", "6 in cell_2"], filled);
        Scroll(40);
        Assert.Empty(filled);
        // Reaches the end, 230 + 40 + 380 = 650. Items 5 and 6 keep their cells and only 7, 8 and
        // 9 are filled; the way back leaves no item in place, so all five are.
        Scroll(380);
        Assert.Equal("5 6 7 8 9", Seen);
        Assert.Equal(3, filled.Count);
        Scroll(-650);
        Assert.Equal("0 1 2 3 4", Seen);
        Assert.Equal(5, filled.Count);
    }

    [Fact]
    public void Code_leads_to_an_item_and_fills_single_ones_anew()
    {
        Open(100);
        filled.Clear();
        list.MoveToIndex(50);
        Assert.Equal("50 51 52 53 54", Seen);
        Assert.Equal([50, 51, 52], Enumerable.Range(0, 100).Where(list.IsInView));
        filled.Clear();
        // Item 51 has a cell and is filled again; 20 has none, so that call does nothing.
        list.RefreshIndex(51);
        list.RefreshIndex(20);
        Assert.Equal("51", filled.Single().Split(' ')[0]);
        list.MoveToIndex(99);
        Assert.Equal("95 96 97 98 99", Seen);
    }

    /// <summary>
    /// With one item more, a list from the top stays where it was scrolled to, while one from the
    /// bottom follows its end, from 5-9 to 6-10.
    /// </summary>
    [Theory]
    [InlineData(ScrollOrientation.TopToDown, "0 1 2 3 4", "3 4 5 6 7")]
    [InlineData(ScrollOrientation.DownToTop, "5 6 7 8 9", "6 7 8 9 10")]
    public void A_list_that_grows_keeps_the_end_at_which_it_begins(ScrollOrientation orientation, string atStart, string later)
    {
        list.startOrientation = orientation;
        Open(10);
        Assert.Equal(atStart, Seen);
        if (orientation == ScrollOrientation.TopToDown)
            Scroll(300);
        Open(11, isInit: false);
        Assert.Equal(later, Seen);
    }

    [Fact]
    public void Lists_shrink_with_their_items_and_grow_with_the_window()
    {
        Open(30, inLine: 3);
        Scroll(600);
        Assert.Equal("15 16 17 18 19 20 21 22 23 24 25 26 27 28 29", Seen);
        Open(2, inLine: 3, isInit: false);
        Assert.Equal("0 1", Seen);
        // One line needs only 100, but the content doesn't get smaller than the view.
        Assert.Equal(350, scroll.Content!.Size.Y);
        Open(0);
        Assert.Equal("", Seen);

        Open(20);
        Scroll(500);
        view.Resize(new(200, 650));
        loop.Step(1f / 30);
        // A view of 650 needs eight cells instead of five, and the new ones go on below while item
        // 5 stays first.
        Assert.Equal("5 6 7 8 9 10 11 12", Seen);
    }

    [Fact]
    public void A_view_of_whole_lines_ends_with_one_in_windows_of_all_sizes()
    {
        var viewport = (RectTransform)new SceneObject("viewport", view, hasRect: true).Transform;
        viewport.Fill();
        scroll.Content!.SetParent(viewport);
        (scroll.Viewport, list.WholeLines) = (viewport, true);
        Open(10);
        // The viewport is cut to whole lines, 350 to 300, while 400 fits as it is. The size of the
        // window is still read from the view around it.
        Assert.Equal(300, viewport.Size.Y);
        view.Resize(new(200, 400));
        loop.Step(1f / 30);
        Assert.Equal(400, viewport.Size.Y);
        list.MoveToIndex(9);
        Assert.Equal("5 6 7 8 9", Seen);
    }

    [Fact]
    public void A_wider_window_shows_more_columns_and_fills_the_last_line()
    {
        ((RectTransform)pattern.Transform).Resize(new(60, 90));
        list.Columns = 2;
        list.Spacing = 10;
        list.AddsColumns = true;
        list.FillsLines = true;
        list.Open(4, Fill);
        // A column takes 60 + 10, so 200 has room for three. Four items then need two lines, and
        // the second is filled up with 4 and 5, which lie beyond the count.
        Assert.Equal("0 1 2 3 4 5", Seen);
        view.Resize(new(280, 350));
        loop.Step(1f / 30);
        Assert.Equal("0 1 2 3", Seen);
        // There is room for one column only, but Columns is the least: four items stand in two
        // lines of two, hence two cells on the right.
        view.Resize(new(80, 350));
        loop.Step(1f / 30);
        Assert.Equal("0 1 2 3", Seen);
        Assert.Equal(2, scroll.Content!.Children.ToArray().Count(cell => cell.LocalPosition.X > 0));
    }

    [Fact]
    public void Ten_thousand_items_scroll_without_a_new_object()
    {
        // A callback that does nothing, since Fill would create strings of its own and spoil the
        // measurement.
        list.OpenControl(pattern, 10_000, 100, 1, static (_, _) => { });
        // Lets whatever is created only once come into being before the memory is measured.
        for (var i = 0; i < 20; i++)
            Scroll(130);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 500; i++)
            Scroll(130);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
