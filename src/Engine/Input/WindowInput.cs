using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>
/// Brings what the window reports to the scene: pointers, keys, typed text, attention.
/// Takes all of it from events, never from the devices, so that pushed events do the same.
/// </summary>
public sealed unsafe class WindowInput
{
    /// <summary>
    /// Where a window manager looks at clicks first, X11 tells a very short one twice.
    /// No hand presses the same place again so soon.
    /// </summary>
    const ulong EchoNanoseconds = 30_000_000;

    readonly Window window;
    readonly Scene scene;
    readonly List<SDL_FingerID> fingers = [];
    SDL_Rect caretArea;
    SDL_MouseButtonEvent released;

    public WindowInput(Window window, Scene scene)
    {
        (this.window, this.scene) = (window, scene);
        scene.Input.FocusChanged += FollowFocus;
    }

    InputState Input => scene.Input;

    public void Take(in SDL_Event next)
    {
        switch (next.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when next.motion.which != SDL_TOUCH_MOUSEID:
                Input.Move(FromWindow(next.motion.x, next.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsMain(next.button) && !IsEcho(next.button):
                Input.Press(FromWindow(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsMain(next.button):
                released = next.button;
                Input.Release(FromWindow(next.button.x, next.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Scroll(new(next.wheel.x, next.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                Input.Press(FromShare(next.tfinger), PointerOf(next.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.Move(FromShare(next.tfinger), PointerOf(next.tfinger.fingerID));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                LiftFinger(next.tfinger);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.Leave();
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when AsksForWholeScreen(next.key):
                window.FillScreen(!window.FillsScreen);
                break;
            // A key that is held down repeats for texts alone, and never Enter: it would send a dozen times.
            case SDL_EventType.SDL_EVENT_KEY_DOWN
                    when Find(next.key.key) is var key and not Key.None && (!next.key.repeat || Input.Focus != null && key != Key.Enter):
                Input.PressKey(new(key, Holds(next.key, SDL_Keymod.SDL_KMOD_SHIFT), Holds(next.key, CommandKeys)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(next.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                Input.Compose(next.edit.GetText() ?? "", next.edit.start);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                scene.Broadcast<Component>(static component => component.FocusChanged(true));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Input.EndComposing();
                scene.Broadcast<Component>(static component => component.FocusChanged(false));
                break;
        }
    }

    /// <summary>Tells the system where the caret stands, so that an input method shows its choices beside it.</summary>
    public void FollowCaret()
    {
        if (Input.Focus is not ITyping field)
            return;
        var (caret, (width, height)) = (field.CaretArea, window.Size);
        var scale = new Vector2(width, height) / scene.Screen.Size;
        var area = new SDL_Rect
        {
            x = (int)(caret.X * scale.X),
            y = (int)(height - caret.Top * scale.Y),
            w = Math.Max(1, (int)(caret.Width * scale.X)),
            h = (int)(caret.Height * scale.Y),
        };
        if ((area.x, area.y, area.w, area.h) == (caretArea.x, caretArea.y, caretArea.w, caretArea.h))
            return;
        caretArea = area;
        SDL_SetTextInputArea(window.Handle, &area, 0);
    }

    static SDL_Keymod CommandKeys => OperatingSystem.IsMacOS() ? SDL_Keymod.SDL_KMOD_GUI : SDL_Keymod.SDL_KMOD_CTRL;

    /// <summary>Only while a field has the focus does the system compose text: anywhere else a key is a key.</summary>
    void FollowFocus()
    {
        // Also between two fields: what was composed for the one is none of the other's.
        SDL_StopTextInput(window.Handle);
        if (Input.Focus is ITyping)
            SDL_StartTextInput(window.Handle);
    }

    void LiftFinger(in SDL_TouchFingerEvent finger)
    {
        var pointer = PointerOf(finger.fingerID);
        Input.Release(FromShare(finger), pointer);
        fingers[pointer] = default;
        if (pointer == 0)
            Input.Leave();
    }

    /// <summary>The first finger is the primary pointer, like the mouse.</summary>
    int PointerOf(SDL_FingerID finger)
    {
        var place = fingers.IndexOf(finger);
        if (place >= 0)
            return place;
        place = fingers.IndexOf(default);
        if (place < 0)
        {
            place = fingers.Count;
            fingers.Add(finger);
        }
        fingers[place] = finger;
        return place;
    }

    Vector2 FromWindow(float x, float y)
    {
        var (width, height) = window.Size;
        return new Vector2(x / width, 1 - y / height) * scene.Screen.Size;
    }

    Vector2 FromShare(in SDL_TouchFingerEvent finger) => new Vector2(finger.x, 1 - finger.y) * scene.Screen.Size;

    static bool IsMain(in SDL_MouseButtonEvent button) => button.Button == SDLButton.SDL_BUTTON_LEFT && button.which != SDL_TOUCH_MOUSEID;

    bool IsEcho(in SDL_MouseButtonEvent press) =>
        press.timestamp - released.timestamp < EchoNanoseconds && (press.x, press.y) == (released.x, released.y);

    /// <summary>F11 or Alt+Enter, as in other games.</summary>
    static bool AsksForWholeScreen(in SDL_KeyboardEvent key) =>
        !key.repeat && (key.key == SDL_Keycode.SDLK_F11 || key.key == SDL_Keycode.SDLK_RETURN && Holds(key, SDL_Keymod.SDL_KMOD_ALT));

    static bool Holds(in SDL_KeyboardEvent key, SDL_Keymod modifier) => (key.mod & modifier) != 0;

    static Key Find(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_PAGEUP => Key.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Key.PageDown,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        _ => Key.None,
    };
}
