/*
 * Shows a window whose picture, button text and action come from SetProperty, and closes it once
 * the button has run the action.
 */
namespace Game.Hall;

/// <summary>Points out something new with a picture, and leads there.</summary>
public sealed class ViewNewPlayerGuide : PopWindowBase
{
    Action? function;

    public override bool NeedEffectBG => false;

    public void SetProperty(string mainImg, string btnIcon, Action action)
    {
        SetImage(SceneObject, "Panel/Picture", mainImg);
        SetText("Panel/FuncBtn/Tips", btnIcon);
        function = action;
        PopWindow(0);
    }

    protected override void Created()
    {
        // Keeps the window from popping up by itself; SetProperty does that after filling it.
        AutoPopWindow = false;
        base.Created();
        RegistButtonAction("Panel/FuncBtn", CloseAndSendMark);
    }

    void CloseAndSendMark()
    {
        function?.Invoke();
        Close();
    }
}
