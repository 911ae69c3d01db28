using Game.Data;

namespace Game.Hall;

/// <summary>Says which activities have a tab, and on which of them a dot shows.</summary>
public static class ActivityKit
{
    /// <summary>The tabs of a window in their order: what runs, has something to show, and has a page.</summary>
    public static IReadOnlyList<AcLableMsg> TabsOf(bool festival) =>
    [
        .. ActivityManager.Listed.Where(act => CheckActValid((ActivityType)act.ActType, act.ActTypeId)).OrderBy(act => act.Sort)
            .SelectMany(act => TabsOf(act, festival)).Where(tab => tab.actPage != "").DistinctBy(tab => tab.Name),
    ];

    /// <summary>Whether an activity runs and has something to show.</summary>
    public static bool CheckActValid(ActivityType type, int actTypeId) =>
        ActivityManager.Find(type, actTypeId) != null && ActivityKind.Of(type) is { } kind && kind.IsOpen(actTypeId);

    public static bool ActRedPointTracking(ActivityType actType, int actTypeId) => HasGift(actType, actTypeId, inFestival: false);

    public static bool ActRedPointTrackingFestival(ActivityType actType, int actTypeId) => HasGift(actType, actTypeId, inFestival: true);

    /// <summary>Whether some tab of the activity window has a dot.</summary>
    public static bool ActRedPointTracking() => TabsOf(festival: false).Any(tab => ActRedPointTracking(tab.actType, tab.actTypeId));

    /// <summary>Whether some tab of the festival has a dot.</summary>
    public static bool ActRedPointTrackingFestival() =>
        TabsOf(festival: true).Any(tab => ActRedPointTrackingFestival(tab.actType, tab.actTypeId));

    /// <summary>The kind of activities whose page or dot a change concerns.</summary>
    public static ActivityType Event2Local(DataEvent e) => ActivityKind.Of(e)?.Type ?? ActivityType.None;

    /// <summary>Whether the player has bought goods that count each purchase.</summary>
    public static bool IsBought(int goodsId) =>
        LocalPlayerData.player?.MsgGoodsBuyLimit.Any(bought => bought.GoodId == goodsId && bought.BuyNum >= 1) == true;

    /// <summary>The festival's road has a second tab before its own, for a closer look.</summary>
    static IEnumerable<AcLableMsg> TabsOf(ActivityMessage.ActData act, bool festival)
    {
        var type = (ActivityType)act.ActType;
        if (festival && type == ActivityType.GiveActItem && act.Ext3.Count > 0)
            yield return new(ActivityType.None, act.ActTypeId, "", act.Ext3[0], "Act_FestivalRoadDetail");
        yield return new(type, act.ActTypeId, act.Icon, act.Title, ActivityKind.Of(type)!.PageOf(act.ActTypeId, festival));
    }

    static bool HasGift(ActivityType type, int id, bool inFestival) =>
        CheckActValid(type, id) && ActivityKind.Of(type) is { } kind && kind.PageOf(id, inFestival) != "" && kind.HasGift(id);
}
