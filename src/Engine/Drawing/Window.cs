using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The one window of the program with its OpenGL context. Hands on what the system reports, as it comes.</summary>
public sealed unsafe class Window : IDisposable
{
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;

    /// <summary>
    /// The system wants a new picture while it holds the event loop, as some do while a window is dragged or resized.
    /// Whoever runs the loop steps and draws here, or the game stands still meanwhile.
    /// </summary>
    public event Action? RedrawAsked;

    /// <param name="isHidden">For a program that only wants the graphics card; on Linux it works without any display.</param>
    public Window(string title, int width, int height, bool isHidden = false)
    {
        // The click that brings the window to the front counts: two of them may lie side by side.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        // Fields show the word that is being composed. Else the input method would, and keep it when somebody clicks elsewhere.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetAppMetadata(Application.Name, Application.Version, Application.Identifier);
        if (!(isHidden && InitOffscreen()) && !SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new PlatformNotSupportedException($"No display: {SDL_GetError()}");

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);

        const SDL_WindowFlags Flags = SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE |
            SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        window = SDL_CreateWindow(title, width, height, isHidden ? Flags | SDL_WindowFlags.SDL_WINDOW_HIDDEN : Flags);
        if (window is null)
            throw new PlatformNotSupportedException($"No window: {SDL_GetError()}");
        context = SDL_GL_CreateContext(window);
        if (context is null)
            throw GraphicsLimits.TooLow(SDL_GetError() ?? "");

        Current = this;
        SDL_AddEventWatch(&WatchEvents, 0);
    }

    /// <summary>Other systems take this driver, too, but make no window with it: there a hidden one has to do.</summary>
    static bool InitOffscreen()
    {
        if (!OperatingSystem.IsLinux())
            return false;
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        if (SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return true;
        SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        return false;
    }

    /// <summary>The window while there is one.</summary>
    public static Window? Current { get; private set; }

    /// <summary>The size in the units in which the system counts the pointer's place.</summary>
    public (int Width, int Height) Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSize(window, &width, &height);
            return (width, height);
        }
    }

    public (int Width, int Height) SizeInPixels
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(window, &width, &height);
            return (width, height);
        }
    }

    /// <summary>Pixels per unit of <see cref="Size"/>; it changes when the window moves to a finer screen.</summary>
    public float PixelDensity => SDL_GetWindowPixelDensity(window);

    /// <summary>Pictures a second of the screen on which the window lies.</summary>
    public float RefreshRate
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode is null || mode->refresh_rate < 30 ? 60 : mode->refresh_rate;
        }
    }

    public bool IsVisible => (SDL_GetWindowFlags(window) &
        (SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) == 0;

    public SDL_Window* Handle => window;

    public bool NextEvent(out SDL_Event next)
    {
        fixed (SDL_Event* place = &next)
            return SDL_PollEvent(place);
    }

    public void Resize(int width, int height) => SDL_SetWindowSize(window, width, height);

    /// <summary>
    /// Makes a new window as large as it is meant where the system counts in pixels but draws everything larger,
    /// and puts it with its title bar and rims into what the task bar leaves.
    /// Windows lays the title bar above the screen, if need be: nobody could reach it there.
    /// </summary>
    public void FitScreen()
    {
        var screen = SDL_GetDisplayForWindow(window);
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(screen, &room))
            return;
        int top, left, bottom, right, x, y;
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        SDL_GetWindowPosition(window, &x, &y);
        room = new() { x = room.x + left, y = room.y + top, w = room.w - left - right, h = room.h - top - bottom };
        var (size, scale) = (Size, SDL_GetDisplayContentScale(screen));
        var width = Math.Min((int)(size.Width * scale), room.w);
        var height = Math.Min((int)(size.Height * scale), room.h);
        if ((width, height) == size && x >= room.x && y >= room.y && x + width <= room.x + room.w && y + height <= room.y + room.h)
            return;
        Resize(width, height);
        SDL_SetWindowPosition(window, room.x + (room.w - width) / 2, room.y + (room.h - height) / 2);
    }

    public bool FillsScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    public void FillScreen(bool fill) => SDL_SetWindowFullscreen(window, fill);

    /// <summary>Waits for the screen before each picture. Where the system refuses, the loop has to keep the pace itself.</summary>
    public bool FollowScreen(bool follow) => SDL_GL_SetSwapInterval(follow ? 1 : 0);

    /// <summary>Gives the window a picture of its own in the system's bars.</summary>
    public void SetIcon(Pixels picture)
    {
        fixed (byte* start = picture.Bytes)
        {
            var icon = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, (nint)start, picture.Width * 4);
            SDL_SetWindowIcon(window, icon);
            SDL_DestroySurface(icon);
        }
    }

    internal void Present() => SDL_GL_SwapWindow(window);

    public void Dispose()
    {
        SDL_RemoveEventWatch(&WatchEvents, 0);
        Current = null;
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool WatchEvents(nint data, SDL_Event* next)
    {
        if (next->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED)
            Current?.RedrawAsked?.Invoke();
        return true;
    }
}
