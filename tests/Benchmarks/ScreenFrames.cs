using BenchmarkDotNet.Attributes;
using Game;
using Ginkgo;

namespace Benchmarks;

/// <summary>One screen of the game, in a window but without a server.</summary>
[MemoryDiagnoser]
public abstract class ScreenFrames
{
    Window window = null!;
    GraphicsDevice device = null!;
    FramePainter painter = null!;
    FrameLoop loop = null!;

    [GlobalSetup]
    public void Open()
    {
        window = new("benchmark", 1280, 720);
        device = new(window);
        painter = new(device);
        loop = new();
        ComponentType.Register(typeof(Gallery).Assembly);
        Gallery.OpenArchives();
        OpenLayers();
        OpenScreen();
        // Until everything has come to rest.
        for (var i = 0; i < 300; i++)
            Step();
    }

    [GlobalCleanup]
    public void Close()
    {
        loop.End();
        painter.Dispose();
        device.Dispose();
        window.Dispose();
        foreach (var archive in ArchiveTable.All.ToArray())
            ArchiveTable.Close(archive);
    }

    protected abstract void OpenScreen();

    protected void Step()
    {
        loop.Step(1 / 60f);
        painter.Draw(Scene.Current);
    }

    /// <summary>The game's root stays switched off, or it would go on to look for its server.</summary>
    static void OpenLayers()
    {
        var root = new SceneObject("Root") { IsActive = false };
        _ = new SceneObject("3DRoot", root.Transform);
        root.AddComponent<Main>();
        root.AddComponent<HotMain>();
        var lasting = new SceneObject("[Static]");
        lasting.AddComponent<NetControl>();
        lasting.AddComponent<ScreenManager>();
        var layers = new SceneObject("2DRoot");
        foreach (var name in (string[])["LV1", "LV2", "LV3"])
            new SceneObject(name, layers.Transform, hasRect: true).AddComponent<Canvas>();
        layers.AddComponent<UIRoot>();
    }
}
