namespace Game.Hall;

/// <summary>Tells of what purchases bring at the New Year, with a way to the news page.</summary>
public sealed class ViewNewYearRecharge : IL_UIWindow
{
    Action? myCallBack;

    /// <summary>The news page; a setting of the build.</summary>
    public static string url { get; set; } = "";

    /// <param name="callBack">Goes on with whatever was to come next, however the notice is closed.</param>
    public static void CreatePanel(Action? callBack)
    {
        if (GetILComponent<ViewNewYearRecharge>(AssetManage.Instance.LoadSceneObject(UIPath.UI_NewYearRecharge)) is { } notice)
            notice.myCallBack = callBack;
    }

    public override void Close()
    {
        base.Close();
        var next = myCallBack;
        myCallBack = null;
        next?.Invoke();
    }

    protected override void Started()
    {
        base.Started();
        SetButtonAction(SceneObject, "OpenURL", OpenURL);
        SetButtonAction(SceneObject, "Close", Close);
    }

    static void OpenURL()
    {
        if (url != "")
            Browser.Open(url);
    }
}
