using Game.Data;

namespace Game.Hall;

/// <summary>Says for each kind of activities whether a gift waits. As long as its state hasn't come, none does.</summary>
static class ActivityGifts
{
    /// <summary>The chapters that end with gifts; for later ones the server gives none.</summary>
    public const int ChaptersWithGifts = 9;

    /// <summary>A gift of the welfare that everybody has.</summary>
    public static bool HasDish => ActivityManager.m_MsgOnlineReward.State == DishState.Ready
        || ActivityManager.IsOnTimeAwardValid || ActivityManager.IsLoginValid || ActivityManager.IsLoopRechargeValid;

    public static bool HasSum(int id) => ActivityManager.GetLJXFInfo(id) is { } state
        && DataManager.Instance.m_LjxfTable.Values.Any(row =>
            row.actTypeId == id && row.sumCostValue <= state.CostSum && !state.GotIds.Contains(row.id));

    public static bool HasGrowth(int id) => ActivityKit.IsBought(ActivityManager.Find(ActivityType.ChengZhangJiJin, id)?.LbId ?? 0)
        && ActivityManager.GetCZJJInfo(id) is { } state
        && DataManager.Instance.m_CzjjTable.Values.Any(row =>
            row.actTypeId == id && row.conType == 1 && row.conValue <= LocalPlayerData.player?.Lv && !state.GotIds.Contains(row.id));

    /// <summary>A task that is done, or a gift for the points of all tasks.</summary>
    public static bool HasTask(int id) => ActivityManager.GetQRRWInfo(id) is { } state
        && (state.TaskPro.Any(task =>
                IsDone(task, out var row) && row.actType == (int)ActivityType.QiRiRenWu && row.days <= DaysSince(state.StartTime))
            || DataManager.Instance.ActQrrwAwardTable.Values.Any(row =>
                row.actType == (int)ActivityType.QiRiRenWu && row.actTypeId == id
                && row.active <= state.CurActive && !state.GotAward.Contains(row.id)));

    /// <summary>Whether the player hasn't gone past the last chapter.</summary>
    public static bool HasChapter(int id) =>
        ActivityManager.GetZJHDInfo(id) is { } state && TasksOf(id).Any(task => task.actCon >= state.CurChapter);

    /// <summary>A task that is done, or the gift for a whole chapter.</summary>
    public static bool HasChapterTask(int id) => ActivityManager.GetZJHDInfo(id) is { } state
        && (state.TaskPro.Any(task => IsDone(task, out var row) && row.actCon == state.CurChapter)
            || state.CurChapter is > 0 and <= ChaptersWithGifts && IsChapterDone(id, state.CurChapter));

    /// <summary>Whether the rewards of all tasks of a chapter are taken; one without tasks is done at once.</summary>
    public static bool IsChapterDone(int id, int chapter) => TasksOf(id).Where(row => row.actCon == chapter)
        .All(row => ActivityManager.CheckTaskState(row, id, out _, out var isTaken) && isTaken);

    public static bool HasDayOfThree(int id) => ActivityKit.IsBought(ActivityManager.Find(ActivityType.ThreeDayCard, id)?.LbId ?? 0)
        && ActivityManager.GetThreeDayInfo(id) is { } state
        && state.ConfigThreeDayData.Any(row => row.Days <= state.CurDay && !state.GotIds.Contains(row.Id));

    /// <summary>A step that is reached and open to the player, or something to hand in for the next one.</summary>
    public static bool HasRoad(int id) => ActivityManager.GetGiveItemInfo(id) is { } state
        && (state.ConfigAwardData.Any(step => step.Level <= state.CurLv && !state.GotIds.Contains(step.Id)
                && (step.TypeId == ActGiveItemAwardTypeData.FreeRow || state.BuyTypes.Contains(step.TypeId)))
            || state.ConfigAwardData.Any(step => step.Level > state.CurLv)
                && ItemManager.GetItemNumber(ActivityManager.Find(ActivityType.GiveActItem)?.Ext1 ?? 0) >= 1);

    /// <summary>On which day of a run it is now; 1 on the first.</summary>
    public static int DaysSince(long start) =>
        (int)MathF.Ceiling((float)(ServerTimeManager.GetServerTime() - Tool.GetDate(start)).TotalDays);

    static IEnumerable<ActQrrwTaskData> TasksOf(int id) =>
        DataManager.Instance.ActQrrwTaskTable.Values.Where(row => row.actType == (int)ActivityType.ZhangJieHuoDong && row.actTypeId == id);

    static bool IsDone(ActivityMessage.QrrwTaskPro task, out ActQrrwTaskData row) =>
        DataManager.Instance.ActQrrwTaskTable.TryGetValue(task.Id, out row!) && !task.GotAward && task.Num >= row.targetNum;
}
