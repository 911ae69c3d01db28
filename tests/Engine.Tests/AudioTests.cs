/*
 * Tests when an AudioSource plays, pauses, repeats and stops while Frames moves the time on. A
 * frame lasts 1/30 second here and the clip one second. The tests therefore look after 29 frames
 * and again after 31, and keep away from the exact end at 30, where rounding could decide.
 */
namespace Ginkgo.Tests;

public class AudioTests : SceneTest
{
    readonly AudioClip second = new("Second", ClipFormat.Write(new(IsOpus: false, ClipFormat.Rate, 0, 1), new short[ClipFormat.Rate * 2]));
    readonly AudioSource source;

    public AudioTests() => source = new SceneObject("Seat").AddComponent<AudioSource>();

    [Fact]
    public void A_sound_lasts_as_long_as_its_clip()
    {
        source.Clip = second;
        source.Play();
        Frames(29);
        Assert.True(source.IsPlaying);
        Assert.Equal(29 / 30f, source.Time, 3);
        Frames(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_pause_takes_no_time_from_a_sound()
    {
        source.Clip = second;
        source.Play();
        source.Pause();
        source.UnPause();
        Frames(15);
        source.Pause();
        Frames(60);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.5f, source.Time, 3);

        source.UnPause();
        // With the 15 frames before the pause these make 29; the 60 in between don't count.
        Frames(14);
        Assert.True(source.IsPlaying);
        Frames(2);
        // A place in the middle would mean that it is paused once more.
        Assert.Equal((false, 0), (source.IsPlaying, source.Time));
    }

    [Fact]
    public void A_loop_that_is_let_go_ends_with_its_round()
    {
        source.Clip = second;
        source.Loop = true;
        source.Play();
        // 75 frames are two and a half rounds. The third ends at 90, so 14 more are still inside
        // it and the next 2 go past its end.
        Frames(75);
        Assert.Equal(0.5f, source.Time, 3);
        source.Loop = false;
        Frames(14);
        Assert.True(source.IsPlaying);
        Frames(2);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_template_plays_when_its_copy_is_seen_and_stops_when_it_is_hidden()
    {
        var template = SceneObject.MakeAsleep("Bell");
        var bell = template.AddComponent<AudioSource>();
        (bell.Clip, bell.PlayOnAwake) = (second, true);
        var copy = template.Clone();
        var played = copy.GetComponent<AudioSource>()!;

        // The template sleeps, so PlayOnAwake takes effect only in the clone.
        Assert.False(bell.IsPlaying);
        Assert.True(played.IsPlaying);
        copy.IsActive = false;
        Assert.False(played.IsPlaying);
        copy.IsActive = true;
        Assert.True(played.IsPlaying);
    }
}
