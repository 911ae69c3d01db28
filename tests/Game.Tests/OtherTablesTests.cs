/*
 * Gives the game's tables rows that differ from those in its own archives, and checks that
 * managers, windows and parsers follow the rows instead of fixed counts and values. Two tests
 * build a separate DataManager from a function that turns a table's name into bytes. The tests
 * with windows run inside HeadlessGame.RunAtLogin and exchange single tables of the shared
 * DataManager.Instance through Exchange objects held by using. Rows have to be exchanged before
 * the window that reads them is made, and server messages go in through hear. The other tests hand
 * odd text straight to a parser and look at the result.
 */
using System.Numerics;
using Game;
using Game.Data;
using Ginkgo;
using Quorvel.Core.IO;
using Quorvel.Core.Serialization;

namespace GameTests;

/// <summary>What another house may have in its tables, and ours hasn't: more rows or fewer, other hours, and numbers of its own.</summary>
public sealed class OtherTablesTests
{
    /// <summary>
    /// Looked up anew at each use, so the tests exchange rows in the same instance that the running
    /// game reads.
    /// </summary>
    static DataManager Tables => DataManager.Instance;

    /// <summary>
    /// The function answers null for two names, as it does for a file the archives don't hold. Both
    /// tables then have to be empty, not null, and making the manager must not throw.
    /// </summary>
    [Fact]
    public void Tables_that_only_this_house_knows_may_be_missing()
    {
        Gallery.OpenArchives();
        var tables = new DataManager(new(name =>
            name is nameof(LessonData) or nameof(PetRecruitData) ? null : ArchiveTable.Find<TextAsset>(name)?.Bytes));
        Assert.Equal((0, 0), (tables.LessonList.Count, tables.PetRecruitTable.Count));
    }

    /// <summary>
    /// Writes the tables anew with their rows reversed and expects ascending keys all the same, so
    /// the order has to come from the manager and not from the file. Rows listed 3, 2, 1 must still
    /// give the keys 1, 2, 3.
    /// </summary>
    [Fact]
    public void Steps_may_be_listed_from_the_top_down()
    {
        Gallery.OpenArchives();
        // Reads the rows in the archives' own order. It is the source for the reversed copies and
        // for the greatest level compared at the end.
        var own = new TableFiles(name => ArchiveTable.Find<TextAsset>(name)?.Bytes);
        var others = new Dictionary<string, byte[]>();
        Turn<PlayerLvData>();
        Turn<GoldShopData>();
        Turn<LifeTreeData>();
        Turn<ActiveData>();
        Turn<EverydaySignInRewardData>();
        Turn<NewPlayerSignInData>();
        Turn<AssociationLevelData>();
        Turn<RoleStarData>();
        Turn<RoleStarSkillData>();
        Turn<RoleStarHonorData>();
        Turn<RoleHonorData>();
        // A reversed copy goes before the archive's file, and tables that weren't turned fall
        // through to the archive. The copies have to be in the dictionary before the manager asks
        // for their names.
        var tables = new DataManager(new(name => others.GetValueOrDefault(name) ?? ArchiveTable.Find<TextAsset>(name)?.Bytes));
        // Tables nested by role are checked through their first role alone.
        ICollection<int>[] roads =
        [
            tables.PlayerLvTable.Keys,
            tables.goldShopTable.Keys,
            tables.lifeTreeTable.Keys,
            tables.MissionActiveTable.Keys,
            tables.EveryDaySiginAwardTable.Keys,
            tables.NewPlayerSignInTable.Keys,
            tables.AssociationLevelTable.Keys,
            tables.RoleStarSkillTable.Values.First().Keys,
            tables.RoleStarHonorTable.Values.First().Keys,
            tables.RoleHonorTable.Values.First().Keys,
        ];
        Assert.All(roads, steps => Assert.Equal(steps.Order(), steps));
        // The greatest lv is taken over the whole table, so this relies on key 2 having a row of
        // that level. If the file's order were kept, the reversed rows would put another row last.
        Assert.Equal(own.Read<RoleStarData>().Max(row => row.lv), tables.RoleStarTable.Key2Last(2)!.lv);

        // The type's name is the key because the manager asks for its files by that name. Only the
        // order of the rows changes, not what they hold.
        void Turn<T>() => others[typeof(T).Name] = Serializer.Binary.Serialize(own.Read<T>().Reverse().ToList()).GetBytes();
    }

    /// <summary>
    /// Runs with three rows and with seven, so a window that has a fixed number of chests fails at
    /// least one of the two.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    public void Each_row_has_a_chest_on_its_road(int count) => HeadlessGame.RunAtLogin(async hear =>
    {
        const string Reward = """{"type":1,"id":1,"num":5}""";
        LocalPlayerData.player = new();
        // Gives the sign-in window a month with two signed days to draw, before that window is
        // made further down.
        await hear(new ActivityMessage.GetEverydaySignInResp_10501
        {
            MsgEverydaySignIn = new() { Years = 2027, Month = 1, Day = 2, SignInDays = { 1, 2 } },
        });
        // Key and active agree in each row: three rows make steps at 10, 20 and 30 points.
        using var ofDay = new Exchange<ActiveData>(Tables.MissionActiveTable, Enumerable.Range(1, count).Select(place =>
            (place * 10, new ActiveData { active = place * 10, rewardJson = Reward })));
        using var ofMonth = new Exchange<EverydaySignInRewardData>(Tables.EveryDaySiginAwardTable,
            Enumerable.Range(1, count).Select(place => (place, new EverydaySignInRewardData { day = place, rewardJson = Reward })));

        foreach (var (template, road) in new[] { (UIPath.UI_TaskSystem, "Gift"), (UIPath.UI_EveryDaySignin, "Milestone") })
        {
            ScreenManager.Instance.CreateMenu(template);
            // The window's own code gets two turns to run before its chests are counted.
            await Task.Yield();
            await Task.Yield();
            var window = Scene.Current.Find($"{template}(Clone)")!;
            // Chests elsewhere in the window are left out by the name of their parent, which
            // differs between the two templates.
            var chests = window.GetComponentsBelow<TeaChest>().Where(chest => chest.Transform.Parent!.Name == road);
            var places = chests.Select(chest => chest.Transform.LocalPosition.X).ToArray();
            Assert.Equal(count, places.Length);
            // Holds only if the places rise strictly from left to right. Two chests on one spot,
            // as in 0, 5, 5, would shorten the left side to 0, 5 and fail.
            Assert.Equal(places.Distinct().Order(), places);
            window.Destroy();
        }
    });

    /// <summary>
    /// Takes a single letter out of the mail table and expects the vote window to open with its
    /// vote buttons, hiding or emptying just what that letter would have filled.
    /// </summary>
    [Fact]
    public void Whoever_has_no_letters_for_the_vote_can_vote() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        using var letters = new Exchange<MailData>(Tables.EmailTable,
            Tables.EmailTable.Where(letter => letter.Key != VoteLetter.AmongTheFirst).Select(letter => (letter.Key, letter.Value)));
        ScreenManager.Instance.CreateMenu("UIActivityVote");
        // Both ids are 1, so the row named 1 is found whichever of them names it.
        await hear(new ActivityMessage.getShowInfoResp_10806
        {
            BoyRank = { new RankingMessage.MsgRankingEntry { PlayerId = "1", RoleId = 1 } },
        });
        var window = Scene.Current.Find("UIActivityVote(Clone)")!;
        // The letter for the first places is gone, so its prize is hidden, while the other prize
        // still has its row and stays.
        Assert.Equal((false, true), (window.Find("Panel/Prizes/First")!.IsActive, window.Find("Panel/Prizes/Often")!.IsActive));
        Assert.Contains(window.GetComponentsBelow<Button>(), button => button.Transform.Parent!.Name == "1");
        Assert.Equal(("", ""),
            (window.Find<Text>("Panel/Prizes/Time")!.PlainContent, window.Find<Text>("Panel/Prizes/Hint")!.PlainContent));
    });

    [Theory]
    [InlineData(3)]
    [InlineData(7)]
    public void Each_row_has_a_lucky_bag_on_its_rope(int count) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // Ids start at 11 and days at 1, so the two can't be mistaken for each other: with three
        // rows the bags must be named 11, 12 and 13, not 1, 2 and 3.
        using var rows = new Exchange<ActSignInGiftData>(Tables.ActSignInGiftTable,
            Enumerable.Range(11, count).Select(id => (id, new ActSignInGiftData { id = id, actTypeId = 1, days = id - 10 })));
        ViewGameActivitys.OpenAlone(ActivityType.Fukubukuro);
        await hear(new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1 });
        var rope = Scene.Current.Find("UIGameActivitys(Clone)/Pages/Act_Fukubukuro_1/GiftBags")!.GetComponent<RectTransform>()!;
        // Inactive children are skipped, so a bag that is kept but hidden doesn't count.
        var bags = rope.Children.ToArray().Where(bag => bag.SceneObject.IsActive).Cast<RectTransform>().ToArray();
        Assert.Equal(Enumerable.Range(11, count).Select(id => $"{id}"), bags.Select(bag => bag.SceneObject.Name));
        // Neighbours have to be at least one scaled bag width apart, so that they don't overlap,
        // and they must go from left to right, since a negative distance is out of range too.
        Assert.All(bags.Zip(bags.Skip(1)), pair => Assert.InRange(
            pair.Second.AnchoredPosition.X - pair.First.AnchoredPosition.X,
            pair.First.Size.X * pair.First.LocalScale.X,
            rope.Size.X));
        // Positions count from the middle of the rope, so the outer edge of a bag may be at most
        // half the rope away. On a rope 700 wide, a bag 100 wide at scale 1 may be up to 300 from
        // the middle.
        Assert.All(bags, bag => Assert.InRange(Math.Abs(bag.AnchoredPosition.X) + bag.Size.X * bag.LocalScale.X / 2, 0, rope.Size.X / 2));
    });

    /// <summary>
    /// Fills three lists with more rows than they have room for, scrolls each to its end and checks
    /// that the last entry is then inside the visible part.
    /// </summary>
    [Fact]
    public void What_a_page_has_no_room_for_can_be_scrolled_to() => HeadlessGame.RunAtLogin(async _ =>
    {
        const string Reward = """{"type":1,"id":1,"num":5}""";
        LocalPlayerData.player = new();
        using var dishes = new Exchange<OnlineRewardData>(Tables.OnLineRewardTable, Enumerable.Range(1, 9).Select(id =>
            (id, new OnlineRewardData { id = id, rewardJson = Reward })));
        using var hours = new Exchange<OnTimeRewardData>(Tables.OnTimeRewardTable, Enumerable.Range(1, 5).Select(id =>
            (id, new OnTimeRewardData { id = id, startTime = $"{id}:00", endTime = $"{id}:30", rewardJson = Reward })));
        // These rows carry actTypeId 3, the same number that is given to the task page below. With
        // different numbers the page would have no marks to scroll to.
        using var gifts = new Exchange<ActQrrwAwardData>(Tables.ActQrrwAwardTable, Enumerable.Range(1, 10).Select(id =>
            (id, new ActQrrwAwardData { id = id, actType = 6, actTypeId = 3, active = id, items = Reward })));
        ViewGameActivitys.OpenAlone(ActivityType.ActionFuliOnLine);
        var tasks = AssetManage.Instance.LoadSceneObject("Act_FestivalDayTask")!;
        // Set before the first yield, so that the page's code finds the number when it gets its
        // turn.
        tasks.GetComponent<FestivalDayTaskPage>()!.ActTypeId = 3;
        await Task.Yield();
        await Task.Yield();
        var welfare = Scene.Current.Find("UIGameActivitys(Clone)/Pages/UIActionOnLine_1/Panel")!;
        CanReach(welfare, "Pages/RewardOnLine", "9");
        // The second list is looked at only after its tab has been chosen and a turn has passed.
        welfare.Find<Tabs>("Lable")!.Choose("RewardOnTime");
        await Task.Yield();
        CanReach(welfare, "Pages/RewardOnTime", "5");
        CanReach(tasks, "Points/Track", "Marks/10");

        static void CanReach(SceneObject page, string list, string last)
        {
            var view = page.Find<ScrollRect>(list)!;
            // One is the far end of the scroll range, where the last entry should come into view.
            view.NormalizedPosition = Vector2.One;
            var thing = (RectTransform)view.Content!.SceneObject.Find(last)!.Transform;
            // Takes the right edge of the entry through world space into the viewport's own space.
            // Only X is compared, so this says nothing about height.
            Assert.InRange(view.Viewport!.ToLocal(thing.ToWorld(new(thing.Rect.Max, 0))).X, view.Viewport.Rect.X, view.Viewport.Rect.Right);
        }
    });

    [Fact]
    public void A_machine_that_stands_here_for_a_while_says_until_when() => HeadlessGame.RunAtLogin(async _ =>
    {
        const int AtTheDoor = 3, Upstairs = 4;
        LocalPlayerData.player = new();
        // Takes over how the machine is paid for and adds a period that began long ago and ends
        // far ahead, so the machine is open whenever the test runs.
        var guest = new TwistedEggData
        {
            id = AtTheDoor,
            payWay = Tables.EggTable[AtTheDoor].payWay,
            payItemId = Tables.EggTable[AtTheDoor].payItemId,
            startTime = "2020-01-01",
            endTime = "2099-12-31 23:59",
        };
        using var machines = new Exchange<TwistedEggData>(Tables.EggTable,
            Tables.EggTable.Select(machine => (machine.Key, machine.Key == AtTheDoor ? guest : machine.Value)));
        var page = AssetManage.Instance.LoadSceneObject("UIActionNiuDan")!;
        await Task.Yield();
        // The label leaves out the year of endTime. The other machine keeps its own row and must
        // show no limit at all.
        Assert.Equal("開放至 12月31日 23:59", page.Find<Text>($"Machine/{AtTheDoor}/LimitTime/Text")!.PlainContent);
        Assert.False(page.Find($"Machine/{Upstairs}/LimitTime")!.IsActive);
    });

    /// <summary>
    /// The first readable entry of the asked type decides. In the second case type 2 comes with 1
    /// and then with 2, and the answer is 1, not 3. Numbers in quotes count like plain ones, an
    /// entry with an unreadable type is passed over, and empty or broken text gives 0.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("""[{"skillCardType":1,"skillCardNum":3},{"skillCardType":2,"skillCardNum":1},{"skillCardType":2,"skillCardNum":2}]""", 1)]
    [InlineData("""[{"skillCardType":"2","skillCardNum":"3"}]""", 3)]
    [InlineData("""[{"skillCardType":"?"},{"skillCardType":2,"skillCardNum":1}]""", 1)]
    [InlineData("[{", 0)]
    public void A_role_has_the_places_that_its_row_names_first(string places, int count) =>
        Assert.Equal(count, new RoleData { skillCardGrooves = places }.SlotsOf(star: 1, type: 2));

    /// <summary>
    /// A number in quotes is worth as much as a plain one, and a script without skillExp is worth 0
    /// instead of failing.
    /// </summary>
    [Theory]
    [InlineData("""{"skillExp":30}""", 30)]
    [InlineData("""{"skillExp": "30"}""", 30)]
    [InlineData("""{"exp":30}""", 0)]
    public void A_card_learns_from_a_thing_what_its_script_says(string script, long worth) =>
        Assert.Equal(worth, CardGrowth.WorthOf(new ItemData { funScript = script }));

    /// <summary>
    /// Without gifts there is no greatest step to measure the 20 points against, so the bar has to
    /// rest at 0.
    /// </summary>
    [Fact]
    public void Tasks_whose_points_bring_no_gifts_have_an_empty_bar() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        using var gifts = new Exchange<ActQrrwAwardData>(Tables.ActQrrwAwardTable, []);
        ViewGameActivitys.OpenAlone(ActivityType.QiRiRenWu);
        await hear(new ActivityMessage.qrrwResp_10811 { ActTypeId = 1, CurActive = 20 });
        Assert.Equal(0, Scene.Current.Find("UIGameActivitys(Clone)/Pages/Act_SevenDayTask_1/Points/Track")!.Find<Slider>("Bar")!.Value);
    });

    /// <summary>
    /// The first entry lacks its end and its letter and is passed over. The second holds for places
    /// 1 to 3 with both ends included, so place 3 gets letter 2101 and place 4 gets null.
    /// </summary>
    [Fact]
    public void A_prize_that_cannot_be_read_costs_only_its_own_places()
    {
        var board = new RankingData { awardMail = """[{"minIndex":1},{"minIndex":"1","maxIndex":"3","mailId":"2101"}]""" };
        Assert.Equal((2101, null), (board.MailOf(3), board.MailOf(4)));
    }

    [Fact]
    public void A_level_without_a_reward_is_left_out_of_the_seasons_road_and_a_card_that_is_not_sold_of_the_shelf() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            LocalPlayerData.player = new();
            var season = FinchReamManager.Season;
            using var goods = new Exchange<GoodsData>(Tables.GoodsTable,
                Tables.GoodsTable.Values.Where(row => row.id != season.Cards[1]).Select(row => (row.id, row)));
            // The second level loses its reward below, and the third is the one that should follow
            // in its place.
            var (bare, next) = (season.Levels[1], season.Levels[2]);
            // Copies the level with items emptied. jkItems stays, so the level has to be left out
            // although its other rewards remain.
            var unrewarded = new QsjqData
            {
                id = bare.id,
                season = bare.season,
                order = bare.order,
                score = bare.score,
                items = "[]",
                jkItems = bare.jkItems,
            };
            using var levels = new Exchange<QsjqData>(Tables.QsjqTable,
                Tables.QsjqTable.Select(level => (level.Key, level.Key == bare.id ? unrewarded : level.Value)));
            ScreenManager.Instance.CreateMenu("UIFinchReam");
            // The score is just enough for the third level, and the first is already claimed. The
            // level between them has nothing to give, so NextLevel must be the third.
            await hear(new PlayerMessage.GetQsjqInfoResp_1521 { Score = next.Scores.From, GotList = { season.Levels[0].id } });
            var road = Scene.Current.Find("UIFinchReam(Clone)/Panel/FinchAward/Scroll View/Viewport/Content")!;
            // season.Levels still counts the level without a reward, hence one row less on the
            // road.
            Assert.Equal(season.Levels.Count - 1, road.Transform.Children.ToArray().Count(row => row.SceneObject.IsActive));
            Assert.Equal(next.id, FinchReamManager.NextLevel!.id);
            Assert.Equal([true, false],
                new[] { "SheXiang", "ZunHe" }.Select(card => Scene.Current.Find($"UIFinchReam(Clone)/Panel/BuyPanel/{card}")!.IsActive));
            // Whoever has bought the other card can't raise it.
            LocalPlayerData.player.MsgGoodsBuyLimit.Add(new PlayerMessage.MsgGoodsBuyLimit { GoodId = season.Cards[0], BuyNum = 1 });
            // The purchase was written straight into the player, so a message has to follow before
            // the page is read again.
            await hear(new PlayerMessage.GetQsjqInfoResp_1521());
            var page = Scene.Current.Find("UIFinchReam(Clone)/Panel/FinchAward")!;
            Assert.Equal(("奢享卡", false),
                (page.Find<Text>("CurRank/Down/rankName/Text")!.PlainContent, page.Find("Btns/UpgradeBtn")!.IsActive));
        });

    /// <summary>
    /// Both missions are claimed in the daily and in the weekly list, though their type says daily.
    /// Each is worth 20, so counting everything would give 80. Only the open one in the daily list
    /// may count, which leaves 20, and the weekly list keeps one mission, the open one.
    /// </summary>
    [Fact]
    public void Missions_count_by_the_list_in_which_they_stand_and_only_open_ones_give_points() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Open = 1, Closed = 2;
        using var missions = new Exchange<MissionData>(Tables.MissionTable, [(Open, Mission(true)), (Closed, Mission(false))]);
        var claimed = ((int[])[Open, Closed])
            .Select(id => new MissionMessage.MsgMission { TemplateId = id, Status = MissionState.Claimed }).ToArray();
        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MsgEverydayMission = new() { Mission = { claimed } },
            MsgGoldCupMission = new() { Mission = { claimed } },
        });
        Assert.Equal((20, 1), (MissionManager.Vitality, MissionManager.WeekMissions.Count));

        static MissionData Mission(bool isOpen) => new() { open = isOpen, type = MissionType.OfDay, active = 20 };
    });

    /// <summary>The server's table has moments, and ours has midnights wherever the player lives.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(5)]
    public void The_season_is_the_one_whose_end_the_server_names(int hours) => HeadlessGame.RunAtLogin(async hear =>
    {
        foreach (var season in Tables.TrophySeasonTable.Values.Take(3))
        {
            // EndTime is in seconds. The cases move it 28,800 back or 18,000 forward, so it equals
            // no midnight of the table exactly and the season has to be found by nearness.
            await hear(new PlayerMessage.GetQsjqInfoResp_1521 { EndTime = season.endTime + hours * 3600 });
            Assert.Equal(season.id, FinchReamManager.Season.Id);
        }
    });

    /// <summary>A row may name what only another house knows.</summary>
    [Fact]
    public void What_cannot_be_shown_costs_only_its_own_row_and_its_own_window() => HeadlessGame.RunAtLogin(async hear =>
    {
        var list = new SceneObject("List", null, hasRect: true);
        _ = new SceneObject("Item", list.Transform, hasRect: true);
        var heard = 0;
        // This listener throws when the message comes. The one after it must be called all the
        // same, which the counter shows.
        ItemManager.Listen(list.AddComponent<Image>(), (_, _) => throw new KeyNotFoundException());
        ItemManager.Listen(list.AddComponent<Image>(), (_, _) => heard++);
        // The row for 0 divides by zero and throws while it is filled. It has to end up hidden,
        // and the rows before and after it stay visible.
        Assert.Equal([true, false, true],
            Rows.Fill(list, [1, 0, 2], (number, row) => row.Name = $"{2 / number}").Select(row => row.IsActive));
        await hear(new ItemMessage.GetItemBackpackResp_4401());
        Assert.NotEqual(0, heard);
        list.DestroyNow();
    });

    /// <summary>A row may have shown something else before.</summary>
    [Fact]
    public void A_picture_that_is_not_painted_here_leaves_neither_a_white_area_nor_the_one_before() => HeadlessGame.RunAtLogin(_ =>
    {
        const string Cup = "items/teacup", Leaf = "emblems/leaf", Ground = "row", Missing = "items/of-another-house";
        var row = new SceneObject("Row", null, hasRect: true);
        var image = row.AddComponent<Image>();
        // With no neutral picture the old teacup must go and the image be switched off. With one,
        // the leaf takes its place. A picture that is the row's own ground stays as it was.
        foreach (var (before, neutral, shown) in new[] { (Cup, "", null), (Cup, Leaf, "leaf"), (Ground, "", "row") })
        {
            row.SetImage("", before);
            row.SetImage("", Missing, neutral: neutral);
            // Only the last part of the sprite's name is compared, so emblems/leaf gives leaf. The
            // image has to be enabled exactly when it has a sprite.
            Assert.Equal((shown, shown != null), (image.Sprite?.Name.Split('/')[^1], image.Enabled));
        }
        return Task.CompletedTask;
    });

    /// <summary>This house goes on behind its table with the last year. Another one may do so, or rest.</summary>
    [Fact]
    public void Behind_the_table_the_last_season_stays_unless_the_server_names_the_end_of_another() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Seconds of midnight UTC on the first of the month, since the default offset is zero. The
        // cast to int holds for the years used here.
        static int End(int year, int month) => (int)new DateTimeOffset(year, month, 1, 0, 0, 0, default).ToUnixTimeSeconds();
        LocalPlayerData.player = new();
        // Four seasons that end in March, June, September and December of 2020.
        TrophySeasonData[] year = [.. Enumerable.Range(1, 4).Select(id =>
            new TrophySeasonData { id = id, endTime = End(2020, id * 3), qsjqItemId = "[601,602]" })];
        using (new Exchange<TrophySeasonData>(Tables.TrophySeasonTable, year.Select(row => (row.id, row))))
        {
            // An end of 0 names nothing, so the last season, 4, stays. June 2033 is 13 years on at
            // four seasons a year, and June is the second of them: 13 * 4 + 2 = 54. July 2033 ends
            // no season and February 2020 lies before the first end, so both give 4 again.
            foreach (var (end, id) in new[] { (0, 4), (End(2033, 6), 13 * 4 + 2), (End(2033, 7), 4), (End(2020, 2), 4) })
            {
                await hear(new PlayerMessage.GetQsjqInfoResp_1521 { EndTime = end });
                Assert.Equal(id, FinchReamManager.Season.Id);
            }
        }
        // The exchange above is closed by its block before this one begins, so the two don't
        // overlap on one table. Season must still be an object here, with empty lists and nothing
        // to claim.
        using var none = new Exchange<TrophySeasonData>(Tables.TrophySeasonTable, []);
        Assert.Equal((0, 0, false),
            (FinchReamManager.Season.Cards.Count, FinchReamManager.Season.Levels.Count, FinchReamManager.IsHasAward()));
    });

    [Fact]
    public void Sums_of_thousands_of_millions_are_shown_and_asked_for_as_they_are() => HeadlessGame.RunAtLogin(_ =>
    {
        const long Sum = 3_000_000_000;
        // The sum is beyond the range of int, which ends at 2,147,483,647. The player owns one
        // less than it, so Purse.Missing has to name money; a sum cut to 32 bits would turn
        // negative and seem affordable.
        LocalPlayerData.player = new() { Money = Sum - 1 };
        Assert.Equal(Sum, ItemKit.TranslateItemsData($$"""[{"type":1,"id":1,"num":{{Sum}}}]""").Single()!.m_Count);
        Assert.Equal(ItemType.DATA_JSON_TYPE_MONEY, Purse.Missing(Purse.InGold(Sum)));
        var price = AssetManage.Instance.LoadSceneObject("Price")!.GetComponent<Price>()!;
        price.Show(ItemType.DATA_JSON_TYPE_MONEY, Sum);
        Assert.Equal("3B", price.SceneObject.Find<Text>("Number")!.PlainContent);
        return Task.CompletedTask;
    });

    /// <summary>Places count in some lists, so that the odd one keeps its own.</summary>
    [Fact]
    public void A_reward_that_cannot_be_read_costs_only_itself()
    {
        // All four places are kept: an empty number and a null entry both read as 0, and "5.0" in
        // quotes reads as 5. Text that is broken as a whole gives an empty list instead.
        var read = Reward.ReadAll("""[{"type":1,"id":1,"num":""},{"type":1,"id":1,"num":5},null,{"type":1,"id":1,"num":"5.0"}]""");
        Assert.Equal([0, 5, 0, 5], read.Select(thing => thing.Num));
        Assert.Empty(Reward.ReadAll("[{]"));
    }

    /// <summary>
    /// The date inside the row doesn't count. A row from 2020 and one with bare hours both give
    /// 12:00 to 14:30 when asked on a day in 2026.
    /// </summary>
    [Theory]
    [InlineData("12:00", "14:30")]
    [InlineData("2020-01-01 12:00:00", "2020-01-01 14:30:00")]
    public void The_cup_has_the_time_of_the_day(string begin, string end) => Assert.Equal(
        new CupPeriod(new(12, 0, 0), new(14, 30, 0)),
        CupPeriod.At(new(2026, 12, 25, 13, 0, 0), new() { gameTime = $$"""[{"sTimeStr":"{{begin}}","eTimeStr":"{{end}}"}]""" }));
}
