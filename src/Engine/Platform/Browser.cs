using static SDL.SDL3;

namespace Ginkgo;

/// <summary>Opens web pages outside the game.</summary>
public static class Browser
{
    /// <summary>Takes web addresses only: many another text would start a program, and some come from servers and players.</summary>
    public static void Open(string address)
    {
        if (!IsWebPage(address, out var page))
            Log.Warning($"Not a web address, so it isn't opened: {address}");
        else if (!SDL_OpenURL(page.AbsoluteUri))
            Log.Warning($"{page} can't be opened: {SDL_GetError()}");
    }

    public static bool IsWebPage(string address) => IsWebPage(address, out _);

    static bool IsWebPage(string address, out Uri page) =>
        Uri.TryCreate(address, UriKind.Absolute, out page!) && (page.Scheme == Uri.UriSchemeHttp || page.Scheme == Uri.UriSchemeHttps);
}
