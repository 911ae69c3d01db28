using System.Numerics;
using Ginkgo;

namespace Quorvel.Stage.Core;

/// <summary>The pointer, for all threads.</summary>
public static class StageInput
{
    static bool multiTouchEnabled = true;

    /// <summary>Remembered for those who ask.</summary>
    public static bool MultiTouchEnabled
    {
        get => ServiceLocator.Dispatcher.Invoke(() => multiTouchEnabled);
        set => ServiceLocator.Dispatcher.Invoke(() => { multiTouchEnabled = value; });
    }

    /// <summary>In design units from the window's lower left corner.</summary>
    public static Vector3 MousePosition =>
        ServiceLocator.Dispatcher.Invoke(() => new Vector3(Scene.Current.Input.Position, 0));
}
