/*
 * Reads the figures of Device through ServiceLocator.Dispatcher, so ServiceLocator.Init must come
 * first. Nothing is cached here: each such read is a dispatch of its own, and the graphics limits
 * share the private Graphics property for it.
 */
using Ginkgo;

namespace Quorvel.Stage.Core;

/// <summary>The device, for all threads. What a system doesn't tell is 0 or empty.</summary>
public static class StageSystemInfo
{
    /// <summary>From 0 to 1.</summary>
    public static float BatteryLevel => ServiceLocator.Dispatcher.Invoke(() => Device.Battery);

    /// <summary>In megahertz.</summary>
    public static int ProcessorFrequency => ServiceLocator.Dispatcher.Invoke(() => Device.ProcessorMegahertz);

    /// <summary>In megabytes.</summary>
    public static int SystemMemorySize => ServiceLocator.Dispatcher.Invoke(() => Device.MemoryMegabytes);

    public static string DeviceModel => ServiceLocator.Dispatcher.Invoke(() => Device.Model);
    public static string DeviceName => ServiceLocator.Dispatcher.Invoke(() => Device.Name);

    /// <summary>
    /// These three are fixed at 0 without asking the device, so they need no dispatcher.
    /// </summary>
    public static int GraphicsDeviceID => 0;
    public static int GraphicsDeviceVendorID => 0;
    public static int GraphicsMemorySize => 0;
    public static int GraphicsShaderLevel => Graphics.Version;
    public static int MaxCubemapSize => Graphics.CubemapSize;
    public static int MaxTextureSize => Graphics.TextureSize;
    public static int SupportedRenderTargetCount => Graphics.Targets;

    /// <summary>How many samples a pixel can have.</summary>
    public static int SupportsMultisampledTextures => Graphics.Samples;

    public static bool SupportsComputeShaders => Graphics.HasComputeShaders;

    /// <summary>
    /// Fetches the whole set of limits for one figure; reading two limits goes to the main thread
    /// twice.
    /// </summary>
    static GraphicsLimits Graphics => ServiceLocator.Dispatcher.Invoke(() => Device.Graphics);
}
