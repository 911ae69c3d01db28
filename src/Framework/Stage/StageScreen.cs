using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Core;

/// <summary>The window's picture in real pixels, for all threads.</summary>
public static class StageScreen
{
    /// <summary>Values of <see cref="SleepTimeout"/>: the screen stays on, or goes dark when the system says.</summary>
    public const int NeverSleep = -1, SystemSetting = -2;

    public static int Width => (int)Size.X;
    public static int Height => (int)Size.Y;
    public static Vector2 Size => ServiceLocator.Dispatcher.Invoke(() => Scene.Current.Screen.Pixels);

    public static int SleepTimeout
    {
        get => ServiceLocator.Dispatcher.Invoke(() => Device.KeepAwake ? NeverSleep : SystemSetting);
        set => ServiceLocator.Dispatcher.Invoke(() => { Device.KeepAwake = value == NeverSleep; });
    }

    public static void SetResolution(int width, int height, bool fullscreen) => ServiceLocator.Dispatcher.Invoke(() =>
    {
        if (Window.Current is not { } window)
            return;
        window.FillScreen(fullscreen);
        if (!fullscreen)
            window.Resize((int)(width / window.PixelDensity), (int)(height / window.PixelDensity));
    });
}
