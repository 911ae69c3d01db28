/*
 * Runs the shop and the pages around it against scripted server answers. Each test hands
 * RunAtLogin a body that sets the player's record, passes protobuf messages to `hear` as if the
 * server had sent them, and then reads scene objects, host requests or sent messages. Pages are
 * built over the following turns, so tests yield once or twice between opening one and looking
 * into it. The player, Main.Host, the DataManager tables and StoreManager's goods are reached
 * through static members; a test that bends the host or a table puts a value back before it ends.
 */
using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>The shop beside a server that tells less than the practice server, or sells other things.</summary>
public sealed class OtherShopTests
{
    /// <summary>
    /// Goes straight to the static record of the game, so an assignment replaces the whole player.
    /// The getter's `!` only quiets the compiler: a test has to assign a player before it reads or
    /// changes one.
    /// </summary>
    static PlayerMessage.MsgPlayer Player { get => LocalPlayerData.player!; set => LocalPlayerData.player = value; }

    [Fact]
    public void An_unpaid_order_that_is_handed_out_again_asks_for_money_again_once_for_each_request() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Goods = 1;
            await hear(new EngineMessage.LoginResp_103());
            Player = new() { Id = "1" };
            var host = new Listener();
            Main.Host = host;
            for (var time = 1; time <= 2; time++)
            {
                // Two orders and two answers with the same order number make one round. After
                // round 1 one payment has been asked for and after round 2 two: the repeated
                // answer within a round adds nothing, yet the same number "unpaid" counts again
                // once the goods are ordered anew.
                Cashier.Order(Goods);
                Cashier.Order(Goods);
                for (var answer = 1; answer <= 2; answer++)
                    await hear(new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Goods, Order = "unpaid" });
                Assert.Equal(time, Payments());
            }
            // What was paid for before comes between the next order and its answer, and so does a slow server's second answer to the login.
            Cashier.Order(Goods);
            // This notice carries the same GoodsId as the order still waiting for its answer.
            // Neither it nor the login answer may use up that order, or the answer "next" would
            // bring no third payment.
            await hear(new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = Goods, GoodsType = (int)WareType.Goods });
            await hear(new EngineMessage.LoginResp_103());
            await hear(new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Goods, Order = "next" });
            Assert.Equal(3, Payments());
            // The host is static, so the listener is taken off before the body ends; otherwise
            // later requests would still go to it.
            Main.Host = null;

            // Counts over everything heard since the listener was set, so the expected numbers add
            // up across rounds. Interpolation makes text of whatever kind of value stands under
            // "type".
            int Payments() => host.Heard.Count(request => $"{request["type"]}" == "Pay");
        });

    /// <summary>Some servers tell of a purchase twice, in one order or the other.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_costs_nothing_is_shown_once_and_isnt_marked_as_a_first_purchase_any_more(bool isAnsweredFirst) =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Goods = 1;
            var windows = 0;
            Player = new() { Id = "1" };
            await hear(new ActivityMessage.GetFristRechargeResp_10100());
            Cashier.Order(Goods);
            // Sends both messages once, in the order of the case: true gives the answer and then
            // the notice, false the reverse.
            foreach (var isAnswer in (bool[])[isAnsweredFirst, !isAnsweredFirst])
            {
                await hear(isAnswer
                    ? new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Goods }
                    : new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = Goods, GoodsType = (int)WareType.Goods });
                // The window is looked for and destroyed after each message. If it stayed open,
                // the one window of the first message would be counted again after the second, and
                // the sum would be 2 although nothing was shown twice.
                windows += Scene.Current.Find("UIAddItem(Clone)") == null ? 0 : 1;
                Scene.Current.Find("UIAddItem(Clone)")?.Destroy();
            }
            Assert.Equal((1, false), (windows, Cashier.IsFirst(DataManager.Instance.GoodsTable[Goods])));
        });

    /// <summary>The server pushes nothing else: what a purchase changes has to be asked for.</summary>
    [Fact]
    public void After_a_purchase_the_client_asks_what_it_has_changed() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The two membership numbers are no constants of the game: the answers 1571 and 1572 below
        // name them in VipLbId, and the client has to recognise a bought membership by what it was
        // told there. Pack matches neither.
        const int Pack = 801, Member = 9001, SpecialMember = 9002;
        Player = new() { Id = "1" };
        await hear(new PlayerMessage.GetVipInfoResp_1571 { VipLbId = Member });
        await hear(new PlayerMessage.GetSpVipInfoResp_1572 { VipLbId = SpecialMember });
        foreach (var (goods, isMembership) in new[] { (Pack, false), (Member, true), (SpecialMember, true) })
        {
            // Any of the three purchases leads to the requests 3010 and 10803. Buying either
            // membership leads to both 1571 and 1572, not just to the one whose number was bought;
            // the plain pack leads to neither.
            foreach (var (request, isSent) in new[] { (3010, true), (10803, true), (1571, isMembership), (1572, isMembership) })
            {
                // The notice is built and heard again for each request number, because Sent
                // watches for one number while its action runs.
                var bought = new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = goods, GoodsType = (int)WareType.Goods };
                Assert.Equal(isSent, (await HeadlessGame.Sent(request, () => hear(bought))).Count > 0);
            }
        }
    });

    [Fact]
    public void Gold_is_expected_for_what_the_player_has_for_good() => HeadlessGame.RunAtLogin(_ =>
    {
        const int Frame = ItemType.DATA_JSON_TYPE_HEAD_BOX, Gold = ItemType.DATA_JSON_TYPE_MONEY;
        Player = new()
        {
            HeadBox =
            {
                new PlayerMessage.MsgHeadBox { HeadBoxId = 5, EndTime = Stay.ForGood },
                new PlayerMessage.MsgHeadBox { HeadBoxId = 4, EndTime = long.MaxValue },
            },
        };
        // Thing 5 is held with Stay.ForGood and becomes gold. Thing 4 is held until long.MaxValue,
        // which is far off but still an end, and thing 6 isn't held, so both are expected as
        // frames. The result keeps the order of the list.
        var things = Purse.Expect("""[{"type":20,"id":5,"num":1},{"type":20,"id":4,"num":1},{"type":20,"id":6,"num":1}]""");
        Assert.Equal([Gold, Frame, Frame], things.Select(thing => thing!.m_Type));
        return Task.CompletedTask;
    });

    /// <summary>The record with the reward comes before the answer: by then nobody can tell whether the player had it.</summary>
    [Fact]
    public void Reward_windows_name_the_gold_that_comes_for_what_the_player_has() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Honour = 1020, Card = 602;
        const string Pages = "UIGameActivitys(Clone)/Pages", Gains = "UIAddItem(Clone)/Panel/Scroll View/Viewport/Content";
        // The last step and, below, the last level are taken from the tables rather than written
        // as numbers, so that the test follows the tables when their rows change.
        var step = DataManager.Instance.m_LjxfTable.Values.Last();
        var levels = FinchReamManager.Season.Levels;
        var shirt = Reward.Garment(1112);
        var frame = new Reward(ItemType.DATA_JSON_TYPE_HEAD_BOX, 3, 1);
        var frameOfCard = new Reward(ItemType.DATA_JSON_TYPE_HEAD_BOX, 5, 1);
        var chair = Reward.First(levels[^1].items);
        // The player holds the shirt, both frames and the chair from the start. Whatever is taken
        // below is therefore already owned, and each window has to name gold in its place.
        Player = new()
        {
            Id = "1", CreateRoleId = Man, ClothingId = { shirt.Id },
            HeadBox =
            {
                new[] { frame, frameOfCard }.Select(held => new PlayerMessage.MsgHeadBox { HeadBoxId = held.Id, EndTime = Stay.ForGood }),
            },
            Furnitures = { new PlayerMessage.MsgFurniture { Id = chair.Id, LastTime = Stay.ForGood } },
        };
        await Open(ActivityType.YingBinLi,
            new ActivityMessage.GetNewPlayerSignInResp_10401 { MsgNewPlayerSignIn = new() { Day = 2, Draw = true } });
        await Take($"{Pages}/UIActionYingBinLi_1/Panel/ReceiveBtn", new ActivityMessage.NewPlayerSignInResp_10402 { Day = 3 }, shirt);
        // CostSum is exactly what the last step asks for, the lowest sum that reaches it.
        await Open(ActivityType.LeiJiXiaoFei, new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1, CostSum = step.sumCostValue });
        await Take($"{Pages}/Act_CumulativeCharge_1/Gifts/Viewport/Content/{step.id}/ClickButton/Take",
            new ActivityMessage.ljxfInfoResp_10808 { ActTypeId = 1, GotIds = { step.id } }, frame);
        // The score is the lower bound of the last level, and the levels before it are listed as
        // taken. That leaves the last level, whose first item is the chair, as the one the button
        // takes.
        await Open(ActivityType.FinchReam, new PlayerMessage.GetQsjqInfoResp_1521
        {
            Score = levels[^1].Scores.From,
            GotList = { levels.SkipLast(1).Select(level => level.id) },
        });
        // This page shows its gains in a window of its own, so the path to the cells is passed
        // instead of the default one.
        await Take($"{Pages}/UIFinchReam_1/Panel/FinchAward/Btns/GetBtn",
            new PlayerMessage.GetQsjqInfoResp_1521 { GotList = { levels[^1].id } }, chair, "UIAddFinchItem(Clone)/Panel/ItemRoot");

        await hear(new MissionMessage.GetMissionDataResp_5001
        {
            MainMission = { new MissionMessage.MsgMission { TemplateId = Honour, Status = MissionState.Finished } },
        });
        ScreenManager.Instance.CreateMenu(UIPath.UI_TaskSystem);
        await Task.Yield();
        Scene.Current.Find("UITaskSystem(Clone)/PageButton")!.GetComponent<Tabs>()!.Choose("Main");
        await Take($"UITaskSystem(Clone)/Pages/Main/List/Viewport/Content/{Honour}/Get/Take",
            new MissionMessage.CommitMainMissionResp_5003 { TemplateId = Honour }, frame);
        // The card is bought, not taken with a button, so Take gets an empty path and the notice
        // of the purchase serves as the answer.
        Cashier.Order(Card);
        await Take("", new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = Card, GoodsType = (int)WareType.Goods }, frameOfCard);

        // The state is heard before the page opens, so that the page finds it when it is built;
        // the two yields give it the turns it needs for that.
        async Task Open(ActivityType kind, IMessage state)
        {
            await hear(state);
            ViewGameActivitys.OpenAlone(kind);
            await Task.Yield();
            await Task.Yield();
        }

        // Clicks the button, lets the server answer and reads the names in the window of gains. A
        // button that isn't found is passed over, so a reward that comes without a click can be
        // checked in the same way.
        async Task Take(string button, IMessage answer, Reward held, string gains = Gains)
        {
            Scene.Current.Find(button)?.GetComponent<Button>()?.Click();
            await hear(answer);
            var row = Scene.Current.Find(gains)!;
            var names = row.Transform.Children.ToArray().Select(cell => cell.SceneObject.Find<Text>("Info")!.PlainContent).ToArray();
            // Both checks are needed: the thing's own name must be gone and the name of gold must
            // stand there instead. An empty window would pass the first check alone.
            Assert.DoesNotContain(ItemKit.TranslateItemData(held)!.m_Name, names);
            Assert.Contains("金幣", names);
            // The first part of the path is the window itself. It is destroyed so that the next
            // call can't read the cells of this one.
            Scene.Current.Find(gains.Split('/')[0])!.Destroy();
        }
    });

    [Fact]
    public void The_three_days_are_for_sale_until_their_goods_are_counted() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Goods = 713, Unknown = 9999;
        Player = new() { MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Goods } } };
        // The activity is on its first day and has one configured day; the goods that belong to it
        // come separately, as LbId in the message inside the loop.
        await hear(new ActivityMessage.redThreeDayResp_10819
        {
            ActTypeId = 1,
            CurDay = 1,
            ConfigThreeDayData = { new TablesMessage.ConfigThreeDayData { Id = 1, Days = 1 } },
        });

        // Goods the player's record doesn't know show neither the offer nor the take button. Known
        // goods with BuyNum 0 show the offer, and with BuyNum 1 the take button.
        foreach (var (goods, isBought) in new[] { (Unknown, false), (Goods, false), (Goods, true) })
        {
            await hear(new ActivityMessage.actResp_10000
            {
                ActData = { new ActivityMessage.ActData { ActType = (int)ActivityType.ThreeDayCard, ActTypeId = 1, LbId = goods } },
            });
            // The count is written straight into the record, with no message to tell a page of it.
            // That is why a new page is loaded for each case instead of one being kept.
            Player.MsgGoodsBuyLimit[0].BuyNum = isBought ? 1 : 0;
            var page = AssetManage.Instance.LoadSceneObject("UIActionFirstCharge_1")!;
            // Set before the yield, so that the page knows its activity when its first turn comes.
            page.GetComponent<Game.Hall.ActivityBase>()!.ActTypeId = 1;
            await Task.Yield();
            Assert.Equal((goods == Goods && !isBought, isBought), (page.Find("Panel/Offer")!.IsActive, page.Find("Panel/Take")!.IsActive));
            page.Destroy();
        }
    });

    [Fact]
    public void A_red_packet_shows_what_is_given_and_nothing_for_others_if_they_get_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Packets = (int)MarketLableType.SendMoney;
        Player = new();
        // Commodity is a single object here and not a list, and it names 70 gold for the buyer.
        // Nothing in the packet speaks of a share for others.
        var packet = new TablesMessage.GameGoodsDataNew
        {
            Id = 1,
            PId = "packet",
            PageId = Packets,
            IsShow = 1,
            Commodity = """{"type":1,"id":1,"num":70}""",
        };
        await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = Packets, CzShopItem = { packet } });
        ViewStoreSystem.OpenPage(Packets);
        await Task.Yield();
        await Task.Yield();
        // Cards are named after the PId of their goods, which is how this and the other tests find
        // them.
        var card = ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find("Panel/Pages/SendMoney/Viewport/Content/packet")!;
        Assert.Equal(("70", false), (card.Find<Text>("Own/Value")!.PlainContent, card.Find("Others")!.IsActive));
        Assert.Equal(AssetManage.Instance.GetSprite(ImageName.gold), card.Find<Ginkgo.Image>("Own/Icon")!.Sprite);
    });

    [Fact]
    public void The_dot_on_the_shop_is_for_a_free_gift_that_its_page_offers_and_for_that_of_the_first_purchase() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Gifts = (int)MarketLableType.Gifts, Gift = 7;
            Player = new() { MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Gift, BuyNum = 1 } } };
            // The player has bought gift 7 once. Gift 8 is unbought, so its dot shows. Gift 7 has
            // none, first because the daily number 1 is reached, then because the weekly number 1
            // is reached although the daily 2 isn't. Gift 8 loses its dot when IsShow isn't set or
            // when EndTime has passed.
            foreach (var (gift, waits) in new[]
            {
                (new TablesMessage.GameGoodsDataNew { Id = 8, IsShow = 1, DailyBuyNum = 1 }, true),
                (new() { Id = Gift, IsShow = 1, DailyBuyNum = 1 }, false),
                (new() { Id = Gift, IsShow = 1, WeeklyMaxNumber = 1, DailyBuyNum = 2 }, false),
                (new() { Id = 8, DailyBuyNum = 1 }, false),
                (new() { Id = 8, IsShow = 1, DailyBuyNum = 1, EndTime = "2020-01-01 00:00:00" }, false),
            })
            {
                (gift.PageId, gift.FreeGift) = (Gifts, 1);
                // Without this, a gift of an earlier case could remain among the goods and keep
                // the dot lit.
                StoreManager.GameGoodsDataDic.Clear();
                await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = Gifts, CzShopItem = { gift } });
                Assert.Equal((waits, waits), (Mark.Shows("Store"), Mark.Shows("Packs")));
            }
            // The gift of the first purchase lies behind a button of its own, which no tab covers.
            await hear(new ActivityMessage.GetFristRechargeResp_10100 { MsgFristRecharge = new() { FristRecharge = true } });
            // The last case above left no gift on offer, so the dot on the store comes from the
            // first purchase alone, while the tab of packs stays without one.
            Assert.Equal((true, false), (Mark.Shows("Store"), Mark.Shows("Packs")));
        });

    /// <summary>Its cheaper variants may be others than those of the game's tables, and another coupon may make no sense.</summary>
    [Fact]
    public void A_coupon_marks_the_clothes_for_which_it_counts_and_they_name_the_lower_price() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Coupon = 10365, Odd = 99_001, Pack = 901, Cheaper = 911, Reduced = 7;
        Player = new();
        // Keeps the rows of the table and adds a coupon whose script has "?" where a number
        // belongs. The exchange is disposed when the body ends.
        using var things = new Exchange<ItemData>(DataManager.Instance.ItemTable,
        [
            .. DataManager.Instance.ItemTable.Select(row => (row.Key, row.Value)),
            (Odd, new ItemData { id = Odd, funType = ItemFunction.Coupon, funScript = """{"ids":[{"oldIds":"?","newIds":1}]}""" }),
        ]);
        // The variant's own row is put out of sale while the page is built, so the lower price has
        // to come from what the server tells below.
        DataManager.Instance.GoodsTable[Cheaper].state = 0;
        // The odd coupon stands first in the bag. If its script stopped the search, the good
        // coupon behind it would never count.
        await hear(new ItemMessage.GetItemBackpackResp_4401
        {
            MsgItemData = { new[] { Odd, Coupon }.Select(thing => new ItemMessage.MsgItemData { ItemId = thing, ItemNum = 1 }) },
        });
        // The dear pack is the one with IsShow; the cheaper one is merely told. With the coupon in
        // the bag the card that appears is nevertheless the cheaper one, and its DcRmb of 3000 is
        // written as "HK$ 30", a hundredth of the number.
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = (int)MarketLableType.DressUp,
            CzShopItem =
            {
                new TablesMessage.GameGoodsDataNew { Id = Pack, PId = "dear", IsShow = 1 },
                new TablesMessage.GameGoodsDataNew { Id = Cheaper, PId = "cheaper", Rmb = 6000, DcRmb = 3000 },
            },
        });

        ViewStoreSystem.OpenPage((int)MarketLableType.DressUp);
        await Task.Yield();
        await Task.Yield();
        var card = ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find("Panel/Pages/DressUp/Viewport/Content/cheaper")!;
        // Set before the assertion, so that a failing check doesn't leave the row at 0 for
        // whatever uses the table next.
        DataManager.Instance.GoodsTable[Cheaper].state = Reduced;
        Assert.Equal((true, "HK$ 30"), (card.Find("State")!.IsActive, card.Find<Text>("Buttons/FuncBtn/Text")!.PlainContent));
    });

    [Fact]
    public void Newcomers_read_that_their_sale_is_over_and_go_on() => HeadlessGame.RunAtLogin(async hear =>
    {
        var goesOn = false;
        Player = new() { Id = "1" };
        Ginkgo.Preferences.Player.Set("SeckillGift_1", 0);
        ViewSeckillGift.CreateSeckillGift(() => goesOn = true);
        // An answer for activity 2 isn't the awaited one and must not let the player go on. The
        // answer for activity 1 brings no sale, so the callback runs and the window says that the
        // event is over.
        await hear(new ActivityMessage.xsmsInfoResp_10822 { ActTypeId = 2 });
        Assert.False(goesOn);
        await hear(new ActivityMessage.xsmsInfoResp_10822 { ActTypeId = 1 });
        Assert.Equal((true, "活動已結束"), (goesOn, Scene.Current.Find("UIExplain(Clone)/BG/Text")?.GetComponent<Text>()?.PlainContent));
    });

    /// <summary>Another operator numbers the shops differently, and may give no gold for jewels.</summary>
    [Fact]
    public void Other_tables_sell_the_same() => HeadlessGame.RunAtLogin(async hear =>
    {
        // ToArray fixes the rows before they are changed. A lazy query would be run again for the
        // second loop, find no row with shopId 1 any more, and put nothing back.
        var goods = DataManager.Instance.ShopTable.Values.Where(row => row.shopId == 1).ToArray();
        var settings = DataManager.Instance.PlayerCommonData;
        var rate = settings.exchangeRate;
        Player = new() { Money = 50, Jewel = 100 };
        foreach (var row in goods)
            row.shopId = 0;
        // The player has 50 gold and 100 jewels. For a price of 80 jewels would have to stand in
        // for the missing 30, but at a rate of 0 they are worth nothing, so the price must stay 80
        // gold.
        settings.exchangeRate = 0;

        ViewStoreSystem.OpenPage((int)MarketLableType.Gold);
        await Task.Yield();
        await Task.Yield();
        var prices = Purse.InGold(80);
        var card = ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find("Panel/Pages/Gold/Viewport/Content/cell_1/Pay");
        // Rows and rate are put back before the first assertion, so a failure below leaves the
        // tables as they were. The prices and the card were fetched while the tables were still
        // bent.
        foreach (var row in goods)
            row.shopId = 1;
        settings.exchangeRate = rate;

        Assert.Equal([Reward.Gold(80)], prices);
        Assert.True(card?.IsActive);
        var price = card!.Find<Price>("Price/Info")!;
        // A price of nothing still has to write its number, even when jewels may be used to pay
        // for it.
        price.Show(ItemType.DATA_JSON_TYPE_MONEY, 0, withJewels: true);
        Assert.Equal("0", price.SceneObject.Find<Text>("Number")!.PlainContent);
    });

    /// <summary>The store has its own names for goods; what the player's tables lack is called as the server says.</summary>
    [Fact]
    public void What_only_the_server_knows_can_be_bought() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Unknown = 9998, Known = 2, Dish = 13;
        Player = new() { Id = "1" };
        var host = new Listener();
        Main.Host = host;
        // Each pack gets its own number as PId. The one on the tray will nevertheless be paid
        // under another name, which is what the last assertion looks for.
        await hear(new ShopMessage.GetLimitedGiftsResp_3008
        {
            Gift = { Pack(Unknown, PackType.OfDay), Pack(Known, PackType.OfDay), Pack(Dish, PackType.OnTray) },
        });
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = 5,
            CzShopItem = { new TablesMessage.GameGoodsDataNew { Id = Unknown, PId = "goods" } },
        });
        foreach (var pack in (int[])[Unknown, Known, Dish])
        {
            Cashier.OrderPack(pack);
            await hear(new ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004 { GiftsId = pack, Order = $"{pack}" });
        }
        // The number 9998 was ordered above as a pack and is now ordered as goods. The two are
        // looked up separately: the pack is paid as "9998", the goods under their PId "goods".
        Cashier.Order(Unknown);
        await hear(new ShopMessage.RechargePlaceAnOrderResp_3001 { GoodsId = Unknown, Order = "last" });
        Main.Host = null;
        var paid = host.Heard.Where(request => $"{request["type"]}" == "Pay");
        // Pack 13 lies on the tray and goes to the store as "ginkgo.limited.13", not as its PId
        // "13". The others use the PId that the server gave. The sequence also checks that
        // payments follow the order of the answers.
        Assert.Equal(["9998", "2", "ginkgo.limited.13", "goods"], paid.Select(request => $"{request["itemId"]}"));

        static ShopMessage.MsgLimitedGift Pack(int id, int kind) => new() { Id = id, Data = new() { PId = $"{id}", LbType = kind } };
    });

    [Fact]
    public void A_free_dish_is_gone_when_its_number_is_used_up_and_the_whole_tray_has_none() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The dish has a BuyLimit of 1. With Num 0 it can still be taken, with Num 1 it is done.
        // The tray of Type 2 has no limit set and must remain for sale in both cases.
        foreach (var (taken, waits) in new[] { (0, true), (1, false) })
        {
            await hear(new ShopMessage.GetLimitedGiftsResp_3008
            {
                Gift =
                {
                    new ShopMessage.MsgLimitedGift
                    {
                        Id = 12, Num = taken, Data = new() { LbType = PackType.OnTray, Type = 1, BuyLimit = 1 },
                    },
                    new ShopMessage.MsgLimitedGift { Id = 13, Data = new() { LbType = PackType.OnTray, Type = 2, DcRmb = 4800 } },
                },
            });
            // Loaded after the message, once for each case, so the page starts with the numbers of
            // that case.
            var page = AssetManage.Instance.LoadSceneObject("Act_SpecialGiftBag")!;
            await Task.Yield();
            Assert.Equal((waits, !waits), (page.Find("Free/FuncBtn/Free")!.IsActive, page.Find("Free/FuncBtn/Done")!.IsActive));
            Assert.True(page.Find("TopGift/ClickButton/Buy")!.IsActive);
            page.Destroy();
        }
    });

    [Fact]
    public void Whoever_has_bought_one_dish_sees_what_the_whole_tray_would_have_cost() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The page is loaded before the server has told of any pack, and it stays the same for
        // both cases. It must therefore change when the message arrives and not just when it
        // opens.
        var page = AssetManage.Instance.LoadSceneObject("Act_SpecialGiftBag")!;
        await Task.Yield();
        // In the first case dish 13 is done and no tray is, so the button names the dearer tray:
        // 4800 becomes "HK$ 48", not the 38 of tray 15. In the second case tray 16 itself is done
        // and the button says that it has been bought.
        foreach (var (hasTray, label) in new[] { (false, "HK$ 48"), (true, "已購買") })
        {
            await hear(new ShopMessage.GetLimitedGiftsResp_3008
            {
                Gift =
                {
                    new ShopMessage.MsgLimitedGift
                    {
                        Id = 13, Done = !hasTray, Data = new() { LbType = PackType.OnTray, Type = 1, DcRmb = 800, BuyLimit = 1 },
                    },
                    // Of two trays the dearer one is shown.
                    new ShopMessage.MsgLimitedGift { Id = 15, Data = new() { LbType = PackType.OnTray, Type = 2, DcRmb = 3800 } },
                    new ShopMessage.MsgLimitedGift
                    {
                        Id = 16, Done = hasTray, Data = new() { LbType = PackType.OnTray, Type = 2, DcRmb = 4800 },
                    },
                },
            });
            // Reads the label only if the button is shown. A hidden one gives an empty text, which
            // matches neither expected label.
            var words = page.Find("TopGift/ClickButton/Done") is { IsShown: true } button ? button.Find<Text>("Text")!.PlainContent : "";
            Assert.Equal(label, words);
        }
    });

    [Fact]
    public void The_tab_of_clothes_shows_all_that_was_told_for_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The coupon turns the first of them into the second, which everybody can buy here.
        const int Coupon = 10365, Dear = 901, Cheap = 911;
        Player = new();
        await hear(new ItemMessage.ItemDataUpdateResp_4500
        {
            MsgItemData = { new ItemMessage.MsgItemData { ItemId = Coupon, ItemNum = 1 } },
        });
        // The packs come in the wrong order, and their PageId is that of the gifts while the
        // message is for the clothes. The Type of the message has to decide on the tab, and Index
        // on the order.
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = (int)MarketLableType.DressUp,
            CzShopItem = { Pack("late", Cheap), Pack("early", Dear) },
        });
        ViewStoreSystem.OpenPage((int)MarketLableType.DressUp);
        await Task.Yield();
        await Task.Yield();
        var cards = ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find("Panel/Pages/DressUp/Viewport/Content")!;
        var names = cards.Transform.Children.ToArray().Select(card => card.Name);
        // Other cards may lie on the page, so just the two names are kept. The filter preserves
        // the order of the children: "early" has Index 901 and comes before "late" with 911.
        Assert.Equal(["early", "late"], names.Where(name => name is "early" or "late"));

        static TablesMessage.GameGoodsDataNew Pack(string name, int id) =>
            new() { Id = id, PId = name, Index = id, IsShow = 1, PageId = (int)MarketLableType.Gifts };
    });

    [Fact]
    public void A_free_gift_without_a_limit_comes_once_and_a_box_can_be_opened_though_the_bag_hears_of_it_later() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Gift = 9999;
            Player = new();
            // None of the limits is set, which must not be read as a gift that can be taken for
            // ever: after a BuyNum of 1 it no longer counts as free.
            await hear(new ShopMessage.GetGoodsInfoResp_3007
            {
                Type = 5,
                CzShopItem = { new TablesMessage.GameGoodsDataNew { Id = Gift, PageId = 5, IsShow = 1, FreeGift = 1 } },
            });
            Assert.True(StoreManager.IsHasFreeGift());
            await hear(new ShopMessage.GetGoodsDataResp_3010
            {
                MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Gift, BuyNum = 1 } },
            });
            Assert.False(StoreManager.IsHasFreeGift());

            var things = DataManager.Instance.ItemTable.Keys.Select(id => ItemKit.TranslateItemData(Reward.Item(id)));
            // Things are translated one after another until the first box that opens at once, so
            // the test depends on the tables holding at least one.
            var box = things.OfType<GameItemData>().First(ViewBoxItemData.OpensAtOnce);
            // The window opens while the bag doesn't have the box yet, so its button is hidden.
            // The update below has to reach the open window, for it isn't opened again.
            var window = PWTool.ShowAwards([box])!.SceneObject;
            await Task.Yield();
            Assert.False(window.Find("Panel/Open")!.IsActive);
            await hear(new ItemMessage.ItemDataUpdateResp_4500
            {
                MsgItemData = { new ItemMessage.MsgItemData { ItemId = box.m_Id, ItemNum = 1 } },
            });
            Assert.True(window.Find("Panel/Open")!.IsActive);
        });

    /// <summary>Scripts of things may make no sense, or say how these are used and not what is in them.</summary>
    [Fact]
    public void Each_pack_shows_what_it_holds_whatever_others_do() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Gifts = (int)MarketLableType.Gifts, Odd = 99_001, Book = 99_002;
        Player = new();
        // Adds two things to the table: one whose script can't be read, and one whose script is
        // readable but lists no contents. Both have to be shown as themselves.
        using var things = new Exchange<ItemData>(DataManager.Instance.ItemTable,
        [
            .. DataManager.Instance.ItemTable.Select(row => (row.Key, row.Value)),
            (Odd, new ItemData { id = Odd, funType = ItemFunction.Full, funScript = "?" }),
            (Book, new ItemData { id = Book, funScript = """{"exp":5}""" }),
        ]);
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = Gifts,
            CzShopItem =
            {
                Pack("odd", $$"""[{"type":4,"id":{{Odd}},"num":2}]"""),
                Pack("book", $$"""[{"type":4,"id":{{Book}},"num":3}]"""),
                Pack("unreadable", "?"),
                Pack("jewels", """{"type":2,"num":4}"""),
            },
        });
        var cards = await OpenPage(MarketLableType.Gifts);
        // The first two counts are the "num" of the pack's own list. A pack that can't be read
        // shows no cell, hence null, and doesn't keep the jewels after it from appearing, whose
        // Commodity is a single object and no list.
        foreach (var (name, count) in new[] { ("odd", "x2"), ("book", "x3"), ("unreadable", null), ("jewels", "x4") })
        {
            var cells = cards.Find($"{name}/Award/Row")!.Transform.Children.ToArray();
            // Cells may be there but switched off, so the first active one is taken and not simply
            // the first child.
            var first = cells.FirstOrDefault(cell => cell.SceneObject.IsActive)?.SceneObject;
            Assert.Equal(count, first?.Find<Text>("num")!.PlainContent);
        }

        // Id and Index are the length of the name: 3, 4, 10 and 6 here. A further pack needs a
        // name of another length, or it would share its number with one of these.
        static TablesMessage.GameGoodsDataNew Pack(string name, string things) =>
            new() { Id = name.Length, Index = name.Length, PId = name, PageId = Gifts, IsShow = 1, Commodity = things };
    });

    [Fact]
    public void Goods_with_the_number_of_ours_have_neither_our_mark_nor_the_picture_of_those_before() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Gifts = (int)MarketLableType.Gifts;
            // Any row of the gifts that is on sale will do; it lends its number and its name to
            // the pack below.
            var own = DataManager.Instance.GoodsTable.Values.First(row => row is { pageId: Gifts, state: > 0 });
            Player = new();
            // Both rounds use the same number and the same PId. Only the name tells that the
            // second pack isn't ours, so it must lose the mark, and its picture, which can't be
            // found, must not leave the gong of the first round in place.
            foreach (var (name, picture, isOwn) in new[] { (own.nameF, "items/gong", true), ("別的", "nowhere/painted", false) })
            {
                var pack = new TablesMessage.GameGoodsDataNew
                {
                    Id = own.id,
                    PId = "pack",
                    PageId = Gifts,
                    IsShow = 1,
                    NameF = name,
                    Bg = picture,
                };
                await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = Gifts, CzShopItem = { pack } });
                var card = (await OpenPage(MarketLableType.Gifts)).Find("pack")!;
                var hasOwnPicture = card.Find<Image>("Detail/Image")!.Sprite == AssetManage.Instance.GetSprite("items/gong");
                Assert.Equal((isOwn, isOwn), (card.Find("State")!.IsActive, hasOwnPicture));
            }
        });

    [Fact]
    public void Dear_packs_lie_on_gold_whoever_numbers_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Gifts = (int)MarketLableType.Gifts;
        Player = new();
        // Among these numbers 504 is the one that must not lie on gold. The packs carry no price,
        // so the choice has to be made without one.
        int[] packs = [80, 102, 121, 504, 505];
        await hear(new ShopMessage.GetGoodsInfoResp_3007
        {
            Type = Gifts,
            CzShopItem = { packs.Select(id => new TablesMessage.GameGoodsDataNew { Id = id, PId = $"{id}", PageId = Gifts, IsShow = 1 }) },
        });
        var cards = await OpenPage(MarketLableType.Gifts);
        Assert.Equal([80, 102, 121, 505],
            packs.Where(id => cards.Find($"{id}")!.GetComponent<Image>()!.Sprite == AssetManage.Instance.GetSprite("store_bg_jinse")));
        // Takes these packs out of the shared goods again, so that they don't show up on a page
        // opened later.
        StoreManager.GameGoodsDataDic.Clear();
    });

    [Fact]
    public void A_pack_on_the_tab_of_clothes_shows_what_else_it_holds_if_none_are_in_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var pack = new TablesMessage.GameGoodsDataNew { Id = 9999, PId = "pack", IsShow = 1, Commodity = """{"type":2,"num":4}""" };
        await hear(new ShopMessage.GetGoodsInfoResp_3007 { Type = (int)MarketLableType.DressUp, CzShopItem = { pack } });
        var picture = (await OpenPage(MarketLableType.DressUp)).Find("pack/Detail/Clothes")!;
        // Single also checks the number of pieces: it throws if no piece is active or if more than
        // one is, as when pieces of clothing were left showing beside the jewels.
        var piece = picture.Transform.Children.ToArray().Single(piece => piece.SceneObject.IsActive).SceneObject;
        Assert.Equal(ItemKit.TranslateItemData(Reward.Jewels(4))!.m_Icon, piece.GetComponent<Image>()!.Sprite!.Name);
    });

    [Fact]
    public void Clothes_that_cannot_be_bought_again_are_grey_from_near_too_at_once_after_a_present() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            const int Pack = 9999;
            Player = new();
            await hear(new ShopMessage.GetGoodsInfoResp_3007
            {
                Type = (int)MarketLableType.DressUp,
                CzShopItem = { new TablesMessage.GameGoodsDataNew { Id = Pack, IsShow = 1, MaxNumber = 1 } },
            });

            // In the first round the pack can still be bought when the window opens and is used up
            // while it is open. In the second it is already used up at opening. The button has to
            // be grey at the end of both.
            foreach (var isSoldOut in new[] { false, true })
            {
                ViewStoreRole.Open(Pack);
                await Task.Yield();
                await Task.Yield();
                var window = ScreenManager.Instance.FindMenu<ViewStoreRole>()!;
                var button = window.SceneObject.Find<Button>("Panel/BuyButton")!;
                Assert.Equal(isSoldOut, button.Pose == ControlState.Disabled);
                // Type names the field of the player that the message carries. With MaxNumber 1, a
                // BuyNum of 1 uses the pack up.
                await hear(new PlayerMessage.PlayerDataUpdateResp_1001
                {
                    Type = { PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber },
                    MsgPlayer = new() { MsgGoodsBuyLimit = { new PlayerMessage.MsgGoodsBuyLimit { GoodId = Pack, BuyNum = 1 } } },
                });
                Assert.Equal(ControlState.Disabled, button.Pose);
                // Looking grey isn't enough: a click on the button must not send the order 3001
                // either.
                Assert.Empty(await HeadlessGame.Sent(3001, () =>
                {
                    button.Click();
                    return Task.CompletedTask;
                }));
                // Closed and given a turn to go away, so that FindMenu returns the new window in
                // the next round.
                window.Close();
                await Task.Yield();
            }
        });

    [Fact]
    public void A_price_in_an_unknown_currency_has_no_picture_of_another() => HeadlessGame.RunAtLogin(async _ =>
    {
        const int Gold = ItemType.DATA_JSON_TYPE_MONEY, Unknown = 9999;
        Player = new();
        var price = AssetManage.Instance.LoadSceneObject("Price")!.GetComponent<Price>()!;
        await Task.Yield();
        // One price object is used throughout. The unknown currency comes after gold to show that
        // the old icon is hidden, and gold comes again to show that it returns.
        foreach (var currency in (int[])[Gold, Unknown, Gold])
        {
            price.Show(currency, 5);
            Assert.Equal(currency == Gold, price.SceneObject.Find<Image>("Icon")!.Enabled);
        }
    });

    /// <summary>
    /// Opens a tab, waits the two turns in which its cards are made and returns the object that
    /// holds them. The name of the enum value is part of the path, so it works for tabs whose page
    /// object is called the same. Messages with the goods have to be heard before the call.
    /// </summary>
    static async Task<SceneObject> OpenPage(MarketLableType tab)
    {
        ViewStoreSystem.OpenPage((int)tab);
        await Task.Yield();
        await Task.Yield();
        return ScreenManager.Instance.FindMenu<ViewStoreSystem>()!.SceneObject.Find($"Panel/Pages/{tab}/Viewport/Content")!;
    }
}
