namespace Ginkgo;

/// <summary>The keys that the game reacts to; letters come as typed text, or with a command key for copy and paste.</summary>
public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    PageUp,
    PageDown,
    A,
    C,
    V,
    X,
}
