using Game;
using Game.Data;
using Game.Fight;
using Google.Protobuf;

namespace GameTests;

/// <summary>What the practice server does in one way, and another one may do in another: less told, more for sale.</summary>
public sealed class OtherServerTests
{
    const int Woman = 2;

    static PlayerMessage.MsgPlayer Player { get => LocalPlayerData.player!; set => LocalPlayerData.player = value; }

    [Fact]
    public void Clothes_and_shape_are_kept_though_answers_tell_nothing_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { CreateRoleId = Woman, ClothingId = { 5 } };
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, ModelData = "{}", MsgClothing = { Worn(2001) } } } });
        var figure = RoleManager.GetRole(Woman)!;
        var bought = 0;
        void Count(DataEvent change, object? answer) => bought += change == DataEvent.OnBuyClothSuccess ? 1 : 0;
        PlayerManager.OnDataEvent += Count;
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        await hear(new PlayerMessage.BuyRoleClothingResp_1112 { ClothingId = 7 });
        PlayerManager.OnDataEvent -= Count;
        Assert.Equal([5, 7], Player.ClothingId);
        Assert.Equal(2, bought);

        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2001], figure.MsgClothing.Select(worn => worn.Id));
        FigureManager.Save(new PlayerMessage.UseRoleClothingReq_1113 { RoleId = Woman, MsgClothing = { Worn(2002) } });
        await hear(new PlayerMessage.UseRoleClothingResp_1113());
        Assert.Equal([2002], figure.MsgClothing.Select(worn => worn.Id));

        FigureManager.Save(new PlayerMessage.ModifyRoleModelDataReq_1114 { RoleId = Woman, ModelData = "{\"a\":\"0\"}", VoiceType = 13 });
        await hear(new PlayerMessage.ModifyRoleModelDataResp_1114());
        Assert.Equal(("{\"a\":\"0\"}", 13), (figure.ModelData, Player.VoiceType));
        Assert.Equal("{\"a\":\"0.5\"}", Game.General.RoleModelData.Parse("{\"a\":0.5}").ToString(Newtonsoft.Json.Formatting.None));

        static PlayerMessage.MsgClothing Worn(int garment) => new() { Type = 1, Id = garment };
    });

    [Fact]
    public void Whoever_founds_an_association_belongs_to_it_and_hears_of_a_new_post() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var association = new AssociationMessage.MsgAssociation { Id = 7, Name = "茶會", IconId = 3 };
        await hear(new AssociationMessage.CreateAssociationResp_6001 { MsgAssociation = association, MsgAssociationMember = new() { PositionId = 1 } });
        Assert.Equal(new PlayerMessage.MsgAssociation { AssociationId = 7, AssociationName = "茶會", PositionId = 1, IconId = 3 }, OwnAssociation.Membership);
        Assert.True(OwnAssociation.May(post => post.operateChangeInfo));
        await hear(new AssociationMessage.GetAssociationResp_6004 { MsgAssociation = association, MsgAssociationMember = new() { AssociationId = 7, PositionId = 4 } });
        Assert.False(OwnAssociation.May(post => post.operateChangeInfo));
        var card = AssetManage.Instance.LoadSceneObject("UILobbyMenu")!.GetComponentBelow<AssociationMenuCard>()!.SceneObject;
        await hear(new AssociationMessage.QuitAssociationResp_6008());
        Assert.False(OwnAssociation.IsMember);
        Assert.True(card.Find("NotAssoc")!.IsActive);
    });

    [Fact]
    public void Whoever_searches_while_the_associations_are_still_told_finds_the_last_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var asked = await HeadlessGame.Sent(6005, async () =>
        {
            var hall = ScreenManager.Instance.CreateMenu<ViewAssociationHall>("UIAssociationHall")!.SceneObject;
            await Task.Yield();
            var field = hall.Find<Ginkgo.InputField>("Panel/BGPanel/Sheet/SearchAssoc")!;
            field.Content = "茶";
            field.OnSubmit.Invoke(field.Content);
            await Tell(1, "書會");
            await Tell(2, "茶會");
            Assert.Equal("茶會", hall.Find<Ginkgo.Text>("Panel/BGPanel/AssocSketch/Name")!.PlainContent);
        });
        Assert.Equal([1, 2], asked.Select(frame => AssociationMessage.GetAssociationListReq_6005.Parser.ParseFrom(frame.Payload.Span).Page));

        Task Tell(int id, string name) => hear(new AssociationMessage.GetAssociationListResp_6005 { PageMaxCount = 2, MsgAssociation = { new AssociationMessage.MsgAssociation { Id = id, Name = name, Level = 1 } } });
    });

    [Fact]
    public void Missions_of_an_association_stay_when_one_of_them_changes() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { MsgAssociation = new() { AssociationId = 7 } };
        int[] ids = [.. DataManager.Instance.MissionTable.Values.Where(row => row is { open: true, type: 6 }).Select(row => row.id).Take(3)];
        await hear(new MissionMessage.GetAssociationMissionDataResp_5010 { MsgAssociationMission = new() { Mission = { Mission(0, 1), Mission(1, 2) } } });
        await hear(new MissionMessage.AssociationMissionUpdateResp_5012 { MsgAssociationMission = new() { Mission = { Mission(0, 2), Mission(2, 1) } } });
        await hear(new MissionMessage.CommitAssociationMissionResp_5011 { MainMission = Mission(1, 3) });
        Assert.Equal([2, 3, 1], AssociationManager.Missions.Select(mission => mission.Mission.Status));
        Assert.Equal([ids[0]], AssociationManager.msgAssociationMissionDic.Keys);

        MissionMessage.MsgMission Mission(int place, int status) => new() { TemplateId = ids[place], Status = status };
    });

    [Fact]
    public void Members_come_in_any_order_and_without_a_word_whose_they_are() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", Contribution = 900, MsgAssociation = new() { AssociationId = 7, PositionId = 2 } };
        var self = Member("1", 2, 40);
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationDetail);
        await hear(new AssociationMessage.GetAssociationResp_6004 { MsgAssociation = new() { Id = 7, Level = 1 }, MsgAssociationMember = self });
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Member("3", 5, 0), self, Member("2", 1, 0) } });
        var front = ScreenManager.Instance.FindMenu<ViewAssociationDetail>()!.Page("AssocInfo").Find("Info")!;
        Assert.Equal(["2", "1"], front.Find("SeniorMember")!.Transform.Children.ToArray().Where(row => row.SceneObject.IsActive).Select(row => row.SceneObject.Find<Ginkgo.Text>("Name")!.PlainContent));
        Assert.Equal("40", front.Find<Ginkgo.Text>("OtherFunc/Contribute/Value")!.PlainContent);

        // A board asks about another one before the answer has come.
        AssociationManager.GetAssocMember(8);
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Member("1", 2, 50) } });
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Member("1", 2, 60, association: 8) } });
        Assert.Equal("50", front.Find<Ginkgo.Text>("OtherFunc/Contribute/Value")!.PlainContent);

        static AssociationMessage.MsgAssociationMember Member(string id, int post, long contribution, int association = 7) =>
            new() { AssociationId = association, PlayerId = id, PlayerName = id, PositionId = post, Contribution = contribution };
    });

    [Fact]
    public void A_companion_is_new_who_was_not_held_for_good() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Held = 11, Lent = 12, Silent = 13;
        Player = new();
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { Role(Held, -1), Role(Lent, 5000) } });
        await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(Silent, -1) });
        RoleManager.KnowAll();
        foreach (var role in (int[])[Held, Lent, Silent])
            await hear(new PlayerMessage.AddRoleResp_1105 { MsgRole = Role(role, -1) });
        Assert.Equal([false, true, false], new[] { Held, Lent, Silent }.Select(RoleManager.HasCome));

        static PlayerMessage.MsgRole Role(int id, long time) => new() { Id = id, LastTime = time };
    });

    [Fact]
    public void Roles_lists_tell_alone_which_emoji_and_phrases_are_unlocked_and_a_woman_without_a_voice_has_some() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Companion = 11, Free = 111, Unlocked = 112, ForGold = 117;
        Player = new() { CreateRoleId = Woman };
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, UnlockHotLanguage = { Unlocked } }, new PlayerMessage.MsgRole { Id = Companion, LastTime = -1 } } });
        await hear(new PlayerMessage.UnlockEmojiResp_1106 { RoleId = Companion, UnlockEmoji = { 5 } });
        Assert.Equal([5], RoleManager.UnlockedEmoji);
        ScreenManager.Instance.CreateMenu(UIPath.UI_FastSayEditor);
        await Task.Yield();
        await Task.Yield();
        var rows = Ginkgo.Scene.Current.Find("UIFastSayEditor(Clone)/RoleFastSay/Viewport/Content")!;
        Assert.Equal([Unlocked, ForGold, Free], rows.Transform.Children.ToArray().Where(row => row.SceneObject.IsActive).Select(row => int.Parse(row.Name)).Take(3));
    });

    /// <summary>The store has its own names for goods; what the player's tables lack is called as the server says.</summary>
    [Fact]
    public void What_only_the_server_knows_can_be_bought() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Unknown = 9999, Known = 2, Dish = 13;
        Player = new() { Id = "1" };
        var host = new Listener();
        Main.Host = host;
        await hear(new ShopMessage.GetLimitedGiftsResp_3008 { Gift = { Pack(Unknown, PackKit.OfDay), Pack(Known, PackKit.OfDay), Pack(Dish, PackKit.OnTray) } });
        await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = 5, CzShopItem = { new TablesMessage.GameGoodsDataNew { Id = Unknown, PId = "goods" } } });
        foreach (var pack in (int[])[Unknown, Known, Dish])
        {
            Cashier.OrderPack(pack);
            await hear(new ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004 { GiftsId = pack, Order = $"{pack}" });
        }
        Cashier.Order(Unknown);
        await hear(new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Unknown, Order = "last" });
        Main.Host = null;
        Assert.Equal(["9999", "2", "ginkgo.limited.13", "goods"], host.Heard.Where(request => $"{request["type"]}" == "Pay").Select(request => $"{request["itemId"]}"));

        static ShopMessage.MsgLimitedGift Pack(int id, int kind) => new() { Id = id, Data = new() { PId = $"{id}", LbType = kind } };
    });

    [Fact]
    public void A_free_dish_is_gone_when_its_number_is_used_up_and_the_whole_tray_has_none() => HeadlessGame.RunAtLogin(async hear =>
    {
        foreach (var (taken, waits) in new[] { (0, true), (1, false) })
        {
            await hear(new ShopMessage.GetLimitedGiftsResp_3008
            {
                Gift =
                {
                    new ShopMessage.MsgLimitedGift { Id = 12, Num = taken, Data = new() { LbType = PackKit.OnTray, Type = 1, BuyLimit = 1 } },
                    new ShopMessage.MsgLimitedGift { Id = 13, Data = new() { LbType = PackKit.OnTray, Type = 2, DcRmb = 4800 } },
                },
            });
            var page = AssetManage.Instance.LoadSceneObject("Act_SpecialGiftBag")!;
            await Task.Yield();
            Assert.Equal((waits, !waits), (page.Find("Free/FuncBtn/Free")!.IsActive, page.Find("Free/FuncBtn/Done")!.IsActive));
            Assert.True(page.Find("TopGift/ClickButton/Buy")!.IsActive);
            page.Destroy();
        }
    });

    /// <summary>A number that is 0 isn't written, and an empty record may be missing.</summary>
    [Fact]
    public void What_is_left_out_is_read_as_it_is_meant() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int OfMembers = 18;
        Player = new() { UseHeadBoxId = OfMembers, HeadBox = { new PlayerMessage.MsgHeadBox { HeadBoxId = OfMembers, EndTime = PlayerManager.Never } } };
        foreach (var (window, news, button, part, words) in new (string, IMessage, string, string, string)[]
        {
            (UIPath.UI_LifeTree, new PlayerMessage.GetLifeTreeResp_1501 { MsgLifeTree = new() }, "", "State/Level/Icon/Value", "1"),
            (UIPath.UI_FirstReCharge, new ActivityMessage.GetFristRechargeResp_10100(), "", "Ensure/Tips", "儲值"),
            (UIPath.UI_PersionSystem, new PlayerMessage.GetVipInfoResp_1571(), "Page/Detail/PlayerInfo/HeadImg", "ChangeHead/Window/Preview/Time/value", "30天"),
        })
        {
            ScreenManager.Instance.CreateMenu(window);
            await hear(news);
            var panel = Ginkgo.Scene.Current.Find($"{window}(Clone)/Panel")!;
            if (button != "")
                panel.Find<Ginkgo.Button>(button)!.Click();
            Assert.Equal((window, true, words), (window, panel.Find(part)!.IsShown, panel.Find<Ginkgo.Text>(part)!.PlainContent));
        }
    });

    [Fact]
    public void Emblems_begin_with_the_own_one_and_with_the_second_if_no_table_has_it() => HeadlessGame.RunAtLogin(async _ =>
    {
        foreach (var (emblem, isFirst) in new[] { (DataManager.Instance.AssociationIconTable.Keys.First(), true), (9999, false) })
        {
            var window = ScreenManager.Instance.CreateMenu<ViewAssociationModifIcon>(UIPath.UI_AssociationModifIcon)!;
            window.SetAssocData(new() { IconId = emblem });
            await Task.Yield();
            await Task.Yield();
            Assert.Equal(!isFirst, window.SceneObject.Find("Panel/Info/Emblem/Pre")!.IsActive);
        }
    });

    [Fact]
    public void What_a_pet_costs_that_has_learned_enough_is_the_servers_to_say() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        // Another test may have left a game.
        (FightNotify.isInGame, FightNotify.matchStatus) = (false, MatchStatus.None);
        var level = DataManager.Instance.PetLevelTable[3][5];
        ScreenManager.Instance.CreateMenu(UIPath.UI_Pet);
        foreach (var (experience, isSent) in new[] { (level.exp - 1, false), (level.exp, true) })
        {
            await hear(new PetMessage.GetPetListResp_8101 { MsgPets = { new PetMessage.MsgPet { Id = 1, TId = DataManager.Instance.PetTable.Keys.First(), Quality = 3, Level = 5, Exp = experience } } });
            Assert.Equal(isSent, (await HeadlessGame.Sent(8102, async () =>
            {
                Ginkgo.Scene.Current.Find($"{UIPath.UI_Pet}(Clone)")!.Find<Ginkgo.Button>("Panel/RolePanel/FuncBtn")!.Click();
                await Task.Yield();
                await Task.Yield();
            })).Count > 0);
        }
    });

    [Fact]
    public void The_two_packs_of_a_festival_are_bought_when_its_own_answer_says_so() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var (first, second) = (DataManager.Instance.GoodsTable.Keys.First(), DataManager.Instance.GoodsTable.Keys.Last());
        await hear(new ActivityMessage.lglbInfoResp_10823 { ActTypeId = 1, GotIds = { first }, ConfigData = { new TablesMessage.ConfigLglbData { LbId = first, Lb2Id = second } } });
        var page = AssetManage.Instance.LoadSceneObject("Act_TwoGift")!;
        page.GetComponent<Game.Hall.ActivityBase>()!.ActTypeId = 1;
        await Task.Yield();
        Assert.Equal((true, false), (page.Find("BuyPanel/Libao1/GetBtn/Done")!.IsActive, page.Find("BuyPanel/Libao2/GetBtn/Done")!.IsActive));
        await hear(new ActivityMessage.lglbInfoResp_10823 { ActTypeId = 1, ConfigData = { new TablesMessage.ConfigLglbData { LbId = first } } });
        Assert.Equal((true, false), (page.Find("BuyPanel/Libao1")!.IsActive, page.Find("BuyPanel/Libao2")!.IsActive));
    });

    [Fact]
    public void A_row_of_the_road_without_a_price_is_not_for_sale_and_past_the_last_level_all_are_reached() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Bought = 2, NotForSale = 3;
        Player = new();
        await hear(new ActivityMessage.giveActItemResp_10815
        {
            ActTypeId = 1, CurLv = 9, ConfigAwardData = { Reward(1), Reward(2) },
            ConfigAwardTypeData = { new TablesMessage.ConfigGiveActItemAwardTypeData { ActTypeId = 1, TypeId = Bought, Jewel = 5 }, new TablesMessage.ConfigGiveActItemAwardTypeData { ActTypeId = 1, TypeId = NotForSale } },
        });
        var page = AssetManage.Instance.LoadSceneObject("Act_GiveActItem")!;
        page.GetComponent<Game.Hall.ActivityBase>()!.ActTypeId = 1;
        await Task.Yield();
        Assert.Equal((true, false), (page.Find($"Panel/FinchAward/CurRank/{Bought}/BuyBg")!.IsActive, page.Find($"Panel/FinchAward/CurRank/{NotForSale}/BuyBg")!.IsActive));
        Assert.Equal("等級2", page.Find<Ginkgo.Text>("Panel/SubmitPanel/Text")!.PlainContent);
        Assert.False(page.Find("Panel/FinchAward/Scroll View/Viewport/Content/2/1")!.IsActive);

        static TablesMessage.ConfigGiveActItemAwardData Reward(int level) => new() { Id = level, ActTypeId = 1, TypeId = 1, Level = level, NeedNum = 2 };
    });

    [Fact]
    public void The_tab_of_clothes_shows_all_that_was_told_for_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The coupon turns the first of them into the second, which everybody can buy here.
        const int Coupon = 10365, Dear = 901, Cheap = 911;
        Player = new();
        await hear(new ItemMessage.ItemDataUpdateResp_4500 { MsgItemData = { new ItemMessage.MsgItemData { ItemId = Coupon, ItemNum = 1 } } });
        await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = (int)MarketLableType.DressUp, CzShopItem = { Pack("late", Cheap), Pack("early", Dear) } });
        ViewStoreSystem.OpenPage((int)MarketLableType.DressUp);
        await Task.Yield();
        await Task.Yield();
        var cards = ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find("Panel/Pages/DressUp/Viewport/Content")!;
        Assert.Equal(["early", "late"], cards.Transform.Children.ToArray().Select(card => card.Name).Where(name => name is "early" or "late"));

        static TablesMessage.GameGoodsDataNew Pack(string name, int id) => new() { Id = id, PId = name, Index = id, IsShow = 1, PageId = (int)MarketLableType.Gifts };
    });

    /// <summary>A server may leave out the game's id and who has won it, and tell of three or four equal cards only which one it is. Games of our own have another number as their type.</summary>
    [Fact]
    public void A_past_game_shows_its_groups_however_they_are_told() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        ViewPaiJuDetail.Open(new() { PaiJuId = "game" });
        await Task.Yield();
        await hear(new PlayerMessage.GetPaiJuAllInfoResp_1402
        {
            MsgPaiJuAllData = new()
            {
                PlayType = 1,
                MsgPaiJuPlayerAllInfo =
                {
                    new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "2", MJ = { 9 } },
                    new PlayerMessage.MsgPaiJuPlayerAllInfo { PlayerId = "1", MsgPaiGroupInfo = { Group(1, 5), Group(2, 5), Group(3, 0, 3, 17, 5, 6, 7), Group(4, 0, 3, 16, 29), Group(21, 0) } },
                },
            },
        });
        var groups = ScreenManager.Instance.FindMenu<ViewPaiJuDetail>()!.SceneObject.Find("Panel/PaiJuInfo/PaiXing")!.Transform.Children.ToArray().Where(group => group.SceneObject.IsActive);
        Assert.Equal(["三條 3", "鐵支 4", "順子 5", "三條 3"], groups.Select(group => $"{group.SceneObject.Find<Ginkgo.Text>("Kind")!.PlainContent} {group.Find("Cards")!.Children.ToArray().Count(card => card.SceneObject.IsActive)}"));

        static PlayerMessage.MsgPaiGroupInfo Group(int type, int card, params int[] cards) => new() { Type = type, Var = card, Vars = { cards } };
    });

    [Fact]
    public void Whoever_has_lost_in_the_war_reads_what_and_nobody_on_a_board_has_less_than_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        await HeadlessGame.Until(() => NetControl.IsConnect);
        var board = ScreenManager.Instance.CreateMenu<ViewUnionWar>(UIPath.UI_UnionWar)!.SceneObject.Find("Panel/Board")!;
        await Task.Yield();
        await hear(new RankingMessage.GetRankingsResp_4301 { Var = -1200, MsgRankingEntry = { new RankingMessage.MsgRankingEntry { PlayerId = "2", Var = -300 } } });
        Assert.Equal(("-1200", "0"), (ValueIn("Self"), ValueIn("List/Viewport/Content/cell_1")));

        string ValueIn(string row) => board.Find<Ginkgo.Text>($"{row}/Value")!.PlainContent;
    });

    [Fact]
    public void The_boss_is_who_the_tables_say() => HeadlessGame.RunAtLogin(hear =>
    {
        Player = new() { Id = "1" };
        var room = new PlayerIntoRoomMessage.PlayerIntoRoomResp
        {
            MyMsgPlayerInfo = new() { PlayerId = "1" }, OtherMsgPlayerInfo = { new MsgDataMessage.MsgPlayerInfo { PlayerId = "boss", CreateRoleId = Woman } }, RoomInfo = new() { MsgPaiJuInfo = new() },
        };
        LocalPlayerData.Set(LocalPlayerData.Entry, new GameEngineMessage.EngineIntoGameResp_100002 { PlayType = (int)PlayType.BossFight, MsgDataPlayerIntoRoom = room.ToByteString() });
        var scene = new Ginkgo.SceneObject("Fight");
        var boss = scene.AddComponent<FightManager>().localPlayerInfo!.OtherMsgPlayerInfo[0];
        Assert.Equal(("茂伯", 11), (boss.PlayerName, boss.MsgRoleInfo.Id));
        scene.DestroyNow();
        return Task.CompletedTask;
    });

    /// <summary>Servers list all modes, and say of each when it is open.</summary>
    [Fact]
    public void A_mode_that_opens_tomorrow_has_its_base_score_is_closed_and_keeps_nobody_from_a_game_that_runs() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var evening = new PlayerMessage.MsgLimitGameData { PlayType = (int)PlayType.BossFight, StartTime = Now + Day, GameStar = Now + Day, GameEnd = Now + 2 * Day, EndTime = Now + 2 * Day, EndPoints = 500 };
        var window = ScreenManager.Instance.CreateMenu<ViewBossFight>(UIPath.UI_BossFight)!;
        await Task.Yield();
        await hear(new PlayerMessage.GetLimitGameResp_1514 { GameData = { evening } });
        Assert.Equal(500, FightKit.GetEndPoint(PlayType.BossFight));
        Assert.False(window.SceneObject.Find("Panel/Limit")!.IsActive);
        // The event may end before the hours of its table do.
        await hear(new PlayerMessage.GetLimitGameResp_1514 { GameData = { new PlayerMessage.MsgLimitGameData(evening) { StartTime = Now - Day, GameStar = Now - Day, EndTime = Now - 1 } } });
        await HeadlessGame.Until(() => window.SceneObject.Find("Panel/OverTime")!.IsActive);

        // Whoever has a game goes on with that one.
        var asked = await HeadlessGame.Sent(1002, () => hear(new PlayerMessage.CheckIntoGameResp_1016 { Result = 1, PlayType = (int)PlayType.Gold }));
        Assert.Equal((int)PlayType.Gold, PlayerMessage.StartMatchingReq_1002.Parser.ParseFrom(Assert.Single(asked).Payload.Span).PlayType);
        // With a search the lobby goes on.
        Assert.Empty(await HeadlessGame.Sent(1002, () => hear(new PlayerMessage.CheckIntoGameResp_1016 { Result = 1, State = Whereabouts.Searching, PlayType = (int)PlayType.Gold })));
    });

    [Fact]
    public void A_team_lasts_as_long_as_the_own_record_names_it_and_only_a_new_mode_is_told() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", NewRoomInviteId = 7 };
        await hear(new PlayerMessage.ReplyInviteMatchingResp_1015 { ReplyResult = 1, PlayType = (int)PlayType.FriendFight, PlayerId = "1", BeInvitedPlayerId = "2" });
        var told = await HeadlessGame.Sent(1594, () =>
        {
            foreach (var mode in (PlayType[])[PlayType.FriendFight, PlayType.UnionWar, PlayType.UnionWar, PlayType.FriendFight])
                PlayerManager.OnChangeInvitePlayTypeReq_1594(mode);
            return Task.CompletedTask;
        });
        Assert.Equal([PlayType.UnionWar, PlayType.FriendFight], told.Select(frame => (PlayType)PlayerMessage.ChangeInvitePlayTypeReq_1594.Parser.ParseFrom(frame.Payload.Span).PlayType));

        await hear(new PlayerMessage.InviteInfoResp_1590 { State = 3 });
        Assert.Equal("2", PlayerManager.PartnerId);
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001 { Type = { PlayerMessage.MsgPlayer.NewRoomInviteIdFieldNumber }, MsgPlayer = new() });
        Assert.False(PlayerManager.HasPartner);
    });

    [Fact]
    public void Jewels_that_come_or_go_ask_what_spending_brings_though_no_such_activity_was_known() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        Assert.Single(await HeadlessGame.Sent(10701, () => hear(new PlayerMessage.PlayerDataUpdateResp_1001 { Type = { PlayerMessage.MsgPlayer.JewelFieldNumber }, MsgPlayer = new() { Jewel = 5 } })));
    });

    [Fact]
    public void A_free_gift_without_a_limit_comes_once_and_a_box_can_be_opened_though_the_bag_hears_of_it_later() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Gift = 9999;
        Player = new();
        await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = 5, CzShopItem = { new TablesMessage.GameGoodsDataNew { Id = Gift, PageId = 5, IsShow = 1, FreeGift = 1 } } });
        Assert.True(StoreManager.IsHasFreeGift());
        await hear(new ShopMessage.GetGoodsDataResp_3010 { MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Gift, BuyNum = 1 } } });
        Assert.False(StoreManager.IsHasFreeGift());

        var box = DataManager.Instance.ItemTable.Keys.Select(id => ItemKit.TranslateItemData(Reward.Item(id))).OfType<GameItemData>().First(ViewBoxItemData.OpensAtOnce);
        var window = PWTool.ShowAwards([box])!.SceneObject;
        await Task.Yield();
        Assert.False(window.Find("Panel/Open")!.IsActive);
        await hear(new ItemMessage.ItemDataUpdateResp_4500 { MsgItemData = { new ItemMessage.MsgItemData { ItemId = box.m_Id, ItemNum = 1 } } });
        Assert.True(window.Find("Panel/Open")!.IsActive);
    });

    /// <summary>A server answers, and tells little else.</summary>
    [Fact]
    public void What_a_change_brings_with_it_is_asked_for() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", CreateRoleId = 1 };
        await hear(new ActivityMessage.GetLoopRechargeRewardResp_10801 { RewardIds = { DataManager.Instance.LoopRechargeRewardTable.Keys.Skip(1) } });
        ViewGameActivitys.OpenAlone(ActivityType.TimeLimitGift);
        foreach (var (news, request) in new (IMessage, int)[]
        {
            (new PlayerMessage.PlayerDataUpdateResp_1001 { Type = { PlayerMessage.MsgPlayer.CreateRoleIdFieldNumber }, MsgPlayer = new() { CreateRoleId = Woman } }, 1004),
            (new ActivityMessage.ReceiveLoopRechargeRewardResp_10802 { RewardId = DataManager.Instance.LoopRechargeRewardTable.Keys.First() }, 10801),
            (new ShopMessage.GetLimitedGiftsResp_3008(), 1004),
        })
            Assert.NotEmpty(await HeadlessGame.Sent(request, () => hear(news)));
    });

    [Fact]
    public void Whoever_turns_to_a_membership_or_leaves_the_activities_gets_the_latest_news_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        const string Window = "UIGameActivitys(Clone)", Tabs = $"{Window}/Pages/UIVIPPrivilege_1/Panel/Lables";
        Player = new() { Id = "1" };
        ViewGameActivitys.OpenAlone(ActivityType.VipJieMian);
        await hear(new ActivityMessage.actResp_10000());
        await hear(new PlayerMessage.GetSpVipInfoResp_1572 { IsShow = 1 });
        foreach (var (button, request) in new[] { ($"{Tabs}/SUPER", 1572), ($"{Tabs}/COMMON", 1571), ($"{Window}/BackButton", 10000) })
        {
            Assert.Single(await HeadlessGame.Sent(request, async () =>
            {
                Ginkgo.Scene.Current.Find(button)!.GetComponent<Ginkgo.Button>()!.Click();
                await hear(new PlayerMessage.GetVipInfoResp_1571());
            }));
        }
    });

    [Fact]
    public void An_empty_share_of_a_packet_shows_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        foreach (var (id, isShown) in new[] { (0, false), (1, true) })
        {
            await hear(new ChatMessage.ReceiveGoodsChatContentResp_4103 { GoodsContent = { new CommonMessage.MsgDropInfo { Type = 1, Id = id, Num = id } } });
            Assert.Equal(isShown, ScreenManager.Instance.FindMenu<ViewAddItem>() != null);
        }
    });

    [Fact]
    public void What_fails_before_a_login_is_not_told_as_the_next_players_fault() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        Ginkgo.Log.Exception(new InvalidOperationException("Nobody is logged in."));
        await Task.Yield();
        await Task.Yield();
        Assert.Empty(await HeadlessGame.Sent(1301, () => hear(new ClientMessage.HeartbeatConnectResp_0 { ServerTime = Now })));
    });

    /// <summary>A history takes the place of all words, and may hold none that were said alone.</summary>
    [Fact]
    public void An_open_talk_is_asked_for_again_with_each_history() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        ViewChat.OnClickPlayerToPrivateByFriendView("2", "陳伯", 1, isOnline: true, "", 0);
        await Task.Yield();
        await Task.Yield();
        for (var time = 0; time < 2; time++)
            Assert.Single(await HeadlessGame.Sent(4150, () => hear(new ChatMessage.GetHistoryChatContentsResp_4102())));
    });

    [Fact]
    public void A_machine_without_a_time_has_free_draws_and_calls_nobody() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Common = 2;
        foreach (var (time, calls) in new[] { (0, true), (-1, false) })
        {
            await hear(new ActivityMessage.GetTwistedEggDataResp_10001 { MsgTwistedEgg = { new ActivityMessage.MsgTwistedEgg { Id = Common, FreeTimeInterval = time } } });
            Assert.Equal((true, calls, calls), (EggManager.IsFree(Common), EggManager.HasRoleFree, Mark.Shows("GuestBook")));
        }
    });

    /// <summary>A server may list something for a while after its end, so that players take what is theirs.</summary>
    [Fact]
    public void What_is_over_and_still_listed_says_so_and_gives_what_is_left() => HeadlessGame.RunAtLogin(async hear =>
    {
        var (begin, end) = (Now - 2 * Day, Now - Day);
        Player = new();
        await hear(new ActivityMessage.actResp_10000 { ActData = { Listed(ActivityType.GiveActItem), Listed(ActivityType.Fukubukuro) } });
        await hear(new ActivityMessage.giveActItemResp_10815
        {
            ActTypeId = 1, StartTime = begin, EndTime = end, CurLv = 1, ConfigAwardData = { new TablesMessage.ConfigGiveActItemAwardData { Id = 1, TypeId = 1, Level = 1 } },
        });
        var road = await Open("Act_GiveActItem");
        Assert.True(road.Find<Ginkgo.Button>("Panel/FinchAward/Btns/GetBtn")!.Interactable);
        var rows = road.Find("Panel/FinchAward/CurRank")!;
        Assert.Equal(("免費", false), (rows.Find<Ginkgo.Text>("1/State")!.PlainContent, rows.Find("2")!.IsActive));

        var bag = DataManager.Instance.ActSignInGiftTable.Values.First(row => row.actTypeId == 1).id;
        await hear(new ActivityMessage.redSignInGiftResp_10818 { ActTypeId = 1, StartTime = begin, EndTime = end, CanGetIds = { bag } });
        var bags = await Open("Act_Fukubukuro");
        foreach (var page in new[] { road, bags })
            Assert.EndsWith("（活動已結束）", page.Find<Ginkgo.Text>("Head/Time/Text")!.PlainContent);

        // What is in a bag is the server's to say.
        bags.Find<Ginkgo.Button>($"GiftBags/{bag}/available/Open")!.Click();
        await hear(new ActivityMessage.redSignInGiftResp_10818 { ReqType = 1, ActTypeId = 1, GotIds = { bag }, Items = { new SubGoodsMessage.ItemMsgData { Type = ItemType.DATA_JSON_TYPE_JEWEL, Num = 4321 } } });
        Assert.Equal("x4321", Ginkgo.Scene.Current.Find("UIAddItem(Clone)/Panel/Scroll View/Viewport/Content/Only(Clone)/num")?.GetComponent<Ginkgo.Text>()?.PlainContent);

        ActivityMessage.ActData Listed(ActivityType kind) => new() { ActType = (int)kind, ActTypeId = 1, TimeType = 1, StartTime = begin, EndTime = end };
    });

    [Fact]
    public void Times_that_are_over_or_have_no_beginning_are_read_as_they_are_meant() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var days = DataManager.Instance.LoginRewardTable.Values.First().day;
        foreach (var (end, calls) in new[] { (Now + Day, true), (Now - Day, false) })
        {
            await hear(new ActivityMessage.GetLoginRewardResp_10601 { Day = days, EndTime = end });
            Assert.Equal(calls, ActivityKind.Of(ActivityType.ActionFuliOnLine)!.HasGift(1));
        }

        await hear(new ActivityMessage.GetCumulativeConsumptionRewardResp_10701 { TotalConsumption = 7, EndTime = Now + Day });
        Assert.StartsWith("7/", (await Open("Act_XiaoFeiHaoLi")).Find<Ginkgo.Text>("Start/Value")!.PlainContent);

        var menu = AssetManage.Instance.LoadSceneObject("UILobbyMenu")!;
        foreach (var (start, end, isSeen) in new[] { (Now - Day, Now + Day, true), (Now + Day, Now + 2 * Day, true), (Now - 2 * Day, Now - Day, false) })
        {
            await hear(new ActivityMessage.getShowInfoResp_10806 { StartTime = start, EndTime = end });
            Assert.Equal(isSeen, menu.GetComponentBelow<VoteMenuCard>()!.SceneObject.Find("Time")!.IsActive);
        }
    });

    /// <summary>A card may have been bought at any hour.</summary>
    [Fact]
    public void A_card_pays_once_on_each_date()
    {
        foreach (var (last, isTaken) in new[] { (0, false), (Now, true), (ServerTimeManager.Midnight - Day - 1, false) })
            Assert.Equal(isTaken, ActivityManager.IsGetToday(new ActivityMessage.MsgDailyGift { EndTime = Now + 9 * Day + Day / 24, LastReceiveTime = last }, out _));
        // It ends tomorrow at an early hour, and brings something until then.
        ActivityManager.IsGetToday(new ActivityMessage.MsgDailyGift { EndTime = ServerTimeManager.Midnight + 1, LastReceiveTime = Now }, out var days);
        Assert.Equal(1, days);
    }

    [Fact]
    public void Only_the_whole_form_of_an_id_makes_a_companion() =>
        Assert.Equal(["C00000012"], new[] { "C00000012", "C12", "Charlie", "C00000012a", "10000012" }.Where(Companions.IsOne));

    const long Day = 24 * 60 * 60 * 1000;

    static long Now => ServerTimeManager.GetServerUnixTime();

    static async Task<Ginkgo.SceneObject> Open(string template)
    {
        var page = AssetManage.Instance.LoadSceneObject(template)!;
        page.GetComponent<ActivityBase>()!.ActTypeId = 1;
        await Task.Yield();
        return page;
    }
}
