/*
 * Follows a new player through the offers of a server whose clock the test moves by hours or days.
 * InitializeAsync writes the goods, packs, activities and awards, starts the server and logs a new
 * account in. A purchase takes two steps: the client places an order and gets its name, then Pay
 * posts to the server's web address, as a payment service would, and reads the status code.
 * Midnight matters more than hours passed, so each test depends on where it puts the clock. Stored
 * jewels at the end show which purchases and awards really arrived.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Social;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>What is offered by the day: packs, memberships and the three days, from a newcomer's first evening on.</summary>
public sealed class OfferTests : IAsyncLifetime
{
    /// <summary>
    /// Ids of the pack rows written below, where each has a different type or price, so that the
    /// lists in the tests can be read by name.
    /// </summary>
    const int Free = 1, Dear = 2, ForLevel = 4, Parcel = 9;

    /// <summary>
    /// Three hours before midnight: a step of 4 hours reaches 01:00 on the next day, which is the
    /// player's second day.
    /// </summary>
    static readonly DateTimeOffset evening = new(2026, 3, 2, 21, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly HttpClient host = new();
    readonly SetClock clock = new(evening);
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        // Awards are kept apart by size, 1 jewel a day for one membership and 2 for the other, so
        // that a sum of jewels tells where they came from.
        TableFile.Write(folder, new PlayerCommongData
        {
            newMailId = 1001,
            VipLbId = 701, VIPDays = 30, vipDayAward = Jewels(1),
            SpVipLbId = 702, SpVIPDays = 30, SpvipDayAward = Jewels(2),
        });
        TableFile.Write(folder, new MailData { id = 1001 }, new MailData { id = 1007 });
        TableFile.Write(folder, new FristRechargeData { minBuyJewel = 80 });
        TableFile.Write(folder,
            new GoodsData { id = 2, isShow = 1, pageId = 3, dcRmb = 100, pId = "goods", commodity = Jewels(10) },
            new GoodsData { id = 701, isShow = 1, dcRmb = 100, pId = "vip", commodity = Jewels(100) },
            new GoodsData { id = 702, isShow = 1, dcRmb = 100, pId = "special", commodity = Jewels(200) },
            new GoodsData { id = 713, isShow = 1, dcRmb = 100, pId = "days", commodity = Jewels(1), MaxNumber = 1 },
            new GoodsData { id = 714, isShow = 1, dcRmb = 100, pId = "him", commodity = Jewels(1), MaxNumber = 1 },
            new GoodsData { id = 715, isShow = 1, dcRmb = 100, pId = "her", commodity = Jewels(1), MaxNumber = 1 });
        // One activity names two goods, 714 and 715. Which of them is for sale depends on the
        // player's figure.
        TableFile.Write(folder, new ActXsmsData { id = 1, actTypeId = 1, lbId = 714, girlLbId = 715 });
        TableFile.Write(folder, [.. Enumerable.Range(1, 3)
            .Select(day => new ActThreeDayData { id = day, actTypeId = 1, days = day, items = Jewels(day) })]);
        // Pairs of activity and goods; 0 where the activity has no goods of its own.
        TableFile.Write(folder, [.. new[] { (13, 713), (20, 0), (22, 0), (23, 701) }.Select(run => new ActivityTimeData
        {
            id = run.Item1, isOpen = 1, timeType = 1, actType = run.Item1, actTypeId = 1, lbId = run.Item2,
        })]);
        TableFile.Write(folder,
            new LimitedTimeDiscountGiftsData { id = Free, lbType = PackType.OfDay, buyLimit = 1, items = Jewels(3) },
            new LimitedTimeDiscountGiftsData
            {
                id = Dear, lbType = PackType.OfDay, buyLimit = 1, dcRmb = 100, pId = "dear", items = Jewels(90),
            },
            new LimitedTimeDiscountGiftsData
            {
                id = ForLevel, lbType = PackType.ForLevels, buyLimit = 1, dcRmb = 100, pId = "level", items = Jewels(5),
                level = 10, conTime = 24,
            },
            new LimitedTimeDiscountGiftsData
            {
                id = Parcel, lbType = PackType.OfPedlar, buyLimit = 1, dcRmb = 100, pId = "parcel", items = Jewels(7),
            });

        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1.0.0", Seed = 1, Clock = clock, Log = _ => { },
        });
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
        // The figure is set in the account directly. With a woman's figure 715 can be ordered and
        // 714 is refused.
        await Do(player => player.TakeFigure(new() { Id = Woman }, 0));
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// On the first day 715 is the one offer that can be bought, and once only, as MaxNumber is 1.
    /// Four hours later the date has changed, and the packs of the day and the parcel appear. Level
    /// 10 adds the pack for levels and activity 20 with it. That pack has a conTime of 24, so it is
    /// gone exactly 24 hours later, while the others are still listed.
    /// </summary>
    [Fact]
    public async Task Newcomers_find_one_offer_on_their_first_day_and_the_others_from_the_second_on()
    {
        Assert.Empty(await Listed());
        Assert.Equal(NotForSale, await client.Refusal(new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = Parcel }));
        Assert.Equal(NotForSale, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 714 }));
        Assert.Equal(NotForSale, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 713 }));
        Assert.Equal(200, await Pay(await Order(715), "her"));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 715 }));

        clock.Now += TimeSpan.FromHours(4);
        Assert.Equal([Parcel, Free, Dear], await Listed());
        Assert.Equal([13, 22, 23], await Activities());
        await Do(player => player.Record.Lv = 10);
        Assert.Equal([ForLevel, Parcel, Free, Dear], await Listed());
        Assert.Equal([13, 20, 22, 23], await Activities());
        clock.Now += TimeSpan.FromHours(24);
        Assert.Equal([Parcel, Free, Dear], await Listed());

        async Task<IEnumerable<int>> Activities() => (await client.Ask<ActivityMessage.actResp_10000>(
            new ActivityMessage.actReq_10000())).ActData.Select(run => run.ActType).Order();
    }

    /// <summary>
    /// An order counts for the day on which it was placed. Both orders for the dear pack are
    /// accepted, since neither is paid yet, but its limit is 1: the first payment gets 200 and the
    /// second 402. As these belong to the day before, the new day's pack can still be bought once.
    /// </summary>
    [Fact]
    public async Task A_pack_paid_after_midnight_comes_and_leaves_the_new_days_pack_for_sale()
    {
        clock.Now += TimeSpan.FromDays(1);
        // A pack without a price is handed over at once, so there is no order to name. Its limit
        // for the day is used up all the same.
        Assert.Equal("", await OrderPack(Free));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = Free }));
        var first = await OrderPack(Dear);
        var second = await OrderPack(Dear);
        var goods = await Order(2);
        clock.Now += TimeSpan.FromHours(4);
        Assert.Equal((200, 402, 200), (await Pay(first, "dear"), await Pay(second, "dear"), await Pay(goods, "goods")));
        // The pushes tell packs, type 2, from goods, type 1. They follow each other directly, so
        // the refused payment in between announced nothing.
        Assert.Equal((2, Dear), await Delivery());
        Assert.Equal((1, 2), await Delivery());
        Assert.Equal(200, await Pay(await OrderPack(Dear), "dear"));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = Dear }));
        // The sum is the free pack's 3, the dear pack's 90 from each of two days and the goods'
        // 10.
        await Do(player => Assert.Equal((3 + 90 + 10 + 90, true), (player.Record.Jewel, player.State<Shop.FirstPurchases>().HasPaid)));

        async Task<(int, int)> Delivery()
        {
            var push = await client.Next<ShopMessage.BuySucceedNotifyResp_3002>();
            return (push.GoodsType, push.GoodsId);
        }
    }

    [Fact]
    public async Task A_membership_lasts_thirty_days_of_the_calendar_with_one_award_on_each()
    {
        Assert.Equal(NotReached, await client.Refusal(new PlayerMessage.GetVipInfoReq_1571 { ReqType = 1 }));
        // Both orders are placed before either is paid. The first payment starts the membership,
        // so the second is turned down with 402, and from then on the order itself is refused.
        var (first, second) = (await Order(701), await Order(701));
        Assert.Equal((200, 402), (await Pay(first, "vip"), await Pay(second, "vip")));
        Assert.Equal(OwnedAlready, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = 701 }));
        clock.Now = new(evening.Date.AddDays(1), default);
        Assert.Equal(200, await Pay(await Order(702), "special"));

        // Each row holds days since the purchase, the hour, and the expected day of either
        // membership. The evening of the purchase is day 1, so midnight three hours later begins
        // day 2. At 23:00 after 29 days it is still day 30, and an hour later the membership is
        // over, shown as 0. The special one began a day later and runs one day behind.
        foreach (var (days, hour, day, special) in ((int, int, int, int)[])[(1, 0, 2, 1), (29, 23, 30, 29), (30, 0, 0, 30), (31, 0, 0, 0)])
        {
            clock.Now = new(evening.Date.AddDays(days).AddHours(hour), default);
            await client.Ask<EngineMessage.LoginResp_103>(new EngineMessage.LoginReq_103 { PlayerId = "阿明" });
            var common = await client.Ask<PlayerMessage.GetVipInfoResp_1571>(new PlayerMessage.GetVipInfoReq_1571());
            Assert.Equal((day > 0 ? 1 : 0, day, 0), (common.IsVip, common.CurDay, common.IsGot));
            Assert.Equal(special, (await client.Ask<PlayerMessage.GetSpVipInfoResp_1572>(new PlayerMessage.GetSpVipInfoReq_1572())).CurDay);
            if (day == 0)
            {
                // Once the membership is over, its award is refused as not reached.
                Assert.Equal(NotReached, await client.Refusal(new PlayerMessage.GetVipInfoReq_1571 { ReqType = 1 }));
                continue;
            }
            var card = await client.Ask<PlayerMessage.GetVipInfoResp_1571>(new PlayerMessage.GetVipInfoReq_1571 { ReqType = 1 });
            Assert.Equal(1, card.IsGot);
            Assert.Equal(AlreadyTaken, await client.Refusal(new PlayerMessage.GetVipInfoReq_1571 { ReqType = 1 }));
        }
        // 302 jewels are 100 and 200 from the two purchases and 1 for each of the two days on
        // which the award was taken. The special award is looked at here but not asked for.
        await Do(player =>
            Assert.Equal((302, 2), (player.Record.Jewel, player.State<MailBox>().Letters.Count(letter => letter.Row == 1007))));
        Assert.Equal(200, await Pay(await Order(701), "vip"));
    }

    /// <summary>
    /// Nothing can be taken before the goods are paid, and day 2 has to wait for its date. Three
    /// days later the current day stops at 3, the last, and days 2 and 3 can both still be taken.
    /// </summary>
    [Fact]
    public async Task The_three_days_bring_each_day_once_and_keep_what_was_left()
    {
        clock.Now += TimeSpan.FromDays(1);
        Assert.Equal(NotReached, await Refused(1));
        Assert.Equal(200, await Pay(await Order(713), "days"));
        Assert.Equal((1, "1"), await Take(1));
        Assert.Equal((AlreadyTaken, NotReached), (await Refused(1), await Refused(2)));
        clock.Now += TimeSpan.FromDays(3);
        Assert.Equal((3, "1,2"), await Take(2));
        Assert.Equal((3, "1,2,3"), await Take(3));
        // One jewel comes with the purchase itself, then 1, 2 and 3 for the days.
        await Do(player => Assert.Equal(1 + 1 + 2 + 3, player.Record.Jewel));

        Task<int> Refused(int day) => client.Refusal(new ActivityMessage.redThreeDayReq_10819 { ReqType = 1, ActTypeId = 1, Id = day });

        async Task<(int, string)> Take(int day)
        {
            var state = await client.Ask<ActivityMessage.redThreeDayResp_10819>(
                new ActivityMessage.redThreeDayReq_10819 { ReqType = 1, ActTypeId = 1, Id = day });
            return (state.CurDay, string.Join(',', state.GotIds));
        }
    }

    [Fact]
    public void Orders_from_before_there_were_packs_are_for_goods()
    {
        // The text has no Type, as an order stored earlier may not. Goods must therefore stay the
        // default of that property, or such orders would be read as something else.
        var order = System.Text.Json.JsonSerializer.Deserialize<Shop.OrderBook.Order>(
            """{"Buyer":"G1","Receiver":"","GoodsId":2,"Time":5,"IsPaid":false}""")!;
        Assert.Equal(WareType.Goods, order.Type);
    }

    static string Jewels(int number) => $$"""[{"type":2,"id":2,"num":{{number}}}]""";

    async Task<IEnumerable<int>> Listed() => (await client.Ask<ShopMessage.GetLimitedGiftsResp_3008>(
        new ShopMessage.GetLimitedGiftsReq_3008 { Type = 1 })).Gift.Select(pack => pack.Id);

    async Task<string> Order(int goods) => (await client.Ask<ShopMessage.RechargePlaceAnOrderResp_3001>(
        new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = goods })).Order;

    /// <summary>
    /// The answer names the order to pay, or is empty for a free pack.
    /// </summary>
    async Task<string> OrderPack(int pack) => (await client.Ask<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(
        new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = pack })).Order;

    /// <summary>
    /// The body carries the product's pId, which the tests match to the goods or pack ordered. The
    /// caller gets the bare status: 200 for a payment taken, 402 for one turned down.
    /// </summary>
    async Task<int> Pay(string order, string product) =>
        (int)(await host.PostAsync(new Uri(server.Address, $"/order/{order}/paid"), new StringContent(product))).StatusCode;

    Task Do(Action<Player> work) => server.Hall.Ask(() => work(server.Hall.Accounts.FindByAccount("阿明")!));
}
