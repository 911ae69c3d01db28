using Ginkgo;
using Quorvel.Core.Threading;

namespace Quorvel.Stage.Core;

/// <summary>The running application, for all threads.</summary>
public static class StageApplication
{
    static readonly LazyEx<string> version = OnMainThread(() => Application.Version);
    static readonly LazyEx<string> streamingAssetsPath = OnMainThread(() => Folders.Program);
    static readonly LazyEx<string> persistentDataPath = OnMainThread(() => Directory.CreateDirectory(Folders.Data).FullName);
    static readonly LazyEx<string> productName = OnMainThread(() => Application.Name);
    static readonly LazyEx<string> dataPath = OnMainThread(() => Folders.Program);
    static readonly LazyEx<string> identifier = OnMainThread(() => Application.Identifier);
    static readonly LazyEx<bool> isPlaying = OnMainThread(() => true);
    static readonly LazyEx<bool> isEditor = OnMainThread(() => Application.IsDevelopment);
    static readonly LazyEx<RuntimePlatform> platform = OnMainThread(() => RuntimePlatform.WindowsPlayer);

    static bool runInBackground = true;
    static ThreadPriority backgroundLoadingPriority = ThreadPriority.Normal;

    /// <summary>Memory runs short. Told on the main thread.</summary>
    public static event Action LowMemory
    {
        add => ServiceLocator.Dispatcher.Invoke(() => { Device.LowMemory += value; });
        remove => ServiceLocator.Dispatcher.Invoke(() => { Device.LowMemory -= value; });
    }

    public static string Version => version.Value;

    /// <summary>The files that came with the program; nothing is written there.</summary>
    public static string StreamingAssetsPath => streamingAssetsPath.Value;

    /// <summary>The player's own folder; it exists.</summary>
    public static string PersistentDataPath => persistentDataPath.Value;

    public static string ProductName => productName.Value;
    public static string DataPath => dataPath.Value;
    public static string Identifier => identifier.Value;
    public static bool IsPlaying => isPlaying.Value;
    public static bool IsEditor => isEditor.Value;

    public static RuntimePlatform Platform => platform.Value;

    /// <summary>Remembered; the loop goes on in the background in any case, or the connection would die.</summary>
    public static bool RunInBackground
    {
        get => ServiceLocator.Dispatcher.Invoke(() => runInBackground);
        set => ServiceLocator.Dispatcher.Invoke(() => { runInBackground = value; });
    }

    /// <summary>Remembered; pool threads load, and those have one priority.</summary>
    public static ThreadPriority BackgroundLoadingPriority
    {
        get => ServiceLocator.Dispatcher.Invoke(() => backgroundLoadingPriority);
        set => ServiceLocator.Dispatcher.Invoke(() => { backgroundLoadingPriority = value; });
    }

    public static int TargetFrameRate
    {
        get => ServiceLocator.Dispatcher.Invoke(() => Application.FrameRate);
        set => ServiceLocator.Dispatcher.Invoke(() => { Application.FrameRate = value; });
    }

    public static void SetStackTraceLogType(LogKind logType, bool withStack) =>
        ServiceLocator.Dispatcher.Invoke(() => Log.KeepStack(logType, withStack));

    public static void Quit() => ServiceLocator.Dispatcher.Invoke(Application.Quit);

    /// <summary>Opens a web page; any other address is only logged.</summary>
    public static void OpenURL(string url) => ServiceLocator.Dispatcher.Invoke(() => Browser.Open(url));

    /// <summary>
    /// Computes what never changes before there is a second thread: one that computed it through the dispatcher
    /// would hold the value's lock while the main thread, asking for the same value, waits for that lock.
    /// </summary>
    internal static void ReadFixedValues() =>
        _ = (Version, StreamingAssetsPath, PersistentDataPath, ProductName, DataPath, Identifier, IsPlaying, IsEditor, Platform);

    static LazyEx<T> OnMainThread<T>(Func<T> read) => new(() => ServiceLocator.Dispatcher.Invoke(read));
}
