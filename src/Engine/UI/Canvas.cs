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
    bool isArranged;

    /// <summary>Canvases, bursts and 3D renderers share one drawing order; higher numbers lie on top.</summary>
    public int SortingOrder { get; set; }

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
                Collect(Transform);
            }
            return graphics;
        }
    }

    internal void MarkRearranged() => (isArranged, IsChanged) = (false, true);

    internal void MarkMoved() => IsChanged = true;

    internal void MarkResized(RectTransform rect)
    {
        IsChanged = true;
        if (rect.SceneObject.GetComponent<Graphic>() is { } graphic)
            graphic.Redraw();
    }

    internal void MarkRedrawn() => IsChanged = true;

    /// <summary>Everything is on the screen as it is now.</summary>
    public void MarkDrawn() => IsChanged = false;

    protected internal override void Created()
    {
        SceneObject.OwnCanvas = this;
        SceneObject.AddRectTransform();
        Transform.SetCanvas(this);
        if (IsNested)
            return;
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

    void FillWindow()
    {
        RectTransform.Resize(Scene.Current.Screen.Size);
        Transform.LocalScale = new(1 / UnitsPerWorldUnit);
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
