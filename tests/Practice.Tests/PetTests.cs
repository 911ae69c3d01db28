/*
 * Tests the pets from calling and hatching to teaching, composing, releasing and brewing.
 * InitializeAsync writes tables with three kinds of pet and round prices, opens a server and
 * empties the new player's purse, so that each test knows what is held. Tests set up pets and
 * things in the hall through Do, send the request as a client, and then check the answer as well
 * as what is left. Close and Open restart the server on the same folder, which some tests use to
 * show what is kept. Time is moved by the stepped clock.
 */
using Game.Data;
using Practice.Accounts;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class PetTests : IAsyncLifetime
{
    const int Flute = 10410, Fish = 10610, Potion = 10611, SpeckledEgg = 10601;
    /// <summary>
    /// The kinds have qualities 2, 3 and 5, so each quality here stands for one kind. A pet's kind
    /// therefore tells its quality.
    /// </summary>
    const int Dog = 2, Cat = 1, Spirit = 13;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(new(2026, 3, 2, 21, 0, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        TableFile.Write(folder, new ItemData { id = Flute }, new ItemData { id = Fish }, new ItemData { id = Potion },
            new ItemData { id = 10601 }, new ItemData { id = 10602 }, new ItemData { id = 10603 });
        // Four nests, numbered 0 to 3. A call costs a flute, or 100 jewels for one and 900 for
        // ten; for gold it is 10,000 each, with one free call a day.
        TableFile.Write(folder, new PetSettingData
        {
            petEggMaxNum = 4, petLevelCostItem = Fish,
            petRecruitCost = "[100,900]", petRecruitFree = 1, petRecruitItemId = Flute, petRecruitCostMoney = 10_000,
        });
        TableFile.Write(folder, Kind(Dog, 2), Kind(Cat, 3), Kind(Spirit, 5));
        // Eggs take 60 minutes, and three grown pets make a composition. The egg named by eggItem
        // is 10603 for each quality, while item names the egg of the row's own quality.
        TableFile.Write(folder, [.. new[] { 1, 2, 3, 5 }.Select(quality => new PetQualityData
        {
            quality = quality, maxLv = 3, num = 3, time = 60,
            items = $$"""[{"type":4,"id":{{Potion}},"num":2}]""",
            item = $$"""[{"type":4,"id":1060{{quality}},"num":1}]""",
            eggItem = """[{"type":4,"id":10603,"num":1}]""",
            releaseCost = """[{"type":1,"id":1,"num":200}]""",
        })]);
        // Attributes grow by 7 percent with each level above the first, so level 1 adds nothing.
        TableFile.Write(folder, [.. from quality in new[] { 2, 3, 5 } from level in Enumerable.Range(1, 3) select new PetLevelData
        {
            quality = quality, level = level, attributeAddition = 7 * (level - 1),
            money = 500, petCoin = 300, exp = 300, dismissItems = """[{"type":19,"id":19,"num":70}]""",
        }]);
        // The weights add up to 10,000, which makes them 90, 9 and 1 percent.
        TableFile.Write(folder, new PetRecruitData
        {
            dropPools = """
                [{"type":23,"id":2,"num":1,"weight":9000},{"type":23,"id":1,"num":1,"weight":900},{"type":23,"id":13,"num":1,"weight":100}]
                """,
        });
        TableFile.Write(folder, new RoomRuleData { type = 1 });
        TableFile.Write(folder, new RoleFurnitureData { id = 102, isValid = 1, type = 1 });
        TableFile.Write(folder, new PetRebornData { quality = 2, num = 5, itemId = Potion, money = 1000 });
        await Open();
        await Do(player =>
        {
            // Whatever a new account starts with is removed, so that the amounts a test gives are
            // all there is.
            player.Record.Money = 0;
            player.Record.Jewel = 0;
            player.Record.PetCoin = 0;
        });

        static PetData Kind(int id, int quality) =>
            new() { id = id, quality = quality, atk = "[50,80]", agile = "[50,60]", intelligence = "[70,70]" };
    }

    async Task Open()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = folder, ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
    }

    async Task Close()
    {
        // The client leaves before its server. The folder stays, so Open finds the player's state
        // again.
        await client.DisposeAsync();
        await server.DisposeAsync();
    }

    public async ValueTask DisposeAsync()
    {
        await Close();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Levels take 300 each, the third is the last.</summary>
    [Theory]
    [InlineData(1, 100, 100, 1, 200, 0)]
    [InlineData(1, 200, 100, 2, 0, 0)]
    [InlineData(1, 250, 400, 3, 0, 50)]
    [InlineData(2, 299, 300, 3, 0, 299)]
    [InlineData(3, 0, 300, 3, 0, 300)]
    public void A_pet_learns_from_beads_until_it_is_grown(int level, long exp, long earned, int newLevel, long newExp, long left)
    {
        // Row three has 250 and earns 400: 50 complete level 1, 300 complete level 2, and 50 come
        // back because level 3 is the last.
        var pet = new HeldPet { Kind = Cat, Level = level, Exp = exp };
        // The tuple is evaluated from left to right, so Teach has changed the pet before its level
        // and experience are read. Moving Teach to the end would compare the old values.
        Assert.Equal((left, newLevel, newExp), (server.Hall.PetBook.Teach(pet, earned), pet.Level, pet.Exp));
    }

    /// <summary>
    /// Ten calls take ten flutes or the full 900 jewels: with 9 flutes no flute is used, and 899
    /// jewels are refused. Calls for gold may make up what is missing with jewels at 100 gold each.
    /// So 9000 gold need 10 jewels more, and 90,000 for ten calls need 100, one more than the 99 in
    /// the last row. A row with null expects a refusal that takes nothing.
    /// </summary>
    [Theory]
    // Flutes, jewels and gold before; what a call takes of them.
    [InlineData(PetCall.One, "1 100 0", "1 0 0")]
    [InlineData(PetCall.One, "0 100 0", "0 100 0")]
    [InlineData(PetCall.Ten, "10 900 0", "10 0 0")]
    [InlineData(PetCall.Ten, "9 900 0", "0 900 0")]
    [InlineData(PetCall.Ten, "9 899 0", null)]
    [InlineData(PetCall.OneForGold, "0 100 9000", "0 10 9000")]
    [InlineData(PetCall.TenForGold, "0 0 100000", "0 0 100000")]
    [InlineData(PetCall.TenForGold, "0 99 90000", null)]
    public async Task A_call_takes_what_its_button_shows(PetCall call, string before, string? paid)
    {
        var held = Numbers(before);
        await Do(player =>
        {
            // Marks the one free call of the day as used; otherwise the single call for gold would
            // cost nothing.
            Practice.Companions.DrawsOfDay.Of(player, server.Hall).Free[0] = 1;
            Give(player, Reward.Item(Flute, held[0]), Reward.Jewels(held[1]), Reward.Gold(held[2]));
        });

        await client.Send(new PetMessage.PetGetReq_8109 { ReqType = (int)call, IsCostJewel = true });

        if (paid == null)
        {
            await client.Next<ClientMessage.ErrorResp_2>();
        }
        else
        {
            // The pets come first: the reveal belongs to a call that is still under way.
            Assert.Equal(PetPrice.CountOf(call), (await client.Next<PetMessage.AddPetResp_8103>()).MsgPet.Count);
            Assert.Equal((int)call, (await client.Next<PetMessage.PetGetResp_8109>()).ReqType);
        }
        var left = await Do(player => new[] { player.State<HeldItems>().CountOf(Flute), player.Record.Jewel, player.Record.Money });
        // The difference between before and after is compared, so a refused call must show zero
        // for flutes, jewels and gold alike.
        Assert.Equal(Numbers(paid ?? "0 0 0"), held.Zip(left, (had, has) => had - (int)has));
    }

    [Fact]
    public async Task The_free_call_is_back_at_midnight_and_pets_come_as_often_as_the_scrolls_say()
    {
        // The purse is empty, so this first call works because it is free, and the second is
        // refused for lack of gold.
        await Call(PetCall.OneForGold);
        Assert.Equal(TooLittleGold, await client.Refusal(new PetMessage.PetGetReq_8109 { ReqType = (int)PetCall.OneForGold }));
        clock.Now += TimeSpan.FromDays(1);
        // Looking reports the uses without adding one: 0 on the new day, then 1 after the call.
        Assert.Equal(0, (await Call(PetCall.Look)).UseFreeTimes);
        Assert.Equal(1, (await Call(PetCall.OneForGold)).UseFreeTimes);

        // With 100,000 draws the shares scatter by about 0.1 of a percent point or less. The
        // allowed 0.5 and 0.2 are therefore wide enough for chance, yet would show a wrong weight.
        const int Draws = 100_000;
        var counts = await Do(_ => Enumerable.Range(0, Draws)
            .Select(_ => server.Hall.Random.Pick(server.Hall.PetBook.Pool).Id)
            .CountBy(id => id).ToDictionary());
        Assert.Equal(90, counts[Dog] / (Draws / 100.0), .5);
        Assert.Equal(9, counts[Cat] / (Draws / 100.0), .5);
        Assert.Equal(1, counts[Spirit] / (Draws / 100.0), .2);
    }

    /// <summary>
    /// The fish takes the place of the gold, not of the beads, and without a fish the request is
    /// refused even if the gold is there. Missing gold may be paid with jewels, as 100 gold for 1
    /// jewel in the fifth row. Missing beads may not: 299 are refused despite 9 jewels.
    /// </summary>
    [Theory]
    // Experience, and beads, gold, fish and jewels before; what the level takes. 120 learned make it cheaper by as many beads and 12 gold.
    [InlineData(0, false, "300 500 0 0", "300 500 0 0")]
    [InlineData(120, false, "180 488 1 0", "180 488 0 0")]
    [InlineData(120, true, "180 488 1 0", "180 0 1 0")]
    [InlineData(0, true, "300 500 0 0", null)]
    [InlineData(0, false, "300 400 0 1", "300 400 0 1")]
    [InlineData(0, false, "299 500 0 9", null)]
    public async Task A_level_takes_beads_and_gold_or_a_fish(int exp, bool withFish, string before, string? paid)
    {
        var held = Numbers(before);
        var id = await Do(player =>
        {
            Give(player, Reward.Jade(held[0]), Reward.Gold(held[1]), Reward.Item(Fish, held[2]), Reward.Jewels(held[3]));
            var dog = Add(player, Dog, 1);
            dog.Exp = exp;
            return dog.Id;
        });

        await client.Send(new PetMessage.PetUpLevelReq_8102 { Id = id, IsCostItem = withFish, IsCostJewel = true });

        if (paid == null)
        {
            await client.Next<ClientMessage.ErrorResp_2>();
        }
        else
        {
            var pet = (await client.Next<PetMessage.PetUpLevelResp_8102>()).MsgPet;
            // The level starts again at 0 experience. Level 2 adds 7 percent in whole numbers, so
            // 70 would become 74.
            Assert.Equal((2, 0, pet.InitIntelligence * 107 / 100), (pet.Level, pet.Exp, pet.Intelligence));
        }
        var left = await Do(player =>
            new[] { player.Record.PetCoin, player.Record.Money, player.State<HeldItems>().CountOf(Fish), player.Record.Jewel });
        Assert.Equal(Numbers(paid ?? "0 0 0 0"), held.Zip(left, (had, has) => had - (int)has));
    }

    /// <summary>
    /// Minutes begun count in full: one for each jewel up to 30, then two for a jewel. An hour
    /// costs 30 + 15 = 45 and twelve hours 30 + 345 = 375. One millisecond past half an hour
    /// already makes it 31.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(60_000, 1)]
    [InlineData(30 * 60_000, 30)]
    [InlineData(30 * 60_000 + 1, 31)]
    [InlineData(60 * 60_000, 45)]
    [InlineData(12 * 60 * 60_000, 375)]
    public void Hurry_costs_half_after_half_an_hour(int leftTime, int jewels) => Assert.Equal(jewels, PetPrice.OfHurry(leftTime));

    [Fact]
    public async Task An_egg_ripens_by_the_clock_of_the_house_and_holds_a_pet_of_its_quality()
    {
        await Do(player => Give(player, Reward.Item(10603), Reward.Item(SpeckledEgg), Reward.Jewels(45)));
        // Nest 4 lies just beyond the last one, and a fish is no egg.
        Assert.Equal(NotUsable, await client.Refusal(Egg(EggTask.Lay, nest: 4, 10603)));
        Assert.Equal(NotUsable, await client.Refusal(Egg(EggTask.Lay, nest: 0, Fish)));
        Assert.Equal(3_600_000, Assert.Single((await Ask(EggTask.Lay, 0, 10603)).Eggs).LeftTime);
        // The nest is taken by now, and the player's only egg of this kind lies in it.
        Assert.Equal(NotUsable, await client.Refusal(Egg(EggTask.Lay, nest: 0, 10603)));
        await Ask(EggTask.Lay, 3, SpeckledEgg);
        Assert.Equal(NotReached, await client.Refusal(Egg(EggTask.Break, 0)));

        // Hurrying a full hour costs exactly the 45 jewels given above, so nothing is left for the
        // other egg. Its time has not moved, because the clock stands still.
        await Ask(EggTask.Hurry, 3);
        Assert.Equal([3_600_000, 0], (await Ask(EggTask.Look, 0)).Eggs.Select(egg => egg.LeftTime));
        Assert.Equal(TooFewJewels, await client.Refusal(Egg(EggTask.Hurry, 0)));

        // The egg ripens while the house is closed, too.
        await Close();
        clock.Now += TimeSpan.FromHours(1);
        await Open();

        await client.Send(Egg(EggTask.Break, 0));
        Assert.Equal(Cat, Assert.Single((await client.Next<PetMessage.AddPetResp_8103>()).MsgPet).TId);
        // The answer to breaking an egg lists no eggs, although nest 3 is still full.
        Assert.Empty((await client.Next<PetMessage.PetComposeResp_8105>()).Eggs);
        Assert.Equal(NotOwned, await client.Refusal(Egg(EggTask.Break, 0)));

        var pets = await client.Ask<PetMessage.GetPetListResp_8101>(new PetMessage.GetPetListReq_8101());
        // The pets are listed before and after another restart, and the whole messages must be
        // equal, which covers ids and attributes along with the kinds.
        await Close();
        await Open();
        Assert.Equal(pets, await client.Ask<PetMessage.GetPetListResp_8101>(new PetMessage.GetPetListReq_8101()));
        Assert.Equal([Cat], (await client.Ask<PetMessage.PetCollectResp_8108>(new PetMessage.PetCollectReq_8108())).Ids);
        await client.Send(Egg(EggTask.Break, 3));
        // No kind has the quality 1 of the speckled egg, so it holds a dog or a cat here, but not
        // the spirit.
        Assert.True(Assert.Single((await client.Next<PetMessage.AddPetResp_8103>()).MsgPet).TId is Dog or Cat);
    }

    /// <summary>The house plays for the player.</summary>
    [Fact]
    public async Task Beads_of_a_game_that_a_grown_pet_cannot_use_go_to_the_purse()
    {
        // Level 3 is the last, so the dog that comes along can learn nothing and the beads must go
        // to the purse, which started at 0.
        await Do(player => player.Record.PetFightId = Add(player, Dog, 3).Id);
        await client.Ask<PlayerMessage.StartMatchingResp_1002>(new PlayerMessage.StartMatchingReq_1002 { PlayType = 1 });
        await client.Send(new GameEngineMessage.EngineIntoGameReq_100002());
        // Entering the game is sent without waiting for an answer. Looking at the calls has an
        // answer to wait for, so the clock moves on after the request before it was handled. The
        // same is done after the next command.
        await Call(PetCall.Look);
        await clock.Pass(TimeSpan.FromSeconds(5), server.Hall);
        await client.Send(new GameEngineMessage.EngineRoomOperateReq_100004 { Command = 1 });
        await Call(PetCall.Look);
        // Half an hour is meant to outlast the whole game; the count of 1 shows that it was played
        // to its end.
        await clock.Pass(TimeSpan.FromMinutes(30), server.Hall);
        Assert.Equal((1, true), await Do(player => (player.Record.SumJuNum, player.Record.PetCoin is 100 or 300)));
    }

    [Fact]
    public async Task Only_grown_pets_of_one_quality_are_composed_and_never_the_one_that_comes_along()
    {
        var (young, cat, dogs) = await Do(player =>
            (Add(player, Dog, 2).Id, Add(player, Cat, 3).Id, Enumerable.Range(0, 4).Select(_ => Add(player, Dog, 3).Id).ToArray()));
        await client.Ask<PetMessage.PetFightResp_8107>(new PetMessage.PetFightReq_8107 { Id = dogs[3] });

        // One rule is broken at a time: two pets are too few, the same id twice counts once, the
        // young dog is not grown and the cat has another quality. The last refusal has three
        // fitting dogs, but one of them comes along.
        Assert.Equal(TooFewPets, await client.Refusal(Compose(dogs[0], dogs[1])));
        Assert.Equal(TooFewPets, await client.Refusal(Compose(dogs[0], dogs[1], dogs[1])));
        Assert.Equal(TooFewPets, await client.Refusal(Compose(dogs[0], dogs[1], young)));
        Assert.Equal(TooFewPets, await client.Refusal(Compose(dogs[0], dogs[1], cat)));
        Assert.Equal(PetTakenAlong, await client.Refusal(Compose(dogs[0], dogs[1], dogs[3])));
        await client.Ask<PetMessage.PetComposeResp_8105>(Compose(dogs[..3]));

        // The young dog, the cat and the dog that comes along are left. The three dogs of quality
        // 2 became one egg 10603 and two potions.
        Assert.Equal((3, 1, 2), await Do(player =>
            (player.State<HeldPets>().All.Count, player.State<HeldItems>().CountOf(10603), player.State<HeldItems>().CountOf(Potion))));

        static PetMessage.PetComposeReq_8105 Compose(params long[] ids) => new() { ReqType = (int)EggTask.Compose, Id = { ids } };
    }

    [Fact]
    public async Task Pets_go_free_but_for_the_last_one_and_the_one_that_comes_along()
    {
        var dogs = await Do(player => Enumerable.Range(0, 3).Select(_ => Add(player, Dog, 1).Id).ToArray());
        // One id that is not the player's stops the whole release, and so does a list that would
        // leave no pet. The third refusal is for the 200 gold that each release costs.
        Assert.Equal(NotOwned, await client.Refusal(Release(dogs[0], 99)));
        Assert.Equal(TooFewPets, await client.Refusal(Release(dogs)));
        Assert.Equal(TooLittleGold, await client.Refusal(Release(dogs[0])));
        Assert.Equal(NotOwned, await client.Refusal(new PetMessage.PetFightReq_8107 { Id = 99 }));
        await client.Ask<PetMessage.PetFightResp_8107>(new PetMessage.PetFightReq_8107 { Id = dogs[2] });
        Assert.Equal(PetTakenAlong, await client.Refusal(Release(dogs[2])));
        await Do(player => Give(player, Reward.Gold(500)));

        // The id given twice counts once: two dogs bring 2 × 70 = 140 beads and cost 2 × 200 gold,
        // leaving 100 of 500.
        var answer = await client.Ask<PetMessage.PetReleaseResp_8104>(Release(dogs[0], dogs[1], dogs[1]));

        Assert.Equal((19, 140), (answer.MsgDropInfo.Single().Type, answer.MsgDropInfo.Single().Num));
        Assert.Equal((100, 140, dogs[2], Dog),
            await Do(player => (player.Record.Money, player.Record.PetCoin, player.Record.PetFightId, player.Record.PetFightTId)));
        // The collection names kinds, so the dog is there once, whatever the number of dogs.
        Assert.Equal([Dog], (await client.Ask<PetMessage.PetCollectResp_8108>(new PetMessage.PetCollectReq_8108())).Ids);
        var left = await client.Ask<PetMessage.GetPetListResp_8101>(new PetMessage.GetPetListReq_8101());
        Assert.Equal(dogs[2], Assert.Single(left.MsgPets).Id);
        // Sending Nobody leaves the pet at home and clears both the pet's id and its kind.
        await client.Ask<PetMessage.PetFightResp_8107>(new PetMessage.PetFightReq_8107 { Id = PetAlong.Nobody });
        Assert.Equal((0, 0), await Do(player => (player.Record.PetFightId, player.Record.PetFightTId)));

        static PetMessage.PetReleaseReq_8104 Release(params long[] ids) => new() { Id = { ids } };
    }

    [Fact]
    public async Task A_brew_takes_gold_and_potions_whatever_comes_of_it()
    {
        Assert.Equal(ItemMissing, await client.Refusal(new PetMessage.PetRebornReq_8106 { Id = 2, Num = 6 }));
        // Enough for exactly 200 brews of 5 potions and 1000 gold. Both must end at 0, so a brew
        // that fails costs as much as one that succeeds.
        await Do(player => Give(player, Reward.Item(Potion, 1000), Reward.Gold(200_000)));
        var eggs = 0;
        for (var brew = 0; brew < 200; brew++)
            eggs += (await client.Ask<PetMessage.PetRebornResp_8106>(new PetMessage.PetRebornReq_8106 { Id = 2, Num = 5 })).Suc ? 1 : 0;

        // At an even chance 200 brews give about 100 eggs with a standard deviation near 7, so the
        // bounds leave more than four deviations on either side.
        Assert.InRange(eggs, 70, 130);
        Assert.Equal((0, 0, eggs),
            await Do(player => (player.State<HeldItems>().CountOf(Potion), player.Record.Money, player.State<HeldItems>().CountOf(10602))));
    }

    /// <summary>
    /// Spending jewels is not allowed here, so a call that is neither free nor covered by flutes or
    /// gold gets a refusal instead of this answer.
    /// </summary>
    Task<PetMessage.PetGetResp_8109> Call(PetCall call) =>
        client.Ask<PetMessage.PetGetResp_8109>(new PetMessage.PetGetReq_8109 { ReqType = (int)call });

    Task<PetMessage.PetComposeResp_8105> Ask(EggTask task, int nest, int item = 0) =>
        client.Ask<PetMessage.PetComposeResp_8105>(Egg(task, nest, item));

    static PetMessage.PetComposeReq_8105 Egg(EggTask task, int nest, int item = 0) =>
        new() { ReqType = (int)task, EggId = nest, ItemId = item };

    /// <summary>
    /// Bears a pet of the wanted level and returns it as held, so that its id can be used in
    /// requests. It changes the player's state and draws from the hall's random numbers, so call it
    /// within Do.
    /// </summary>
    HeldPet Add(Player player, int kind, int level) =>
        player.State<HeldPets>().Add(server.Hall.PetBook.Bear(kind, level, server.Hall.Random));

    void Give(Player player, params Reward[] things) => server.Hall.Ledger.Give(player, things);

    static int[] Numbers(string text) => [.. text.Split(' ').Select(number => int.Parse(number))];

    Task Do(Action<Player> action) => server.Hall.Ask(() => action(server.Hall.Accounts.FindByAccount("阿明")!));

    Task<T> Do<T>(Func<Player, T> action) => server.Hall.Ask(() => action(server.Hall.Accounts.FindByAccount("阿明")!));
}
