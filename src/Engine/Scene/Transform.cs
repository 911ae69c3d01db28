using System.Numerics;

namespace Ginkgo;

/// <summary>Place, turn and scale of an object, and its place in the tree.</summary>
/// <remarks>
/// x points right, y up, z away from a camera that isn't turned. Angles are degrees, about z, then x, then y.
/// The world matrix is worked out when somebody asks for it, and kept until the object or a parent moves.
/// </remarks>
public class Transform : Component
{
    static readonly Transform[] none = [];

    Transform[] children = none;
    int childCount;
    bool childrenAreLent;

    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Matrix4x4 world;
    bool isMoved = true;

    public Transform? Parent { get; private set; }

    /// <summary>The canvas that draws this object, if one does.</summary>
    public Canvas? Canvas { get; internal set; }

    /// <summary>Changes whenever the world matrix does.</summary>
    public int WorldVersion { get; private set; }

    public virtual Vector3 LocalPosition
    {
        get => position;
        set => Place(value);
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set => Move(ref rotation, value);
    }

    public Vector3 LocalScale
    {
        get => scale;
        set => Move(ref scale, value);
    }

    /// <summary>How large its group draws it, beside the scale of its own.</summary>
    private protected float GroupScale
    {
        get;
        set => Move(ref field, value);
    } = 1;

    public Vector3 LocalEulerAngles
    {
        get => Angles.Of(rotation);
        set => LocalRotation = Angles.ToRotation(value);
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => Parent == null ? rotation : Parent.Rotation * rotation;
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 EulerAngles
    {
        get => Angles.Of(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The product of all scales up to the root; exact as long as no parent is both turned and unevenly scaled.</summary>
    public Vector3 WorldScale => (Parent?.WorldScale ?? Vector3.One) * scale * GroupScale;

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>From the object's own space to the world's; row vectors, as in System.Numerics.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            FinishLayout();
            return ref FindWorld();
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    public Vector3 ToLocal(Vector3 point) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    /// <summary>Where the line of sight through a place in the world meets the object's own plane, which may be tilted.</summary>
    internal Vector2 FromSight(Vector3 world)
    {
        var near = ToLocal(world);
        var far = ToLocal(world + Vector3.UnitZ);
        var depth = far.Z - near.Z;
        var point = MathF.Abs(depth) < 1e-6f ? near : near - (far - near) * (near.Z / depth);
        return new(point.X, point.Y);
    }

    /// <summary>Turns by angles in degrees, on top of the present rotation, about the object's own axes.</summary>
    public void Rotate(Vector3 angles) => LocalRotation = Quaternion.Normalize(rotation * Angles.ToRotation(angles));

    /// <summary>Turns the object so that its z axis points at a place in the world.</summary>
    public void LookAt(Vector3 target, Vector3? up = null)
    {
        var forward = target - Position;
        if (forward.LengthSquared() > 1e-12f)
            Rotation = Angles.Facing(Vector3.Normalize(forward), up ?? Vector3.UnitY);
    }

    /// <summary>The template that this object belongs to.</summary>
    internal string TemplateName => SceneObject.Template ?? Parent?.TemplateName ?? SceneObject.Name;

    public ChildList Children
    {
        get
        {
            childrenAreLent = true;
            return new ChildList(children, childCount);
        }
    }

    public int ChildCount => childCount;

    /// <summary>Place among the siblings; later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent == null ? 0 : Array.IndexOf(Parent.children, this, 0, Parent.childCount);
        set
        {
            if (Parent is not { } parent)
                return;
            var index = Math.Clamp(value, 0, parent.childCount - 1);
            if (index == SiblingIndex)
                return;
            parent.Take(this);
            parent.Insert(this, index);
            Canvas?.MarkRearranged();
            MarkSiblings();
        }
    }

    public void SetAsFirstSibling() => SiblingIndex = 0;
    public void SetAsLastSibling() => SiblingIndex = int.MaxValue;

    public Transform GetChild(int index) =>
        index >= 0 && index < childCount
            ? children[index]
            : throw new ArgumentOutOfRangeException(nameof(index), $"{SceneObject.Path} has {childCount} children");

    /// <summary>The first direct child of exactly this name, which may hold any character.</summary>
    public Transform? FindChild(string name)
    {
        for (var i = 0; i < childCount; i++)
        {
            if (children[i].SceneObject.Name == name)
                return children[i];
        }
        return null;
    }

    /// <summary>Finds by slash path, hidden ones too, in child order; "" is the object itself.</summary>
    public Transform? Find(string path)
    {
        if (path.Length == 0)
            return this;
        var end = path.IndexOf('/');
        if (end < 0)
            return FindChild(path);
        var name = path.AsSpan(0, end);
        for (var i = 0; i < childCount; i++)
        {
            if (name.SequenceEqual(children[i].SceneObject.Name) && children[i].Find(path[(end + 1)..]) is { } found)
                return found;
        }
        return FindChild(path);
    }

    /// <summary>The first descendant of this name, depth first.</summary>
    public Transform? FindDescendant(string name)
    {
        for (var i = 0; i < childCount; i++)
        {
            if (children[i].SceneObject.Name == name)
                return children[i];
            if (children[i].FindDescendant(name) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Whether this is that object or lies anywhere below it.</summary>
    public bool IsBelow(Transform above)
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at == above)
                return true;
        }
        return false;
    }

    /// <summary>Moves the object, as the last child, under another parent or (null) to the top of the scene.</summary>
    public void SetParent(Transform? parent, bool keepWorld = false)
    {
        if (parent == Parent)
            return;
        if (parent?.IsBelow(this) == true)
            throw new InvalidOperationException($"{SceneObject.Path} can't hang below itself");
        var (place, turn, size) = keepWorld ? (Position, Rotation, WorldScale) : default;
        GroupScale = 1;
        Detach();
        Parent = parent;
        if (parent == null)
            Scene.Current.AddRoot(SceneObject);
        else
            parent.Insert(this, parent.childCount);
        SetCanvas(this is { SceneObject.OwnCanvas: { } own } ? own : parent?.Canvas);
        ParentChanged();
        MarkMoved();
        MarkSiblings();
        if (keepWorld)
            StandAt(place, turn, size);
        SceneObject.RefreshShown();
    }

    /// <summary>Takes a place, a turn and a size in the world, whatever parent and group make of them.</summary>
    internal void StandAt(Vector3 place, Quaternion turn, Vector3 size)
    {
        var above = (Parent?.WorldScale ?? Vector3.One) * GroupScale;
        LocalScale = new(Divide(size.X, above.X), Divide(size.Y, above.Y), Divide(size.Z, above.Z));
        Rotation = turn;
        Position = place;

        static float Divide(float a, float b) => b == 0 ? a : a / b;
    }

    /// <summary>Destroys all children; they are gone from the tree at once.</summary>
    public void DestroyChildren()
    {
        foreach (var child in Children)
            child.SceneObject.Destroy();
    }

    /// <summary>The siblings close ranks or make room where a group arranges them.</summary>
    internal void MarkSiblings()
    {
        if (Parent is RectTransform { Group: not null } above)
            Scene.Current.Layout.Mark(above);
    }

    internal void Detach()
    {
        Canvas?.MarkRearranged();
        MarkSiblings();
        if (Parent == null)
            Scene.Current.RemoveRoot(SceneObject);
        else
            Parent.Take(this);
        Parent = null;
    }

    /// <summary>Takes the place of another transform on the same object, with its parent and children.</summary>
    internal void Replace(Transform old)
    {
        position = old.position;
        rotation = old.rotation;
        scale = old.scale;
        (children, childCount) = (old.Children.ToArray(), old.childCount);
        Parent = old.Parent;
        Canvas = old.Canvas;
        if (Parent != null)
        {
            var index = old.SiblingIndex;
            Parent.Take(old);
            Parent.Insert(this, index);
        }
        foreach (var child in Children)
            child.Parent = this;
        ParentChanged();
        // The old one may have had no rectangle to hold on to.
        foreach (var child in Children)
            child.ParentChanged();
        MarkMoved();
    }

    internal void CopyPlace(Transform source)
    {
        position = source.position;
        rotation = source.rotation;
        scale = source.scale;
        GroupScale = source.GroupScale;
        isMoved = true;
    }

    internal void SetCanvas(Canvas? canvas)
    {
        if (Canvas == canvas)
        {
            canvas?.MarkRearranged();
            return;
        }
        Canvas?.MarkRearranged();
        Canvas = canvas;
        canvas?.MarkRearranged();
        for (var i = 0; i < childCount; i++)
        {
            if (children[i].SceneObject.OwnCanvas == null)
                children[i].SetCanvas(canvas);
        }
    }

    /// <summary>The parent is another one, or its rectangle has changed.</summary>
    internal virtual void ParentChanged() { }

    /// <summary>Places and sizes are asked for between two layouts, too: the answer is always the finished one.</summary>
    private protected void FinishLayout()
    {
        if (Canvas is { Layout.IsWaiting: true } canvas)
            canvas.Layout.Finish(this);
    }

    private protected void Place(Vector3 value) => Move(ref position, value);

    void Move<T>(ref T part, T value) where T : IEquatable<T>
    {
        if (part.Equals(value))
            return;
        part = value;
        MarkMoved();
    }

    ref readonly Matrix4x4 FindWorld()
    {
        if (isMoved)
        {
            var local = Matrix4x4.CreateScale(scale * GroupScale);
            if (!rotation.IsIdentity)
                local *= Matrix4x4.CreateFromQuaternion(rotation);
            local.Translation = position;
            world = Parent == null ? local : local * Parent.FindWorld();
            isMoved = false;
        }
        return ref world;
    }

    private protected void MarkMoved()
    {
        // A moved object has only moved descendants, so that a second move costs nothing.
        if (isMoved)
            return;
        isMoved = true;
        WorldVersion++;
        Canvas?.MarkMoved();
        for (var i = 0; i < childCount; i++)
            children[i].MarkMoved();
    }

    void Insert(Transform child, int index)
    {
        if (childCount == children.Length || childrenAreLent)
        {
            var larger = new Transform[Math.Max(4, childCount == children.Length ? childCount * 2 : children.Length)];
            Array.Copy(children, larger, childCount);
            children = larger;
            childrenAreLent = false;
        }
        Array.Copy(children, index, children, index + 1, childCount - index);
        children[index] = child;
        childCount++;
    }

    void Take(Transform child)
    {
        var index = Array.IndexOf(children, child, 0, childCount);
        if (childrenAreLent)
        {
            children = (Transform[])children.Clone();
            childrenAreLent = false;
        }
        childCount--;
        Array.Copy(children, index + 1, children, index, childCount - index);
        children[childCount] = null!;
    }
}
