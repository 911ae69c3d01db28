/*
 * Plays through windows by their own buttons and labels, with tables changed by Exchange and
 * answers given through hear, and reads the result from the scene or from LocalPlayerData.player.
 * Tests of the dressing room set the player and swap tables first, then call OpenDressingRoom,
 * which returns when ViewFabriMenu is there. The tour tests also depend on the stage that
 * Preferences.Player keeps. The price of a garment is computed from a single row, so that test
 * runs without the game.
 */
using Game;
using Game.Data;
using Game.General;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>The dressing room, the tea counter and the newcomers' tour beside other servers and tables.</summary>
public sealed class OtherRoomsTests
{
    static DataManager Tables => DataManager.Instance;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>
    /// Gold goes before the thing, and the thing before jewels. With 20 jewels and thing 7 the
    /// price is 3 of the thing; jewels are asked only when gold and thing are both 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 7, ItemType.DATA_JSON_TYPE_ITEM, 3)]
    [InlineData(0, 20, 7, ItemType.DATA_JSON_TYPE_ITEM, 3)]
    [InlineData(500, 0, 7, ItemType.DATA_JSON_TYPE_MONEY, 500)]
    [InlineData(0, 20, 0, ItemType.DATA_JSON_TYPE_JEWEL, 20)]
    public void A_garment_costs_what_its_row_says(int gold, int jewels, int thing, int type, int amount)
    {
        // itemNum is 3 in every case, also where no thing is asked for, so an amount of 500 or 20
        // shows that it wasn't taken from there.
        var row = new RoleClothingData { isValid = 1, showWay = 1, money = gold, jewel = jewels, itemId = thing, itemNum = 3 };
        Assert.Equal((type, amount, true), (row.Price.Type, (int)row.Price.Num, row.IsForSale));
    }

    [Fact]
    public void Saved_furniture_is_saved_though_answers_tell_nothing_of_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Two pieces of the same type are needed, so that the second one takes the place of the
        // first.
        var tables = Tables.RoleFurnitureTable.Values.Where(row => row.type == 1).ToList();
        var (before, after) = (tables[0].id, tables[1].id);
        // Both pieces are owned but only the first is in use, and FurnitureModel holds something
        // that saving has to replace.
        LocalPlayerData.player = new()
        {
            Id = "1",
            CreateRoleId = Woman,
            FurnitureOwned = { before, after },
            FurnitureUsed = { before },
            FurnitureModel = "{\"5\":{}}",
        };

        await OpenDressingRoom(hear);
        var room = ViewFabriMain.Instance!;
        // A room that was just opened must count as unchanged; otherwise the question below would
        // prove nothing.
        Assert.False(room.HasChanges);
        room.ModifyFurnitureData(new(after, 1));
        // With an unsaved change the button must ask first and not simply leave.
        ScreenManager.Instance.FindMenu<ViewFabriMenu>()!.SceneObject.Find<Button>("BackBtn")!.Click();
        await Task.Yield();
        // The question may hang under any root of the scene, so all texts are searched.
        var texts = Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<Text>());
        Assert.Contains(texts, text => text.PlainContent == "有改動還沒有儲存，是否返回？");

        room.Saving.OnSave();
        // Both answers are empty, so the player's record can only be brought up to date from what
        // the room itself has saved.
        await hear(new PlayerMessage.UseFurnitureResp_1518());
        await hear(new PlayerMessage.UpdateFurnitureResp_1552());
        // Single also proves that the earlier piece is no longer in use, and didn't just get
        // company.
        Assert.Equal((false, after, ""), (room.HasChanges, Player.FurnitureUsed.Single(), Player.FurnitureModel));
    });

    [Fact]
    public void The_seal_of_a_membership_pales_when_it_ends() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1", CreateRoleId = Woman };
        // The membership is known before the room opens; its end is told while the room is open.
        await hear(new PlayerMessage.GetVipInfoResp_1571 { IsVip = 1 });
        await OpenDressingRoom(hear);
        var seal = ScreenManager.Instance.FindMenu<ViewFabriMenu>()!.SceneObject.Find<Image>("VipBtn/SkeletonImage (icon)")!;
        Assert.Equal(AssetManage.Instance.GetMaterrial("SkeletonImageDefault_vip"), seal.Material);
        // IsVip is left out here and so reads as 0. The seal found before is checked again, which
        // means that the open window has to change it in place.
        await hear(new PlayerMessage.GetVipInfoResp_1571());
        Assert.Equal(AssetManage.Instance.GetMaterrial("DefaultGray"), seal.Material);
    });

    [Fact]
    public void Furniture_that_was_lent_twice_is_there_as_long_as_the_longer_loan() => HeadlessGame.RunAtLogin(async hear =>
    {
        var piece = Tables.RoleFurnitureTable.Values.First(row => row is { type: 1, showWay: not 0 }).id;
        // Server time is in milliseconds. A day and a half leaves twelve hours to spare, so the
        // text still begins with one whole day however long the test takes.
        var end = ServerTimeManager.GetServerUnixTime() + (long)TimeSpan.FromDays(1.5).TotalMilliseconds;
        // The same piece is lent twice: one loan ended at time 1, long ago, and the other runs on.
        // The ended one comes first, so taking the first entry that fits would give the wrong
        // time.
        LocalPlayerData.player = new()
        {
            Id = "1",
            CreateRoleId = Woman,
            FurnitureOwned = { piece },
            Furnitures = { new[] { 1, end }.Select(time => new PlayerMessage.MsgFurniture { Id = piece, LastTime = time }) },
        };
        await OpenDressingRoom(hear);
        var menu = ScreenManager.Instance.FindMenu<ViewFabriMenu>()!;
        menu.SetInitMenu(MenuType.MahjongData);
        await Task.Yield();
        var time = menu.SceneObject.Find<Text>("ItemPanel/MahJongPanel/Page/Viewport/Content/cell_1/Time/Text")!;
        Assert.StartsWith("1天", time.PlainContent);
    });

    [Fact]
    public void Who_comes_back_to_the_wardrobe_finds_it_as_it_was() => HeadlessGame.RunAtLogin(async hear =>
    {
        const string Coats = "2", Shirts = "1";
        const int Far = 12;
        // The ids 9000 to 9059 alternate between type 1 and type 2, which gives each label 30 more
        // garments, enough to scroll.
        var more = Enumerable.Range(9000, 60).Select(id => (id, new RoleClothingData { id = id, showWay = 1, type = 1 + id % 2 }));
        using var clothes = new Exchange<RoleClothingData>(Tables.RoleClothesTable,
            [.. Tables.RoleClothesTable.Select(row => (row.Key, row.Value)), .. more]);
        LocalPlayerData.player = new() { Id = "1", CreateRoleId = Woman };
        await OpenDressingRoom(hear);
        var menu = ScreenManager.Instance.FindMenu<ViewFabriMenu>()!;
        // One list serves both labels, so its place has to be kept for each label apart.
        var list = menu.SceneObject.Find<UIScrollControl>("ItemPanel/FeaturesPanel/Page")!;
        var labels = menu.SceneObject.Find<Tabs>("ItemPanel/FeaturesPanel/Lable")!;

        labels.Choose(Coats);
        list.MoveToIndex(Far);
        // Makes sure that the list has really moved, since the later checks only ask whether the
        // first entry is out of view.
        Assert.False(list.IsInView(0));
        labels.Choose(Shirts);
        // Shirts were never scrolled and begin at the top, though the same list was far down a
        // moment ago.
        Assert.True(list.IsInView(0));
        labels.Choose(Coats);
        Assert.False(list.IsInView(0));
        // Leaving for the shop and coming back must keep label and place together: on Shirts the
        // first entry would be in view.
        menu.SetInitMenu(MenuType.ClothesShop);
        menu.SetInitMenu(MenuType.ClothesPress);
        Assert.False(list.IsInView(0));
    });

    /// <summary>
    /// The shop has the coat that the figure wears, a dear one,
    /// and one that takes the last jewels of somebody without gold.
    /// </summary>
    [Fact]
    public void Shop_and_presents_show_what_is_worn_and_what_can_be_paid() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Worn = 9001, Coat = 2;
        var rate = Tables.PlayerCommonData.exchangeRate;
        var free = Tables.RoleClothesTable.Values.Where(row => row.IsFree).ToList();
        // The exchange rate turns gold into jewels. With 5 jewels and no gold the prices come to
        // one jewel, exactly five, and one gold more than five can pay, so only the last is too
        // dear.
        var coats = new[] { rate, 5 * rate, 5 * rate + 1 }.Select((gold, place) => new RoleClothingData
        {
            id = Worn + place,
            isValid = 1,
            showWay = 1,
            type = Coat,
            mountpoint = (int)EquipType.Coat,
            money = gold,
            model = free[0].model,
        });
        // The free clothes stay so that the figure has something to wear; apart from them the shop
        // has just the three coats.
        using var clothes = new Exchange<RoleClothingData>(Tables.RoleClothesTable, free.Concat(coats).Select(row => (row.id, row)));
        LocalPlayerData.player = new() { Id = "1", CreateRoleId = Woman, ClothingId = { Worn }, Jewel = 5 };
        await OpenDressingRoom(hear);
        // Owning the coat isn't enough for a tick, so the figure is made to wear it.
        ViewFabriMain.Instance!.ModifyClothData(Coat, Worn);
        var menu = ScreenManager.Instance.FindMenu<ViewFabriMenu>()!;
        menu.SetInitMenu(MenuType.ClothesShop);
        var shop = menu.SceneObject.Find("ItemPanel/FabriShopPanel")!;
        shop.Find<Tabs>("Lable")!.Choose($"{Coat}");
        // The cards are fetched once and used for all the clicks, so a click has to change them in
        // place. The worn coat, 9001, stands last here.
        var cards = Cards(shop, "Page");
        Assert.Equal([false, false, true], cards.Select(IsTicked));
        cards[0].GetComponent<Button>()!.Click();
        Assert.Equal([true, false, false], cards.Select(IsTicked));
        // A second click on the same card takes the tried coat off again, and the tick goes back
        // to the worn one.
        cards[0].GetComponent<Button>()!.Click();
        Assert.Equal([false, false, true], cards.Select(IsTicked));
        // Clicking the worn coat takes that off too, and then no card is ticked.
        cards[2].GetComponent<Button>()!.Click();
        Assert.Equal([false, false, false], cards.Select(IsTicked));
        // The first card costs exactly five jewels and can be paid; the second is one gold dearer
        // and is red.
        Assert.Equal([false, true], cards[..2].Select(IsRed));
        cards[1].GetComponent<Button>()!.Click();
        Assert.True(IsRed(shop.Find("RightPanel/Detail/Cost")!));

        var presents = ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!;
        presents.ShowWishListPanel();
        presents.SceneObject.Find<Tabs>("WishListPanel/Label")!.Choose("Girl");
        // Presents are judged by the same purse, and here the dear coat comes last.
        Assert.Equal([false, false, true], Cards(presents.SceneObject, "WishListPanel/Page/Boy/Middle/ScrollView").Select(IsRed));
        presents.Close();
        // The window is closed and opened anew for the player's own wishes, where two cards appear
        // and no price is red.
        var wishes = ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!;
        wishes.ShowMyWish(1);
        Assert.Equal([false, false], Cards(wishes.SceneObject, "WishPanel/Panel/ScrollView").Select(IsRed));

        var friends = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!;
        // The part with the player's card joins the friends window later, so it is waited for
        // before use.
        await HeadlessGame.Until(() => friends.GetComponent<ViewFriendInfo>() != null);
        var card = friends.GetComponent<ViewFriendInfo>()!;
        card.ShowPlayerInfo("2");
        // Pos counts from 1 while the places under Root count from 0: coat 9002 with Pos 1 is
        // found at 0, and 9003 with Pos 2 at 1.
        await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010
        {
            MsgOhterPlayer = new()
            {
                Id = "2",
                WishData = { new[] { 1, 2 }.Select(place => new PlayerMessage.MsgWishData { Pos = place, ClothingId = Worn + place }) },
            },
        });
        card.SceneObject.Find<Tabs>("Panel/Label")!.Choose("Wish");
        Assert.Equal([false, true],
            new[] { "0", "1" }.Select(place => IsRed(card.SceneObject.Find($"Panel/Page/Wish/Root/{place}/Info")!)));

        // Cells that aren't active are left out, so the length of the result is the number of
        // cards that can be seen.
        static SceneObject[] Cards(SceneObject page, string list) =>
            [.. page.Find($"{list}/Viewport/Content")!.Transform.Children.ToArray()
                .Select(child => child.SceneObject).Where(child => child.IsActive)];

        static bool IsTicked(SceneObject card) => card.Find("Select")!.IsActive;

        static bool IsRed(SceneObject card) => card.Find<Text>("Price/Number")!.HasGivenColor;
    });

    /// <summary>A level that earns nothing and holds nothing, some that are left out, and steps that take no things.</summary>
    [Fact]
    public void The_tea_counter_goes_by_its_table() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var thing = $$"""[{"id":{{Tables.ItemTable.Keys.First()}},"num":2}]""";
        // Levels 2 and 4 have no row, and level 1 has neither income nor a limit for its gold.
        using var levels = new Exchange<GoldShopData>(Tables.goldShopTable, new GoldShopData[]
        {
            new() { level = 1 },
            new() { level = 3, items = thing, income = 1, shopGoldMax = 50 },
            new() { level = 5, income = 2, shopGoldMax = 90 },
        }.Select(row => (row.level, row)));
        ScreenManager.Instance.CreateMenu(UIPath.UI_LifeTree);
        // Level 3 has its own row and shows its thing. Level 1 has a row without things. Level 9
        // lies beyond the last row, so it is shown as 5 and as the highest level.
        foreach (var (level, shown, hasThing) in new[] { (3, "3", true), (1, "1", false), (9, "5", false) })
        {
            await hear(new EmployeeMessage.GoldShopInfoResp_7019 { Level = level });
            await hear(new EmployeeMessage.GoldShopResp_7018 { GoldNum = 20 });
            var panel = Scene.Current.Find($"{UIPath.UI_LifeTree}(Clone)/Panel")!;
            Assert.Equal(shown, panel.Find<Text>("Panel2/State/Level/Value")!.PlainContent);
            Assert.Equal(level == 9 ? "已滿級" : "升級", panel.Find<Text>("Panel2/State/UpGrade/Text")!.PlainContent);
            Assert.Equal(hasThing, panel.Find("UpgradePanel2/Window/Expend/Cell")!.IsActive);
            // At level 1 the jar holds 20 of at most 0. Dividing one by the other gives infinity
            // in floating point, and the gold must not be placed there.
            Assert.True(float.IsFinite(panel.Find<RectTransform>("Panel2/Jar/Inside/Gold")!.AnchoredPosition.Y));
        }
    });

    /// <summary>Our server answers in turn: what is asked for last comes after everything else.</summary>
    [Fact]
    public void The_tour_waits_a_moment_for_what_a_step_is_about() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Letters = 1;
        LocalPlayerData.player = new() { Id = "1" };
        ViewPlayerGuide.Expect();
        Preferences.Player.Set("教学阶段_1", Letters);
        ScreenManager.Instance.CreateMenu(UIPath.UI_PlayerGuide);
        // The letter comes only after this wait, and the tour must still stand at the same stage
        // by then.
        await Scene.Current.Timers.Wait(10);
        await hear(new PlayerMessage.GetLimitGameResp_1514());
        await hear(new MailMessage.GetMsgMailsResp_4006
        {
            MsgMail = { new MailMessage.MsgMailNew { Id = 1, MsgDropInfo = { new CommonMessage.MsgDropInfo { Type = 1, Num = 1 } } } },
        });
        await HeadlessGame.Until(() => Scene.Current.Find($"{UIPath.UI_PlayerGuide}(Clone)/Talk")!.IsActive);
        // The talk has begun and the stage is unchanged, so the step was neither skipped nor
        // counted as done.
        Assert.Equal(Letters, Preferences.Player.GetInt("教学阶段_1"));
        // The first tour is taken away so that the next one starts afresh from the same saved
        // stage, this time without any letter.
        Scene.Current.Find($"{UIPath.UI_PlayerGuide}(Clone)")!.Destroy();

        // Nothing comes at all: the tour goes on without it.
        await hear(new MailMessage.GetMsgMailsResp_4006());
        ScreenManager.Instance.CreateMenu(UIPath.UI_PlayerGuide);
        await HeadlessGame.Until(() => Scene.Current.Find($"{UIPath.UI_PlayerGuide}(Clone)/Talk")!.IsActive);
        Assert.True(Preferences.Player.GetInt("教学阶段_1") > Letters);
    });

    [Fact]
    public void The_tour_leads_to_the_welcome_gifts_by_the_number_that_the_server_gives_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new ActivityMessage.GetNewPlayerSignInResp_10401 { MsgNewPlayerSignIn = new() { Day = 1, Draw = true } });
        // The server gives the welcome gifts the number 4, and the tour's way to their button has
        // to follow that number.
        await hear(new ActivityMessage.actResp_10000
        {
            ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.YingBinLi, ActTypeId = 4 } },
        });
        ViewGameActivitys.OpenPage(0, null);
        // The later control is waited for, since the page is filled after it opens; the one before
        // it must then be found as well.
        await HeadlessGame.Until(() => GuideWay.FindButton(GuideStep.FirstGift.Controls[2]) != null);
        Assert.NotNull(GuideWay.FindButton(GuideStep.FirstGift.Controls[1]));
    });

    /// <summary>
    /// The player must be set already, with Woman as the role, because the list of roles answered
    /// here holds only her. The menu appears some time after UI_FabriMain is created, so it is
    /// waited for, and two more turns let it fill.
    /// </summary>
    static async Task OpenDressingRoom(Func<Google.Protobuf.IMessage, Task> hear)
    {
        await hear(new PlayerMessage.GetRoleListResp_1004
        {
            MsgRoles = { new PlayerMessage.MsgRole { Id = Woman, LastTime = -1, ModelData = "{}" } },
        });
        ScreenManager.Instance.CreateMenu(UIPath.UI_FabriMain);
        await HeadlessGame.Until(() => ScreenManager.Instance.FindMenu<ViewFabriMenu>() != null);
        await Task.Yield();
        await Task.Yield();
    }
}
