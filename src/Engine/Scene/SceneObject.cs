using System.Runtime.InteropServices;

namespace Ginkgo;

/// <summary>A node of the scene: a name, a place in the tree, and components that give it looks and life.</summary>
/// <remarks>
/// An object is awake or asleep. Asleep trees are templates: their components run no hooks, nothing draws or finds them,
/// and <see cref="Clone"/> makes living copies of them.
/// </remarks>
public sealed class SceneObject
{
    readonly List<Component> components = [];
    bool isActive = true;

    /// <summary>Makes a living object, at the top of the scene if it gets no parent.</summary>
    public SceneObject(string name, Transform? parent = null, bool hasRect = false) : this(name, hasRect)
    {
        if (parent != null)
            Transform.SetParent(parent);
        Wake();
    }

    SceneObject(string name, bool hasRect)
    {
        Name = name;
        Transform = hasRect ? new RectTransform() : new Transform();
        Transform.SceneObject = this;
        Serial = Scene.Current.NextSerial();
    }

    public string Name { get; set; }
    public Transform Transform { get; private set; }

    public int Layer
    {
        get;
        set
        {
            var wasAside = field == Layers.DisUI;
            field = value;
            if (wasAside == (value == Layers.DisUI))
                return;
            Transform.Canvas?.MarkRearranged();
            foreach (var canvas in GetComponentsBelow<Canvas>(withHidden: true))
                canvas.MarkRearranged();
        }
    }

    public bool IsDestroyed { get; private set; }

    /// <summary>The template that this object was made from; named in messages about missing parts.</summary>
    public string? Template { get; set; }

    /// <summary>Refuses to be destroyed, and logs who tried.</summary>
    public bool IsKept { get; set; }

    public bool IsAwake { get; private set; }

    /// <summary>Visible in the tree: switched on, and so are all parents.</summary>
    public bool IsShown { get; private set; }

    /// <summary>Switched on by itself, whatever its parents are.</summary>
    public bool IsActive
    {
        get => isActive;
        set
        {
            if (isActive == value)
                return;
            isActive = value;
            Transform.MarkSiblings();
            RefreshShown();
        }
    }

    /// <summary>Whether it, or something above it, is on the layer of what is neither drawn nor clicked.</summary>
    public bool IsSetAside => Layer == Layers.DisUI || Transform.Parent?.SceneObject.IsSetAside == true;

    internal long Serial { get; }
    internal Canvas? OwnCanvas { get; set; }

    public string Path => Transform.Parent == null ? Name : $"{Transform.Parent.SceneObject.Path}/{Name}";

    public ReadOnlySpan<Component> Components => CollectionsMarshal.AsSpan(components);

    /// <summary>Makes a sleeping object, from which a template is put together.</summary>
    public static SceneObject MakeAsleep(string name, Transform? parent = null, bool hasRect = false)
    {
        var made = new SceneObject(name, hasRect);
        if (parent != null)
            made.Transform.SetParent(parent);
        return made;
    }

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(typeof(T));

    /// <summary>Adds a component by the name of its class; null, with a line in the log, where no such class exists.</summary>
    public Component? AddComponent(string className)
    {
        if (ComponentType.Find(className) is { } type)
            return AddComponent(type);
        Log.Error($"no component class \"{className}\" for {Path}");
        return null;
    }

    public Component AddComponent(Type type)
    {
        if (type == typeof(RectTransform))
            return AddRectTransform();
        var component = Attach(ComponentType.Of(type).Create());
        if (IsAwake)
        {
            MarkIfSeen(component);
            Guard.Run(component, static c => c.Created());
            TellShown(component);
        }
        return component;
    }

    /// <summary>Gives a plain object a rectangle, in place; parent and children stay.</summary>
    public RectTransform AddRectTransform()
    {
        if (Transform is RectTransform present)
            return present;
        var old = Transform;
        var made = new RectTransform { SceneObject = this };
        Transform = made;
        made.Replace(old);
        return made;
    }

    public T? GetComponent<T>() where T : class
    {
        if (Transform is T transform)
            return transform;
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    public List<T> GetComponents<T>() where T : class
    {
        var found = new List<T>();
        Collect(found);
        return found;
    }

    /// <summary>The first component of this type on the object or below it, depth first.</summary>
    public T? GetComponentBelow<T>(bool withHidden = false) where T : class
    {
        if (GetComponent<T>() is { } own)
            return own;
        foreach (var child in Transform.Children)
        {
            if ((withHidden || child.SceneObject.IsActive) && child.SceneObject.GetComponentBelow<T>(withHidden) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of this type on the object and below it, in tree order.</summary>
    public List<T> GetComponentsBelow<T>(bool withHidden = false) where T : class
    {
        var found = new List<T>();
        CollectBelow(found, withHidden);
        return found;
    }

    /// <summary>The nearest component of this type on the object or above it.</summary>
    public T? GetComponentAbove<T>() where T : class
    {
        for (var at = Transform; at != null; at = at.Parent)
        {
            if (at.SceneObject.GetComponent<T>() is { } found)
                return found;
        }
        return null;
    }

    public SceneObject? Find(string path) => Transform.Find(path)?.SceneObject;

    /// <summary>Finds a component by path; a path that isn't there is logged once, and the caller goes on without it.</summary>
    public T? Find<T>(string path) where T : class
    {
        var found = Transform.Find(path)?.SceneObject.GetComponent<T>();
        if (found == null)
            Missing.Report(this, path, typeof(T));
        return found;
    }

    /// <summary>Calls every component below this object, hidden and switched-off ones too, that takes such calls.</summary>
    /// <remarks>Components that are made meanwhile aren't called; those that die meanwhile are passed over.</remarks>
    public void Broadcast<T>(Action<T> call) where T : class
    {
        foreach (var receiver in GetComponentsBelow<T>(withHidden: true))
        {
            if (receiver is not Component { IsDestroyed: true })
                Guard.Run(receiver, call);
        }
    }

    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (var child in Transform.Children)
            child.SceneObject.SetLayer(layer);
    }

    /// <summary>Makes a living copy of this object and all below it, called "&lt;name&gt;(Clone)".</summary>
    public SceneObject Clone(Transform? parent = null, bool keepWorld = false)
    {
        var copy = new TreeCopy().Of(this);
        copy.Name = Name + "(Clone)";
        copy.Transform.SetParent(parent);
        if (keepWorld)
            copy.Transform.StandAt(Transform.Position, Transform.Rotation, Transform.WorldScale);
        copy.Wake();
        return copy;
    }

    /// <summary>Takes the object out of the tree and every search at once; its components end with the frame.</summary>
    public void Destroy()
    {
        if (Leave())
            Scene.Current.EndLater(this);
    }

    /// <summary>Like <see cref="Destroy"/>, but the components end within this call.</summary>
    public void DestroyNow()
    {
        if (Leave())
            End();
    }

    /// <summary>Brings an object that was made asleep, and all below it, to life.</summary>
    public void Wake()
    {
        if (IsAwake)
            return;
        if (!Scene.Current.IsOpen)
            throw new InvalidOperationException($"\"{Name}\" would come to life on a thread whose scene nobody draws");
        if (Transform.Parent == null)
            Scene.Current.AddRoot(this);
        var awakened = new List<Component>();
        MarkAwake(awakened);
        foreach (var component in awakened)
        {
            if (!component.IsDestroyed)
                Guard.Run(component, static c => c.Created());
        }
        if (!IsDestroyed)
            RefreshShown();
    }

    internal Component Attach(Component component)
    {
        component.SceneObject = this;
        components.Add(component);
        return component;
    }

    internal void Remove(Component component)
    {
        if (!components.Remove(component))
            return;
        component.MarkDestroyed();
        MarkIfSeen(component);
        if (component.IsTold)
            Guard.Run(component, static c => c.Hidden());
        if (IsAwake)
            Guard.Run(component, static c => c.Destroyed());
        component.RunEndings();
    }

    void MarkIfSeen(Component component)
    {
        if (component is Graphic or CanvasGroup or Curtain or IRaycastFilter)
            Transform.Canvas?.MarkRearranged();
    }

    /// <summary>Works out anew what is visible from here down, and tells the components whose visibility has changed.</summary>
    internal void RefreshShown()
    {
        if (IsDestroyed)
            return;
        var changed = new List<Component>();
        MarkShown(IsAwake && (Transform.Parent?.SceneObject.IsShown ?? true), changed);
        if (changed.Count > 0)
            Transform.Canvas?.MarkRearranged();
        foreach (var component in changed)
            TellShown(component);
    }

    internal void TellSizeChanged()
    {
        if (!IsAwake)
            return;
        for (var i = 0; i < components.Count; i++)
        {
            if (ComponentType.Of(components[i].GetType()).HasSizeChanged)
                Guard.Run(components[i], static c => c.SizeChanged());
        }
    }

    /// <summary>Ends the components of this object and of all below it.</summary>
    internal void End()
    {
        foreach (var child in Transform.Children)
            child.SceneObject.End();
        IsDestroyed = true;
        foreach (var component in components.ToArray())
            Remove(component);
        Transform.MarkDestroyed();
    }

    bool Leave()
    {
        if (IsDestroyed)
            return false;
        if (IsKept)
        {
            Log.Warning($"{Path} stays, though somebody wants to destroy it:\n{Environment.StackTrace}");
            return false;
        }
        Transform.Detach();
        MarkGone();
        return true;
    }

    void MarkGone()
    {
        (IsDestroyed, IsShown) = (true, false);
        foreach (var component in components)
            component.MarkDestroyed();
        foreach (var child in Transform.Children)
            child.SceneObject.MarkGone();
    }

    void MarkAwake(List<Component> awakened)
    {
        if (IsAwake)
            return;
        IsAwake = true;
        awakened.AddRange(components);
        foreach (var child in Transform.Children)
            child.SceneObject.MarkAwake(awakened);
    }

    void MarkShown(bool isParentShown, List<Component> changed)
    {
        var isShown = isParentShown && isActive && IsAwake;
        if (isShown == IsShown)
            return;
        IsShown = isShown;
        changed.AddRange(components);
        foreach (var child in Transform.Children)
            child.SceneObject.MarkShown(isShown, changed);
    }

    void TellShown(Component component)
    {
        if (component.IsDestroyed || component.IsTold == component.SceneObject.IsShown)
            return;
        component.IsTold = !component.IsTold;
        if (!component.IsTold)
        {
            Guard.Run(component, static c => c.Hidden());
            return;
        }
        if (!component.IsStarted)
            Scene.Current.StartLater(component);
        Guard.Run(component, static c => c.Shown());
    }

    void Collect<T>(List<T> found) where T : class
    {
        if (Transform is T transform)
            found.Add(transform);
        foreach (var component in components)
        {
            if (component is T match)
                found.Add(match);
        }
    }

    void CollectBelow<T>(List<T> found, bool withHidden) where T : class
    {
        if (!withHidden && !isActive)
            return;
        Collect(found);
        foreach (var child in Transform.Children)
            child.SceneObject.CollectBelow(found, withHidden);
    }
}
