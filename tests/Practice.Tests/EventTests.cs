/*
 * Follows one player through the timed events, with rewards taken from the game's own tables.
 * HouseVisit supplies the client, the server, the clock and helpers such as Do, Buy and Restart. A
 * test typically earns something, sets the clock to another date and restarts, then compares the
 * answers and the letters in the mailbox. Rest and Describe turn the expected rewards into the
 * same text that Letters makes of the real ones, so a missing, changed or repeated letter breaks
 * the comparison. The clock may also go backwards, and nothing may then be given a second time.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Social;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>
/// Season, rain, cards, road and vote by the game's own tables:
/// what is earned comes once, in time or by letter, over restarts too.
/// </summary>
public sealed class EventTests() : HouseVisit(monday)
{
    /// <summary>
    /// Card and row ids are goods of the shop, while Lantern and Tart are items that lie in the
    /// player's bag.
    /// </summary>
    const int MonthCard = 401, SeasonCard = 601, ThirdRow = 718, Lantern = 10812, Tart = 10409;

    /// <summary>A Monday in the festival, before the first rain.</summary>
    static readonly DateTimeOffset monday = new(2027, 1, 18, 7, 0, 0, TimeSpan.Zero);

    [Fact]
    public async Task A_rain_pays_once_for_what_was_caught()
    {
        // At 07:00 no rain has begun, so a report pays nothing and keeps no score.
        Assert.Equal((0, 0, ""), await Report(250));
        // The first rain begins at 08:00 and offers one try.
        clock.Now = monday.AddHours(1);
        Assert.Equal(1, (await State()).Times);
        Assert.Equal((0, 250, "1:800 2:2"), await Report(250));
        await Restart();
        // A second report, even with a higher score and after a restart, gets the stored result of
        // the first. The balance below shows that the 800 gold and 2 jewels came once.
        Assert.Equal((0, 250, "1:800 2:2"), await Report(9999));
        Assert.Equal((30800, 202), await Do(player => (player.Record.Money, player.Record.Jewel)));

        // This is 12:30:59, when the rain that ended at 12:30 offers no more tries. A report that
        // arrives within that minute is still paid.
        clock.Now = monday.AddHours(5).AddMinutes(30).AddSeconds(59);
        var late = await State();
        Assert.Equal((monday.AddHours(5.5), monday.AddHours(8), 0), (Time(late.EndTime), Time(late.NextTime), late.Times));
        Assert.Equal((0, 1, "1:300"), await Report(1));
        // At 15:31 a full minute has passed since half past three, and the report comes too late.
        clock.Now = monday.AddHours(8.5).AddMinutes(1);
        Assert.Equal((0, 0, ""), await Report(300));

        // Sends a score and gives back the tries left, the score that counted and the things paid,
        // as type and number.
        async Task<(int, int, string)> Report(int score)
        {
            var answer = await client.Ask<ActivityMessage.redBagInfoResp_10817>(
                new ActivityMessage.redBagInfoReq_10817 { ReqType = 1, ActTypeId = 1, Score = score });
            return (answer.Times, answer.Score, string.Join(' ', answer.Items.Select(item => $"{item.Type}:{item.Num}")));
        }

        Task<ActivityMessage.redBagInfoResp_10817> State() =>
            client.Ask<ActivityMessage.redBagInfoResp_10817>(new ActivityMessage.redBagInfoReq_10817 { ActTypeId = 1 });
    }

    [Fact]
    public async Task The_road_of_the_season_gives_each_level_once_and_sends_the_rest_at_its_end()
    {
        Assert.Equal(NotReached, await client.Refusal(Claim(102)));
        // 450 points reach the first level of the road, which was out of reach just before.
        await Do(player => server.Hall.SeasonRoad.Add(player, 450));
        Assert.Equal([101], (await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(Claim(101))).GotList);
        Assert.Equal(AlreadyTaken, await client.Refusal(Claim(101)));
        Assert.Equal(0, await Buy(SeasonCard));
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = SeasonCard }));
        await Restart();
        // The same level can be claimed again because the card opens a second row. Its gift then
        // stands in JkGotList, while GotList still holds the level once.
        var state = await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(Claim(101));
        // The card itself brings 800 points: 450 + 800 = 1250. EndTime is in seconds, so it is
        // multiplied for Time, which reads milliseconds.
        Assert.Equal((1250, [101], [101], new DateOnly(2027, 2, 28)),
            (state.Score, state.GotList, state.JkGotList, DateOnly.FromDateTime(Time(state.EndTime * 1000L).Date)));

        clock.Now = new(2027, 3, 1, 0, 0, 0, TimeSpan.Zero);
        // The first restart settles the old season. The second must find it settled, or the letter
        // compared below would be there twice.
        await Restart();
        await Restart();
        Assert.StartsWith("1601: ", await Letters());
        // Levels 2 to 4 of both rows.
        Assert.EndsWith($" | 1602: 4,10101x1 2,2x40 4,10401x2 1,1x11000 | {RestForCard}", await Letters());
        // The new season begins at zero, and the card, sold out before, can be ordered again.
        var next = await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(new PlayerMessage.GetQsjqInfoReq_1521 { ReqType = 1, Id = { 0 } });
        Assert.Equal((0, 0), (next.Score, next.GotList.Count));
        var card = await client.Ask<ShopMessage.RechargePlaceAnOrderResp_3001>(
            new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = SeasonCard });
        Assert.NotEmpty(card.Order);

        static PlayerMessage.GetQsjqInfoReq_1521 Claim(int level) => new() { ReqType = 4, Id = { level } };
    }

    /// <summary>Clients show dates in the time zone of their machine, which is the server's.</summary>
    [Theory]
    [InlineData(-8)]
    [InlineData(0)]
    [InlineData(8)]
    public async Task A_season_ends_at_the_midnight_of_whoever_plays(int zone)
    {
        // The zone is set before the restart, so the new server works with it from its start.
        clock.Zone = zone;
        clock.Now = new(2027, 2, 28, 23, 59, 0, TimeSpan.FromHours(zone));
        await Restart();
        Assert.Equal((new(2026, 12, 1), new(2027, 2, 28)), await Days());
        // One minute leads from 23:59 to local midnight. The season changes on the running server,
        // without a restart.
        clock.Now = clock.Now.AddMinutes(1);
        Assert.Equal((new(2027, 3, 1), new(2027, 5, 31)), await Days());

        async Task<(DateOnly, DateOnly)> Days()
        {
            var season = await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(new PlayerMessage.GetQsjqInfoReq_1521 { ReqType = 1 });
            return (DayOf(season.StartTime), DayOf(season.EndTime));
        }

        // The time must be turned into the clock's zone before it is cut to a date; read in UTC, a
        // midnight eight hours away would fall on another day.
        DateOnly DayOf(long seconds) => DateOnly.FromDateTime(TimeZoneInfo.ConvertTime(Time(1000 * seconds), clock.LocalTimeZone).Date);
    }

    [Fact]
    public async Task What_was_paid_for_comes_by_letter_when_its_run_is_over_and_never_again()
    {
        // The first day of a week, of a month, and of the two weeks in which jewels count.
        clock.Now = new(2027, 2, 1, 20, 0, 0, TimeSpan.Zero);
        await Restart();
        await Pay(800);
        await Do(player => server.Hall.Deeds.Note(player, Deed.JewelsSpent, 300));
        // Day 1 is taken by hand, so only day 2 can be left for the letter.
        await Take(1);
        clock.Now = clock.Now.AddDays(1);
        await Pay(3000);
        // On 8 February a new week begins, and the restart sends what was left of the old one: the
        // row of day 2.
        clock.Now = clock.Now.AddDays(6);
        await Restart();
        var tables = server.Hall.Tables;
        var rest = Rest(tables.Row<ActLjczData>(2).items);
        Assert.Equal(rest, await Letters());

        await Pay(800);
        var gold = await Do(player => player.Record.Money);
        // Back on 7 February day 2 looks open again, but it was already sent by letter. The
        // request is answered, yet the gold must not grow.
        clock.Now = clock.Now.AddDays(-1);
        await Restart();
        await Take(2);
        Assert.Equal(gold, await Do(player => player.Record.Money));
        clock.Now = clock.Now.AddDays(1);
        await Restart();

        clock.Now = new(2027, 3, 1, 0, 0, 0, TimeSpan.Zero);
        await Restart();
        await Restart();
        // The letters in the order they come: day 2 of the first week, day 1 of the second, then
        // the rewards of the month for payments and those for the 300 jewels spent.
        string[] letters =
        [
            rest,
            Rest(tables.Row<ActLjczData>(1).items),
            Rest(tables.Row<ActLjxfData>(1).items, tables.Row<ActLjxfData>(2).items),
            Rest(tables.Row<CumulativeConsumptionRewardData>(1).rewardJson, tables.Row<CumulativeConsumptionRewardData>(2).rewardJson),
        ];
        Assert.Equal(string.Join(" | ", letters), await Letters());

        // All three events are looked at before the payment is noted, so it has to count although
        // their state was read earlier.
        async Task Pay(int amount)
        {
            await client.Ask<ActivityMessage.ljczInfoResp_10810>(new ActivityMessage.ljczInfoReq_10810 { ActTypeId = 1 });
            await client.Ask<ActivityMessage.ljxfInfoResp_10808>(new ActivityMessage.ljxfInfoReq_10808 { ActTypeId = 1 });
            await client.Ask<ActivityMessage.GetCumulativeConsumptionRewardResp_10701>(
                new ActivityMessage.GetCumulativeConsumptionRewardReq_10701());
            await Do(player => server.Hall.Deeds.Note(player, Deed.Paid, amount));
        }

        Task<ActivityMessage.ljczInfoResp_10810> Take(int day) =>
            client.Ask<ActivityMessage.ljczInfoResp_10810>(new ActivityMessage.ljczInfoReq_10810 { ReqType = 1, ActTypeId = 1, TId = day });
    }

    /// <summary>At each date the program is opened once, and finds another month, season or festival.</summary>
    [Fact]
    public async Task A_clock_that_was_ahead_comes_back_to_all_that_was_earned_and_nothing_is_given_twice()
    {
        // Two lanterns and 300 jewels are what the steps on the next lines use up: one lantern for
        // each request of type 4, jewels for the second row.
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Lantern, 2), Reward.Jewels(300)));
        foreach (var deed in (IMessage[])[Lanterns(4), Lanterns(4), Lanterns(3), new ActivityMessage.EverydaySignInReq_10502 { Day = 18 }])
            Assert.True(await client.Gets(deed));
        Assert.Equal(0, await Buy(SeasonCard));
        Assert.True(await client.Gets(Season(level: 101)));
        var earned = await Look();
        // In the order of Look: signed in on day 18, 800 points from the card, 6800 paid, level 2
        // of the lantern road, its row 2 bought and one season card.
        Assert.Equal((18, 800, 6800, 2, 2, 1), earned);
        // Each list is one journey of the clock, counted in days from monday: to 27 February, to
        // June, and to the next year with a stop in February on the way back. After each, the
        // clock returns and all that was earned must be as before.
        foreach (var ahead in (int[][])[[40], [150], [400, 40]])
        {
            foreach (var days in ahead)
            {
                clock.Now = monday.AddDays(days);
                await Restart();
                await Look();
            }
            clock.Now = monday;
            await Restart();
            Assert.Equal(earned, await Look());
        }
        var tables = server.Hall.Tables;
        var season = tables.Rows<QsjqData>().Values.Where(level => level.season == 1).ToArray();
        // Two levels were reached in the two open rows, and none of their rewards was claimed.
        var lanterns = tables.Read<ActGiveItemAwardData>().Where(reward => reward is { level: <= 2, typeId: <= 2 });
        // Built from the tables: all that was earned but not taken by hand. Level 101, claimed
        // with the card in hand, is missing here, and 1601 is the letter that came with the card.
        string[] letters =
        [
            Rest(tables.Row<ActLjczData>(1).items),
            Rest(tables.Row<ActLjxfData>(1).items, tables.Row<ActLjxfData>(2).items),
            Rest(lanterns.Select(reward => reward.items)),
            Describe(1601, Reward.ReadAll(tables.Row<MailData>(1601).annexs)),
            Rest(season[1].items, season[1].jkItems, season[2].items, season[2].jkItems),
            RestForCard,
        ];
        // Both sides are sorted, so the order of the letters doesn't matter, but one that came
        // twice would still show.
        Assert.Equal(letters.Order(), (await Letters()).Split(" | ").Order());

        // These points are added after the levels before them were already sent. At the end of the
        // season only the newly reached fourth level may follow.
        await Do(player => server.Hall.SeasonRoad.StepsOf(player).Score += 400);
        clock.Now = new(2027, 3, 1, 0, 0, 0, TimeSpan.Zero);
        await Restart();
        Assert.Equal((0, 0, 0, 1, 0, 0), await Look());
        Assert.Equal(letters.Append(Rest(season[3].items, season[3].jkItems)).Order(), (await Letters()).Split(" | ").Order());

        // Opens each event as a client would and sums up its state in six numbers. It must also
        // work outside the festival, where the lantern road gives no answer and counts as level 1
        // with no row bought.
        async Task<(int Signed, int Score, int Paid, int Level, int Row, int Cards)> Look()
        {
            var card = (await client.Ask<ActivityMessage.GetEverydaySignInResp_10501>(
                new ActivityMessage.GetEverydaySignInReq_10501())).MsgEverydaySignIn;
            var road = await client.Gets(Lanterns(1))
                ? await client.Ask<ActivityMessage.giveActItemResp_10815>(Lanterns(1))
                : new() { CurLv = 1 };
            // Only the visit matters here; the answer isn't used.
            await client.Gets(new ActivityMessage.ljczInfoReq_10810 { ActTypeId = 1 });
            var steps = await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(Season(level: 0));
            var thanks = await client.Ask<ActivityMessage.ljxfInfoResp_10808>(new ActivityMessage.ljxfInfoReq_10808 { ActTypeId = 1 });
            var goods = await client.Ask<ShopMessage.GetGoodsDataResp_3010>(new ShopMessage.GetGoodsDataReq_3010());
            return (card.SignInDays.Sum(), steps.Score, thanks.CostSum, road.CurLv, road.BuyTypes.Sum(),
                goods.MsgGoodsBuyLimit.Count(bought => bought.GoodId == SeasonCard));
        }

        static ActivityMessage.giveActItemReq_10815 Lanterns(int type) => new() { ReqType = type, ActTypeId = 1, BuyTypeId = 2 };

        static PlayerMessage.GetQsjqInfoReq_1521 Season(int level) => new() { ReqType = level > 0 ? 4 : 1, Id = { level } };
    }

    [Fact]
    public async Task A_payment_is_remembered_however_long_its_player_stays_away()
    {
        Assert.Equal(0, await Buy(MonthCard));
        await client.Ask<ActivityMessage.ljxfInfoResp_10808>(new ActivityMessage.ljxfInfoReq_10808 { ActTypeId = 1 });
        // The computer sleeps for some of the time, with the game open.
        clock.Now = monday.AddDays(101);
        await Restart();
        clock.Now = monday.AddDays(202);
        await Restart();
        var rest = Rest(server.Hall.Tables.Row<ActLjxfData>(1).items, server.Hall.Tables.Row<ActLjxfData>(2).items);
        Assert.Equal($"{rest} | {RestForCard}", await Letters());
    }

    [Fact]
    public async Task A_bid_counts_as_spent_when_the_lot_is_won()
    {
        var auction = await client.Ask<ActivityMessage.getAuctionInfoResp_10805>(new ActivityMessage.getAuctionInfoReq_10805());
        var lots = auction.Data.Select(lot => lot.Id).ToHashSet();
        // A lot must be on offer and be priced in jewels, since only jewels are counted by the
        // deed checked below.
        var lot = server.Hall.Tables.Read<AuctionActAwardData>()
            .First(row => lots.Contains(row.id) && Reward.First(row.cost).Type == ItemType.DATA_JSON_TYPE_JEWEL);
        // The pattern always matches. It makes the gift happen first and the balance be read after
        // it, in a single expression.
        var jewels = await Do(player => server.Hall.Ledger.Give(player, Reward.Jewels(1000)) is var _ ? player.Record.Jewel : 0);
        await client.Ask<ActivityMessage.getAuctionInfoResp_10805>(
            new ActivityMessage.getAuctionInfoReq_10805 { ReqType = 1, Id = lot.id, Times = 1 });
        // The bid takes its price at once, so the loss in jewels is the price. As long as the lot
        // is open it isn't a deed.
        var price = jewels - await Do(player => player.Record.Jewel);
        Assert.InRange(price, 1, 1000);
        Assert.Equal(0, await Spent());
        // By 08:00 the lot is decided, and only now the price counts as spent, once and in full.
        clock.Now = monday.AddHours(1);
        await Restart();
        Assert.Equal(price, await Spent());

        Task<long> Spent() => Do(player => server.Hall.Deeds.Count(player, Deed.JewelsSpent));
    }

    [Fact]
    public async Task A_card_pays_once_a_day_until_its_last_midnight_and_a_new_one_begins_there()
    {
        Assert.Equal(NotReached, await client.Refusal(Receive()));
        Assert.Equal(0, await Buy(MonthCard));
        Assert.Equal(monday.Date.AddDays(30),
            Time((await client.Ask<ActivityMessage.ReceiveDailyGiftRewardResp_10804>(Receive())).MsgDailyGift.EndTime).Date);
        Assert.Equal(AlreadyTaken, await client.Refusal(Receive()));
        // The last hour of the thirtieth day, 23:00. The offset is given as zero, so the hour
        // doesn't depend on the zone of the machine.
        clock.Now = new(monday.Date.AddDays(29).AddHours(23), default);
        await Restart();
        await client.Ask<ActivityMessage.ReceiveDailyGiftRewardResp_10804>(Receive());
        // Bought while the old card still runs, the new one gives no second gift today and adds
        // its days at the end of the old: day 30 becomes day 60.
        Assert.Equal(0, await Buy(MonthCard));
        Assert.Equal(AlreadyTaken, await client.Refusal(Receive()));
        clock.Now = clock.Now.AddHours(1);
        Assert.Equal(monday.Date.AddDays(60),
            Time((await client.Ask<ActivityMessage.ReceiveDailyGiftRewardResp_10804>(Receive())).MsgDailyGift.EndTime).Date);
        // The end doesn't belong to the card: at the midnight of day 60 nothing can be received
        // any more.
        clock.Now = new(monday.Date.AddDays(60), default);
        Assert.Equal(NotReached, await client.Refusal(Receive()));

        static ActivityMessage.ReceiveDailyGiftRewardReq_10804 Receive() => new() { Type = 1 };
    }

    [Fact]
    public async Task Members_have_what_their_card_promises()
    {
        const int Membership = 701;
        IMessage draw = new ActivityMessage.TwistedEggReq_10002 { Id = 2, Type = 1 },
            call = new PetMessage.PetGetReq_8109 { ReqType = (int)PetCall.OneForGold },
            voice = new PlayerMessage.ModifyRoleModelDataReq_1114 { RoleId = 1, ModelData = "{}", VoiceType = 2 },
            match = new PlayerMessage.StartMatchingReq_1002 { PlayType = (int)PlayType.SuperFight };
        await Do(player =>
        {
            // The stored shape is the same "{}" that the voice request sends, so only the voice
            // differs, and the refusal is about nothing else.
            player.TakeFigure(new() { Id = Man, ModelData = "{}" }, server.Hall.Now);
            return player.Record.Money = 0;
        });
        // The first draw and the first call of the day succeed without gold. The second ones show
        // the limits that hold without a membership.
        Assert.Equal((true, true), (await client.Gets(draw), await client.Gets(call)));
        Assert.Equal((SoldOut, TooLittleGold, ItemMissing, LevelTooLow),
            (await client.Refusal(draw), await client.Refusal(call), await client.Refusal(voice), await client.Refusal(match)));
        // The same four requests are then repeated. Three succeed, and the match is refused for
        // lack of gold instead of the level, so the membership lifted that hurdle.
        Assert.Equal(0, await Buy(Membership));
        // Now only gold is missing for the match.
        Assert.Equal((true, true, true, TooPoorForTable),
            (await client.Gets(draw), await client.Gets(call), await client.Gets(voice), await client.Refusal(match)));
    }

    [Fact]
    public async Task Lanterns_lead_along_the_road_and_what_was_paid_is_never_lost()
    {
        Assert.Equal(ItemMissing, await client.Refusal(Road(4)));
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Lantern, 100), Reward.Jewels(1000), Reward.Role(14)));
        // Five lanterns lead to level 3, as the state below shows, with none counted towards the
        // next level.
        for (var lantern = 0; lantern < 5; lantern++)
            await Ask(Road(4));
        // Level 104 isn't reached, and 201 lies in a row that isn't bought. The second request
        // fails as a whole: 101 can still be taken on the next line.
        Assert.Equal((NotReached, NotReached), (await client.Refusal(Road(2, 104)), await client.Refusal(Road(2, 101, 201))));
        Assert.Equal([101, 102], (await Ask(Road(2, 101, 102))).Id);
        // One level that was taken before makes the whole request fail, although 103 is reached.
        Assert.Equal(AlreadyTaken, await client.Refusal(Road(2, 102, 103)));
        Assert.Equal(2, (await Ask(Row(2))).BuyTypeId);
        Assert.Equal(OwnedAlready, await client.Refusal(Row(2)));
        // The second row was paid with jewels on the road itself, while the third is bought in the
        // shop. Both then stand in BuyTypes.
        Assert.Equal(0, await Buy(ThirdRow));
        var state = await Ask(Road(1));
        Assert.Equal((3, 0, [2, 3], 0, 0), (state.CurLv, state.CurGiveNum, state.BuyTypes, state.Id.Count, state.GiveNum));
        Assert.Equal((4, 11014, 30),
            state.ConfigAwardData.Single(reward => reward.Id == 212).Items.Select(item => (item.Type, item.Id, (int)item.Num)).Single());
        // With the first five these make 77 lanterns, which reach the top. The one refused after
        // that isn't used up: 100 - 77 = 23 remain.
        for (var lantern = 5; lantern < 77; lantern++)
            await Ask(Road(4));
        Assert.Equal(TopLevel, await client.Refusal(Road(4)));
        Assert.Equal(23, await Do(player => (int)player.State<HeldItems>().CountOf(Lantern)));

        // The festival is over, so nothing can be claimed by hand and the rest comes by letter.
        // Companion 14, whom the player has had from the start, must not be in it, but 20 is.
        clock.Now = new(2027, 1, 29, 0, 0, 0, TimeSpan.Zero);
        Assert.Equal(ActivityOver, await client.Refusal(Road(2, 112)));
        await Restart();
        Assert.StartsWith("1602: ", await Letters());
        Assert.Contains("5,20x1", await Letters());
        Assert.DoesNotContain("5,14x1", await Letters());
        Assert.Equal(NotForSale, await client.Refusal(new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = ThirdRow }));

        Task<ActivityMessage.giveActItemResp_10815> Ask(IMessage request) => client.Ask<ActivityMessage.giveActItemResp_10815>(request);

        static ActivityMessage.giveActItemReq_10815 Road(int type, params int[] ids) =>
            new() { ReqType = type, ActTypeId = 1, Id = { ids } };

        static ActivityMessage.giveActItemReq_10815 Row(int row) => new() { ReqType = 3, ActTypeId = 1, BuyTypeId = row };
    }

    [Fact]
    public async Task The_vote_takes_free_votes_first_and_its_prizes_come_in_one_letter()
    {
        const string Companion = "C00000012";
        // On Monday at 07:00 the vote is still closed; it opens at 12:00.
        Assert.Equal(ActivityOver, await client.Refusal(For(Companion)));
        Assert.Equal(monday.AddHours(5), Time((await Ask(State())).StartTime));
        clock.Now = monday.AddDays(1);
        var own = await Do(player => player.Id);
        // An unknown id and the player's own are refused alike, because at the low level of the
        // start the player isn't on the board.
        Assert.Equal((NoSuchPlayer, NoSuchPlayer), (await client.Refusal(For("C00000099")), await client.Refusal(For(own))));
        Assert.DoesNotContain(own, (await Ask(State())).GirlRank.Select(entry => entry.PlayerId));
        await Do(player => player.Record.Lv = 10);
        // Level 10 puts the player on the board, in the last place and without votes.
        Assert.Equal((own, 0), (await Ask(State())).GirlRank.Last() is var last ? (last.PlayerId, last.Ext1) : default);

        var before = VotesOf(await Ask(State()), Companion);
        // Three votes are free. Each raises the companion's number by one, and the fourth needs an
        // item the player doesn't have.
        foreach (var free in (int[])[1, 2, 3])
        {
            var answer = await Ask(For(Companion));
            Assert.Equal((free, before + free), (answer.UseFreeTimes, VotesOf(answer, Companion)));
        }
        Assert.Equal(ItemMissing, await client.Refusal(For(Companion)));
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Tart, 90)));
        // Each tart is one vote, and players may vote for themselves. All 90 are kept under one
        // voter.
        for (var tart = 0; tart < 90; tart++)
            await Ask(For(own));
        Assert.Equal("90", string.Join(' ', await Do(player => player.Record.WeekVoite.Select(voter => voter.Num))));

        string[] table = [own, .. server.Hall.Regulars.All.Take(3).Select(regular => regular.Id)];
        // A hundred games at one table make the three regulars thank the player with votes. The
        // first voter is the player's own entry and is skipped.
        var thanks = await Do(player =>
        {
            for (var game = 0; game < 100; game++)
                server.Hall.BallotBox.Thank(table);
            return player.Record.WeekVoite.Skip(1).Select(voter => voter.Num).ToArray();
        });
        Assert.Equal(3, thanks.Length);
        // The thanks depend on chance, so only a range is checked; the exact sum is used again
        // after the vote.
        Assert.InRange(thanks.Sum(), 15, 50);

        // Sunday 21:00: the vote is closed, the boards stay readable with the player first, and
        // StartTime already names the next Monday at 12:00.
        clock.Now = monday.AddDays(6).AddHours(14);
        await Restart();
        var boards = await Ask(State());
        Assert.Equal((monday.AddDays(7).AddHours(5), own), (Time(boards.StartTime), boards.GirlRank[0].PlayerId));
        Assert.InRange(boards.GirlRank.Skip(1).Concat(boards.BoyRank).Sum(entry => entry.Ext1), 650, 850);
        Assert.Equal(ActivityOver, await client.Refusal(For(own)));
        clock.Now = monday.AddDays(8);
        await Restart();
        Assert.Equal("1503: 2,2x60 20,6x1 4,10406x2 4,10405x2 1,1x5000 4,10401x2", await Letters());
        // In the new week Var holds the votes of the old one, 90 and the thanks, while Ext1 and
        // the list of voters begin again at zero.
        var next = (await Ask(State())).GirlRank.Single(entry => entry.PlayerId == own);
        Assert.Equal((90 + thanks.Sum(), 0, 0), (next.Var, next.Ext1, await Do(player => player.Record.WeekVoite.Count)));

        Task<ActivityMessage.getShowInfoResp_10806> Ask(IMessage request) => client.Ask<ActivityMessage.getShowInfoResp_10806>(request);

        static int VotesOf(ActivityMessage.getShowInfoResp_10806 boards, string id) =>
            boards.GirlRank.Single(entry => entry.PlayerId == id).Ext1;

        static ActivityMessage.getShowInfoReq_10806 State() => new();

        static ActivityMessage.getShowInfoReq_10806 For(string id) => new() { ReqType = 1, VoiteId = id };
    }

    /// <summary>The letters of all events, with what lies in them: type, id and number.</summary>
    Task<string> Letters() => Do(player => string.Join(" | ", player.State<MailBox>().Letters
        .Where(letter => letter.Row is >= 1503 and < 1700)
        .Select(letter => Describe(letter.Row, Reward.ReadAll(letter.Things)))));

    /// <summary>The thanks of the month for the jewels that come with a card.</summary>
    string RestForCard =>
        Rest(server.Hall.Tables.Row<LoopRechargeRewardData>(1).rewardJson, server.Hall.Tables.Row<LoopRechargeRewardData>(2).rewardJson);

    /// <summary>
    /// Puts the rewards of several rows together as one letter with the row 1602, adding them up as
    /// the ledger does. Rewards that come in separate letters need separate calls.
    /// </summary>
    static string Rest(params IEnumerable<string> rewards) =>
        Describe(1602, Ledger.AddUp(rewards.SelectMany(json => Reward.ReadAll(json))));

    /// <summary>
    /// Writes a letter as its row and its things, such as "1503: 2,2x60 1,1x5000". The order of the
    /// things is part of the text and so of each comparison.
    /// </summary>
    static string Describe(int letter, IEnumerable<Reward> things) =>
        $"{letter}: {string.Join(' ', things.Select(thing => $"{thing.Type},{thing.Id}x{thing.Num}"))}";

    /// <summary>
    /// Takes milliseconds; the season's times come in seconds and are multiplied by 1000 where they
    /// are passed in.
    /// </summary>
    static DateTimeOffset Time(long milliseconds) => DateTimeOffset.FromUnixTimeMilliseconds(milliseconds);
}
