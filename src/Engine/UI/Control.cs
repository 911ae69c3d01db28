namespace Ginkgo;

/// <summary>What all controls have in common: they feel the pointer, can be disabled, and show both by their style.</summary>
public abstract class Control : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp
{
    ControlStyle? style;
    Transition transition;
    ControlState pose;
    Graphic? picture;
    bool interactable = true, isOver, isHeld;
    Look before = Look.Plain, after = Look.Plain;
    float changeTime, changePassed;

    public ControlStyle? Style
    {
        get => style;
        set
        {
            style = value;
            ShowState();
        }
    }

    public Transition Transition
    {
        get => transition;
        set
        {
            transition = value;
            ShowState();
        }
    }

    /// <summary>The graphic that changes with the state; the one on the same object unless another one is named.</summary>
    public Graphic? Picture
    {
        get => picture ?? (HasObject ? GetComponent<Graphic>() : null);
        set
        {
            picture = value;
            ShowState();
        }
    }

    public Graphic? Label { get; set; }

    /// <summary>Switched off, the control looks disabled and swallows what the pointer does to it.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            ShowState();
        }
    }

    /// <summary>
    /// For a moment the control answers nobody.
    /// It keeps its look, and what the pointer does to it still reaches nothing below or around it.
    /// </summary>
    [NotCopied]
    public bool IsResting { get; set; }

    public override bool Enabled
    {
        get => base.Enabled;
        set
        {
            base.Enabled = value;
            ShowState();
        }
    }

    /// <summary>Shows the control as if it were in this state; for showing what can't be seen at once, as in the gallery.</summary>
    public ControlState Pose
    {
        get => pose;
        set
        {
            pose = value;
            ShowState();
        }
    }

    /// <summary>Whether the control answers now.</summary>
    public bool IsUsable => !IsResting && TakesPointer;

    /// <summary>Whether the control and all groups above it take the pointer.</summary>
    bool TakesPointer
    {
        get
        {
            if (!interactable || !Enabled || IsDestroyed)
                return false;
            for (var at = Transform; at != null; at = at.Parent)
            {
                if (at.SceneObject.GetComponent<CanvasGroup>() is not { } group)
                    continue;
                if (!group.Interactable)
                    return false;
                if (group.IgnoresParents)
                    return true;
            }
            return true;
        }
    }

    /// <summary>The graphics that take the label's colour from a state.</summary>
    protected virtual IEnumerable<Graphic> Words => Label.IsAlive() ? [Label] : [];

    /// <summary>The state that the control is in by itself, apart from the pointer.</summary>
    protected virtual ControlState OwnState => ControlState.Normal;

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isOver = true;
        ShowState(Style?.HoverTime ?? 0);
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isOver = false;
        ShowState(Style?.HoverTime ?? 0);
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        isHeld = true;
        ShowState(Style?.PressTime ?? 0);
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        isHeld = false;
        ShowState(Style?.ReleaseTime ?? 0);
    }

    protected internal override void Created() => ShowState();

    protected internal override void Hidden()
    {
        (isOver, isHeld) = (false, false);
        ShowState();
    }

    protected internal override void Destroyed() => Transform.Canvas?.Raise(this);

    /// <summary>What the state looks like now, on the way from one to the next.</summary>
    public Look Look { get; private set; } = Look.Plain;

    /// <summary>Goes over to the look of the present state within so many seconds.</summary>
    protected internal void ShowState(float seconds = 0)
    {
        if (!HasObject || !SceneObject.IsAwake || IsDestroyed)
            return;
        var state = transition == Transition.None ? new() : FindLook();
        foreach (var words in Words)
            words.Look = Look.Plain with { Ink = state.Label };
        (before, after) = (Look, Look.Of(state));
        (changeTime, changePassed) = (seconds, 0);
        if (!MoveLook(0))
            Scene.Current.LookChanges.Add(this);
    }

    /// <summary>Moves on towards the look of the present state; true when it is reached.</summary>
    internal bool MoveLook(float seconds)
    {
        changePassed += seconds;
        var way = changePassed >= changeTime ? 1 : changePassed / changeTime;
        var next = Look.Lerp(before, after, 1 - (1 - way) * (1 - way));
        if (next != Look)
        {
            Look = next;
            Picture?.Look = next;
            if (next.IsMoved)
                Transform.Canvas?.Lower(this);
            else
                Transform.Canvas?.Raise(this);
        }
        return way == 1;
    }

    StateLook FindLook()
    {
        if (Style is not { } style)
            return new();
        var look = style[pose == ControlState.Focused ? pose : OwnState].Over(style[ControlState.Normal]);
        var isDisabled = Enabled && !TakesPointer || pose == ControlState.Disabled;
        if (isDisabled)
            look = style[ControlState.Disabled].Over(look);
        else if (Enabled && isOver || pose is ControlState.Hovered or ControlState.Pressed)
            look = style[ControlState.Hovered].Over(look);
        if (TakesPointer && (isOver && isHeld || pose == ControlState.Pressed))
            look = style[ControlState.Pressed].Over(look);

        // Another sprite that code has put on the control stays in all states, so that a disabled one can only turn grey.
        return Picture is Image { Sprite: { } sprite } && sprite != style[ControlState.Normal].Sprite
            ? look with { Sprite = null, Grey = look.Grey ?? (isDisabled ? 1 : 0) }
            : look;
    }
}
