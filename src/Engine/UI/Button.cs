namespace Ginkgo;

/// <summary>A control to press.</summary>
public class Button : Control, IPointerClick
{
    public ClickEvent OnClick { get; set; } = new();

    /// <summary>
    /// A press spends or gives up something, and nobody asks first:
    /// one that may be meant for what lay here before doesn't reach it.
    /// </summary>
    public bool Spends { get; set; }

    /// <summary>Raised when it is pressed while it is switched off: the moment to say why.</summary>
    public event Action? OnRefused;

    /// <summary>Tells which button has just been pressed, after it has done its work.</summary>
    public static event Action<Button>? Pressed;

    /// <summary>Where a closed button has pale words, a price beside them pales, too.</summary>
    protected override IEnumerable<Graphic> Words =>
        Style?[ControlState.Disabled].Label == null ? base.Words : SceneObject.GetComponentsBelow<Text>(withHidden: true);

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            Press();
        else if (!Interactable)
            OnRefused?.Invoke();
    }

    /// <summary>Presses the button by code, as if the player had clicked it.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        Scene.Current.Input.Selected = SceneObject;
        Press();
    }

    void Press()
    {
        OnClick.Invoke();
        Pressed?.Invoke(this);
    }
}
