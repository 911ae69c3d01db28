using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Ginkgo;

/// <summary>What this machine tells of itself; 0 or "" where it doesn't. For the main thread, like the clipboard and the browser.</summary>
public static unsafe class Device
{
    const int BatteryReadEvery = 10_000;
    const int MemoryReadEvery = 5_000;

    static long batteryReadAt = -BatteryReadEvery, memoryReadAt;
    static bool isShort;
    static float battery;

    public static string Name => Environment.MachineName;
    public static string Model { get; } = FirstLine("/sys/class/dmi/id/product_name");
    public static string System => RuntimeInformation.OSDescription;

    /// <summary>Tells this installation from others and nothing about the machine or its owner.</summary>
    public static string InstallationId
    {
        get
        {
            const string Key = "InstallationId";
            if (!Preferences.Player.Has(Key))
            {
                Preferences.Player.Set(Key, Guid.NewGuid().ToString("N"));
                Preferences.Player.Save();
            }
            return Preferences.Player.GetText(Key);
        }
    }

    /// <summary>From 0 to 1, and 1 without a battery. Screens ask in every frame, the system only now and then.</summary>
    public static float Battery
    {
        get
        {
            if (Environment.TickCount64 - batteryReadAt >= BatteryReadEvery)
            {
                int percent;
                SDL_GetPowerInfo(null, &percent);
                battery = percent < 0 ? 1 : percent / 100f;
                batteryReadAt = Environment.TickCount64;
            }
            return battery;
        }
    }

    public static int ProcessorMegahertz { get; } =
        int.TryParse(FirstLine("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq"), out var kilohertz) ? kilohertz / 1000 : 0;

    public static int MemoryMegabytes => SDL_GetSystemRAM();

    public static long MemoryInUse => Environment.WorkingSet;

    /// <summary>Memory has begun to run short: whoever keeps what can be had again should let it go. Told on the main thread.</summary>
    public static event Action? LowMemory;

    /// <summary>The screen's size in pixels with its refresh rate in hertz.</summary>
    public static (int Width, int Height, int Hertz) Resolution
    {
        get
        {
            var mode = SDL_GetCurrentDisplayMode(SDL_GetPrimaryDisplay());
            return mode == null
                ? default
                : ((int)(mode->w * mode->pixel_density), (int)(mode->h * mode->pixel_density), (int)MathF.Round(mode->refresh_rate));
        }
    }

    /// <summary>What the graphics card can do; nothing before there is a window.</summary>
    public static GraphicsLimits Graphics { get; internal set; }

    /// <summary>
    /// Whether figures are drawn in a cheaper way that one hardly sees, and a picture only with every second refresh of a
    /// fast screen, because the processor does the work of a graphics card and a player waits for the next one.
    /// </summary>
    public static bool IsThrifty { get; set; }

    /// <summary>Keeps the screen from going dark while nobody touches mouse or keys.</summary>
    public static bool KeepAwake
    {
        get => !SDL_ScreenSaverEnabled();
        set => _ = value ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
    }

    /// <summary>Phones say when memory runs short. On desktops the garbage collector knows how full the machine is.</summary>
    internal static void WatchMemory()
    {
        if (Environment.TickCount64 - memoryReadAt < MemoryReadEvery)
            return;
        memoryReadAt = Environment.TickCount64;
        var memory = GC.GetGCMemoryInfo();
        var wasShort = isShort;
        isShort = memory.MemoryLoadBytes > memory.HighMemoryLoadThresholdBytes;
        if (isShort && !wasShort)
            TellLowMemory();
    }

    /// <summary>Returns to the system what nobody uses, objects and the libraries' own memory. That stops the game for a moment.</summary>
    public static void GiveBackMemory()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Linux keeps what libraries have freed for each of their threads: after some games that is a fifth of the program.
        if (OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "malloc_trim", out var trim))
            ((delegate* unmanaged<nuint, int>)trim)(0);
    }

    internal static void TellLowMemory()
    {
        Log.Warning($"memory runs short; this program has {MemoryInUse >> 20} MB");
        Guard.Run(() => LowMemory?.Invoke());
    }

    static string FirstLine(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadLines(file).FirstOrDefault("") : "";
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
