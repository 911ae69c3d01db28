using Game.Data;

namespace Game.Hall;

/// <summary>The player's invitation code, and the thanks for friends who have come by it and play.</summary>
public sealed class ViewInviteNewPlayer : PopWindowBase
{
    /// <summary>Friends who reach a level, each by themselves or several together.</summary>
    public enum LableType
    {
        Single,
        Multi,
    }

    /// <summary>"XXXXX" stands for the code.</summary>
    static readonly string[] copyMsg =
    [
        "江湖救急，打牌三缺一，就差你了！好久沒和你一起打牌交流感情了，來《銀杏牌局》填一下好友邀請碼：XXXXX。我們一起合作贏牌！",
        "房間已開好，牌已備好，考驗我們交情的時刻到了！我有一個《銀杏牌局》好友邀請碼：XXXXX，需要你幫忙填寫一下。快來和我一起打牌，沒有你的日子，我感覺好孤單。",
        "牌神的對手是牌聖，而我的對手只有你。來《銀杏牌局》的話，隨便填上我的邀請碼：XXXXX，就領到豐厚的禮包。沒錯，我在這款遊戲裏，混得就是這麼厲害！",
    ];

    static readonly Color reached = Color.Parse("#24743F"), missing = Color.Parse("#7A6852");

    static string MyInviteCode => LocalPlayerData.player!.MyInvitationCode;

    Tabs Lables => SceneObject.Find<Tabs>("Panel/Lables")!;

    protected override void Created()
    {
        base.Created();
        MissionManager.Listen(this, OnMissionEvent);
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/Btn_InputCode", () => ScreenManager.Instance.CreateMenu(UIPath.UI_InputInviteCode));
        RegistButtonAction("Panel/Btn_InviteNewPlayer", () =>
            Helper.Copy(Tool.GetFont(copyMsg[Random.Shared.Next(copyMsg.Length)]).Replace("XXXXX", MyInviteCode)));
        for (var place = 0; place < InvitationCode.Length; place++)
            SetPlainText($"Panel/InviteCode/{place}/Sign", place < MyInviteCode.Length ? $"{MyInviteCode[place]}" : "");
        PlayerKit.SetOwnHead(SceneObject.Find("Panel/Card/Own")!);
        MissionManager.Refresh();
        Lables.Open(_ => RefreshTaskData());
    }

    /// <summary>Shows the rewards that wait first.</summary>
    void RefreshTaskData()
    {
        var list = SceneObject.Find("Panel/Tasks")!;
        if (Lables.Chosen == nameof(LableType.Single))
        {
            Rows.Fill(list, DataManager.Instance.InviteTaskTable.Values.OrderByDescending(task => ReachedBy(task) > 0), ShowRow);
        }
        else
        {
            Rows.Fill(list, MissionManager.GuestMissions
                .OrderBy(mission => mission.Mission.Status switch { MissionState.Finished => 0, MissionState.Claimed => 2, _ => 1 })
                .ThenBy(mission => DataManager.Instance.MissionTable.IndexOf(mission.Row.id)), ShowMission);
        }
    }

    /// <summary>Thanks for several friends; what is taken stays listed.</summary>
    void ShowMission((MissionMessage.MsgMission Mission, MissionData Row) mission, SceneObject row)
    {
        var (state, data) = mission;
        var isTaken = state.Status == MissionState.Claimed;
        row.Name = $"{data.id}";
        row.SetText("Title",
            TextLanguage.Choose($"{data.targetNum}人达到{data.targetNum2}级", $"{data.targetNum}人達到{data.targetNum2}級"));
        RewardRow.Show(row.Find("Awards")!, Tool.GetAward(data.rewardJson));
        RegistButtonAction(row, "FuncBtn", () =>
        {
            if (!isTaken)
                MissionClaim.Long(data, row.Find<Button>("FuncBtn"));
        });
        row.SetActive("FuncBtn", state.Status != MissionState.Unfinished);
        row.SetActive("FuncBtn/Complete", isTaken);
        row.SetActive("Mask", isTaken);
        row.SetText("FuncBtn/Text", isTaken ? "" : "領取");
        row.SetText("Progress/Value",
            $"{TextLanguage.Choose("目标：", "目標：")}{Math.Min(state.NowNum, data.targetNum)}/{data.targetNum}");
        row.SetTextColor("Progress/Value", state.Status != MissionState.Unfinished ? reached : missing);
    }

    static int ReachedBy(InviteTaskData task) =>
        MissionManager.mInviteTaskData?.TaskData.FirstOrDefault(held => held.Id == task.id)?.Num ?? 0;

    void ShowRow(InviteTaskData task, SceneObject row)
    {
        var number = ReachedBy(task);
        row.Name = $"{task.id}";
        row.SetText("Title", TextLanguage.Choose($"一名被邀请好友达到{task.lv}级", $"一名被邀請好友達到{task.lv}級"));
        RewardRow.Show(row.Find("Awards")!, Tool.GetAward(task.items));
        RegistButtonAction(row, "FuncBtn",
            () => MissionManager.ReqInviteTaskData(RewardRequest.Take, task.id, row.Find<Button>("FuncBtn")));
        row.SetActive("FuncBtn", number > 0);
        row.SetActive("FuncBtn/Complete", false);
        row.SetActive("Mask", false);
        row.SetText("FuncBtn/Text", $"{Tool.GetFont("領取")}X{number}");
        row.SetText("Progress/Value", $"{TextLanguage.Choose("达到人数：", "達到人數：")}{number}");
        row.SetTextColor("Progress/Value", number > 0 ? reached : missing);
    }

    void OnMissionEvent(DataEvent change, object? news)
    {
        if (news is PlayerMessage.inviteTaskInfoResp_1042 { ReqType: RewardRequest.Take } claim
            && DataManager.Instance.InviteTaskTable.TryGetValue(claim.Id, out var task))
        {
            PWTool.ShowAwards(Reward.ReadAll(task.items)
                .Select(thing => ItemKit.TranslateItemData(thing with { Num = thing.Num * claim.Num })));
        }
        RefreshTaskData();
    }
}
