/*
 * Tests the rewards that a player earns by deeds, visits and waiting. InitializeAsync writes small
 * tables whose amounts mostly differ, so that a sum of gold tells which rewards were paid. The
 * tests report deeds through Do, claim over the client's line, and compare answers, refusals and
 * the purse. The clock starts late on a Sunday, so three hours lead into a new day and a new week,
 * and one day more into a new month. Where the hall itself must act on the passing time, tests use
 * clock.Pass; where only the date matters, they set Now.
 */
using Game.Data;
using Practice.Accounts;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>Missions, sign-ins and dishes: each reward comes once, when due, and what belongs to a day or a month ends with it.</summary>
public sealed class WelfareTests : IAsyncLifetime
{
    const int MakeUpCard = 10005;

    /// <summary>A Sunday evening, the last but one of a month.</summary>
    static readonly DateTimeOffset start = new(2026, 8, 30, 21, 30, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(start);
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        TableFile.Write(folder, new ItemData { id = MakeUpCard });
        TableFile.Write(folder, new PlayerCommongData { buQianKa = MakeUpCard, newMailId = 1001, exchangeRate = 100 });
        // Missions 1, 2 and 3 form a chain, but 2 isn't open. Mission 21 belongs to the day and
        // counts games like mission 1, and 51 belongs to the week and asks for a win of rank 6 or
        // more.
        TableFile.Write(folder,
            new MissionData
            {
                id = 1, open = true, type = MissionType.Long, funType = 1, targetNum = 1, rewardJson = Gold(1), nextMissionId = 2,
            },
            new MissionData { id = 2, type = MissionType.Long, funType = 1, targetNum = 1, nextMissionId = 3 },
            new MissionData { id = 3, open = true, type = MissionType.Long, funType = 2, targetNum = 2, rewardJson = Gold(10) },
            new MissionData
            {
                id = 21, open = true, type = MissionType.OfDay, funType = 1, targetNum = 3, rewardJson = Gold(100), active = 20, score = 30,
            },
            new MissionData
            {
                id = 51, open = true, type = MissionType.OfWeek, funType = 3, funScript = "6", targetNum = 1, rewardJson = Gold(1000),
            });
        // The chest needs 20 points, which is just what claiming mission 21 brings.
        TableFile.Write(folder, new ActiveData { active = 20, rewardJson = Gold(10_000) });
        // One gold for each day of August 2026. Other months have no rows, and their cards must
        // still open.
        TableFile.Write(folder, [.. Enumerable.Range(1, 31)
            .Select(day => new EverydaySignInData { years = 2026, month = 8, day = day, rewardJson = Gold(1) })]);
        TableFile.Write(folder, new EverydaySignInRewardData { day = 31, rewardJson = Gold(50) });
        TableFile.Write(folder, new EverydaySignInAllTsutomuData { years = 2026, month = 8, rewardJson = Gold(500) });
        // The two columns pay different amounts, so the purse shows which one was used.
        TableFile.Write(folder,
            new NewPlayerSignInData { day = 1, nanRewardJson = Gold(7), nvRewardJson = Gold(70) },
            new NewPlayerSignInData { day = 2, nanRewardJson = Gold(8), nvRewardJson = Gold(80) });
        // The rows carry no reward, so the test of visits looks only at whether a claim is
        // accepted.
        TableFile.Write(folder, new LoginRewardData { day = 1 }, new LoginRewardData { day = 2 });
        TableFile.Write(folder,
            new OnlineRewardData { id = 1, time = 3, rewardJson = Gold(3) },
            new OnlineRewardData { id = 2, time = 5, rewardJson = Gold(5) });
        // The second meal ends four minutes after the clock's start, which lets a test reach its
        // very last minute.
        TableFile.Write(folder,
            new OnTimeRewardData { id = 1, startTime = "12:00", endTime = "14:00" },
            new OnTimeRewardData { id = 2, startTime = "21:00", endTime = "21:34", rewardJson = Gold(9) });
        // The first step pays nothing, so each full round of 300 jewels is worth exactly 4 gold.
        TableFile.Write(folder,
            new LoopRechargeRewardData { id = 1, consumeJewel = 100 },
            new LoopRechargeRewardData { id = 2, consumeJewel = 300, rewardJson = Gold(4) });
        // Level 1 holds up to 10 gold and gains 2 every 60 seconds; level 2 holds 20 and gains 3.
        TableFile.Write(folder,
            new LifeTreeData { level = 1, moneyIncome = 10, recoverMoneyIncome = 2, recoverTime = 60 },
            new LifeTreeData { level = 2, moneyIncome = 20, recoverMoneyIncome = 3, recoverTime = 60, money = 5 });

        server = await PracticeServer.Start(new() { DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock });
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_mission_pays_once_and_a_closed_step_is_passed_over()
    {
        var before = await GoldNow();
        await client.Ask<MissionMessage.GetMissionDataResp_5001>(new MissionMessage.GetMissionDataReq_5001());
        Assert.Equal(NotReached, await client.Refusal(new MissionMessage.CommitMainMissionReq_5003 { TemplateId = 1 }));
        await Do(Deed.Wins, 2);
        // The two wins would be enough for mission 3, but the chain hasn't come to it yet.
        Assert.Equal(NotReached, await client.Refusal(new MissionMessage.CommitMainMissionReq_5003 { TemplateId = 3 }));
        await Do(Deed.Games, 3);
        // The refusal above has read past whatever the wins sent, so this is the news of the
        // games. Three games finish mission 1, which needs one, and mission 21, which needs three.
        var update = await client.Next<MissionMessage.MissionDataUpdateResp_5002>();
        Assert.Equal([1, 21], update.Mission.Select(mission => mission.TemplateId));

        var next = await client.Ask<MissionMessage.CommitMainMissionResp_5003>(
            new MissionMessage.CommitMainMissionReq_5003 { TemplateId = 1 });
        // Mission 3 follows directly on 1, and the 0 says that nothing comes after it.
        Assert.Equal((3, 0), (next.MainMission.TemplateId, next.NextMissionTId));
        Assert.Equal(AlreadyTaken, await client.Refusal(new MissionMessage.CommitMainMissionReq_5003 { TemplateId = 1 }));
        Assert.Equal(before + 1, await GoldNow());
    }

    [Fact]
    public async Task The_day_and_the_week_begin_anew_and_take_what_was_not_claimed_with_them()
    {
        await client.Ask<MissionMessage.GetMissionDataResp_5001>(new MissionMessage.GetMissionDataReq_5001());
        await Do(Deed.Games, 3);
        // Rank 7 meets the 6 that mission 51 asks for.
        await Do(Deed.WinsByGroup, 1, rank: 7);
        var missions = await client.Ask<MissionMessage.GetMissionDataResp_5001>(new MissionMessage.GetMissionDataReq_5001());
        Assert.Equal(MissionState.Finished, missions.MsgGoldCupMission.Mission[0].Status);
        // Mission 21 is finished but not claimed, and its points count only with the claim.
        Assert.Equal(NotReached, await client.Refusal(new MissionMessage.DrawVitalityReq_5006 { Actives = 20 }));
        var claim = new MissionMessage.CommitEverydayMissionReq_5004 { TemplateId = 21 };
        Assert.Equal(MissionState.Claimed, (await client.Ask<MissionMessage.CommitEverydayMissionResp_5004>(claim)).MainMission.Status);
        // The claim also moves the player on along the season's road, by the mission's score of
        // 30.
        Assert.Equal(30, await server.Hall.Ask(() => server.Hall.SeasonRoad.StepsOf(Player).Score));
        await client.Ask<MissionMessage.DrawVitalityResp_5006>(new MissionMessage.DrawVitalityReq_5006 { Actives = 20 });
        Assert.Equal(AlreadyTaken, await client.Refusal(new MissionMessage.DrawVitalityReq_5006 { Actives = 20 }));

        // From Sunday 21:30 to Monday 00:30, so the day and the week end together. The hall sends
        // both updates unasked, that of the day first.
        await clock.Pass(TimeSpan.FromHours(3), server.Hall);
        var day = (await client.Next<MissionMessage.EverydayMissionUpdateResp_5005>()).MsgEverydayMission;
        Assert.Equal((0, MissionState.Unfinished, 0), (day.Mission[0].NowNum, day.Mission[0].Status, day.DrawActives.Count));
        var week = (await client.Next<MissionMessage.GoldCupMissionUpdateResp_5009>()).MsgGoldCupMission;
        Assert.Equal(MissionState.Unfinished, week.Mission[0].Status);
        // Mission 51 was finished on Sunday and never claimed, and the new week doesn't pay for
        // it.
        Assert.Equal(NotReached, await client.Refusal(new MissionMessage.CommitGoldCupMissionReq_5007 { TemplateId = 51 }));
    }

    [Fact]
    public async Task Missed_days_cost_a_card_each_and_a_full_month_brings_its_prize()
    {
        // On the 30th the next day can't be signed yet, and a missed one needs a card that the
        // player doesn't have.
        Assert.Equal(NotReached, await client.Refusal(Sign(31)));
        Assert.Equal(ItemMissing, await client.Refusal(Sign(1)));
        Assert.Equal([30], (await client.Ask<ActivityMessage.EverydaySignInResp_10502>(Sign(30))).MsgEverydaySignIn.SignInDays);
        var gold = await GoldNow();
        // Signing the same day again is answered like the first time but pays nothing, which the
        // unchanged purse shows.
        await client.Ask<ActivityMessage.EverydaySignInResp_10502>(Sign(30));
        Assert.Equal((gold, NotReached),
            (await GoldNow(), await client.Refusal(new ActivityMessage.DrawEverydaySignInReq_10503 { Day = 31 })));

        clock.Now = clock.Now.AddHours(3);
        // Exactly one card for each of the days 1 to 29. The 31st is today by now and costs none.
        await Give(Reward.Item(MakeUpCard, 29));
        foreach (var day in Enumerable.Range(1, 29).Append(31))
            await client.Ask<ActivityMessage.EverydaySignInResp_10502>(Sign(day));
        await client.Ask<ActivityMessage.DrawEverydaySignInResp_10503>(new ActivityMessage.DrawEverydaySignInReq_10503 { Day = 31 });
        var whole = await client.Ask<ActivityMessage.DrawEverydaySignInAllTsutomuResp_10504>(
            new ActivityMessage.DrawEverydaySignInAllTsutomuReq_10504());
        Assert.True(whole.MsgEverydaySignIn.AllTsutomu);
        Assert.Equal(AlreadyTaken, await client.Refusal(new ActivityMessage.DrawEverydaySignInAllTsutomuReq_10504()));
        // Thirty further days at 1 gold, the prize for 31 days and the one for the full month: 30
        // + 50 + 500 on top of the sum read after the first signing.
        Assert.Equal(gold + 30 + 50 + 500, await GoldNow());

        clock.Now = clock.Now.AddDays(1);
        Assert.Equal((9, 0, 0, false), await Card());
        // August again, but of the next year. A card known only by its month would still show the
        // old signatures.
        clock.Now = clock.Now.AddMonths(11);
        Assert.Equal((8, 0, 0, false), await Card());

        static ActivityMessage.EverydaySignInReq_10502 Sign(int day) => new() { Day = day };

        async Task<(int, int, int, bool)> Card()
        {
            var card = (await client.Ask<ActivityMessage.GetEverydaySignInResp_10501>(
                new ActivityMessage.GetEverydaySignInReq_10501())).MsgEverydaySignIn;
            return (card.Month, card.SignInDays.Count, card.SignInRewards.Count, card.AllTsutomu);
        }
    }

    [Fact]
    public async Task A_newcomer_gets_one_gift_a_day_until_the_last()
    {
        var (request, gold) = (new ActivityMessage.NewPlayerSignInReq_10402(), await GoldNow());
        Assert.False((await client.Ask<ActivityMessage.NewPlayerSignInResp_10402>(request)).MsgNewPlayerSignIn.Draw);
        Assert.Equal(AlreadyTaken, await client.Refusal(request));
        // The player isn't a Man yet, so the first day pays 70 from the other column.
        Assert.Equal(gold + 70, await GoldNow());
        await SignCard(30);
        clock.Now = clock.Now.AddHours(3);
        await Give(Reward.Item(MakeUpCard, 1));
        await SignCard(29);
        await SignCard(31);
        // Changed between the two gifts: the second day pays 8 and not 80, so the role is looked
        // up at the time of the claim.
        await server.Hall.Ask(() => Player.Record.CreateRoleId = Gender.Man);
        // After the last gift the answer carries no state of the newcomer's book at all.
        Assert.Null((await client.Ask<ActivityMessage.NewPlayerSignInResp_10402>(request)).MsgNewPlayerSignIn);
        Assert.Equal(AlreadyTaken, await client.Refusal(request));
        // 70 and 8 are the two gifts, and 3 comes from signing the 30th, the 29th and the 31st on
        // the monthly card.
        Assert.Equal(gold + 70 + 3 + 8, await GoldNow());
        // Two days, of which both books were signed, and one made up for.
        Assert.Equal(3, await server.Hall.Ask(() => server.Hall.Deeds.Count(Player, Deed.SignIns)));

        Task SignCard(int day) =>
            client.Ask<ActivityMessage.EverydaySignInResp_10502>(new ActivityMessage.EverydaySignInReq_10502 { Day = day });
    }

    /// <summary>On a Sunday, and on the two days after it.</summary>
    [Fact]
    public async Task Visits_are_thanked_for_once_a_week()
    {
        Assert.True(await client.Gets(Thanks(1)));
        await clock.Pass(TimeSpan.FromHours(3), server.Hall);
        // Monday opens a new week, so the first thanks can be had again. Sunday's visit no longer
        // counts, which is why the second is refused.
        Assert.True(await client.Gets(Thanks(1)));
        Assert.Equal(NotReached, await client.Refusal(Thanks(2)));
        // The client has stayed connected since Sunday, so a new day counts as a visit without a
        // new login.
        await clock.Pass(TimeSpan.FromDays(1), server.Hall);
        Assert.Equal(AlreadyTaken, await client.Refusal(Thanks(1)));
        Assert.True(await client.Gets(Thanks(2)));

        static ActivityMessage.ReceiveLoginRewardReq_10602 Thanks(int visits) => new() { RewardId = visits };
    }

    [Fact]
    public async Task Dishes_come_by_the_minutes_of_the_day_and_by_the_hours_of_the_house()
    {
        var online = new ActivityMessage.ReceiveOnlineRewardReq_10302();
        Assert.Equal(NotReached, await client.Refusal(online));
        await clock.Pass(TimeSpan.FromMinutes(4), server.Hall);
        var second = (await client.Ask<ActivityMessage.ReceiveOnlineRewardResp_10302>(online)).MsgOnlineReward;
        // The minutes count from the arrival and not from the last dish: four have passed, the
        // second dish is due at five, and 60,000 milliseconds remain.
        Assert.Equal((3, 2, 60_000), (second.State, second.Id, second.Time));

        // The last minute of the meal counts in.
        var hours = new ActivityMessage.ReceiveOnTimeRewardReq_10202();
        var meals = (await client.Ask<ActivityMessage.ReceiveOnTimeRewardResp_10202>(hours)).MsgOnTimeReward;
        // Both meals are listed: noon, whose hours are over, and the evening, which this request
        // has just taken.
        Assert.Equal([2, 4], meals.MsgOnTimeRewardElement.Select(meal => meal.State));
        Assert.Equal(NotReached, await client.Refusal(hours));
    }

    [Fact]
    public async Task Behind_the_last_step_the_jewels_of_the_month_count_anew()
    {
        await Do(Deed.JewelsBought, 350);
        await Take(1);
        // From the 30th to the 31st of August, so the count of the month must still stand.
        clock.Now = clock.Now.AddDays(1);
        await Take(2);
        var state = await client.Ask<ActivityMessage.GetLoopRechargeRewardResp_10801>(new ActivityMessage.GetLoopRechargeRewardReq_10801());
        // The last step takes its 300 off the 350 jewels and clears the claimed steps, so a new
        // round begins with 50.
        Assert.Equal((50, 0), (state.RechargeJewel, state.RewardIds.Count));

        // What is left of a month comes by letter, once, with the round that nobody has begun.
        foreach (var jewels in (int[])[700, 300, 0, 0, 0, 0, 0])
        {
            await Do(Deed.JewelsBought, jewels);
            clock.Now = clock.Now.AddMonths(1);
            // Gives the hall a minute to act in the new month before the page is opened.
            await clock.Pass(TimeSpan.FromMinutes(1), server.Hall);
            await client.Ask<ActivityMessage.GetLoopRechargeRewardResp_10801>(new ActivityMessage.GetLoopRechargeRewardReq_10801());
        }
        Assert.Equal("8 4", await server.Hall.Ask(() => string.Join(' ', Player.State<MailBox>().Letters
            .Where(letter => letter.Row == 1602)
            .SelectMany(letter => Reward.ReadAll(letter.Things))
            .Select(gold => gold.Num))));

        Task Take(int step) => client.Ask<ActivityMessage.ReceiveLoopRechargeRewardResp_10802>(
            new ActivityMessage.ReceiveLoopRechargeRewardReq_10802 { RewardId = step });
    }

    /// <summary>Somebody buys jewels now and then, and looks at the page on each visit.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(5, 6, 28)]
    public async Task A_month_that_is_over_is_thanked_for_once_in_years(params int[] visits)
    {
        // Purchases fall into months 0, 10 and 20, which are January and November 2027 and
        // September 2028, after the last visit of the month. The letter is due at the first visit
        // of the month that follows, and further visits must not repeat it.
        for (var month = 0; month < 24; month++)
        {
            foreach (var day in visits)
            {
                await client.DisposeAsync();
                // Set while nobody is connected. The months are added to a fixed date in January,
                // so the day of the visit doesn't drift.
                clock.Now = new DateTimeOffset(2027, 1, day, 20, 0, 0, TimeSpan.Zero).AddMonths(month);
                client = await TestClient.Connect(server);
                await client.LogIn("陳伯");
                await client.Ask<ActivityMessage.GetLoopRechargeRewardResp_10801>(new ActivityMessage.GetLoopRechargeRewardReq_10801());
            }
            if (month % 10 == 0)
                await Do(Deed.JewelsBought, 700);
        }
        Assert.Equal("2027-02 2027-12 2028-10", await server.Hall.Ask(() => string.Join(' ', Player.State<MailBox>().Letters
            .Where(letter => letter.Row == 1602)
            .Select(letter => DateTimeOffset.FromUnixTimeMilliseconds(letter.Sent).ToString("yyyy-MM")))));
    }

    [Fact]
    public async Task The_tree_fills_by_the_minute_and_goes_on_when_more_fits()
    {
        Assert.Equal((1, 0L), await Tree());
        await clock.Pass(TimeSpan.FromSeconds(150), server.Hall);
        // Two whole minutes of the 150 seconds bring 2 gold each. The 30 seconds left over aren't
        // lost, for 30 more make the third minute.
        Assert.Equal((1, 4L), await Tree());
        await clock.Pass(TimeSpan.FromSeconds(30), server.Hall);
        Assert.Equal((1, 6L), await Tree());
        await clock.Pass(TimeSpan.FromMinutes(10), server.Hall);
        // Ten more minutes would bring 20, but the tree holds no more than 10.
        Assert.Equal((1, 10L), await Tree());
        await Give(Reward.Gold(5));
        var larger = (await client.Ask<PlayerMessage.UpgradeLifeTreeResp_1502>(new PlayerMessage.UpgradeLifeTreeReq_1502())).MsgLifeTree;
        // The upgrade keeps the 10 gold and starts the count at the present moment, so the minutes
        // for which the tree was full aren't paid afterwards. One minute later it has 10 + 3 = 13.
        Assert.Equal((2, 10L, clock.Now.ToUnixTimeMilliseconds()), (larger.Level, larger.MoneyIncome, larger.LastRecoverTime));
        await clock.Pass(TimeSpan.FromMinutes(1), server.Hall);
        Assert.Equal((2, 13L), await Tree());
        // An hour backwards must neither take gold away nor add any.
        clock.Now = clock.Now.AddHours(-1);
        Assert.Equal((2, 13L), await Tree());

        async Task<(int, long)> Tree()
        {
            var tree = (await client.Ask<PlayerMessage.GetLifeTreeResp_1501>(new PlayerMessage.GetLifeTreeReq_1501())).MsgLifeTree;
            return (tree.Level, tree.MoneyIncome);
        }
    }

    /// <summary>
    /// Two dollar signs make the single braces plain JSON, and only the doubled ones are filled in.
    /// </summary>
    static string Gold(int amount) => $$"""[{"type":1,"id":1,"num":{{amount}}}]""";

    /// <summary>
    /// Looked up anew at each use, and only inside work given to Hall.Ask, since the accounts
    /// belong to the hall's loop.
    /// </summary>
    Player Player => server.Hall.Accounts.FindByAccount("陳伯")!;

    Task<long> GoldNow() => server.Hall.Ask(() => Player.Record.Money);

    /// <summary>
    /// Reports a deed straight to the hall, so no games have to be played or jewels bought. The
    /// rank matters only for deeds that are judged by it.
    /// </summary>
    Task Do(Deed deed, long amount, int rank = 0) => server.Hall.Ask(() => server.Hall.Deeds.Note(Player, deed, amount, rank));

    Task Give(params Reward[] things) => server.Hall.Ask(() => server.Hall.Ledger.Give(Player, things));
}
