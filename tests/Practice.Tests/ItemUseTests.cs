/*
 * Checks over a real client connection what using items does: refusals, boxes with fixed, random
 * or chosen contents, keys, experience books and the change of figure. InitializeAsync writes a
 * small account file and tables whose numbers the expected values come from, then starts the
 * server and logs in. Use and Choose build the requests, while Record looks at or changes the
 * account inside the hall, with Held counting items there.
 */
using Game.Data;
using Practice.Accounts;
using static Game.Data.Gender;
using static Game.Data.Texts;

namespace Practice.Tests;

public sealed class ItemUseTests : IAsyncLifetime
{
    const int Sack = 10301, Parcel = 10311, Capsule = 10321;
    const int Key = 10501, LateKey = 10503, Book = 10101, Fan = 10009, Ticket = 10401, Invitation = 10324;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SetClock clock = new();
    PracticeServer server = null!;
    TestClient client = null!;
    string id = "";

    public async ValueTask InitializeAsync()
    {
        // The account starts with 1000 money; an item without a number counts as one piece, as
        // with the two keys.
        File.WriteAllText($"{folder}/accounts.tsv",
            $"陳伯\t1\t1000\t{Sack}x200000 {Parcel}x2 {Capsule}x2 {Key} {LateKey} {Book}x9 {Fan} {Ticket} {Invitation} 11001x4\n");
        TableFile.Write(folder, new PlayerCommongData { hotLanguageMaxNum = 3 });
        TableFile.Write(folder, Phrase(11, Man, 1), Phrase(16, Man, 1, price: 5000), Phrase(111, Woman, 11));
        // Whoever already has figure 11 gets 1200 in exchange for a 7-day invitation; the key 7
        // matches the "day":7 in the invitation's script.
        TableFile.Write(folder,
            new RoleData { id = 11, isValid = 1, jewelExchange = "{7:1200,-1:3000}" },
            new RoleData { id = 12, isValid = 1 });
        // Level 1 takes 20 experience and level 2, the highest, takes 50, so there is room for 70
        // in all.
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 20 }, new PlayerLvData { lv = 2, exp = 50, rewardMoney = 300 });
        // With weights of 75 and 25, a bag that draws one of the two gives gold three times in
        // four.
        const string Gold = """{"type":1,"id":1,"num":100,"weight":75}""", Jade = """{"type":19,"id":19,"num":5,"weight":25}""";
        TableFile.Write(folder,
            Thing(Sack, ItemFunction.Lucky, $$"""{"gift":[{{Gold}},{{Jade}}]}"""),
            Thing(Parcel, ItemFunction.Full, $$"""{"gift":[{{Gold}},{{Jade}}]}"""),
            Thing(Capsule, ItemFunction.Choice, $$"""{"gift":[{{Gold}},{{Jade}}]}"""),
            Thing(Key, ItemFunction.FromLevel, $$"""{"needNum":10,"gift":[{{Gold}}]}"""),
            Thing(LateKey, ItemFunction.FromDay, $$"""{"needNum":7,"gift":[{{Gold}}]}"""),
            Thing(Book, ItemFunction.Experience, """{"exp":10}"""), Thing(Fan, ItemFunction.OtherFigure, ""),
            Thing(Invitation, ItemFunction.Choice, """{"gift":[{"type":5,"id":11,"num":1,"day":7},{"type":5,"id":12,"num":1,"day":7}]}"""),
            new ItemData { id = Ticket }, new ItemData { id = 11001 }, new ItemData { id = 11002 });
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        client = await TestClient.Connect(server);
        id = (await client.LogIn("陳伯")).Id;

        static HotLanguageData Phrase(int id, int figure, int voice, int price = 0) =>
            new() { id = id, roleId = figure, voiceType = voice, unlockMoney = price };

        static ItemData Thing(int id, int funType, string script) => new() { id = id, funType = funType, canUse = 1, funScript = script };
    }

    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task Only_what_is_held_and_usable_now_is_used()
    {
        // In turn: more than the two held, none, a negative number, an unknown item, one without a
        // use, a box that needs a choice, a key for level 10, a key for the seventh day, and two
        // kinds in one request.
        foreach (var (things, refusal) in new[]
        {
            ($"{Parcel}x3", ItemMissing), ($"{Parcel}x0", ItemMissing), ($"{Parcel}x-1", ItemMissing), ("77x1", ItemMissing),
            ($"{Ticket}x1", NotUsable), ($"{Capsule}x1", NotUsable), ($"{Key}x1", LevelTooLow), ($"{LateKey}x1", NotReached),
            ($"{Parcel}x1 {Sack}x1", NotUsable),
        })
        {
            // The request is compared along with the refusal so that a failure shows which case it
            // was.
            Assert.Equal((things, refusal), (things, await client.RefusalAtOnce(Use(things))));
        }
        // The capsule offers only 1 and 19, so 4 is refused; the parcel does contain 1 but leaves
        // no choice.
        Assert.Equal(NotUsable, await client.RefusalAtOnce(Choose(Capsule, 1, thing: 4)));
        Assert.Equal(NotUsable, await client.RefusalAtOnce(Choose(Parcel, 1, thing: 1)));
    }

    [Fact]
    public async Task The_last_pieces_are_used_once_and_the_answer_names_what_came()
    {
        // Both requests go out before any answer is read. The first takes the two parcels held, so
        // the second finds none.
        await client.Send(Use($"{Parcel}x2"));
        await client.Send(Use($"{Parcel}x2"));
        var answer = await client.Next<ItemMessage.UseItemResp_4402>();
        Assert.Equal([(1, 200), (19, 10)], answer.AddItemData.Select(thing => (thing.ItemId, thing.ItemNum)));
        Assert.Equal(ItemMissing, (await client.Receive<ClientMessage.ErrorResp_2>()).Info.Id);

        var chosen = await client.Ask<ItemMessage.UseChoiseItemResp_4404>(Choose(Capsule, 2, thing: 19));
        Assert.Equal((19, 10), (chosen.AddItemData.ItemId, chosen.AddItemData.ItemNum));
        // Money is 1000 + 2 × 100 = 1200; pet coins are 10 from the parcels and 10 from the
        // capsules.
        Assert.Equal((1200, 20, 0), await Record(record => (record.Money, record.PetCoin, Held(Capsule))));
    }

    [Fact]
    public async Task Whoever_lives_here_is_invited_only_if_all_others_do_too()
    {
        var invitation = new ItemMessage.UseChoiseItemReq_4404 { MsgItemData = new() { ItemId = Invitation, ItemNum = 1 }, ItemId = 11 };
        await Record(_ => server.Hall.Ledger.Give(server.Hall.Accounts.Find(id)!, Reward.Role(11)));
        // Figure 12 is still missing, so choosing 11 again is refused and the invitation is not
        // used up.
        Assert.Equal((OwnedAlready, 1), (await client.Refusal(invitation), await Record(_ => Held(Invitation))));
        await Record(_ => server.Hall.Ledger.Give(server.Hall.Accounts.Find(id)!, Reward.Role(12)));
        // With both figures owned the same choice is accepted and yields the exchange value of
        // 1200.
        Assert.Equal(1200, (await client.Ask<ItemMessage.UseChoiseItemResp_4404>(invitation)).AddItemData.ItemNum);
    }

    [Fact]
    public async Task A_key_opens_a_week_after_the_first_of_its_kind_has_come()
    {
        // The first key is there from the start and the second comes on day 4. On day 7 both open,
        // although the second is only three days old, because the wait runs from the first.
        clock.Now += TimeSpan.FromDays(4);
        await Record(_ => server.Hall.Ledger.Give(server.Hall.Accounts.Find(id)!, Reward.Item(LateKey)));
        clock.Now += TimeSpan.FromDays(3);
        Assert.True(await client.Gets(Use($"{LateKey}x2")));
    }

    [Fact]
    public async Task A_hundred_thousand_bags_follow_the_chances_on_show()
    {
        var used = await client.Ask<ItemMessage.UseItemResp_4402>(Use($"{Sack}x100000"));
        // ToDictionary throws on a repeated id, so this also requires the answer to add up equal
        // things into one entry.
        var given = used.AddItemData.ToDictionary(thing => thing.ItemId, thing => thing.ItemNum);
        // Dividing by 100 per win turns gold into a number of bags. About 75,000 are expected with
        // a standard deviation near 137, so a margin of 1,000 does not fail by chance.
        Assert.InRange(given[1] / 100, 74_000, 76_000);
        // Gold bags and jade bags together must make up all the bags used.
        Assert.Equal(100_000, given[1] / 100 + given[19] / 5);
    }

    [Fact]
    public async Task Books_are_read_until_the_top_level_is_full_and_the_rest_stays()
    {
        await client.Ask<ItemMessage.UseItemResp_4402>(Use($"{Book}x9"));
        // Nine books would give 90, but only 70 fit: two books fill level 1 and five fill level 2,
        // so two are left.
        Assert.Equal((2, 50, 2), await Record(record => (record.Lv, record.Exp, Held(Book))));
        Assert.Equal(TopLevel, await client.RefusalAtOnce(Use($"{Book}x1")));
    }

    [Fact]
    public async Task The_other_figure_takes_over_what_the_old_one_has_reached_and_the_clothes_wait()
    {
        await Record(_ =>
        {
            // Marks the present figure with values that can be recognised after the change and
            // again after the change back.
            var figure = server.Hall.Accounts.Find(id)!.Figure;
            figure.Star = 5;
            figure.ModelData = "{}";
            figure.Clothes = [new(1, 1001)];
            figure.Phrases.Add(16);
            return true;
        });
        await client.Ask<ItemMessage.UseItemResp_4402>(Use($"{Fan}x1"));
        Assert.Equal((2, 2, 5, 11),
            await Record(record => (record.CreateRoleId, record.MsgRole.Id, record.MsgRole.Star, record.VoiceType)));
        // The four pieces of 11001 have become four of 11002, the other figure's counterpart.
        Assert.Equal((0, 4), await Record(_ => (Held(11001), Held(11002))));
        Assert.Equal("111", await Record(record => string.Join(" ", record.UseHotLanguage)));
        var phrases = await client.Ask<PlayerMessage.UseHotLanguageResp_1109>(
            new PlayerMessage.UseHotLanguageReq_1109 { HotLanguageId = { 111, 12, 16 } });
        // 12 is in no table and drops out; 16 stays because it was added to the old figure's
        // phrases and has been carried over.
        Assert.Equal([111, 16], phrases.UseHotLanguage);

        // The only fan was used up by the first change, so going back takes another.
        await Record(_ => server.Hall.Ledger.Give(server.Hall.Accounts.Find(id)!, Reward.Item(Fan)));
        await client.Ask<ItemMessage.UseItemResp_4402>(Use($"{Fan}x1"));
        // The first figure still has its model and clothing from before, so these were kept rather
        // than passed on.
        Assert.Equal((1, "{}", 1001),
            await Record(record => (record.CreateRoleId, record.MsgRole.ModelData, record.MsgRole.MsgClothing.Single().Id)));
        Assert.Equal("11", await Record(record => string.Join(" ", record.UseHotLanguage)));
    }

    /// <summary>
    /// Reads the hall's state directly, so it is called only from within Record.
    /// </summary>
    long Held(int item) => server.Hall.Accounts.Find(id)!.State<HeldItems>().CountOf(item);

    /// <summary>
    /// Takes "id" + "x" + "number", separated by spaces, as in "10311x2 10301x1". The number may
    /// not be left out here, but may be zero or negative to try refusals.
    /// </summary>
    static ItemMessage.UseItemReq_4402 Use(string things) => new()
    {
        MsgItemData =
        {
            things.Split(' ')
                .Select(thing => thing.Split('x'))
                .Select(thing => new ItemMessage.MsgItemData { ItemId = int.Parse(thing[0]), ItemNum = int.Parse(thing[1]) }),
        },
    };

    static ItemMessage.UseChoiseItemReq_4404 Choose(int box, int number, int thing) =>
        new() { MsgItemData = new() { ItemId = box, ItemNum = number }, ItemId = thing };

    /// <summary>
    /// The work may also change things through the hall; the account is looked up by id at each
    /// call and must exist.
    /// </summary>
    Task<T> Record<T>(Func<PlayerMessage.MsgPlayer, T> read) => server.Hall.Ask(() => read(server.Hall.Accounts.Find(id)!.Record));
}
