namespace Ginkgo;

/// <summary>A control to press.</summary>
public class Button : Control, IPointerClick
{
    public ClickEvent OnClick { get; set; } = new();

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsUsable)
            OnClick.Invoke();
    }

    /// <summary>Presses the button by code, as if the player had clicked it.</summary>
    public void Click()
    {
        if (!IsUsable)
            return;
        Scene.Current.Input.Selected = SceneObject;
        OnClick.Invoke();
    }
}
