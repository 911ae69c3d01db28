/*
 * Tests how SkeletonImage, Animator and Timeline move a transform by their clips. The player sits
 * on the root, and the clips name its child, the hand. The hand's height tells how far a clip has
 * come: each lasts one second, so 7.5 on the way from 0 to 10 means three quarters. Frames takes a
 * number of frames and the seconds that each one lasts.
 */
namespace Ginkgo.Tests;

public class ClipTests : SceneTest
{
    readonly SceneObject root;
    readonly Transform hand;

    public ClipTests()
    {
        root = new SceneObject("Root");
        hand = new SceneObject("Hand", root.Transform).Transform;
    }

    /// <summary>A clip of one second that leads the hand from one height to another.</summary>
    static AnimationClip Clip(string name, float from, float to, bool loops = false) =>
        new(name, 1, loops, [new("Hand", ClipValue.Position, [0, 1], [new(0, from, 0, 0), new(0, to, 0, 0)])]);

    [Fact]
    public void A_skeletal_picture_plays_one_clip_behind_the_other()
    {
        var picture = root.AddComponent<SkeletonImage>();
        picture.Clips = [Clip("loop1", 0, 10), Clip("loop2", 10, 20)];
        picture.Play("loop1", loops: false);
        picture.Queue("loop2", loops: true);
        Frames(3, .25f);
        Assert.Equal(7.5f, hand.LocalPosition.Y, 3);
        // Now 1.25 seconds have passed. loop1 ended after one, and loop2 gets the quarter that is
        // left over: 10 + 2.5.
        Frames(2, .25f);
        Assert.Equal(12.5f, hand.LocalPosition.Y, 3);
        Frames(4, .25f);
        Assert.Equal(12.5f, hand.LocalPosition.Y, 3);

        picture.IsFrozen = true;
        Frames(4, .25f);
        Assert.Equal(12.5f, hand.LocalPosition.Y, 3);
        picture.IsFrozen = false;
        // An unknown name doesn't throw: the hand stands at 0, and ClipLength still gives 1.
        picture.Play("loop_nobody_drew", loops: true);
        Assert.Equal(0, hand.LocalPosition.Y);
        Assert.Equal(1, picture.ClipLength);
    }

    [Fact]
    public void An_animator_leads_from_clip_to_clip_and_begins_anew_when_it_is_seen_again()
    {
        var animator = root.AddComponent<Animator>();
        animator.Clips = [Clip("Idle", 0, 0, loops: true), Clip("Jump", 100, 100)];
        animator.Opening = "Idle";
        animator.Play("Idle");
        animator.CrossFade("Jump", .5f);
        // Half of the fade is over, so the heights 0 and 100 count equally.
        Frames(1, .25f);
        Assert.Equal(50, hand.LocalPosition.Y, 3);
        Frames(1, .5f);
        Assert.Equal(100, hand.LocalPosition.Y, 3);
        // Jump has been running since the fade began, not since it ended: .25 + .5 of its one
        // second.
        Assert.Equal(("Jump", .75f), (animator.State.Name, animator.State.Share));

        root.IsActive = false;
        root.IsActive = true;
        Assert.Equal("Idle", animator.State.Name);
        animator.SetTrigger("Jump");
        Frames(1);
        Assert.Equal("Jump", animator.State.Name);
    }

    [Fact]
    public void Figures_and_pictures_keep_their_pace_in_a_game_that_stays_open_for_weeks()
    {
        var figure = root.AddComponent<Animator>();
        var picture = root.AddComponent<SkeletonImage>();
        figure.Clips = picture.Clips = [Clip("Idle", 0, 10, loops: true)];
        figure.Play("Idle");
        Assert.Equal(5, HeightAfterWeeks(), 3);
        // Both players would move the same hand, so the figure has to go before the picture plays.
        figure.Destroy();
        picture.Play("Idle", loops: true);
        Assert.Equal(5, HeightAfterWeeks(), 3);

        float HeightAfterWeeks()
        {
            // Two million seconds are whole rounds, so the half second that follows must lead to
            // 5. A float of that size has steps of 1/8 and would swallow each added 1/60, so a
            // plain sum of seconds in a float would fail here.
            Frames(1, 2_000_000);
            Frames(30, 1f / 60);
            return hand.LocalPosition.Y;
        }
    }

    [Fact]
    public void A_timeline_is_led_by_hand_and_then_runs_by_itself()
    {
        var timeline = root.AddComponent<Timeline>();
        timeline.Clips = [Clip("Open", 0, 10)];
        timeline.Time = .3f;
        timeline.Evaluate();
        Assert.Equal(3, hand.LocalPosition.Y, 3);
        Frames(5);
        Assert.Equal(3, hand.LocalPosition.Y, 3);

        timeline.Play();
        Frames(1, .2f);
        Assert.Equal(5, hand.LocalPosition.Y, 3);
        // .5 + .6 goes beyond the end: the hand stays at 10 and playing ends by itself. Only Stop
        // takes the hand back to 0.
        Frames(1, .6f);
        Assert.Equal((false, 10), (timeline.IsPlaying, hand.LocalPosition.Y));
        timeline.Stop();
        Assert.Equal(0, hand.LocalPosition.Y);
    }
}
