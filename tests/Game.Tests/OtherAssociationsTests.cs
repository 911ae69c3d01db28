/*
 * Checks that the client keeps a true picture of the player's association when a server sends its
 * records incomplete, in another order or for another association. The tests set the player, open
 * a window or load a menu card, feed messages in through `hear` and read either the scene or the
 * state held by OwnAssociation and AssociationManager. That state is shared by the windows and the
 * menu card, so one message may have to change several of them. Membership comes from the player's
 * own data as well as from association messages, which is why most tests set the player first.
 * Where a table has to differ, an Exchange replaces its rows for the length of the test.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.AssociationPost;
using static Game.Data.MissionState;

namespace GameTests;

/// <summary>Associations of another server: it tells members and missions in its own order, and has emblems of its own.</summary>
public sealed class OtherAssociationsTests
{
    /// <summary>
    /// A short way to set the shared player. It is replaced as a whole, so nothing from an earlier
    /// player remains.
    /// </summary>
    static PlayerMessage.MsgPlayer Player { set => LocalPlayerData.player = value; }

    [Fact]
    public void Whoever_founds_an_association_belongs_to_it_and_hears_of_a_new_post() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var association = new AssociationMessage.MsgAssociation { Id = 7, Name = "茶會", IconId = 3 };
        // The member's part names a post but neither association nor player. The client has to put
        // the membership together from both parts of the answer.
        await hear(new AssociationMessage.CreateAssociationResp_6001
        {
            MsgAssociation = association, MsgAssociationMember = new() { PositionId = Leader },
        });
        // Generated messages compare field by field, so this fails on a wrong value as well as on
        // a field that shouldn't be set. Id, name and emblem come from the association, the post
        // from the member.
        Assert.Equal(new PlayerMessage.MsgAssociation { AssociationId = 7, AssociationName = "茶會", PositionId = Leader, IconId = 3 },
            OwnAssociation.Membership);
        // May applies the given question to the table row of the player's post. The leader may
        // change the notice; after the next record, which gives post 4, the same question must be
        // answered with no.
        Assert.True(OwnAssociation.May(post => post.operateChangeInfo));
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = association,
            MsgAssociationMember = new() { AssociationId = 7, PositionId = 4 },
        });
        Assert.False(OwnAssociation.May(post => post.operateChangeInfo));
        // The card is loaded while the player still belongs to the association, so it has to
        // change when the message about leaving comes.
        var card = AssetManage.Instance.LoadSceneObject("UILobbyMenu")!.GetComponentBelow<AssociationMenuCard>()!.SceneObject;
        await hear(new AssociationMessage.QuitAssociationResp_6008());
        Assert.False(OwnAssociation.IsMember);
        Assert.True(card.Find("NotAssoc")!.IsActive);
    });

    [Fact]
    public void Whoever_searches_while_the_associations_are_still_told_finds_the_last_of_them() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        // Records the requests for the list that go out while the hall is opened and searched, so
        // that the pages asked for can be compared afterwards.
        var asked = await HeadlessGame.Sent(6005, async () =>
        {
            var hall = ScreenManager.Instance.CreateMenu<ViewAssociationHall>("UIAssociationHall")!.SceneObject;
            await Task.Yield();
            var field = hall.Find<InputField>("Panel/BGPanel/Sheet/SearchAssoc")!;
            field.Content = "茶";
            // Stands in for pressing Enter. At this moment no page of the list has come, so the
            // hall must remember the search.
            field.OnSubmit.Invoke(field.Content);
            // The first page has no match but says that there are two, so the client must ask on.
            // The match comes with the second page and has to be shown without another search.
            await Tell(1, "書會");
            await Tell(2, "茶會");
            Assert.Equal("茶會", hall.Find<Text>("Panel/BGPanel/AssocSketch/Name")!.PlainContent);
        });
        // Page 1 and page 2 are asked for once each and in this order. The search adds no request
        // of its own.
        Assert.Equal([1, 2],
            asked.Select(frame => AssociationMessage.GetAssociationListReq_6005.Parser.ParseFrom(frame.Payload.Span).Page));

        Task Tell(int id, string name) => hear(new AssociationMessage.GetAssociationListResp_6005
        {
            PageMaxCount = 2,
            MsgAssociation = { new AssociationMessage.MsgAssociation { Id = id, Name = name, Level = 1 } },
        });
    });

    [Fact]
    public void Whoever_searches_for_a_full_association_reads_why_it_isnt_listed() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new();
        var hall = ScreenManager.Instance.CreateMenu<ViewAssociationHall>("UIAssociationHall")!.SceneObject;
        await Task.Yield();
        // The same list answers both searches. Its one association matches the first name but is
        // far too full, and nothing matches the second, so the two cases need different words.
        foreach (var (name, words) in new[] { ("茶", "公會玩家已經達到上限"), ("書", "公會不存在") })
        {
            hall.Find<InputField>("Panel/BGPanel/Sheet/SearchAssoc")!.Content = name;
            hall.Find<Button>("Panel/BGPanel/Sheet/BeginSearch")!.Click();
            await hear(new AssociationMessage.GetAssociationListResp_6005
            {
                PageMaxCount = 1,
                MsgAssociation = { new AssociationMessage.MsgAssociation { Id = 1, Name = "茶會", Level = 1, MemberCount = 999 } },
            });
            // A notice from the round before may still be in the scene, so the last one is read.
            Assert.Equal(words, Scene.Current.Roots.SelectMany(root => root.GetComponentsBelow<IL_UIExplain>()).Last().content);
            Assert.False(hall.Find("Panel/BGPanel/AssocSketch")!.IsActive);
        }
    });

    [Fact]
    public void Members_come_in_any_order_and_without_a_word_whose_they_are() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The player's data say 900 for the contribution and the member's record says 40. They
        // differ so that the check below shows which of them the page uses.
        Player = new() { Id = "1", Contribution = 900, MsgAssociation = new() { AssociationId = 7, PositionId = 2 } };
        var self = Member("1", 2, 40);
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationDetail);
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new() { Id = 7, Level = 1 },
            MsgAssociationMember = self,
        });
        // The members come with posts 5, 2 and 1. The page must sort them by post, giving "2" and
        // then "1", and leave the ordinary member out of the seniors.
        await hear(new AssociationMessage.GetAssociationMembersResp_6010
        {
            MsgAssociationMember = { Member("3", 5, 0), self, Member("2", 1, 0) },
        });
        var front = ScreenManager.Instance.FindMenu<ViewAssociationDetail>()!.Page("AssocInfo").Find("Info")!;
        var seniors = front.Find("SeniorMember")!.Transform.Children.ToArray().Where(row => row.SceneObject.IsActive);
        Assert.Equal(["2", "1"], seniors.Select(row => row.SceneObject.Find<Text>("Name")!.PlainContent));
        Assert.Equal("40", front.Find<Text>("OtherFunc/Contribute/Value")!.PlainContent);

        // A board asks about another one before the answer has come.
        AssociationManager.GetAssocMember(8);
        // A question about association 8 is open, but this answer is about association 7. Its
        // members carry the number 7, so it must update the own contribution to 50.
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Member("1", 2, 50) } });
        // Now the answer about 8 comes, with a member of the same player id. It must not overwrite
        // the 50 with its 60.
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Member("1", 2, 60, association: 8) } });
        Assert.Equal("50", front.Find<Text>("OtherFunc/Contribute/Value")!.PlainContent);

        static AssociationMessage.MsgAssociationMember Member(string id, int post, long contribution, int association = 7) =>
            new() { AssociationId = association, PlayerId = id, PlayerName = id, PositionId = post, Contribution = contribution };
    });

    [Fact]
    public void A_post_without_a_plate_has_the_plainest_and_an_unknown_one_has_none() => HeadlessGame.RunAtLogin(async hear =>
    {
        var table = DataManager.Instance.AssociationPositionTable;
        // Keeps the rows of the table and adds post 6, which has a name but no picture of its own.
        // Post 9, used below, has no row at all.
        using var posts = new Exchange<AssociationPositionData>(table,
            [.. table.Select(row => (row.Key, row.Value)), (6, new AssociationPositionData { id = 6, nameF = "長老" })]);
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = Leader } };
        var window = ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)!;
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new() { Id = 7, Level = 1 }, MsgAssociationMember = new() { PositionId = Leader },
        });
        // The tab is chosen before the members come, so that the open page fills its list from the
        // message.
        window.SceneObject.Find<Tabs>("Panel/BGPanel/Lables")!.Choose("Member");
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { Holder(5), Holder(6), Holder(9) } });
        var rows = window.Page("Member").Find("Pages/Member/Scroll View/Viewport/Content")!.Transform.Children.ToArray();
        var plates = rows.Where(row => row.SceneObject.IsActive).Select(row => row.SceneObject.Find("Position")!);
        // Post 5 has its own plate and post 6 borrows one while keeping its name. Post 9 shows
        // neither plate nor name, but its row remains in the list.
        Assert.Equal([(true, "會員"), (true, "長老"), (false, "")],
            plates.Select(plate => (plate.IsActive && plate.GetComponent<Image>()!.Enabled, plate.Find<Text>("Name")!.PlainContent)));

        static AssociationMessage.MsgAssociationMember Holder(int post) =>
            new() { AssociationId = 7, PlayerId = $"{post}", PositionId = post };
    });

    [Fact]
    public void Missions_of_an_association_stay_when_one_of_them_changes() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { MsgAssociation = new() { AssociationId = 7 } };
        // Needs three open association missions in the table, as the messages below refer to them
        // by place 0, 1 and 2.
        var ids = DataManager.Instance.MissionTable.Values.Where(row => row is { open: true, type: MissionType.OfAssociation })
            .Select(row => row.id).Take(3).ToArray();
        await hear(new MissionMessage.GetAssociationMissionDataResp_5010
        {
            MsgAssociationMission = new() { Mission = { Mission(0, Unfinished), Mission(1, Finished) } },
        });
        // Brings a new status for mission 0 and adds mission 2, but doesn't mention mission 1.
        // That one must stay: an update is merged into what is known and doesn't replace it.
        await hear(new MissionMessage.AssociationMissionUpdateResp_5012
        {
            MsgAssociationMission = new() { Mission = { Mission(0, Finished), Mission(2, Unfinished) } },
        });
        await hear(new MissionMessage.CommitAssociationMissionResp_5011 { MainMission = Mission(1, Claimed) });
        // The order stays 0, 1, 2 throughout. Mission 0 was finished by the update, 1 was claimed
        // by its own answer, and 2 is new.
        Assert.Equal([Finished, Claimed, Unfinished], AssociationManager.Missions.Select(mission => mission.Mission.Status));
        // The dictionary holds the missions whose reward is waiting. Mission 1 was in that state
        // too but has been claimed, and mission 2 isn't finished.
        Assert.Equal([ids[0]], AssociationManager.msgAssociationMissionDic.Keys);

        MissionMessage.MsgMission Mission(int place, int status) => new() { TemplateId = ids[place], Status = status };
    });

    [Fact]
    public void Emblems_begin_with_the_own_one_and_with_the_second_if_no_table_has_it() => HeadlessGame.RunAtLogin(async _ =>
    {
        // The first emblem of the table has nothing before it, so the button back is hidden. For
        // 9999, which is in no table, the dialog begins with the second, and the button shows.
        foreach (var (emblem, isFirst) in new[] { (DataManager.Instance.AssociationIconTable.Keys.First(), true), (9999, false) })
        {
            var window = ScreenManager.Instance.CreateMenu<ViewAssociationModifIcon>(UIPath.UI_AssociationModifIcon)!;
            // The emblem is set before the dialog gets its first turn of the loop, so that it
            // starts from this one.
            window.SetAssocData(new() { IconId = emblem });
            await Task.Yield();
            await Task.Yield();
            Assert.Equal(!isFirst, window.SceneObject.Find("Panel/Info/Emblem/Pre")!.IsActive);
        }
    });

    [Fact]
    public void Whoever_has_lost_in_the_war_reads_what_and_nobody_on_a_board_has_less_than_nothing() =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            Player = new() { Id = "1" };
            // The board is opened once the connection stands, and the ranking is sent after that.
            await HeadlessGame.Until(() => NetControl.IsConnect);
            var board = ScreenManager.Instance.CreateMenu<ViewUnionWar>(UIPath.UI_UnionWar)!.SceneObject.Find("Panel/Board")!;
            await Task.Yield();
            // Var at the top is the player's own result, and the entry belongs to somebody else.
            // Both are negative but are treated differently.
            await hear(new RankingMessage.GetRankingsResp_4301
            {
                Var = -1200,
                MsgRankingEntry = { new RankingMessage.MsgRankingEntry { PlayerId = "2", Var = -300 } },
            });
            // The own loss is shown as it is, -1200, while the -300 of another player becomes 0.
            Assert.Equal(("-1200", "0"), (ValueIn("Self"), ValueIn("List/Viewport/Content/cell_1")));

            string ValueIn(string row) => board.Find<Text>($"{row}/Value")!.PlainContent;
        });

    [Fact]
    public void Gifts_and_post_are_taken_from_a_record_that_doesnt_say_where() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = 4 } };
        // The first record is about the own association and raises gifts and post to 2. The second
        // is about association 8 and must change neither, so the same pair is expected after both
        // rounds.
        foreach (var (association, gifts, post) in new[] { (7L, 2, 2), (8L, 0, 5) })
        {
            // The member's part doesn't say to which association it belongs, so the client has to
            // go by the id of the association beside it.
            await hear(new AssociationMessage.GetAssociationResp_6004
            {
                MsgAssociation = new() { Id = association },
                MsgAssociationMember = new() { DailyContributionCount = gifts, PositionId = post },
            });
            Assert.Equal((2, 2), (AssociationManager.GiftsToday, OwnAssociation.Membership!.PositionId));
        }
    });

    [Fact]
    public void A_gift_and_a_raised_building_show_before_the_next_record() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = Leader } };
        var building = DataManager.Instance.associationBuildingTable.Keys.First();
        var window = ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)!;
        // The record gives the starting point: building at level 1, ample funds and no gifts
        // today, since DailyContributionCount is left out and reads 0.
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new()
            {
                Id = 7,
                Level = 10,
                Funds = 90_000_000,
                MsgAssociationBuilding = { new AssociationMessage.MsgAssociationBuilding { Id = building, Level = 1 } },
            },
            MsgAssociationMember = new() { AssociationId = 7, PlayerId = "1", PositionId = Leader },
        });

        window.SceneObject.Find<Tabs>("Panel/BGPanel/Lables")!.Choose("Skill");
        // The answer to a gift is empty. The client has to count it by itself, from 0 to 1, as no
        // new record follows.
        await hear(new AssociationMessage.AssociationDonateResp_6013());
        Assert.StartsWith("1/", window.Page("Skill").Find<Text>("Pages/Donate/DonateNum/Num")!.PlainContent);
        window.Page("Skill").Find<Tabs>("Lables")!.Choose("Jineng");
        // Carries the new level and what is left of the funds. Both must show at once, with the
        // record from above still the latest one.
        await hear(new AssociationMessage.AssociationUpgradeBuildingResp_6015 { BuildingId = building, Level = 2, Funds = 5 });
        var works = window.Page("Skill").Find("Pages/Jineng")!;
        Assert.Equal(("LV.2", "5"),
            (works.Find<Text>($"Scroll View/{building}/Title/LV")!.PlainContent, works.Find<Text>("Gold/Value")!.PlainContent));
        // Only 5 is left in the funds, so a click on the next upgrade must not send a request.
        // There is nothing to wait for, hence the completed task.
        Assert.Empty(await HeadlessGame.Sent(6015, () =>
        {
            works.Find<Button>($"Scroll View/{building}/FuncBtn")!.Click();
            return Task.CompletedTask;
        }));
    });

    /// <summary>Tables may leave out who changes posts and what applicants must bring: then it is up to whoever lets these in.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(5, false)]
    public void Rights_that_no_post_has_go_with_that_over_applicants(int post, bool may) => HeadlessGame.RunAtLogin(async hear =>
    {
        var table = DataManager.Instance.AssociationPositionTable;
        // Copies each row with its place in the order of posts and the right over applicants.
        // Every other right is left false, as in a table that doesn't mention it.
        using var posts = new Exchange<AssociationPositionData>(table, [.. table.Select(row => (row.Key, new AssociationPositionData
        {
            id = row.Key,
            upId = row.Value.upId,
            downId = row.Value.downId,
            operateApply = row.Value.operateApply,
        }))]);
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = post } };
        var window = ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)!;
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new() { Id = 7, Level = 1 },
            MsgAssociationMember = new() { PositionId = post },
        });

        window.SceneObject.Find<Tabs>("Panel/BGPanel/Lables")!.Choose("Member");
        var member = new AssociationMessage.MsgAssociationMember { AssociationId = 7, PlayerId = "2", PositionId = Member };
        // The one other member has the lowest post, so that the player's missing right, and not
        // the member's rank, decides whether the button shows.
        await hear(new AssociationMessage.GetAssociationMembersResp_6010 { MsgAssociationMember = { member } });
        var page = window.Page("Member");
        // Post 1 may handle applicants and so gets the button for changing posts as well; post 5
        // gets neither this one nor the button for the conditions below.
        Assert.Equal(may, page.Find("Pages/Member/Scroll View/Viewport/Content/cell_1/FuncBtn")!.IsActive);
        page.Find<Tabs>("Lables")!.Choose("Apply");
        Assert.Equal(may, page.Find("Pages/Apply/Condition/DemandBtn")!.IsActive);
    });

    [Fact]
    public void The_menu_goes_on_counting_applicants_while_the_list_is_asked_for() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = Leader } };
        // The card is loaded first and has to follow the messages, as it would in the lobby.
        var card = AssetManage.Instance.LoadSceneObject("UILobbyMenu")!.GetComponentBelow<AssociationMenuCard>()!.SceneObject;
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new() { Id = 7 }, MsgAssociationMember = new() { PositionId = Leader },
        });
        await hear(new AssociationMessage.GetAssociationApplyListResp_6006
        {
            MsgAssociationApply =
            {
                new AssociationMessage.MsgAssociationApply { PlayerId = "2" },
                new AssociationMessage.MsgAssociationApply { PlayerId = "3" },
            },
        });
        // The notice about applicants has no contents, so the client must ask for the list again,
        // and once is enough. No answer is given here, and meanwhile the card must keep its 2
        // instead of falling to 0.
        Assert.Single(await HeadlessGame.Sent(6006, () => hear(new AssociationMessage.AssociationUpdateApply_6016())));
        Assert.Equal("2 人申請加入", card.Find<Text>("AssocInfo/Apply/ApplyNum")!.PlainContent);
    });

    [Fact]
    public void The_store_has_room_for_any_number_of_packs() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = Member } };
        // Replaces the goods with six packs that are shown on page 8, which is the page this store
        // reads.
        using var packs = new Exchange<GoodsData>(DataManager.Instance.GoodsTable,
            Enumerable.Range(1, 6).Select(id => (id, new GoodsData { id = id, pId = $"{id}", index = id, isShow = 1, pageId = 8 })));
        var window = ScreenManager.Instance.CreateMenu<ViewAssociationDetail>(UIPath.UI_AssociationDetail)!;
        await hear(new AssociationMessage.GetAssociationResp_6004 { MsgAssociation = new() { Id = 7 }, MsgAssociationMember = new() });
        window.ShowStore();
        // Two turns of the loop let the store create its packs and lay them out before they are
        // measured.
        await Task.Yield();
        await Task.Yield();
        var row = window.Page("Store").Find<RectTransform>("Pages/GiftBag/Packs")!;
        // Takes the right side of each visible pack through world space into the row and requires
        // it to lie within the row, with one unit allowed for rounding. If the row doesn't adapt,
        // the later packs end beyond its edge.
        Assert.All(row.Children.ToArray().Where(pack => pack.SceneObject.IsActive).Cast<RectTransform>(),
            pack => Assert.InRange(row.ToLocal(pack.ToWorld(new(pack.Rect.Right, 0, 0))).X, row.Rect.X, row.Rect.Right + 1));
    });

    /// <summary>Whoever is put out has nothing left to change, and whoever founds one late finds its house alone.</summary>
    [Fact]
    public void Dialogs_go_with_the_window_from_which_they_were_opened() => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7, PositionId = Leader } };
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationDetail);
        await hear(new AssociationMessage.GetAssociationResp_6004
        {
            MsgAssociation = new() { Id = 7 }, MsgAssociationMember = new() { PositionId = Leader },
        });
        // Creating a manager while the window is open must not open a second one.
        _ = new Game.AssociationSystem.AssociationManager();
        Assert.Single(ScreenManager.Instance.FindMenus<ViewAssociationDetail>());
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationModifRate);
        await Task.Yield();
        // The update names the membership as changed and brings a player without one, which means
        // that the player is out. The dialog for changing the rate must then close.
        await hear(new PlayerMessage.PlayerDataUpdateResp_1001
        {
            Type = { PlayerMessage.MsgPlayer.MsgAssociationFieldNumber },
            MsgPlayer = new(),
        });
        Assert.Null(ScreenManager.Instance.FindMenu<ViewAssociationModifRate>());

        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationHall);
        ScreenManager.Instance.CreateMenu(UIPath.UI_AssociationCreate);
        await Task.Yield();
        // Founding succeeds while the dialog is open above the hall. The dialog must go, and the
        // window of the new association has to be there.
        await hear(new AssociationMessage.CreateAssociationResp_6001
        {
            MsgAssociation = new() { Id = 8 }, MsgAssociationMember = new() { PositionId = Leader },
        });
        Assert.Null(ScreenManager.Instance.FindMenu<ViewAssociationCreate>());
        Assert.NotNull(ScreenManager.Instance.FindMenu<ViewAssociationDetail>());
    });

    /// <summary>
    /// Level 0 and level 99 stand for levels without a row, below and above those in the table.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(99)]
    public void An_association_of_an_unknown_level_has_room(int level) => HeadlessGame.RunAtLogin(async hear =>
    {
        Player = new() { Id = "1" };
        var hall = ScreenManager.Instance.CreateMenu<ViewAssociationHall>("UIAssociationHall")!.SceneObject;
        await Task.Yield();
        // With three members and no known limit the association must still be listed. If a missing
        // row meant a limit of 0, it would count as full and the sketch would stay hidden.
        await hear(new AssociationMessage.GetAssociationListResp_6005
        {
            PageMaxCount = 1,
            MsgAssociation = { new AssociationMessage.MsgAssociation { Id = 1, Name = "茶會", Level = level, MemberCount = 3 } },
        });
        Assert.True(hall.Find("Panel/BGPanel/AssocSketch")!.IsActive);
    });
}
