/*
 * Sets the server's clock ahead, back, into other time zones and over the changes of summer time,
 * and checks that rewards, votes, contests and memberships go on in the new present. A typical
 * test changes clock.Now, clock.Zone or clock.Place, calls Restart, and then asks through the
 * client as a player would, or through Do for the state inside the server. The clock comes first
 * because the restarted house should find the new time already there. The evening field is the
 * starting point that many of the dates are counted from.
 */
using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Activities;
using Practice.CardTable;
using Practice.Clocks;
using Practice.Social;
using Practice.Votes;

namespace Practice.Tests;

/// <summary>
/// Clocks are set: by hand, by a time server, or by an empty battery.
/// Nothing in the house may wait until one has caught up.
/// </summary>
public sealed class ClockTests() : HouseVisit(evening)
{
    /// <summary>
    /// Static because it is handed to the base constructor, which runs before instance members can
    /// be used. The day is a Monday.
    /// </summary>
    static readonly DateTimeOffset evening = new(2027, 1, 18, 20, 30, 0, TimeSpan.Zero);

    [Fact]
    public async Task After_a_year_ahead_the_house_lives_on_in_the_present()
    {
        // A whole visit takes place 400 days ahead, so that gold, deeds, cup and votes all carry
        // marks from the future when the clock is put right.
        clock.Now += TimeSpan.FromDays(400);
        await Restart();
        await Collect();
        await Do(player =>
        {
            server.Hall.Deeds.Note(player, Deed.Games);
            LookAtBoards();
            return Cup.PointsOf(player.Id);
        });

        clock.Now = evening;
        await Restart();
        await Do(player =>
        {
            var hall = server.Hall;
            // Today has one login and no games: the game noted 400 days ahead must not count for
            // this day.
            Assert.Equal((1, 0), (hall.Deeds.Count(player, Deed.Logins, hall.Today), hall.Deeds.Count(player, Deed.Games, hall.Today)));
            // The points must be exactly those noted now, with nothing carried over from the cup
            // that was looked at in the future.
            Cup.Note(player.Id, 12_000);
            Assert.Equal(12_000, Cup.PointsOf(player.Id));
            LookAtBoards();
            // The running vote has to have begun at noon of this very day and not in the year
            // ahead.
            Assert.Equal(new DateTimeOffset(2027, 1, 18, 12, 0, 0, TimeSpan.Zero), hall.Accounts.House.State<Votes.Ballots>().Begin);
        });
        // Funds are read before the clock moves on. The Collect that follows is not checked, but
        // the one a day later must find at least 1 gold, and the funds must have grown by at least
        // 1.
        var funds = await Funds();
        await Collect();
        clock.Now += TimeSpan.FromDays(1);
        await Restart();
        Assert.InRange(await Collect(), 1, int.MaxValue);
        Assert.InRange(await Funds(), funds + 1, long.MaxValue);

        async Task<int> Collect()
        {
            // The amount comes from the first answer, asked for before the second request can
            // change it.
            var found = await client.Ask<EmployeeMessage.GoldShopResp_7018>(new EmployeeMessage.GoldShopReq_7018 { Type = 1 });
            await client.Ask<EmployeeMessage.GoldShopResp_7018>(new EmployeeMessage.GoldShopReq_7018 { Type = 2 });
            return found.GoldNum;
        }

        Task<long> Funds() => Do(_ => server.Hall.Associations.All.Sum(association => association.Funds));

        // ToList walks through the whole result, so the work is done even if the votes are worked
        // out lazily.
        void LookAtBoards() => server.Hall.BallotBox.VotesFor("C00000001").ToList();
    }

    [Fact]
    public async Task A_clock_that_comes_back_gives_nothing_twice()
    {
        const int MonthCard = 401, Membership = 701, FreePack = 501;
        // Seven requests, each of which is granted at most once for the day. Take counts the
        // granted ones, so 7 means a fresh day and 0 a day already used up.
        IMessage[] gifts =
        [
            new ActivityMessage.NewPlayerSignInReq_10402(),
            new ActivityMessage.ReceiveOnTimeRewardReq_10202(),
            new ActivityMessage.ReceiveDailyGiftRewardReq_10804 { Type = 1 },
            new PlayerMessage.GetVipInfoReq_1571 { ReqType = 1 },
            new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { GiftsId = 1 },
            new ShopMessage.RechargePlaceAnOrderReq_3001 { GoodsId = FreePack },
            new AssociationMessage.AssociationReceiveFreeGiftReq_6017(),
        ];
        clock.Now = evening.AddHours(1);
        // The card, the membership and the association have to be there before the first Take,
        // which expects all seven gifts to be granted.
        Assert.Equal((0, 0), (await Buy(MonthCard), await Buy(Membership)));
        await Do(player => server.Hall.Associations.Found(player, "茶會", label: 1, emblem: 1));
        Assert.Equal(gifts.Length, await Take());
        // Other days, and what is taken on them, mustn't make this one new.
        foreach (var (ahead, back) in ((int[] Ahead, int Back)[])[([150, 20], 0), ([40], 0), ([1], 0), ([1], -1), ([1], 0)])
        {
            // Each row holds the days to visit and the day to come back to. The first goes to day
            // 150, then to day 20, then back to day 0, where nothing may be given again. One row
            // returns to day -1, before the first taking, and that must give nothing either.
            foreach (var days in ahead)
            {
                clock.Now = evening.AddHours(1).AddDays(days);
                await Restart();
                await client.Ask<ActivityMessage.GetOnTimeRewardResp_10201>(new ActivityMessage.GetOnTimeRewardReq_10201());
                // Day 1 is visited but nothing is taken there, because the end of the test expects
                // all seven gifts still to be waiting on it.
                if (days > 1)
                    Assert.InRange(await Take(), 1, gifts.Length);
            }
            clock.Now = evening.AddHours(1).AddDays(back);
            await Restart();
            Assert.Equal(0, await Take());
        }
        // The last row ended on day 0, so this is day 1: visited three times before, yet still a
        // full new day.
        clock.Now = clock.Now.AddDays(1);
        await Restart();
        Assert.Equal(gifts.Length, await Take());

        async Task<int> Take()
        {
            var given = 0;
            foreach (var gift in gifts)
                given += await client.Gets(gift) ? 1 : 0;
            // Refused requests add nothing and stop nothing, so the sum shows how many gifts were
            // given but not which.
            return given;
        }
    }

    [Fact]
    public async Task Nobody_waits_for_moments_that_a_clock_ahead_has_noted()
    {
        const int Key = 10503, Egg = 10601;
        var key = new ItemMessage.UseItemReq_4402 { MsgItemData = { new ItemMessage.MsgItemData { ItemId = Key, ItemNum = 1 } } };
        var circle = await Do(_ => server.Hall.Associations.All.MinBy(association => association.Members.Count)!.Id);
        var apply = new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = circle };
        await Do(player => (player.Record.Lv, player.Record.TotalTrophyNum) = (60, 3000));

        await At(evening.AddDays(40));
        Assert.True(await client.Gets(apply));
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Key), Reward.Item(Egg)));
        Assert.True(await client.Gets(new PetMessage.PetComposeReq_8105 { ReqType = (int)EggTask.Lay, ItemId = Egg }));
        // With the egg just laid the key is refused, and it must not be used up by that: the same
        // request is granted once the clock is back.
        Assert.False(await client.Gets(key));
        await At(evening);
        Assert.True(await client.Gets(key));
        var nests = await client.Ask<PetMessage.PetComposeResp_8105>(new PetMessage.PetComposeReq_8105 { ReqType = (int)EggTask.Look });
        // The time left may be at most 10 × 60,000 = 600,000. Counted from the moment noted forty
        // days ahead it would be in the billions of milliseconds.
        Assert.InRange(Assert.Single(nests.Eggs).LeftTime, 1, 10 * 60_000);
        // A membership that began in the future holds in the present as well.
        Assert.Equal(circle, await Do(player => server.Hall.Associations.Of(player.Id)?.Id));

        await At(evening.AddDays(40));
        // After the dismissal a new application is refused at that moment, but the wait noted
        // there must not bind the player forty days earlier.
        await Do(player => server.Hall.Associations.Dismiss(server.Hall.Associations.Find(circle)!, player.Id));
        Assert.False(await client.Gets(apply));
        await At(evening);
        Assert.True(await client.Gets(apply));

        Task At(DateTimeOffset time)
        {
            clock.Now = time;
            return Restart();
        }
    }

    /// <summary>In the night before a Sunday in March clocks leave out an hour, in October they show one twice.</summary>
    [Theory]
    [InlineData("2027-03-28T00:00+01:00", 23)]
    [InlineData("2027-10-31T00:00+02:00", 25)]
    public async Task Free_draws_come_back_at_midnight_also_when_summer_time_begins_or_ends(string midnight, int hours)
    {
        // Windows and other systems know the same zone under different names.
        clock.Place = TimeZoneInfo.FindSystemTimeZoneById(OperatingSystem.IsWindows() ? "W. Europe Standard Time" : "Europe/Berlin");
        clock.Now = DateTimeOffset.Parse(midnight);
        await Restart();
        var draws = await client.Ask<ActivityMessage.GetTwistedEggDataResp_10001>(
            new ActivityMessage.GetTwistedEggDataReq_10001 { Id = { 2 } });
        // The next midnight is 23 hours away in March, from 00:00+01:00 to 00:00+02:00, and 25
        // hours away in October, where the offset shrinks instead.
        Assert.Equal(hours, TimeSpan.FromMilliseconds(draws.MsgTwistedEgg[0].FreeCountCountdown).TotalHours);
        // Three moments: the draw at midnight, a refusal one hour before the next midnight, and a
        // new draw exactly on it. A plain count of 24 hours would fail in March at hour 23.
        foreach (var (hour, isFree) in new[] { (0, true), (hours - 1, false), (hours, true) })
        {
            clock.Now = DateTimeOffset.Parse(midnight).AddHours(hour);
            Assert.Equal(isFree, await client.Gets(new ActivityMessage.TwistedEggReq_10002 { Id = 2, Type = 1 }));
        }
    }

    /// <summary>On the same Sundays the cup opens, games are played and packets rain when clients say so, and the winner is paid.</summary>
    [Theory]
    [InlineData("2027-03-28")]
    [InlineData("2027-10-31")]
    public async Task Contests_keep_the_time_on_the_wall_also_when_summer_time_begins_or_ends(string day)
    {
        clock.Place = TimeZoneInfo.FindSystemTimeZoneById(OperatingSystem.IsWindows() ? "W. Europe Standard Time" : "Europe/Berlin");
        // The cup is open from 11:00 to 15:00 and from 19:30 to 23:00. The opening minute belongs
        // to it, the closing one does not.
        foreach (var (time, isOpen) in new[]
        {
            ("10:59", false), ("11:00", true), ("14:59", true), ("15:00", false), ("19:29", false), ("19:30", true), ("22:59", true),
        })
        {
            At(time);
            // The time stands on both sides so that a failure tells which row it was.
            Assert.Equal((time, isOpen), (time, await Do(_ => Cup.IsOpen)));
        }
        // The loop above leaves the clock at 22:59, while the cup is still open. Three games make
        // 1,500,000 points, with which the player is to win the prize awaited below.
        await Do(player =>
        {
            for (var game = 0; game < 3; game++)
                Cup.Note(player.Id, 500_000);
        });
        var rain = await client.Ask<ActivityMessage.redBagInfoResp_10817>(new ActivityMessage.redBagInfoReq_10817 { ActTypeId = 1 });
        Assert.Equal(TimeSpan.FromHours(22.5), OnWall(rain.EndTime));

        // Late enough for both openings of the day to be over before the diary is read.
        At("23:59");
        var games = await Do(_ => server.Hall.Regulars.All
            .SelectMany(regular => server.Hall.Diary.GamesOn(regular, clock.Now))
            .Where(game => game.Mode == Game.Fight.PlayType.Cup).ToArray());
        // Each end is judged, not each start, so one exactly at closing time is allowed and one
        // exactly at opening time is not.
        Assert.All(games, game => Assert.True(OnWall(game.End).TotalHours is > 11 and <= 15 or > 19.5 and <= 23, $"{OnWall(game.End)}"));
        // Twelve hours after 23:59 is 11:59 on the following day, when the cup of the evening
        // before is due to be settled.
        clock.Now = clock.Now.AddHours(12);
        await Restart();
        // The house makes up for one evening after another.
        for (var tries = 0; tries < 500 && await Prizes() == 0; tries++)
            await Task.Delay(20);
        // The loop waits up to 500 times 20 ms, about ten seconds in all, since the prize comes
        // some time after the start. The check also rules out a second prize.
        Assert.Equal(1, await Prizes());

        Task<int> Prizes() => Do(player => player.State<MailBox>().Letters.Count(letter => letter.Row == 1101));

        // Takes the offset that holds at that time of that day, so 11:00 on the March Sunday
        // becomes 11:00+02:00 although the day began at +01:00.
        void At(string time) => clock.Now = new(DateTime.Parse($"{day} {time}"), clock.Place.GetUtcOffset(DateTime.Parse($"{day} {time}")));

        TimeSpan OnWall(long time) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(time), clock.Place).TimeOfDay;
    }

    /// <summary>Whoever travels west comes to yesterday, as does a clock that was some hours ahead.</summary>
    [Fact]
    public async Task Where_yesterday_comes_again_regulars_keep_what_they_have_won_in_months()
    {
        var wins = 0;
        for (clock.Now = evening; clock.Now < evening.AddDays(16); clock.Now = clock.Now.AddDays(1))
            wins = await Wins();
        // The loop counts last on day 15 and leaves the clock on day 16, so this is day 14. One
        // day less may change the sum of all wins by 200 at most; losing whole months would change
        // it by far more.
        clock.Now = clock.Now.AddDays(-2);
        await Restart();
        Assert.InRange(await Wins(), wins - 200, wins + 200);

        Task<int> Wins() => Do(_ => server.Hall.Regulars.All.Sum(regular => server.Hall.Diary.CareerOf(regular).Wins));
    }

    /// <summary>What a newcomer gets for some days ends months later when the clock has become right.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(400)]
    public async Task Whoever_has_come_while_the_clock_was_wrong_is_let_in_when_it_is_right(int daysAhead)
    {
        clock.Now = evening.AddDays(daysAhead);
        // Set while the clock is ahead and before the restart, so that this account makes its
        // first visit in the future.
        account = "阿早";
        await Restart();
        clock.Now = evening;
        await Restart();
        Assert.DoesNotContain(log, line => line.Contains("Exception"));

        // Nor do a newcomer's first days wait until the clock has caught up.
        Assert.Null(await Do(player =>
        {
            // Puts the end of the first day far ahead by hand. The month card must be missing from
            // the calendar now and yet be there two days later.
            player.State<FirstDay>().Midnight = new(evening.Date.AddDays(daysAhead), default);
            return server.Hall.Calendar.Find(player, ActivityType.MonthCard);
        }));
        clock.Now = evening.AddDays(2);
        Assert.NotNull(await Do(player => server.Hall.Calendar.Find(player, ActivityType.MonthCard)));
    }

    [Fact]
    public async Task A_vote_goes_on_in_another_time_zone_and_pays_at_its_end()
    {
        // Eight hours after the vote has begun there, it is two hours before that here.
        clock.Zone = 8;
        // This is 20:00 at zone 8 and 10:00 at zone -2, on either side of noon.
        clock.Now = new(2027, 1, 18, 12, 0, 0, TimeSpan.Zero);
        await Restart();
        var own = await Do(player =>
        {
            player.Record.Lv = 10;
            server.Hall.BallotBox.Vote(player.Id, player.Id);
            return player.Id;
        });
        clock.Zone = -2;
        // The days add up: the vote is looked at on 18, 19 and 22 January. Each time the one vote
        // must still count and no prize may have come.
        foreach (var days in (int[])[0, 1, 3])
        {
            clock.Now = clock.Now.AddDays(days);
            await Restart();
            Assert.Equal((1, 0), await VotesAndPrizes());
        }
        // A week on, the next vote is running: it has no votes for the player yet, and the one
        // prize for the old vote has arrived.
        clock.Now = evening.AddDays(7);
        await Restart();
        Assert.Equal((0, 1), await VotesAndPrizes());

        Task<(int, int)> VotesAndPrizes() => Do(player =>
        {
            // The board is read through before the count and the letters are, so both show the
            // state after somebody has looked.
            server.Hall.BallotBox.VotesFor("C00000001").ToList();
            return (server.Hall.Accounts.House.State<Ballots>().Now.CountOf(own),
                player.State<MailBox>().Letters.Count(letter => letter.Row is >= 1503 and <= 1506));
        });
    }

    /// <summary>The tables end in the winter of 2030.</summary>
    [Fact]
    public async Task Behind_the_last_year_of_the_tables_the_calendar_goes_on()
    {
        await OpenAnew(new(2032, 2, 29, 20, 0, 0, TimeSpan.Zero));
        // February 2032 has 29 days. Today's sign-in needs no make-up item, the 28 missed days
        // need one each.
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(server.Hall.Tables.Read<PlayerCommongData>().Last().buQianKa, 28)));
        foreach (var day in Enumerable.Range(1, 29))
            await Gains(new ActivityMessage.EverydaySignInReq_10502 { Day = day });
        // Comes after all 29 days, since the reward is for the whole month.
        await Gains(new ActivityMessage.DrawEverydaySignInAllTsutomuReq_10504());

        await OpenAnew(new(2040, 6, 15, 20, 0, 0, TimeSpan.Zero));
        await Gains(new ActivityMessage.EverydaySignInReq_10502 { Day = 15 });
        var season = await client.Ask<PlayerMessage.GetQsjqInfoResp_1521>(new PlayerMessage.GetQsjqInfoReq_1521 { ReqType = 1 });
        Assert.Equal(("2040-06-01", "2040-08-31"), (DayOf(season.StartTime), DayOf(season.EndTime)));
        var activities = await client.Ask<ActivityMessage.actResp_10000>(new ActivityMessage.actReq_10000());
        Assert.Contains("濃蔭季", activities.ActData.Select(run => run.Title));

        // A house that has stood for years would first have to think of all that has happened there.
        async Task OpenAnew(DateTimeOffset now)
        {
            // The server is closed before its folder is deleted, and the clock is set before it
            // opens, so that the new house knows no other year.
            await Close();
            Directory.Delete(folder, recursive: true);
            clock.Now = now;
            await Open();
        }

        async Task Gains(IMessage request)
        {
            // A granted request is not enough: money, jewels or items must also have changed.
            var before = await Do(Owned);
            Assert.True(await client.Gets(request));
            Assert.NotEqual(before, await Do(Owned));
        }

        static string Owned(Player player) => $"{player.Record.Money} {player.Record.Jewel} {string.Join(' ', player.State<HeldItems>())}";

        // In 2040 the seconds no longer fit a signed 32-bit number, so they arrive negative. Read
        // as unsigned, -2,072,845,696 becomes 2,222,121,600 again, which is 2040-06-01.
        static string DayOf(int seconds) => DateTimeOffset.FromUnixTimeSeconds((uint)seconds).ToString("yyyy-MM-dd");
    }

    [Fact]
    public void The_servers_clock_never_goes_back_and_follows_leaps()
    {
        var machine = new SetClock(evening);
        var steady = new SteadyClock(machine);
        Assert.Equal(evening, steady.GetUtcNow());
        machine.Now = evening.AddHours(-8);
        // The machine has gone back eight hours, but the steady clock stays at the evening or a
        // little after. The hour above it leaves room for the time the test itself takes.
        Assert.InRange(steady.GetUtcNow(), evening, evening.AddHours(1));
        machine.Now = evening.AddHours(2);
        Assert.Equal(machine.Now, steady.GetUtcNow());
    }

    /// <summary>
    /// Made anew at each use, so that it belongs to the hall that is there now, also after a
    /// restart.
    /// </summary>
    CupStandings Cup => new(server.Hall);
}
