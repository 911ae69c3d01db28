namespace Ginkgo;

/// <summary>
/// Lays out what has changed: once a frame all that can be seen, and at once whatever somebody asks about.
/// Where nothing has changed nothing is done.
/// </summary>
public sealed class LayoutQueue
{
    /// <summary>Texts and rows that answer each other's sizes without end are left as they are until the next frame.</summary>
    const int MostSteps = 10_000;

    readonly List<RectTransform> waiting = [];
    RectTransform? running;

    /// <summary>Whether anything is yet to be laid out. During a layout everybody sees places and sizes as far as they have come.</summary>
    public bool IsWaiting => running == null && waiting.Count > 0;

    /// <summary>The content of an object has changed, or what a component says about its layout.</summary>
    internal void Mark(RectTransform changed) => Add(TopOf(changed));

    /// <summary>An object has another size; what the layout itself does needs no second one.</summary>
    internal void MarkResized(RectTransform resized)
    {
        var top = TopOf(resized);
        if (top != running)
            Add(top);
    }

    internal void Run()
    {
        for (var steps = 0; steps < MostSteps && waiting.Find(IsSeen) is { } next; steps++)
            Finish(next);
        waiting.RemoveAll(static rect => rect.IsDestroyed);
    }

    /// <summary>Lays out all that the place and the size of an object depend on.</summary>
    internal void Finish(Transform asked)
    {
        if (asked.Parent != null)
            Finish(asked.Parent);
        if (asked is RectTransform { IsLayoutWaiting: true } rect)
            LayOut(rect);
    }

    void LayOut(RectTransform top)
    {
        waiting.Remove(top);
        top.IsLayoutWaiting = false;
        running = top;
        Guard.Run(top, static t =>
        {
            LayOut(t, Axis.Horizontal);
            LayOut(t, Axis.Vertical);
        });
        running = null;
    }

    static void LayOut(RectTransform top, Axis axis)
    {
        top.Fitter?.Fit(axis);
        Arrange(top, axis);
    }

    static void Arrange(RectTransform rect, Axis axis)
    {
        if (rect.Group is not { Enabled: true } group)
            return;
        group.Arrange(axis);
        foreach (var child in rect.Children)
        {
            if (child is RectTransform below)
                Arrange(below, axis);
        }
    }

    void Add(RectTransform? top)
    {
        if (top == null || top.IsLayoutWaiting)
            return;
        top.IsLayoutWaiting = true;
        waiting.Add(top);
    }

    /// <summary>The highest object whose layout depends on this one; null if none does.</summary>
    static RectTransform? TopOf(RectTransform changed)
    {
        var top = changed.Group != null || changed.Fitter != null ? changed : null;
        for (var at = changed; at.Parent is RectTransform { Group: not null } above; at = above)
            top = above;
        return top;
    }

    static readonly Predicate<RectTransform> IsSeen = static rect => rect.SceneObject.IsShown && rect.SceneObject.Layer != Layers.DisUI;
}
