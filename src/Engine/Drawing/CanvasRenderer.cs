using System.Numerics;

namespace Ginkgo;

/// <summary>Draws the canvases of the scene, each with as few calls as its textures allow.</summary>
public sealed class CanvasRenderer(GraphicsDevice device) : IDisposable
{
    /// <summary>Tilted cards and bubbles reach this far to the front and to the back, in world units.</summary>
    const float Depth = 1000;

    readonly Scene scene = Scene.Current;
    readonly Dictionary<Canvas, CanvasPicture> pictures = [];
    readonly List<Canvas> gone = [];

    /// <summary>Makes anew what has changed since the last frame; afterwards everything only has to be drawn.</summary>
    public void Update()
    {
        scene.Letters.BeginFrame(scene.Screen.Scale);
        foreach (var (canvas, picture) in pictures)
        {
            if (canvas.IsDestroyed)
                gone.Add(canvas);
        }
        foreach (var canvas in gone)
        {
            pictures.Remove(canvas, out var picture);
            picture!.Dispose();
        }
        gone.Clear();

        foreach (var canvas in scene.Canvases)
        {
            if (!pictures.TryGetValue(canvas, out var picture))
                pictures[canvas] = picture = new(device, canvas);
            picture.Update(scene, IsChanged(canvas));
        }
        scene.Letters.Send(device);
    }

    /// <summary>What fades or cuts a canvas fades and cuts those that lie in it.</summary>
    static bool IsChanged(Canvas? canvas) => canvas is not null && (canvas.IsChanged || IsChanged(canvas.Transform.Parent?.Canvas));

    /// <summary>Draws a canvas as it was at the last update.</summary>
    public void Draw(Canvas canvas)
    {
        if (pictures.TryGetValue(canvas, out var picture))
            picture.Draw(View);
    }

    /// <summary>Draws the canvases that stand in the world, as a camera sees them; what is nearer hides them.</summary>
    internal void DrawInWorld(Camera camera, in Matrix4x4 view)
    {
        device.Gl.DepthMask(false);
        foreach (var canvas in scene.Canvases)
        {
            if (canvas.RenderMode == RenderMode.WorldSpace && camera.Sees(canvas.SceneObject.Layer)
                && pictures.TryGetValue(canvas, out var picture))
            {
                picture.Draw(view);
            }
        }
        device.Gl.DepthMask(true);
    }

    Matrix4x4 View
    {
        get
        {
            var size = scene.Screen.Size / Canvas.UnitsPerWorldUnit;
            return Matrix4x4.CreateOrthographic(size.X, size.Y, -Depth, Depth);
        }
    }

    public void Dispose()
    {
        foreach (var picture in pictures.Values)
            picture.Dispose();
        pictures.Clear();
    }
}
