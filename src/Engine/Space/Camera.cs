using System.Numerics;

namespace Ginkgo;

/// <summary>Looks along its z axis and draws what it sees, into the window or into a texture.</summary>
public sealed class Camera : Component
{
    const float DesignAspect = 16f / 9;

    /// <summary>How far outlines reach beyond a figure, and how far it may move before its picture grows; both in design units.</summary>
    const float OutlineReach = 4, RoomToMove = 8;

    Rect room;

    /// <summary>Degrees from the lower to the upper edge.</summary>
    public float FieldOfView { get; set; } = 60;
    public float Near { get; set; } = .1f;
    public float Far { get; set; } = 100;

    /// <summary>In a window narrower than 16:9, shows as much from left to right as there, not less.</summary>
    public bool KeepsWidth { get; set; }

    /// <summary>The part of the window or texture that it fills, from 0 to 1.</summary>
    public Rect Viewport { get; set; } = new(0, 0, 1, 1);

    /// <summary>The section of its picture that it draws, from 0 to 1: of a large picture only what can be seen.</summary>
    public Rect Section { get; set; } = new(0, 0, 1, 1);

    /// <summary>The picture's width for its height; 0 takes that of what it is drawn into.</summary>
    public float Aspect { get; set; }

    /// <summary>The layers that it sees, one bit each.</summary>
    public uint Layers { get; set; } = ~(1u << Ginkgo.Layers.UI | 1u << Ginkgo.Layers.DisUI);

    /// <summary>What lies behind everything; null leaves what is there.</summary>
    public Color? ClearColor { get; set; } = Color.Black;

    public RenderTexture? Target { get; set; }

    /// <summary>
    /// Cameras with lower numbers draw first.
    /// In the window they share one order with the canvases, and lie below one of the same number.
    /// </summary>
    public int Order { get; set; }

    /// <summary>The picture of the interface that shows what it sees.</summary>
    RawImage? Viewer => Target?.Viewer is { IsDestroyed: false } image && image.Texture == Target ? image : null;

    /// <summary>Whether something covers the picture that it would draw.</summary>
    internal bool IsCovered => Viewer?.Picture.IsCovered == true;

    /// <summary>Its picture is finished.</summary>
    public event Action? Finished;

    public bool Sees(int layer) => (Layers >> layer & 1) != 0;

    /// <summary>From the world to the camera's own space; a camera ignores its scale.</summary>
    public Matrix4x4 View
    {
        get
        {
            var turn = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Transform.Rotation));
            return Matrix4x4.CreateTranslation(-Transform.Position) * turn;
        }
    }

    /// <summary>From the camera's space to the section that it draws.</summary>
    public Matrix4x4 Projection(float aspect) => Projection(Aspect > 0 ? Aspect : aspect, Section);

    Matrix4x4 Projection(float aspect, Rect section)
    {
        var high = Near * MathF.Tan(FieldOfView * MathF.PI / 360);
        if (KeepsWidth && aspect < DesignAspect)
            high *= DesignAspect / aspect;
        var wide = high * aspect;
        var matrix = Matrix4x4.CreatePerspectiveOffCenterLeftHanded(
            wide * (2 * section.X - 1), wide * (2 * section.Right - 1),
            high * (2 * section.Y - 1), high * (2 * section.Top - 1),
            Near, Far);
        // System.Numerics has depths from 0 to 1, OpenGL from -1 to 1.
        (matrix.M33, matrix.M43) = (2 * matrix.M33 - matrix.M34, 2 * matrix.M43);
        return matrix;
    }

    /// <summary>
    /// Draws only what can be seen of a large picture: its texture gets the size of the part that lies in the window.
    /// </summary>
    internal void FollowViewer()
    {
        if (Viewer is not { } image)
            return;
        Enabled = image.SceneObject is { IsShown: true, IsSetAside: false };
        if (!Enabled)
            return;

        var screen = Scene.Current.Screen;
        Rect rect = image.RectTransform.Rect, window = new(0, 0, screen.Size.X, screen.Size.Y);
        var place = Rect.FromCorners(
            screen.FromWorld(image.Transform.ToWorld(new(rect.Min, 0))),
            screen.FromWorld(image.Transform.ToWorld(new(rect.Max, 0))));
        Aspect = place.Width / place.Height;

        var seen = place.Intersect(window);
        if (Device.IsThrifty)
            seen = seen.Intersect(FollowFigure(place));
        // Whole pixels: anywhere between them the picture would be a blur.
        seen = Rect.FromCorners(
            Vector2.Round(seen.Min * screen.Scale) / screen.Scale,
            Vector2.Round(seen.Max * screen.Scale) / screen.Scale);
        Enabled = seen is { Width: > 1, Height: > 1 };
        if (!Enabled)
            return;

        image.Section = Section = Rect.FromCorners((seen.Min - place.Min) / place.Size, (seen.Max - place.Min) / place.Size);
        Target!.Resize((int)MathF.Round(seen.Width * screen.Scale), (int)MathF.Round(seen.Height * screen.Scale));
    }

    /// <summary>
    /// Where the picture isn't empty: a processor that does a graphics card's work is as long at it as at the figure.
    /// The figure has some room to move, so that its picture rarely takes another size.
    /// </summary>
    Rect FollowFigure(Rect place)
    {
        if (FilledArea.Of(this, View * Projection(Aspect, new(0, 0, 1, 1))) is not { } filled)
            return place;
        var needed = Rect.FromCorners(
            place.Min + filled.Min * place.Size - new Vector2(OutlineReach),
            place.Min + filled.Max * place.Size + new Vector2(OutlineReach));
        if (!room.Holds(needed) || room.Width * room.Height > 2 * needed.Width * needed.Height)
            room = Rect.FromCorners(needed.Min - new Vector2(RoomToMove), needed.Max + new Vector2(RoomToMove));
        return room;
    }

    /// <summary>
    /// Where a point of the world is seen, in design units from the window's lower left corner;
    /// z is its distance, negative behind the camera.
    /// </summary>
    public Vector3 ToScreen(Vector3 point)
    {
        var screen = Scene.Current.Screen.Size;
        var seen = Vector4.Transform(new Vector4(point, 1), View * Projection(AspectOnScreen));
        var place = (new Vector2(seen.X, seen.Y) / seen.W + Vector2.One) / 2;
        return new((Viewport.Min + place * Viewport.Size) * screen, seen.W);
    }

    /// <summary>The point of the world that is seen at a place on the screen, so far ahead of the camera.</summary>
    public Vector3 ToWorld(Vector2 place, float distance)
    {
        var share = (place / Scene.Current.Screen.Size - Viewport.Min) / Viewport.Size * 2 - Vector2.One;
        var projection = Projection(AspectOnScreen);
        var ahead = new Vector3((share.X - projection.M31) / projection.M11, (share.Y - projection.M32) / projection.M22, 1) * distance;
        return Transform.Position + Vector3.Transform(ahead, Transform.Rotation);
    }

    float AspectOnScreen => Scene.Current.Screen.Size is var size ? size.X * Viewport.Width / (size.Y * Viewport.Height) : 1;

    internal void Finish() => Finished?.Invoke();

    protected internal override void Shown() => Scene.Current.Space.Add(this);

    protected internal override void Hidden() => Scene.Current.Space.Remove(this);
}
