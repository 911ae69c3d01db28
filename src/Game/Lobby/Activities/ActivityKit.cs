using Game.Data;

namespace Game.Hall;

/// <summary>Says which activities have a tab, and on which of them a dot shows.</summary>
public static class ActivityKit
{
    /// <summary>The tabs of a window in their order: what runs, has something to show, and has a page.</summary>
    public static IReadOnlyList<AcLableMsg> TabsOf(bool festival) =>
    [
        .. from act in ActivityManager.Listed
           orderby act.Sort
           let type = (ActivityType)act.ActType
           let page = ActivityKind.Of(type)?.PageOf(act.ActTypeId, festival)
           where page is { Length: > 0 } && ArchiveTable.Find<Template>(page) != null && CheckActValid(type, act.ActTypeId)
           select new AcLableMsg(type, act.ActTypeId, act.Icon, act.Title, page),
    ];

    /// <summary>Whether an activity runs and has something to show.</summary>
    public static bool CheckActValid(ActivityType type, int actTypeId) =>
        ActivityManager.Find(type, actTypeId) != null && ActivityKind.Of(type) is { } kind && kind.IsOpen(actTypeId);

    public static bool ActRedPointTracking(ActivityType actType, int actTypeId) => HasGift(actType, actTypeId, inFestival: false);

    public static bool ActRedPointTrackingFestival(ActivityType actType, int actTypeId) => HasGift(actType, actTypeId, inFestival: true);

    /// <summary>Whether some tab of the activity window has a dot.</summary>
    public static bool ActRedPointTracking() => TabsOf(festival: false).Any(tab => ActRedPointTracking(tab.actType, tab.actTypeId));

    /// <summary>Whether some tab of the festival has one.</summary>
    public static bool ActRedPointTrackingFestival() => TabsOf(festival: true).Any(tab => ActRedPointTrackingFestival(tab.actType, tab.actTypeId));

    /// <summary>Whose page or dot a change concerns.</summary>
    public static ActivityType Event2Local(DataEvent e) => ActivityKind.Of(e)?.Type ?? ActivityType.None;

    /// <summary>Whether the player has bought goods that count each purchase.</summary>
    public static bool IsBought(int goodsId) => LocalPlayerData.player?.MsgGoodsBuyLimit.Any(bought => bought.GoodId == goodsId && bought.BuyNum >= 1) == true;

    static bool HasGift(ActivityType type, int id, bool inFestival) =>
        ActivityKind.Of(type) is { } kind && kind.PageOf(id, inFestival) != "" && kind.HasGift(id);
}
