/*
 * Puts a mask beside the window when it starts, and a click on that mask ends in Close, which
 * waits for the closing animation if one plays.
 */
namespace Game;

/// <summary>A window beside the stack: it only has a mask behind it, which closes it when clicked.</summary>
public abstract class IL_UIWindow : IL_UIBase, IWindow
{
    const string Closing = "Close";
    const float ClosingTime = .15f;

    SceneObject? mask;
    bool isClosing;

    public override void Close()
    {
        if (isClosing)
            return;
        // Set before the wait, so that another click during the animation neither sounds nor
        // closes again.
        isClosing = true;
        Globle.AudioManager.PlaySound("Close");
        if (GetComponent<Animator>()?.Play(Closing) == true)
            After(ClosingTime, base.Close);
        else
            base.Close();
    }

    public virtual void OnBackKey() => GoOut(mask);

    protected virtual void OnClickMask() => Close();

    protected override void Started()
    {
        mask = AssetManage.Instance.LoadSceneObject("Mask");
        if (mask == null)
            return;
        mask.Transform.SetParent(Transform.Parent);
        mask.Transform.SiblingIndex = Transform.SiblingIndex;
        SetButtonAction(mask, "", OnClickMask);
    }

    /// <summary>
    /// The mask is the window's sibling, not its child, so it must be destroyed separately.
    /// </summary>
    protected override void Destroyed() => mask?.Destroy();
}
