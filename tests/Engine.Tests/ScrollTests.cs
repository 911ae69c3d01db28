/*
 * Checks scrolling by finger, wheel, scrollbar and code, and the slider and event trigger that
 * share its input. The constructor builds one vertical list that the tests drag, resize or fill
 * with inner lists, stepping frames so that inertia, springing back and reports can happen.
 * Dragging up raises the content's Y and lowers the normalized position, which is 1 at the upper
 * end. With 1000 units of content in a view of 300, the free way is 700, on which most expected
 * numbers rest.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class ScrollTests : CanvasTest
{
    readonly ScrollRect scroll;
    readonly RectTransform content;
    readonly List<float> heard = [];

    /// <summary>A view of 200 x 300 in the middle of the window, and in it a content of 200 x 1000, at its upper end.</summary>
    public ScrollTests()
    {
        scroll = Place("scroll", new(640, 360), new(200, 300)).AddComponent<ScrollRect>();
        // The centre at 10 puts the upper edge at 510, the same as that of the view (360 + 150).
        content = (RectTransform)Place("content", new(640, 10), new(200, 1000), scroll.Transform).Transform;
        scroll.Content = content;
        scroll.Horizontal = false;
        // Lets the list settle before the listener is added, so that heard starts empty.
        Frames(1);
        scroll.OnValueChanged.Add(position => heard.Add(position.Y));
    }

    /// <summary>
    /// Leaves the finger down; the caller releases it. A frame after each move gives the list time
    /// in which to measure its velocity.
    /// </summary>
    void Drag(float from, float to, int steps = 5)
    {
        Input.Press(new(640, from));
        for (var i = 1; i <= steps; i++)
        {
            Input.Move(new(640, float.Lerp(from, to, i / (float)steps)));
            Frames(1);
        }
    }

    [Fact]
    public void A_dragged_content_runs_out_springs_back_from_its_end_and_stops_under_a_finger()
    {
        Assert.Equal(1, scroll.NormalizedPosition.Y, 4);
        Drag(300, 400);
        Assert.True(scroll.Velocity.Y > 100);
        Input.Release(new(640, 400));
        var released = content.LocalPosition.Y;
        Frames(5);
        // Nobody touches the list during these five frames, so the further way comes from inertia.
        Assert.True(content.LocalPosition.Y > released + 20);

        Input.Press(new(640, 400));
        Frames(1);
        Assert.Equal(Vector2.Zero, scroll.Velocity);
        Input.Release(new(640, 400));

        scroll.NormalizedPosition = new(0, 1);
        Drag(400, 200);
        var pulled = scroll.NormalizedPosition.Y;
        // A content that followed fully would stand at 1 + 200 / 700, about 1.29. The upper bound
        // shows that it resists beyond its end.
        Assert.InRange(pulled, 1.02f, 1.25f);
        Input.Release(new(640, 200));
        Frames(60);
        Assert.Equal(1, scroll.NormalizedPosition.Y, 3);
    }

    [Fact]
    public void Code_moves_the_content_in_the_midst_of_a_drag()
    {
        Drag(300, 350);
        content.AnchoredPosition = content.AnchoredPosition with { Y = 0 };
        Input.Move(new(640, 360));
        // The finger moved 10 since its last position, and that is added to the Y set by code.
        // Counting from the press would undo the code's change.
        Assert.Equal(10, content.AnchoredPosition.Y, 3);
    }

    [Fact]
    public void A_held_content_follows_one_finger_and_no_wheel()
    {
        Drag(300, 350);
        var before = content.AnchoredPosition.Y;
        // The second finger has the id 1. Neither its move nor the wheel may shift what the first
        // one holds.
        Input.Press(new(640, 400), 1);
        Input.Move(new(640, 450), 1);
        Input.Scroll(new(0, -2));
        Frames(1);
        Assert.Equal(before, content.AnchoredPosition.Y, 3);
        Input.Release(new(640, 450), 1);
        Input.Move(new(640, 360));
        Assert.Equal(before + 10, content.AnchoredPosition.Y, 3);
        // Holding still for a second lets the velocity die away, so the release mustn't send the
        // content drifting.
        Frames(30);
        Input.Release(new(640, 360));
        Frames(30);
        Assert.Equal(before + 10, content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void Everybody_hears_once_a_frame_of_a_new_position_whoever_moved_the_content()
    {
        scroll.NormalizedPosition = new(0, .5f);
        content.AnchoredPosition += new Vector2(0, 7);
        Frames(3);
        // Two changes in one frame give one report: 7 of 700 units is .01, and moving up lowers .5
        // to .49. The later frames bring no news.
        Assert.Equal([.49f], heard);
        content.ResizeHeight(300);
        Frames(1);
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void The_wheel_moves_as_far_as_it_is_turned_and_leaves_a_list_that_fits_to_the_one_around_it()
    {
        var inner = Place("inner", new(640, 360), new(100, 100), content).AddComponent<ScrollRect>();
        // At 50 units in a view of 100 this content has nowhere to go, so the wheel is left to the
        // outer list.
        inner.Content = (RectTransform)Place("short", new(640, 360), new(100, 50), inner.Transform).Transform;
        var before = content.AnchoredPosition.Y;
        Input.Move(new(640, 360));
        Input.Scroll(new(0, -2));
        Frames(30);
        Assert.Equal(before + 2 * scroll.WheelStep, content.AnchoredPosition.Y, 1);
        // Far more than the way back, so the content must stop at its upper end.
        Input.Scroll(new(0, 100));
        Frames(30);
        Assert.Equal(before, content.AnchoredPosition.Y, 1);
    }

    [Fact]
    public void A_list_of_lines_rests_after_whole_ones_also_at_its_end()
    {
        scroll.Line = 80;
        var before = content.AnchoredPosition.Y;
        Drag(300, 350);
        Input.Release(new(640, 350));
        Frames(120);
        var scrolled = content.AnchoredPosition.Y - before;
        Assert.True(scrolled > 0);
        Assert.Equal(0, scrolled / 80 % 1, 3);
        Input.Scroll(new(0, -100));
        Frames(60);
        // The free way of 700 is 8.75 lines of 80, so the end is moved on to 9 whole lines, or
        // 720.
        Assert.Equal(720, content.AnchoredPosition.Y - before, 1);
    }

    [Theory]
    [InlineData(0, 60, false)]
    [InlineData(60, 0, true)]
    public void Of_two_lists_one_in_the_other_that_one_moves_which_goes_the_way_of_the_drag(float right, float up, bool movesInner)
    {
        var inner = Place("inner", new(640, 360), new(100, 100), content).AddComponent<ScrollRect>();
        // Its left edge lies at 590, the same as that of the inner view, so the drag to the right
        // pulls it beyond its end, which still counts as movement.
        inner.Content = (RectTransform)Place("wide", new(740, 360), new(300, 100), inner.Transform).Transform;
        inner.Vertical = false;
        var clicks = 0;
        Place("cell", new(640, 360), new(50, 50), inner.Content).AddComponent<Button>().OnClick.Add(() => clicks++);
        var (before, innerBefore) = (content.AnchoredPosition, inner.Content.AnchoredPosition);

        Input.Press(new(640, 360));
        Input.Move(new(640 + right / 2, 360 + up / 2));
        Input.Move(new(640 + right, 360 + up));
        Input.Release(new(640 + right, 360 + up));
        Assert.Equal(movesInner, inner.Content.AnchoredPosition != innerBefore);
        Assert.Equal(!movesInner, content.AnchoredPosition != before);
        // The drag begins on the button, but whichever list takes it, no click may follow.
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_bar_moves_the_content_and_hides_when_all_of_it_fits()
    {
        var way = Place("way", new(800, 360), new(10, 300));
        var bar = way.AddComponent<Scrollbar>();
        (bar.Axis, bar.IsReversed) = (Axis.Vertical, true);
        bar.Handle = (RectTransform)Place("handle", new(800, 360), new(10, 0), way.Transform).Transform;
        scroll.VerticalScrollbar = bar;
        content.ResizeHeight(1200);
        Frames(1);
        // The view shows 300 of 1200 units, a quarter, so the handle takes 75 of the bar's 300.
        Assert.Equal(.25f, bar.Size);
        Assert.Equal(75, bar.Handle.Size.Y, 3);

        scroll.NormalizedPosition = new(0, 1);
        Frames(1);
        Input.Press(new(800, 509));
        // The handle can travel 300 - 75 = 225 units, so this takes it from the upper end to the
        // lower one.
        Input.Move(new(800, 509 - 225));
        Input.Release(new(800, 509 - 225));
        Frames(1);
        Assert.Equal(0, scroll.NormalizedPosition.Y, 3);

        content.ResizeHeight(250);
        Frames(1);
        Assert.False(way.IsActive);
    }

    [Fact]
    public void A_slider_keeps_to_its_steps_and_tells_each_value_once()
    {
        var way = Place("slider", new(300, 100), new(200, 20));
        var slider = way.AddComponent<Slider>();
        slider.Handle = (RectTransform)Place("knob", new(300, 100), new(20), way.Transform).Transform;
        slider.Handle.SizeDelta = new(20);
        slider.OnValueChanged.Add(heard.Add);
        (slider.MaxValue, slider.Step) = (10, 1);
        // Sets the start in the middle without a report, so heard holds only what the pointer
        // causes.
        slider.SetSilently(5);

        Input.Press(new(307, 100));
        Input.Move(new(309, 100));
        Input.Move(new(329, 100));
        Input.Move(new(900, 100));
        Input.Release(new(900, 100));
        Click(new(201, 100));
        // The small moves round back to 5 and tell nothing. At 329 the value is 6, far outside it
        // stops at 10, and the click near the left end gives 0.
        Assert.Equal([6, 10, 0], heard);
        slider.Value = 99;
        // The 99 is limited to 10 before it is told.
        Assert.Equal([6, 10, 0, 10], heard);
    }

    [Fact]
    public void A_trigger_takes_what_it_has_entries_for_and_leaves_drags_to_the_list()
    {
        var cell = Place("cell", new(640, 360), new(100, 100), content);
        var trigger = cell.AddComponent<EventTrigger>();
        trigger.Add(EventTriggerType.PointerUp, _ => heard.Add(-1));
        Drag(360, 400);
        Input.Release(new(640, 400));
        // The list's own positions land in heard as well, so only the presence of -1 is checked.
        Assert.Contains(-1, heard);
        // The trigger has no entry for drags, so the 40 units reach the list: 1 - 40 / 700 is
        // about .94.
        Assert.True(scroll.NormalizedPosition.Y < .99f);
    }
}
