/*
 * Loads a mask at the start as the window's sibling, not its child, so the window has to destroy
 * it itself.
 */
using System.Numerics;

namespace Game;

/// <summary>A window with a mask behind it, which closes it when clicked.</summary>
public abstract class IL_UIWindow : IL_UIBase
{
    SceneObject? mask;

    protected virtual void OnClickMask() => Close();

    protected override void Started()
    {
        mask = AssetManage.Instance.LoadSceneObject("Mask");
        if (mask == null)
            return;
        mask.Transform.SetParent(Transform.Parent);
        mask.Transform.LocalScale = Vector3.One;
        ((RectTransform)mask.Transform).Fill();
        // Taking over the window's index moves the window one up, so the mask lies directly below
        // it.
        mask.Transform.SiblingIndex = Transform.SiblingIndex;
        SetButtonAction(mask, "", OnClickMask);
    }

    protected override void Destroyed() => mask?.Destroy();
}
