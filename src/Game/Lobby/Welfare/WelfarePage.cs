/*
 * Draws welfare pages as a row of tabs over one head and a set of pages. A subclass names its tabs
 * in AllTabs; Redraw keeps those that are seen, fills the labels and opens them, which leads to
 * Show with the chosen name. Show resets the head, turns on the right page and calls the tab's
 * Draw, which fills dishes, hours or steps from the state in ActivityManager. The take buttons
 * send their requests through Claim, and a timer keeps the clock of the online tab running.
 */
using Game.Data;
using static Game.Data.TeaHourState;

namespace Game.Hall;

/// <summary>The house's welfare: each tab has a head of its own, and below it dishes, hours, or steps to be reached.</summary>
public abstract class WelfarePage : ActivityBase
{
    const float WidthOfTab = 160, WidthOfPage = 1040;

    /// <summary>How far the picture of the night is lowered, so that its moon is seen.</summary>
    const float MoonBelowEdge = -48;

    /// <summary>
    /// Also compared with the scene that NameOf gives, to tell which picture has to be lowered.
    /// </summary>
    const string Night = "scene-window-night";

    /// <param name="Name">Also that of its page, unless it is a group of the week.</param>
    /// <param name="Picture">What stands above it.</param>
    protected sealed record Tab(string Name, string Title, string Picture, Func<bool> IsSeen, Func<bool> HasGift, Action Draw);

    /// <summary>
    /// One row of the steps page. IsTaken goes before IsReached, so a step with both is shown as
    /// taken and offers nothing.
    /// </summary>
    protected sealed record Step(int Id, string Title, long Done, long Target, string Rewards, bool IsTaken, Action<Button> Take)
    {
        /// <summary>Whether the reward can be taken: by the numbers, unless the server says it.</summary>
        public bool IsReached { get; init; } = Done >= Target;
    }

    /// <summary>
    /// The seen tabs of the last Redraw; Show finds names only among these, and the page counts as
    /// known once there is one.
    /// </summary>
    IReadOnlyList<Tab> tabs = [];

    /// <summary>
    /// Read anew at each Redraw, which drops the tabs whose IsSeen says no.
    /// </summary>
    protected abstract IReadOnlyList<Tab> AllTabs { get; }

    protected override bool IsKnown => tabs.Count > 0;

    protected Tabs Lables => SceneObject.Find<Tabs>("Panel/Lable")!;

    /// <summary>What everybody has: time in the house, its hours, days with a visit, and jewels bought.</summary>
    protected IReadOnlyList<Tab> Common =>
    [
        new("RewardOnLine", "在線茶點", "online",
            () => true, () => ActivityManager.m_MsgOnlineReward.State == DishState.Ready, RefreshOnLineData),
        new("RewardOnTime", "定時茶點", "hours",
            () => true, () => ActivityManager.IsOnTimeAwardValid, RefreshOnTimeData),
        new("AddUpLogIn", "累計登入", "login-days",
            () => ActivityManager.IsLoginActivityValid, () => ActivityManager.IsLoginValid, RefreshAddLoginData),
        new("AddUpRecharge", "循環添茶", "top-up-sum",
            () => ActivityManager.IsLoopRechargeActivityValid, () => ActivityManager.IsLoopRechargeValid, RefreshAddRechargeData),
    ];

    protected override void Started()
    {
        base.Started();
        ILInvokeRepeating(RefreshTime, .1f, .5f);
    }

    protected override void Redraw()
    {
        tabs = [.. AllTabs.Where(tab => tab.IsSeen())];
        Rows.Fill(Lables.SceneObject, tabs, (tab, label) =>
        {
            // Show finds the tab again by this name, so it must be the tab's own and differ from
            // the others.
            label.Name = tab.Name;
            label.SetText("Name", tab.Title);
            label.SetText("Select/Name", tab.Title);
            label.SetActive("RedPoint", tab.HasGift());
        });
        // Grows by 160 for each tab up to the width of the page: 4 tabs take 640, 7 would take
        // 1120 and are held at 1040.
        SceneObject.Find<RectTransform>("Panel/Lable")!.SizeDelta = new(Math.Min(WidthOfTab * tabs.Count, WidthOfPage), 48);
        SetActive(SceneObject, "Head/Signs", tabs.Count > 0);
        // Comes last, because Show needs both the new tabs and their named labels.
        Lables.Open(Show);
    }

    void Show(string name)
    {
        if (tabs.FirstOrDefault(tab => tab.Name == name) is not { } tab)
            return;
        SetImage(SceneObject, "Head", $"acts/{tab.Picture}");
        SetText("Head/Title", tab.Title);
        // When all dishes are taken, none is waited for.
        SetActive(SceneObject, "Head/Signs/Clock",
            name == "RewardOnLine" && ActivityManager.m_MsgOnlineReward.State is DishState.Ready or DishState.Waiting);
        // Groups, line and time are cleared before Draw, which then fills those it needs;
        // otherwise they would stay from the tab before.
        SetActive(SceneObject, "Head/Signs/Groups", false);
        ShowLine("");
        ShowTime("");
        // The online and hourly tabs have pages of their own name. The others, groups of the week
        // among them, share the page Steps.
        foreach (var page in SceneObject.Find("Panel/Pages")!.Transform.Children)
            page.SceneObject.IsActive = page.Name == name || page.Name == "Steps" && name is not ("RewardOnLine" or "RewardOnTime");
        tab.Draw();
    }

    /// <summary>
    /// An empty text hides the line with its sign.
    /// </summary>
    protected void ShowLine(string text)
    {
        SetActive(SceneObject, "Head/Signs/Line", text != "");
        SetText("Head/Signs/Line", text);
    }

    /// <summary>Steps to be reached: first those to take, last those that are taken.</summary>
    /// <param name="areCounted">Whether the titles say already how far the player is.</param>
    protected void ShowSteps(IEnumerable<Step> steps, bool areCounted = false) => Rows.Fill(SceneObject.Find("Panel/Pages/Steps")!,
        steps.OrderBy(step => step.IsTaken ? 2 : step.IsReached ? 0 : 1), (step, row) =>
        {
            row.Name = $"{step.Id}";
            // Tests in the same order as the sorting above, so the button always fits the row's
            // place in the list.
            ActRow.Show(row, step.Title, step.Done, step.Target, step.Rewards,
                step.IsTaken ? Offer.Taken : step.IsReached ? Offer.Take : Offer.NotYet("未完成", "尚未達成"), step.Take);
            row.SetActive("Task/Process/Number", !areCounted);
        });

    // ---- Time in the house

    void RefreshOnLineData()
    {
        ShowLine("坐得久，吃得多。");
        var state = ActivityManager.m_MsgOnlineReward;
        // While a dish waits, nobody tells whether the minutes of those after it are full, too.
        var ahead = state.State == DishState.Ready ? "未領取" : "未達成";

        Rows.Fill(SceneObject.Find("Panel/Pages/RewardOnLine")!, DataManager.Instance.OnLineRewardTable.Values, (dish, card) =>
        {
            // Dishes are taken in the order of their ids, and state.Id is the current one. With Id
            // 3 and Ready, dishes 1 and 2 are stamped, 3 can be taken, and from 4 on they read
            // 未領取; with Waiting, 3 and those after it read 未達成.
            var isTaken = dish.id < state.Id;
            var isReady = dish.id == state.Id && state.State == DishState.Ready;
            card.Name = $"{dish.id}";
            card.SetImage("", isReady ? "row-on" : "row");
            // The table holds seconds, the text wants whole minutes: 1800 becomes 30.
            card.SetText("Desc", string.Format(Tool.GetFont("今日累計在線{0}分鐘"), dish.time / 60));
            // The remainder keeps the index within the six pictures, which repeat in longer
            // tables: id 6 gives mooncake again, id 7 eggtart.
            card.SetImage("Dish", $"items/{Dishes[dish.id % Dishes.Length]}");
            card.SetActive("Shine", isReady);
            card.SetActive("Stamp", isTaken);
            card.SetActive("State", !isReady);
            card.SetText("State", isTaken ? "已領取" : ahead);
            card.SetActive("UnRec", isReady);
            RewardRow.Show(card.Find("ItemRoot")!, Tool.GetAward(dish.rewardJson));
            RegistButtonAction(card, "UnRec", () =>
            {
                SDKMessager.GameEvent(SDKEventType.在線獎勵領取);
                // The request names no dish, so there is no id to compare the answer with.
                Claim<ActivityMessage.ReceiveOnlineRewardResp_10302>(
                    new ActivityMessage.ReceiveOnlineRewardReq_10302(), _ => true,
                    ItemKit.TranslateItemsData(dish.rewardJson), card.Find<Button>("UnRec"));
            });
        });
        // Writes the clock at once instead of leaving the old figure until the timer's next turn.
        RefreshTime();
    }

    static string[] Dishes => ["mooncake", "eggtart", "milktea", "fishballs", "pineapplebun", "steamer"];

    void RefreshTime()
    {
        // The timer runs whichever tab is open, but the clock belongs to this one alone.
        if (Lables.Chosen != "RewardOnLine")
            return;
        // Time counts only while a dish is waited for; in other states the clock stands at 00:00,
        // and 125 seconds read 02:05.
        var seconds = ActivityManager.m_MsgOnlineReward.State == DishState.Waiting ? ActivityManager.GetOnLineTime() : 0;
        SetPlainText("Head/Signs/Clock/Num", $"{seconds / 60:00}:{seconds % 60:00}");
    }

    // ---- The hours of the house

    void RefreshOnTimeData()
    {
        var meals = DataManager.Instance.OnTimeRewardTable.Values.ToArray();
        var hours = string.Join('，', meals.Select(meal => $"{meal.startTime}-{meal.endTime}"));
        ShowLine(TextLanguage.Choose($"每天<color=yellow>{hours}</color>领取奖励", $"每天<color=yellow>{hours}</color>領取獎勵"));

        var states = ActivityManager.m_MsgOnTimeReward.MsgOnTimeRewardElement;
        Rows.Fill(SceneObject.Find("Panel/Pages/RewardOnTime")!, meals, (row, card) =>
        {
            // States are found by position, with row 1 at index 0, so the ids must run from 1 in
            // the order of the server's list. A row without a state counts as too early.
            var state = states.ElementAtOrDefault(row.id - 1)?.State ?? Early;
            card.Name = $"{row.id}";
            card.SetImage("", state == Open ? "row-on" : "row");

            // Only the hour of the start decides, and upper bounds are excluded: 21:30 gives 宵夜,
            // 11:00 already 午市.
            var (name, scene) = NameOf(TimeOfDay.Read(row.startTime).Hours);
            card.SetText("Picture/Name", name);
            card.SetImage("Picture/Scene", scene);
            card.Find<RectTransform>("Picture/Scene")!.AnchoredPosition = new(0, scene == Night ? MoonBelowEdge : 0);
            card.SetPlainText("Picture/TimeDesc", $"{row.startTime}-{row.endTime}");
            // Rewards that are missed or taken are drawn at half strength.
            card.Find<CanvasGroup>("ItemRoot")!.Alpha = state is Early or Open ? 1 : .5f;
            RewardRow.Show(card.Find("ItemRoot")!, Tool.GetAward(row.rewardJson));

            card.SetActive("FuncBtn/mark", state == Open);
            // The last arm stands for the rewards already taken.
            var offer = state switch
            {
                Open => Offer.Take,
                Early => Offer.NotYet("未到時間", "還沒到時間"),
                Missed => Offer.NotYet("已錯過", "時間已經過了"),
                _ => Offer.Taken,
            };
            ActRow.ShowButton(card.Find("FuncBtn/Looks")!, offer, button =>
            {
                SDKMessager.GameEvent(SDKEventType.準點獎勵領取);
                Claim<ActivityMessage.ReceiveOnTimeRewardResp_10202>(
                    new ActivityMessage.ReceiveOnTimeRewardReq_10202(), _ => true,
                    ItemKit.TranslateItemsData(row.rewardJson), button);
            });
        });
    }

    /// <param name="hour">When the meal begins.</param>
    static (string Name, string Scene) NameOf(int hour) => hour switch
    {
        < 5 or >= 21 => ("宵夜", Night),
        < 11 => ("早市", "scene-login-day"),
        < 17 => ("午市", "scene-login-day"),
        _ => ("晚市", "scene-parlour"),
    };

    // ---- Days with a visit, and jewels bought

    void RefreshAddLoginData()
    {
        // Without a state from the server there is neither a span nor progress to draw.
        if (ActivityManager.m_MsgLoginReward is not { } state)
            return;
        ShowSpan(state.StartTime, state.EndTime);
        // The day serves as id, target and reward number alike. Progress in the title is cut at
        // the target: on day 9 the step for day 7 reads 7/7, on day 5 it reads 5/7. The title says
        // this already, so areCounted hides the row's own number.
        ShowSteps(DataManager.Instance.LoginRewardTable.Values.Select(row => new Step(
            row.day,
            TextLanguage.Choose(
                $"累计登录 <color=red>{Math.Min(state.Day, row.day)}/{row.day}</color> 天",
                $"累計登入 <color=red>{Math.Min(state.Day, row.day)}/{row.day}</color> 天"),
            state.Day, row.day, row.rewardJson, state.Day >= row.day && state.RewardIds.Contains(row.day),
            button => Claim<ActivityMessage.ReceiveLoginRewardResp_10602>(
                new ActivityMessage.ReceiveLoginRewardReq_10602 { RewardId = row.day }, answer => answer.RewardId == row.day,
                ItemKit.TranslateItemsData(row.rewardJson), button, "登錄有禮"))), areCounted: true);
    }

    void RefreshAddRechargeData()
    {
        if (ActivityManager.m_MsgLoopRechargeReward is not { } state)
            return;
        ShowSpan(state.StartTime, state.EndTime);
        // A step counts as taken only if its id is listed and the sum still reaches it; with 250
        // jewels a step of 300 reads 250/300 and is not yet reached, even if its id is listed. The
        // answer must carry the same RewardId as the step that was pressed.
        ShowSteps(DataManager.Instance.LoopRechargeRewardTable.Values.Select(row => new Step(
            row.id,
            TextLanguage.Choose(
                $"累计储值 <color=red>{Math.Min(state.RechargeJewel, row.consumeJewel)}/{row.consumeJewel}</color> 钻石",
                $"累計儲值 <color=red>{Math.Min(state.RechargeJewel, row.consumeJewel)}/{row.consumeJewel}</color> 鑽石"),
            state.RechargeJewel, row.consumeJewel, row.rewardJson,
            state.RechargeJewel >= row.consumeJewel && state.RewardIds.Contains(row.id),
            button => Claim<ActivityMessage.ReceiveLoopRechargeRewardResp_10802>(
                new ActivityMessage.ReceiveLoopRechargeRewardReq_10802 { RewardId = row.id }, answer => answer.RewardId == row.id,
                ItemKit.TranslateItemsData(row.rewardJson), button))), areCounted: true);
    }

    /// <summary>
    /// A start of 0 or less is left out, so that only the dash and the end remain.
    /// </summary>
    void ShowSpan(long start, long end) =>
        ShowTime($"{(start > 0 ? $"{Tool.GetDate(start):yyyy年MM月dd日 HH:mm:ss}" : "")}-{Tool.GetDate(end):yyyy年MM月dd日 HH:mm:ss}");
}
