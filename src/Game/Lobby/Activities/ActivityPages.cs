using Game.Data;

namespace Game.Hall;

/// <summary>
/// The tabs of running activities and their pages, for the activity window and for the festival. Tabs come and go with each
/// new list; only the one whose page is in view stays until the player leaves it.
/// </summary>
sealed class ActivityPages(SceneObject list, Transform pages, bool festival)
{
    readonly Dictionary<string, ActivityBase> open = [];

    List<AcLableMsg> labels = [];
    AcLableMsg? current;

    /// <summary>The page in view.</summary>
    public ActivityBase? Page => current == null ? null : open.GetValueOrDefault(current.Name);

    Tabs Tabs => list.GetComponent<ScrollRect>()!.Content!.GetComponent<Tabs>()!;

    /// <summary>Makes the tabs anew from the present list.</summary>
    public void Refresh()
    {
        labels = [.. ActivityKit.TabsOf(festival)];
        if (current != null && labels.TrueForAll(label => label.Name != current.Name))
            labels.Insert(0, current);
        Rows.Fill(list, labels, Fill);
        Tabs.Open(Show);
    }

    /// <summary>Chooses an activity; the first one if it has no tab.</summary>
    public void Choose(ActivityType type, int actTypeId)
    {
        if ((labels.Find(label => label.actType == type && label.actTypeId == actTypeId) ?? labels.FirstOrDefault()) is { } label)
            Tabs.Choose(label.Name);
    }

    /// <summary>Shows a page, also one that has no tab.</summary>
    public void Show(AcLableMsg label)
    {
        if (!open.ContainsKey(label.Name) && !Load(label))
            return;
        current = label;
        foreach (var (name, page) in open)
            page.Container.IsActive = name == label.Name;
    }

    void Show(string name)
    {
        if (name == current?.Name)
            return;
        var isLeftOver = current != null && !ActivityKit.TabsOf(festival).Any(label => label.Name == current.Name);
        Show(labels.Find(label => label.Name == name)!);
        if (isLeftOver)
            Refresh();
    }

    void Fill(AcLableMsg label, SceneObject tab)
    {
        tab.Name = label.Name;
        foreach (var look in (string[])["", "Select/"])
        {
            IL_UIBase.SetImage(tab, $"{look}Icon", label.actIcon);
            IL_UIBase.SetText(tab, $"{look}Name", label.actDesc);
        }
        IL_UIBase.SetActive(tab, "RedPoint", festival
            ? ActivityKit.ActRedPointTrackingFestival(label.actType, label.actTypeId) : ActivityKit.ActRedPointTracking(label.actType, label.actTypeId));
    }

    bool Load(AcLableMsg label)
    {
        if (IL_MonoBase.GetILComponent<ActivityBase>(AssetManage.Instance.LoadSceneObject(label.actPage, pages)) is not { } page)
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
