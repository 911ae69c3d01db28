/*
 * Runs an activity in which the player hands in lanterns to climb levels, and takes the rewards of
 * each level from the rows that are open. What is shown comes from State, the server's message, so
 * the methods here send requests and don't count by themselves. Redraw draws the whole page, while
 * a change of items redraws only the submit panel. Hanging, opening a row and taking rewards share
 * one request type, told apart by ReqType, and one reply type, told apart by the fields that each
 * sender checks.
 */
using Game.Data;
using static Game.Data.ActGiveItemAwardTypeData;

namespace Game.Hall;

/// <summary>
/// 花燈路: lanterns that the player hangs up lead along the quay.
/// Each level has a reward in three rows, of which two are paid for.
/// </summary>
public sealed class ViewFestivalRoad : ActivityBase
{
    const int LastRow = 3;
    const float LevelWidth = 106, FlyTime = .8f;

    /// <summary>
    /// The last request to hang a lantern; CanHang holds back the next one until this is over.
    /// </summary>
    Pending? hanging;
    Ginkgo.Timer? holding;
    /// <summary>
    /// Set by the first tick of the timer, and read by the click that follows the release.
    /// </summary>
    bool hasHeld;
    /// <summary>
    /// The item id of the lantern, and the level last scrolled to.
    /// </summary>
    int lantern, shownLevel;

    public override ActivityType ActType => ActivityType.GiveActItem;
    public override bool MiniPage => true;

    ActivityMessage.giveActItemResp_10815? State => ActivityManager.GetGiveItemInfo(ActTypeId);

    /// <summary>What the server lets players hang up.</summary>
    GameItemData? Lantern => ItemKit.TranslateItemData(Reward.Item(lantern));

    long Stock => ItemManager.GetItemNumber(lantern);

    /// <summary>After the end holding the button hangs up no more lanterns. A road without an end goes on.</summary>
    bool HasEnded => State is { EndTime: > 0 } state && ServerTimeManager.GetServerUnixTime() >= state.EndTime;

    /// <summary>What was reached can be taken as long as the server lists the road, also after its end.</summary>
    bool IsOver => Listed == null;

    /// <summary>
    /// Waiting for the last request keeps fast clicks from sending more lanterns than Stock, which
    /// falls only once the items change.
    /// </summary>
    bool CanHang => State is { } state && hanging is null or { IsOver: true } && !IsOver && state.CurLv < TopLevel && Stock > 0;

    /// <summary>
    /// Gives 0 without a state or rewards; DefaultIfEmpty is needed because Max throws on an empty
    /// sequence of numbers.
    /// </summary>
    int TopLevel => State?.ConfigAwardData.Select(reward => reward.Level).DefaultIfEmpty(0).Max() ?? 0;

    protected override bool IsKnown => State != null;

    protected override void Created()
    {
        base.Created();
        ItemManager.Listen(this, (_, _) => ShowSubmitPanel());
        // Cashier isn't owned by this window, so the handler has to come off at the end, or it
        // would still be called after the window is gone.
        Cashier.Delivered += OnDelivered;
        AtEnd(() => Cashier.Delivered -= OnDelivered);
    }

    protected override void Started()
    {
        var button = SceneObject.Find<UITrigger>("Panel/SubmitPanel/GetBtn")!;
        button.onClickDown = _ => BeginHolding();
        button.onClickUp = _ => holding?.Cancel();
        // The release comes before the click: a button that was held has hung up enough.
        button.onClick = _ =>
        {
            if (!hasHeld)
                Hang();
        };
        RegistButtonAction("Panel/FinchAward/Btns/GetBtn", ClaimNext);
        base.Started();
    }

    protected override void Redraw()
    {
        if (State is not { } state)
            return;
        // Once the server no longer lists the road, the last known id stays, and with it the icon
        // and the stock.
        lantern = Listed?.Ext1 ?? lantern;
        SceneObject.SetImage("Panel/Title", $"FestivalRoadBg_{ActTypeId}", neutral: "FestivalRoadBg_1");
        ShowDates(TextLanguage.Choose("活动剩余时间：", "活動剩餘時間："), state.StartTime, state.EndTime);
        ShowSubmitPanel();
        for (var row = FreeRow; row <= LastRow; row++)
            ShowRow(row, state);
        ShowLevels(state);
        var next = NextRewards();
        SceneObject.Find<Button>("Panel/FinchAward/Btns/GetBtn")!.Interactable = next.Count > 0;
        SetActive(SceneObject, "Panel/FinchAward/Btns/GetBtn/RedPoint", next.Count > 0);
        // The lowest level with something to take comes before the current one: at level 7 with
        // rewards left at 3 and 5, the line goes to 3.
        var level = next.Count > 0 ? next[0].Level : state.CurLv;
        // The left side is read before the assignment, so this compares the old level with the new
        // one and stores it in one step. A redraw at the same level leaves the line where the
        // player has moved it.
        if (shownLevel != (shownLevel = level))
            After(0, ScrollToLevel);
    }

    // ---- Hanging lanterns

    void ShowSubmitPanel()
    {
        if (State is not { } state)
            return;
        // Whoever is past the last level has all of them.
        var reached = state.ConfigAwardData.FirstOrDefault(reward => reward.Level == state.CurLv);
        // Progress counts against the NeedNum listed at the current level. With no entry, need is
        // 0, which gives "0/0" and a full bar and avoids a division by zero; 30 of 120 fills a
        // quarter.
        var need = reached?.NeedNum ?? 0;
        // A level has an entry for each of its rows, so levels are counted without repeats: 10
        // levels in three rows give 10, not 30.
        var level = reached?.Level ?? state.ConfigAwardData.DistinctBy(reward => reward.Level).Count();
        SetPlainText("Panel/SubmitPanel/Text", $"{TextLanguage.Choose("等级", "等級")}{level}");
        SetPlainText("Panel/SubmitPanel/ItemCount", $"{TextLanguage.Choose("当前拥有：", "當前擁有：")}{Stock}");
        SetPlainText("Panel/SubmitPanel/Process/Value", need < 1 ? "0/0" : $"{state.CurGiveNum}/{need}");
        SceneObject.Find<Slider>("Panel/SubmitPanel/Process/Bar")!.Value = need < 1 ? 1 : state.CurGiveNum / (float)need;
        // Unlike CanHang this doesn't look at the pending request, so the button stays usable
        // while an answer is due.
        SceneObject.Find<Button>("Panel/SubmitPanel/GetBtn")!.Interactable = !IsOver && state.CurLv < TopLevel && Stock > 0;
        if (Lantern is { } thing)
            SceneObject.SetImage("Panel/SubmitPanel/Icon", thing.m_Icon);
    }

    /// <summary>One lantern a second, as long as there are some.</summary>
    void BeginHolding()
    {
        // Each press starts afresh; otherwise one long press would make the next short click count
        // as held.
        hasHeld = false;
        holding?.Cancel();
        holding = Every(1, () =>
        {
            hasHeld = true;
            // A tick that finds an answer still due hangs nothing, and the next one tries again.
            // The timer stops itself only when the lanterns have run out or the top level is
            // reached.
            if (CanHang && !HasEnded)
                Hang();
            else if (Stock == 0 || State?.CurLv >= TopLevel)
                holding?.Cancel();
        });
    }

    void Hang()
    {
        if (!CanHang)
        {
            // The hint shows only where lanterns are what is missing; a click during a pending
            // request or at the top level passes silently.
            if (Stock == 0 && !IsOver && State?.CurLv < TopLevel)
                PWTool.ShowMinTips("花燈茶約做完，就有兔仔燈。", canRepeat: true);
            return;
        }
        Globle.AudioManager.PlaySound("Menu");
        // Read before sending, since the answer may raise CurLv; the lantern flies to the level at
        // which it was hung up.
        var level = State!.CurLv;
        // Opening a row and taking rewards are answered by the same message type, so GiveNum above
        // 0 marks the reply to a lantern.
        hanging = Pending.Send<ActivityMessage.giveActItemResp_10815>(
            new ActivityMessage.giveActItemReq_10815 { ReqType = LanternRequest.HangUp, ActTypeId = ActTypeId, GiveNum = 1 },
            reply => reply.ActTypeId == ActTypeId && reply.GiveNum > 0);
        hanging.Ended += end =>
        {
            // The answer can come after the window has closed, when there are no nodes left to
            // move.
            if (end == PendingEnd.Answer && !IsDestroyed)
                Fly(level);
        };
    }

    /// <summary>The round lantern flares up, and a small one flies to its place on the line.</summary>
    void Fly(int level)
    {
        var light = SceneObject.Find<SkeletonImage>("Panel/SubmitPanel/Effect_1")!;
        light.Play("loop2", loops: false);
        light.Queue("loop1", loops: true);
        var flying = SceneObject.Find("Panel/Flying")!;
        // A level without a column in the line still gets the flare, but no flight.
        if (SceneObject.Find<Transform>($"Panel/FinchAward/Scroll View/Viewport/Content/{level}/Lantern") is not { } place)
            return;
        // Clicks can follow each other faster than FlyTime, so a flight under way is stopped
        // before the same node starts again from the light.
        flying.StopTweens();
        flying.IsActive = true;
        flying.Transform.Position = light.Transform.Position;
        flying.Transform.MoveTo(place.Position, FlyTime).OnEnd(() => flying.IsActive = false);
    }

    // ---- The rows

    bool IsOpen(int row) => row == FreeRow || State!.BuyTypes.Contains(row);

    /// <summary>
    /// Shows what a row is called, and what opens it.
    /// The server may have fewer rows, and needn't say that the free one costs nothing.
    /// </summary>
    void ShowRow(int number, ActivityMessage.giveActItemResp_10815 state)
    {
        var head = SceneObject.Find($"Panel/FinchAward/CurRank/{number}")!;
        var row = state.ConfigAwardTypeData.FirstOrDefault(row => row.ActTypeId == ActTypeId && row.TypeId == number);
        // Rewards alone are enough to show a row, even if the server sends no entry for it.
        head.IsActive = row != null || state.ConfigAwardData.Any(reward => reward.TypeId == number);
        // An entry with only its number spares the lines below a null check: its Jewel is 0, so
        // the row counts as having no jewel price.
        row ??= new() { TypeId = number };
        var isOpen = IsOpen(number);
        var goods = DataManager.Instance.GoodsTable.GetValueOrDefault(row.LbId);
        if (Lantern is { } thing)
            head.SetImage("Icon", thing.m_Icon);
        head.SetActive("State", isOpen);
        head.SetText("State", number == FreeRow ? "免費" : "已開啟");
        // The button to buy shows only on a closed row that has a price, in jewels or as goods
        // from the table.
        head.SetActive("BuyBg", !isOpen && (row.Jewel > 0 || goods != null));
        head.SetActive("BuyBg/GetBtn/Icon", row.Jewel > 0);
        head.SetText("BuyBg/GetBtn/Text", row.Jewel > 0 ? $"{row.Jewel}" : Price.ToPay(goods?.dcRmb ?? 0));
        head.Find<Button>("BuyBg/GetBtn")!.Interactable = !IsOver;
        head.OnPress("BuyBg/GetBtn", () =>
        {
            // Same order as in the button's text: a jewel price goes before the goods, and only a
            // row without one is ordered from the Cashier.
            if (row.Jewel > 0)
                BuyRow(row, head.Find<Button>("BuyBg/GetBtn")!);
            else
                Cashier.Order(row.LbId);
        });
    }

    void BuyRow(TablesMessage.ConfigGiveActItemAwardTypeData row, Button button)
    {
        if (LocalPlayerData.player!.Jewel < row.Jewel)
        {
            PWTool.ShowMinTips("您的鑽石不足", canRepeat: true);
        }
        else
        {
            PWTool.ShowTips("提示",
                TextLanguage.Choose($"是否花费{row.Jewel}钻石，开启史诗福利？", $"是否花費{row.Jewel}鑽石，開啟史詩福利？"),
                Alignment.MiddleCenter, Open, null);
        }

        // BuyTypeId ties the reply to this row, as replies about lanterns and rewards have the
        // same type.
        void Open() => Claim<ActivityMessage.giveActItemResp_10815>(
            new ActivityMessage.giveActItemReq_10815 { ReqType = LanternRequest.OpenRow, ActTypeId = ActTypeId, BuyTypeId = row.TypeId },
            reply => reply.ActTypeId == ActTypeId && reply.BuyTypeId == row.TypeId,
            () => PWTool.ShowMinTips("開啟史詩福利成功", canRepeat: true), button);
    }

    void OnDelivered(WareType kind, int goods, ViewAddItem? window)
    {
        // Delivered tells of other goods too, so only those that open a row of this road get the
        // message.
        if (State?.ConfigAwardTypeData.Any(row => row.ActTypeId == ActTypeId && row.LbId == goods) == true)
            PWTool.ShowTips("成功開啟傳說福利");
    }

    // ---- The rewards

    void ShowLevels(ActivityMessage.giveActItemResp_10815 state)
    {
        // The order matters twice: the columns run from low to high, and the last group is taken
        // as the top level below.
        var levels = state.ConfigAwardData.GroupBy(reward => reward.Level).OrderBy(level => level.Key).ToArray();
        Rows.Fill(SceneObject.Find("Panel/FinchAward/Scroll View")!, levels, (level, column) =>
        {
            // Fly finds the column by this name.
            column.Name = $"{level.Key}";
            column.SetPlainText("Level", $"{level.Key}{TextLanguage.Choose("级", "級")}");
            column.SetActive("Current", level.Key == state.CurLv);
            // Reached levels are lit, the current one included: at level 4, columns 1 to 4 are
            // bright, and the lantern of 5 is at half strength.
            column.SetActive("Light", level.Key <= state.CurLv);
            column.SetImage("Lantern", level.Key <= state.CurLv ? "items/lantern-4" : "items/lantern");
            column.Find<Image>("Lantern")!.Color = Color.White.WithAlpha(level.Key <= state.CurLv ? 1 : .5f);
            ShowRewards(column, level);
        });
        if (levels.LastOrDefault() is not { } last)
            return;
        SetPlainText("Panel/FinchAward/StageTopAward/StageTopLevel", $"{last.Key}{TextLanguage.Choose("级", "級")}");
        ShowRewards(SceneObject.Find("Panel/FinchAward/StageTopAward")!, last);
    }

    void ShowRewards(SceneObject column, IEnumerable<TablesMessage.ConfigGiveActItemAwardData> rewards)
    {
        for (var row = FreeRow; row <= LastRow; row++)
        {
            // Cells are named after the row numbers, in the columns as well as in the panel for
            // the top level.
            var cell = column.Find($"{row}")!;
            var reward = rewards.FirstOrDefault(reward => reward.TypeId == row);
            var thing = reward == null ? null : ThingOf(reward);
            cell.IsActive = thing != null;
            if (thing != null)
                RoadAward.Show(cell, thing, reward!.Level <= State!.CurLv, IsOpen(row), State.GotIds.Contains(reward.Id));
        }
    }

    /// <summary>
    /// Only the first item of a reward counts. Null means that there is none: ShowRewards then
    /// hides the cell, and ClaimNext leaves it out of the things it hands to Claim.
    /// </summary>
    static GameItemData? ThingOf(TablesMessage.ConfigGiveActItemAwardData reward) =>
        reward.Items.FirstOrDefault() is { } item ? ItemKit.TranslateItemData(item.Type, item.Id, item.Num, 0, 0) : null;

    /// <summary>What can be taken of the lowest level that holds something.</summary>
    List<TablesMessage.ConfigGiveActItemAwardData> NextRewards() => State?.ConfigAwardData
        .Where(reward => !IsOver && reward.Level <= State.CurLv && IsOpen(reward.TypeId) && !State.GotIds.Contains(reward.Id))
        .GroupBy(reward => reward.Level).MinBy(level => level.Key)?.ToList() ?? [];

    void ClaimNext()
    {
        if (NextRewards() is not { Count: > 0 } next)
            return;
        // Worked out before the request, because once GotIds holds these rewards, NextRewards
        // gives those of the next level.
        var things = next.Select(ThingOf).OfType<GameItemData>().ToList();
        // Takes all open rows of one level at once; the first id is enough to know the reply by.
        // Further levels need another press each.
        Claim<ActivityMessage.giveActItemResp_10815>(
            new ActivityMessage.giveActItemReq_10815
            {
                ReqType = LanternRequest.Take,
                ActTypeId = ActTypeId,
                Id = { next.Select(reward => reward.Id) },
            },
            reply => reply.ActTypeId == ActTypeId && reply.Id.Contains(next[0].Id),
            things, SceneObject.Find<Button>("Panel/FinchAward/Btns/GetBtn"));
    }

    /// <summary>
    /// Reads shownLevel only when it runs, so a call put off by Redraw goes to the latest level.
    /// </summary>
    void ScrollToLevel() => RoadAward.BringToMiddle(SceneObject.Find<ScrollRect>("Panel/FinchAward/Scroll View")!, shownLevel, LevelWidth);
}
