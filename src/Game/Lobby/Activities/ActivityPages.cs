using Game.Data;

namespace Game.Hall;

/// <summary>
/// The tabs of running activities and their pages, for the activity window and for the festival. Tabs come and go with each
/// new list; the page in view stays until the player leaves it.
/// </summary>
sealed class ActivityPages(SceneObject tabs, Transform pages, bool festival)
{
    readonly Dictionary<string, ActivityBase> open = [];

    IReadOnlyList<AcLableMsg> shown = [];

    /// <summary>The name of the tab whose page shows; empty as long as there is none.</summary>
    public string Current { get; private set; } = "";

    /// <summary>Called with each page that comes into view.</summary>
    public Action<ActivityBase>? Turned { get; set; }

    SceneObject Pattern => tabs.Transform.GetChild(0).SceneObject;

    /// <summary>Makes the tabs anew from the present list.</summary>
    public void Refresh()
    {
        Pattern.IsActive = false;
        shown = ActivityKit.TabsOf(festival);
        foreach (var old in tabs.Transform.Children.ToArray().Skip(1).Where(tab => shown.All(label => label.Name != tab.SceneObject.Name)))
            old.SceneObject.Destroy();
        for (var place = 0; place < shown.Count; place++)
        {
            var label = shown[place];
            var tab = tabs.Transform.FindChild(label.Name)?.SceneObject ?? Make(label);
            tab.Transform.SiblingIndex = place + 1;
        }
        ShowState();
    }

    /// <summary>Shows the dots and the chosen tab as they are now.</summary>
    public void ShowState()
    {
        foreach (var label in shown)
        {
            if (tabs.Transform.FindChild(label.Name)?.SceneObject is not { } tab)
                continue;
            IL_UIBase.SetActive(tab, "Select", label.Name == Current);
            IL_UIBase.SetActive(tab, "RedPoint", festival
                ? ActivityKit.ActRedPointTrackingFestival(label.actType, label.actTypeId) : ActivityKit.ActRedPointTracking(label.actType, label.actTypeId));
        }
    }

    /// <summary>Shows an activity; the first one if it has no tab.</summary>
    public void Choose(ActivityType type, int actTypeId)
    {
        if ((shown.FirstOrDefault(label => label.actType == type && label.actTypeId == actTypeId) ?? shown.FirstOrDefault()) is { } label && label.Name != Current)
            Show(label);
    }

    /// <summary>Shows a page, also one that has no tab.</summary>
    public void Show(AcLableMsg label)
    {
        if (!open.TryGetValue(label.Name, out var page) && !Load(label, out page))
            return;
        Current = label.Name;
        foreach (var other in open.Values)
            other.Container.IsActive = other == page;
        ShowState();
        Turned?.Invoke(page);
    }

    SceneObject Make(AcLableMsg label)
    {
        var tab = Pattern.Clone(tabs.Transform);
        tab.Name = label.Name;
        foreach (var look in (string[])["", "Select/"])
        {
            IL_UIBase.SetImage(tab, $"{look}Icon", label.actIcon);
            IL_UIBase.SetText(tab, $"{look}Name", label.actDesc);
        }
        IL_UIBase.SetButtonAction(tab, "", () =>
        {
            Globle.AudioManager.PlaySound("Menu");
            Choose(label.actType, label.actTypeId);
        });
        tab.IsActive = true;
        return tab;
    }

    bool Load(AcLableMsg label, out ActivityBase page)
    {
        page = IL_MonoBase.GetILComponent<ActivityBase>(AssetManage.Instance.LoadSceneObject(label.actPage, pages))!;
        if (page == null)
        {
            Helper.Info($"{label.actPage}: no page");
            return false;
        }
        page.ActTypeId = label.actTypeId;
        page.Container.Name = $"{label.actPage}_{label.actTypeId}";
        page.Container.Transform.SetParent(pages);
        ((RectTransform)page.Container.Transform).Fill();
        open.Add(label.Name, page);
        return true;
    }
}
