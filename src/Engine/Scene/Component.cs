namespace Ginkgo;

/// <summary>A piece of behaviour on a <see cref="SceneObject"/>; everything that a scene does, its components do.</summary>
/// <remarks>
/// Constructors do nothing: classes are also made outside any scene, only to ask for their kind.
/// </remarks>
public abstract class Component
{
    SceneObject? sceneObject;
    CancellationTokenSource? life;
    List<Action>? endings;

    public SceneObject SceneObject
    {
        get => sceneObject ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet");
        internal set => sceneObject = value;
    }

    /// <summary>False while values are set on a component that isn't attached yet.</summary>
    private protected bool HasObject => sceneObject != null;

    public Transform Transform => SceneObject.Transform;

    /// <summary>The object's transform as a rectangle; only for components of the user interface.</summary>
    public RectTransform RectTransform => (RectTransform)SceneObject.Transform;

    public string Name
    {
        get => SceneObject.Name;
        set => SceneObject.Name = value;
    }

    /// <summary>Switches <see cref="EachFrame"/> and <see cref="LateFrame"/>; messages, timers and routines go on without them.</summary>
    public virtual bool Enabled { get; set; } = true;

    public bool IsDestroyed { get; private set; }

    internal bool IsStarted { get; set; }
    internal bool IsTold { get; set; }

    /// <summary>Ends with this component; for work that is awaited.</summary>
    public CancellationToken Life
    {
        get
        {
            if (IsDestroyed)
                return new CancellationToken(canceled: true);
            return (life ??= new CancellationTokenSource()).Token;
        }
    }

    public T? GetComponent<T>() where T : class => SceneObject.GetComponent<T>();

    /// <summary>Calls back once after so many seconds, unless this component is destroyed before.</summary>
    public Timer After(float seconds, Action action) => Scene.Current.Timers.Add(this, seconds, 0, action);

    /// <summary>Calls back again and again, the first time after <paramref name="first"/> seconds.</summary>
    public Timer Every(float seconds, Action action, float? first = null) =>
        Scene.Current.Timers.Add(this, first ?? seconds, seconds, action);

    public void CancelTimers() => Scene.Current.Timers.CancelAll(this);

    /// <summary>Takes something back when this component ends; stands right below what it takes back.</summary>
    public void AtEnd(Action action)
    {
        if (IsDestroyed)
            action();
        else
            (endings ??= []).Add(action);
    }

    /// <summary>Runs the steps of a routine; the first one inside this call. It ends with this component.</summary>
    public Routine StartRoutine(System.Collections.IEnumerator steps) => Scene.Current.Routines.Start(this, steps);

    public void StopRoutines() => Scene.Current.Routines.StopAll(this);

    public void Destroy()
    {
        if (!IsDestroyed)
            SceneObject.Remove(this);
    }

    /// <summary>Runs inside the call that adds the component or clones its object.</summary>
    protected internal virtual void Created() { }

    /// <summary>Runs once, after the creator has set its fields and before anything is drawn.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void EachFrame() { }

    /// <summary>Runs after movements and animation.</summary>
    protected internal virtual void LateFrame() { }

    /// <summary>The object has become visible in the tree: at its creation, and each time it is switched on again.</summary>
    protected internal virtual void Shown() { }

    protected internal virtual void Hidden() { }

    /// <summary>The size of the object's rectangle has changed.</summary>
    protected internal virtual void SizeChanged() { }

    /// <summary>The window has gained or lost the player's attention.</summary>
    protected internal virtual void FocusChanged(bool focused) { }

    /// <summary>The program is about to end; runs before anything is destroyed.</summary>
    protected internal virtual void Quitting() { }

    protected internal virtual void Destroyed() { }

    internal void RunEndings()
    {
        foreach (var action in endings ?? [])
            Guard.Run(action);
        endings = null;
    }

    internal void MarkDestroyed()
    {
        IsDestroyed = true;
        life?.Cancel();
        life?.Dispose();
        life = null;
    }
}
