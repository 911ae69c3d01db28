using System.Numerics;

namespace Ginkgo;

/// <summary>A sheet of the user interface: everything below it is drawn together, in tree order.</summary>
/// <remarks>
/// A canvas without a canvas above it fills the window. It hangs in the world like everything else:
/// 100 of its units are one world unit, and the middle of the window is the world's origin.
/// </remarks>
public sealed class Canvas : Component
{
    public const float UnitsPerWorldUnit = 100;

    readonly List<Graphic> graphics = [];
    readonly List<Control> lowered = [];
    RenderMode renderMode;
    bool isArranged;

    public RenderMode RenderMode
    {
        get => renderMode;
        set
        {
            renderMode = value;
            if (HasObject)
                FillWindow();
        }
    }

    /// <summary>Canvases, bursts and 3D renderers share one drawing order; higher numbers lie on top.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Whether a nested canvas has an order of its own; otherwise it lies with the one around it.</summary>
    public bool OverrideSorting { get; set; } = true;

    internal int Order => OverrideSorting || Transform.Parent?.Canvas is not { } around ? SortingOrder : around.Order;

    /// <summary>Whether anything has to be drawn anew since <see cref="MarkDrawn"/>.</summary>
    public bool IsChanged { get; private set; } = true;

    /// <summary>Whether this canvas lies in another one and only brings an order of its own.</summary>
    public bool IsNested => Transform.Parent?.Canvas != null;

    /// <summary>All graphics that can be seen, in drawing order.</summary>
    public IReadOnlyList<Graphic> Graphics
    {
        get
        {
            if (!isArranged)
            {
                isArranged = true;
                graphics.Clear();
                if (!SceneObject.IsSetAside)
                    Collect(Transform);
            }
            return graphics;
        }
    }

    /// <summary>
    /// Where a graphic is drawn in the world. Pressed controls sink with all that lies on them;
    /// their transforms know nothing of it, so that the pointer doesn't slip off an edge.
    /// </summary>
    public Matrix4x4 PlaceOf(Graphic graphic)
    {
        var place = graphic.Transform.World;
        foreach (var control in lowered)
        {
            if (!graphic.Transform.IsBelow(control.Transform) || !Matrix4x4.Invert(control.Transform.World, out var toControl))
                continue;
            var (look, middle) = (control.Look, new Vector3(control.RectTransform.Rect.Center, 0));
            place = place * toControl * Matrix4x4.CreateScale(new Vector3(look.Scale, look.Scale, 1), middle)
                * Matrix4x4.CreateTranslation(new(look.Shift, 0)) * control.Transform.World;
        }
        return place;
    }

    internal LayoutQueue Layout { get; private set; } = null!;

    /// <summary>Changes whenever pressed controls sink or rise.</summary>
    internal int PressVersion { get; private set; }

    internal void Lower(Control control)
    {
        if (!lowered.Contains(control))
            lowered.Add(control);
        IsChanged = true;
        PressVersion++;
    }

    internal void Raise(Control control)
    {
        if (!lowered.Remove(control))
            return;
        IsChanged = true;
        PressVersion++;
    }

    /// <summary>Changes whenever graphics come, go or change places.</summary>
    internal int Arrangement { get; private set; }

    internal void MarkRearranged()
    {
        (isArranged, IsChanged) = (false, true);
        Arrangement++;
    }

    internal void MarkMoved() => IsChanged = true;

    internal void MarkResized(RectTransform rect)
    {
        IsChanged = true;
        foreach (var component in rect.SceneObject.Components)
            (component as Graphic)?.Redraw();
    }

    internal void MarkRedrawn() => IsChanged = true;

    /// <summary>Everything is on the screen as it is now.</summary>
    public void MarkDrawn() => IsChanged = false;

    protected internal override void Created()
    {
        Layout = Scene.Current.Layout;
        SceneObject.OwnCanvas = this;
        SceneObject.AddRectTransform();
        Transform.SetCanvas(this);
        Scene.Current.Screen.Changed += FillWindow;
        FillWindow();
    }

    protected internal override void Shown() => Scene.Current.Canvases.Add(this);

    protected internal override void Hidden() => Scene.Current.Canvases.Remove(this);

    protected internal override void Destroyed()
    {
        Scene.Current.Screen.Changed -= FillWindow;
        SceneObject.OwnCanvas = null;
        Transform.SetCanvas(Transform.Parent?.Canvas);
    }

    internal void FillWindow()
    {
        if (IsNested || renderMode == RenderMode.WorldSpace)
            return;
        var unit = GetComponent<CanvasScaler>()?.Unit ?? 1;
        RectTransform.Resize(Scene.Current.Screen.Size / unit);
        Transform.LocalScale = new(unit / UnitsPerWorldUnit);
    }

    void Collect(Transform at)
    {
        if (!at.SceneObject.IsShown || at.SceneObject.Layer == Layers.DisUI)
            return;
        foreach (var component in at.SceneObject.Components)
        {
            if (component is Graphic graphic)
                graphics.Add(graphic);
        }
        foreach (var child in at.Children)
        {
            if (child.SceneObject.OwnCanvas == null)
                Collect(child);
        }
    }
}
