namespace Ginkgo;

/// <summary>All living objects, and what waits to happen to them.</summary>
/// <remarks>There is one scene a thread, so that tests with scenes of their own run side by side.</remarks>
public sealed class Scene
{
    [ThreadStatic] static Scene? current;

    readonly List<SceneObject> roots = [];
    readonly List<Component> starting = [];
    readonly List<Component> eachFrame = [];
    readonly List<Component> lateFrame = [];
    readonly List<SceneObject> ending = [];
    long serial;

    Scene()
    {
        Timers = new(Time);
        Routines = new(Time);
        Input = new(this);
        LookChanges = new(Time);
        Tweens = new(Time);
    }

    public static Scene Current => current ??= new();

    /// <summary>Whether somebody takes this scene through its frames. What comes to life in another one is never seen.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>Opens the scene of this thread by hand, for whoever looks after its objects without a <see cref="FrameLoop"/>.</summary>
    public static Scene Open()
    {
        Current.IsOpen = true;
        return Current;
    }

    public IReadOnlyList<SceneObject> Roots => roots;
    public Time Time { get; } = new();
    public ScreenShape Screen { get; } = new();
    public InputState Input { get; }
    public Timers Timers { get; }
    public Routines Routines { get; }
    public LookChanges LookChanges { get; }
    public TweenList Tweens { get; }
    public AnimatorList Animators { get; } = new();
    public LayoutQueue Layout { get; } = new();

    /// <summary>All canvases that can be seen, whoever made them.</summary>
    public CanvasList Canvases { get; } = new();

    /// <summary>What cameras see, and the cameras.</summary>
    public SpaceList Space { get; } = new();

    /// <summary>Whether words are seen that only show how a template will look: to whoever looks at templates, never to players.</summary>
    public bool ShowsSamples { get; set; }

    /// <summary>The letters that its texts are drawn with.</summary>
    internal GlyphPages Letters { get; } = new();

    /// <summary>Objects made from here on have not been started yet and aren't drawn in this frame.</summary>
    public long DrawnUpTo { get; private set; } = long.MaxValue;

    /// <summary>Leaves everything behind; the next scene on this thread begins empty.</summary>
    public static void Reset()
    {
        if (current == null)
            return;
        foreach (var root in current.roots.ToArray())
        {
            root.IsKept = false;
            root.DestroyNow();
        }
        current = null;
    }

    /// <summary>Finds by slash path, from the top or from any depth; what is shown comes before what is hidden.</summary>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var (first, rest) = slash < 0 ? (path, "") : (path[..slash], path[(slash + 1)..]);
        SceneObject? hidden = null;
        foreach (var root in roots)
        {
            if (Search(root) is { } found)
                return found;
        }
        return hidden;

        SceneObject? Search(SceneObject at)
        {
            if (at.Name == first && at.Find(rest) is { } match)
            {
                if (match.IsShown)
                    return match;
                hidden ??= match;
            }
            foreach (var child in at.Transform.Children)
            {
                if (Search(child.SceneObject) is { } found)
                    return found;
            }
            return null;
        }
    }

    /// <summary>Calls every component of the scene that takes such calls.</summary>
    public void Broadcast<T>(Action<T> call) where T : class
    {
        foreach (var root in roots.ToArray())
            root.Broadcast(call);
    }

    /// <summary>Runs *started* for what has been made, also for what that makes in turn.</summary>
    internal void Start()
    {
        for (var i = 0; i < starting.Count; i++)
        {
            var component = starting[i];
            if (component.IsDestroyed || component.IsStarted)
                continue;
            // Switched off since it was made: it starts when it is first seen.
            if (!component.SceneObject.IsShown)
                continue;
            component.IsStarted = true;
            Guard.Run(component, static c => c.Started());
            var type = ComponentType.Of(component.GetType());
            if (type.HasEachFrame)
                eachFrame.Add(component);
            if (type.HasLateFrame)
                lateFrame.Add(component);
        }
        starting.Clear();
        DrawnUpTo = serial;
    }

    internal void RunEachFrame() => Run(eachFrame, static c => c.EachFrame());

    internal void RunLateFrame() => Run(lateFrame, static c => c.LateFrame());

    internal void EndDestroyed()
    {
        for (var i = 0; i < ending.Count; i++)
            ending[i].End();
        ending.Clear();
    }

    internal long NextSerial() => ++serial;
    internal void StartLater(Component component) => starting.Add(component);
    internal void EndLater(SceneObject sceneObject) => ending.Add(sceneObject);

    internal void AddRoot(SceneObject sceneObject)
    {
        if (sceneObject.IsAwake || sceneObject.Transform.Parent == null)
            roots.Add(sceneObject);
    }

    internal void RemoveRoot(SceneObject sceneObject) => roots.Remove(sceneObject);

    static void Run(List<Component> components, Action<Component> hook)
    {
        // Components that start meanwhile have their turn in the next frame.
        var count = components.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (component.IsDestroyed)
                continue;
            components[kept++] = component;
            if (component.Enabled && component.SceneObject.IsShown)
                Guard.Run(component, hook);
        }
        components.RemoveRange(kept, count - kept);
    }
}
