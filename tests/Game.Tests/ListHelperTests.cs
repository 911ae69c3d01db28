/*
 * Tries the scrolling and layout helpers on a small scene built by hand. Each test gets its own
 * scene with a view and a larger content, adds the component in question and steps the frame loop
 * itself, 1/30 of a second at a time. The scene is static, so it is reset both before and after a
 * test.
 */
using System.Numerics;
using Game;
using Ginkgo;

namespace GameTests;

public sealed class ListHelperTests : IDisposable
{
    readonly FrameLoop loop;
    readonly RectTransform view;

    /// <summary>A view of 300 x 300 with a content of 900 x 900.</summary>
    public ListHelperTests()
    {
        Scene.Reset();
        loop = new();
        var canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        view = (RectTransform)new SceneObject("view", canvas.Transform, hasRect: true).Transform;
        view.Resize(new(300));
        Content = (RectTransform)new SceneObject("content", view, hasRect: true).Transform;
        Content.Resize(new(900));
    }

    RectTransform Content { get; }

    public void Dispose() => Scene.Reset();

    void AddCells(int count)
    {
        for (var i = 0; i < count; i++)
            _ = new SceneObject($"{i}", Content, hasRect: true);
    }

    [Fact]
    public void The_child_nearest_to_the_middle_comes_there_when_a_thrown_list_has_slowed_down()
    {
        AddCells(5);
        var grid = Content.SceneObject.AddComponent<GridLayoutGroup>();
        grid.CellSize = new(200);
        var scroll = view.SceneObject.AddComponent<ScrollRect>();
        scroll.Content = Content;
        var center = view.SceneObject.AddComponent<UIScrollCenterItem>();
        loop.Step(1f / 30);
        // Five cells of 200 make the content 1000 wide. They stand at -400, -200, 0, 200 and 400
        // from its middle, and the content has to move by the opposite to bring one to the middle
        // of the view.
        Assert.Equal(1000, Content.Size.X);

        Content.AnchoredPosition = new(150, 0);
        scroll.Velocity = new(100, 0);
        center.OnEndDrag(null!);
        loop.Step(1f / 30);
        // One step after the release the throw still carries the content on from 150. Only later
        // does it settle at 200, the nearest place with a cell in the middle, which is cell 1.
        Assert.True(Content.AnchoredPosition.X > 150);
        for (var i = 0; i < 90; i++)
            loop.Step(1f / 30);
        Assert.Equal(200, Content.AnchoredPosition.X, .2f);

        center.MoveToChildCenter(4);
        for (var i = 0; i < 90; i++)
            loop.Step(1f / 30);
        Assert.Equal(-400, Content.AnchoredPosition.X, .2f);
    }

    [Fact]
    public void A_slanted_content_moves_sideways_as_it_is_drawn_up()
    {
        var scroll = view.SceneObject.AddComponent<ScrollRectByOffset>();
        scroll.Content = Content;
        // The content can travel 900 - 300 = 600, so 40 / 600 above the half moves it by 40
        // vertically. The .9 for the horizontal has no effect: X follows Y.
        scroll.NormalizedPosition = new(.9f, .5f + 40f / 600);
        Assert.Equal((-40, -40), (MathF.Round(Content.AnchoredPosition.X), MathF.Round(Content.AnchoredPosition.Y)));
    }

    [Fact]
    public void A_drag_goes_on_from_where_code_wants_the_content()
    {
        Content.SceneObject.AddComponent<Image>();
        var scroll = view.SceneObject.AddComponent<UIScrollControlNoLimit>();
        scroll.Content = Content;
        loop.Step(1f / 30);
        var finger = Scene.Current.Screen.Size / 2;
        Scene.Current.Input.Press(finger);
        DragTo(new(30, 0));
        // Moves the content in the middle of a drag, with the finger at 30. The next move goes to
        // 40, so just those 10 are added: -200 + 10 = -190.
        scroll.OnSetStartContentPosition(new(-200, 0));
        DragTo(new(40, 0));
        Assert.Equal(-190, Content.AnchoredPosition.X, .1f);

        void DragTo(Vector2 way)
        {
            Scene.Current.Input.Move(finger + way);
            loop.Step(1f / 30);
        }
    }

    /// <summary>
    /// Each row is shifted by 20 more than its neighbour. A negative offset lets the last row stand
    /// still instead of the first, and alignment to the right turns the direction round.
    /// </summary>
    [Theory]
    [InlineData(20, Alignment.UpperLeft, "0 20 40")]
    [InlineData(-20, Alignment.UpperLeft, "40 20 0")]
    [InlineData(20, Alignment.UpperRight, "0 -20 -40")]
    public void Rows_of_a_sheared_grid_stand_one_further_than_the_other(float offset, Alignment alignment, string shifts)
    {
        AddCells(3);
        var grid = Content.SceneObject.AddComponent<GridLayoutGroupByOffset>();
        grid.Constraint = GridConstraint.FixedColumnCount;
        grid.ConstraintCount = 1;
        grid.ChildAlignment = alignment;
        // Read before itemoffset is set; in a single column all three rows share this X, so the
        // shifts can be measured from it.
        var straight = Content.GetChild(0).LocalPosition.X;
        grid.itemoffset = offset;
        Assert.Equal(shifts, string.Join(' ', Content.Children.ToArray().Select(cell => cell.LocalPosition.X - straight)));
    }
}
