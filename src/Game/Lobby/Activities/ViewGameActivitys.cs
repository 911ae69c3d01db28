using Game.Data;

namespace Game.Hall;

/// <summary>The activity window: a tab for everything that runs and has a page.</summary>
public sealed class ViewGameActivitys : PopWindowBase
{
    /// <summary>The window with the tabs. A page alone has a window of its own, which may lie above this one.</summary>
    static ViewGameActivitys? viewGameActiviPage;

    ActivityPages pages = null!;
    Action? myCallBack;
    bool isAlone;

    /// <summary>Shows the first instance of a kind; 0 shows the first tab.</summary>
    /// <param name="callBack">Runs once, when the player leaves the window.</param>
    public static void OpenPage(int type, Action? callBack)
    {
        if (!viewGameActiviPage.IsAlive())
            viewGameActiviPage = ScreenManager.Instance.CreateMenu<ViewGameActivitys>(UIPath.UI_GameActivitys);
        if (viewGameActiviPage is not { } window)
            return;
        window.myCallBack = callBack ?? window.myCallBack;
        window.Refresh();
        window.LableClick((ActivityType)type, ActivityManager.Find((ActivityType)type)?.ActTypeId ?? 1);
    }

    /// <summary>Shows one page without any tabs, also of an activity that isn't listed.</summary>
    /// <inheritdoc cref="OpenPage"/>
    public static void OpenAlone(ActivityType kind, int instance = 1, Action? callBack = null)
    {
        var page = ActivityKind.Of(kind)?.PageOf(instance, inFestival: false) ?? "";
        if (page == "")
        {
            callBack?.Invoke();
        }
        else
        {
            ScreenManager.Instance.CreateMenu<ViewGameActivitys>(UIPath.UI_GameActivitys)
                ?.ShowAlone(new(kind, instance, "", "", page), callBack);
        }
    }

    public void LableClick(ActivityType type, int actTypeId) => pages.Choose(type, actTypeId);

    protected override void Created()
    {
        base.Created();
        pages = new(SceneObject.Find("LabelList")!, SceneObject.Find("Pages")!.Transform, festival: false);
        RegistButtonSound("BackButton", "Close");
        RegistButtonAction("BackButton", Leave);
        ActivityManager.Listen(this, OnHandle);
        PlayerManager.Listen(this, OnHandle);
        MissionManager.Listen(this, OnHandle);
        ActivityManager.RequestActTimeData();
    }

    /// <summary>The sheet takes the middle, where the tabs leave it room.</summary>
    void ShowAlone(AcLableMsg page, Action? callBack)
    {
        (isAlone, myCallBack) = (true, callBack);
        SetActive(SceneObject, "LabelList", false);
        foreach (var part in (string[])["Sheet", "Pages"])
        {
            var place = SceneObject.Find<RectTransform>(part)!;
            place.AnchoredPosition = place.AnchoredPosition with { X = 0 };
        }
        pages.Show(page);
        Refresh();
    }

    /// <summary>Whoever has opened the window goes on, perhaps with another of its pages; else it closes.</summary>
    void Leave()
    {
        var (page, goOn) = (pages.Page, myCallBack);
        myCallBack = null;
        goOn?.Invoke();
        if (pages.Page != page)
            return;
        // What the player has done here may have changed the list, which the lobby's marks follow.
        ActivityManager.RequestActTimeData();
        Close();
    }

    void OnHandle(DataEvent change, object? data) => Refresh();

    void Refresh()
    {
        if (!isAlone)
            pages.Refresh();
        SetActive(SceneObject, "CurrencyData", pages.Page?.ShowCurrency == true);
    }
}
