namespace Game;

/// <summary>Gives the back key to the uppermost window. With none open, it asks whether to leave the game.</summary>
public sealed class HitSceenEffect : IL_MonoBase
{
    protected override void Started() => DestroyOnLoadScene = false;

    protected override void EachFrame()
    {
        if (Scene.Current.Input.WasKeyPressed(Key.Escape))
            GoBack();
    }

    /// <summary>What the back key does. A field that was ready by itself has taken the key, and hands it on here.</summary>
    public static void GoBack()
    {
        if (FindWindow() is { } window)
            window.OnBackKey();
        else
            AppControll.AppExit(isQuitGame: true);
    }

    /// <summary>The uppermost window, if any is open.</summary>
    public static IWindow? FindWindow()
    {
        foreach (var layer in new[] { UIRoot.Instance.LV3, UIRoot.Instance.LV2, UIRoot.Instance.LV1 })
        {
            var found = layer.SceneObject.GetComponentsBelow<IWindow>().FindLast(window => !((Component)window).SceneObject.IsSetAside);
            if (found != null)
                return found;
        }
        return null;
    }
}
