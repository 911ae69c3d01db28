/*
 * Runs a house with associations on a clock that the tests set, and checks rights, costs, posts,
 * growth, war and thanks. Start opens the server on the test's folder and logs the player in;
 * Found then makes that player head of a new association. Tests send requests through the client
 * and look or reach into the hall with Do. Reopen closes the house and opens it later on the same
 * folder, for whatever falls due meanwhile. The log is kept across servers and checked for
 * exceptions at the end.
 */
using Game.Data;
using Game.Fight;
using Google.Protobuf;
using Practice.Associations;
using Practice.Hall;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>Associations by the game's own tables: who may do what there, and what regulars do by themselves.</summary>
public sealed class AssociationTests : IAsyncLifetime
{
    /// <summary>
    /// GiftOfGold is a type of donation, the other two are missions: one counts the gifts of the
    /// whole association, the other is fulfilled by the player's own.
    /// </summary>
    const int GiftOfGold = 4, TenGiftsOfAll = 6004, OwnGift = 6008;

    /// <summary>A Tuesday morning.</summary>
    static readonly DateTimeOffset start = new(2026, 3, 3, 9, 0, 0, TimeSpan.Zero);

    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    /// <summary>
    /// Stands still unless a test sets Now, so whatever depends on the hour has to be reached by
    /// hand.
    /// </summary>
    readonly SetClock clock = new(start);
    readonly List<string> log = [];
    /// <summary>
    /// Start replaces both server and client. Whoever calls it again has to dispose the old ones
    /// first, as Reopen does.
    /// </summary>
    PracticeServer server = null!;
    TestClient client = null!;

    public async ValueTask InitializeAsync()
    {
        await Start();
        // Possible only after Start, whose login makes the account known to the hall.
        await Do(hall => Own(hall).Record.Jewel = 1000);
    }

    async Task Start()
    {
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AssetFolder = Path.Combine(AppContext.BaseDirectory, "../../../game"),
            ProgramVersion = "1", Seed = 7, Clock = clock, Log = log.Add,
        });
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
    }

    public async ValueTask DisposeAsync()
    {
        // The client goes before its server, and the log is read after both, so that an exception
        // while closing counts as well. The folder goes last, when no server uses it any more.
        await client.DisposeAsync();
        await server.DisposeAsync();
        Assert.DoesNotContain(log, line => line.Contains("Exception"));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task The_house_has_six_associations_and_nobody_is_in_two()
    {
        var all = await client.Ask<AssociationMessage.GetAssociationListResp_6005>(
            new AssociationMessage.GetAssociationListReq_6005 { Page = 1, PageSize = 30 });
        // The members add up to 10 + 9 + 8 + 7 + 6 + 5 = 45. As many different ids below mean that
        // nobody belongs to two associations.
        Assert.Equal([10, 9, 8, 7, 6, 5], all.MsgAssociation.Select(association => association.MemberCount));
        Assert.Equal("龍井會", all.MsgAssociation[0].Name);
        Assert.Equal("窗花雲", all.MsgAssociation[0].LeaderPlayerName);
        Assert.Equal(45, await Do(hall => hall.Associations.All
            .SelectMany(association => association.Members)
            .Select(member => member.Id).Distinct().Count()));
    }

    [Fact]
    public async Task What_has_lost_its_leader_or_all_its_people_is_mended()
    {
        var (first, second) = await Do(hall =>
        {
            // Breaks two associations behind the back of the rules: one loses its head, the other
            // all its members. The lowest post number stands for the highest rank, so the first of
            // those who remain is expected to take over.
            var (headless, empty) = (hall.Associations.All[0], hall.Associations.All[1]);
            headless.Members.Remove(headless.Head);
            empty.Members.Clear();
            return (headless.Members.MinBy(member => member.Post)!.Id, empty.Id);
        });
        // The mending is looked for after a new start on the same folder. The first association
        // then has its new head, and the second is gone.
        await client.DisposeAsync();
        await server.DisposeAsync();
        // On a slow machine this server, too, has met what was broken while it ran.
        log.Clear();
        await Start();
        Assert.Equal((first, null), await Do(hall => (hall.Associations.All[0].Head.Id, hall.Associations.Find(second))));
        Assert.Contains(log, line => line.Contains("nobody belongs to"));
    }

    [Fact]
    public async Task Whoever_asks_is_let_in_soon_even_if_the_game_was_closed_meanwhile()
    {
        var id = await Do(hall => hall.Associations.All[0].Id);
        await client.Ask<AssociationMessage.ApplyAssociationResp_6002>(
            new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = id });
        var list = await client.Ask<AssociationMessage.GetAssociationListResp_6005>(
            new AssociationMessage.GetAssociationListReq_6005 { Page = 1, PageSize = 1 });
        // The application is listed as pending, since the clock has not moved yet.
        Assert.Equal([id], list.ApplyAssociationId);
        await client.DisposeAsync();
        // Half a minute passes while the player is away, and the answer has to come nevertheless.
        clock.Now += TimeSpan.FromSeconds(30);
        client = await TestClient.Connect(server);
        await client.LogIn("阿明");
        // The player may have been let in before the login, which tells it then.
        while (await Do(hall => Own(hall).Record.MsgAssociation?.AssociationId != id))
            await Task.Delay(20);
        // The ten members from the founding of the house and the player. As a plain member, the
        // player may not raise the level, and after leaving cannot apply again at once.
        Assert.Equal(11, await Do(hall => hall.Associations.Find(id)!.Members.Count));
        Assert.Equal(NoRight, await client.Refusal(new AssociationMessage.AssociationUpgradeReq_6014()));
        await client.Ask<AssociationMessage.QuitAssociationResp_6008>(new AssociationMessage.QuitAssociationReq_6008());
        Assert.Equal(JustLeft, await client.Refusal(new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = id }));
    }

    [Fact]
    public async Task A_refusal_names_its_reason_and_changes_nothing()
    {
        // Noted before the player has an association, so the ids are those of the house's own
        // ones.
        var others = await Do(hall => hall.Associations.All.Select(association => association.Id).ToArray());
        await Refuses(TextNotAllowed, new AssociationMessage.CreateAssociationReq_6001 { Name = " ", LabelId = 1, IconId = 1 });
        // Ten characters are too long for a name.
        await Refuses(TextNotAllowed, new AssociationMessage.CreateAssociationReq_6001 { Name = "九個字的名字太長了嗎", LabelId = 1, IconId = 1 });
        // Names with characters that cannot be seen or that turn the direction of writing are
        // refused, also when the rest is an ordinary name, and so is one of mere dots.
        foreach (var name in new[] { "\u200B", "……", "\u202E會茶", "龍井會\u200B", "龍井\u3164會" })
            await Refuses(TextNotAllowed, new AssociationMessage.CreateAssociationReq_6001 { Name = name, LabelId = 1, IconId = 1 });
        // Spaces around or within a name do not make it a different one, be they plain,
        // ideographic or hair spaces. These names are refused as taken and not as unreadable.
        foreach (var name in new[] { "龍井會", " 龍井會\u3000", "龍井\u200A會" })
            await Refuses(AssociationNameTaken, new AssociationMessage.CreateAssociationReq_6001 { Name = name, LabelId = 1, IconId = 1 });
        await Refuses(NotUsable, new AssociationMessage.CreateAssociationReq_6001 { Name = "茶會", LabelId = 1, IconId = 99 });
        await Refuses(NoAssociation, new AssociationMessage.AssociationDonateReq_6013 { Type = GiftOfGold });
        await Refuses(NoAssociation, new ShopMessage.BuyShopCommodityReq_3003 { ShopCommodityId = 901 });
        await Refuses(NoAssociation,
            new ChatMessage.SendChatReq_4101 { ChannelType = TalkChannel.Association, Content = "有人嗎？" }, level: 20);
        await Refuses(NotAsRequired, new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = others[1] });
        // Fills the first association to its last place, so that the application fails for lack of
        // room.
        await Do(hall => Fill(hall, hall.Associations.Find(others[0])!));
        await Refuses(AssociationFull, new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = others[0] });

        // From here on the player is head of an association. The loop below waits for the change
        // that the hall makes by itself soon after the founding; if it fell between the two
        // snapshots of Refuses, it would look like an effect of the refused request.
        await Found();
        // Within a second regulars hear of the new association.
        while (await Do(hall => hall.Associations.Of(Own(hall).Id)!.NextVisit == 0))
            await Task.Delay(20);
        await Refuses(InAssociation, new AssociationMessage.CreateAssociationReq_6001 { Name = "另一個", LabelId = 1, IconId = 1 });
        await Refuses(InAssociation, new AssociationMessage.ApplyAssociationReq_6002 { AssociationId = others[0] });
        // The head cannot simply leave.
        await Refuses(NoRight, new AssociationMessage.QuitAssociationReq_6008());
        await Refuses(TextTooLong, new AssociationMessage.ChangeAssociationInfoReq_6003 { LabelId = 1, IconId = 1, Notice = new('茶', 61) });
        await Refuses(TextNotAllowed, new AssociationMessage.ChangeAssociationInfoReq_6003 { LabelId = 1, IconId = 1, Content = "一\t二" });
        await Refuses(NotUsable, new AssociationMessage.ChangeAssociationApplyLevelLimitReq_6011 { ApplyLevelLimit = 7 });
        await Refuses(NotUsable,
            new AssociationMessage.ChangeAssociationApplyLevelLimitReq_6011 { ApplyLevelLimit = 5, ApplyTrophyNumLimit = 100 });
        await Refuses(NotUsable, new AssociationMessage.ChangeAssociationTaxRateReq_6012 { TaxRate = 99 });
        await Refuses(TooFewFunds, new AssociationMessage.AssociationUpgradeReq_6014());
        await Refuses(TooFewFunds, new AssociationMessage.AssociationUpgradeBuildingReq_6015 { BuildingId = 1 });
        await Refuses(TopLevel, new AssociationMessage.AssociationUpgradeBuildingReq_6015 { BuildingId = 9 });
        // Purses of 199 and 49 jewels are too small for this donation and for another icon.
        // Refuses sets them before it takes its first snapshot.
        await Refuses(TooFewJewels, new AssociationMessage.AssociationDonateReq_6013 { Type = 3 }, jewels: 199);
        await Refuses(TooFewJewels, new AssociationMessage.ChangeAssociationInfoReq_6003 { LabelId = 1, IconId = 2 }, jewels: 49);
        // Fill also enters the applicant whom the next request tries to accept, so the missing
        // place remains as the reason.
        await Do(hall => Fill(hall, hall.Associations.Of(Own(hall).Id)!));
        await Refuses(AssociationFull,
            new AssociationMessage.OperateAssociationApplyReq_6007 { Type = ApplicantAnswer.Accept, PlayerId = "one more" });

        async Task Refuses(int reason, IMessage request, int level = 1, int jewels = 1000)
        {
            // Sets level and jewels before the snapshot, so that this change is not taken for one
            // made by the request.
            await Do(hall => (Own(hall).Record.Lv, Own(hall).Record.Jewel) = (level, jewels));
            var before = await Do(Everything);
            Assert.Equal(reason, await client.Refusal(request));
            Assert.Equal(before, await Do(Everything));
        }

        // To the last place.
        static int Fill(HallLoop hall, Association association)
        {
            var places = hall.Associations.Tables.Level(association.Level).memberLimit;
            // Numbers the new members from the present count on: with 1 member and 3 places the
            // ids are 1 and 2. They go straight into the list and belong to no account.
            var free = Enumerable.Range(association.Members.Count, places - association.Members.Count);
            association.Members.AddRange(free.Select(number => new AssociationMember { Id = $"{number}" }));
            association.Applicants.Add(new("one more", Answer: 0));
            return association.Members.Count;
        }

        // The text holds the player's record and all associations, so a change in any of their
        // written values shows up without being named.
        static string Everything(HallLoop hall) => Own(hall).Record + System.Text.Json.JsonSerializer.Serialize(hall.Associations.All);
    }

    [Fact]
    public async Task Members_give_three_times_a_day_and_take_one_gift()
    {
        await Do(hall => Own(hall).Record.Contribution = 500);
        await Found();
        // A copy, because the record itself goes on changing with the gifts.
        var before = await Do(hall => Own(hall).Record.Clone());
        // Each donation has to raise both counts by one, the player's own of the day and that of
        // the association's mission.
        for (var time = 1; time <= 3; time++)
            Assert.Equal((time, time), await GiftsAfterAnother());
        Assert.Equal(GivenEnough, await client.Refusal(new AssociationMessage.AssociationDonateReq_6013 { Type = GiftOfGold }));
        await client.Ask<AssociationMessage.AssociationReceiveFreeGiftResp_6017>(
            new AssociationMessage.AssociationReceiveFreeGiftReq_6017());
        Assert.Equal(AlreadyTaken, await client.Refusal(new AssociationMessage.AssociationReceiveFreeGiftReq_6017()));

        // Three gifts do not reach the mission of ten, but they do fulfil the player's own one.
        Assert.Equal(NotReached, await client.Refusal(Claim(TenGiftsOfAll)));
        await client.Ask<MissionMessage.CommitAssociationMissionResp_5011>(Claim(OwnGift));
        Assert.Equal(AlreadyTaken, await client.Refusal(Claim(OwnGift)));

        var (record, association, given) = await Do(hall =>
        {
            var own = hall.Associations.Of(Own(hall).Id)!;
            return (Own(hall).Record.Clone(), own, hall.Associations.ContributionOf(own.Head));
        });
        // Three donations cost 15,000 and 1,000 comes back, so the money falls by 14,000.
        // Contribution and Integral both rise by 80, and the association gains 100 of its funds
        // and 10 of its experience with each donation.
        Assert.Equal((before.Money - 3 * 5000 + 2 * 500, 80L, 80L),
            (record.Money, record.Contribution - before.Contribution, record.Integral - before.Integral));
        Assert.Equal((300L, 30L, 80L), (association.Funds, association.Experience, given));

        // On the next day the free gift can be taken again, and both counts start again at 1.
        clock.Now = start.AddDays(1);
        await client.Ask<AssociationMessage.AssociationReceiveFreeGiftResp_6017>(
            new AssociationMessage.AssociationReceiveFreeGiftReq_6017());
        Assert.Equal((1, 1), await GiftsAfterAnother());

        static MissionMessage.CommitAssociationMissionReq_5011 Claim(int mission) => new() { TemplateId = mission };

        async Task<(int Own, long OfAll)> GiftsAfterAnother()
        {
            // Donates first and then reads both counts through requests, as the player's screen
            // would get them. Only the id of the association is taken from the hall.
            await client.Ask<AssociationMessage.AssociationDonateResp_6013>(
                new AssociationMessage.AssociationDonateReq_6013 { Type = GiftOfGold });
            var own = await Do(hall => hall.Associations.Of(Own(hall).Id)!.Id);
            var missions = (await client.Ask<MissionMessage.GetAssociationMissionDataResp_5010>(
                new MissionMessage.GetAssociationMissionDataReq_5010())).MsgAssociationMission.Mission;
            var member = (await client.Ask<AssociationMessage.GetAssociationResp_6004>(
                new AssociationMessage.GetAssociationReq_6004 { AssociationId = own })).MsgAssociationMember;
            return (member.DailyContributionCount, missions.Single(mission => mission.TemplateId == TenGiftsOfAll).NowNum);
        }
    }

    [Fact]
    public async Task Levels_and_buildings_are_paid_for_and_no_building_rises_above_its_association()
    {
        await Found();
        await Do(hall =>
        {
            var own = hall.Associations.Of(Own(hall).Id)!;
            // Gives funds and experience by hand, so that the costs below start from round
            // numbers.
            return (own.Funds, own.Experience) = (100_000, 1000);
        });
        var level = new AssociationMessage.AssociationUpgradeReq_6014();
        var building = new AssociationMessage.AssociationUpgradeBuildingReq_6015 { BuildingId = 1 };
        // Refused in spite of 100,000 in the funds, because the association is still on level 1.
        // Its rise to level 2 costs 5,000 and the building's 12,000, which leaves 83,000. Then the
        // building has caught up with its association and is refused again, with the same code.
        Assert.Equal(TooFewFunds, await client.Refusal(building));
        var higher = await client.Ask<AssociationMessage.AssociationUpgradeResp_6014>(level);
        Assert.Equal((2, 95_000), (higher.Level, higher.Funds));
        var better = await client.Ask<AssociationMessage.AssociationUpgradeBuildingResp_6015>(building);
        Assert.Equal((2, 83_000), (better.Level, better.Funds));
        Assert.Equal((TooFewFunds, TooFewFunds), (await client.Refusal(building), await client.Refusal(level)));
        // What the buildings do for members at the card table.
        Assert.Equal([5102, 5201, 5301, 5401], await Do(hall => hall.Associations.BadgeOf(Own(hall).Id)!.Skills.Select(skill => skill.Id)));
    }

    [Fact]
    public async Task On_Monday_evening_members_are_thanked_for_the_place_of_their_association()
    {
        await Found();
        await Do(hall => hall.Associations.Of(Own(hall).Id)!.Experience = 10_000_000);
        // Six and a half days after Tuesday 9:00 is Monday, 21:00. The evening thus falls due
        // while the house is closed, and one letter has to be there when it opens.
        await Reopen(start.AddDays(6.5));
        Assert.Equal(1, await Do(hall => Own(hall).State<MailBox>().Letters.Count(letter => letter.Row == 1305)));
    }

    /// <summary>
    /// Type 1 raises the other one by a post and type 2 lowers them, where a smaller number is the
    /// higher post: 5 becomes 4, and 4 becomes 5. Type 0 sends them away. When the head raises a
    /// member of post 2, the result is 1 and the headship changes hands. Type 7 does not exist and
    /// is refused.
    /// </summary>
    [Theory]
    // Post of the player and of the other one; what the player does; the other one's post after it, 0 for nobody's. Below 0: refused.
    [InlineData(1, 5, 1, 4)]
    [InlineData(1, 4, 2, 5)]
    [InlineData(1, 5, 2, -NoRight)]
    [InlineData(1, 2, 1, 1)]
    [InlineData(1, 5, 0, 0)]
    [InlineData(1, 5, 7, -NoRight)]
    [InlineData(2, 3, 1, 2)]
    [InlineData(2, 2, 2, -NoRight)]
    [InlineData(3, 4, 1, 3)]
    [InlineData(3, 2, 0, -NoRight)]
    [InlineData(4, 5, 0, -NoRight)]
    [InlineData(5, 5, 1, -NoRight)]
    public async Task Posts_are_given_by_rank(int own, int other, int type, int result)
    {
        await Found();
        var id = await Do(hall =>
        {
            var association = hall.Associations.Of(Own(hall).Id)!;
            // Takes two regulars without an association: the first is the one acted upon, the
            // second is there to be head if the player is not.
            var people = hall.Regulars.All.Where(regular => hall.Associations.Of(regular.Id) == null).Take(2).ToArray();
            foreach (var regular in people)
                hall.Associations.Admit(association, regular.Id);
            // Both targets on the left are found before anything is assigned, so Head is still the
            // player here. Two separate statements could find the wrong one.
            if (own != 1)
                (association.Find(people[1].Id)!.Post, association.Head.Post) = (1, own);
            association.Find(people[0].Id)!.Post = other;
            return people[0].Id;
        });

        var request = new AssociationMessage.OperateAssociationPositionReq_6009 { PlayerId = id, Type = type };
        // A negative result is the code of the refusal with its sign turned, so -NoRight expects
        // NoRight.
        if (result < 0)
            Assert.Equal(-result, await client.Refusal(request));
        else
            await client.Ask<AssociationMessage.OperateAssociationPositionResp_6009>(request);

        var association = await Do(hall => hall.Associations.Of(Own(hall).Id)!);
        // After a refusal the other one keeps the old post. Somebody who is no longer a member is
        // not found and counts as 0.
        Assert.Equal(result < 0 ? other : result, association.Find(id)?.Post ?? 0);
        // Whatever was asked, there is exactly one head afterwards, also when the post has been
        // handed on.
        Assert.Equal(1, association.Count(1));
    }

    [Fact]
    public async Task An_association_of_a_player_grows_at_its_pace()
    {
        await Found();
        var levels = new Dictionary<int, int>();
        // Six weeks in steps of six hours are 168 visits, each with a login of its own.
        for (var hour = 0; hour < 6 * 7 * 24; hour += 6)
        {
            clock.Now = start.AddHours(hour);
            await client.DisposeAsync();
            client = await TestClient.Connect(server);
            await client.LogIn("阿明");
            await Do(hall =>
            {
                var association = hall.Associations.Of(Own(hall).Id)!;
                // Goes through a copy, since admitting somebody may change the list of applicants.
                foreach (var applicant in association.Applicants.ToArray())
                    hall.Associations.Admit(association, applicant.Id);
                // A result of null means that the level has risen, and its day is noted. Otherwise
                // the lowest building gets its turn; a refusal there is ignored, and the next
                // visit tries again.
                if (hall.Associations.RaiseLevel(association) == null)
                    levels[association.Level] = hour / 24;
                else
                    hall.Associations.RaiseBuilding(association, association.Buildings.MinBy(building => building.Value).Key);

                // Rules that hold for every association at every visit: funds not below 0, members
                // within the places of the level, one head, and at most 2, 4 and 8 people in the
                // next three posts.
                foreach (var any in hall.Associations.All)
                {
                    Assert.InRange(any.Funds, 0, long.MaxValue);
                    Assert.InRange(any.Members.Count, 1, hall.Associations.Tables.Level(any.Level).memberLimit);
                    Assert.Equal((1, true, true, true), (any.Count(1), any.Count(2) <= 2, any.Count(3) <= 4, any.Count(4) <= 8));
                    // Talk never exceeds 40 lines, and after the first day there are at least 3.
                    Assert.InRange(any.Talk.Count, hour > 24 ? 3 : 0, 40);
                    // From the second day on, somebody must have said something in words within
                    // the last 48 hours, counted in milliseconds.
                    Assert.True(hour < 48 || any.Talk.Exists(line => line.Words != "" && hall.Now - line.Time < 2 * 24 * 3_600_000),
                        $"nobody says anything after {hour} hours");
                }
                return hour / 24 == 5 ? association.Members.Count : 16;
            });
            if (hour == 5 * 24)
                Assert.InRange(await Do(hall => hall.Associations.Of(Own(hall).Id)!.Members.Count), 12, 16);
        }

        var standings = await Do(hall => string.Join('\n', hall.Associations.All.Select(association =>
            $"{association.Name} {association.Level} {association.Funds} {association.Experience} "
                + $"{string.Join('/', association.Buildings.Values)} {association.Members.Count}")));
        TestContext.Current.TestOutputHelper?.WriteLine($"{string.Join(", ", levels)}; {standings}");
        // The pace itself: level 2 between days 3 and 8, level 3 between days 10 and 20. A level
        // that was never reached has no entry, and reading it fails the test, too.
        Assert.InRange(levels[2], 3, 8);
        Assert.InRange(levels[3], 10, 20);
    }

    [Fact]
    public async Task A_pair_goes_to_war_in_the_evening_and_its_win_counts_for_all()
    {
        await Found();
        var war = new PlayerMessage.StartMatchingReq_1002 { PlayType = (int)PlayType.UnionWar };
        await using var partner = await TestClient.Connect(server);
        var partnerId = (await partner.LogIn("小樂")).Id;
        await Do(hall =>
        {
            Own(hall).Record.Name = "阿明";
            // The pair is formed before the first request, so the refusals that follow concern the
            // hour, the partner's association and the partner's table, one after the other.
            return hall.Teams.Form(Own(hall).Id, partnerId);
        });
        Assert.Equal(ModeClosed, await client.Refusal(war));
        // 9:00 and eleven and a half hours make 20:30, when the war is open.
        clock.Now = start.AddHours(11.5);
        Assert.Equal(PartnerElsewhere, await client.Refusal(war));
        await Do(hall =>
        {
            hall.Associations.Admit(hall.Associations.Of(Own(hall).Id)!, partnerId);
            return true;
        });
        // Seats the partner at a table of their own, which blocks the pair until the partner has
        // left it.
        await partner.Ask<PlayerMessage.CreatePrivateRoomResp_1018>(new PlayerMessage.CreatePrivateRoomReq_1018());
        await partner.Ask<GameEngineMessage.EngineIntoGameResp_100002>(new GameEngineMessage.EngineIntoGameReq_100002());
        Assert.Equal(PartnerAtTable, await client.Refusal(war));
        await partner.Ask<GameEngineMessage.PlayerExitGameResp_100003>(new GameEngineMessage.PlayerExitGameReq_100003());
        await client.Ask<PlayerMessage.StartMatchingResp_1002>(war);
        // The partner hears of the start with the same kind of game and has to ask as well.
        Assert.Equal(war.PlayType, (await partner.Next<PlayerMessage.notifyPlayerStartResp_1595>()).PlayType);
        await partner.Ask<PlayerMessage.StartMatchingResp_1002>(war);

        var seats = await Do(hall =>
        {
            // The list is made within the hall, where the associations may be read. The two
            // opponents have to come from one and the same association.
            var opponents = hall.Associations.War.FindOpponents(Own(hall).Id).ToList();
            hall.Associations.War.Note(Own(hall).Id, 5_000_000);
            return opponents.Select(opponent => hall.Associations.Of(opponent.Id)!.Id).ToList();
        });
        Assert.Equal((2, 1), (seats.Count, seats.Distinct().Count()));
        foreach (var type in (BoardType[])[BoardType.War, BoardType.Warriors])
        {
            var board = await client.Ask<RankingMessage.GetRankingsResp_4301>(new RankingMessage.GetRankingsReq_4301 { Type = (int)type });
            // Both boards put the player's side first, but one names the association and the other
            // the person.
            Assert.Equal((1, type == BoardType.War ? "銀杏茶會" : "阿明"), (board.Index, board.MsgRankingEntry[0].PlayerName));
            Assert.InRange(board.MsgRankingEntry.Count, 2, 40);
        }

        // A loss takes nothing away, and what somebody has won stays where they were.
        var (before, after) = await Do(hall =>
        {
            var (war, other) = (hall.Associations.War, hall.Associations.All[0]);
            // The loss of 2,000,000 is ignored: 5,000,000 from before and the partner's 1,000,000
            // make the 6,000,000 expected below. The standings are copied before the partner moves
            // to another association, and the move must not change them.
            war.Note(Own(hall).Id, -2_000_000);
            war.Note(partnerId, 1_000_000);
            var standings = war.SidesOn(war.LastEvening).ToArray();
            hall.Associations.Admit(other, partnerId);
            return (standings, war.SidesOn(war.LastEvening).ToArray());
        });
        Assert.Equal(before, after);
        Assert.Equal(6_000_000, after[^1].Gold);

        // On the next day both letters have come, though the house was closed.
        await Reopen(start.AddDays(1));
        Assert.Equal(2, await Do(hall => Own(hall).State<MailBox>().Letters.Count(letter => letter.Row == 1401)));
        var sides = await client.Ask<RankingMessage.GetRankingsResp_4301>(
            new RankingMessage.GetRankingsReq_4301 { Type = (int)BoardType.War });
        // The six associations of the house and the player's own.
        Assert.Equal(7, sides.MsgRankingEntry.Count);

        // Whoever loses all evening has been there, too.
        clock.Now = start.AddDays(1).AddHours(11.5);
        // On the second evening the player only loses, and still gets a letter, though of another
        // row than the winners' one.
        await Do(hall =>
        {
            hall.Associations.War.Note(Own(hall).Id, -1000);
            return true;
        });
        await Reopen(start.AddDays(2));
        Assert.Equal(1, await Do(hall => Own(hall).State<MailBox>().Letters.Count(letter => letter.Row == 1404)));
    }

    async Task Reopen(DateTimeOffset time)
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        // Set while no server runs, so that the closed house does not see the time pass and the
        // new one finds it gone by.
        clock.Now = time;
        await Start();
    }

    /// <summary>
    /// Needs a player without an association and leaves them as head of one that has no other
    /// members yet.
    /// </summary>
    async Task Found() => await client.Ask<AssociationMessage.CreateAssociationResp_6001>(
        new AssociationMessage.CreateAssociationReq_6001 { Name = "銀杏茶會", LabelId = 1, IconId = 1 });

    /// <summary>
    /// To be called within the hall. The player exists there from the first login on, which Start
    /// makes.
    /// </summary>
    static Accounts.Player Own(HallLoop hall) => hall.Accounts.FindByAccount("阿明")!;

    /// <summary>
    /// Runs the work in the hall of the current server, also after Reopen, because the field is
    /// read at each call.
    /// </summary>
    Task<T> Do<T>(Func<HallLoop, T> work) => server.Hall.Ask(() => work(server.Hall));
}
