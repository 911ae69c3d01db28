using System.Numerics;

namespace Ginkgo;

/// <summary>Takes what pointers and keys do, tells the components concerned, and keeps what can be asked each frame.</summary>
/// <remarks>Real windows and scripted players feed the same methods.</remarks>
public sealed class InputState(Scene scene)
{
    /// <summary>A press that moves further than this, in design units, is a drag.</summary>
    public const float DragThreshold = 10;

    /// <summary>
    /// Many people click everything twice.
    /// For so many seconds after a click a second one may still be the other half of the first.
    /// </summary>
    public const float DoubleClick = .4f;

    /// <summary>
    /// Whoever thinks that a press hasn't counted tries again within so many seconds.
    /// That mustn't buy what has come to lie there.
    /// </summary>
    public const float SecondTry = 1;

    readonly Dictionary<int, PointerEvent> pointers = [];
    readonly List<SceneObject> hovered = [];
    readonly List<KeyEvent> keys = [];

    /// <summary>Whom the last click has reached, and which price the last press, if it met any.</summary>
    (SceneObject? Target, Vector2 Place, double Time) lastClick, lastPrice;

    double firstClick;
    IFocusable? focus;
    string composed = "";

    /// <summary>Place of the primary pointer.</summary>
    public Vector2 Position { get; private set; }

    public bool IsPressed { get; private set; }
    public bool WasPressed { get; private set; }
    public bool WasReleased { get; private set; }

    /// <summary>The control that was clicked last; known before its callback runs.</summary>
    public SceneObject? Selected { get; set; }

    /// <summary>Whether the click that is just being told may still be the other half of one on the same object.</summary>
    public bool IsDoubleClick { get; private set; }

    /// <summary>Keys pressed since the last frame that nobody had the focus for.</summary>
    public IReadOnlyList<KeyEvent> Keys => keys;

    public bool WasKeyPressed(Key key)
    {
        foreach (var pressed in keys)
        {
            if (pressed.Key == key)
                return true;
        }
        return false;
    }

    /// <summary>Who has the player's keys.</summary>
    public IFocusable? Focus
    {
        get => focus is Component { IsDestroyed: true } ? null : focus;
        set
        {
            if (focus == value)
                return;
            EndComposing();
            var old = Focus;
            focus = value;
            if (old != null)
                Guard.Run(old, static f => f.OnFocusLost());
            if (value != null && focus == value)
                Guard.Run(value, static f => f.OnFocusGained());
            FocusChanged?.Invoke();
        }
    }

    public event Action? FocusChanged;

    /// <summary>Raised when a press doesn't reach a price, as it may be meant for what lay there before: the moment to say so.</summary>
    public event Action? PressedTooSoon;

    public void Move(Vector2 position, int id = 0)
    {
        var pointer = Pointer(id, position);
        pointer.Hovered = HitTest(position);
        if (id == 0)
        {
            Position = position;
            Hover(pointer);
        }
        if (pointer.Delta != Vector2.Zero && pointer.DragTarget.IsAlive())
            Drag(pointer);
    }

    public void Press(Vector2 position, int id = 0)
    {
        Move(position, id);
        var pointer = pointers[id];
        var hit = pointer.Hovered;
        var target = Nearest<IPointerClick>(hit);
        if (IsMeantForAnother(target, position))
            return;
        if (IsTooSoon(target, position))
        {
            PressedTooSoon?.Invoke();
            return;
        }
        pointer.PressPosition = position;
        pointer.Pressed = hit;
        pointer.IsDragging = false;
        pointer.DragsAtOnce = false;
        if (id == 0)
            (IsPressed, WasPressed) = (true, true);

        Focus = hit?.GetComponentAbove<IFocusable>() is { TakesFocus: true } pressed ? pressed : null;
        pointer.ClickTarget = target;
        pointer.DragTarget = Nearest<IDrag>(hit);
        pointer.DownTarget = Nearest<IPointerDown>(hit) ?? pointer.ClickTarget;
        Tell<IPointerDown>(pointer.DownTarget, pointer, static (c, p) => c.OnPointerDown(p));
    }

    public void Release(Vector2 position, int id = 0)
    {
        Move(position, id);
        var pointer = pointers[id];
        if (id == 0)
            (IsPressed, WasReleased) = (false, true);

        var down = pointer.DownTarget;
        var click = pointer.ClickTarget;
        var drag = pointer.DragTarget;
        pointer.DownTarget = null;
        pointer.ClickTarget = null;
        pointer.DragTarget = null;
        Tell<IPointerUp>(down, pointer, static (c, p) => c.OnPointerUp(p));
        // Every press counts, also where nothing answers, as during a show: whoever taps on buys nothing until they pause.
        if (!pointer.IsDragging)
            lastPrice = (Spends(click) ? click : null, position, scene.Time.RealNow);
        if (click.IsAlive() && Nearest<IPointerClick>(pointer.Hovered) == click)
        {
            Selected = click;
            var now = scene.Time.RealNow;
            IsDoubleClick = lastClick.Target == click && now - firstClick < DoubleClick;
            if (!IsDoubleClick)
                firstClick = now;
            lastClick = (click, position, now);
            Tell<IPointerClick>(click, pointer, static (c, p) => c.OnPointerClick(p));
            IsDoubleClick = false;
        }
        if (pointer.IsDragging)
            Tell<IEndDrag>(drag, pointer, static (c, p) => c.OnEndDrag(p));
        pointer.IsDragging = false;
        pointer.Pressed = null;
        if (id != 0)
            pointers.Remove(id);
    }

    public void Scroll(Vector2 notches)
    {
        var pointer = Pointer(0, Position);
        pointer.Scroll = notches;
        Tell<IScroll>(Nearest<IScroll>(HitTest(Position)), pointer, static (c, p) => c.OnScroll(p));
        pointer.Scroll = default;
    }

    /// <summary>The pointer has left the window, or the finger the screen: nothing lies under it any more.</summary>
    public void Leave()
    {
        var pointer = Pointer(0, Position);
        pointer.Hovered = null;
        Hover(pointer);
    }

    public void PressKey(KeyEvent key)
    {
        // Enter, arrows and their like belong to the input method until it has ended.
        if (composed != "")
            return;
        if (Focus is { } target)
            Guard.Run((target, key), static f => f.target.OnKey(f.key));
        else
            keys.Add(key);
    }

    public void Type(string text)
    {
        composed = "";
        if (Focus is ITyping field)
            Guard.Run((field, text), static f => f.field.OnText(f.text));
    }

    public void Compose(string text, int caret)
    {
        composed = text;
        if (Focus is ITyping field)
            Guard.Run((field, text, caret), static f => f.field.OnComposition(f.text, f.caret));
    }

    /// <summary>The field or the whole window loses the keys. What was being composed is meant: "send" sends the last word, too.</summary>
    public void EndComposing()
    {
        if (composed != "")
            Type(composed);
    }

    /// <summary>Whether a pointer is pressed that drags this object as soon as it moves.</summary>
    public bool Holds(SceneObject sceneObject)
    {
        foreach (var pointer in pointers.Values)
        {
            if (pointer.DragTarget == sceneObject)
                return true;
        }
        return false;
    }

    /// <summary>The topmost object that catches the pointer at a place of the window.</summary>
    public SceneObject? HitTest(Vector2 position)
    {
        var world = scene.Screen.ToWorld(position);
        SceneObject? top = null;
        foreach (var canvas in scene.Canvases)
        {
            if (canvas.RenderMode == RenderMode.WorldSpace || canvas.GetComponent<GraphicRaycaster>() is { Enabled: false })
                continue;
            var graphics = canvas.Graphics;
            for (var i = graphics.Count - 1; i >= 0; i--)
            {
                if (Catches(graphics[i], world))
                {
                    top = Curtain.Above(graphics[i].Transform) ?? graphics[i].Target;
                    break;
                }
            }
        }
        return top;
    }

    /// <summary>Forgets the keys, presses and releases of this frame.</summary>
    internal void EndFrame()
    {
        (WasPressed, WasReleased) = (false, false);
        keys.Clear();
    }

    /// <summary>
    /// Whether a press is the second half of a double click
    /// whose first half has put something else under the pointer, as by closing a window.
    /// </summary>
    bool IsMeantForAnother(SceneObject? target, Vector2 place) => MetAnother(lastClick, target, place, DoubleClick);

    /// <summary>Whether a price has come to lie there since the last press, as when a window has closed or a show has ended.</summary>
    bool IsTooSoon(SceneObject? target, Vector2 place) =>
        Spends(target) && MetAnother(lastPrice, target, place, SecondTry)
        // Whoever has only missed the button by a little means it now.
        && Nearest<IPointerClick>(HitTest(lastPrice.Place)) == target;

    bool MetAnother((SceneObject? Target, Vector2 Place, double Time) before, SceneObject? target, Vector2 place, float within) =>
        before.Target != target && scene.Time.RealNow - before.Time < within && Vector2.Distance(place, before.Place) <= DragThreshold;

    static bool Spends(SceneObject? control) => control?.GetComponent<Button>() is { Spends: true };

    static bool Catches(Graphic graphic, Vector3 world)
    {
        if (graphic.Target == null || !graphic.Enabled || graphic.IsDestroyed || !graphic.Hits(graphic.Transform.FromSight(world)))
            return false;
        // What has shrunk to nothing would lie under every place of the window.
        if (graphic.Transform.World.GetDeterminant() == 0)
            return false;
        for (var at = graphic.Transform; at != null; at = at.Parent)
        {
            foreach (var component in at.SceneObject.Components)
            {
                if (component is CanvasGroup { BlocksRaycasts: false })
                    return false;
                if (component is IRaycastFilter filter && !filter.LetsThrough(at.FromSight(world)))
                    return false;
                if (component is CanvasGroup { IgnoresParents: true })
                    return true;
            }
        }
        return true;
    }

    PointerEvent Pointer(int id, Vector2 position)
    {
        if (!pointers.TryGetValue(id, out var pointer))
            pointers[id] = pointer = new(id) { Position = position };
        pointer.Delta = position - pointer.Position;
        pointer.Position = position;
        return pointer;
    }

    void Drag(PointerEvent pointer)
    {
        if (!pointer.IsDragging)
        {
            if (!pointer.DragsAtOnce && Vector2.Distance(pointer.Position, pointer.PressPosition) <= DragThreshold)
                return;
            pointer.IsDragging = true;
            pointer.DragTarget = FindTaker(pointer.DragTarget!, pointer.Position - pointer.PressPosition);
            // The press was the beginning of a drag: a button on the way there gets no click.
            if (pointer.DownTarget != pointer.DragTarget)
            {
                Tell<IPointerUp>(pointer.DownTarget, pointer, static (c, p) => c.OnPointerUp(p));
                pointer.DownTarget = null;
                pointer.ClickTarget = null;
            }
            Tell<IBeginDrag>(pointer.DragTarget, pointer, static (c, p) => c.OnBeginDrag(p));
        }
        Tell<IDrag>(pointer.DragTarget, pointer, static (c, p) => c.OnDrag(p));
    }

    /// <summary>Of the objects that could be dragged here, the nearest that is meant by the direction, else the nearest of all.</summary>
    static SceneObject FindTaker(SceneObject nearest, Vector2 way)
    {
        for (var taker = nearest; taker != null; taker = Nearest<IDrag>(taker.Transform.Parent?.SceneObject))
        {
            foreach (var component in taker.Components)
            {
                if (component is IDrag drag && component.Enabled && drag.TakesDrag(way))
                    return taker;
            }
        }
        return nearest;
    }

    void Hover(PointerEvent pointer)
    {
        for (var i = hovered.Count - 1; i >= 0; i--)
        {
            var old = hovered[i];
            if (old.IsAlive() && pointer.Hovered?.Transform.IsBelow(old.Transform) == true)
                continue;
            hovered.RemoveAt(i);
            Tell<IPointerExit>(old, pointer, static (c, p) => c.OnPointerExit(p));
        }
        for (var at = pointer.Hovered?.Transform; at != null; at = at.Parent)
        {
            if (hovered.Contains(at.SceneObject))
                continue;
            hovered.Add(at.SceneObject);
            Tell<IPointerEnter>(at.SceneObject, pointer, static (c, p) => c.OnPointerEnter(p));
        }
    }

    /// <summary>The nearest object upwards with a component that listens; those switched off leave it to the objects above.</summary>
    static SceneObject? Nearest<T>(SceneObject? from) where T : class
    {
        for (var at = from.IsAlive() ? from.Transform : null; at != null; at = at.Parent)
        {
            foreach (var component in at.SceneObject.Components)
            {
                if (component is T && component.Enabled && (component is not EventTrigger trigger || trigger.Takes<T>()))
                    return at.SceneObject;
            }
        }
        return null;
    }

    static void Tell<T>(SceneObject? target, PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (!target.IsAlive())
            return;
        // Several components may listen on one object, and one of them may destroy it.
        var components = target.Components;
        for (var i = 0; i < components.Length; i++)
        {
            if (components[i] is T listener && components[i].Enabled)
                Guard.Run((listener, pointer, call), static t => t.call(t.listener, t.pointer));
        }
    }
}
