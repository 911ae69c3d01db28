/*
 * Checks how system events reach the scene by pushing SDL events into the queue of an open window.
 * Push only queues an event; game.Step then handles all that wait, in their order, so the results
 * are checked after a step. The constructor builds a canvas with one input field, and Compose and
 * PressEnter make the events that several tests share.
 */
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ginkgo.Tests;

/// <summary>A real window, on Linux without a display, in which events are pushed as the system would.</summary>
[Collection("windows")]
public sealed unsafe class WindowTests : IDisposable
{
    readonly GameWindow game;
    readonly Canvas canvas;
    readonly InputField field;
    /// <summary>
    /// SDL's text events carry only a pointer to these UTF-8 bytes, so they must live until the
    /// step that reads them. Dispose frees them.
    /// </summary>
    readonly nint word = Marshal.StringToCoTaskMemUTF8("你好");

    public WindowTests()
    {
        if (OperatingSystem.IsLinux())
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Scene.Reset();
        // The canvas is 1280 x 720 units on 640 x 360 pixels. A field 200 right of and 100 above
        // the middle therefore lies at pixel (320 + 100, 180 - 50), where the test clicks.
        game = new("test", 640, 360, new SteppedClock(DateTimeOffset.UnixEpoch));
        canvas = new SceneObject("canvas", null, hasRect: true).AddComponent<Canvas>();
        field = new SceneObject("field", canvas.Transform, hasRect: true).AddComponent<InputField>();
        field.TextComponent = field.SceneObject.AddComponent<Text>();
        field.RectTransform.AnchoredPosition = new(200, 100);
    }

    public void Dispose()
    {
        game.Dispose();
        Marshal.FreeCoTaskMem(word);
    }

    [Fact]
    public void A_composed_word_that_the_system_reports_arrives_in_the_field_that_was_clicked()
    {
        game.Step();
        Assert.False(SDL_TextInputActive(game.Window.Handle));

        Push(new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, button = 1, x = 420, y = 130 } });
        Push(new() { button = new() { type = SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, button = 1, x = 420, y = 130 } });
        game.Step();
        Assert.True(SDL_TextInputActive(game.Window.Handle));

        Compose();
        // This Enter belongs to the word being composed and may not end the editing. Only the
        // second, after the final text has arrived, does so and switches the system's text input
        // off.
        PressEnter();
        Push(new() { text = new() { type = SDL_EventType.SDL_EVENT_TEXT_INPUT, text = (byte*)word } });
        PressEnter();
        game.Step();
        Assert.Equal("你好", field.Content);
        Assert.False(SDL_TextInputActive(game.Window.Handle));
    }

    [Fact]
    public void A_click_that_the_system_tells_twice_counts_once()
    {
        var button = new SceneObject("button", canvas.Transform, hasRect: true).AddComponent<Button>();
        button.SceneObject.AddComponent<Image>();
        var clicks = 0;
        button.OnClick.Add(() => clicks++);
        game.Step();

        // The second click comes 1 ms after the first at the same place and is dropped. The third
        // is as quick but 2 pixels away, and the fourth is at the same place but 78 ms later, so
        // both count: 3 in all.
        foreach (var (milliseconds, x) in new[] { (100, 320), (101, 320), (102, 322), (180, 322) })
        {
            // SDL counts time stamps in nanoseconds, hence the factor of a million.
            var click = new SDL_MouseButtonEvent { button = 1, x = x, y = 180, timestamp = (ulong)milliseconds * 1_000_000 };
            foreach (var type in new[] { SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP })
                Push(new() { button = click with { type = type } });
        }
        game.Step();
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void Who_changes_to_another_window_keeps_the_word_that_was_being_composed()
    {
        field.Focus();
        Compose();
        // The composed word becomes content, as with a click elsewhere, but the field keeps the
        // focus within the scene.
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        game.Step();
        Assert.Equal("你好", field.Content);
        Assert.True(field.IsFocused);
    }

    [Fact]
    public void Enter_that_is_held_down_sends_once()
    {
        var sent = 0;
        field.OnSubmit.Add(_ =>
        {
            sent++;
            // The field takes the focus back at once, so the repeated key does reach it and has to
            // be ignored there.
            field.Focus();
        });
        field.Focus();
        PressEnter();
        PressEnter(repeat: true);
        game.Step();
        Assert.Equal(1, sent);
    }

    [Fact]
    public void Everybody_hears_that_memory_runs_short()
    {
        var heard = 0;
        // Kept in a variable so that the same delegate can be removed: the event is static and
        // would hold on to it beyond this test.
        Action hear = () => heard++;
        Device.LowMemory += hear;
        Push(new() { type = (uint)SDL_EventType.SDL_EVENT_LOW_MEMORY });
        game.Step();
        Device.LowMemory -= hear;
        Assert.Equal(1, heard);
    }

    [Fact]
    public void A_window_that_is_larger_than_the_screen_is_made_to_fit()
    {
        var screen = Device.Resolution.Width;
        game.Window.Resize(screen * 2, 360);
        game.Window.FitScreen();
        // Where it has rims, it is a little smaller.
        Assert.InRange(game.Window.Size.Width, screen / 2, screen);
    }

    void Compose() => Push(new() { edit = new() { type = SDL_EventType.SDL_EVENT_TEXT_EDITING, text = (byte*)word, start = 1 } });

    static void PressEnter(bool repeat = false) =>
        Push(new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = SDL_Keycode.SDLK_RETURN, repeat = repeat } });

    /// <summary>
    /// SDL copies the event into its queue, so the address of the parameter is enough. What the
    /// event itself points to isn't copied.
    /// </summary>
    static void Push(SDL_Event pushed) => SDL_PushEvent(&pushed);
}
