using System.Numerics;

namespace Ginkgo;

/// <summary>Anything flat that can be seen: it hands out its quads, and the canvas draws them.</summary>
public abstract class Graphic : Component
{
    Color color = Color.White;
    Look look = Look.Plain;
    float alpha = 1;
    Material? material;

    public virtual Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Redraw();
        }
    }

    /// <summary>Fades the graphic and leaves its colour alone.</summary>
    public float Alpha
    {
        get => alpha;
        set => Change(ref alpha, value);
    }

    /// <summary>A look that goes by a name; one with the number "_Grey" draws in greys.</summary>
    public Material? Material
    {
        get => material;
        set => Change(ref material, value);
    }

    /// <summary>What a control adds to this graphic to show its state; the colour itself belongs to others.</summary>
    public Look Look
    {
        get => look;
        internal set
        {
            if (look == value)
                return;
            look = value;
            Redraw();
        }
    }

    /// <summary>The colour to draw with.</summary>
    protected Color ShownColor => look.Ink ?? Color;

    /// <summary>Catches the pointer, also where nothing is drawn.</summary>
    public bool RaycastTarget { get; set; } = true;

    /// <summary>The control that a press here is meant for, such as the button beside a picture. It counts while it shows.</summary>
    public Control? StandsFor { get; set; }

    /// <summary>Whom the pointer meets here; without anybody it goes on to what lies below.</summary>
    public SceneObject? Target =>
        StandsFor?.SceneObject is { IsShown: true } control ? control : RaycastTarget ? SceneObject : null;

    /// <summary>Switched off, the graphic is neither drawn nor hit.</summary>
    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            if (base.Enabled == value)
                return;
            base.Enabled = value;
            Redraw();
        }
    }

    /// <summary>Counts how often the look has changed; whoever keeps the quads compares it.</summary>
    public int LookVersion { get; private set; } = 1;

    /// <summary>Writes the quads of the present look, in the object's own space.</summary>
    protected internal abstract void Draw(QuadList quads);

    /// <summary>Where the quads can lie. Nothing is asked of a graphic whose area is out of sight.</summary>
    protected internal virtual Rect DrawnArea => RectTransform.Rect;

    /// <summary>What the canvas keeps of it.</summary>
    internal GraphicPicture Picture { get; } = new();

    /// <summary>Whether a point, in the object's own space, touches this graphic.</summary>
    public virtual bool Hits(Vector2 point) => RectTransform.Rect.Contains(point);

    /// <summary>Asks for new quads before the next frame is drawn.</summary>
    public void Redraw()
    {
        LookVersion++;
        if (HasObject)
            Transform.Canvas?.MarkRedrawn();
    }

    /// <summary>Gives a field another value, and asks for new quads if that changes anything.</summary>
    protected bool Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return false;
        field = value;
        Redraw();
        return true;
    }

    /// <summary>The content needs another size: a text has new words, an image another picture.</summary>
    protected void Remeasure()
    {
        if (HasObject && SceneObject.IsAwake)
            Scene.Current.Layout.Mark(RectTransform);
    }
}
