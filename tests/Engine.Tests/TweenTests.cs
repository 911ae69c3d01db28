/*
 * Checks the timing of movements, the order of their callbacks and how they end. Every test starts
 * movements on card or on further objects and lets time pass with Frames, which takes a number of
 * frames and, if wanted, the seconds of each. Callbacks write into told, so its content shows what
 * ran and in which order. A movement's first frame only puts it at its start, which is why many
 * tests begin with a single frame.
 */
using System.Numerics;

namespace Ginkgo.Tests;

public class TweenTests : SceneTest
{
    readonly Transform card;
    readonly List<string> told = [];

    public TweenTests() => card = new SceneObject("Card").Transform;

    [Fact]
    public void A_row_keeps_its_time_whatever_the_frames()
    {
        card.LocalMoveTo(new(100, 0, 0), .5f).Eased(Easing.Linear).OnEnd(() => told.Add("there"))
            .Then(card.Pause(.25f))
            .Then(card.LocalMoveTo(Vector3.Zero, .5f).Eased(Easing.Linear).OnStart(() => told.Add("back")));
        Frames(1);
        Assert.Equal(0, card.LocalPosition.X);
        Frames(1, .4f);
        Assert.Equal(80, card.LocalPosition.X, 2);
        Frames(1, .2f);
        Assert.Equal(100, card.LocalPosition.X);
        Assert.Equal(["there"], told);
        // At .6 seconds the pause is .1 old. This frame leads to .85, and the pause ended at .75,
        // so the way back has already had .1 of its .5 seconds: 100 - 20 = 80. Time left over
        // passes on to the next in the row.
        Frames(1, .25f);
        Assert.Equal(["there", "back"], told);
        Assert.Equal(80, card.LocalPosition.X, 2);
        Frames(1, 9);
        Assert.Equal(0, card.LocalPosition.X);
    }

    [Fact]
    public void What_is_stopped_stays_where_it_is_and_tells_nothing()
    {
        card.ScaleTo(3, 1).Eased(Easing.Linear).OnEnd(() => told.Add("large")).Then(card.ScaleTo(1, 1).OnStart(() => told.Add("small")));
        Frames(1);
        Frames(1, .5f);
        // Halfway from 1 to 3 the scale is 2. Stopping drops the rest of the row too, so neither
        // callback may run in the five seconds that follow.
        card.SceneObject.StopTweens();
        Frames(5, 1);
        Assert.Equal(new Vector3(2), card.LocalScale);
        Assert.Empty(told);
    }

    [Fact]
    public void Movements_end_with_their_object_and_with_a_fault()
    {
        var other = new SceneObject("Other").Transform;
        other.LocalMoveTo(Vector3.One, .1f).OnEnd(() => told.Add("other"));
        // The callback throws on its first call. The fault may not leave the frame, and the
        // movement is dropped, so ten frames note it just once.
        card.Change(0, 1, 1, _ => { told.Add("fault"); throw new InvalidOperationException("a fault in a movement"); });
        other.SceneObject.Destroy();
        Frames(10);
        Assert.Equal(["fault"], told);
    }

    [Fact]
    public void Only_real_time_goes_on_while_the_scene_stands_still()
    {
        // At scale 0 the scene's time stands still, and only the movement marked InRealTime gets
        // ahead.
        Scene.Current.Time.Scale = 0;
        card.LocalMoveTo(new(100, 0, 0), 1).InRealTime();
        var other = new SceneObject("Other").Transform;
        other.LocalMoveTo(new(100, 0, 0), 1);
        Frames(40);
        Assert.Equal((100, 0), (card.LocalPosition.X, other.LocalPosition.X));
    }

    /// <summary>Otherwise a window that pops in would flash at its full size first.</summary>
    [Fact]
    public void What_the_end_of_a_movement_begins_stands_at_its_start_in_the_same_frame()
    {
        var window = new SceneObject("Window").Transform;
        card.Pause(.1f).OnEnd(() => window.Change(.5f, 1, 1, scale => window.LocalScale = new(scale)).OnStart(() => told.Add("opens")));
        Frames(1);
        Frames(1, .2f);
        Assert.Equal(["opens"], told);
        // The frame ran .1 past the end of the pause, but a movement begun in a callback doesn't
        // get that rest: it stands exactly at .5.
        Assert.Equal(new Vector3(.5f), window.LocalScale);
    }

    [Fact]
    public void Turns_count_and_paths_lead_through_their_points()
    {
        card.LocalEulerAngles = new(0, 350, 0);
        // From 350 to 710 is one whole turn. Halfway it stands at 530, which reads as 170; the
        // shortest way would be no turn at all.
        card.LocalTurnTo(new(0, 710, 0), 1).Eased(Easing.Linear);
        card.LocalMoveAlong([new(10, 0, 0), new(10, 10, 0), new(0, 10, 0)], 3).Eased(Easing.Linear);
        Frames(1);
        Frames(1, .5f);
        Assert.Equal(170, card.LocalEulerAngles.Y, 2);
        var nearest = float.MaxValue;
        for (var i = 0; i < 80; i++)
        {
            Frames(1);
            // Frames may fall just before and after the corner, so the smallest distance is taken
            // and a little is allowed.
            nearest = MathF.Min(nearest, Vector3.Distance(card.LocalPosition, new(10, 10, 0)));
        }
        Assert.InRange(nearest, 0, .3f);
        Assert.Equal(new(0, 10, 0), card.LocalPosition);
    }

    [Fact]
    public void Eases_begin_at_nothing_and_end_with_everything()
    {
        foreach (var easing in Enum.GetValues<Easing>())
        {
            Assert.Equal(0, easing.At(0));
            // Just inside both ends the value must be close to that at the end, so an ease can't
            // jump there.
            Assert.Equal(0, easing.At(.0001f), .01f);
            Assert.Equal(1, easing.At(.9999f), .01f);
            Assert.Equal(1, easing.At(1));
        }
        // The usual elastic curve at .135: 2^-1.35 is about .392, times sin(.6 · 2π / 3), about
        // .951, plus 1.
        Assert.Equal(1.373f, Easing.OutElastic.At(.135f), .001f);
    }
}
