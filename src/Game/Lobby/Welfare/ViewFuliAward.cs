/*
 * Turns the week's missions into tabs of WelfarePage, one for each group, and draws a group as
 * steps. Groups is worked out anew at each use, so tabs, gift marks and counts follow the state in
 * MissionManager. Changes there, or in the online welfare, redraw everything, since the latter
 * decides whether the common tabs stand here too.
 */
using System.Globalization;
using Game.Data;

namespace Game.Hall;

/// <summary>每週茶會: the missions of the week, in groups that their first mission names.</summary>
public sealed class ViewFuliAward : WelfarePage
{
    const string Group = "Item_";

    public override ActivityType ActType => ActivityType.ActionFuliMulti;

    /// <summary>Where nothing else lists them, the other dishes stand here too.</summary>
    protected override IReadOnlyList<Tab> AllTabs =>
    [
        .. Groups.Select(group => new Tab($"{Group}{group.Key}", DataManager.Instance.MissionTable[group.Key].topic, "week", () => true,
            () => group.Any(mission => mission.Mission.Status == MissionState.Finished), () => ShowGroup(group.Key))),
        .. ActivityManager.Find(ActivityType.ActionFuliOnLine) == null ? Common : [],
    ];

    /// <summary>
    /// A group's number is the id of the mission that names it. Missions whose group has no such
    /// row are dropped, because the tab's title is read from it.
    /// </summary>
    static IEnumerable<IGrouping<int, (MissionMessage.MsgMission Mission, MissionData Row)>> Groups => MissionManager.WeekMissions
        .Where(mission => DataManager.Instance.MissionTable.ContainsKey(mission.Row.groupNum))
        .GroupBy(mission => mission.Row.groupNum);

    protected override void Started()
    {
        base.Started();
        MissionManager.Listen(this, (_, _) => RedrawAll());
        ActivityManager.Listen(this, (change, _) =>
        {
            if (ActivityKind.Of(ActivityType.ActionFuliOnLine)!.Hears(change))
                RedrawAll();
        });
    }

    void ShowGroup(int number)
    {
        // The tab holds only the number, so the group is looked up again and may be gone by now.
        if (Groups.FirstOrDefault(group => group.Key == number) is not { } group)
            return;
        var start = Tool.GetDate(MissionManager.mMissionData!.MsgGoldCupMission.Time);
        var end = start.AddDays(DataManager.Instance.PlayerCommonData.goldCupMissionRefreshDay);
        ShowTime(string.Format(CultureInfo.InvariantCulture, "{0:MM/dd HH:mm}—{1:MM/dd HH:mm}", start, end));
        SetText("Head/Title", "每週茶會");
        SetActive(SceneObject, "Head/Signs/Groups", true);
        SetText("Head/Signs/Groups/Title", DataManager.Instance.MissionTable[number].topic);
        // Finished and claimed missions both count: 2 claimed, 1 finished and 2 unfinished read
        // 3/5.
        SetText("Head/Signs/Groups/Num",
            $"{group.Count(mission => mission.Mission.Status != MissionState.Unfinished)}"
            + $"<size=24><color=grey>/{group.Count()}</color></size>");
        // The server's status decides whether a reward can be taken, not the numbers, which only
        // show the progress.
        ShowSteps(group.Select(mission => new Step(
            mission.Row.id, mission.Row.name, mission.Mission.NowNum, mission.Row.targetNum, mission.Row.rewardJson,
            mission.Mission.Status == MissionState.Claimed, button => MissionClaim.OfWeek(mission.Row, button))
        {
            IsReached = mission.Mission.Status == MissionState.Finished,
        }));
    }
}
