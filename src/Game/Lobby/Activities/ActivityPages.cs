using System.Numerics;
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The tabs of running activities and their pages, for the activity window and for the festival. Tabs come and go with each
/// new list; only the one whose page is in view stays until the player leaves it.
/// </summary>
sealed class ActivityPages(SceneObject list, Transform pages, bool festival)
{
    const float EdgeOfView = 16;

    readonly Dictionary<string, ActivityBase> open = [];

    List<AcLableMsg> labels = [];
    AcLableMsg? current;

    /// <summary>The tab that somebody has asked for before the server has told of it.</summary>
    string awaited = "";

    /// <summary>The page in view.</summary>
    public ActivityBase? Page => current == null ? null : open.GetValueOrDefault(current.Name);

    Tabs Tabs => (list.GetComponent<Tabs>() ?? list.GetComponent<ScrollRect>()!.Content!.GetComponent<Tabs>())!;

    /// <summary>Makes the tabs anew from the present list.</summary>
    public void Refresh()
    {
        var (before, place) = (labels, labels.FindIndex(label => label.Name == current?.Name));
        labels = [.. ActivityKit.TabsOf(festival)];
        if (current != null && labels.TrueForAll(label => label.Name != current.Name))
            labels.Insert(Math.Clamp(place, 0, labels.Count), current);
        Rows.Fill(list, labels, Fill);
        // The festival begins with the closer look at its road, of the run to which the first tab belongs; else with its tasks.
        if (festival && current == null && labels is [var first, ..])
        {
            Tabs.Choose(labels.Find(label => label.actType is ActivityType.None && label.actTypeId == first.actTypeId)?.Name
                ?? $"{ActivityType.QiRiRenWu}_3");
        }
        var wish = awaited;
        Tabs.Open(Show);
        awaited = wish;
        if (labels.Exists(label => label.Name == wish))
            Tabs.Choose(wish);
        // The player may have scrolled on meanwhile, so only other tabs are a reason to scroll back.
        if (!labels.Select(label => label.Name).SequenceEqual(before.Select(label => label.Name)))
            BringIntoView();
    }

    /// <summary>Chooses an activity; the first one as long as it has no tab.</summary>
    public void Choose(ActivityType type, int actTypeId)
    {
        var wanted = labels.Find(label => label.actType == type && label.actTypeId == actTypeId);
        if ((wanted ?? labels.FirstOrDefault()) is { } label)
            Tabs.Choose(label.Name);
        awaited = wanted == null && type != ActivityType.None ? $"{type}_{actTypeId}" : "";
    }

    /// <summary>Shows a page, also one that has no tab.</summary>
    public void Show(AcLableMsg label)
    {
        if (!open.ContainsKey(label.Name) && !Load(label))
            return;
        current = label;
        foreach (var (name, page) in open)
            page.Container.IsActive = name == label.Name;
        BringIntoView();
    }

    void Show(string name)
    {
        if (name == current?.Name)
            return;
        awaited = "";
        var isLeftOver = current != null && !ActivityKit.TabsOf(festival).Any(label => label.Name == current.Name);
        Show(labels.Find(label => label.Name == name)!);
        if (isLeftOver)
            Refresh();
    }

    /// <summary>Scrolls by whole tabs until the chosen one can be seen.</summary>
    void BringIntoView()
    {
        if (list.GetComponent<ScrollRect>() is not { Content: { } content, Viewport: { } view, Line: var line }
            || current == null || Tabs.Transform.FindChild(current.Name) is not RectTransform tab)
        {
            return;
        }
        var low = view.ToLocal(tab.ToWorld(new(tab.Rect.Min, 0))).Y;
        var high = view.ToLocal(tab.ToWorld(new(tab.Rect.Max, 0))).Y;
        var below = Math.Max(0, view.Rect.Min.Y + EdgeOfView - low);
        var above = Math.Max(0, high - view.Rect.Max.Y);
        content.AnchoredPosition += new Vector2(0, (MathF.Ceiling(below / line) - MathF.Ceiling(above / line)) * line);
    }

    void Fill(AcLableMsg label, SceneObject tab)
    {
        tab.Name = label.Name;
        foreach (var look in (string[])["", "Select/"])
        {
            if (!festival)
                tab.SetImage($"{look}Icon", label.actIcon, neutral: ImageName.parcel);
            tab.SetText($"{look}Name", label.actDesc);
        }
        tab.SetActive("RedPoint", festival
            ? ActivityKit.ActRedPointTrackingFestival(label.actType, label.actTypeId)
            : ActivityKit.ActRedPointTracking(label.actType, label.actTypeId));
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
