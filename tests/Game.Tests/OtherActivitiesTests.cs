/*
 * Checks how activity pages and the menu take in what a server tells them about runs, times and
 * rewards. Most tests run inside HeadlessGame.RunAtLogin, whose `hear` hands the client a message
 * as if the server had sent it; the test then looks up parts of the scene by path and compares
 * texts, buttons and visibility. Open shows a page inside the activities window, while Load sets
 * up its template alone. Both work with state that the whole client shares, such as
 * LocalPlayerData.player, the tables of DataManager and the current scene. The order of message
 * and page matters: some tests send a state before the page is loaded, others send it to a page
 * that is already there.
 */
using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;

namespace GameTests;

/// <summary>Pages of activities beside another server: its states come late or end at any hour, and its tables have other rows.</summary>
public sealed class OtherActivitiesTests
{
    /// <summary>
    /// Times are in milliseconds, like the server clock behind Now: a Day is 24 * 3600 * 1000 =
    /// 86,400,000. Being long, they can be added to a Unix time without overflow.
    /// </summary>
    const long Second = 1000, Hour = 3600 * Second, Day = 24 * Hour;

    /// <summary>
    /// The clock is read again at each use, so two uses within one message may differ slightly.
    /// Where several messages must carry the same times, a test reads it once and keeps the values.
    /// </summary>
    static long Now => ServerTimeManager.GetServerUnixTime();

    [Fact]
    public void A_page_shows_its_body_when_its_state_has_come() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Pairs an activity with the part of its page that waits for a state, and with the message
        // that brings it. The last message has no ActTypeId and is told from an empty one by its
        // end time.
        foreach (var (kind, part, state) in new (ActivityType, string, IMessage)[]
        {
            (ActivityType.LeiJiChongZhi, "Detail", new ActivityMessage.ljczInfoResp_10810 { ActTypeId = 1 }),
            (ActivityType.LeiJiXiaoFei, "Gifts", new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1 }),
            (ActivityType.Fukubukuro, "GiftBags", new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1 }),
            (ActivityType.XiaoFeiHaoLi, "AwardRoot", new ActivityMessage.GetCumulativeConsumptionRewardResp_10701 { EndTime = Now + Day }),
        })
        {
            var page = await Open(kind);
            // The kind stands on both sides of the comparison so that a failure names the activity
            // at fault. Before the state comes the body is there but fully transparent.
            Assert.Equal((kind, 0), (kind, page.Find<CanvasGroup>(part)!.Alpha));
            await hear(state);
            Assert.Equal((kind, 1), (kind, page.Find<CanvasGroup>(part)!.Alpha));
        }
    });

    [Fact]
    public void Days_open_at_the_hour_of_the_first_and_the_page_says_when_all_are_over() => HeadlessGame.RunAtLogin(async hear =>
    {
        var page = await Open(ActivityType.QiRiRenWu);
        // This run began 23 hours ago. The next message moves the beginning to one second short of
        // a full day ago, so that the step into the next day falls within the test.
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now - Day + Hour, EndTime = Now + Day });
        Assert.True(IsLocked());
        Assert.DoesNotContain("活動已結束", Time());
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now - Day + Second, EndTime = Now + 2 * Second });
        // No further message is sent during these two waits. The page has to follow the clock by
        // itself, first to drop the lock and then, about two seconds after the message, to say
        // that the activity is over.
        await HeadlessGame.Until(() => !IsLocked());
        await HeadlessGame.Until(() => Time().Contains("活動已結束"));
        // Without a time nobody knows which day it is.
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, StartTime = Now });
        // EndTime was left out and therefore reads 0. The run has only just begun, yet the third
        // tab is open, because the page doesn't count days without a complete span of time.
        Assert.False(IsLocked());

        bool IsLocked() => page.Find("RLables/3/Locked")!.IsActive;

        string Time() => page.Find<Text>("Head/Time/Text")!.PlainContent;
    });

    /// <summary>The number of a mission may count something else, or come later.</summary>
    [Fact]
    public void Missions_are_as_far_as_the_server_says() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Takes the open missions of the first numbered group. At least three are needed, as
        // group[2] is read below.
        var group = DataManager.Instance.MissionTable.Values
            .Where(row => row is { open: true, groupNum: > 0 }).GroupBy(row => row.groupNum).First().ToArray();
        // Number and status contradict each other on purpose: the first mission is finished with 0
        // done, the second is unfinished with its full target done. A page that worked out the
        // status from the number would get both wrong.
        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MsgGoldCupMission = new()
            {
                Mission =
                {
                    Mission(group[0].id, 0, MissionState.Finished), Mission(group[1].id, group[1].targetNum, MissionState.Unfinished),
                },
            },
            MsgGrowMission = new() { CurMission = Mission(group[2].id, 0, MissionState.Unfinished), NextMissionTId = group[0].id },
        });
        var steps = (await Open(ActivityType.ActionFuliMulti)).Find("Panel/Pages/Steps")!;
        var buttons = group.Take(2).Select(row =>
            steps.Transform.FindDescendant($"{row.id}")!.SceneObject.Find("ClickButton")!.GetComponentBelow<Button>()!);
        // The texts follow the status: the finished mission can be claimed in spite of its 0, and
        // the other is still open in spite of its full number.
        Assert.Equal(["領取", "未完成"], buttons.Select(button => button.SceneObject.Find<Text>("Text")!.PlainContent));

        ScreenManager.Instance.CreateMenu(UIPath.UI_GrowthTask);
        // Raises the growth mission from 0 to 1 while its window is open. What follows the slash
        // comes from the mission table, so the check below reads no further than "1/".
        await hear(new MissionMessage.MissionDataUpdateResp_5002 { Mission = { Mission(group[2].id, 1, MissionState.Unfinished) } });
        var growth = Scene.Current.Find($"{UIPath.UI_GrowthTask}(Clone)")!.GetComponentBelow<GrowthTask>()!.SceneObject;
        Assert.StartsWith("1/", growth.Find<Text>("CurTask/Process/Number")!.PlainContent);
        // Nobody tells how far the player is with the next mission.
        Assert.Equal((true, 0), (growth.Find("NextTask")!.IsActive, growth.Find("NextTask")!.GetComponentsBelow<Slider>().Count()));

        static MissionMessage.MsgMission Mission(int id, int done, int status) => new() { TemplateId = id, NowNum = done, Status = status };
    });

    [Fact]
    public void The_two_packs_of_a_festival_are_bought_when_its_own_answer_says_so() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // The first and last keys serve as two different packs, which needs a table with more than
        // one row.
        var first = DataManager.Instance.GoodsTable.Keys.First();
        var second = DataManager.Instance.GoodsTable.Keys.Last();
        // GotIds holds just the first pack, so the first button must read as done and the second
        // must not. The player's own purchase limits are left empty and can't be where this comes
        // from.
        await hear(new ActivityMessage.lglbInfoResp_10823
        {
            ActTypeId = 1,
            GotIds = { first },
            ConfigData = { new TablesMessage.ConfigLglbData { LbId = first, Lb2Id = second } },
        });
        var page = await Load("Act_TwoGift");
        Assert.Equal((true, false),
            (page.Find("BuyPanel/Libao1/GetBtn/Done")!.IsActive, page.Find("BuyPanel/Libao2/GetBtn/Done")!.IsActive));
        // Lb2Id is left out and reads 0, which names no second pack. The open page has to hide
        // that place and keep the first.
        await hear(new ActivityMessage.lglbInfoResp_10823
        {
            ActTypeId = 1,
            ConfigData = { new TablesMessage.ConfigLglbData { LbId = first } },
        });
        Assert.Equal((true, false), (page.Find("BuyPanel/Libao1")!.IsActive, page.Find("BuyPanel/Libao2")!.IsActive));
    });

    [Fact]
    public void A_row_of_the_road_without_a_price_is_not_for_sale_and_past_the_last_level_all_are_reached() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Bought = 2, NotForSale = 3;
            LocalPlayerData.player = new();
            // Level 9 lies beyond the highest reward level, which is 2. Of the two award types one
            // costs 5 jewels, and the other has no Jewel and so reads 0, which means that it can't
            // be bought.
            await hear(new ActivityMessage.giveActItemResp_10815
            {
                ActTypeId = 1, CurLv = 9, ConfigAwardData = { Reward(1), Reward(2) },
                ConfigAwardTypeData =
                {
                    new TablesMessage.ConfigGiveActItemAwardTypeData { ActTypeId = 1, TypeId = Bought, Jewel = 5 },
                    new TablesMessage.ConfigGiveActItemAwardTypeData { ActTypeId = 1, TypeId = NotForSale },
                },
            });
            var page = await Load("Act_GiveActItem");
            Assert.Equal((true, false), (IsForSale(Bought), IsForSale(NotForSale)));
            // The panel stops at the last level that has a reward: it names 2, not the player's 9
            // and not a level 10 that doesn't exist.
            Assert.Equal("等級2", page.Find<Text>("Panel/SubmitPanel/Text")!.PlainContent);
            Assert.False(page.Find("Panel/FinchAward/Scroll View/Viewport/Content/2/1")!.IsActive);

            bool IsForSale(int type) => page.Find($"Panel/FinchAward/CurRank/{type}/BuyBg")!.IsActive;

            // The rewards are of type 1, which is neither of the two types whose price is checked.
            // They are there to give the road its levels 1 and 2.
            static TablesMessage.ConfigGiveActItemAwardData Reward(int level) =>
                new() { Id = level, ActTypeId = 1, TypeId = 1, Level = level, NeedNum = 2 };
        });

    /// <summary>A server may list something for a while after its end, so that players take what is theirs.</summary>
    [Fact]
    public void What_is_over_and_still_listed_says_so_and_gives_what_is_left() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Both times are read once, so that the list and the later states agree on a run from two
        // days ago until yesterday.
        var (begin, end) = (Now - 2 * Day, Now - Day);
        LocalPlayerData.player = new();
        await hear(new ActivityMessage.actResp_10000 { ActData = { Listed(ActivityType.GiveActItem), Listed(ActivityType.Fukubukuro) } });
        // Level 1 is reached and its reward isn't marked as taken. Something is left to collect,
        // so the button must work although the end lies a day back.
        await hear(new ActivityMessage.giveActItemResp_10815
        {
            ActTypeId = 1,
            StartTime = begin,
            EndTime = end,
            CurLv = 1,
            ConfigAwardData = { new TablesMessage.ConfigGiveActItemAwardData { Id = 1, TypeId = 1, Level = 1 } },
        });
        var road = await Load("Act_GiveActItem");
        Assert.True(road.Find<Button>("Panel/FinchAward/Btns/GetBtn")!.Interactable);
        var rows = road.Find("Panel/FinchAward/CurRank")!;
        // No award types were sent, so the free row stands alone and the place of the second stays
        // hidden.
        Assert.Equal(("免費", false), (rows.Find<Text>("1/State")!.PlainContent, rows.Find("2")!.IsActive));

        // The bags come from the client's own table, as the page names their places by these ids.
        // There may be fewer than two, so the loop below goes by the length of the array.
        var opened = DataManager.Instance.ActSignInGiftTable.Values
            .Where(row => row.actTypeId == 1).Take(2).Select(row => row.id).ToArray();
        await hear(new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1, StartTime = begin, EndTime = end, CanGetIds = { opened } });
        var bags = await Load("Act_Fukubukuro");
        foreach (var page in new[] { road, bags })
            Assert.EndsWith("（活動已結束）", page.Find<Text>("Head/Time/Text")!.PlainContent);

        // What is in a bag is the server's to say, of each by its own answer.
        foreach (var bag in opened)
            bags.Find<Button>($"GiftBags/{bag}/available/Open")!.Click();
        // Both bags were clicked before any answer came. The answers now arrive one by one, with
        // one more id in GotIds each time and an amount of their own, 4321 and then 4322, so that
        // a window with the wrong contents would show.
        for (var count = 1; count <= opened.Length; count++)
        {
            await hear(new ActivityMessage.redSignInGiftResp_10818
            {
                ReqType = 1,
                ActTypeId = 1,
                GotIds = { opened.Take(count) },
                Items = { new SubGoodsMessage.ItemMsgData { Type = ItemType.DATA_JSON_TYPE_JEWEL, Num = 4320 + count } },
            });
            // Single also proves that one answer opens one window. The window is destroyed at the
            // end of the round, otherwise the next round would find two.
            var thanks = Assert.Single(Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<ViewAddItem>())).SceneObject;
            Assert.Equal($"x{4320 + count}", thanks.Find<Text>("Panel/Scroll View/Viewport/Content/Only(Clone)/num")!.PlainContent);
            thanks.Destroy();
        }

        ActivityMessage.ActData Listed(ActivityType kind) =>
            new() { ActType = (int)kind, ActTypeId = 1, TimeType = 1, StartTime = begin, EndTime = end };
    });

    /// <summary>Whoever has a page open reads on, though its server tells nothing of it any more.</summary>
    [Fact]
    public void What_is_in_view_stays_there_when_its_time_is_over() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Run 3 is listed with a name for its first day. The page loaded below asks for the same
        // run, else it wouldn't find this name.
        await hear(new ActivityMessage.actResp_10000
        {
            ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.QiRiRenWu, ActTypeId = 3, Ext3 = { "華燈初現" } } },
        });
        await hear(new ActivityMessage.GetCumulativeConsumptionRewardResp_10701 { EndTime = Now + Day });
        // Limited gifts carry their end as text in whole seconds. The fraction is cut off, so the
        // end lies up to one second ahead: at 12:00:00.7 the text says 12:00:01, which is 0.3
        // seconds away.
        var end = ServerTimeManager.GetServerTime().AddSeconds(1).ToString("yyyy-MM-dd HH:mm:ss");
        await hear(new ShopMessage.GetLimitedGiftsResp_3008
        {
            Gift = { new ShopMessage.MsgLimitedGift { Id = 1, Data = new() { LbType = PackType.ForLevels, BuyLimit = 1, EndTime = end } } },
        });

        // The three pages must be loaded before the empty messages below, since the test is about
        // pages that already show something when their data goes.
        var tasks = await Load("Act_FestivalDayTask", run: 3);
        var bill = await Load("Act_XiaoFeiHaoLi");
        var packs = await Load("UIActionTimeLimit");

        await hear(new ActivityMessage.actResp_10000());
        await hear(new ActivityMessage.GetCumulativeConsumptionRewardResp_10701());
        await hear(new ShopMessage.GetLimitedGiftsResp_3008());
        Assert.Equal("華燈初現", tasks.Find<Text>("TLables/ActPage1/Name")!.PlainContent);
        Assert.NotEqual(0, bill.Find<CanvasGroup>("AwardRoot")?.Alpha);
        // Waits for the clock, as the pack may have a part of its second left. The gift is gone
        // from the client's list by now, so the page has to remember the end by itself.
        await HeadlessGame.Until(() => packs.Find("Panel/Root/1/NotBuy") is { IsShown: true } button
            && button.Find<Text>("Text")!.PlainContent == "已過期");
    });

    [Fact]
    public void Times_that_are_over_or_have_no_beginning_are_read_as_they_are_meant() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // The day is taken from a row of the table, so that a reward exists for it and the end
        // time alone decides below.
        var days = DataManager.Instance.LoginRewardTable.Values.First().day;
        foreach (var (end, calls) in new[] { (Now + Day, true), (Now - Day, false) })
        {
            await hear(new ActivityMessage.GetLoginRewardResp_10601 { Day = days, EndTime = end });
            Assert.Equal(calls, ActivityKind.Of(ActivityType.ActionFuliOnLine)!.HasGift(1));
        }

        // No StartTime is sent, so it reads 0. That must count as having begun, and the 7 spent is
        // shown.
        await hear(new ActivityMessage.GetCumulativeConsumptionRewardResp_10701 { TotalConsumption = 7, EndTime = Now + Day });
        Assert.StartsWith("7/", (await Load("Act_XiaoFeiHaoLi")).Find<Text>("Start/Value")!.PlainContent);

        var menu = AssetManage.Instance.LoadSceneObject("UILobbyMenu")!;
        // A vote that runs and one that is still to come both show their time on the menu card;
        // one that is over doesn't. The card was loaded beforehand and has to change with each
        // message.
        foreach (var (start, end, isSeen) in new[]
        {
            (Now - Day, Now + Day, true),
            (Now + Day, Now + 2 * Day, true),
            (Now - 2 * Day, Now - Day, false),
        })
        {
            await hear(new ActivityMessage.getShowInfoResp_10806 { StartTime = start, EndTime = end });
            Assert.Equal(isSeen, menu.GetComponentBelow<VoteMenuCard>()!.SceneObject.Find("Time")!.IsActive);
        }

        ScreenManager.Instance.CreateMenu("UIActivityVote");
        // Six days before the end the text is no date, and twenty days before it begins with month
        // and day. The number of days at which it changes isn't fixed by this test.
        foreach (var (end, isDate) in new[] { (Now + 6 * Day, false), (Now + 20 * Day, true) })
        {
            await hear(new ActivityMessage.getShowInfoResp_10806 { StartTime = Now - Day, EndTime = end });
            var time = Scene.Current.Find("UIActivityVote(Clone)")!.Find<Text>("Panel/Prizes/Time")!.PlainContent;
            Assert.Equal(isDate, time.StartsWith($"{Tool.GetDate(end):MM/dd}"));
        }
    });

    /// <summary>A card may have been bought at any hour.</summary>
    [Fact]
    public void A_card_pays_once_on_each_date()
    {
        // Midnight is the coming one, so Midnight - Day - 1 is the last millisecond of yesterday.
        // What counts is the calendar date and not 24 hours: a gift taken at 23:59 may be followed
        // by another a minute later.
        foreach (var (last, isTaken) in new[] { (0, false), (Now, true), (ServerTimeManager.Midnight - Day - 1, false) })
        {
            var gift = new ActivityMessage.MsgDailyGift { EndTime = Now + 9 * Day + Day / 24, LastReceiveTime = last };
            Assert.Equal(isTaken, ActivityManager.IsGetToday(gift, out _));
        }
        // It ends tomorrow at an early hour, and brings something until then.
        var ending = new ActivityMessage.MsgDailyGift { EndTime = ServerTimeManager.Midnight + 1, LastReceiveTime = Now };
        // The end is one millisecond past the coming midnight and today's gift has been taken.
        // That leaves tomorrow, so one day remains although it has barely a millisecond.
        ActivityManager.IsGetToday(ending, out var days);
        Assert.Equal(1, days);
    }

    [Fact]
    public void Jewels_that_come_or_go_ask_what_spending_brings_though_no_such_activity_was_known() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Sent returns the requests with this number that go out while the action runs, so Single
        // demands exactly one. Type names the fields that have changed, here the jewels.
        Assert.Single(await HeadlessGame.Sent(10701, () => hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.JewelFieldNumber },
            MsgPlayer = new() { Jewel = 5 },
        })));
    });

    [Fact]
    public void Whoever_turns_to_a_membership_or_leaves_the_activities_gets_the_latest_news_of_them() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const string Window = "UIGameActivitys(Clone)", Tabs = $"{Window}/Pages/UIVIPPrivilege_1/Panel/Lables";
            LocalPlayerData.player = new() { Id = "1" };
            ViewGameActivitys.OpenAlone(ActivityType.VipJieMian);
            await hear(new ActivityMessage.actResp_10000());
            await hear(new PlayerMessage.GetSpVipInfoResp_1572 { IsShow = 1 });
            // The way back comes last, since it leaves the window in which the two tabs are looked
            // up.
            foreach (var (button, request) in new[] { ($"{Tabs}/SUPER", 1572), ($"{Tabs}/COMMON", 1571), ($"{Window}/BackButton", 10000) })
            {
                // An answer is heard after each click as well. Single therefore also shows that
                // the answer doesn't set off the same request again.
                Assert.Single(await HeadlessGame.Sent(request, async () =>
                {
                    Scene.Current.Find(button)!.GetComponent<Button>()!.Click();
                    await hear(new PlayerMessage.GetVipInfoResp_1571());
                }));
            }
        });

    /// <summary>
    /// Opens the activities window for one kind and returns its page. The path ends in "_1", so
    /// this works for run 1; for other runs a test uses Load.
    /// </summary>
    static async Task<SceneObject> Open(ActivityType kind)
    {
        // A player that the test has already set is kept. Otherwise one of level 5 is made, as the
        // window is opened for a player.
        LocalPlayerData.player ??= new() { Lv = 5 };
        ViewGameActivitys.OpenAlone(kind);
        // The page is looked up after two turns of the loop, which give the window time to build
        // it.
        await Task.Yield();
        await Task.Yield();
        return Scene.Current.Find($"UIGameActivitys(Clone)/Pages/{ActivityKind.Of(kind)!.Page}_1")!;
    }

    /// <summary>The page alone.</summary>
    static async Task<SceneObject> Load(string template, int run = 1)
    {
        var page = AssetManage.Instance.LoadSceneObject(template)!;
        // The run is set before the first turn of the loop, so that the page finds it when it
        // starts and reads the state of the right run.
        page.GetComponent<ActivityBase>()!.ActTypeId = run;
        await Task.Yield();
        return page;
    }

    [Fact]
    public void A_page_whose_pack_is_missing_offers_none() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        var pack = DataManager.Instance.GoodsTable.Keys.First();
        // The first id has a row in the goods table and -5 has none. Both come under the same run,
        // and the page is destroyed after each round, so the second starts afresh.
        foreach (var (id, isThere) in new[] { (pack, true), (-5, false) })
        {
            var act = new ActivityMessage.ActData { ActType = (int)ActivityType.YiYuanLiBao, ActTypeId = 1, LbId = id, Title = "一杯茶禮" };
            await hear(new ActivityMessage.actResp_10000 { ActData = { act } });
            var page = AssetManage.Instance.LoadSceneObject("Act_OpenGiftBag")!;
            page.GetComponent<OpenGiftBagPage>()!.ActTypeId = 1;
            await Task.Yield();
            await Task.Yield();
            Assert.Equal((isThere, isThere), (page.Find("Panel/GiftBag")!.IsActive, page.Find("Panel/ClickButton")!.IsActive));
            page.Destroy();
        }
    });
}
