namespace Quorvel.Stage.Core;

/// <summary>The store of downloads, for all threads.</summary>
public static class StageCaching
{
    static bool compressionEnabled;

    /// <summary>Remembered; archives are packed before they are sent and stay as they come.</summary>
    public static bool CompressionEnabled
    {
        get => ServiceLocator.Dispatcher.Invoke(() => compressionEnabled);
        set => ServiceLocator.Dispatcher.Invoke(() => { compressionEnabled = value; });
    }
}
