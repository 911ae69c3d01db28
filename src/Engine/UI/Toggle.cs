namespace Ginkgo;

/// <summary>A control that is on or off: a tick, a switch, or one of several in a <see cref="ToggleGroup"/>.</summary>
public class Toggle : Control, IPointerClick
{
    bool isOn;
    Graphic? mark;
    ToggleGroup? group;

    public ValueEvent<bool> OnValueChanged { get; set; } = new();

    public bool IsOn
    {
        get => isOn;
        set => Set(value, isTold: true);
    }

    /// <summary>A graphic that shows only while the toggle is on.</summary>
    public Graphic? Mark
    {
        get => mark;
        set
        {
            mark = value;
            ShowMark();
        }
    }

    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    public void SetSilently(bool value) => Set(value, isTold: false);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable && (!isOn || Group is not { } chosen || chosen.MayBeEmpty))
            IsOn = !isOn;
    }

    protected override ControlState OwnState => isOn ? ControlState.On : ControlState.Off;

    protected internal override void Created()
    {
        ShowMark();
        base.Created();
    }

    protected internal override void Destroyed()
    {
        group?.Remove(this);
        base.Destroyed();
    }

    void Set(bool value, bool isTold)
    {
        if (isOn == value)
            return;
        isOn = value;
        ShowMark();
        ShowState();
        if (value)
            Group?.SwitchOffOthers(this, isTold);
        if (isTold)
            OnValueChanged.Invoke(value);
    }

    void ShowMark() => mark?.Enabled = isOn;
}
