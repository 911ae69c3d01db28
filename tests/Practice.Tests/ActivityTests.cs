/*
 * Checks which activities a player sees on a given date, and that their rewards, gifts and packs
 * are given when earned and not twice. The inherited HouseVisit supplies the house, the client and
 * the clock, which starts on a Friday evening. Tests set clock.Now, note deeds straight in the
 * hall through Do and then claim through the client, expecting either a reply or the code of a
 * refusal. Check takes one claim through its whole course, with restarts between the steps.
 */
using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Activities;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>
/// What runs when, and for whom; and what is claimed too early, in time, twice, after a restart and too late.
/// By the game's own tables.
/// </summary>
public sealed class ActivityTests() : HouseVisit(friday)
{
    /// <summary>A Friday; all that has days of its own runs then, but for the festival.</summary>
    static readonly DateTimeOffset friday = new(2026, 12, 11, 20, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// A day of 0 stands for a player without a noted first day. The order of the expected numbers
    /// counts, too. Kind 6, for example, is there up to day 7 of a player and gone on day 8, and
    /// kind 12 is missing on the two Sundays, 13 December and 28 February.
    /// </summary>
    [Theory]
    [InlineData("2026-12-11", 1, "6 25 34")]
    [InlineData("2026-12-11", 2, "6 8 12 25 34 5 22 13 23")]
    [InlineData("2026-12-11", 3, "6 8 12 25 34 26 21 4 2 9 3 1 5 22 13 23 16 17")]
    [InlineData("2026-12-11", 7, "6 8 12 25 34 26 21 4 2 9 3 1 5 22 13 23 16 17")]
    [InlineData("2026-12-11", 8, "8 12 25 34 26 21 4 2 9 3 1 5 22 13 23 16 17")]
    [InlineData("2026-12-13", 0, "8 25 34 26 21 4 2 9 3 1 5 22 13 23 16 17")]
    [InlineData("2026-12-14", 0, "8 12 25 34 26 21 4 2 9 3 5 22 13 23 16 17")]
    [InlineData("2026-12-15", 0, "8 33 14 6 19 12 25 34 26 21 4 2 3 5 22 13 23 16 17")]
    [InlineData("2027-02-28", 0, "8 33 14 6 19 25 34 26 21 4 2 3 1 5 22 13 23 16 17")]
    [InlineData("2027-03-01", 0, "8 12 25 34 26 21 4 2 9 3 5 22 13 23 16 17")]
    public async Task Each_day_has_its_activities(string date, int dayOfPlayer, string expected)
    {
        // The last second of the day, so that whatever ends with this day must still be running.
        clock.Now = DateTimeOffset.Parse(date + "T23:59:59Z");
        // Counts back from the day itself: day 1 on 11 December gives midnight of that day, day 3
        // midnight of 9 December.
        await Do(player =>
            player.State<FirstDay>().Midnight = dayOfPlayer == 0 ? null : new(clock.Now.Date.AddDays(1 - dayOfPlayer), default));
        var list = (await client.Ask<ActivityMessage.actResp_10000>(new ActivityMessage.actReq_10000())).ActData;
        // These have conditions of their own: levels, seasons, hours.
        int[] elsewhere = [11, 20, 27];
        Assert.Equal(expected, string.Join(' ', list.Select(act => act.ActType).Where(kind => !elsewhere.Contains(kind))));
        // An activity with TimeType 2 states its own span, which has to contain the present
        // moment.
        Assert.All(list.Where(act => act.TimeType == 2), act =>
            Assert.InRange(clock.Now.ToUnixTimeMilliseconds(), act.StartTime, act.EndTime));
    }

    [Fact]
    public async Task What_the_house_puts_into_a_new_bag_comes_once()
    {
        await LookIntoBag();
        await Restart();
        await LookIntoBag();
        await Restart();
        // The third look, after two restarts, still finds three pieces. Were they given at each
        // look, there would be more by now.
        Assert.Equal(3, await LookIntoBag());

        async Task<long> LookIntoBag()
        {
            // The request comes before the count, as looking into the bag may be what fills it.
            await client.Ask<ItemMessage.GetItemBackpackResp_4401>(new ItemMessage.GetItemBackpackReq_4401());
            return await Do(player => player.State<HeldItems>().CountOf(10301));
        }
    }

    [Fact]
    public async Task Every_reward_comes_once_and_only_when_it_is_earned()
    {
        // Refused at 3799 and granted at 3800, so the bound is met exactly. The later calls follow
        // the same pattern with 79 + 1 jewels and 2 + 1 games.
        await Check<ActivityMessage.ljxfInfoResp_10808>(
            new ActivityMessage.ljxfInfoReq_10808 { ReqType = 1, ActTypeId = 1, TId = 2 },
            Deed.Paid, 3799, 1, reply => reply.GotIds, 2, nextRun: "2027-01-01");
        // Paying 800 is refused on the first day; another 800 on the next day earns the reward.
        await Check<ActivityMessage.ljczInfoResp_10810>(
            new ActivityMessage.ljczInfoReq_10810 { ReqType = 1, ActTypeId = 1, TId = 2 },
            Deed.Paid, 800, 800, reply => reply.GotIds, 2, nextRun: "2027-01-04", isNextDay: true);
        // No deed is noted here. The second login comes from the restart that Check makes on the
        // next day.
        await Check<ActivityMessage.redSignInGiftResp_10818>(
            new ActivityMessage.redSignInGiftReq_10818 { ReqType = 1, ActTypeId = 1, Id = 2 },
            Deed.Logins, 0, 1, reply => reply.GotIds, 2, nextRun: "2027-01-11", isNextDay: true);
        // The answer to this claim does not carry the list of rewards taken, so a second request
        // has to fetch it.
        await Check<ActivityMessage.GetCumulativeConsumptionRewardResp_10701>(
            new ActivityMessage.ReceiveCumulativeConsumptionRewardReq_10702 { RewardId = 1 },
            Deed.JewelsSpent, 79, 1, reply => reply.RewardIds, 1, nextRun: "2027-02-01",
            state: new ActivityMessage.GetCumulativeConsumptionRewardReq_10701());
        await Check<ActivityMessage.qrrwResp_10811>(
            new ActivityMessage.qrrwReq_10811 { ReqType = 2, ActTypeId = 3, Id = 711 },
            Deed.Games, 2, 1, reply => reply.TaskPro.Where(task => task.GotAward).Select(task => task.Id), 711,
            nextRun: "2027-03-15", firstDay: "2027-02-15");
    }

    [Fact]
    public async Task Tasks_of_the_first_week_open_day_by_day_and_their_points_bring_gifts()
    {
        const int SixTasks = 601, OfSecondDay = 621;
        await Do(player =>
        {
            var tasks = server.Hall.Tables.Read<ActQrrwTaskData>().Where(task => task is { actType: 6, actTypeId: 1, condition: "" });
            // Fulfils the tasks without a condition at once, so that the refusals below can only
            // come from the day or from missing points.
            foreach (var task in tasks)
                server.Hall.Deeds.Note(player, (Deed)task.funType, task.targetNum);
            // Makes today the player's first day, on which the tasks of the second are still
            // closed.
            return player.State<FirstDay>().Midnight = server.Hall.Today;
        });
        foreach (var task in (int[])[611, 612, 613, 614, 615])
            Assert.True(await client.Gets(Take(TaskRequest.TakeTask, task)));
        // Five tasks taken are too few for the gift, and the task of the second day is refused
        // although its target is reached. The sixth task opens the gift, the next day the other
        // task.
        Assert.Equal((NotReached, NotReached),
            (await client.Refusal(Take(TaskRequest.TakeGift, SixTasks)), await client.Refusal(Take(TaskRequest.TakeTask, OfSecondDay))));
        Assert.True(await client.Gets(Take(TaskRequest.TakeTask, 616)));
        Assert.True(await client.Gets(Take(TaskRequest.TakeGift, SixTasks)));
        clock.Now = friday.AddDays(1);
        Assert.True(await client.Gets(Take(TaskRequest.TakeTask, OfSecondDay)));

        static ActivityMessage.qrrwReq_10811 Take(int type, int id) => new() { ReqType = type, ActTypeId = 1, Id = id };
    }

    [Fact]
    public async Task A_chapter_ends_with_its_gifts_and_the_last_one_leaves_the_list()
    {
        var last = 0;
        for (var chapter = 1; chapter <= 5; chapter++)
        {
            // Type 3 ends the chapter and is refused while its tasks are undone; type 2 takes a
            // single task. After the fifth chapter the answer is 6, a chapter that the loop never
            // enters.
            Assert.Equal(NotReached, await client.Refusal(Ask(3, 0)));
            var tasks = await Do(player =>
            {
                var own = server.Hall.Tables.Read<ActQrrwTaskData>().Where(task => task.actType == 8 && task.actCon == chapter).ToArray();
                foreach (var task in own)
                {
                    // An empty condition counts as rank 0, anything else has to be a number.
                    var rank = task.condition == "" ? 0 : int.Parse(task.condition);
                    server.Hall.Deeds.Note(player, (Deed)task.funType, task.targetNum, rank);
                }
                return own.Select(task => task.id).ToArray();
            });
            foreach (var task in tasks)
                await client.Ask<ActivityMessage.ChapterQrrwResp_10814>(Ask(2, task));
            last = (await client.Ask<ActivityMessage.ChapterQrrwResp_10814>(Ask(3, 0))).CurChapter;
        }
        Assert.Equal(6, last);
        Assert.DoesNotContain((await client.Ask<ActivityMessage.actResp_10000>(new ActivityMessage.actReq_10000())).ActData,
            act => act.ActType == 8);

        static ActivityMessage.ChapterQrrwReq_10814 Ask(int type, int id) => new() { ReqType = type, ActTypeId = 1, Id = id };
    }

    /// <summary>All goods that only activities sell can be bought while those run, once; two of them again in the next festival.</summary>
    [Fact]
    public async Task Packs_are_for_sale_while_their_activity_runs()
    {
        const int Dish = 13, AllDishes = 16;
        // A price of its own is not checked here: 0 means bought, and the second attempt finds the
        // pack sold out.
        Assert.Equal((0, SoldOut, NotForSale), (await Buy(711), await Buy(711), await Buy(716)));
        var dish = (await client.Ask<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(
            new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = Dish })).Order;
        Assert.Equal(0, await Do(_ => server.Hall.Orders.Pay(dish, server.Hall.Orders.Find(dish)!.Product)));
        // Whoever has bought the single dish cannot buy the pack of all dishes any more.
        Assert.Equal(SoldOut, await client.Refusal(new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = AllDishes }));
        var fund = new ActivityMessage.czjjInfoReq_10809 { ReqType = 1, ActTypeId = 1, TId = 1 };
        // Raises the level first, so that the refusal which follows is due to the missing pack 712
        // and not to the level.
        await Do(player => player.Record.Lv = 5);
        Assert.Equal(NotReached, await client.Refusal(fund));
        Assert.Equal(0, await Buy(712));
        Assert.Equal([1], (await client.Ask<ActivityMessage.czjjInfoResp_10809>(fund)).GotIds);
        // A week later 716 is for sale and 813 is not. After 38 days, on 18 January, 716 can be
        // bought again.
        clock.Now = friday.AddDays(7);
        Assert.Equal((NotForSale, 0, SoldOut), (await Buy(813), await Buy(716), await Buy(716)));
        var packs = await client.Ask<ActivityMessage.lglbInfoResp_10823>(new ActivityMessage.lglbInfoReq_10823 { ActTypeId = 1 });
        Assert.Equal([716], packs.GotIds);
        Assert.DoesNotContain((await client.Ask<ActivityMessage.actResp_10000>(new ActivityMessage.actReq_10000())).ActData,
            act => act.ActType == 1);
        clock.Now = friday.AddDays(38);
        Assert.Equal(0, await Buy(716));
    }

    [Fact]
    public async Task A_telephone_number_is_thanked_for_once_and_not_kept()
    {
        Assert.Equal(NotReached, await client.Refusal(Leave("4000-0000")));
        Assert.Equal(1, (await client.Ask<ActivityMessage.GetBindInfoResp_10821>(Leave("+852-5000-0000"))).IsGot);
        // Read after the first thanks. A second number gets the same answer, but the jewels must
        // stay as they are.
        var jewels = await Do(player => player.Record.Jewel);
        Assert.Equal(1, (await client.Ask<ActivityMessage.GetBindInfoResp_10821>(Leave("5000-0001"))).IsGot);
        Assert.Equal(jewels, await Do(player => player.Record.Jewel));
        // Closes the house before its files are searched, so that the search covers what was
        // written up to the end. It looks for the number without its prefix and so finds it in
        // either spelling.
        await Close();
        Assert.All(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories), file =>
            Assert.Equal(-1, File.ReadAllBytes(file).AsSpan().IndexOf("5000-0000"u8)));
        await Open();

        static ActivityMessage.GetBindInfoReq_10821 Leave(string number) => new() { ReqType = 1, ActTypeId = 1, Phone = number };
    }

    /// <summary>Claims a reward too early, in time, again, after a restart and in the next run.</summary>
    /// <param name="before">What has been done when it is still too early, and <paramref name="more"/> what was missing.</param>
    async Task Check<T>(
        IMessage claim, Deed deed, long before, long more, Func<T, IEnumerable<int>> taken, int id,
        string nextRun, string firstDay = "2026-12-28", bool isNextDay = false, IMessage? state = null)
        where T : IMessage<T>, new()
    {
        // The clock and the account are set before the restart, so that the house opens with both.
        // For JewelsSpent a date of its own replaces firstDay.
        clock.Now = DateTimeOffset.Parse((deed == Deed.JewelsSpent ? "2027-01-02" : firstDay) + "T20:00:00Z");
        account = $"{deed} {id}";
        await Restart();
        await Note(before);
        Assert.Equal(NotReached, await client.Refusal(claim));
        if (isNextDay)
        {
            clock.Now += TimeSpan.FromDays(1);
            await Restart();
        }
        await Note(more);
        var purse = await Purse();
        Assert.Contains(id, taken(await Claim()));
        var richer = await Purse();
        Assert.NotEqual(purse, richer);
        // A repeated claim is answered and not refused. That it brings nothing shows in the purse,
        // which is compared after one more claim following a restart.
        Assert.Contains(id, taken(await Claim()));
        await Restart();
        Assert.Contains(id, taken(await Claim()));
        Assert.Equal(richer, await Purse());
        // In the next run the earlier deeds must no longer count, so the claim is too early again.
        clock.Now = DateTimeOffset.Parse(nextRun + "T20:00:00Z");
        await Restart();
        Assert.Equal(NotReached, await client.Refusal(claim));

        async Task<T> Claim()
        {
            if (state == null)
                return await client.Ask<T>(claim);
            await client.Ask<ActivityMessage.ReceiveCumulativeConsumptionRewardResp_10702>(claim);
            return await client.Ask<T>(state);
        }

        Task<bool> Note(long amount) => Do(player =>
        {
            // Logins are left to the real logins, and an amount of 0 is not noted at all.
            if (amount > 0 && deed != Deed.Logins)
                server.Hall.Deeds.Note(player, deed, amount);
            return true;
        });

        // Puts money, jewels and things into one text, so that a reward of whichever kind makes a
        // difference.
        Task<string> Purse() => Do(player =>
        {
            var things = player.State<HeldItems>().Select(thing => $"{thing.Key}x{thing.Value.Count}");
            return $"{player.Record.Money} {player.Record.Jewel} {string.Join(' ', things)}";
        });
    }
}
