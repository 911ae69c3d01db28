/*
 * Plays server answers about players, friends, pets and wishes to a client that runs inside the
 * test, with missing ids or numbers that no table holds, and checks what the windows show. Each
 * body runs through HeadlessGame.RunAtLogin and hands its messages to the hear delegate, or calls
 * the drawing helpers directly on a loaded template. Where a loop shows several records in one
 * object, a known one comes before an unknown one, so that leftovers of the first would be
 * noticed. Tables are replaced through Exchange for the length of a body, and loops that open a
 * window anew close all windows between turns.
 */
using Game;
using Game.Data;
using Ginkgo;

namespace GameTests;

/// <summary>People as another server tells of them: without an id, or with frames, companions and pets that nobody knows here.</summary>
public sealed class OtherPeopleTests
{
    /// <summary>
    /// Stands for whatever the tables don't hold: a frame, a companion, a garment, a pet, a title
    /// or an emblem.
    /// </summary>
    const int Unknown = 9999;

    [Fact]
    public void A_record_without_an_id_is_that_of_whoever_was_asked_about() => HeadlessGame.RunAtLogin(async hear =>
    {
        // This id looks nearly like that of a companion, whom nobody can report.
        const string Other = "C10382417";
        LocalPlayerData.player = new() { Id = "1" };
        // A missing id may arrive as empty text or as "0"; the client has to treat both alike.
        foreach (var id in (string[])["", "0"])
        {
            PlayerKit.ShowPersionMessage(Other);
            await Task.Yield();
            await Task.Yield();
            var window = ScreenManager.Instance.FindMenu<ViewPersionSystem>()!;
            // The garment is a real one, so the wish gives the card something valid to draw and
            // the id is the only odd thing in the record.
            var wish = new PlayerMessage.MsgWishData { Pos = 1, ClothingId = DataManager.Instance.RoleClothesTable.Keys.First() };
            await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010
            {
                MsgOhterPlayer = new() { Id = id, Name = "陳伯", WishData = { wish } },
            });
            // The mask lies over the window until the answer is accepted. Were the record matched
            // by its own id, it would count as somebody else's and the mask would stay.
            Assert.False(window.SceneObject.Find("Mask")!.IsActive);
            var facts = window.SceneObject.Find("Panel/Page/Detail/PlayerInfo")!;
            // With no id in the record there is none to copy, yet the buttons for dealing with
            // another player must be there.
            Assert.Equal(("陳伯", false, true),
                (facts.Find<Text>("Name/msg")!.PlainContent, facts.Find("IDNumCopy")!.IsActive, facts.Find("OtherMsg/Btns")!.IsActive));
            // The report window needs its turns to open after the first click; only its Send
            // button makes the client send message 1020.
            var reports = await HeadlessGame.Sent(1020, async () =>
            {
                facts.Find<Button>("OtherMsg/Btns/Report")!.Click();
                await Task.Yield();
                await Task.Yield();
                ScreenManager.Instance.FindMenu<ViewReport>()!.SceneObject.Find<Button>("Panel/Send")!.Click();
            });
            // The payload is parsed to see whom the report names: the id that was asked about, not
            // the empty one or "0" from the record. Assert.Single also makes sure that only one
            // report went out.
            var report = PlayerMessage.ComplaintPlayerReq_1020.Parser.ParseFrom(Assert.Single(reports).Payload.Span);
            Assert.Equal(Other, report.ComplaintPlayerId);
            // The next turn looks the windows up by their type, so those of this turn must be gone
            // first.
            ScreenManager.Instance.CloseAll();
            await Task.Yield();
        }
    });

    [Fact]
    public void A_friends_card_shows_nothing_of_the_friend_before() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Each of these is visible for the first friend and hidden for the second, so one that
        // isn't reset shows up as a leftover.
        string[] parts =
        [
            "PlayerInfo/HeadImg/HeadBox",
            "Page/Detail/RoleInfo/HeadImg/img",
            "Page/Detail/RoleInfo/RoleName",
            "Page/Detail/RoleInfo/Tmp",
            "Page/Detail/PetInfo",
            "Page/Detail/GameInfo/Cup/Emblem",
        ];
        var tables = DataManager.Instance;
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new FriendMessage.GetFriendsResp_4201 { MsgFriendEntry = { Friend("2"), Friend("3") } });
        var window = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!.SceneObject;
        await Task.Yield();
        await Task.Yield();
        // The order matters: the friend with full data comes first, and the second has to clear
        // what the first has left.
        foreach (var (id, isKnown) in new[] { ("2", true), ("3", false) })
        {
            // The rows of the list are named after the friends' ids.
            window.Find<Button>($"Page/Friend/Players/Viewport/Content/{id}")!.Click();
            var garment = isKnown ? tables.RoleClothesTable.Keys.First() : Unknown;
            // The second one's record has no id.
            await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010
            {
                MsgOhterPlayer = new()
                {
                    Id = isKnown ? id : "", UseHeadBoxId = isKnown ? 1 : Unknown, TotalTrophyNum = isKnown ? 1 : -1,
                    MsgRole = new() { Id = isKnown ? 11 : Unknown, LastTime = 1 },
                    PetFightTId = isKnown ? tables.PetTable.Keys.First() : Unknown,
                    WishData = { new PlayerMessage.MsgWishData { Pos = 1, ClothingId = garment } },
                },
            });
            // The part's name stands on both sides of the comparison only so that a failure says
            // which part it was.
            foreach (var part in parts)
                Assert.Equal((part, isKnown), (part, window.Find($"Panel/{part}")!.IsShown));
            // A wish for an unknown garment counts as no wish: the hint for an empty list appears
            // and the first place stays hidden.
            window.Find<Tabs>("Panel/Label")!.Choose("Wish");
            Assert.Equal((!isKnown, isKnown),
                (window.Find("Panel/Page/Wish/Empty")!.IsActive, window.Find("Panel/Page/Wish/Root/0")!.IsActive));
            // Most of the parts checked in the next turn lie on the detail page, so that page has
            // to be in front again.
            window.Find<Tabs>("Panel/Label")!.Choose("Detail");
        }

        // Only the list tells of the third friend, and the server nothing else.
        await hear(new FriendMessage.GetFriendsResp_4201 { MsgFriendEntry = { Friend("2"), Friend("3"), Friend("4") } });
        // The list was told anew with one friend more. Its rows may be rebuilt, but the choice of
        // friend 3 must outlast that.
        Assert.True(window.Find("Page/Friend/Players/Viewport/Content/3/Select")!.IsActive, "the open card stays");
        window.Find<Button>("Page/Friend/Players/Viewport/Content/4")!.Click();
        // The request for friend 4 is refused, so there is nothing to show; the card must be
        // emptied, or friend 3's facts would stand under friend 4.
        await hear(new ClientMessage.ErrorResp_2());
        Assert.Equal((false, false), (window.Find("Panel/PlayerInfo")!.IsActive, window.Find("Panel/Page/Detail")!.IsActive));

        // The id doubles as the name, and the relation is Followed, the kind that the friends'
        // page lists.
        static FriendMessage.MsgFriendEntry Friend(string id) => new() { FriendId = id, FriendName = id, Type = RelationType.Followed };
    });

    [Fact]
    public void A_card_shows_a_figure_in_unknown_clothes_and_pets_that_come_late() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        PlayerKit.ShowPersionMessage("2");
        await Task.Yield();
        await Task.Yield();
        // Both the clothing and the pet are unknown. The name checked below shows that the card
        // was still filled in.
        await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010
        {
            MsgOhterPlayer = new()
            {
                Id = "2",
                Name = "陳伯",
                CreateRoleId = 3,
                PetFightTId = Unknown,
                CreateRoleClothing = { new PlayerMessage.MsgClothing { Id = Unknown } },
            },
        });
        var window = ScreenManager.Instance.FindMenu<ViewPersionSystem>()!.SceneObject;
        Assert.Equal("陳伯", window.Find<Text>("Panel/Page/Detail/PlayerInfo/Name/msg")!.PlainContent);

        window.Find<Tabs>("Panel/Label")!.Choose("Pet");
        // The pets come in a message of their own, after the tab was opened, so the page must fill
        // itself then. Of the two, only the one in the table gets a cell.
        await hear(new PetMessage.GetOtherPetListResp_8111
        {
            PlayerId = "2",
            MsgPets =
            {
                new PetMessage.MsgSimplePet { TId = DataManager.Instance.PetTable.Keys.First(), Level = 1 },
                new PetMessage.MsgSimplePet { TId = Unknown },
            },
        });
        Assert.Single(window.Find("Panel/Page/Pet/Scroll View/Viewport/Content")!.Transform.Children.ToArray(),
            cell => cell.SceneObject.IsActive);
    });

    /// <summary>The same row shows one after the other.</summary>
    [Theory]
    [InlineData("PlayerHead")]
    [InlineData("SeatHead")]
    public void An_unknown_frame_is_the_common_ring(string template) => HeadlessGame.RunAtLogin(_ =>
    {
        var head = AssetManage.Instance.LoadSceneObject(template)!;
        // Known and unknown frames alternate on one object, so both directions of the change are
        // tested. 0, a player with no frame, counts as unknown.
        foreach (var (frame, isKnown) in new[] { (1, true), (Unknown, false), (2, true), (0, false) })
        {
            PlayerKit.SetHeadBox(head, frame);
            // Exactly one of the frame and the ring is active at a time. The number is repeated on
            // both sides to name the failing case.
            Assert.Equal((frame, isKnown, !isKnown), (frame, head.Find("HeadBox")!.IsActive, head.Find("Ring")!.IsActive));
        }
        // Nothing here is awaited, so the body isn't async and hands back a finished task.
        return Task.CompletedTask;
    });

    [Fact]
    public void An_unknown_head_at_the_table_is_a_dark_shape() => HeadlessGame.RunAtLogin(_ =>
    {
        var head = AssetManage.Instance.LoadSceneObject("SeatHead")!;
        // The last turn repeats the first: the black tint of the unknown companion must be taken
        // off again when the head is used for a known one.
        foreach (var (role, color) in new[] { (11, Color.White), (Unknown, Color.Black), (11, Color.White) })
        {
            PlayerKit.SetSeatHead(head, "", role, 0);
            // Black over a sprite leaves its outline, so a sprite must be there in each case;
            // without one there would be no shape.
            Assert.Equal((true, color), (head.Find<Image>("Head")!.Sprite != null, head.Find<Image>("Head")!.Color));
        }
        return Task.CompletedTask;
    });

    [Fact]
    public void A_card_with_an_unknown_title_frame_and_emblem_shows_none_the_ring_and_the_first() => HeadlessGame.RunAtLogin(async _ =>
    {
        // No level has this number, so there is no row to tell how much experience the next one
        // needs; the text is then just the player's own 5.
        LocalPlayerData.player = new() { Id = "1", Lv = Unknown, Exp = 5 };
        PlayerKit.ShowPersionMessage("1");
        await Task.Yield();
        Assert.Equal("5", Scene.Current.Find("UIPersionSystem(Clone)/Panel/Page/Detail")!.Find<Text>("MyMsg/Exp/ExpTex")!.PlainContent);
        var facts = Scene.Current.Find("UIPersionSystem(Clone)/Panel/Page/Detail/PlayerInfo")!;
        // The same facts are drawn twice, first with number 2 for frame, title and emblem, then
        // with the unknown one, so everything set by the first must be undone.
        foreach (var (number, isKnown) in new[] { (2, true), (Unknown, false) })
        {
            PlayerFacts.Show(facts, new()
            {
                UseHeadBoxId = number,
                NewTitleId = number,
                MsgAssociation = new() { AssociationId = 7, AssociationName = "茶會", IconId = number },
            });
            Assert.Equal((isKnown, !isKnown), (facts.Find("HeadImg/headBox")!.IsActive, facts.Find("HeadImg/frame")!.IsActive));
            Assert.Equal((isKnown, !isKnown),
                (facts.Find("PlayerTitle/TitleAnim")!.IsActive, facts.Find("PlayerTitle/TitleHint")!.IsActive));
            // An unknown emblem falls back on the first picture and is not left empty or at the
            // second one from the turn before.
            Assert.Equal(AssetManage.Instance.GetSprite(isKnown ? "Conf_Icon_2" : "Conf_Icon_1"),
                facts.Find<Image>("AssociationInfo/Icon")!.Sprite);
        }
    });

    [Fact]
    public void Followers_come_in_pages_of_any_size_and_without_a_sound() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Concern is what the number of entries is measured against in the loop below.
        LocalPlayerData.player = new() { Id = "1", Concern = 4 };
        var window = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!.SceneObject;
        await Task.Yield();
        window.Find<Tabs>("Buttons")!.Choose("FS");
        var home = HotMain.instance.SceneObject;
        // Choosing a tab may play a sound on this object. The test waits for it to end, or it
        // would be taken for one caused by the pages.
        await HeadlessGame.Until(() => home.GetComponents<AudioSource>().Count <= 1);
        // Against a Concern of 4, three entries fall short, four match and seven exceed it; only
        // the match hides the paging buttons.
        foreach (var (count, hasMore) in new[] { (3, true), (4, false), (7, true) })
        {
            // The ids start at 2, since 1 is the player.
            await hear(new FriendMessage.GetFollowedFriendsResp_4207
            {
                PageNo = 1,
                MsgFriendEntry = { Enumerable.Range(2, count).Select(id => new FriendMessage.MsgFriendEntry { FriendId = $"{id}" }) },
            });
            Assert.Equal((count, hasMore), (count, window.Find("Page/Friend/LR")!.IsActive));
            // At most one audio source may remain, so a page that arrives plays nothing of its
            // own.
            Assert.True(home.GetComponents<AudioSource>().Count <= 1);
        }
    });

    [Fact]
    public void A_best_hand_has_five_cards_though_the_last_lies_among_them_or_all_come_as_a_group() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new FriendMessage.GetFriendsResp_4201
        {
            MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "2", Type = RelationType.Followed } },
        });
        var window = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!.SceneObject;
        await Task.Yield();
        await Task.Yield();

        // The expected pictures are kept as a set, because the order in which the cards lie isn't
        // tested.
        var straight = Enumerable.Range(1, 5).Select(card => AssetManage.Instance.GetSprite($"mj_{card}")).ToHashSet();
        // HuPai is 5 each time. The hand 1 to 4 needs it added, 1 to 5 already has it, and in the
        // third case the group holds all five, so 7 and 8 must not be shown.
        foreach (var (hand, group) in new[] { ((int[])[1, 2, 3, 4], (int[])[]), ([1, 2, 3, 4, 5], []), ([7, 8], [1, 2, 3, 4, 5]) })
        {
            await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010
            {
                MsgOhterPlayer = new()
                {
                    Id = "2",
                    MsgDaHuPaiData = new()
                    {
                        HisType = (int)Game.Fight.CardCategory.Straight,
                        MJ = { hand },
                        MsgPaiGroupInfo = { new PlayerMessage.MsgPaiGroupInfo { Type = 3, Vars = { group } } },
                        HuPai = 5,
                    },
                },
            });
            var cards = window.Find("Panel/Page/Detail/OtherInfo/PanXing")!.Transform.Children.ToArray()
                .Where(card => card.SceneObject.IsActive).Select(card => card.SceneObject.GetComponent<Image>()!.Sprite).ToArray();
            // A set comparison overlooks doubles, so the number of cards is checked too: a 5 drawn
            // twice would give six cards and still equal the set.
            Assert.Equal((5, true), (cards.Length, straight.SetEquals(cards)));
        }
    });

    [Fact]
    public void Wishes_are_granted_that_the_answer_names_or_all_if_it_names_none() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Enough gold and jewels for both garments, so that the purchase isn't stopped by the
        // price.
        LocalPlayerData.player = new() { Id = "1", Money = 1_000_000_000, Jewel = 1_000_000 };
        var garments = DataManager.Instance.RoleClothesTable.Values.Take(2).ToArray();
        // A granted wish bears the giver's id. Naming the second garment gives an empty first
        // entry and "1", joined as ",1"; naming none grants both, "1,1".
        foreach (var (named, granted) in new[] { ((int[])[garments[1].id], ",1"), ([], "1,1") })
        {
            var wishes = garments.Select(row => new PlayerMessage.MsgWishData { ClothingId = row.id });
            // The friend is told anew in each turn with wishes that bear no giver, which wipes out
            // what the turn before has granted.
            await hear(new FriendMessage.GetFriendsResp_4201
            {
                MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "2", WishData = { wishes } } },
            });
            ViewWishSystem.OnBuyItem(garments, "2");
            await hear(new PlayerMessage.SendRoleClothingResp_1117 { ClothingId = { named } });
            Assert.Equal(granted, string.Join(',', FriendManager.GetFriendById("2")!.WishData.Select(wish => wish.PlayerId)));
        }
    });

    [Fact]
    public void Whoever_follows_nobody_is_told_so_though_somebody_is_shut_out() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // Each turn lists one friend. Somebody on the blacklist is in the list but isn't followed,
        // so a mere count of entries would give the wrong hint.
        foreach (var (relation, isNobodyFollowed) in new[] { (RelationType.Blacklisted, true), (RelationType.Followed, false) })
        {
            await hear(new FriendMessage.GetFriendsResp_4201
            {
                MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "2", Type = relation } },
            });
            var window = ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)!;
            window.ShowWishListPanel();
            Assert.Equal((isNobodyFollowed, !isNobodyFollowed), (Shows("Nobody"), Shows("TipstTxt")));
            ScreenManager.Instance.CloseAll();
            await Task.Yield();

            // Looks in the window of the current turn, since each pass of the loop has its own
            // variable for the function to capture.
            bool Shows(string words) => window.SceneObject.Find($"WishListPanel/Page/Wish/Empty/{words}")!.IsShown;
        }
    });

    [Fact]
    public void Whoever_has_no_invitation_code_sees_none() => HeadlessGame.RunAtLogin(async _ =>
    {
        // The full code comes first. Six places take one sign each, and joined together they must
        // give the code again, or empty text when there is none.
        foreach (var code in (string[])["AB12CD", ""])
        {
            LocalPlayerData.player = new() { Id = "1", MyInvitationCode = code };
            var window = ScreenManager.Instance.CreateMenu<ViewInviteNewPlayer>(UIPath.UI_InviteNewPlayer)!.SceneObject;
            await Task.Yield();
            await Task.Yield();
            var signs = Enumerable.Range(0, 6).Select(place => window.Find<Text>($"Panel/InviteCode/{place}/Sign")!.PlainContent);
            Assert.Equal(code, string.Concat(signs));
            ScreenManager.Instance.CloseAll();
            await Task.Yield();
        }
    });

    [Fact]
    public void An_emoji_that_costs_gold_and_jewels_names_both() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Companion = 11;
        LocalPlayerData.player = new() { Id = "1", Money = 5000, Jewel = 100 };
        // The only emoji costs both 3000 gold and 20 jewels, and the player has enough of each.
        using var emoji = new Exchange<EmojiData>(DataManager.Instance.RoleEmojiTable,
            [(1, new EmojiData { id = 1, roleId = Companion, unlockMoney = 3000, unlockJewel = 20, emoji = "" })]);
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { new PlayerMessage.MsgRole { Id = Companion, LastTime = -1 } } });
        // The window takes its companion from this static field, so it must be set before the
        // window is created.
        ViewEmojiUnlock.roleId = Companion;
        ScreenManager.Instance.CreateMenu("UIEmojiUnlock");
        await Task.Yield();
        await Task.Yield();
        // Single also demands that only one price is visible; the two amounts must stand in its
        // two number fields.
        var price = Scene.Current.Find("UIEmojiUnlock(Clone)")!.GetComponentsBelow<Price>()
            .Single(price => price.SceneObject.IsShown).SceneObject;
        Assert.Equal(("3000", "20"), (price.Find<Text>("Number")!.PlainContent, price.Find<Text>("OtherNumber")?.PlainContent));
    });

    [Fact]
    public void An_advert_whose_picture_isnt_here_keeps_nobody_waiting() => HeadlessGame.RunAtLogin(_ =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // The advert may be shown, but no picture has its icon's name.
        using var adverts = new Exchange<AdvertisingData>(DataManager.Instance.AdvertisingDataTable,
            [(1, new AdvertisingData { id = 1, canShow = 1, Icon = "painted elsewhere" })]);
        var hasGoneOn = false;
        ViewStartAdvertising.CreateAdvertising(() => hasGoneOn = true);
        // There is no yield before this check, so the callback must have run within the call
        // itself.
        Assert.True(hasGoneOn);
        return Task.CompletedTask;
    });

    [Fact]
    public void Invitations_lie_in_the_order_of_their_table_and_with_any_number_of_rewards() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // Four equal rewards are joined into one JSON list, to see whether the row has room for
        // them.
        var rewards = $"[{string.Join(',', Enumerable.Repeat("""{"type":1,"id":1,"num":5}""", 4))}]";
        using var missions = new Exchange<MissionData>(DataManager.Instance.MissionTable, Enumerable.Range(1, 3)
            .Select(id => (id, new MissionData { id = id, open = true, type = MissionType.OfGuests, rewardJson = rewards })));
        var window = ScreenManager.Instance.CreateMenu<ViewInviteNewPlayer>(UIPath.UI_InviteNewPlayer)!.SceneObject;
        await Task.Yield();
        // The server names the missions as 3, 1, 2, while the rows must follow the table: 1, 2, 3.
        var unfinished = ((int[])[3, 1, 2])
            .Select(id => new MissionMessage.MsgMission { TemplateId = id, Status = MissionState.Unfinished });
        await hear(new MissionMessage.GetMissionDataResp_5001 { MainMission = { unfinished } });
        // The tab is chosen only after the missions have come, and the two yields after it let the
        // rows be built and laid out.
        window.Find<Tabs>("Panel/Lables")!.Choose(nameof(ViewInviteNewPlayer.LableType.Multi));
        await Task.Yield();
        await Task.Yield();
        var rows = window.Find<ScrollRect>("Panel/Tasks")!.Content!.Children.ToArray().Where(row => row.SceneObject.IsActive).ToArray();
        Assert.Equal(["1", "2", "3"], rows.Select(row => row.SceneObject.Name));
        // The right edge of the last reward is carried through world space into the card's
        // coordinates; if it lies between the card's own edges, the rewards don't run out of the
        // row.
        var card = (RectTransform)rows[0];
        var last = (RectTransform)rows[0].Find("Awards")!.Children.ToArray()[^1];
        Assert.InRange(card.ToLocal(last.ToWorld(new(last.Rect.Right, 0, 0))).X, card.Rect.X, card.Rect.Right);
    });

    [Fact]
    public void Phrases_of_a_language_that_nobody_speaks_here_come_with_no_star() => HeadlessGame.RunAtLogin(async _ =>
    {
        const int Companion = 11;
        LocalPlayerData.player = new() { Id = "1" };
        // Four phrases of one companion, with ids 1 to 4 and languages 0 to 3, differ in nothing
        // but the language.
        using var phrases = new Exchange<HotLanguageData>(DataManager.Instance.RoleHotLanguageTable,
            Enumerable.Range(0, 4).Select(language =>
                (language + 1, new HotLanguageData { id = language + 1, roleId = Companion, language = language })));
        // Set before the window is created, because the window reads the companion from this
        // static field.
        ViewFastSayUnlock.roleId = Companion;
        ScreenManager.Instance.CreateMenu("UIFastSayUnlock");
        await Task.Yield();
        await Task.Yield();
        var list = Scene.Current.Find("UIFastSayUnlock(Clone)")!.Find("FastSay/Viewport/Content")!;
        // Of the four languages only one may give a row; the others must be left out and must not
        // stop the list from being built.
        Assert.Single(list.Transform.Children.ToArray(), row => row.SceneObject.IsActive);
    });
}
