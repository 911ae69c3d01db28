using Game.Data;

namespace Game.Hall;

/// <summary>The activity window: a tab for everything that runs and has a page.</summary>
public sealed class ViewGameActivitys : PopWindowBase
{
    static ViewGameActivitys? viewGameActiviPage;

    ActivityPages pages = null!;
    Action? myCallBack;
    bool isAlone;

    /// <summary>Opens the window, if it isn't open, at the first instance of a kind; 0 opens the first tab.</summary>
    /// <param name="callBack">Runs once, when the player leaves the window.</param>
    public static void OpenPage(int type, Action? callBack)
    {
        if (Open(callBack) is { } window)
            window.LableClick((ActivityType)type, 1);
    }

    /// <summary>Opens one page without any tabs, also of an activity that isn't listed.</summary>
    /// <inheritdoc cref="OpenPage"/>
    public static void OpenAlone(ActivityType kind, int instance = 1, Action? callBack = null)
    {
        if (ActivityKind.Of(kind)?.PageOf(instance, inFestival: false) is not { Length: > 0 } page || ArchiveTable.Find<Template>(page) == null)
        {
            PWTool.NotReady();
            callBack?.Invoke();
        }
        else if (Open(callBack) is { } window)
        {
            window.isAlone = true;
            SetActive(window.SceneObject, "LabelList", false);
            window.pages.Show(new(kind, instance, "", "", page));
        }
    }

    public void LableClick(ActivityType type, int actTypeId) => pages.Choose(type, actTypeId);

    /// <summary>Leaves the window. Whoever has opened it goes on, unless another page has been chosen meanwhile.</summary>
    public override void Close()
    {
        base.Close();
        var goOn = myCallBack;
        myCallBack = null;
        if (LocalPlayerData.isLogin && SceneManage.Instance.nextScene == SceneManage.Hall)
            goOn?.Invoke();
    }

    protected override void Created()
    {
        base.Created();
        pages = new(SceneObject.Find("LabelList/Viewport/Content")!, SceneObject.Find("Pages")!.Transform, festival: false)
        {
            Turned = page => SetActive(SceneObject, "CurrencyData", page.ShowCurrency),
        };
        pages.Refresh();
        RegistButtonSound("BackButton", "Close");
        RegistButtonAction("BackButton", Close);
        ActivityManager.OnDataEvent += OnActivityHandle;
        AtEnd(() => ActivityManager.OnDataEvent -= OnActivityHandle);
        PlayerManager.OnDataEvent += OnPlayerHandle;
        AtEnd(() => PlayerManager.OnDataEvent -= OnPlayerHandle);
        ActivityManager.RequestActTimeData();
    }

    static ViewGameActivitys? Open(Action? callBack)
    {
        if (!viewGameActiviPage.IsAlive())
            viewGameActiviPage = ScreenManager.Instance.CreateMenu<ViewGameActivitys>(UIPath.UI_GameActivitys);
        viewGameActiviPage?.myCallBack = callBack ?? viewGameActiviPage.myCallBack;
        return viewGameActiviPage;
    }

    void OnActivityHandle(DataEvent change, object? data)
    {
        if (isAlone)
            return;
        // Whatever changes may bring a tab or take one away.
        pages.Refresh();
        if (pages.Current == "")
            pages.Choose(ActivityType.None, 0);
    }

    void OnPlayerHandle(DataEvent change, object? data) => pages.ShowState();
}
