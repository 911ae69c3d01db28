using Game;
using Ginkgo;

namespace Benchmarks;

/// <summary>One screen of the game, on the layers that screens need.</summary>
public abstract class ScreenFrames : WindowFrames
{
    protected abstract void OpenScreen();

    protected override void Fill()
    {
        OpenLayers();
        OpenScreen();
        // Until everything has come to rest.
        for (var i = 0; i < 300; i++)
            Step();
    }

    /// <summary>What starts the game stays switched off, or it would go on to look for its server.</summary>
    static void OpenLayers()
    {
        _ = new SceneObject("3DRoot", new SceneObject("Root").Transform);
        var start = new SceneObject("start") { IsActive = false };
        start.AddComponent<Main>();
        start.AddComponent<HotMain>();
        var lasting = new SceneObject("[Static]");
        lasting.AddComponent<NetControl>();
        lasting.AddComponent<PendingWatch>();
        lasting.AddComponent<ScreenManager>();
        var layers = new SceneObject("2DRoot");
        foreach (var name in (string[])["LV1", "LV2", "LV3"])
            new SceneObject(name, layers.Transform, hasRect: true).AddComponent<Canvas>();
        layers.AddComponent<UIRoot>();
    }
}
