namespace Ginkgo;

/// <summary>Draws a picture of the whole window: first what it shows of other pictures, then cameras and canvases in one order.</summary>
public sealed class FramePainter : IDisposable
{
    internal const int Samples = 4;

    readonly GraphicsDevice device;
    readonly CanvasRenderer canvases;
    readonly SpacePainter space;
    readonly RenderTexture smooth = new("window", 1, 1, Samples);

    public FramePainter(GraphicsDevice device)
    {
        this.device = device;
        canvases = new(device);
        space = new(device, canvases);
    }

    public void Draw(Scene scene)
    {
        canvases.Update();
        space.BeginFrame();
        var cameras = scene.Space.Cameras;
        var next = 0;
        while (next < cameras.Count && cameras[next].Target != null)
            space.Draw(cameras[next++]);

        // Figures need samples, which not every window has.
        // The interface has smooth edges of its own: what lies over the last figure needs none.
        var samples = scene.Space.IsSmooth ? Samples : 1;
        var window = next < cameras.Count ? SmoothWindow(samples) : null;
        device.SetTarget(window);
        device.Clear(Color.Black);
        foreach (var canvas in scene.Canvases)
        {
            if (canvas.RenderMode == RenderMode.WorldSpace)
                continue;
            DrawCameras(upTo: canvas.Order);
            canvases.Draw(canvas);
        }
        DrawCameras(upTo: int.MaxValue);

        void DrawCameras(int upTo)
        {
            while (next < cameras.Count && cameras[next].Order <= upTo)
            {
                space.Draw(cameras[next++], window);
                device.SetTarget(window);
            }
            if (window == null || next < cameras.Count)
                return;
            device.SetTarget(null);
            device.Clear(Color.Black);
            window.ShowInWindow();
            window = null;
        }
    }

    RenderTexture SmoothWindow(int samples)
    {
        device.SetTarget(null);
        var (width, height) = device.TargetSize;
        smooth.Resize(width, height);
        smooth.Resample(samples);
        return smooth;
    }

    public void Dispose()
    {
        canvases.Dispose();
        space.Dispose();
        smooth.Dispose();
    }
}
