using Game.Data;

namespace Game.Hall;

/// <summary>The missions: those of the day with the chests that their points open, and the present step of each long road.</summary>
public sealed class ViewMission : PopWindowBase
{
    const string Day = "Pages/Day", Share = "分享";

    Tabs Tabs => SceneObject.Find<Tabs>("PageButton")!;

    protected override void Started()
    {
        base.Started();
        SetActive(SceneObject, "PageButton/Growth", false);
        RegistButtonAction("SignIn", () => ScreenManager.Instance.CreateMenu(UIPath.UI_EveryDaySignin));
        RegistButtonAction("Gold/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Gold));
        RegistButtonAction("Jewel/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond));
        MissionManager.Listen(this, (_, _) => Show(Tabs.Chosen));
        MissionManager.Refresh();
        Tabs.Open(Show);
    }

    void Show(string page)
    {
        if (page == "Day")
            RefreshDay();
        else if (page == "Main")
            RefreshMain();
    }

    /// <summary>What can be claimed comes first, and what is claimed last.</summary>
    /// <param name="leading">Unfinished ones that stand above all the same.</param>
    static IEnumerable<(MissionMessage.MsgMission Mission, MissionData Row)> Sort(
        IEnumerable<(MissionMessage.MsgMission Mission, MissionData Row)> missions, params HashSet<int> leading) =>
        missions.OrderBy(mission => mission.Mission.Status switch
        {
            MissionState.Finished => 0,
            MissionState.Unfinished => leading.Contains(mission.Row.id) ? 0 : 1,
            _ => 2,
        });

    // ---- The day

    void RefreshDay()
    {
        var points = MissionManager.Vitality;
        SetText($"{Day}/Head/Vitality", $"{points}");
        SceneObject.Find<Slider>($"{Day}/Bar/Slider")!.Value = VitalityBar.ShareOf(points);
        var chests = DataManager.Instance.MissionActiveTable.Values.ToArray();
        foreach (var (place, gift) in TeaChest.Along(SceneObject.Find($"{Day}/Bar/Gift")!, chests.Length).Index())
            ShowChest(gift, chests[place], place + 1);

        var hasSeason = ActivityManager.Find(ActivityType.FinchReam) != null;
        // The first one that asks to share leads, with those that were added to the table after it.
        var sharing = MissionManager.DayMissions
            .SkipWhile(mission => !mission.Row.name.Contains(Share, StringComparison.Ordinal))
            .Select(mission => mission.Row.id).ToArray();
        var list = SceneObject.Find($"{Day}/List")!;
        Rows.Fill(list, Sort(MissionManager.DayMissions, [.. sharing.Where(id => id >= sharing[0])]), (mission, row) =>
        {
            Fill(row, mission, MissionClaim.OfDay,
                canShare: mission.Mission.Status == MissionState.Unfinished && mission.Row.id == sharing.FirstOrDefault());
            row.SetActive("Active", mission.Row.active > 0);
            row.SetPlainText("Active/num", $"+{mission.Row.active}");
            row.SetActive("Exp", hasSeason && mission.Row.score > 0);
            row.SetPlainText("Exp/score", $"+{mission.Row.score}");
            row.SetActive("Mask", mission.Mission.Status == MissionState.Claimed);
        });
    }

    static void ShowChest(TeaChest gift, ActiveData chest, int place) => gift.Show(
        place, $"{chest.active}", MissionManager.IsOpen(chest), MissionManager.Vitality >= chest.active,
        () => MissionClaim.Chest(chest, gift),
        () => ViewBoxItemData.ShowChest($"{Tool.GetFont("活躍度")} {chest.active}", place, chest.rewardJson));

    // ---- The long roads

    void RefreshMain() => Rows.Fill(SceneObject.Find("Pages/Main/List")!, Sort(MissionManager.LongMissions), (mission, row) =>
    {
        Fill(row, mission, (data, button) => MissionClaim.Long(data, button));
        row.SetActive("Get/mark", mission.Mission.Status == MissionState.Finished);
    });

    void Fill(
        SceneObject row, (MissionMessage.MsgMission Mission, MissionData Row) mission,
        Action<MissionData, Button> claim, bool canShare = false)
    {
        var (state, data) = mission;
        row.Name = $"{data.id}";
        row.SetImage("", state.Status == MissionState.Finished ? "row-on" : "row");
        row.SetText("Explain", data.name);
        row.SetImage("IconMask/Icon", data.icon);
        RewardRow.Show(row.Find("AwardItem")!, Tool.GetAward(data.rewardJson));
        ActRow.ShowProgress(row.Find("Process")!, state.NowNum, data.targetNum);

        var offer = canShare ? Offer.Go : state.Status switch
        {
            MissionState.Finished => Offer.Take,
            MissionState.Claimed => Offer.Taken,
            _ => Offer.NotYet("未完成", "任務尚未完成"),
        };
        ActRow.ShowButton(row.Find("Get")!, offer, button =>
        {
            if (canShare)
                Helper._ScreenData.ShareIMG();
            else
                claim(data, button);
        });
    }
}
