using Game.Data;

namespace Game.Hall;

/// <summary>The activity window: a tab for everything that runs and has a page.</summary>
public sealed class ViewGameActivitys : PopWindowBase
{
    /// <summary>How far the sheet lies right of the middle.</summary>
    const float BesideTabs = 72;

    static ViewGameActivitys? viewGameActiviPage;

    ActivityPages pages = null!;
    Action? myCallBack;
    bool isAlone;

    /// <summary>Shows the first instance of a kind; 0 shows the first tab.</summary>
    /// <param name="callBack">Runs once, when the player leaves the window.</param>
    public static void OpenPage(int type, Action? callBack)
    {
        if (Open(alone: false, callBack) is { } window)
            window.LableClick((ActivityType)type, 1);
    }

    /// <summary>Shows one page without any tabs, also of an activity that isn't listed.</summary>
    /// <inheritdoc cref="OpenPage"/>
    public static void OpenAlone(ActivityType kind, int instance = 1, Action? callBack = null)
    {
        var page = ActivityKind.Of(kind)?.PageOf(instance, inFestival: false) ?? "";
        if (page != "")
            Open(alone: true, callBack)?.pages.Show(new(kind, instance, "", "", page));
        else
            callBack?.Invoke();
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
        ActivityManager.RequestActTimeData();
    }

    static ViewGameActivitys? Open(bool alone, Action? callBack)
    {
        if (!viewGameActiviPage.IsAlive())
            viewGameActiviPage = ScreenManager.Instance.CreateMenu<ViewGameActivitys>(UIPath.UI_GameActivitys);
        if (viewGameActiviPage is not { } window)
            return null;
        (window.isAlone, window.myCallBack) = (alone, callBack ?? window.myCallBack);
        SetActive(window.SceneObject, "LabelList", !alone);
        foreach (var part in (string[])["Sheet", "Pages"])
        {
            var place = window.SceneObject.Find<RectTransform>(part)!;
            place.AnchoredPosition = place.AnchoredPosition with { X = alone ? 0 : BesideTabs };
        }
        window.Refresh();
        return window;
    }

    /// <summary>Whoever has opened the window goes on, perhaps with another of its pages; else it closes.</summary>
    void Leave()
    {
        var (page, goOn) = (pages.Page, myCallBack);
        myCallBack = null;
        goOn?.Invoke();
        if (pages.Page == page)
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
