/*
 * Checks that a window in thrifty mode skips pictures it has no time for, yet draws when one is
 * needed. The constructor opens a small window with one camera and an image over the whole canvas,
 * and counts in pictures how often the camera finishes. Tests drive it with game.Step.
 */
using System.Diagnostics;
using SDL;

namespace Ginkgo.Tests;

/// <summary>A window for a player without a graphics card.</summary>
[Collection("windows")]
public sealed class ThriftTests : IDisposable
{
    readonly GameWindow game;
    readonly Image ground;
    int pictures;

    public ThriftTests()
    {
        // The hint has to be set before the window is created, as SDL reads it when its video part
        // starts.
        if (OperatingSystem.IsLinux())
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Scene.Reset();
        game = new("test", 320, 180);
        Device.IsThrifty = true;
        new SceneObject("camera").AddComponent<Camera>().Finished += () => pictures++;
        var canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        ground = new SceneObject("ground", canvas.Transform, hasRect: true).AddComponent<Image>();
        ground.RectTransform.Resize(new(1280, 720));
    }

    public void Dispose()
    {
        game.Dispose();
        // The setting is static and would otherwise reach the tests that follow.
        Device.IsThrifty = false;
    }

    [Fact]
    public void Pictures_are_drawn_when_it_is_time_and_when_the_window_changes()
    {
        const int Frames = 100;
        var begin = Stopwatch.GetTimestamp();
        for (var i = 0; i < Frames; i++)
            game.Step();
        // A slow machine has time for all of them.
        Assert.InRange(pictures, 1, Frames / 2 + Stopwatch.GetElapsedTime(begin).TotalSeconds * game.Window.RefreshRate);

        pictures = 0;
        game.Window.Resize(400, 225);
        game.Step();
        Assert.NotEqual(0, pictures);
    }

    [Fact]
    public void Whoever_reads_the_picture_gets_one_that_has_just_been_drawn()
    {
        uint seen = 0;
        // Reads the first pixel, which the image covers. A step that skipped its picture would
        // still show the colour before.
        game.Loop.Draw.Add(() => seen = BitConverter.ToUInt32(game.Scene.Screen.Read().Bytes));
        foreach (var color in new[] { "#FF0000", "#00FF00", "#0000FF", "#FFFFFF" }.Select(Color.Parse))
        {
            ground.Color = color;
            game.Step();
            Assert.Equal(color, Color.Unpack(seen));
        }
    }
}
