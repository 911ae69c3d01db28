namespace Ginkgo;

/// <summary>The controls that are on their way from one look to the next.</summary>
public sealed class LookChanges
{
    readonly List<Control> controls = [];
    readonly Predicate<Control> isSettled;

    public LookChanges(Time time) => isSettled = control => control.IsDestroyed || control.MoveLook(time.RealDelta);

    internal void Add(Control control)
    {
        if (!controls.Contains(control))
            controls.Add(control);
    }

    /// <summary>Moves all of them on; a scene that stands still answers the pointer all the same.</summary>
    internal void Run() => controls.RemoveAll(isSettled);
}
