/*
 * Runs a PracticeServer over tables and accounts written to a temporary folder and checks what it
 * sells, gives away and auctions. A logged-in TestClient places orders and bids, an HttpClient
 * reports payments, and Hall.Ask reads or changes the server's state directly. Goods with a price
 * arrive when the payment is reported, not when the order is placed. Tests that close the server
 * and open it again do so on the same folder and clock, so state carries over; from then on they
 * ask the Hall alone, since the client belonged to the closed server.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Shop;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>Orders are paid once, whoever asks, and limits hold until their day or week is over.</summary>
public sealed class ShopTests : IAsyncLifetime
{
    /// <summary>
    /// Box and Sack serve as item id and as the id of the goods row that sells the item. Dress is
    /// sold under other ids, 921 and 922.
    /// </summary>
    const int Coupon = 10365, Box = 10351, Sack = 10301, Dress = 10361;

    /// <summary>
    /// xUnit makes a new instance for each test and each InlineData row, so no purchase or limit
    /// carries over from one to the next.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly HttpClient host = new();
    /// <summary>
    /// A Monday evening. Twelve hours later it is the next day, and six days later still the same
    /// week, which the tests of daily and weekly limits rely on.
    /// </summary>
    readonly SteppedClock clock = new(new(2026, 3, 2, 21, 0, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        // Sums in the tests start from 1000 gold for both accounts. The second can be found,
        // befriended and given presents without ever logging in.
        File.WriteAllText($"{folder}/accounts.tsv", "陳伯\t1\t1000\n小樂\t1\t1000\n");
        // Jewels are counted from 50. At a rate of 100, a price of 800 comes to 8 dollars.
        TableFile.Write(folder, new PlayerCommongData { initJewel = 50, exchangeRate = 100 });
        // The coupon pairs a row with its cheaper variant, such as 902 with 912. Box and Sack hold
        // the same 80 jewels and differ, apart from their ids, only in funType, so a different
        // outcome must come from that.
        TableFile.Write(folder,
            new ItemData
            {
                id = Coupon, funType = ItemFunction.Coupon,
                funScript = """{"ids":[{"oldIds":901,"newIds":911},{"oldIds":902,"newIds":912},{"oldIds":921,"newIds":922}]}""",
            },
            new ItemData { id = Box, funType = ItemFunction.Full, funScript = $$"""{"gift":{{Jewels(80)}}}""" },
            new ItemData { id = Dress, funType = ItemFunction.Full, funScript = $$"""{"gift":{{Jewels(200)}}}""" },
            new ItemData { id = Sack, funType = ItemFunction.Lucky, funScript = $$"""{"gift":{{Jewels(80)}}}""" });
        // Box holds exactly these 80 jewels, so the test of packs also fixes that the bound itself
        // is enough.
        TableFile.Write(folder, new FristRechargeData { minBuyJewel = 80, money = 60, jewel = 5, roleId = 16 });
        TableFile.Write(folder, new RoleData { id = 16, isValid = 1 });
        // Most rows stand for one rule: 2 has a daily limit, 3 a very high price, 4 no price, 5 an
        // end long past, 6 a packet for others, 7 a weekly limit. 911, 912 and 922 lack isShow and
        // open only with a coupon.
        TableFile.Write(folder,
            new GoodsData { id = 1, isShow = 1, pageId = 3, dcRmb = 800, pId = "jewels", commodity = Jewels(80), firstCommodity = Jewels(160) },
            new GoodsData { id = 2, isShow = 1, pageId = 5, dcRmb = 800, pId = "pack", commodity = Jewels(10), dailyBuyNum = 1 },
            new GoodsData { id = 3, isShow = 1, pageId = 5, dcRmb = 99_000, pId = "dear", commodity = Jewels(9) },
            new GoodsData { id = 4, isShow = 1, pageId = 5, commodity = Jewels(1), dailyBuyNum = 1 },
            new GoodsData { id = 5, isShow = 1, pageId = 5, dcRmb = 800, endTime = "2020-01-01 00:00:00" },
            new GoodsData { id = 6, isShow = 1, pageId = 11, dcRmb = 800, pId = "packet", commodity = Jewels(6), exItems = Jewels(1), exItemNum = 1 },
            new GoodsData { id = 7, isShow = 1, pageId = 5, commodity = Jewels(1), weeklyMaxNumber = 1 },
            new GoodsData { id = 911, pageId = 9, dcRmb = 800, pId = "dress", commodity = Jewels(7) },
            new GoodsData { id = 902, isShow = 1, pageId = 9, dcRmb = 800, pId = "once", commodity = Jewels(7), MaxNumber = 1 },
            new GoodsData { id = 912, pageId = 9, dcRmb = 700, pId = "once", commodity = Jewels(7), MaxNumber = 1 },
            new GoodsData { id = 921, isShow = 1, pageId = 9, dcRmb = 800, pId = "once", commodity = Things(Dress), MaxNumber = 1 },
            new GoodsData { id = 922, pageId = 9, dcRmb = 700, pId = "once", commodity = Things(Dress), MaxNumber = 1 },
            new GoodsData { id = Box, isShow = 1, pageId = 5, dcRmb = 800, pId = "box", commodity = Things(Box) },
            new GoodsData { id = Sack, isShow = 1, pageId = 5, dcRmb = 800, pId = "box", commodity = Things(Sack) });
        TableFile.Write(folder, new ShopCommodityData
        {
            id = 1, shopId = 1, dailyBuyNum = 1, buyWay = """[{"type":1,"id":1,"num":100}]""", commodity = Jewels(1),
        });
        // An auction ends with these letters: 1501 brings the winner the prize, 1502 tells the
        // loser.
        TableFile.Write(folder, new MailData { id = 1501 }, new MailData { id = 1502 });
        TableFile.Write(folder, new AssociationSettingData { receiveGoodsChatTime = 1440 });
        // Both count in ten-thousandths, as the sums of the auction test show: 500 raises a bid by
        // 5%, from 200 to 210, and 200 adds 2% to what an overtaken bidder gets back, 214 for 210.
        TableFile.Write(folder, new ActivityData { auctionAdd = "[500,200]" });
        TableFile.Write(folder, new AuctionActAwardData { id = 1, item = Jewels(300), cost = """[{"type":1,"id":1,"num":200}]""" });

        // The tables have to be in the folder before the server opens on it, and the server has to
        // be open before a client can connect.
        await Open();
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
    }

    public async ValueTask DisposeAsync()
    {
        // The folder goes last, because the server works in it until it is closed. Tests that
        // replace the client or the server dispose of the earlier one themselves, so only the
        // latest is left here.
        await client.DisposeAsync();
        await server.DisposeAsync();
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// 77 has no row, 911 needs a coupon that the player doesn't hold, and 5 ended in 2020.
    /// </summary>
    [Theory]
    [InlineData(77, NotForSale)]
    [InlineData(911, NotForSale)]
    [InlineData(5, NotForSale)]
    public async Task An_order_that_makes_no_sense_is_refused(int goods, int refusal)
    {
        Assert.Equal(refusal, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = goods }));
    }

    [Fact]
    public async Task What_is_paid_comes_once_and_the_first_time_twice_as_much()
    {
        var order = await Order(1);
        // A wrong product and an unknown order are both refused. The failed report doesn't spend
        // the order, which is paid on the next line.
        Assert.Equal((402, 402, 50), (await Pay(order, "pack"), await Pay("nothing", "jewels"), await Jewels()));
        // The first purchase brings firstCommodity: 50 + 160 = 210. A repeated report is answered
        // with 200 as well but adds nothing, so a payer can send it again after a lost answer.
        Assert.Equal((200, 200, 210), (await Pay(order, "jewels"), await Pay(order, "jewels"), await Jewels()));
        Assert.Equal((200, 290), (await Pay(await Order(1), "jewels"), await Jewels()));
        // 984 of 1000 dollars are left, and each day brings some more.
        var dear = await Order(3);
        // 990 dollars are more than the 984 left. The order stays open all the same and is paid
        // under the same id a day later.
        Assert.Equal((402, 290), (await Pay(dear, "dear"), await Jewels()));
        clock.Now += TimeSpan.FromHours(25);
        // Nobody pays this one, so the 9 jewels from 290 to 299 come from the dear order alone.
        await Order(1);
        Assert.Equal((200, 299), (await Pay(dear, "dear"), await Jewels()));

        var thanks = await client.Ask<ActivityMessage.ReceiveFristRechargeResp_10101>(new ActivityMessage.ReceiveFristRechargeReq_10101());
        Assert.True(thanks.MsgFristRecharge.Receive);
        // The gift adds 60 gold to 1000 and 5 jewels to 299.
        Assert.Equal((1060, 304), (await Gold("陳伯"), await Jewels()));
        Assert.Equal(AlreadyTaken, await client.Refusal(new ActivityMessage.ReceiveFristRechargeReq_10101()));
    }

    [Fact]
    public async Task What_a_client_may_not_have_shown_is_told_again_on_its_next_line_and_counts_as_first_until_then()
    {
        Assert.Equal(200, await Pay(await Order(1), "jewels"));
        // This shows that the notice did arrive. The line ends without a further request, so the
        // purchase is still kept as waiting.
        await client.Next<ShopMessage.BuySucceedNotifyResp_3002>();
        await client.DisposeAsync();
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
        // Asked before the repeated notice is read. The list names goods whose first purchase is
        // used up, so while it is empty, goods 1 still counts as new.
        Assert.Empty(await FirstPurchases());
        Assert.Equal(1, (await client.Next<ShopMessage.BuySucceedNotifyResp_3002>()).GoodsId);
        Assert.Equal([1], await FirstPurchases());
        Assert.Equal(0, await server.Hall.Ask(() =>
            server.Hall.LoggedInSessions.Single().Player!.State<Shop.FirstPurchases>().Waiting.Count));

        async Task<IEnumerable<int>> FirstPurchases() => (await client.Ask<ActivityMessage.GetFristRechargeResp_10100>(
            new ActivityMessage.GetFristRechargeReq_10100())).MsgFristRecharge.FristRechargeDoubleGoodId;
    }

    [Fact]
    public async Task Limits_hold_for_two_orders_that_are_open_at_once_and_free_things_are_given_at_once()
    {
        // An open order doesn't use up the limit of one a day, so both are accepted. The limit is
        // checked again at payment, where the second gets 402.
        var (first, second) = (await Order(2), await Order(2));
        Assert.Equal((200, 402, 60), (await Pay(first, "pack"), await Pay(second, "pack"), await Jewels()));
        // With no price there is nothing to pay: the order's id comes back empty and the jewel is
        // there at once, 60 + 1 = 61.
        Assert.Equal(("", 61), (await Order(4), await Jewels()));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 4 }));
    }

    [Fact]
    public async Task What_the_house_sells_for_gold_is_there_again_on_the_next_day()
    {
        var request = new ShopMessage.BuyShopCommodityReq_3003 { ShopCommodityId = 1 };
        foreach (var day in (int[])[1, 2])
        {
            Assert.Equal((true, false), (await client.Gets(request), await client.Gets(request)));
            Assert.Equal((1000 - 100 * day, 50 + day), (await Gold("陳伯"), await Jewels()));
            // From 21:00 to 9:00 is less than 24 hours, so the limit has to follow the calendar
            // day and not the time since the purchase.
            clock.Now += TimeSpan.FromHours(12);
        }
    }

    [Fact]
    public async Task What_is_sold_once_a_week_is_there_again_on_Monday()
    {
        var request = new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 7 };
        foreach (var day in (int[])[2, 9])
        {
            // The 2nd and the 9th are Mondays. Six days after each it is Sunday evening and the
            // purchase is still refused.
            clock.Now = new(2026, 3, day, 21, 0, 0, TimeSpan.Zero);
            Assert.True(await client.Gets(request));
            clock.Now += TimeSpan.FromDays(6);
            Assert.False(await client.Gets(request));
        }
    }

    [Fact]
    public async Task Presents_go_to_friends_and_a_red_packet_lies_in_the_talk_for_others_though_the_house_has_closed_meanwhile()
    {
        var friend = await server.Hall.Ask(() => server.Hall.Accounts.FindByAccount("小樂")!.Id);
        var own = await server.Hall.Ask(() => server.Hall.LoggedInSessions.Single().Player!.Id);
        Assert.Equal((Yourself, NoSuchPlayer), (await Refused(own), await Refused(friend)));
        // Following is enough to get past NoSuchPlayer; the next refusal is then about the level.
        await Do(player => player.State<Relations>().Set(friend, RelationType.Followed, 0));
        Assert.Equal(LevelTooLowForPresents, await Refused(friend));
        await Do(player => player.Record.Lv = 10);
        Assert.Equal(200, await Pay(await Order(6, friend), "packet"));
        // The payer stays at 50, and the friend gets the 6 jewels: 50 + 6 = 56.
        Assert.Equal((50, 56), (await Jewels(), await server.Hall.Ask(() => server.Hall.Accounts.Find(friend)!.Record.Jewel)));
        Assert.Equal("陳伯", await server.Hall.Ask(() => server.Hall.Accounts.Find(friend)!.State<MailBox>().Letters[^1].From));

        await server.DisposeAsync();
        clock.Now += TimeSpan.FromHours(23);
        await Open();
        var packet = await server.Hall.Ask(() => server.Hall.Talk.World.Single(line => line.TemplateId == 6).Id);
        // The giver can't take from their own packet. The friend gets its single share, and a
        // second try brings nothing.
        Assert.Equal((null, 1, null), await server.Hall.Ask(() => (Take(own), Take(friend), Take(friend))));

        int? Take(string player) => server.Hall.Talk.TakeFromPacket(server.Hall.Accounts.Find(player)!, packet)?.Count;

        Task<int> Refused(string receiver) =>
            client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 6, PlayerId = receiver });
    }

    [Fact]
    public async Task A_coupon_opens_the_cheaper_variant_once()
    {
        await Do(player => player.State<HeldItems>().Add(Coupon, 1, 0));
        // One coupon lets both orders be placed, but the first payment spends it, so the second is
        // refused and only 7 jewels are added.
        var (first, second) = (await Order(911), await Order(911));
        Assert.Equal((200, 402, 57), (await Pay(first, "dress"), await Pay(second, "dress"), await Jewels()));
    }

    [Theory]
    [InlineData(902, 912)]
    [InlineData(912, 902)]
    public async Task What_was_bought_with_a_coupon_or_without_isnt_for_sale_the_other_way(int bought, int other)
    {
        // Two coupons make sure that a refusal comes from the limit shared by both variants and
        // not from a missing coupon.
        await Do(player => player.State<HeldItems>().Add(Coupon, 2, 0));
        Assert.Equal(200, await Pay(await Order(bought), "once"));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = other }));
    }

    [Fact]
    public async Task With_a_coupon_one_has_what_one_gave_away_and_gives_away_what_one_has()
    {
        var friend = await server.Hall.Ask(() => server.Hall.Accounts.FindByAccount("小樂")!.Id);
        await Do(player =>
        {
            player.Record.Lv = 10;
            player.State<HeldItems>().Add(Coupon, 2, 0);
            player.State<Relations>().Set(friend, RelationType.Followed, 0);
        });
        // MaxNumber is 1 for both rows, yet each order goes through: a present doesn't count as
        // the giver's own, and owning the thing doesn't keep one from giving it. The two orders
        // for 912 take a coupon each.
        foreach (var (goods, receiver) in new[] { (902, friend), (912, ""), (912, friend) })
            Assert.Equal(200, await Pay(await Order(goods, receiver), "once"));
    }

    [Theory]
    [InlineData(Box, true)]
    [InlineData(Sack, false)]
    public async Task Jewels_that_everybody_finds_in_a_pack_earn_the_gift_for_the_first_purchase(int pack, bool isEarned)
    {
        Assert.Equal(200, await Pay(await Order(pack), "box"));
        Assert.Equal(isEarned, await client.Gets(new ActivityMessage.ReceiveFristRechargeReq_10101()));
    }

    [Fact]
    public async Task What_was_bought_before_the_house_counted_as_it_does_now_counts_from_the_next_login_on()
    {
        // Puts the player into the state of an earlier purchase: the thing and its count under 922
        // are there, but nothing went through an order. The new login has to derive the rest,
        // namely that 921 is sold out too and that the 200 jewels in Dress earn the gift.
        await Do(player =>
        {
            player.State<HeldItems>().Add(Coupon, 1, 0);
            player.State<HeldItems>().Add(Dress, 1, 0);
            player.Record.MsgGoodsBuyLimit.Add(new PlayerMessage.MsgGoodsBuyLimit { GoodId = 922, BuyNum = 1 });
        });
        await client.DisposeAsync();
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 921 }));
        Assert.True(await client.Gets(new ActivityMessage.ReceiveFristRechargeReq_10101()));
    }

    [Fact]
    public async Task Of_what_nobody_has_paid_the_last_orders_stay_and_all_that_was_paid()
    {
        var paid = await Take();
        Assert.Equal(0, await server.Hall.Ask(() => server.Hall.Orders.Pay(paid, "jewels")));
        for (var number = 0; number < 30; number++)
        {
            clock.Now += TimeSpan.FromSeconds(1);
            await Take();
        }
        var last = await Take();
        // 31 unpaid orders follow the paid one. 20 of them are kept, the last included, and with
        // the paid one that makes 21.
        Assert.Equal((21, true, false), await server.Hall.Ask(() =>
            (server.Hall.Accounts.House.State<OrderBook.Orders>().Count,
                server.Hall.Orders.Find(paid)!.IsPaid, server.Hall.Orders.Find(last)!.IsPaid)));

        Task<string> Take() => server.Hall.Ask(() =>
            server.Hall.Orders.Take(server.Hall.Accounts.FindByAccount("陳伯")!, "", server.Hall.Tables.Row<GoodsData>(1)));
    }

    [Fact]
    public async Task Whoever_is_overtaken_gets_more_back_and_the_last_one_wins_though_the_house_has_closed_meanwhile()
    {
        await Bid(client, 1);
        // The leader can't outbid themselves, and the refusal costs no gold.
        Assert.Equal(Overtaken, await client.Refusal(new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = 1, Times = 2 }));
        Assert.Equal(1000 - 210, await Gold("陳伯"));
        await using (var other = await TestClient.Connect(server))
        {
            await other.LogIn("小樂");
            // Times has to name the next bid. The first is already taken, so 1 is refused and 2
            // goes through.
            Assert.Equal(Overtaken, await other.Refusal(new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = 1, Times = 1 }));
            await Bid(other, 2);
        }
        Assert.Equal((1000 - 210 + 214, 1000 - 220), (await Gold("陳伯"), await Gold("小樂")));
        await Bid(client, 3);
        // The third bid costs 231. The second bidder gets back 224 for 220, though their client
        // has already been closed.
        Assert.Equal((1000 - 210 + 214 - 231, 1000 - 220 + 224), (await Gold("陳伯"), await Gold("小樂")));

        await server.DisposeAsync();
        clock.Now += TimeSpan.FromHours(1);
        await Open();
        await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
        Assert.Equal(("1501 300", "1502 0"), (await Letter("陳伯"), await Letter("小樂")));

        Task<string> Letter(string account) => server.Hall.Ask(() =>
        {
            var letters = server.Hall.Accounts.FindByAccount(account)!.State<MailBox>().Letters.Where(letter => letter.Row >= 1501);
            return string.Join(' ', letters.Select(letter => $"{letter.Row} {Reward.ReadAll(letter.Things).Sum(thing => thing.Num)}"));
        });

        async Task Bid(TestClient bidder, int times)
        {
            var auction = await bidder.Ask<ActivityMessage.getAuctionInfoResp_10805>(
                new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = 1, Times = times });
            Assert.Equal(times, auction.Data.Single().Times);
        }
    }

    [Fact]
    public async Task Nobody_bids_for_what_they_have_for_good()
    {
        // Replaces the lot while the server is open. The expected refusal needs this row to be the
        // one read, as its prize is the role given below.
        TableFile.Write(folder,
            new AuctionActAwardData { id = 1, item = """[{"type":5,"id":16,"num":1}]""", cost = """[{"type":1,"id":1,"num":200}]""" });
        await Do(player => server.Hall.Ledger.Give(player, Reward.Role(16)));
        Assert.Equal(OwnedAlready, await client.Refusal(new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = 1, Times = 1 }));
        Assert.Equal(1000, await Gold("陳伯"));
    }

    [Fact]
    public async Task A_lot_closes_though_the_clock_was_set_back_over_its_end()
    {
        var present = clock.Now;
        clock.Now += TimeSpan.FromDays(10);
        await client.Ask<ActivityMessage.getAuctionInfoResp_10805>(
            new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = 1, Times = 1 });
        // While a house is open, its clock never goes back.
        await server.DisposeAsync();
        // Back by ten days, so the end set by the bid now lies far ahead. The lot must neither
        // close at once nor stay open until then: ten minutes and a reopening are enough.
        clock.Now = present;
        await Open();
        Assert.False(await HasWon());
        clock.Now += TimeSpan.FromMinutes(10);
        await server.DisposeAsync();
        await Open();
        await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
        Assert.True(await HasWon());

        Task<bool> HasWon() => server.Hall.Ask(() =>
            server.Hall.Accounts.FindByAccount("陳伯")!.State<MailBox>().Letters.Exists(letter => letter.Row == 1501));
    }

    /// <summary>
    /// Starts a server on the shared folder and clock and replaces the field, so a caller has to
    /// dispose of the previous server first. It doesn't reconnect the client.
    /// </summary>
    async Task Open() => server = await PracticeServer.Start(new()
    {
        DataFolder = folder, AssetFolder = folder, AccountFile = $"{folder}/accounts.tsv",
        ProgramVersion = "1.0.0", Seed = 1, Clock = clock, Log = _ => { },
    });

    /// <summary>
    /// Goes by account and not by session, so it works with two players logged in or with none.
    /// </summary>
    Task<long> Gold(string account) => server.Hall.Ask(() => server.Hall.Accounts.FindByAccount(account)!.Record.Money);

    /// <summary>
    /// Type 2 stands for jewels here, type 1 for gold, 4 for items and 5 for roles. The overload
    /// without a parameter reads the player's jewels instead.
    /// </summary>
    static string Jewels(int number) => $$"""[{"type":2,"id":2,"num":{{number}}}]""";

    static string Things(int item) => $$"""[{"type":4,"id":{{item}},"num":1}]""";

    async Task<string> Order(int goods, string friend = "") => (await client.Ask<ShopMessage.RechargePlaceAnOrderResp_3001>(
        new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = goods, PlayerId = friend })).Order;

    /// <summary>
    /// Reports a payment as the payer's side would, without the game client. The body has to match
    /// the pId of the ordered goods; 200 means paid and 402 refused.
    /// </summary>
    async Task<int> Pay(string order, string product) =>
        (int)(await host.PostAsync(new Uri(server.Address, $"/order/{order}/paid"), new StringContent(product))).StatusCode;

    /// <summary>
    /// Single throws unless exactly one player is logged in, so this and Do can't be used while a
    /// second client is connected or after a reopening.
    /// </summary>
    Task<long> Jewels() => server.Hall.Ask(() => server.Hall.LoggedInSessions.Single().Player!.Record.Jewel);

    Task Do(Action<Player> work) => server.Hall.Ask(() => work(server.Hall.LoggedInSessions.Single().Player!));
}
