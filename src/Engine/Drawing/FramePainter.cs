namespace Ginkgo;

/// <summary>Draws a picture of the whole window: first what it shows of other pictures, then cameras and canvases in one order.</summary>
public sealed class FramePainter : IDisposable
{
    readonly GraphicsDevice device;
    readonly CanvasRenderer canvases;
    readonly SpacePainter space;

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

        device.SetTarget(null);
        device.Clear(Color.Black);
        foreach (var canvas in scene.Canvases)
        {
            if (canvas.RenderMode == RenderMode.WorldSpace)
                continue;
            DrawCameras(upTo: canvas.SortingOrder);
            canvases.Draw(canvas);
        }
        DrawCameras(upTo: int.MaxValue);

        void DrawCameras(int upTo)
        {
            while (next < cameras.Count && cameras[next].Order <= upTo)
            {
                space.Draw(cameras[next++]);
                device.SetTarget(null);
            }
        }
    }

    public void Dispose() => canvases.Dispose();
}
