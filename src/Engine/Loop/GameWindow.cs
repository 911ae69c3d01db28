using System.Diagnostics;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The running program: a window, the scene that it shows, and the loop that keeps both going.</summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>After a stall movements go on from where they were, instead of jumping.</summary>
    const float LongestFrame = .1f;

    /// <summary>How much faster than the real one a clock of its own may run.</summary>
    const int MostSpeed = 10;

    const float HiddenFrame = 1f / 30;

    /// <summary>Below so many refreshes a second each one shows a picture of its own: with half of them movement would be jerky.</summary>
    const float SlowScreen = 45;

    /// <summary>Pictures have so many pixels for each design unit.</summary>
    const float ArtScale = 2;

    const int MostHalvings = 3;

    readonly SteppedClock? clock;
    readonly WindowInput input;
    readonly FramePainter painter;
    long lastFrame = Stopwatch.GetTimestamp();
    long lastPicture;
    int frames;
    bool isLeftOut, isTakingInput;

    /// <param name="clock">Driven by the loop, thirty frames a second, for scripted players; without it the game runs in real time.</param>
    public GameWindow(string title, int width, int height, SteppedClock? clock = null)
    {
        this.clock = clock;
        Application.Clock = clock ?? TimeProvider.System;
        Window = new(title, width, height);
        if (clock == null)
            Window.FitScreen();
        Device = new(Window);
        Ginkgo.Device.IsThrifty = clock == null && Ginkgo.Device.Graphics.IsSoftware;
        Loop = new();
        Scene = Scene.Current;
        painter = new(Device);
        input = new(Window, Scene);
        Scene.Screen.Reader = Read;
        Loop.Draw.Add(Draw);
        Window.FollowScreen(clock == null);
        Window.RedrawAsked += ShowWhileHeld;
        FollowSize();
    }

    public Window Window { get; }
    public GraphicsDevice Device { get; }
    public FrameLoop Loop { get; }
    public Scene Scene { get; }

    /// <summary>Draws one frame out of so many. Scripted players look at the scene, and a picture costs more than all the rest.</summary>
    public int DrawsOneOf { get; set; } = 1;

    /// <summary>Without a graphics card a picture stays for so many refreshes of the screen.</summary>
    int RefreshesOfPicture => Window.RefreshRate < SlowScreen ? 1 : 2;

    /// <summary>Runs until the player closes the window or somebody calls <see cref="Application.Quit"/>.</summary>
    public void Run() => RunUntil(Task.Delay(Timeout.Infinite));

    /// <summary>Runs until a task has ended, or the program does.</summary>
    public void RunUntil(Task end)
    {
        while (!end.IsCompleted && !Application.IsQuitting)
        {
            Step();
            KeepPace();
        }
    }

    /// <summary>Takes in what the window reports, then runs and shows one frame.</summary>
    public void Step()
    {
        TakeInput();
        Ginkgo.Device.WatchMemory();
        Speaker.Watch();
        clock?.Advance(TimeSpan.FromSeconds(1d / Time.FramesPerSecond));
        ShowFrame();
    }

    public void Dispose()
    {
        Loop.End();
        painter.Dispose();
        Device.Dispose();
        Window.Dispose();
    }

    void Draw()
    {
        // Frames are never quite even: a picture may go half a refresh early.
        isLeftOut = Ginkgo.Device.IsThrifty && clock == null && !Scene.Screen.IsAwaited
            && Stopwatch.GetElapsedTime(lastPicture, lastFrame).TotalSeconds * Window.RefreshRate < RefreshesOfPicture - .5;
        if (!isLeftOut)
            DrawPicture();
    }

    void DrawPicture()
    {
        lastPicture = lastFrame;
        isLeftOut = false;
        Scene.Screen.IsAwaited = false;
        if (frames++ % DrawsOneOf == 0 && (Window.IsVisible || clock != null))
            painter.Draw(Scene);
    }

    Pixels Read()
    {
        if (isLeftOut)
            DrawPicture();
        return Device.Read();
    }

    void TakeInput()
    {
        while (Window.NextEvent(out var next))
        {
            isTakingInput = true;
            if (next.Type is SDL.SDL_EventType.SDL_EVENT_QUIT)
                Application.Quit();
            if (next.Type is SDL.SDL_EventType.SDL_EVENT_LOW_MEMORY)
                Ginkgo.Device.TellLowMemory();
            if (next.Type is SDL.SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED && !next.adevice.recording)
                Speaker.OpenAgain();
            input.Take(next);
            isTakingInput = false;
        }
    }

    /// <summary>The system keeps the loop waiting while the window is dragged, but asks for pictures.</summary>
    void ShowWhileHeld()
    {
        Scene.Screen.IsAwaited = true;
        if (!isTakingInput && clock == null)
            ShowFrame();
    }

    void ShowFrame()
    {
        var passed = (float)Stopwatch.GetElapsedTime(lastFrame).TotalSeconds;
        lastFrame = Stopwatch.GetTimestamp();
        FollowSize();
        Loop.Step(clock != null ? 1f / Time.FramesPerSecond : MathF.Min(passed, LongestFrame));
        input.FollowCaret();
        Device.Present(isNew: !isLeftOut, isPatient: clock != null);
    }

    void FollowSize()
    {
        var (width, height) = Window.SizeInPixels;
        Scene.Screen.Resize(new(width, height));
        Texture2D.Halvings = (int)Math.Clamp(MathF.Log2(ArtScale / Scene.Screen.Scale), 0, MostHalvings);
    }

    /// <summary>Systems may refuse to wait for the screen, and a hidden window is never waited for.</summary>
    void KeepPace()
    {
        var shown = 1 / (Application.FrameRate > 0 ? Application.FrameRate : Window.RefreshRate);
        var frame = clock != null ? 1f / Time.FramesPerSecond / MostSpeed : Window.IsVisible ? shown : HiddenFrame;
        // A little less than a frame, so that the screen sets the pace wherever it does.
        // A frame without a picture lasts until the next picture is due.
        var (begin, length) = isLeftOut ? (lastPicture, RefreshesOfPicture / Window.RefreshRate) : (lastFrame, frame * .95);
        var end = TimeSpan.FromSeconds(length);
        // A clock of its own counts in frames: there everything happens within one.
        if (clock == null)
            Loop.MainThread.Wait(end - Stopwatch.GetElapsedTime(begin));
        var left = end - Stopwatch.GetElapsedTime(begin);
        if (left > TimeSpan.Zero)
            SDL_DelayPrecise((ulong)left.TotalNanoseconds);
    }
}
