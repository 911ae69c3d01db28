/*
 * Tests buying, wearing, furnishing, wishing and giving through two clients on one server, with
 * small tables whose prices make each sum easy to follow. The player 陳伯 uses client and 阿明 uses
 * friend, while 美姐 only exists in the account file. Start opens the server and logs both in; Stop
 * closes all of it but leaves the folder, so Stop followed by Start shows what was stored.
 * Requests are built by short helpers such as Buy and Give, and Record reaches into the hall to
 * set or read what a test needs.
 */
using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>Clothes, furniture and wishes: men are of figure 1, women of figure 2.</summary>
public sealed class DressingTests : IAsyncLifetime
{
    const int Fan = 10008;
    const int FreeShirt = 1101, Shirt = 1111, Vest = 1211, Trousers = 1311, Gown = 1611, Spring = 1612, Skirt = 2311, Later = 1116;

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    readonly SteppedClock clock = new(new(2027, 3, 1, 12, 0, 0, TimeSpan.Zero));
    PracticeServer server = null!;
    TestClient client = null!, friend = null!;
    /// <summary>
    /// These are the records as they came with the last login. They don't follow later changes on
    /// the server; Record gives the current ones.
    /// </summary>
    PlayerMessage.MsgPlayer player = null!, other = null!;

    public async ValueTask InitializeAsync()
    {
        // 陳伯 begins with 6000 gold and one Fan, 阿明 with 6000 gold and no Fan. Many sums below
        // start from these numbers and the 50 jewels that each new player gets.
        File.WriteAllText($"{folder}/accounts.tsv", $"陳伯\t1\t6000\t{Fan}\n阿明\t1\t6000\n美姐\t2\t0\n");
        TableFile.Write(folder,
            new PlayerCommongData { initJewel = 50, exchangeRate = 100, concernSize = 9, modifyRoleModelDataItemId = Fan });
        TableFile.Write(folder, new ItemData { id = Fan });
        TableFile.Write(folder,
            [new MailData { id = 1001 }, new MailData { id = 1004 }, .. Enumerable.Range(1701, 12).Select(id => new MailData { id = id })]);
        TableFile.Write(folder, new PlayerLvData { lv = 1, exp = 20 });
        TableFile.Write(folder,
            new RoleClothingData { id = FreeShirt, isValid = 1, baseModelId = 1, showWay = 1, type = 1, mountpoint = 12, isDefault = 1, glamour = 10 },
            Garment(Shirt, 1, 12, gold: 3000),
            Garment(Vest, 2, 11, gold: 5000),
            Garment(Trousers, 3, 13, jewels: 60),
            Garment(Gown, 6, 11, jewels: 20),
            Garment(Spring, 6, 11, jewels: 20, showWay: 2),
            Garment(Skirt, 3, 13, gold: 100, figure: 2),
            Garment(Later, 1, 12, jewels: 80_000));
        // Pieces 101, 102 and 103 share kind 1, and 201 is alone in kind 2. A room uses one piece
        // of each kind, which is why two of kind 1 are refused together.
        TableFile.Write(folder, Piece(101, 1, isDefault: 1), Piece(102, 1), Piece(103, 1), Piece(201, 2, isDefault: 1));
        await Start();

        static RoleClothingData Garment(int id, int type, int place, int gold = 0, int jewels = 0, int figure = 1, int showWay = 1) => new()
        {
            id = id, isValid = 1, baseModelId = figure, showWay = showWay, type = type, mountpoint = place,
            money = gold, jewel = jewels, glamour = 40,
        };
        static RoleFurnitureData Piece(int id, int kind, int isDefault = 0) =>
            new() { id = id, isValid = 1, type = kind, isDefault = isDefault, glamour = 20 };
    }

    public async ValueTask DisposeAsync()
    {
        await Stop();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_refused_request_pays_gives_and_stores_nothing()
    {
        // This leaves 3000 gold and makes the Shirt owned, which the refusals for double buying
        // and double wishing need.
        await client.Ask<PlayerMessage.BuyRoleClothingResp_1112>(Buy(Shirt));
        await client.Ask<PlayerMessage.WishInfoResp_1118>(Wish(1, Vest));
        await Do(() =>
        {
            // Level 10 is enough to give presents, so the refusals below come from their own
            // reasons and not from the level.
            Record(player).Lv = 10;
            // With 4000 gold the Shirt for 3000 can be paid but the Vest for 5000 can't. The 50
            // jewels are too few for the Trousers at 60.
            Record(player).Money = 4000;
            Record(other).Lv = 10;
        });
        var woman = await IdOf("美姐");
        // Taken after all preparation, so any trace that a refused request leaves in either player
        // shows as a difference.
        var before = await Everything();
        // Several requests mix something allowed with something that isn't, and must fail as a
        // whole. Shirt and Vest together cost 8000 of 4000 gold, though the Shirt alone could be
        // given. Shirt and FreeShirt are both owned but of one type, and pieces 101 and 102 are of
        // one kind. The request is compared along with its refusal so that a failure names the
        // row.
        foreach (var (request, refusal) in new (IMessage, int)[]
        {
            (Buy(FreeShirt), NotForSale), (Buy(Spring), NotForSale), (Buy(Skirt), NotForSale), (Buy(Later), NotForSale),
            (Buy(7), NotForSale), (Buy(Shirt), OwnedAlready), (Buy(Trousers), TooFewJewels),
            (Buy(Vest), TooLittleGold), (Buy(Trousers, withJewels: true), TooFewJewels),

            (Dress(1, Vest), NotOwned), (Dress(1, Shirt, FreeShirt), NotOwned), (Dress(1, Skirt), NotOwned),
            (Dress(2, Shirt), NotOwned), (Dress(1, 7), NotOwned),
            (Look(2, "{}", 11), NotOwned), (Look(1, "{}", 11), NotOwned), (Look(1, "{}", 0), NotOwned),
            (Look(1, "", 1), TextNotAllowed), (Look(1, """{"a":[]}""", 1), TextNotAllowed),
            (Look(1, """{"Neck_Size":"NaN"}""", 1), TextNotAllowed), (Look(1, """{"Neck_Size":1e99}""", 1), TextNotAllowed),
            (Look(1, """{"Color_Eye":""}""", 1), TextNotAllowed), (Look(1, """{"Neck_Size":"\ud800"}""", 1), TextNotAllowed),

            (Furnish(103), NotOwned), (Furnish(101, 102), NotOwned), (Furnish(101, 101), NotOwned),
            (Place("[]"), TextNotAllowed), (Place("{"), TextNotAllowed), (Place("{\"a\":{}" + new string(' ', 4000) + "}"), TextNotAllowed),

            (Give(other.Id), NotForSale), (Give(other.Id, Gown), NotForSale), (Give(other.Id, FreeShirt), NotForSale),
            (Give(other.Id, Vest, Vest), NotForSale), (Give("G00000000", Shirt), NoSuchPlayer),
            (Give(player.Id, Vest), Yourself), (Give(woman, Shirt), DoesNotFit),
            (Give(other.Id, Shirt, Vest), TooLittleGold), (Give(other.Id, Trousers), TooFewJewels),

            (Wish(0, Trousers), NotForSale), (Wish(4, Trousers), NotForSale),
            (Wish(2, Gown), NotForSale), (Wish(2, Skirt), NotForSale), (Wish(2, Vest), NotForSale), (Wish(2, Shirt), OwnedAlready),
        })
            Assert.Equal((request, refusal), (request, await client.Refusal(request)));
        Assert.Equal(before, await Everything());

        await client.Ask<PlayerMessage.SendRoleClothingResp_1117>(Give(other.Id, Shirt));
        // Only 1000 gold is left after the first gift, yet the answer names the ownership: that is
        // checked before the price.
        Assert.Equal(OwnedByThem, await client.Refusal(Give(other.Id, Shirt)));
        // One level below what giving needs. The Vest would also be too dear, but the level is
        // named first.
        await Do(() => Record(player).Lv = 9);
        Assert.Equal(LevelTooLowForPresents, await client.Refusal(Give(other.Id, Vest)));
    }

    [Fact]
    public async Task What_is_worn_used_and_wished_for_outlives_the_server_and_is_paid_once()
    {
        // The free shirt gives 10 and three owned pieces give 20 each, which makes 70. Only two of
        // the pieces are in use, so owning is enough.
        Assert.Equal((10 + 3 * 20, [101, 201]), (player.Glamour, player.FurnitureUsed));
        // Allowing jewels doesn't spend them while gold is enough: 5000 of the 6000 gold are taken
        // and 1000 remain.
        await client.Ask<PlayerMessage.BuyRoleClothingResp_1112>(Buy(Vest, withJewels: true));
        await client.Ask<PlayerMessage.UseRoleClothingResp_1113>(Dress(1, Vest, FreeShirt));
        // The first change uses up the only Fan. The second sends the same shape and voice and is
        // free; a different shape is then refused because no Fan is left.
        for (var times = 0; times < 2; times++)
            await client.Ask<PlayerMessage.ModifyRoleModelDataResp_1114>(Look(1, """{"Neck_Size":"0.5"}""", 3));
        Assert.Equal(ItemMissing, await client.Refusal(Look(1, """{"Neck_Size":"0.6"}""", 3)));
        await client.Ask<PlayerMessage.UseFurnitureResp_1518>(Furnish(102));
        await client.Ask<PlayerMessage.UpdateFurnitureResp_1552>(Place("""{"102":{"pos_x":1}}"""));
        await client.Ask<PlayerMessage.WishInfoResp_1118>(Wish(2, Shirt));
        await Stop();
        await Start();
        // The Vest adds 40 to the 70 glamour of the start. Piece 102 took the place of 101, since
        // both are of kind 1, and 201 stayed.
        Assert.Equal((1000, 110, 3, """{"102":{"pos_x":1}}""", [102, 201]),
            (player.Money, player.Glamour, player.VoiceType, player.FurnitureModel, player.FurnitureUsed));
        Assert.Equal("""{"Neck_Size":"0.5"}""", player.MsgRole.ModelData);
        // Dress sends type 9 for each garment, but types 2 and 1 come back: the server goes by its
        // own table and not by what a client claims.
        Assert.Equal([(2, Vest), (1, FreeShirt)], player.MsgRole.MsgClothing.Select(worn => (worn.Type, worn.Id)));
        Assert.Equal((2, Shirt), (player.WishData.Single().Pos, player.WishData.Single().ClothingId));

        // After four days piece 102 is no longer owned. The default 101 is in use again, and the
        // glamour falls by 20 from 110 to 90.
        clock.Now += TimeSpan.FromDays(4);
        var record = await client.LogIn("陳伯");
        Assert.Equal("101 201, 101 201, 90",
            $"{string.Join(' ', record.FurnitureUsed.Order())}, {string.Join(' ', record.FurnitureOwned.Order())}, {record.Glamour}");
    }

    [Fact]
    public async Task Two_presses_with_the_last_gold_grant_a_wish_once()
    {
        await friend.Ask<PlayerMessage.WishInfoResp_1118>(Wish(1, Vest));
        await friend.Ask<PlayerMessage.WishInfoResp_1118>(Wish(2, Shirt));
        // Exactly the price of one Vest, set together with the level in one piece of work in the
        // hall.
        await Do(() => (Record(player).Lv, Record(player).Money) = (10, 5000));
        // Sent without waiting for the answer, so the second request follows at once, like a
        // double press.
        await client.Send(Give(other.Id, Vest));
        Assert.Equal(OwnedByThem, await client.Refusal(Give(other.Id, Vest)));
        Assert.Equal(1, await Ask(() => server.Hall.Deeds.Count(server.Hall.Accounts.Find(player.Id)!, Deed.Gifts)));
        await Stop();
        await Start();
        // The joined text is the giver's id, a space and nothing more: the first wish is granted
        // and the second, for the Shirt, is still open. All the gold is gone, but only once.
        Assert.Equal((0, $"{player.Id} "), (player.Money, string.Join(' ', other.WishData.Select(wish => wish.PlayerId))));
        Assert.Contains(Vest, other.ClothingId);
        Assert.Equal(other.WishData, await WishesOf(other.Id));
    }

    [Fact]
    public async Task Regulars_wish_for_something_new_a_week_after_a_gift()
    {
        await Do(() => Record(player).Lv = 10);
        var regular = await Ask(() => server.Hall.Regulars.All[0].Id);
        var wish = (await WishesOf(regular))[0];
        // Which garment a regular wishes for, and whether it costs gold or jewels, isn't fixed
        // here, so the player gets plenty of both.
        await Do(() => Record(player).Money = Record(player).Jewel = 100_000);
        await client.Ask<PlayerMessage.SendRoleClothingResp_1117>(Give(regular, wish.ClothingId));
        // The granted wish stays in its place with the giver's id until the week is over.
        Assert.Equal((wish.ClothingId, player.Id), ((await WishesOf(regular))[0].ClothingId, (await WishesOf(regular))[0].PlayerId));
        Assert.Equal(OwnedByThem, await client.Refusal(Give(regular, wish.ClothingId)));
        clock.Now += TimeSpan.FromDays(8);
        Assert.DoesNotContain(await WishesOf(regular), next => next.ClothingId == wish.ClothingId);
    }

    /// <param name="areOut">Whether the player only has friends who are always out at this hour.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Within_a_week_a_friend_grants_a_wish(bool areOut)
    {
        await client.Ask<PlayerMessage.WishInfoResp_1118>(Wish(1, Vest));
        await Do(() =>
        {
            // Followed and follower are both set, so that the player and each chosen regular
            // follow each other.
            var relations = server.Hall.Accounts.Find(player.Id)!.State<Relations>();
            // For the case of friends who are out, only regulars qualify who aren't in at this
            // hour on day 0 to 8. That covers the days the loop below can reach, as it moves the
            // clock at most eight times.
            var followed = server.Hall.Regulars.All.Where(regular =>
                !areOut || Enumerable.Range(0, 9).All(day => !server.Hall.Diary.IsIn(regular, clock.Now.AddDays(day))));
            foreach (var regular in followed)
            {
                relations.Set(regular.Id, RelationType.Followed, now: 0);
                relations.Followers.Add(regular.Id);
            }
        });

        // Regulars look around once a second.
        for (var day = 0; day <= 7 && await Ask(() => Record(player).WishData[0].PlayerId) == ""; day++)
        {
            clock.Now += TimeSpan.FromDays(1);
            // The leap of a day alone gives nobody a turn; this second lets the regulars look
            // around at the new time.
            await clock.Pass(TimeSpan.FromSeconds(1), server.Hall);
        }

        // The giver is looked up among the regulars, so a wish that nobody granted fails here.
        var giver = await Ask(() => server.Hall.Regulars.Find(Record(player).WishData[0].PlayerId));
        Assert.NotNull(giver);
        Assert.Contains(Vest, await Ask(() => Record(player).ClothingId.ToArray()));
        Assert.Equal(1, await Ask(() =>
            server.Hall.Accounts.Find(player.Id)!.State<MailBox>().Letters.Count(letter => letter.Row == 1004)));
    }

    /// <summary>
    /// The wishes are read from the answer to a request to follow, so calling this also makes the
    /// player follow that person. Asking again is answered too.
    /// </summary>
    async Task<IReadOnlyList<PlayerMessage.MsgWishData>> WishesOf(string id) => (await client.Ask<FriendMessage.AddConcernResp_4202>(
        new FriendMessage.AddConcernReq_4202 { FriendId = id })).MsgFriendEntry.WishData;

    static PlayerMessage.BuyRoleClothingReq_1112 Buy(int garment, bool withJewels = false) =>
        new() { ClothingId = garment, IsCostJewel = withJewels };

    /// <summary>
    /// Type 9 belongs to no garment in the tables, so a server that believed it would show it in
    /// the player's record.
    /// </summary>
    static PlayerMessage.UseRoleClothingReq_1113 Dress(int figure, params IEnumerable<int> garments) =>
        new() { RoleId = figure, MsgClothing = { garments.Select(id => new PlayerMessage.MsgClothing { Type = 9, Id = id }) } };

    static PlayerMessage.ModifyRoleModelDataReq_1114 Look(int figure, string shape, int voice) =>
        new() { RoleId = figure, ModelData = shape, VoiceType = voice };

    static PlayerMessage.UseFurnitureReq_1518 Furnish(params IEnumerable<int> pieces) => new() { FurnitureIds = { pieces } };

    static PlayerMessage.UpdateFurnitureReq_1552 Place(string layout) => new() { Furniture = layout };

    static PlayerMessage.SendRoleClothingReq_1117 Give(string receiver, params IEnumerable<int> garments) =>
        new() { RoleId = receiver, ClothingId = { garments } };

    static PlayerMessage.WishInfoReq_1118 Wish(int place, int garment) => new() { Pos = place, ClothingId = garment };

    /// <summary>
    /// The object that the server itself works with, found by id because each Start makes a new
    /// one. Use it only inside Do or Ask, so that the hall isn't working on it at the same time.
    /// </summary>
    PlayerMessage.MsgPlayer Record(PlayerMessage.MsgPlayer of) => server.Hall.Accounts.Find(of.Id)!.Record;

    Task<string> IdOf(string account) => Ask(() => server.Hall.Accounts.FindByAccount(account)!.Id);

    /// <summary>All that the server keeps about both players.</summary>
    Task<string> Everything() => Ask(() => string.Join('\n', new[] { player, other }.Select(of => server.Hall.Accounts.Find(of.Id)!)
        .Select(of => $"{of.Record} {of.Figure.ToMessage(0)} {of.State<HeldItems>().CountOf(Fan)} {of.State<MailBox>().Letters.Count}")));

    Task Do(Action work) => server.Hall.Ask(work);

    Task<T> Ask<T>(Func<T> question) => server.Hall.Ask(question);

    /// <summary>
    /// Each start logs both players in again and replaces player and other, so afterwards they show
    /// what the new server read from the folder.
    /// </summary>
    async Task Start()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = clock, Log = _ => { },
        });
        (client, friend) = (await TestClient.Connect(server), await TestClient.Connect(server));
        (player, other) = (await client.LogIn("陳伯"), await friend.LogIn("阿明"));
    }

    async Task Stop()
    {
        await client.DisposeAsync();
        await friend.DisposeAsync();
        await server.DisposeAsync();
    }
}
