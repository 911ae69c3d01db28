using System.Numerics;

namespace Ginkgo;

/// <summary>The window as the scene sees it: in design units, counted from the lower left corner.</summary>
/// <remarks>The design is 1280 x 720. In a window that is higher than 16:9 the width fits, else the height.</remarks>
public sealed class ScreenShape
{
    public static readonly Vector2 Design = new(1280, 720);

    public Vector2 Pixels { get; private set; } = Design;
    public Vector2 Size { get; private set; } = Design;

    /// <summary>Pixels for each design unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Whether somebody needs the next frame drawn, also where every second one is left out.</summary>
    public bool IsAwaited { get; set; }

    public event Action? Changed;

    internal Func<Pixels>? Reader { get; set; }

    /// <summary>The picture in the window. Complete at the end of a frame: wait for <see cref="Wait.EndOfFrame"/> first.</summary>
    public Pixels Read() => Reader?.Invoke() ?? throw new InvalidOperationException("this scene has no window");

    /// <summary>The place in the world, on the plane of the user interface, that shows at a place in the window.</summary>
    public Vector3 ToWorld(Vector2 place) => new((place - Size / 2) / Canvas.UnitsPerWorldUnit, 0);

    /// <summary>Where the user interface shows a place in the world.</summary>
    public Vector2 FromWorld(Vector3 place) => new Vector2(place.X, place.Y) * Canvas.UnitsPerWorldUnit + Size / 2;

    public void Resize(Vector2 pixels)
    {
        pixels = Vector2.Max(pixels, Vector2.One);
        if (pixels == Pixels)
            return;
        Pixels = pixels;
        Scale = MathF.Min(pixels.X / Design.X, pixels.Y / Design.Y);
        Size = pixels / Scale;
        IsAwaited = true;
        Changed?.Invoke();
    }
}
