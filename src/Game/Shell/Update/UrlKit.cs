/*
 * Sends a page to the browser, or to SDKMessager when an SDK runs.
 */
namespace Game;

/// <summary>Opens web pages.</summary>
public static class UrlKit
{
    public static void OpenUrl(string url)
    {
        if (Config.RunWithoutSDK)
            Browser.Open(url);
        else
            SDKMessager.ActivityWeb(url);
    }
}
