/*
 * Reads and writes clipboard text through SDL; a null reads as "", and a failed write only logs a
 * warning.
 */
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>The system's clipboard, for text.</summary>
public static class Clipboard
{
    public static string Text
    {
        get => SDL_GetClipboardText() ?? "";
        set
        {
            if (!SDL_SetClipboardText(value))
                Log.Warning($"The clipboard takes no text: {SDL_GetError()}");
        }
    }
}
