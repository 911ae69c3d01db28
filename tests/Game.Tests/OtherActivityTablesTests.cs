/*
 * Checks that activity pages cope with tables and lists unlike the client's own: more rows, gaps,
 * unknown items and several runs. A test puts its own rows into a shared table through an Exchange
 * held by `using`, sends the matching server state through `hear`, loads the page and inspects
 * what it shows. The rows must be in place before the page is loaded, as it builds its parts from
 * them. Load prepares a template for a given run, and the windows are opened through their own
 * entry points.
 */
using System.Numerics;
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>Pages of activities with other tables than ours: more days, gifts and tabs, and things that this client doesn't know.</summary>
public sealed class OtherActivityTablesTests
{
    /// <summary>
    /// Rewards as the tables write them, each a single JSON object. The second has an id that is
    /// meant to be in no table; where a list is needed, the objects are joined within brackets.
    /// </summary>
    const string Gold = """{"type":1,"id":1,"num":5}""", Unknown = """{"type":4,"id":987654,"num":1}""";

    static long Now => ServerTimeManager.GetServerUnixTime();

    static DataManager Tables => DataManager.Instance;

    /// <summary>
    /// Runs the same layout check with nine and with fourteen rows, so that a page can't pass by
    /// having a fixed number of places.
    /// </summary>
    [Theory]
    [InlineData(9)]
    [InlineData(14)]
    public void However_many_days_groups_and_gifts_there_are_all_lie_on_their_page(int count) => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Day = 24 * 3600 * 1000, TaskDays = (int)ActivityType.QiRiRenWu;
        LocalPlayerData.player = new() { Lv = 5 };
        var numbers = Enumerable.Range(1, count).ToArray();
        // Each day gets one task for run 1 and one for run 3. The id is 100 * run + day, so day 14
        // gives 114 and 314 and the two runs never collide.
        using var tasks = new Exchange<ActQrrwTaskData>(Tables.ActQrrwTaskTable,
            numbers.SelectMany(day => new[] { TaskOf(1, day), TaskOf(3, day) }).Select(row => (row.id, row)));
        // The rows go in backwards, from the highest points to the lowest. The marks are expected
        // in rising order below, so the page has to sort them and can't rely on the table.
        using var points = new Exchange<ActQrrwAwardData>(Tables.ActQrrwAwardTable, numbers.Reverse().Select(place =>
            (place, new ActQrrwAwardData { id = place, actType = TaskDays, actTypeId = 1, active = place, items = Gold })));
        // One day brings as many rewards as there are days. The page is expected to show four of
        // them, however long the list is.
        var payment = $"[{string.Join(',', numbers.Select(_ => Gold))}]";
        using var payments = new Exchange<ActLjczData>(Tables.m_LjczTable, numbers.Select(day =>
            (day, new ActLjczData { id = day, actTypeId = 1, days = day, items = payment })));
        // Each mission forms a group of its own, so the number of groups equals count. The welfare
        // window is expected to have two more tabs than that, 11 for nine groups.
        using var missions = new Exchange<MissionData>(Tables.MissionTable, numbers.Select(group =>
            (group, new MissionData { id = group, open = true, groupNum = group, topicF = "牌桌常客", rewardJson = Gold })));
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now, EndTime = Now + Day });
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 3, StartTime = Now, EndTime = Now + Day });
        await hear(new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1, CanGetIds = { 1 } });
        var unfinished = numbers.Select(group => new MissionMessage.MsgMission { TemplateId = group, Status = MissionState.Unfinished });
        await hear(new MissionMessage.GetMissionDataResp_5001 { MsgGoldCupMission = new() { Mission = { unfinished } } });
        // Each row names a template, the run to load, the list within it and how many of its parts
        // must be visible.
        foreach (var (template, run, list, expected) in new[]
        {
            ("Act_SevenDayTask", 1, "RLables", count),
            ("Act_SevenDayTask", 1, "Points/Track/Marks", count),
            ("Act_FestivalDayTask", 3, "RLables", count),
            ("Act_SevenDayCharge", 1, "Days", count),
            ("Act_SevenDayCharge", 1, "Detail/Awards", 4),
            ("UIActionFuli", 1, "Panel/Lable", count + 2),
        })
        {
            var page = await Load(template, run);
            var sheet = page.Find<RectTransform>("")!;
            // Parts that are switched off don't count, as a list may keep hidden ones. Children
            // come in their order in the scene, which the check from left to right below relies
            // on.
            var parts = page.Find(list)!.Transform.Children.ToArray()
                .Cast<RectTransform>().Where(part => part.SceneObject.IsActive).ToArray();
            Assert.Equal((list, expected), (list, parts.Length));
            var areMarks = list.EndsWith("Marks", StringComparison.Ordinal);
            // The marks are named after their rows, so this compares their order and not just
            // their number.
            if (areMarks)
                Assert.Equal(numbers.Select(number => $"{number}"), parts.Select(mark => mark.Name));
            var edge = 0f;
            // A mark is measured by its Item, which is what the player sees, and by itself if it
            // has none. Other parts are measured as they are.
            foreach (var part in parts.Select(part => areMarks && part.FindChild("Item") is RectTransform cell ? cell : part))
            {
                var (left, right) = (PlaceOn(part, part.Rect.Min), PlaceOn(part, part.Rect.Max));
                // A part must begin where the last one ended, or further right, and end within the
                // page, with half a unit allowed for rounding. After a part that ends at 180 the
                // next may begin at 179.5 but not at 179.
                Assert.True(left >= edge - .5f && right <= sheet.Rect.Width + .5f,
                    $"{template}/{list}/{part.Name}: {left} to {right}, after {edge}");
                edge = right;
            }
            // After the loop, edge holds the right side of the last reward, so this keeps the row
            // clear of the button beside it.
            if (list == "Detail/Awards")
            {
                var button = page.Find<RectTransform>("Detail/ClickButton")!;
                Assert.True(edge <= PlaceOn(button, button.Rect.Min), $"{template}: the last reward lies under the button");
            }

            // Brings a corner from its part through world space into the page and counts from the
            // page's left side. If that side is at -360, a point at -300 gives 60, wherever the
            // pivot of the page lies.
            float PlaceOn(RectTransform part, Vector2 corner) => sheet.ToLocal(part.ToWorld(new(corner, 0))).X - sheet.Rect.Min.X;
        }

        static ActQrrwTaskData TaskOf(int run, int day) =>
            new() { id = 100 * run + day, actType = TaskDays, actTypeId = run, days = day, type = 1, items = Gold };
    });

    [Fact]
    public void The_growth_fund_pays_whoever_has_bought_it_though_nobody_sells_it_any_more() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Gone = 987654;
        LocalPlayerData.player = new() { Lv = 99 };
        // The fund's pack has an id that isn't meant to be on sale, so the client finds neither
        // goods nor a price for it.
        await hear(new ActivityMessage.actResp_10000
        {
            ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.ChengZhangJiJin, ActTypeId = 1, LbId = Gone } },
        });
        await hear(new ActivityMessage.czjjInfoResp_10809 { ActTypeId = 1 });
        var page = await Load("Act_GrowthFund");
        // Without a pack there is nothing to buy, and without a purchase nothing to collect, so
        // both buttons are hidden.
        Assert.Equal((false, false), (page.Find("GiftBag/ClickButton")!.IsActive, page.Find("GiftBag/YiJianLingQuButton")!.IsActive));
        // Records the purchase directly in the player's data. The state is then sent once more so
        // that the open page looks at it again.
        LocalPlayerData.player.MsgGoodsBuyLimit.Add(new PlayerMessage.MsgGoodsBuyLimit { GoodId = Gone, BuyNum = 1 });
        await hear(new ActivityMessage.czjjInfoResp_10809 { ActTypeId = 1 });
        Assert.Equal((false, true), (page.Find("GiftBag/ClickButton")!.IsActive, page.Find("GiftBag/YiJianLingQuButton/Take")!.IsActive));
        Assert.Equal("99", page.Find<Text>("PlayerLv")!.PlainContent);
    });

    [Fact]
    public void Rewards_that_nobody_knows_show_no_sample() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Day 1 has a reward that the client knows and day 2 one that it doesn't. Only the second
        // can be collected, so its red point must show even though there is no sample to display.
        using var rows = new Exchange<ActLjczData>(Tables.m_LjczTable,
        [
            (1, new() { id = 1, actTypeId = 1, days = 1, items = Gold }),
            (2, new() { id = 2, actTypeId = 1, days = 2, items = Unknown }),
        ]);
        await hear(new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1, CanGetIds = { 2 } });
        var day = (await Load("Act_SevenDayCharge")).Find("Days/2")!;
        // The same unknown item now stands in the table of points. That page can't leave the place
        // empty and falls back to the picture of a parcel.
        using var gifts = new Exchange<ActQrrwAwardData>(Tables.ActQrrwAwardTable,
            [(1, new() { id = 1, actType = (int)ActivityType.QiRiRenWu, actTypeId = 1, active = 10, items = Unknown })]);
        var gift = (await Load("Act_SevenDayTask")).Find("Points/Track/Marks/1/Item")!;
        // Same compares references, so this relies on GetSprite returning one object for the same
        // name.
        Assert.Same(AssetManage.Instance.GetSprite("items/parcel"), gift.Find<Image>("mask/icon")!.Sprite);
        Assert.Equal(("第2天", ""), (day.Find<Text>("Day")!.PlainContent, day.Find<Text>("ItemName")!.PlainContent));
        Assert.Equal((false, true), (day.Find("Item")!.IsActive, day.Find("RedPoint")!.IsActive));
    });

    [Fact]
    public void Chapters_tell_their_points_lead_nowhere_and_end_with_the_ninth() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Chapters = (int)ActivityType.ZhangJieHuoDong;
        LocalPlayerData.player = new();
        // The rows stand out of order, chapter 2 has no row at all, and just chapter 1 brings
        // points. The steps below use each of these cases.
        using var tasks = new Exchange<ActQrrwTaskData>(Tables.ActQrrwTaskTable,
            new[] { TaskOf(12, 0), TaskOf(1, 5), TaskOf(9, 0), TaskOf(10, 0) }.Select(row => (row.id, row)));
        await hear(new ActivityMessage.actResp_10000 { ActData = { new ActivityMessage.ActData { ActType = Chapters, ActTypeId = 1 } } });
        var page = await Load("Act_ChapterTask");
        // The activity is listed, but its state hasn't come. Until then the page shows neither
        // head nor tasks.
        Assert.Equal((false, false), (page.Find("Head")!.IsActive, page.Find("Tasks")!.IsActive));
        await hear(State(1, isTaken: false));
        var row = page.Find("Tasks/Viewport/Content/1")!;
        Assert.Equal((true, "5"), (row.Find("Active")!.IsActive, row.Find<Text>("Active/Number")!.PlainContent));
        // The task has window = 3, yet a click on its button must not open the pet window.
        row.Find<Button>("ClickButton/Go")!.Click();
        await Task.Yield();
        Assert.Null(Scene.Current.Find($"{UIPath.UI_Pet}(Clone)"));

        // In both chapters the task has been done and taken. The gifts of the ninth can still be
        // claimed and those of the tenth can't, so the limit lies between them.
        foreach (var (chapter, canTake) in new[] { (9, true), (10, false) })
        {
            await hear(State(chapter, isTaken: true));
            var canSee = page.Find("Head/Gifts/GetAwardButton/Take")!.IsActive;
            // The button on the page and HasGift, which other parts of the client ask, must agree.
            // The chapter is repeated so that a failure names it.
            Assert.Equal((chapter, canTake, canTake), (chapter, canSee, ActivityKind.Of(ActivityType.ZhangJieHuoDong)!.HasGift(1)));
            Assert.False(page.Find($"Tasks/Viewport/Content/{chapter}/Active")!.IsActive);
        }
        // The second chapter has no tasks that could keep anybody from its gifts.
        await hear(State(2, isTaken: false));
        Assert.True(page.Find("Head/Gifts/GetAwardButton/Take")!.IsActive);
        // Chapters beyond the ninth bring no gifts but remain readable: the twelfth has its name
        // and its task, and the activity still counts as valid.
        await hear(State(12, isTaken: false));
        Assert.Equal(("第十二章", true), (page.Find<Text>("Head/Chapter")!.PlainContent, page.Find("Tasks/Viewport/Content/12")!.IsActive));
        Assert.True(ActivityKit.CheckActValid(ActivityType.ZhangJieHuoDong, 1));

        // Task and chapter share one number, since TaskOf uses the chapter as id. One out of one
        // done means that the task is complete.
        static ActivityMessage.ChapterQrrwResp_10814 State(int chapter, bool isTaken) => new()
        {
            ActTypeId = 1,
            CurChapter = chapter,
            TaskPro = { new ActivityMessage.QrrwTaskPro { Id = chapter, Num = isTaken ? 1 : 0, GotAward = isTaken } },
        };

        static ActQrrwTaskData TaskOf(int chapter, int points) => new()
        {
            id = chapter,
            actType = Chapters,
            actTypeId = 1,
            actCon = chapter,
            active = points,
            targetNum = 1,
            window = 3,
            items = Gold,
        };
    });

    /// <summary>The first tab tells which run of the festival it is, and what is listed twice has one.</summary>
    [Fact]
    public void The_festival_opens_with_the_closer_look_at_its_road() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Run 3 of the seven days is listed twice and must yield one tab. The last entry belongs
        // to run 1 of another activity and gets none.
        await hear(new ActivityMessage.actResp_10000
        {
            ActData =
        {
            Act(ActivityType.QiRiRenWu, 3, 1), Act(ActivityType.QiRiRenWu, 3, 1),
            Act(ActivityType.GiveActItem, 3, 2), Act(ActivityType.XianDingFuLi, 1, 3),
        }
        });
        var page = await Load("UILimitActivitys");
        var tabs = page.GetComponentBelow<Tabs>()!;
        // The chosen tab isn't in the server's list: the window adds it, with the run number 3
        // taken from the first tab.
        Assert.Equal("None_3", tabs.Chosen);
        var road = page.GetComponentBelow<ViewFestivalRoadDetail>()!.SceneObject;
        Assert.Equal((true, true), (page.Find<Image>("Head")!.Enabled, road.Find<Image>("Panel/Title")!.Enabled));
        var shown = tabs.Transform.Children.ToArray().Where(tab => tab.SceneObject.IsActive);
        // Joining the names checks number, order and run at once. The added tab stands between the
        // two that were listed.
        Assert.Equal("QiRiRenWu_3 None_3 GiveActItem_3", string.Join(' ', shown.Select(tab => tab.Name)));

        static ActivityMessage.ActData Act(ActivityType kind, int run, int sort) =>
            new() { ActType = (int)kind, ActTypeId = run, Sort = sort, Title = $"{kind}", Ext3 = { "一", "二", "三" } };
    });

    [Fact]
    public void Thanks_for_a_telephone_come_however_the_server_says_that_it_is_bound() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The server can say that a telephone is bound in two ways: by ReqType 1 without IsGot, or
        // by IsGot with ReqType 0. Either must be enough.
        foreach (var (run, kind, taken) in new[] { (1, 1, 0), (2, 0, 1) })
        {
            LocalPlayerData.player = new();
            await hear(new ActivityMessage.actResp_10000
            {
                ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.BindingCellPhone, ActTypeId = run } },
            });
            var page = await Load("Act_Binding", run);
            Assert.Equal(0, page.Find<CanvasGroup>("Panel")!.Alpha);
            // This state says that nothing is bound yet. It has to come before the number is
            // typed, as the panel is transparent until then.
            await hear(State(run, 0, 0));
            page.Find<InputField>("Panel/InputField")!.Content = "91234567";
            page.Find<Button>("Panel/GetBtn/Take")!.Click();
            await hear(State(run, kind, taken));
            Assert.NotNull(Scene.Current.Find("UIAddItem(Clone)"));
            Assert.True(page.Find("Panel/GetBtn/Done")!.IsActive);
            Assert.False(ActivityKit.CheckActValid(ActivityType.BindingCellPhone, run));
            // The window of thanks is removed at once, otherwise the second round would find the
            // one from the first and prove nothing.
            Scene.Current.Find("UIAddItem(Clone)")!.DestroyNow();
            page.DestroyNow();
        }

        static ActivityMessage.GetBindInfoResp_10821 State(int run, int kind, int taken) => new()
        {
            ActTypeId = run,
            ReqType = kind,
            IsGot = taken,
            Award = { new SubGoodsMessage.ItemMsgData { Type = ItemType.DATA_JSON_TYPE_JEWEL, Num = 5 } },
        };
    });

    [Fact]
    public void A_window_finds_the_activity_that_it_is_opened_for_whatever_run_is_listed() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Both activities are listed as run 7, and the wanted one is second. A window that assumed
        // run 1, or simply took the first tab, would choose wrongly.
        await hear(new ActivityMessage.actResp_10000
        {
            ActData =
            {
                new[] { ActivityType.YingBinLi, ActivityType.AnnounceStation }.Select((kind, place) =>
                    new ActivityMessage.ActData { ActType = (int)kind, ActTypeId = 7, Sort = place }),
            },
        });
        ViewGameActivitys.OpenPage((int)ActivityType.AnnounceStation, null);
        var tabs = Scene.Current.Find($"{UIPath.UI_GameActivitys}(Clone)/LabelList")!.GetComponentBelow<Tabs>()!;
        Assert.Equal("AnnounceStation_7", tabs.Chosen);
    });

    [Fact]
    public void Red_packets_are_seen_whatever_they_are_worth() => HeadlessGame.RunAtLogin(async hear =>
    {
        // This changes a row of the shared table in place and not through an Exchange, so the test
        // keeps the old text itself.
        var settings = Tables.ActivityDataTable.Values.First();
        var own = settings.redBagRate;
        settings.redBagRate = "[[1,2,60],[2,8,30],[3,30,9],[4,100,1]]";
        await hear(new ActivityMessage.redBagInfoResp_10817 { ActTypeId = 1 });
        ViewRedPocket.OpenPage();
        // The window must have read the rates before the old text is put back. That happens ahead
        // of the checks, so a failed one leaves no changed table behind.
        await Task.Yield();
        await Task.Yield();
        settings.redBagRate = own;
        var rates = Scene.Current.Find($"{UIPath.UI_RedPocket}(Clone)/Panel/StartPanel/Rates")!;
        var packets = rates.Transform.Children.ToArray().Where(packet => packet.SceneObject.IsActive).ToArray();
        // Four rates must give four visible packets, each with a picture, whatever amounts they
        // stand for.
        Assert.Equal([true, true, true, true], packets.Select(packet => packet.SceneObject.Find<Image>("Icon")!.Enabled));
    });

    /// <summary>The page alone, of one run of its activity.</summary>
    static async Task<SceneObject> Load(string template, int run = 1)
    {
        // Sets the run before the first turn of the loop, as the page needs it when it starts, and
        // allows two turns for rows and layout. A template without an ActivityBase can't be loaded
        // this way.
        var page = AssetManage.Instance.LoadSceneObject(template)!;
        page.GetComponent<ActivityBase>()!.ActTypeId = run;
        await Task.Yield();
        await Task.Yield();
        return page;
    }
}
