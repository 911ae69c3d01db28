/*
 * Plays unusual server answers to a client that runs inside the test, and checks what the shop,
 * membership and offer windows then show. Each test gives HeadlessGame.RunAtLogin an async body,
 * sets the player and passes messages to the client through the hear delegate. Pages are either
 * opened before a message, to see them react, or loaded after it, to see them read what has been
 * stored. The player, the scene and the data tables are static and outlive a single step, so a
 * test that alters a table row writes the old value back, and TakeGains closes the reward window
 * after reading it.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>Memberships, offers, presents and codes beside a server that tells them in another way, or with other tables.</summary>
public sealed class OtherOffersTests
{
    /// <summary>
    /// Gold serves as both the type and the id of the membership's award, and Goods is the kind
    /// that Bought reports unless a caller gives another.
    /// </summary>
    const int Gold = ItemType.DATA_JSON_TYPE_MONEY, Goods = (int)WareType.Goods;

    /// <summary>
    /// Setting this writes straight to the client's static field, so the client's own code sees the
    /// player. The exclamation mark only quiets the compiler: a read before any player is set gives
    /// null.
    /// </summary>
    static PlayerMessage.MsgPlayer Player { get => LocalPlayerData.player!; set => LocalPlayerData.player = value; }

    /// <summary>
    /// Fills in only the id and the kind of the goods; the other fields of the message keep their
    /// protobuf defaults.
    /// </summary>
    static ShopMessage.BuySucceedNotifyResp_3002 Bought(int id, int kind = Goods) => new() { GoodsId = id, GoodsType = kind };

    /// <summary>How many of each thing the reward window shows; it is closed then.</summary>
    static string[] TakeGains()
    {
        // The window is found by the name an instantiated template gets, so this must match the
        // template's name plus the suffix.
        const string Window = "UIAddItem(Clone)";
        // Only children with the suffix of an instantiated object count, which leaves out a
        // template cell that lies in the same list.
        var cells = Scene.Current.Find($"{Window}/Panel/Scroll View/Viewport/Content")?.Transform.Children.ToArray()
            .Where(cell => cell.Name.EndsWith("(Clone)", StringComparison.Ordinal));
        // Without a window cells is null and the result is an empty array, so an empty result
        // means no window or no cells. The texts are copied into an array here because the next
        // line destroys the objects they are read from.
        string[] gains = [.. cells?.Select(cell => cell.SceneObject.Find<Text>("num")!.PlainContent) ?? []];
        // Closing the window makes the next call count the next delivery alone.
        Scene.Current.Find(Window)?.Destroy();
        return gains;
    }

    [Fact]
    public void A_membership_brings_what_its_server_says_and_a_delivery_of_an_unknown_kind_nothing() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            // The membership's goods id comes back below as VipLbId; that match is what ties the
            // purchase notice to the award.
            const int Membership = 701, Pack = 13, UnknownKind = 3;
            Player = new() { Id = "1" };
            // This must be heard before the purchase, for the notice itself carries no contents.
            // The award of 70 told here is what the window later shows as "x70".
            await hear(new PlayerMessage.GetVipInfoResp_1571
            {
                VipLbId = Membership,
                BuyAward = { new SubGoodsMessage.ItemMsgData { Type = Gold, Id = Gold, Num = 70 } },
            });
            await hear(Bought(Membership));
            Assert.Equal(["x70"], TakeGains());
            // The window of the membership is already closed, so anything found now could only
            // come from this delivery of kind 3.
            await hear(Bought(Pack, UnknownKind));
            Assert.Empty(TakeGains());
        });

    /// <summary>Some servers tell whoever has paid, others whoever has got it.</summary>
    [Fact]
    public void A_present_is_shown_to_nobody_who_gives_it_but_to_them_when_it_comes_back() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Pack = 801;
        // The clock moves only when the test advances it, so the waits below are exact and cost no
        // real time.
        var clock = HeadlessGame.StopTime();
        Player = new() { Id = "1" };
        // The first way: after a present is ordered for player 2, the first notice is the payer's
        // receipt and shows nothing. The second notice for the same pack is a delivery to this
        // player, so the receipt must be used up by the first.
        await Give();
        await hear(Bought(Pack));
        Assert.Empty(TakeGains());
        await hear(Bought(Pack));
        Assert.NotEmpty(TakeGains());

        // The second way: the payer hears of the purchase through a change of the player's data,
        // whose Type names the buy limits as the changed field. A notice twenty seconds later is
        // then the present coming back, and it is shown.
        await Give();
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber },
            MsgPlayer = new(),
        });
        clock.Advance(TimeSpan.FromSeconds(20));
        await hear(Bought(Pack));
        Assert.NotEmpty(TakeGains());

        // What isn't paid comes to no friend.
        await Give();
        // The payment fails after the order was answered, so the pending present must be forgotten
        // and the next notice treated as the player's own goods.
        Main.Instance.SdkBroadcast("error");
        await hear(Bought(Pack));
        Assert.NotEmpty(TakeGains());
        // Here the order itself is refused. Give can't be used, since it would answer the order
        // before the refusal comes.
        Cashier.Order(Pack, "2");
        await hear(new ClientMessage.ErrorResp_2());
        await hear(Bought(Pack));
        Assert.NotEmpty(TakeGains());

        // A late answer asks for the payment all the same, whatever has come before it.
        var host = new Listener();
        // The listener has to be in place before the answer arrives, because it is the answer that
        // makes the client ask its host for payment.
        Main.Host = host;
        Cashier.Order(Pack, "2");
        // Six minutes and a notice for another pack, 802, lie between the order and its answer;
        // neither may make the client drop the order.
        clock.Advance(TimeSpan.FromMinutes(6));
        await hear(Bought(Pack + 1));
        await Answer();
        // The host is static, so it is taken away before the assertion, which would otherwise
        // leave it behind on failing.
        Main.Host = null;
        Assert.Contains(host.Heard, request => $"{request["type"]}" == "Pay");

        // Orders the pack for player 2 and lets the server accept it, which leaves a present whose
        // payment is still open.
        Task Give()
        {
            Cashier.Order(Pack, "2");
            return Answer();
        }

        // Accepts an order for the pack. It is separate from Give so that a test can let time or
        // other messages pass between the order and the answer.
        Task Answer() => hear(new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Pack, Order = "paid" });
    });

    [Fact]
    public void The_statistics_hear_what_the_server_sells() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Both goods are described by the server's message, and the names and icons expected below
        // are the ones given there.
        const int Known = 801, Unknown = 9997, Packets = (int)MarketLableType.SendMoney;
        Player = new() { Id = "1" };
        var host = new Listener();
        Main.Host = host;
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = Packets, CzShopItem =
            {
                new TablesMessage.GameGoodsDataNew { Id = Known, NameF = "早茶", Icon = "tea", DcRmb = 250, Rmb = 500 },
                new TablesMessage.GameGoodsDataNew { Id = Unknown, PageId = Packets, NameF = "利是", Icon = "packet", DcRmb = 250, Rmb = 500 },
            },
        });
        // No answer follows these orders, so the sale must be reported as soon as the order is
        // placed.
        foreach (var goods in (int[])[Known, Unknown])
            Cashier.Order(goods);
        Main.Host = null;
        // Requests of other kinds have no such eventName; interpolation turns a missing value into
        // an empty string, so they drop out without an exception.
        var told = host.Heard.Where(request => $"{request["eventName"]}" == "STORE_BUY").Select(request => request["eventParams"]!);
        // Both rows hold DcRmb 250 and Rmb 500. The first is reported at 250 / 100 = 2.5, the
        // packet, which also names its page, at 500 / 100 = 5.
        Assert.Equal(["早茶 2.5 tea", "利是 5 packet"], told.Select(sale =>
            $"{sale["STORE_BUY_ITEM_NAME"]} {sale["STORE_BUY_PRICE"]} {sale["STORE_BUY_RESOURCE_ID"]}"));
    });

    [Fact]
    public void A_members_page_shows_nothing_before_it_is_told_and_looks_again_after_a_refusal() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The number of the message that asks for the membership, the same as in the name of its
        // answer.
        const int Question = 1571;
        Player = new() { Id = "1" };
        ViewGameActivitys.OpenAlone(ActivityType.VipJieMian);
        // The page opens over several turns of the loop, so the test gives way twice before it
        // looks for the panel.
        await Task.Yield();
        await Task.Yield();
        var panel = Scene.Current.Find("UIGameActivitys(Clone)/Pages/UIVIPPrivilege_1/Panel")!;
        string[] buttons = ["PayBtn", "GetAwardBtn", "GrayBtn"];
        // Until the server has spoken the client can't know whether to offer payment or the award,
        // so none of the three buttons may be active.
        Assert.DoesNotContain(buttons, button => panel.Find(button)!.IsActive);
        // IsGot is left at 0: a member who hasn't taken the award sees the button for taking it
        // and neither of the others.
        await hear(new PlayerMessage.GetVipInfoResp_1571 { IsVip = 1 });
        Assert.Equal(["GetAwardBtn"], buttons.Where(button => panel.Find(button)!.IsActive));

        // It was taken on another device.
        panel.Find<Button>("GetAwardBtn")!.Click();
        // The click was made outside Sent, so the question counted here is the one that follows
        // the refusal.
        Assert.NotEmpty(await HeadlessGame.Sent(Question, () => hear(new ClientMessage.ErrorResp_2())));
        // The new answer says that the award is gone, and the button for taking it gives way to
        // the grey one.
        await hear(new PlayerMessage.GetVipInfoResp_1571 { IsVip = 1, IsGot = 1 });
        Assert.Equal((false, true), (panel.Find("GetAwardBtn")!.IsActive, panel.Find("GrayBtn")!.IsActive));
    });

    [Fact]
    public void Three_days_are_paid_for_when_the_purchases_say_so() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The pack's id links the activity, told as LbId, to the purchase record at the end, told
        // as GoodId.
        const int Pack = 713;
        Player = new();
        await hear(new ActivityMessage.actResp_10000
        {
            ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.ThreeDayCard, ActTypeId = 1, LbId = Pack } },
        });
        await hear(new ActivityMessage.redThreeDayResp_10819
        {
            ActTypeId = 1,
            CurDay = 1,
            ConfigThreeDayData = { new TablesMessage.ConfigThreeDayData { Id = 1, Days = 1 } },
        });

        var page = AssetManage.Instance.LoadSceneObject("UIActionFirstCharge_1")!;
        // The page finds its activity by this number, so it is set before the yield gives the page
        // a turn.
        page.GetComponent<Game.Hall.ActivityBase>()!.ActTypeId = 1;
        await Task.Yield();
        // The server described only one day, so the label of the second day is hidden although the
        // page has one.
        Assert.Equal((true, true, false),
            (page.Find("Panel/Offer")!.IsActive, page.Find("Panel/LabelBtn/Day_1")!.IsActive, page.Find("Panel/LabelBtn/Day_2")!.IsActive));

        // One purchase of pack 713 is enough to turn the offer into something to take; no new
        // activity message is sent.
        await hear(new ShopMessage.GetGoodsDataResp_3010
        {
            MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Pack, BuyNum = 1 } },
        });
        Assert.Equal((false, true), (page.Find("Panel/Offer")!.IsActive, page.Find("Panel/Take")!.IsActive));
    });

    /// <summary>Its first thing may name no kind; then it lies in the bag.</summary>
    [Fact]
    public void The_gift_for_the_first_purchase_shows_what_its_table_names() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Thing = 10405;
        var gift = DataManager.Instance.FirstReChargeData;
        // The row belongs to the shared tables. Its four values are kept here and put back before
        // the first assertion, so a failing test doesn't change the gift for others.
        var own = (gift.itemJson, gift.roleId, gift.jewel, gift.minBuyJewel);
        Player = new();
        // With two dollar signs only doubled braces are filled in, so the single ones stay part of
        // the JSON. The entry has no type, and its number is a string.
        gift.itemJson = $$"""[{"id":{{Thing}},"num":"4"}]""";
        // No companion has this id, so the picture of a companion must stay hidden.
        gift.roleId = 9999;
        gift.jewel = 0;
        gift.minBuyJewel = 0;
        var root = ScreenManager.Instance.CreateMenu<ViewFirstReCharge>(UIPath.UI_FirstReCharge)!.SceneObject.Find("Panel/Root")!;
        // The window exists already and fills itself from the altered row when this empty answer
        // comes; only after that may the row be restored.
        await hear(new ActivityMessage.GetFristRechargeResp_10100());
        (gift.itemJson, gift.roleId, gift.jewel, gift.minBuyJewel) = own;
        Assert.Equal($"{DataManager.Instance.ItemTable[Thing].nameF} x4", root.Find<Text>("item/Info")!.PlainContent);
        Assert.Equal((false, false, true), (root.Find("role")!.IsActive, root.Find("jewel")!.IsActive, root.Find("money")!.IsActive));
        // With a least purchase of 0 there is no condition to tell.
        Assert.False(root.Find("Condition")!.IsActive);
    });

    [Fact]
    public void A_pack_that_costs_nothing_can_be_taken() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Pack = 711;
        var goods = DataManager.Instance.GoodsTable[Pack];
        var price = goods.dcRmb;
        Player = new();
        await hear(new ActivityMessage.actResp_10000
        {
            ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.YiYuanLiBao, ActTypeId = 1, LbId = Pack } },
        });
        // The price is changed on the shared row just for the time in which the page is loaded and
        // takes its first turn.
        goods.dcRmb = 0;
        var page = AssetManage.Instance.LoadSceneObject("Act_OpenGiftBag")!;
        page.GetComponent<Game.Hall.ActivityBase>()!.ActTypeId = 1;
        await Task.Yield();
        // The page has read the price by now, so the row is restored before anything can fail.
        goods.dcRmb = price;
        // The button must carry the word for "free" instead of a price of zero.
        Assert.Equal("免費", page.Find("Panel/ClickButton")!.GetComponentBelow<Button>()?.SceneObject.Find<Text>("Text")?.PlainContent);
    });

    [Fact]
    public void The_pedlar_has_one_label_for_each_parcel() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        // EndTime is text. Here it holds a number of the server's clock, well ahead of now so that
        // the parcels haven't run out; the packs for levels further down carry a written date.
        var end = $"{ServerTimeManager.GetServerUnixTime() + 3_600_000}";
        // Parcel 1 comes twice, so three entries must give two labels, "1" and "2", in the order
        // of their first appearance.
        await hear(new ShopMessage.GetLimitedGiftsResp_3008 { Gift = { Parcel(1), Parcel(2), Parcel(1) } });
        var labels = ScreenManager.Instance.CreateMenu<ViewLimitGiftBag>(UIPath.UI_LimitGiftBag)!.SceneObject.Find("BackGroud/Labels")!;
        await Task.Yield();
        var shown = labels.Transform.Children.ToArray().Where(label => label.SceneObject.IsActive);
        Assert.Equal(["1", "2"], shown.Select(label => label.Name));

        ShopMessage.MsgLimitedGift Parcel(int id) => new() { Id = id, Data = new() { LbType = PackType.OfPedlar, EndTime = end } };
    });

    [Fact]
    public void A_code_that_lists_no_gift_is_thanked_for() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        ScreenManager.Instance.CreateMenu(UIPath.UI_SecretOrder);
        // An answer with no field set lists no gift. The player must still be told that the claim
        // succeeded, in place of a window with an empty list.
        await hear(new PlayerMessage.ExchangeGameKeyResp_1031());
        Assert.Equal("領取成功", Scene.Current.Find("UIExplain(Clone)/BG/Text")?.GetComponent<Text>()?.PlainContent);
    });

    [Fact]
    public void Empty_tables_call_nobody_to_read_or_answer() => HeadlessGame.RunAtLogin(async _ =>
    {
        // A high level, so that it isn't the player's level that keeps the questionnaire away.
        Player = new() { Id = "1", Lv = 99 };
        // Both tables stay empty until the body ends, when the using declarations dispose of the
        // exchanges.
        using var records = new Exchange<UpdateRecord>(DataManager.Instance.updateRecordTable, []);
        using var questions = new Exchange<QuestionNaireData>(DataManager.Instance.QuestionNaireTable, []);
        var settings = ScreenManager.Instance.CreateMenu<ViewSetting>(UIPath.UI_Setting)!.SceneObject;
        await Task.Yield();
        Assert.False(settings.Find("Panel/VersionRecord/Mark")!.IsActive);
        // Both ways to the questionnaire are tried, the trigger by level and the direct call. With
        // no rows neither may open the window or throw.
        RatingSystem.Instance.CheckQuestionRating(QuestionRatingTriggerType.CK_PLAYER_LEVEL, 0);
        RatingSystem.Instance.ShowQuestionPanel();
        Assert.Null(ScreenManager.Instance.FindMenu<ViewQuestionNaire>());
    });

    /// <summary>Our tables have three packs for levels, three lots and six privileges at most.</summary>
    [Fact]
    public void More_packs_lots_and_privileges_than_ours_have_room() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Five is more than the three packs and lots of the tables, and twice five more than their
        // six privileges.
        const int Count = 5, Unknown = 9999;
        Player = new() { Id = "1" };
        var end = ServerTimeManager.GetServerTime().AddHours(1).ToString("yyyy-MM-dd HH:mm:ss");
        await hear(new ShopMessage.GetLimitedGiftsResp_3008
        {
            Gift =
            {
                Enumerable.Range(1, Count).Select(id => new ShopMessage.MsgLimitedGift
                {
                    Id = id, Data = new() { LbType = PackType.ForLevels, BuyLimit = 1, EndTime = end },
                }),
            },
        });
        // The page is loaded only after the message, so it builds its rows from what the client
        // has stored.
        await AssertRoom("UIActionTimeLimit", "Panel/Root", Count);

        var privileges = Enumerable.Range(1, 2 * Count).Select(_ => new PlayerMessage.ConfigVipTqData { Icon = "icons/star", Name = "?" });
        await hear(new PlayerMessage.GetVipInfoResp_1571 { ConfigVipTqDatas = { privileges } });
        await AssertRoom("UIVIPPrivilege", "Panel/PrivilegeList", 2 * Count);

        var auction = AssetManage.Instance.LoadSceneObject(UIPath.UI_Auction)!;
        var lots = DataManager.Instance.AuctionActAwardTable.Keys.Take(Count).ToArray();
        // Seven entries are sent: an unknown lot, the first lot twice, then the other four.
        // Dropping the unknown one and merging the double leaves the five rows expected below.
        await hear(new ActivityMessage.getAuctionInfoResp_10805
        {
            Data = { new[] { Unknown, lots[0] }.Concat(lots).Select(lot => new ActivityMessage.MsgAuctionData { Id = lot }) },
        });
        AssertFits(auction.Find<RectTransform>("Panel/Content")!, Count);

        static async Task AssertRoom(string page, string list, int count)
        {
            var opened = AssetManage.Instance.LoadSceneObject(page)!;
            await Task.Yield();
            AssertFits(opened.Find<RectTransform>(list)!, count);
        }

        // Requires exactly count active rows and every one of them inside the room, so rows that
        // were left out can't pass as rows that fit.
        static void AssertFits(RectTransform room, int count)
        {
            var rows = room.Children.ToArray().Where(row => row.SceneObject.IsActive).Cast<RectTransform>().ToArray();
            Assert.Equal(count, rows.Length);
            // Each row's two opposite corners go through world space into the room's own
            // coordinates, which takes account of scale and of any parents between them. The
            // checks below allow one unit for rounding.
            var corners = rows.SelectMany(row =>
                new[] { row.Rect.Min, row.Rect.Max }.Select(corner => room.ToLocal(row.ToWorld(new(corner, 0)))));
            Assert.All(corners, corner =>
            {
                Assert.InRange(corner.X, room.Rect.Min.X - 1, room.Rect.Max.X + 1);
                Assert.InRange(corner.Y, room.Rect.Min.Y - 1, room.Rect.Max.Y + 1);
            });
        }
    });

    /// <summary>What a refusal means may have been bought on another device.</summary>
    [Fact]
    public void After_a_refused_order_the_client_asks_what_is_left() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        // The numbers are those of the messages that ask again: 3010 for what has been bought,
        // after an order of goods, and 3008 for the limited gifts, after an order of a pack.
        foreach (var (order, question) in new (Action, int)[] { (() => Cashier.Order(801), 3010), (() => Cashier.OrderPack(13), 3008) })
        {
            order();
            // Exactly one question may follow a refusal; the order itself was sent before the
            // counting and isn't part of it.
            Assert.Single(await HeadlessGame.Sent(question, () => hear(new ClientMessage.ErrorResp_2())));
        }
    });

    [Fact]
    public void A_pack_of_the_day_has_a_room_whatever_picture_its_server_names() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var room = AssetManage.Instance.LoadSceneObject("UIActionSpecialGift")!.Find<Image>("Panel/BackGround/Room/Scene")!;
        // No picture has this name. The image must stay enabled, which means that the room keeps
        // some picture and isn't switched off.
        await hear(new ShopMessage.GetLimitedGiftsResp_3008
        {
            Gift = { new ShopMessage.MsgLimitedGift { Id = 1, Data = new() { LbType = PackType.OfDay, GiftBg = "nowhere" } } },
        });
        Assert.True(room.Enabled);
    });

    [Fact]
    public void A_day_card_that_isnt_sold_here_has_a_panel_only_for_whoever_holds_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Sold = 1;
        Player = new();
        // The row is read from the full table before the exchange is made, since arguments are
        // evaluated first. With one kind of card left, just one panel may be active.
        using var cards = new Exchange<DailyGiftRewardData>(DataManager.Instance.dailyGiftRewardTable,
            [(Sold, DataManager.Instance.dailyGiftRewardTable[Sold])]);
        var panels = AssetManage.Instance.LoadSceneObject("UIActivityMonthCardNew")!.Find("Panel")!;
        await Task.Yield();
        var shown = panels.Transform.Children.ToArray().Where(panel => panel.SceneObject.IsActive);
        Assert.Equal([$"{Sold}"], shown.Select(panel => panel.Name));
        // From here on nothing is for sale. The empty answer that follows says that the player
        // holds no card either, so the panel has to go.
        using var goods = new Exchange<GoodsData>(DataManager.Instance.GoodsTable, []);
        await hear(new ActivityMessage.GetDailyGiftDataResp_10803());
        Assert.False(panels.Find($"{Sold}")!.IsActive);
        // The same card, still not for sale but now held with an end that lies ahead, brings the
        // panel back with its button for taking the day's gift.
        await hear(new ActivityMessage.GetDailyGiftDataResp_10803
        {
            MsgDailyGift = { new ActivityMessage.MsgDailyGift { Type = Sold, EndTime = ServerTimeManager.GetServerUnixTime() + 1000 } },
        });
        Assert.True(panels.Find($"{Sold}/FuncBtn/LingQu")!.IsShown);
    });

    [Fact]
    public void Newcomers_see_all_that_their_offer_holds_whatever_it_is() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Pack = 714;
        var goods = DataManager.Instance.GoodsTable[Pack];
        var things = goods.commodity;
        // Two entries of different shape: a thing with type and id, and a plain amount without an
        // id. Both must get a cell, "x2" and "x70", in this order.
        goods.commodity = """[{"type":4,"id":10405,"num":2},{"type":1,"num":70}]""";
        Player = new() { Id = "1", CreateRoleId = Man };
        // The key ends in the number of the activity sent below. Writing 0 makes the test
        // independent of what the preferences held before.
        Preferences.Player.Set("SeckillGift_1", 0);
        ViewSeckillGift.CreateSeckillGift(null);
        await hear(new ActivityMessage.xsmsInfoResp_10822
        {
            ActTypeId = 1,
            ConfigData = { new TablesMessage.ConfigXsMsData { LbId = Pack } },
        });
        // The window was filled while the message was heard, so the shared row can have its
        // contents back before the assertions.
        goods.commodity = things;
        var gifts = ScreenManager.Instance.FindMenu<ViewSeckillGift>()!.SceneObject.Find("Panel/GiftBoxRoot")!;
        var cells = gifts.Find("ItemPanel/ItemRoot")!.Transform.Children.ToArray().Where(cell => cell.SceneObject.IsActive);
        Assert.Equal(["x2", "x70"], cells.Select(cell => cell.SceneObject.Find<Text>("num")!.PlainContent));
        Assert.False(gifts.Find("Jewel")!.IsActive);
    });
}
