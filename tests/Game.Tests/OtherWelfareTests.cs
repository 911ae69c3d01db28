/*
 * Drives the windows of online rewards, login rewards, missions, sign-in, gifts and the life tree
 * with made-up answers and table rows. The usual path is to set LocalPlayerData.player, exchange
 * the rows a test needs, pass answers to `hear`, open the window and read what its objects show.
 * Rows are exchanged before the answer or window that depends on them. The yields between opening
 * and reading give the window turns of the game loop to fill itself. Some windows are opened
 * before their answer and others after it, so both orders are covered.
 */
using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;

namespace GameTests;

/// <summary>Missions, the house's welfare and the tree beside another server.</summary>
public sealed class OtherWelfareTests
{
    /// <summary>
    /// A reward that can be read, for rows where a test doesn't care what is given.
    /// </summary>
    const string Gold = """{"type":1,"id":1,"num":5}""";

    static DataManager Tables => DataManager.Instance;

    [Fact]
    public void The_page_of_the_week_follows_the_dishes_that_nothing_else_lists() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // While the online rewards are listed as an activity of their own, this page is expected
        // to stay invisible, with alpha 0 and its signs off, even after two turns.
        await hear(List(ActivityType.ActionFuliMulti, ActivityType.ActionFuliOnLine));
        var page = AssetManage.Instance.LoadSceneObject("UIActionFuli")!;
        await Task.Yield();
        await Task.Yield();
        Assert.Equal((0, false), (page.Find<CanvasGroup>("Panel")!.Alpha, page.Find("Head/Signs")!.IsActive));

        await hear(List(ActivityType.ActionFuliMulti));
        var first = Tables.OnLineRewardTable.Keys.First();
        // All three cases look at the dish of the first row. It is ready when it is the current
        // one, stamped as taken once the server has moved on to the next id, and still stamped
        // when the id lies behind the last row and everything is taken.
        foreach (var (id, state, isReady, isTaken) in new[]
        {
            (first, DishState.Ready, true, false), (first + 1, DishState.Waiting, false, true),
            (Tables.OnLineRewardTable.Keys.Last() + 1, DishState.AllTaken, false, true),
        })
        {
            await hear(new ActivityMessage.GetOnlineRewardResp_10301 { MsgOnlineReward = new() { Id = id, State = state, Time = 60_000 } });
            var dish = page.Find($"Panel/Pages/RewardOnLine/Viewport/Content/{first}")!;
            // The clock goes only when nothing is left to wait for; the page itself stays visible
            // in every case.
            Assert.Equal(state != DishState.AllTaken, page.Find("Head/Signs/Clock")!.IsActive);
            Assert.Equal((1, true), (page.Find<CanvasGroup>("Panel")!.Alpha, page.Find("Head/Signs")!.IsActive));
            Assert.Equal((isReady, isTaken), (dish.Find("UnRec")!.IsActive, dish.Find("Stamp")!.IsActive));
            // The red point must agree with the dish: it shows while the reward can be taken, and
            // neither while waiting nor after the last one.
            Assert.Equal(isReady, ActivityKit.ActRedPointTracking(ActivityType.ActionFuliMulti, 1));
        }

        static ActivityMessage.actResp_10000 List(params ActivityType[] kinds) =>
            new() { ActData = { kinds.Select(kind => new ActivityMessage.ActData { ActType = (int)kind, ActTypeId = 1 }) } };
    });

    /// <summary>Behind the last step the count may begin anew while the old rewards are still named.</summary>
    [Fact]
    public void What_is_not_reached_is_not_taken_either() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        var days = Tables.LoginRewardTable.Keys.Take(2).ToArray();
        // The answer names the rewards of both days as taken, although the count stands at the
        // first. The end lies an hour ahead, in milliseconds.
        await hear(new ActivityMessage.GetLoginRewardResp_10601
        {
            Day = days[0],
            RewardIds = { days },
            EndTime = ServerTimeManager.GetServerUnixTime() + 3_600_000,
        });
        var page = AssetManage.Instance.LoadSceneObject("UIActionOnLine")!;
        // The steps are on a tab of their own, so it is chosen before the turns in which the page
        // fills.
        page.Find<Tabs>("Panel/Lable")!.Choose("AddUpLogIn");
        await Task.Yield();
        await Task.Yield();
        // The day that is reached counts as taken. The second one reads as unfinished although its
        // id is among RewardIds, because the count comes before the list.
        Assert.Equal(["已領取", "未完成"],
            days.Select(day => page.Find<Text>($"Panel/Pages/Steps/Viewport/Content/{day}/ClickButton/Done/Text")!.PlainContent));
    });

    [Fact]
    public void The_first_mission_that_asks_to_share_leads_and_those_added_to_it_follow() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Telephone = 202;
        LocalPlayerData.player = new();
        // Missions 2 and 3 speak of sharing in their names. Mission 6 is the only one of type 1
        // and the only one with a funType.
        using var rows = new Exchange<MissionData>(Tables.MissionTable,
        [
            Daily(1, "玩三局"),
            Daily(2, "分享一次"),
            Daily(3, "再分享一次"),
            Daily(4, "贏一局"),
            Daily(5, "連勝兩局"),
            (6, new() { id = 6, open = true, type = 1, nameF = "允許追蹤", funType = Telephone, targetNum = 1, rewardJson = Gold }),
        ]);
        // Mission 6 arrives as finished, which would normally call for a mark, and mission 5 as
        // already claimed.
        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MainMission = { Mission(6, MissionState.Finished) },
            MsgEverydayMission = new() { Mission = { Mission(1), Mission(2), Mission(3), Mission(4), Mission(5, MissionState.Claimed) } },
        });
        ScreenManager.Instance.CreateMenu(UIPath.UI_TaskSystem);
        await Task.Yield();
        await Task.Yield();
        var window = Scene.Current.Find($"{UIPath.UI_TaskSystem}(Clone)")!;
        // Inactive rows are passed over. A row's name is the id of its mission, which is what the
        // order below is read from.
        var seen = window.Find<ScrollRect>("Pages/Day/List")!.Content!.Children.ToArray().Where(row => row.SceneObject.IsActive).ToArray();
        // Mission 2 is the first that asks to share, so it leads, with 3 and 4 behind it. Mission
        // 1 comes after them in spite of its lower id, and 5 is last because it is claimed.
        Assert.Equal("2 3 4 1 5", string.Join(' ', seen.Select(row => row.Name)));
        // Mission 3 asks to share as well, but only the leading one gets the button that goes
        // there.
        Assert.Equal("2", string.Join(' ', seen.Where(row => row.SceneObject.Find("Get/Go")!.IsActive).Select(row => row.Name)));
        // The finished mission with the Telephone funType is neither counted nor marked.
        Assert.Equal((0, false), (MissionManager.LongMissions.Count, Mark.Shows("LongMissions")));

        static MissionMessage.MsgMission Mission(int id, int status = MissionState.Unfinished) =>
            new() { TemplateId = id, Status = status };

        // The key and the row's own id have to agree, so both come from one parameter.
        static (int, MissionData) Daily(int id, string name) =>
            (id, new() { id = id, open = true, type = 2, nameF = name, targetNum = 1, rewardJson = Gold });
    });

    [Fact]
    public void Thanks_show_however_late_the_answer_is_and_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Slightly more than the eight seconds or so after which a request without an answer gives
        // its button back. Waiting this long after a press makes sure that the answer comes after
        // that moment.
        const float Patience = 8.2f;
        const string Association = "Panel/BGPanel/Pages";
        LocalPlayerData.player = new() { MsgAssociation = new() { AssociationId = 7, PositionId = 1 } };
        // One row for each type, with the type serving as the id too: 2 is the daily mission, 6
        // that of the association. These ids return in the paths of the buttons below.
        using var rows = new Exchange<MissionData>(Tables.MissionTable, ((int[])[2, 6]).Select(type =>
            (type, new MissionData { id = type, open = true, type = type, targetNum = 1, rewardJson = Gold })));
        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MsgEverydayMission = new() { Mission = { Mission(2, MissionState.Finished) } },
        });
        await hear(new MissionMessage.GetAssociationMissionDataResp_5010
        {
            MsgAssociationMission = new() { Mission = { Mission(6, MissionState.Finished) } },
        });
        // The gift still runs for a day, 86,400,000 milliseconds.
        await hear(new ActivityMessage.GetDailyGiftDataResp_10803
        {
            MsgDailyGift = { new ActivityMessage.MsgDailyGift { Type = 1, EndTime = ServerTimeManager.GetServerUnixTime() + 86_400_000 } },
        });
        // Each entry has a window, a tab or "" where none is to be chosen, the path of the button,
        // and the answer to its request. The answers are of different types and share only
        // IMessage.
        foreach (var (window, tab, path, answer) in new (string, string, string, IMessage)[]
        {
            (UIPath.UI_TaskSystem, "", "Pages/Day/List/Viewport/Content/2/Get/Take",
                new MissionMessage.CommitEverydayMissionResp_5004 { MainMission = Mission(2, MissionState.Claimed) }),
            (UIPath.UI_MonthCard, "", "Panel/1/FuncBtn/LingQu",
                new ActivityMessage.ReceiveDailyGiftRewardResp_10804 { MsgDailyGift = new() { Type = 1 } }),
            (UIPath.UI_AssociationDetail, "Task", $"{Association}/Task/Scroll View/Viewport/Content/6/FuncBtn",
                new MissionMessage.CommitAssociationMissionResp_5011 { MainMission = Mission(6, MissionState.Claimed) }),
            (UIPath.UI_AssociationDetail, "Store", $"{Association}/Store/Pages/GiftBag/Free/FuncBtn",
                new AssociationMessage.AssociationReceiveFreeGiftResp_6017()),
        })
        {
            var page = ScreenManager.Instance.CreateMenu<IL_UIBase>(window)!.SceneObject;
            // Sent in each round, though only the association's window is about it. Its Id is the
            // player's AssociationId, 7.
            await hear(new AssociationMessage.GetAssociationResp_6004
            {
                MsgAssociation = new() { Id = 7, Level = 1 },
                MsgAssociationMember = new() { PositionId = 1 },
            });
            if (tab != "")
                page.Find<Tabs>("Panel/BGPanel/Lables")!.Choose(tab);
            var button = page.Find<Button>(path)!;
            // The button is pressed twice and each press runs out of patience, so two requests are
            // out when the single answer comes, more than 16 seconds after the first. One window
            // of thanks must come of it, not none and not two.
            for (var press = 0; press < 2; press++)
            {
                await HeadlessGame.Until(() => button.IsUsable);
                button.Click();
                // Measured by the scene's clock, so the wait lasts as long as the game sees it.
                var end = Scene.Current.Time.Now + Patience;
                await HeadlessGame.Until(() => Scene.Current.Time.Now > end);
            }
            await hear(answer);
            // The window may hang below any root, so all of them are searched.
            ViewAddItem[] thanks = [.. Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<ViewAddItem>())];
            // The path is compared with itself only so that a failure names the button it happened
            // at.
            Assert.Equal((path, 1), (path, thanks.Length));
            thanks[0].Close();
            // The next round counts the windows anew, so this one has to be gone first.
            await HeadlessGame.Until(() => thanks[0].IsDestroyed);
        }

        // NowNum 1 reaches the targetNum of 1 in the rows above.
        static MissionMessage.MsgMission Mission(int id, int status) => new() { TemplateId = id, NowNum = 1, Status = status };
    });

    [Fact]
    public void A_day_without_a_reward_and_a_level_without_material_show_nothing_in_their_place() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        await hear(new ActivityMessage.GetEverydaySignInResp_10501
        {
            MsgEverydaySignIn = new() { Years = 2027, Month = 1, Day = 1, SignInDays = { 1 } },
        });
        // The fifth day, which is not yet signed in. The object belongs to EveryDaySigninManager,
        // so a change to it reaches the window and would outlast the test.
        var day = EveryDaySigninManager.Days[4];
        var reward = day.rewardJson;
        day.rewardJson = "";
        ScreenManager.Instance.CreateMenu(UIPath.UI_EveryDaySignin);
        await Task.Yield();
        await Task.Yield();
        var cell = Scene.Current.Find($"{UIPath.UI_EveryDaySignin}(Clone)/Panel/EveryDay/{day.day}")!;
        // Put back once the cell is filled and before the check, so that a failing check doesn't
        // leave the day without its reward.
        day.rewardJson = reward;
        Assert.Equal((false, false), (cell.Find("Thing")!.IsActive, cell.Find("Number")!.IsActive));

        // Neither level names a material. Level 0 has no income or money either, and an empty
        // MsgLifeTree leaves the tree at that level.
        using var levels = new Exchange<LifeTreeData>(Tables.lifeTreeTable,
            [(0, new() { level = 0 }), (1, new() { level = 1, moneyIncome = 20, money = 5 })]);
        await hear(new PlayerMessage.GetLifeTreeResp_1501 { MsgLifeTree = new() });
        ScreenManager.Instance.CreateMenu("UILifeTree");
        await Task.Yield();
        await Task.Yield();
        var tree = Scene.Current.Find("UILifeTree(Clone)/Panel")!;
        // Without a material its place is hidden, and the pool's bar rests at 0.
        Assert.Equal((false, 0), (tree.Find("UpgradePanel/Window/ItemRoot")!.IsActive, tree.Find<Slider>("State/MoneyPool/Bar")!.Value));
        Assert.Equal("0", tree.Find<Text>("State/Level/Icon/Value")!.PlainContent);
    });

    /// <summary>Counted from 0, the first chest is open from the beginning.</summary>
    [Fact]
    public void Dishes_and_chests_may_be_counted_from_0() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // The row at key 0 sets no id, since 0 is what the field holds anyway.
        using var dishes = new Exchange<OnlineRewardData>(Tables.OnLineRewardTable,
            [(0, new() { time = 60, rewardJson = Gold }), (1, new() { id = 1, time = 120, rewardJson = Gold })]);
        using var chests = new Exchange<ActiveData>(Tables.MissionActiveTable,
            [(0, new() { rewardJson = Gold }), (50, new() { active = 50, rewardJson = Gold })]);
        var page = AssetManage.Instance.LoadSceneObject("UIActionOnLine")!;
        await Task.Yield();
        await Task.Yield();
        // The dish after number 0 must be there too; a count that starts at 1 would miss one of
        // the two.
        Assert.True(page.Find("Panel/Pages/RewardOnLine/Viewport/Content/1")!.IsActive);
        await hear(new MissionMessage.GetMissionDataResp_5001());
        ScreenManager.Instance.CreateMenu(UIPath.UI_TaskSystem);
        await Task.Yield();
        await Task.Yield();
        // Nothing has been done today, yet the chest at 0 is reached and the one at 50 isn't. That
        // is one of two chests, and the slider stands at one half.
        Assert.Equal(.5f, Scene.Current.Find($"{UIPath.UI_TaskSystem}(Clone)")!.Find<Slider>("Pages/Day/Bar/Slider")!.Value);
    });

    [Fact]
    public void One_week_of_gifts_for_newcomers_is_enough() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Both reward columns hold the same, so it doesn't matter which one the page reads for
        // this player. The table ends at day 6, one short of a full week.
        using var days = new Exchange<NewPlayerSignInData>(Tables.NewPlayerSignInTable,
            Enumerable.Range(1, 6).Select(day => (day, new NewPlayerSignInData { day = day, nanRewardJson = Gold, nvRewardJson = Gold })));
        var page = AssetManage.Instance.LoadSceneObject("UIActionYingBinLi")!;
        await hear(new ActivityMessage.GetNewPlayerSignInResp_10401 { MsgNewPlayerSignIn = new() { Day = 6 } });
        // With a single week there is nothing to switch to: the switch is hidden and stays on its
        // first choice.
        Assert.Equal((false, "0"), (page.Find("Panel/SwitchBtn")!.IsActive, page.Find<Tabs>("Panel/SwitchBtn")!.Chosen));
        // Day 6 is the last row and is filled; the place for day 7 has no row and is hidden.
        Assert.Equal((true, false), (page.Find("Panel/Days/6/Content")!.IsActive, page.Find("Panel/Days/7")!.IsActive));
    });

    [Fact]
    public void In_the_second_week_the_first_one_is_taken_and_a_skill_card_has_its_level() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // The id is taken from the table, so the card exists. It has a level and no number, which
        // is why the cell below shows Lv.2 in the place of a number.
        var card = $$"""{"type":{{ItemType.DATA_JSON_TYPE_SKILL_CARD}},"id":{{Tables.SkillCardTable.Keys.First()}},"lv":2}""";
        using var days = new Exchange<NewPlayerSignInData>(Tables.NewPlayerSignInTable,
            Enumerable.Range(1, 14).Select(day => (day, new NewPlayerSignInData { day = day, nanRewardJson = card, nvRewardJson = card })));
        // Fourteen rows make two weeks. Day 7 with Draw set means that the whole first week is
        // taken.
        await hear(new ActivityMessage.GetNewPlayerSignInResp_10401 { MsgNewPlayerSignIn = new() { Day = 7, Draw = true } });
        var page = AssetManage.Instance.LoadSceneObject("UIActionYingBinLi")!;
        await Task.Yield();
        // Goes back to the first week, where nothing is left to take.
        page.Find<Tabs>("Panel/SwitchBtn")!.Choose("0");
        Assert.Equal("Lv.2", page.Find<Text>("Panel/Days/1/Content/Number")!.PlainContent);
        page.Find<Button>("Panel/ReceiveBtn")!.Click();
        await Task.Yield();
        // The notice is there one turn after the click, with no answer passed in between, so the
        // page decides it from what it already knows.
        Assert.Equal("獎勵已領取", Scene.Current.Find("UIExplain(Clone)/BG/Text")!.GetComponent<Text>()!.PlainContent);
    });
}
