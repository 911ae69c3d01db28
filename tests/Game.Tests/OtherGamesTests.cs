/*
 * Feeds the result, record, cup, boss and lobby windows and the fight itself with messages another
 * server might send, then checks what the scene shows, what static state says and which requests
 * go out. A test sets LocalPlayerData.player, opens a window or adds a FightManager, and hands
 * messages to `hear`. A fight needs its seat stored under LocalPlayerData.Entry before
 * FightManager is added, because the manager takes the room from there. Tables and flags are
 * shared by the whole game, so tests exchange them for a while or put them back at their end.
 */
using System.Numerics;
using Game;
using Game.Data;
using Game.Fight;
using Ginkgo;
using Google.Protobuf;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>Games of another server: without a winner, with pets that do harm, and with a new table for each.</summary>
public sealed class OtherGamesTests
{
    [Fact]
    public void A_game_that_nobody_has_won_names_no_winner() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        foreach (var hasWinner in (bool[])[true, false])
        {
            // The empty id is how a game without a winner is told; player 2 has won the other one.
            // All else is equal in both rounds, so Winner and Miss can depend on HuPlayerId alone.
            var game = new PlayerMessage.MsgPaiJuAllData { PlayType = (int)PlayType.Gold, HuPlayerId = hasWinner ? "2" : "" };
            // Seats 1 to 4 give the ids "1" to "4" and Weizhi 0 to 3, and everyone has one card
            // left, even the winner.
            game.MsgPaiJuPlayerAllInfo.AddRange(Enumerable.Range(1, 4).Select(seat =>
                new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = $"{seat}", Weizhi = seat - 1, MJ = { seat } }));
            ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
            await hear(new PlayerMessage.GetPaiJuAllInfoResp_1402 { PaiJuId = "game", MsgPaiJuAllData = game });
            var window = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!;
            var record = window.SceneObject.Find("Panel/PaiJuInfo")!;
            Assert.Equal((hasWinner, !hasWinner), (record.Find("Winner")!.IsActive, record.Find("Miss")!.IsActive));
            // Of the four seats, three have a row here with a winner as well as without one.
            Assert.Equal(3, record.Find("OtherPlayer")!.Transform.Children.ToArray().Count(row => row.SceneObject.IsActive));
            // Closed before the next round, so that FindMenu can't return the window with the
            // first record.
            window.Close();
        }
    });

    [Theory]
    [InlineData(0, false)]
    [InlineData(-500, true)]
    public void A_pet_that_lowers_the_result_is_among_its_reasons(int bonus, bool isReason) => HeadlessGame.RunAtLogin(async _ =>
    {
        // The same object is the logged-in player and the one handed to InitData, and its Id finds
        // the line with PetAdd below.
        var player = LocalPlayerData.player = new() { Id = "1", CreateRoleId = Man };
        var result = ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")!;
        // PetAdd is the one possible reason in this settlement, so SkillDetail shows just whether
        // it counts. It counts when it isn't zero: asking for more than zero would pass over -500.
        result.InitData(PlayType.Gold, new()
        {
            XiaoJieSuanPlayerInfo =
            {
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = "1" }, FinalLoseWin = 100, PetAdd = bonus },
                new MsgDataMessage.MsgJieSuanPlayerInfo { MsgPlayerInfo = new() { PlayerId = "2" }, FinalLoseWin = -100, MJ = { 3 } },
            },
        }, new() { Difen = 200 }, player, record: null);
        await Task.Yield();
        Assert.Equal(isReason, result.SceneObject.Find("Panel/SkillDetail")!.IsActive);
    });

    [Theory]
    [InlineData(false, 500)]
    [InlineData(true, 500)]
    [InlineData(true, -500)]
    public void What_is_left_of_the_old_master_is_shown_if_his_line_tells_it(bool hasLine, int amount) => HeadlessGame.RunAtLogin(async _ =>
    {
        var player = LocalPlayerData.player = new() { Id = "1", CreateRoleId = Man };
        var settlement = new PlayerBroadMessage.PaiJuJieSuanResp_10
        {
            XiaoJieSuanPlayerInfo =
            {
                new MsgDataMessage.MsgJieSuanPlayerInfo
                {
                    // Whoever wins has no cards left: 500 repeats the card 0 times and gives an
                    // empty hand, -500 repeats it once.
                    MsgPlayerInfo = new() { PlayerId = "1" }, FinalLoseWin = amount, MJ = { Enumerable.Repeat(3, amount > 0 ? 0 : 1) },
                },
            },
        };
        if (hasLine)
        {
            // The master's line brings his Money, from which the bar and the percentage can be
            // shown. His one card and his Score of -1 both amount to one, so the text below
            // doesn't tell which of them it was made from.
            settlement.XiaoJieSuanPlayerInfo.Add(new MsgDataMessage.MsgJieSuanPlayerInfo
            {
                MsgPlayerInfo = new() { PlayerId = "boss", Money = 1000 },
                MJ = { 3 },
                Score = -1,
            });
        }

        var result = ScreenManager.Instance.CreateMenu<ViewResultNew>("UIResultNew")!;
        result.InitData(PlayType.BossFight, settlement, new() { Difen = 500 }, player, record: null);
        await Task.Yield();
        var life = result.SceneObject.Find("Panel/Challenged/Life")!;
        Assert.Equal(amount > 0, result.SceneObject.Find("Panel/Number/Text")!.IsActive);
        // The damage is shown after a win even without the master's line, and stays empty after a
        // loss. Bar and Percent follow the line alone, whoever has won.
        Assert.Equal((amount > 0 ? "-500" : "", hasLine, hasLine),
            (life.Find<Text>("Damage")!.PlainContent, life.Find("Bar")!.IsActive, life.Find("Percent")!.IsActive));
        // The count of cards needs his line too, and it is there even when the player has lost.
        Assert.Equal(hasLine ? "輸 1 張" : "", life.Find<Text>("CardCount")!.PlainContent);
    });

    /// <summary>The house may give nothing for trophies yet, or have lost the letter of a prize.</summary>
    [Fact]
    public void A_road_without_steps_opens_and_a_place_without_a_letter_is_listed() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1", TotalTrophyNum = 30 };
        var failures = new List<string>();
        // Listening begins before the tables are emptied and the windows created, so that
        // exceptions written to the log while they open are caught as well.
        Log.Written += Note;
        // An empty table stands for a road without steps. The next line does the same for the
        // letters, from which the places of the cup's prizes would otherwise be described.
        using var steps = new Exchange<RoleGloryData>(DataManager.Instance.RoleGloryTable, []);
        using var letters = new Exchange<MailData>(DataManager.Instance.EmailTable, []);
        ScreenManager.Instance.CreateMenu("UILobbyMenu");
        ScreenManager.Instance.CreateMenu(UIPath.UI_FinchGodRoad);
        await hear(new PlayerMessage.GetPlayerGloryResp_1011());
        ScreenManager.Instance.CreateMenu("UIWorldGameAward");
        await Task.Yield();
        await Task.Yield();
        var place = Scene.Current.Find("UIWorldGameAward(Clone)/Panel/Scroll View/Viewport/Content/cell_1/Index");
        // The `?.` turns a missing cell into null, so the test fails with a comparison that can be
        // read and not with a null reference.
        Assert.Equal("第1名", place?.GetComponent<Text>()?.PlainContent);
        // Log.Written is static, so Note must be taken off here or it would go on hearing what
        // later tests write.
        Log.Written -= Note;
        Assert.Empty(failures);

        void Note(LogEntry entry)
        {
            // Other kinds of entries may come up while windows open and don't fail the test.
            if (entry.Kind == LogKind.Exception)
                failures.Add($"{entry.Message}\n{entry.Stack}");
        }
    });

    [Fact]
    public void What_a_step_brings_can_be_taken_though_nobody_here_knows_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1", TotalTrophyNum = 30 };
        // The step stands at 20 and the player has 30 trophies, so it is reached. Its reward has a
        // type unknown to this client, which must not keep the button from asking for it.
        using var steps = new Exchange<RoleGloryData>(DataManager.Instance.RoleGloryTable,
            [(20, new() { honor = 20, rewardJson = """[{"type":99,"id":1,"num":1}]""" })]);
        var road = ScreenManager.Instance.CreateMenu<ViewFinchGodRoad>(UIPath.UI_FinchGodRoad)!;
        await hear(new PlayerMessage.GetPlayerGloryResp_1011());
        await Task.Yield();
        Assert.Single(await HeadlessGame.Sent(1012, () =>
        {
            // The step's object is named after its number of trophies, here 20. Single also fails
            // if one click asks twice.
            road.SceneObject.Find<Button>("Panel/Honor/Viewport/Content/Steps/20/Detail/RecBtn")!.Click();
            return Task.CompletedTask;
        }));
    });

    [Fact]
    public void The_way_to_the_next_game_of_the_cup_is_no_window() => AtHoursOfTheCup(async _ =>
    {
        var cup = ScreenManager.Instance.CreateMenu<ViewWorldGame>(UIPath.UI_CupGame)!;
        cup.isnext = true;
        // Thirty turns give an opening animation time to run. The scale has to be zero after them,
        // not just at the beginning.
        for (var frame = 0; frame < 30; frame++)
            await Task.Yield();
        Assert.Equal(Vector3.Zero, cup.Transform.LocalScale);
    });

    /// <summary>The hours of the table are those of every day; a server may need some of them for its sums.</summary>
    [Theory]
    [InlineData(CupBoard.Running, "入場", true)]
    [InlineData(CupBoard.Counting, "結算中", false)]
    [InlineData(CupBoard.NotBegun, "尚未開始", false)]
    public void The_cup_is_open_when_server_and_table_say_so(int state, string label, bool isOpen) => AtHoursOfTheCup(async hear =>
    {
        var cup = ScreenManager.Instance.CreateMenu<ViewWorldGame>(UIPath.UI_CupGame)!;
        await Task.Yield();
        // AtHoursOfTheCup has opened the table's hours, so the server's state alone decides the
        // label and whether the cup can be entered.
        await hear(new CompetitionMessage.GetCompetitionRankingResp_5101 { MsgCompetitionInfo = new() { State = state } });
        var start = cup.SceneObject.Find<Button>("Panel/GameStart")!;
        Assert.Equal(label, start.SceneObject.Find<Text>("Text")!.PlainContent);
        // The button is clicked in closed states too; there the click must bring no window.
        start.Click();
        await Task.Yield();
        Assert.Equal(isOpen, ScreenManager.Instance.FindMenu<UIPopWindow_AutoRunTips>() != null);
    });

    /// <summary>
    /// Runs a test with the cup's hours spread over the day, on weekdays and weekends alike, so
    /// that its result doesn't hang on the clock of the machine it runs on.
    /// </summary>
    static void AtHoursOfTheCup(Func<Func<IMessage, Task>, Task> work) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var hours = DataManager.Instance.CompetitionTemplate!;
        // The template is one shared object and is changed in place, so both texts are kept here
        // and written back after `work`; otherwise later tests would find the cup open.
        var (weekday, weekend) = (hours.gameTime, hours.weekendGameTime);
        hours.gameTime = hours.weekendGameTime = """[{"sTimeStr":"00:00","eTimeStr":"23:59:59.9"}]""";
        await work(hear);
        (hours.gameTime, hours.weekendGameTime) = (weekday, weekend);
    });

    [Theory]
    [InlineData(PlayType.Gold, true)]
    [InlineData(PlayType.Card, false)]
    [InlineData(PlayType.Cup, false)]
    public void Nobody_is_broke_by_a_game_without_gold(PlayType mode, bool isBroke) => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
        await Task.Yield();
        // The loser's line is the same in all three modes, with -4 and no money told. The mark may
        // therefore come from the mode alone: with Gold it is shown, with Card and Cup the -4 is
        // no loss of gold.
        await hear(new PlayerMessage.GetPaiJuAllInfoResp_1402
        {
            MsgPaiJuAllData = new()
            {
                PlayType = (int)mode,
                MsgPaiJuPlayerAllInfo =
                {
                    new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "1" },
                    new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "2", MJ = { 9 }, LoseWin = -4 },
                },
            },
        });
        var others = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!.SceneObject.Find("Panel/PaiJuInfo/OtherPlayer")!;
        // Player 2 is the one other player in the record, so the first active row is the loser's.
        var loser = others.Transform.Children.ToArray().First(row => row.SceneObject.IsActive);
        Assert.Equal(isBroke, loser.Find("PoChan")!.SceneObject.IsActive);
    });

    /// <summary>
    /// A server may leave out the game's id and who has won it, and tell of three or four equal cards only which one it is.
    /// Games of our own have another number as their type.
    /// </summary>
    [Fact]
    public void A_past_game_shows_its_groups_however_they_are_told() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
        await Task.Yield();
        // The window was opened for "game", but this reply names neither a game nor a winner. It
        // has to be taken as the answer all the same.
        await hear(new PlayerMessage.GetPaiJuAllInfoResp_1402
        {
            MsgPaiJuAllData = new()
            {
                PlayType = 1,
                MsgPaiJuPlayerAllInfo =
                {
                    new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "2", MJ = { 9 } },
                    new PlayerMessage.MsgPaiJuPlayerAllInfo
                    {
                        PlayerId = "1",
                        MsgPaiGroupInfo = { Group(1, 5), Group(2, 5), Group(3, 0, 3, 17, 5, 6, 7), Group(4, 0, 3, 16, 29), Group(21, 0) },
                    },
                },
            },
        });
        var list = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!.SceneObject.Find("Panel/PaiJuInfo/PaiXing")!;
        var groups = list.Transform.Children.ToArray().Where(group => group.SceneObject.IsActive);
        // Group(1, 5) and Group(2, 5) name one card without a list and still show three and four
        // cards. Group(3, ...) lists five cards and shows five. Group(4, ...) lists three and is
        // called 三條 like the first, though its type is another number. Group(21, 0) has no cards
        // to show and gets no row, so five groups make four entries.
        Assert.Equal(["三條 3", "鐵支 4", "順子 5", "三條 3"], groups.Select(Describe));

        // Makes one text of a group's name and its number of visible cards, such as "順子 5". Hidden
        // card objects must not count.
        static string Describe(Transform group)
        {
            var cards = group.Find("Cards")!.Children.ToArray().Count(card => card.SceneObject.IsActive);
            return $"{group.SceneObject.Find<Text>("Kind")!.PlainContent} {cards}";
        }

        // Without further arguments `cards` is empty, and so is Vars: that is the short way of
        // telling a group, by Var alone.
        static PlayerMessage.MsgPaiGroupInfo Group(int type, int card, params int[] cards) =>
            new() { Type = type, Var = card, Vars = { cards } };
    });

    [Fact]
    public void The_boss_is_who_the_tables_say() => HeadlessGame.RunAtLogin(hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // The message gives the boss no name, and a CreateRoleId that must not decide who he is.
        // What is expected below, 茂伯 and role 11, can therefore come from the tables alone.
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = "1" },
            OtherMsgPlayerInfo = { new MsgDataMessage.MsgPlayerInfo { PlayerId = "boss", CreateRoleId = Woman } },
            RoomInfo = new() { MsgPaiJuInfo = new() },
        };
        // The room travels as bytes inside the seat message, as it would from the server. PlayType
        // there is what makes this a game against the boss.
        LocalPlayerData.Set(LocalPlayerData.Entry, new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType.BossFight,
            MsgDataPlayerIntoRoom = room.ToByteString(),
        });
        var scene = new SceneObject("Fight");
        // The room is read as soon as the component is added, so no turn has to pass before the
        // boss is looked at.
        var boss = scene.AddComponent<FightManager>().localPlayerInfo!.OtherMsgPlayerInfo[0];
        Assert.Equal(("茂伯", 11), (boss.PlayerName, boss.MsgRoleInfo.Id));
        // Removed at once, so that this manager doesn't live on and hear the messages of other
        // tests.
        scene.DestroyNow();
        return Task.CompletedTask;
    });

    [Fact]
    public void Where_the_hosts_table_and_cards_are_not_painted_here_the_house_lends_its_own() => HeadlessGame.RunAtLogin(hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // Each row has its type as its key and its id, so the same two numbers serve below as the
        // pieces the host uses. The name "far" stands for a picture and a model that this client
        // doesn't have.
        using var pieces = new Exchange<RoleFurnitureData>(DataManager.Instance.RoleFurnitureTable,
            ((int[])[HostFurniture.Desk, HostFurniture.CardSet]).Select(type =>
                (type, new RoleFurnitureData { id = type, type = type, icon = "far", model = "far" })));
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = "1" },
            RoomInfo = new() { MsgPaiJuInfo = new() { HostPlayerFurnitureUsed = { HostFurniture.Desk, HostFurniture.CardSet } } },
        };
        LocalPlayerData.Set(LocalPlayerData.Entry, new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType.Gold,
            MsgDataPlayerIntoRoom = room.ToByteString(),
        });

        var scene = new SceneObject("Fight");
        scene.AddComponent<FightManager>();
        // The manager has run with the host's pieces by now. Both pictures must still be found,
        // which they are if the house's own took the place of the missing ones.
        Assert.All([HostFurniture.FlatTable, HostFurniture.CardBack], picture => Assert.NotNull(AssetManage.Instance.GetSprite(picture)));
        Assert.NotNull(HostFurniture.CardMaterial(1));
        scene.DestroyNow();
        return Task.CompletedTask;
    });

    [Fact]
    public void Who_takes_on_the_street_and_what_they_bring_stands_in_the_table() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new();
        // The limits of the awards are texts in the first range and numbers in the second, and
        // both must be read. Role, name and prizes all come from this row.
        var rules = new RoomRuleData
        {
            type = 1,
            bossRole = 13,
            bossName = "海叔",
            bossInitMoney = 1000,
            bossChallengeAward = """[["1","1999",10201],[2000,9999,10202]]""",
        };
        using var other = new Exchange<RoomRuleData>(DataManager.Instance.MatchingRoomTable, [(1, rules)]);

        var window = ScreenManager.Instance.CreateMenu<ViewBossFight>(UIPath.UI_BossFight)!.SceneObject.Find("Panel")!;
        await Task.Yield();
        Assert.Equal("海叔認輸了", window.Find<Text>("Defeat/Sign/Text")!.PlainContent);
        // The picture's name is made of "lihui" and bossRole, so role 13 gives lihui13, both for
        // the fight and for the defeat.
        Assert.All(["Figure", "Defeat/Figure"], figure =>
            Assert.Equal(AssetManage.Instance.GetSprite("lihui13"), window.Find<Image>(figure)!.Sprite));
        window.Find<Button>("Box")!.Click();
        var hints = window.Find("BoxPanel/Gifts")!.GetComponentsBelow<Text>().Where(text => text.SceneObject.Name == "Hint");
        // Two ranges make two gifts. The first, which begins at 1, carries the words of comfort,
        // and the second has none.
        Assert.Equal(["輸了也有一罐", ""], hints.Select(text => text.PlainContent));
        var modes = ScreenManager.Instance.CreateMenu<ViewLobbyGameMode>(UIPath.UI_GameModel)!.SceneObject;
        Assert.StartsWith("海叔", modes.Find<Text>("Panel/GameButton/Viewport/Content/9_1_bossM/Words")!.PlainContent);
    });

    /// <summary>
    /// Where somebody has left a room, a server may look for others while the rest sit there,
    /// and go on in that room or in another one.
    /// </summary>
    [Fact]
    public void Whoever_waits_for_others_at_a_table_can_leave_it_until_the_next_game_begins() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = "1" },
            RoomInfo = new() { MsgPaiJuInfo = new() },
        };
        // This message serves twice: as the entry from which the first table is made, and in the
        // loop as news of a seat in another room.
        var seat = new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType.Card,
            MsgDataPlayerIntoRoom = room.ToByteString(),
        };
        var deal = new PlayerBroadMessage.BroadKaiJuResp_3
        {
            MsgPaiJuInfo = new() { WildCards = { 8 }, MsgMyMahjongInfo = new() { MJ = { 3 } } },
        };
        LocalPlayerData.Set(LocalPlayerData.Entry, seat);
        // Hidden, it hears everything and doesn't begin to draw the table.
        var table = new SceneObject("Fight") { IsActive = false };
        table.AddComponent<FightManager>();
        // Command 3 is the beginning of a game, and the cards dealt are packed inside as bytes.
        var start = new GameEngineMessage.EngineRoomBroadcastResp_100005 { Command = 3, MsgDataBroadcast = deal.ToByteString() };
        foreach (var next in (IMessage[])[start, seat])
        {
            // Set anew for each round, since waiting at a table presupposes that the player is in
            // a game.
            FightNotify.isInGame = true;
            await hear(new GameEngineMessage.WaitingMatchNotifyResp_100007());
            var search = ScreenManager.Instance.FindMenu<ViewGameMatch>()!;
            Assert.True(search.SceneObject.Find("Panel/MatchingDetail/EndMatch")!.IsShown);
            await hear(next);
            // Before another table it stays until the scene has changed.
            Assert.Equal((true, next != seat), (FightNotify.isInGame, search.IsDestroyed));
        }
        table.DestroyNow();
        // The flag is static and would tell the next test that a game is running.
        FightNotify.isInGame = false;
    });

    /// <summary>
    /// A table was found while the line was lost, or the game has begun without a word about the seat:
    /// nobody has to give up what has ended.
    /// </summary>
    [Fact]
    public void A_search_ends_when_the_player_has_a_game() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // FightNotify is what hears of searches in the lobby. It is added by hand because no lobby
        // has been opened, and the two turns let it start before the first message.
        new SceneObject("Lobby", UIRoot.Instance.Transform).AddComponent<FightNotify>();
        await Task.Yield();
        await Task.Yield();
        // Without MsgDataBroadcast it tells of a beginning but of no cards and no seat, and this
        // must be enough to end the search.
        var start = new GameEngineMessage.EngineRoomBroadcastResp_100005 { Command = 3 };
        foreach (var news in (IMessage[])[new PlayerMessage.CheckIntoGameResp_1016 { State = Whereabouts.Playing }, start])
        {
            await hear(new GameEngineMessage.WaitingMatchNotifyResp_100007());
            Assert.NotNull(ScreenManager.Instance.FindMenu<ViewGameMatch>());
            await hear(news);
            // The status and the window have to go together. The second round then begins without
            // a search, so its window comes from its own message.
            Assert.Equal((MatchStatus.None, null), (FightNotify.matchStatus, ScreenManager.Instance.FindMenu<ViewGameMatch>()));
        }
    });

    [Fact]
    public void Cards_that_cannot_be_laid_hold_no_news_back_for_long() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = "1" },
            RoomInfo = new() { MsgPaiJuInfo = new() },
        };
        LocalPlayerData.Set(LocalPlayerData.Entry, new GameEngineMessage.EngineIntoGameResp_100002
        {
            PlayType = (int)PlayType.Gold,
            MsgDataPlayerIntoRoom = room.ToByteString(),
        });
        var table = new SceneObject("Fight") { IsActive = false };
        table.AddComponent<FightManager>();
        var screen = AssetManage.Instance.LoadSceneObject("UIFight")!;
        await Task.Yield();

        // The card 999 has no face here, so the laying out of the hand can't come to its end in
        // the usual way.
        var deal = new PlayerBroadMessage.BroadKaiJuResp_3
        {
            MsgPaiJuInfo = new() { MsgMyMahjongInfo = new() { MJ = { 999 } }, WildCards = { 8 } },
        };
        await hear(new GameEngineMessage.EngineRoomBroadcastResp_100005 { Command = 3, MsgDataBroadcast = deal.ToByteString() });
        // While cards are laid, further messages are held back. This shows that the hold has
        // begun; without it the check after the wait would prove nothing.
        Assert.False(NetControl.excuteMessager);
        // Waits on the timers of the scene, by which time the hold must have ended by itself
        // though the cards were not laid.
        await Scene.Current.Timers.Wait(11);
        Assert.True(NetControl.excuteMessager);
        screen.DestroyNow();
        table.DestroyNow();
    });

    /// <summary>Servers list all modes, and say of each when it is open.</summary>
    [Fact]
    public void A_mode_that_opens_tomorrow_has_its_base_score_is_closed_and_keeps_nobody_from_a_game_that_runs() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const long Day = TimeSpan.MillisecondsPerDay;
            // The times of a mode are in milliseconds, so Day can be added to the server's clock
            // directly.
            var now = ServerTimeManager.GetServerUnixTime();
            LocalPlayerData.player = new();
            var evening = new PlayerMessage.MsgLimitGameData
            {
                PlayType = (int)PlayType.BossFight,
                StartTime = now + Day,
                GameStar = now + Day,
                GameEnd = now + 2 * Day,
                EndTime = now + 2 * Day,
                EndPoints = 500,
            };
            var window = ScreenManager.Instance.CreateMenu<ViewBossFight>(UIPath.UI_BossFight)!;
            await Task.Yield();
            await hear(new PlayerMessage.GetLimitGameResp_1514 { GameData = { evening } });
            // The base score is known from the message although the mode opens a day later.
            Assert.Equal(500, FightKit.GetEndPoint(PlayType.BossFight));
            Assert.False(window.SceneObject.Find("Panel/Limit")!.IsActive);
            // The event may end before the hours of its table do.
            var over = new PlayerMessage.MsgLimitGameData(evening) { StartTime = now - Day, GameStar = now - Day, EndTime = now - 1 };
            // `over` is a copy in which GameEnd is still two days ahead while EndTime passed a
            // millisecond ago. The window must go by EndTime.
            await hear(new PlayerMessage.GetLimitGameResp_1514 { GameData = { over } });
            await HeadlessGame.Until(() => window.SceneObject.Find("Panel/OverTime")!.IsActive);

            // Whoever has a game goes on with that one.
            var asked = await HeadlessGame.Sent(1002, () =>
                hear(new PlayerMessage.CheckIntoGameResp_1016 { Result = 1, PlayType = (int)PlayType.Gold }));
            var match = PlayerMessage.StartMatchingReq_1002.Parser.ParseFrom(Assert.Single(asked).Payload.Span);
            Assert.Equal((int)PlayType.Gold, match.PlayType);
            // With a search the lobby goes on.
            Assert.Empty(await HeadlessGame.Sent(1002, () => hear(new PlayerMessage.CheckIntoGameResp_1016
            {
                Result = 1,
                State = Whereabouts.Searching,
                PlayType = (int)PlayType.Gold,
            })));
        });

    /// <summary>Far servers answer late.</summary>
    [Fact]
    public void Nothing_is_closed_before_the_server_says_so_and_what_the_lobby_has_heard_holds() => HeadlessGame.RunAtLogin(async hear =>
    {
        const string Mode = "6_1_jidou1v1", Cup = "2_1_cupM";
        LocalPlayerData.player = new();
        var master = ScreenManager.Instance.CreateMenu<ViewBossFight>(UIPath.UI_BossFight)!;
        // No list of modes has been heard yet. Choosing one must bring neither an explanation that
        // it is closed nor a word from the master.
        await Choose(Mode);
        Assert.Null(Scene.Current.Find("UIExplain(Clone)"));
        Assert.False(master.SceneObject.Find("Panel/Say")!.IsActive);

        ScreenManager.Instance.CloseAll();
        // It arrives while no window is open, so it must be kept for the windows that Choose
        // creates afterwards. Just one mode is listed, with an end that doesn't come.
        await hear(new PlayerMessage.GetLimitGameResp_1514
        {
            GameData = { new PlayerMessage.MsgLimitGameData { PlayType = (int)PlayType.SuperFight, EndTime = long.MaxValue } },
        });
        // The cup keeps its own hours.
        foreach (var mode in (string[])[Mode, Cup])
        {
            await Choose(mode);
            Assert.Equal(mode, GameModel.Key);
        }

        static async Task Choose(string mode)
        {
            // A new window is made for each choice, so it has to show what was heard earlier and
            // not what it heard itself.
            var modes = ScreenManager.Instance.CreateMenu<ViewLobbyGameMode>(UIPath.UI_GameModel)!;
            await Task.Yield();
            modes.SceneObject.Find<Button>($"Panel/GameButton/Viewport/Content/{mode}")!.Click();
        }
    });

    [Fact]
    public void A_team_lasts_as_long_as_the_own_record_names_it_and_only_a_new_mode_is_told() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The invite id in the own record is what keeps the team together; it is taken away at the
        // end of the test.
        LocalPlayerData.player = new() { Id = "1", NewRoomInviteId = 7 };
        await hear(new PlayerMessage.ReplyInviteMatchingResp_1015
        {
            ReplyResult = TeamMark.Yes, PlayType = (int)PlayType.FriendFight, PlayerId = "1", BeInvitedPlayerId = "2",
        });
        var told = await HeadlessGame.Sent(1594, () =>
        {
            // The team begins with FriendFight, so the first call changes nothing. UnionWar is
            // sent once, its repetition is not, and going back to FriendFight is sent again: four
            // calls make two messages.
            foreach (var mode in (PlayType[])[PlayType.FriendFight, PlayType.UnionWar, PlayType.UnionWar, PlayType.FriendFight])
                PlayerManager.OnChangeInvitePlayTypeReq_1594(mode);
            return Task.CompletedTask;
        });
        Assert.Equal([PlayType.UnionWar, PlayType.FriendFight],
            told.Select(frame => (PlayType)PlayerMessage.ChangeInvitePlayTypeReq_1594.Parser.ParseFrom(frame.Payload.Span).PlayType));

        // This message alone doesn't part the team, because the own record still names the invite
        // 7.
        await hear(new PlayerMessage.InviteInfoResp_1590 { State = 3 });
        Assert.Equal("2", PlayerManager.PartnerId);
        // Type lists the fields that have changed, and in the empty MsgPlayer the invite id is 0.
        // Without the number in Type, a 0 could not be told from a field that was left out.
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.NewRoomInviteIdFieldNumber },
            MsgPlayer = new(),
        });
        Assert.False(PlayerManager.HasPartner);
    });
}
