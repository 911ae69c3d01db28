/*
 * Checks how companions and their skill cards are drawn, put together, raised and worn, against a
 * server whose tables are the few rows written in InitializeAsync. The prices, chances and limits
 * expected in the tests follow from those rows, so a change to one of them means working out the
 * expected numbers again. Every test case gets its own temporary folder, server and logged-in
 * client. It prepares the player through Do, sends requests through the client, and then compares
 * the answers and the player's state.
 */
using Game.Data;
using Practice.Accounts;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class CompanionTests : IAsyncLifetime
{
    /// <summary>
    /// Item ids shared by the tables and the tests. General has the same quality, 5, as the
    /// companion 12 for whom its fragments are used.
    /// </summary>
    const int Ticket = 10405, OtherTicket = 10407, Fragment = 11012, General = 10705;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        // At this rate one jewel makes up for 100 missing gold. General is entered here as the
        // fragment that can stand in for others.
        TableFile.Write(folder, new PlayerCommongData { exchangeRate = 100, wanNengSuiPian = $"[{General}]" });
        TableFile.Write(folder,
            new ItemData { id = Ticket },
            new ItemData { id = OtherTicket },
            new ItemData { id = Fragment },
            new ItemData { id = General, quality = 5 },
            new ItemData { id = 10201, funScript = """{"skillExp":50}""" });
        const string Slots = """[{"skillCardType":1,"skillCardNum":1}]""";
        TableFile.Write(folder,
            new RoleData { id = 1, create = true, quality = 2, jewelExchange = "{-1:1}", skillCardGrooves = Slots },
            new RoleData { id = 12, isValid = 1, quality = 5, suiPianItemId = Fragment, jewelExchange = "{-1:9000}", skillCardGrooves = Slots });
        // The first star, which brings the companion, costs 10 fragments. The second costs 20 and
        // 1000 gold, and there is no third.
        TableFile.Write(folder,
            new RoleStarData { lv = 1, quality = 5, upStarNum = 10 },
            new RoleStarData { lv = 2, quality = 5, upStarNum = 20, upMoney = 1000 });
        // Draw 2 can be paid with either ticket or 100 jewels, and its weights of 9000 and 1000
        // make one drop in ten a double one. Draw 3 takes no tickets, and its skill card has a
        // weight of 1 against 1,000,000.
        TableFile.Write(folder, new TwistedEggData
        {
            id = 2, freeCut = 1, payWay = """{"type":2,"id":2,"num":100}""", payItemId = $"[{Ticket},{OtherTicket}]",
            dropPools = """[{"type":1,"id":1,"num":1,"weight":9000},{"type":1,"id":1,"num":2,"weight":1000}]"""
        }, new TwistedEggData
        {
            id = 3, payWay = """{"type":2,"id":2,"num":100}""", payItemId = "[]",
            dropPools = """[{"type":1,"id":1,"num":1,"weight":1000000},{"type":6,"id":301,"num":1,"weight":1}]"""
        });
        TableFile.Write(folder,
            new SkillData { id = 3011, groupType = 1 },
            new SkillData { id = 3012, groupType = 1 },
            new SkillData { id = 3013, groupType = 1 });
        // Levels 1 to 3 of the card point to the skills 3011 to 3013 written just above.
        TableFile.Write(folder, [.. Enumerable.Range(1, 3)
            .Select(level => new SkillCardData { id = 301, lv = level, type = 1, quality = 1, skillId = 3010 + level })]);
        TableFile.Write(folder, new RoleGroupData { id = 1, groupRole = "[1,12]" });
        TableFile.Write(folder, new RoleStarHonorData { roleId = 1, roleStar = 1, roleHonor = 60 });
        // Levels cost 10, 20 and 30 gold.
        TableFile.Write(folder, [.. Enumerable.Range(1, 3)
            .Select(level => new RoleHonorData { honor = 60, level = level, money = 10 * level })]);
        TableFile.Write(folder, new SkillCardExpData { quality = 1, exp = 30 });
        // From level 1 to level 3 a card needs 40 + 90 = 130 experience. A card of this quality is
        // worth 30 when eaten.
        TableFile.Write(folder,
            new SkillCardUpLvData { quality = 1, lv = 1 },
            new SkillCardUpLvData { quality = 1, lv = 2, exp = 40 },
            new SkillCardUpLvData { quality = 1, lv = 3, exp = 90 });

        // The tables are complete before the server starts on their folder.
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = new SetClock(), Log = _ => { },
        });
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
        // Only possible after the login, because Do looks the player up by account. Companion 1 is
        // therefore there in every test.
        await Do(player => player.State<HeldRoles>().Add(new() { Id = 1 }));
    }

    public async ValueTask DisposeAsync()
    {
        // The client goes first, then the server, and the folder last, when the server no longer
        // works in it.
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Theory]
    // Tickets of both kinds, then 100 jewels for each that is missing. The first ten of a day take nine.
    [InlineData(false, 1, 0, 0, "1 0 0")]
    [InlineData(false, 0, 0, 100, "0 0 100")]
    [InlineData(true, 9, 0, 0, "9 0 0")]
    [InlineData(true, 3, 4, 250, "3 4 200")]
    [InlineData(true, 3, 4, 150, null)]
    public async Task Draws_take_tickets_first_and_jewels_for_the_rest(bool isTen, int tickets, int others, int jewels, string? paid)
    {
        await Do(player =>
        {
            server.Hall.Ledger.Give(player, Reward.Item(Ticket, tickets), Reward.Item(OtherTicket, others));
            player.Record.Jewel = jewels;
        });

        // Type 2 is the draw that is paid for; the free one further down uses Type 1.
        var isGiven = await client.Gets(isTen
            ? new ActivityMessage.TwistedEggTenEvenReq_10003 { Id = 2 }
            : new ActivityMessage.TwistedEggReq_10002 { Id = 2, Type = 2 });

        var left = await Do(player =>
            (player.State<HeldItems>().CountOf(Ticket), player.State<HeldItems>().CountOf(OtherTicket), player.Record.Jewel));
        Assert.Equal(paid != null, isGiven);
        // A null stands for a refusal, after which nothing may be missing. With 3 and 4 tickets a
        // draw of ten still lacks 9 - 7 = 2, so 200 of the 250 jewels go, while 150 are too few
        // and everything stays.
        Assert.Equal(paid ?? "0 0 0", $"{tickets - left.Item1} {others - left.Item2} {jewels - left.Item3}");
    }

    [Fact]
    public async Task A_free_draw_comes_once_a_day_and_things_come_as_often_as_the_book_says()
    {
        var free = new ActivityMessage.TwistedEggReq_10002 { Id = 2, Type = 1 };
        Assert.True(await client.Gets(free));
        Assert.False(await client.Gets(free));

        await Do(player => player.Record.Jewel = 1_000_000);
        var rare = 0;
        for (var draw = 0; draw < 300; draw++)
        {
            var drops = (await client.Ask<ActivityMessage.TwistedEggTenEvenResp_10003>(
                new ActivityMessage.TwistedEggTenEvenReq_10003 { Id = 2 })).MsgDropInfo;
            // Only the rarer row of the pool gives two at once, so the number tells the two rows
            // apart.
            rare += drops.Count(drop => drop.Num == 2);
        }
        // 300 draws of ten make 3000 drops, of which about 300 should be double. The range of 75
        // to either side is more than four standard deviations, so chance alone hardly ever fails
        // the test.
        Assert.InRange(rare, 225, 375);
        // Only the first ten draws were a ticket cheaper.
        Assert.Equal(1_000_000 - 300 * 1000 + 100, await Do(player => player.Record.Jewel));
    }

    [Fact]
    public async Task Whoever_has_no_skill_card_draws_one_and_no_more_than_that()
    {
        await Do(player => player.Record.Jewel = 1000);
        var drops = (await client.Ask<ActivityMessage.TwistedEggTenEvenResp_10003>(
            new ActivityMessage.TwistedEggTenEvenReq_10003 { Id = 3 })).MsgDropInfo;
        // At odds of one in a million the card cannot be luck: it is given because the player has
        // none. It comes first, and the other nine drops must be money, so it is not given twice.
        Assert.Equal([ItemType.DATA_JSON_TYPE_SKILL_CARD, .. Enumerable.Repeat(ItemType.DATA_JSON_TYPE_MONEY, 9)],
            drops.Select(drop => drop.Type));
    }

    [Fact]
    public async Task Somebody_new_takes_own_fragments_and_a_star_takes_general_ones_too()
    {
        // Nine own fragments are one too few, and the 30 general ones do not help a companion who
        // is not here yet.
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Fragment, 9), Reward.Item(General, 30), Reward.Gold(400)));
        Assert.False(await client.Gets(new PlayerMessage.CompositeRoleReq_1101 { RoleId = 12 }));

        // Now there are 14, of which 10 are spent. The 4 left over are used up by the star below.
        await Do(player => server.Hall.Ledger.Give(player, Reward.Item(Fragment, 5)));
        Assert.True(await client.Gets(new PlayerMessage.CompositeRoleReq_1101 { RoleId = 12 }));
        Assert.False(await client.Gets(new PlayerMessage.CompositeRoleReq_1101 { RoleId = 12 }));

        // 4 own fragments and 16 general ones; 400 gold, and 6 jewels for the other 600.
        await Do(player => player.Record.Jewel = 10);
        // Without consent to pay jewels the missing gold is a reason to refuse, and the refusal
        // must take nothing, or the next request could not succeed.
        Assert.False(await client.Gets(new PlayerMessage.RoleUpStarReq_1102 { RoleId = 12 }));
        Assert.True(await client.Gets(new PlayerMessage.RoleUpStarReq_1102 { RoleId = 12, IsCostJewel = true }));
        Assert.Equal((2, 0, 14, 0, 4), await Do(player => (player.State<HeldRoles>().Find(role => role.Id == 12)!.Star,
            player.State<HeldItems>().CountOf(Fragment), player.State<HeldItems>().CountOf(General),
            player.Record.Money, player.Record.Jewel)));
        // The table has no row after the second star.
        Assert.False(await client.Gets(new PlayerMessage.RoleUpStarReq_1102 { RoleId = 12, IsCostJewel = true }));
    }

    [Fact]
    public async Task A_story_is_rewarded_once_all_of_it_are_here()
    {
        var reward = new PlayerMessage.GetRoleCollGiftReq_1561 { ReqType = 1, Id = 1 };
        // The group asks for companions 1 and 12, and only 1 is here from the start.
        Assert.Equal(NotReached, await client.Refusal(reward));
        await Do(player => server.Hall.Ledger.Give(player, Reward.Role(12)));
        // The tuple is evaluated from left to right, so the reward is taken first and the second
        // request meets the refusal.
        Assert.Equal((true, AlreadyTaken), (await client.Gets(reward), await client.Refusal(reward)));
    }

    [Fact]
    public async Task A_road_of_honour_leads_on_from_the_level_that_was_paid_for()
    {
        // Exactly enough for level 2 at 20 and level 3 at 30. The repeated request for level 2
        // must cost nothing, or the last step could not be paid.
        await Do(player => player.Record.Money = 50);
        foreach (var (level, isNext) in new[] { (2, true), (2, false), (3, true) })
            Assert.Equal(isNext, await client.Gets(new PlayerMessage.UnlockRoleHonorReq_1110 { Honor = 60, Level = level }));
        Assert.Equal(0, await Do(player => player.Record.Money));
    }

    [Fact]
    public async Task Whoever_is_on_trial_stays_for_general_fragments_too()
    {
        await Do(player =>
        {
            // The 4 own fragments are used first and 6 general ones fill up the 10, which leaves
            // 24. A companion on trial counts as present here, unlike one who is missing
            // altogether.
            server.Hall.Ledger.Give(player, Reward.Item(Fragment, 4), Reward.Item(General, 30));
            player.State<HeldRoles>().Add(new() { Id = 12, EndTime = server.Hall.Now + 3_600_000 });
        });
        Assert.True(await client.Gets(new PlayerMessage.CompositeRoleReq_1101 { RoleId = 12 }));
        // No end time means that the companion now stays for good.
        Assert.Equal((null, 0, 24), await Do(player => (player.State<HeldRoles>().Find(role => role.Id == 12)!.EndTime,
            player.State<HeldItems>().CountOf(Fragment), player.State<HeldItems>().CountOf(General))));
    }

    [Fact]
    public async Task A_card_eats_only_what_it_needs_and_leaves_a_companion_whose_trial_is_over()
    {
        await Do(player =>
        {
            // The four cards get the ids 1 to 4, which the requests below rely on. Each of the
            // three tins is worth 50.
            server.Hall.Ledger.Give(player, new Reward(6, 301, 4), Reward.Item(10201, 3));
            player.State<HeldRoles>().Add(new() { Id = 12, EndTime = server.Hall.Now + 3_600_000 });
        });
        Assert.True(await client.Gets(new SkillMessage.MosaicSkillCardReq_2002 { RoleId = 12, GroovesType = 1, SkillCardId = 1 }));
        // Card 1 is worn by companion 12 and cannot be worn by another at the same time.
        Assert.False(await client.Gets(new SkillMessage.MosaicSkillCardReq_2002 { RoleId = 1, GroovesType = 1, SkillCardId = 1 }));
        // Card 2 may eat neither card 1, which is being worn, nor itself.
        foreach (var wornOrItself in (int[])[1, 2])
        {
            var upgrade = new SkillMessage.UpgradeSkillCardReq_2004 { SkillCardId = 2, RemoveSkillCardId = { wornOrItself } };
            Assert.False(await client.Gets(upgrade));
        }

        // 130 to the top: three cards at 30, and one tin of tea at 50.
        Assert.True(await client.Gets(new SkillMessage.UpgradeSkillCardReq_2004 { SkillCardId = 1, RemoveSkillCardId = { 2 } }));
        // Card 2 has already given 30. Card 3 is named twice but counts once, so cards 3 and 4
        // bring the sum to 90, and one tin makes it 140, enough for the 130.
        var answer = await client.Ask<SkillMessage.UpgradeSkillCardResp_2004>(new SkillMessage.UpgradeSkillCardReq_2004
        {
            RoleId = 12, GroovesType = 1, SkillCardId = 1, RemoveSkillCardId = { 3, 3, 4 }, RemoveItemId = { 10201, 10201, 10201 },
        });
        // The answer lists only what was really eaten: each card once, and one tin of the three
        // offered.
        Assert.Equal(new SkillMessage.UpgradeSkillCardResp_2004
        {
            MsgSkillCard = new() { Id = 1, TemplateId = 301, Lv = 3 }, RemoveSkillCardId = { 3, 4 }, RemoveItemId = { 10201 },
        }, answer);
        Assert.Equal(2, await Do(player => player.State<HeldItems>().CountOf(10201)));

        // An end time equal to the present already counts as over. The companion can no longer be
        // used, and card 1 becomes free for companion 1.
        await Do(player => player.State<HeldRoles>().Find(role => role.Id == 12)!.EndTime = server.Hall.Now);
        Assert.False(await client.Gets(new PlayerMessage.UseRoleReq_1005 { RoleId = 12 }));
        Assert.True(await client.Gets(new SkillMessage.MosaicSkillCardReq_2002 { RoleId = 1, GroovesType = 1, SkillCardId = 1 }));
    }

    [Fact]
    public async Task Who_comes_back_after_a_trial_sits_down_as_themselves()
    {
        await Do(player =>
        {
            // The trial is over, but the record still shows companion 12 and their picture, as it
            // would after a longer absence.
            player.State<HeldRoles>().Add(new() { Id = 12, EndTime = server.Hall.Now });
            player.Record.CreateRoleId = 1;
            player.Record.MsgRole = new() { Id = 12 };
            player.Record.Ioc = "12";
        });
        var record = await client.LogIn("阿明");
        // The login must put back the companion the player began with, in the record as well as in
        // the picture.
        Assert.Equal((1, "1"), (record.MsgRole.Id, record.Ioc));
    }

    [Fact]
    public async Task Others_see_the_cards_of_which_the_record_keeps_the_numbers()
    {
        var id = await Do(player =>
        {
            server.Hall.Ledger.Give(player, new Reward(6, 301, 1));
            player.Record.MsgRole = new() { Id = 1 };
            return player.Id;
        });
        await client.Ask<SkillMessage.MosaicSkillCardResp_2002>(
            new SkillMessage.MosaicSkillCardReq_2002 { RoleId = 1, GroovesType = 1, SkillCardId = 1 });

        var seen = (await client.Ask<PlayerMessage.GetOhterPlayerInfoResp_1010>(
            new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = id })).MsgOhterPlayer;

        // Others can see the companion in two places of the answer, and the card has to be filled
        // in for both.
        foreach (var carried in new[] { seen.MsgRole.MsgSkillCardGrooves, seen.Roles.Single().MsgSkillCardGrooves })
            Assert.Equal((301, 1), (carried.Single().Skill.TemplateId, carried.Single().Skill.Lv));
        // The details belong to the answer alone. The stored record must still hold no more than
        // the reference to the card.
        Assert.Null(await Do(player => player.Record.MsgRole.MsgSkillCardGrooves.Single().Skill));
    }

    /// <summary>
    /// Runs the action through the hall and waits for it, rather than touching the player from the
    /// test itself. The account must have logged in before, as the lookup takes for granted that it
    /// is found.
    /// </summary>
    Task Do(Action<Player> action) => server.Hall.Ask(() => action(server.Hall.Accounts.FindByAccount("阿明")!));

    Task<T> Do<T>(Func<Player, T> action) => server.Hall.Ask(() => action(server.Hall.Accounts.FindByAccount("阿明")!));
}
