using BenchmarkDotNet.Attributes;
using Game;
using Ginkgo;

namespace Benchmarks;

/// <summary>A part of the game in a window, but without a server.</summary>
[MemoryDiagnoser]
public abstract class WindowFrames
{
    Window window = null!;
    GraphicsDevice device = null!;
    FramePainter painter = null!;
    FrameLoop loop = null!;

    /// <summary>Whether figures are drawn in the cheap way for players without a graphics card.</summary>
    public bool IsThrifty { get; set; }

    [GlobalSetup]
    public void Open()
    {
        window = new("benchmark", 1280, 720);
        device = new(window);
        Device.IsThrifty = IsThrifty;
        Texture2D.Halvings = 1;
        painter = new(device);
        loop = new();
        ComponentType.Register(typeof(Gallery).Assembly);
        Gallery.OpenArchives();
        Fill();
    }

    [GlobalCleanup]
    public void Close()
    {
        loop.End();
        painter.Dispose();
        device.Dispose();
        window.Dispose();
        // The assets of this window are of no use in the next one.
        foreach (var archive in ArchiveTable.All.ToArray())
            ArchiveTable.Close(archive);
    }

    /// <summary>Puts into the window what is measured, and lets it come to rest.</summary>
    protected abstract void Fill();

    protected void Move() => loop.Step(1 / 60f);

    protected void Step()
    {
        Move();
        painter.Draw(Scene.Current);
    }

    protected void Present() => device.Present();

    public virtual void Draw()
    {
        Step();
        Present();
    }

    protected long RoomOfPictures => device.Room;
}
