/*
 * Runs a whole practice server in a temporary folder and checks chat, news, relations, letters,
 * gifts and the regulars' behaviour through real client connections. InitializeAsync writes
 * accounts and tables, starts the server and logs the first account in; tests then send requests
 * through client, or reach into the hall with Change. Time stands still unless a test calls Pass,
 * which rings timers, or sets clock.Now, which jumps past them. Restart puts a new server on the
 * same folder and clock, so what was saved must be found again; a test has to connect and log in
 * anew afterwards.
 */
using Game.Data;
using Google.Protobuf;
using Practice.Accounts;
using Practice.ComputerPlayers;
using Practice.Dressing;
using Practice.Hall;
using Practice.Social;
using static Game.Data.Texts;

namespace Practice.Tests;

/// <summary>People in the house: what they say, whom they follow, and what they send each other.</summary>
public sealed class SocialTests : IAsyncLifetime
{
    /// <summary>
    /// Rows of the MailData table that WriteHouse writes: 1001 is also its newMailId, the letter
    /// that waits at the first login.
    /// </summary>
    const int Letter = 1001, FirstOfRegulars = 1701;

    /// <summary>Some time after midnight, on a Tuesday.</summary>
    static readonly DateTimeOffset start = new(2026, 3, 3, 14, 30, 0, TimeSpan.Zero);

    /// <summary>
    /// Serves as data folder and asset folder at once, and outlives each Restart, which is how
    /// saved talk and letters can be read back.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("practice").FullName;
    /// <summary>
    /// Shared by all servers of one test, so a restarted server goes on at the moment where the
    /// last one stopped.
    /// </summary>
    readonly SteppedClock clock = new(start);
    PracticeServer server = null!;
    TestClient client = null!;
    /// <summary>
    /// The answer to the first login, never refreshed. Tests take only the id and the invitation
    /// code from it; current values have to be read through Change.
    /// </summary>
    PlayerMessage.MsgPlayer self = null!;

    /// <summary>
    /// The order matters: accounts and tables must lie in the folder before the server starts, and
    /// the records are changed before the login so that its answer shows them.
    /// </summary>
    public async ValueTask InitializeAsync()
    {
        // The third column becomes the purse: sums in the tests below start from 9000.
        File.WriteAllText($"{folder}/accounts.tsv", "陳伯\t1\t9000\n美姐\t2\t9000\n");
        TableFile.WriteHouse(folder);
        await Restart();
        // Level 3 is just enough to talk, as chatLevelLimit is 3; at level 2 the house refuses.
        await Change("陳伯", player => player.Record.Lv = 3);
        // Without IsConcern nobody can follow her: the request would be refused with
        // FollowedByNobody.
        await Change("美姐", player => (player.Record.Lv, player.Record.IsConcern) = (3, true));
        client = await TestClient.Connect(server);
        self = await client.LogIn("陳伯");
    }

    /// <summary>
    /// Clients go before their server, and the folder goes last because the server works in it.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        await client.DisposeAsync();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A history that no client can take would end the line at each login.</summary>
    [Fact]
    public async Task Too_much_talk_shuts_nobody_out_and_the_newest_words_of_everybody_stay()
    {
        // Each line is 480 characters of three bytes, 1,440 bytes in UTF-8; 5 talks of 100 lines
        // make 720,000 bytes, far more than one history may hold.
        await Change("陳伯", player =>
        {
            for (var stranger = 0; stranger < 5; stranger++)
            {
                var id = server.Hall.Regulars.All[stranger].Id;
                // Times run from 0 to 99 for the first stranger and from 4000 to 4099 for the
                // last, so the talks don't overlap in time.
                for (var line = 0; line < 100; line++)
                    player.State<Conversations>().Add(id, new(stranger * 1000 + line, IsOwn: false, new string('茶', 480)));
            }
        });
        var history = await client.Ask<ChatMessage.GetHistoryChatContentsResp_4102>(new ChatMessage.GetHistoryChatContentsReq_4102());
        // The upper bound is what a client can take; the lower one fails if the history is cut
        // much shorter than needed. Between them there is room for some 55 to 70 lines.
        Assert.InRange(history.CalculateSize(), 80_000, 102_000);
        // Cutting by time alone would leave only the last stranger's lines, from about 4030 on.
        // The newest line of each talk must be there, also 99, the oldest of these five.
        var talks = history.MsgChatContent.Where(line => line.ChannelType == 5).GroupBy(line => line.FromPlayerId);
        Assert.Equal([99, 1099, 2099, 3099, 4099], talks.Select(talk => talk.Max(line => line.FromTime)).Order());
    }

    [Fact]
    public async Task A_regular_who_has_heard_a_no_asks_for_no_more_games_that_day()
    {
        // A jump to nine in the evening; no timer rings until Pass is called.
        clock.Now = new(2026, 3, 3, 21, 0, 0, TimeSpan.Zero);
        await Change("陳伯", player => (player.Record.CreateRoleId, player.Record.SumJuNum) = (1, 1));
        await Pass(TimeSpan.FromMinutes(3));
        var refused = (await client.Next<PlayerMessage.BeInvitedMatchingResp_1014>()).PlayerId;
        // Only the id is filled in. The answer itself keeps its default, which counts as a no.
        await client.Ask<PlayerMessage.ReplyInviteMatchingResp_1015>(new PlayerMessage.ReplyInviteMatchingReq_1015 { PlayerId = refused });
        await Pass(TimeSpan.FromMinutes(10));
        // This request is a marker: once its answer 1590 arrives, whatever was sent to the client
        // before it has been read.
        await client.Send(new PlayerMessage.InviteInfoReq_1590());
        // Other regulars may still ask in those ten minutes; only an invitation from the one who
        // was refused fails the test.
        while (await client.Receive() is var (id, payload) && id != 1590)
            Assert.False(id == 1014 && PlayerMessage.BeInvitedMatchingResp_1014.Parser.ParseFrom(payload).PlayerId == refused);
    }

    /// <summary>Others may have any name: it is told as it is, and each client writes it as plain text.</summary>
    [Fact]
    public async Task News_reach_everybody_in_the_lobby_once_and_never_two_at_a_time()
    {
        await using var other = await TestClient.Connect(server);
        await other.LogIn("美姐");
        // Both are told within one call on the hall, at the same instant, so the second comes too
        // soon and is dropped.
        await Change("陳伯", _ =>
        {
            server.Hall.News.Tell(News.Cup, "<b>%%");
            server.Hall.News.Tell(News.Cup, "太快");
        });
        // Long enough for the next piece of news to be let through.
        await Pass(TimeSpan.FromSeconds(21));
        await Change("陳伯", _ => server.Hall.News.TellOfWin("陳伯", Game.Fight.CardCategory.Straight, winsInARow: 10));
        // Each listener must get these two in a row. A repeated first piece or the dropped "太快"
        // would turn up where the streak is expected.
        foreach (var listener in new[] { client, other })
        {
            Assert.Equal((News.Cup, "<b>%%"), await Next(listener));
            Assert.Equal((News.Streak, "陳伯 10"), await Next(listener));
        }

        // Skips talk and other channels until a message with exactly one line on channel 4 comes.
        // The words to fill in are joined by blanks: a name and 10 wins give "陳伯 10".
        static async Task<(int, string)> Next(TestClient listener)
        {
            for (; ; )
            {
                if (await listener.Next<ChatMessage.SendChatResp_4101>() is { MsgChatContent: [{ ChannelType: 4 } line] })
                    return (line.TemplateId, string.Join(' ', line.ReplaceStr));
            }
        }
    }

    [Fact]
    public async Task Two_players_talk_and_find_their_words_again()
    {
        await using var other = await TestClient.Connect(server);
        var friend = await other.LogIn("美姐");
        // Words on channel 2 go to everybody in the hall, the speaker included, so both
        // connections must receive them.
        await client.Send(new ChatMessage.SendChatReq_4101 { ChannelType = 2, Content = "今晚開桌嗎？" });
        Assert.Equal(("陳伯", "今晚開桌嗎？"), Said(await other.Next<ChatMessage.SendChatResp_4101>()));
        Assert.Equal(("陳伯", "今晚開桌嗎？"), Said(await client.Next<ChatMessage.SendChatResp_4101>()));

        await Pass(TimeSpan.FromSeconds(2));
        // From here on two looks at the clock give two different times. The time sent with the
        // whisper and the time kept in the conversation agree at the end only if they come from
        // one look.
        clock.EachLook = TimeSpan.FromMilliseconds(1);
        await other.Send(new ChatMessage.SendChatReq_4101 { ChannelType = 5, Content = "<size=99>開</size>", ToPlayerId = self.Id });
        var whisper = await NextOf(client, friend.Id);
        Assert.Equal(("美姐", "<size=99>開</size>"), Said(whisper));

        // Ends the server and the first client, so the history below can only come from what was
        // saved in the folder.
        await Restart();
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
        var history = await client.Ask<ChatMessage.GetHistoryChatContentsResp_4102>(new ChatMessage.GetHistoryChatContentsReq_4102());
        // Single also proves that the whisper wasn't kept twice. Its markup comes back just as it
        // was sent.
        Assert.Equal("<size=99>開</size>", history.MsgChatContent.Single(line => line.ChannelType == 5).Content);
        var talks = await client.Ask<ChatMessage.GetSimpleChatDataResp_4122>(new ChatMessage.GetSimpleChatDataReq_4122());
        Assert.Equal(friend.Id, talks.SimpleChatData.Single().PlayerId);
        var page = await client.Ask<ChatMessage.GetPrivateChatContentsResp_4150>(
            new ChatMessage.GetPrivateChatContentsReq_4150 { FriendId = friend.Id, Page = 1, PageSize = 100 });
        // Clients know a line again by its time.
        Assert.Equal((friend.Id, whisper.MsgChatContent.Single().FromTime), (page.FriendId, page.MsgChatContent.Single().FromTime));

        // A regular may have said something meanwhile.
        static async Task<ChatMessage.SendChatResp_4101> NextOf(TestClient client, string speaker)
        {
            // Reads on until the wanted speaker is heard; each message is expected to carry
            // exactly one line, or Single throws.
            ChatMessage.SendChatResp_4101 news;
            do
                news = await client.Next<ChatMessage.SendChatResp_4101>();
            while (news.MsgChatContent.Single().FromPlayerId != speaker);
            return news;
        }

        static (string, string) Said(ChatMessage.SendChatResp_4101 news) =>
            (news.MsgChatContent.Single().FromPlayerName, news.MsgChatContent.Single().Content);
    }

    [Fact]
    public async Task Players_follow_and_shut_out_one_another()
    {
        await using var other = await TestClient.Connect(server);
        var friend = await other.LogIn("美姐");
        // Type 1 in the entry stands for following, and type 2, further down, for being shut out.
        var followed = await client.Ask<FriendMessage.AddConcernResp_4202>(new FriendMessage.AddConcernReq_4202 { FriendId = friend.Id });
        Assert.Equal((friend.Id, 1), Entry(followed.MsgFriendEntry));
        // The one who is followed is told without asking. Type lists the fields that changed, here
        // the number of followers alone.
        var record = await other.Next<PlayerMessage.PlayerDataUpdateResp_1001>();
        Assert.Equal(([PlayerMessage.MsgPlayer.ConcernFieldNumber], 1), (record.Type, record.MsgPlayer.Concern));
        var followers = await other.Ask<FriendMessage.GetFollowedFriendsResp_4207>(
            new FriendMessage.GetFollowedFriendsReq_4207 { PageNo = 1, PageCount = 5 });
        Assert.Equal((self.Id, 1), (followers.MsgFriendEntry.Single().FriendId, followers.PageNo));

        // Shutting out takes the place of following: one entry remains, now of type 2, and the
        // other's number of followers falls back to 0.
        await client.Ask<FriendMessage.AddBlacklistResp_4203>(new FriendMessage.AddBlacklistReq_4203 { FriendId = friend.Id });
        var friends = await client.Ask<FriendMessage.GetFriendsResp_4201>(new FriendMessage.GetFriendsReq_4201());
        Assert.Equal((friend.Id, 2), Entry(friends.MsgFriendEntry.Single()));
        Assert.Equal(0, (await other.Next<PlayerMessage.PlayerDataUpdateResp_1001>()).MsgPlayer.Concern);
        // Whispers straight through the hall, in the name of the one who is shut out. Nothing may
        // be kept, so the list of talks stays empty.
        await Change("美姐", player =>
            server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Find(self.Id)!, "在嗎？"));
        var talks = await client.Ask<ChatMessage.GetSimpleChatDataResp_4122>(new ChatMessage.GetSimpleChatDataReq_4122());
        Assert.Empty(talks.SimpleChatData);
        // The same request ends a follow or a shut-out; afterwards no entry is left.
        await client.Ask<FriendMessage.RemoveRelationResp_4204>(new FriendMessage.RemoveRelationReq_4204 { FriendId = friend.Id });
        Assert.Empty((await client.Ask<FriendMessage.GetFriendsResp_4201>(new FriendMessage.GetFriendsReq_4201())).MsgFriendEntry);
        // A search takes a name or an id, the id in small letters too, and gives null when nobody
        // fits.
        Assert.Equal("美姐", (await Search("美姐")).PlayerName);
        Assert.Equal(friend.Id, (await Search(friend.Id.ToLowerInvariant())).PlayerId);
        Assert.Null(await Search("沒有這人"));

        static (string, int) Entry(FriendMessage.MsgFriendEntry entry) => (entry.FriendId, entry.Type);
    }

    [Fact]
    public async Task On_Monday_last_weeks_gifts_are_over_for_whoever_is_there_and_on_the_card_of_others()
    {
        // The inner block closes her connection at once: she is known to the house but away when
        // the week ends, so only her card can show the change.
        await using (var other = await TestClient.Connect(server))
            await other.LogIn("美姐");
        foreach (var account in (string[])["陳伯", "美姐"])
        {
            await Change(account, player =>
            {
                player.Record.WeekCharm = 5;
                player.Record.MsgWeekGiftData.Add(new PlayerMessage.MsgGiftData { ItemId = 1, ItemNum = 1 });
            });
        }
        // Sunday, half a minute before midnight. The jump rings nothing; the minute that follows
        // carries the clock over to Monday and rings what is due.
        clock.Now = new(2026, 3, 8, 23, 59, 30, TimeSpan.Zero);
        await Pass(TimeSpan.FromMinutes(1));

        // Other updates may come first. Zero is also what an unset field reads as, so the list of
        // changed fields must name WeekCharm before the zeros mean anything.
        PlayerMessage.PlayerDataUpdateResp_1001 news;
        do
            news = await client.Next<PlayerMessage.PlayerDataUpdateResp_1001>();
        while (!news.Type.Contains(PlayerMessage.MsgPlayer.WeekCharmFieldNumber));
        Assert.Equal((0, 0), (news.MsgPlayer.WeekCharm, news.MsgPlayer.MsgWeekGiftData.Count));
        // Accounts belong to the hall, so the id is fetched by work posted there and not read from
        // the test's own thread.
        var id = await server.Hall.Ask(() => server.Hall.Accounts.FindByAccount("美姐")!.Id);
        var card = (await client.Ask<PlayerMessage.GetOhterPlayerInfoResp_1010>(
            new PlayerMessage.GetOhterPlayerInfoReq_1010 { PlayerId = id })).MsgOhterPlayer;
        Assert.Equal((0, 0), (card.WeekCharm, card.MsgWeekGiftData.Count));
    }

    [Fact]
    public async Task What_lies_in_a_letter_is_given_once()
    {
        // The letter from newMailId, with 700 gold in it, is there since the login and is still
        // unread.
        var letter = (await client.Ask<MailMessage.GetMsgMailsResp_4006>(new MailMessage.GetMsgMailsReq_4006())).MsgMail.Single();
        Assert.Equal((false, false), (letter.Read, letter.Receive));
        // The same id twice and an id that doesn't exist: the answer names the letter once and
        // passes over the rest.
        var claim = new MailMessage.ReceiveMsgMailReq_4003 { Id = { letter.Id, letter.Id, 99 } };
        Assert.Equal([letter.Id], (await client.Ask<MailMessage.ReceiveMsgMailResp_4003>(claim)).Id);
        // Claiming an emptied letter isn't refused, it just gives nothing. After the deletion
        // below the same claim is refused with LetterGone.
        Assert.Empty((await client.Ask<MailMessage.ReceiveMsgMailResp_4003>(claim)).Id);
        // 9000 from the account file and 700 from the letter, paid once in spite of three
        // mentions.
        await Change("陳伯", player => Assert.Equal(9700, player.Record.Money));
        await client.Ask<MailMessage.DeleteMsgMailResp_4004>(new MailMessage.DeleteMsgMailReq_4004 { Id = { letter.Id } });
        Assert.Equal(LetterGone, await client.Refusal(claim));

        // Ids go on after the first letter, so these are 2 to 106. Null takes the gift from the
        // table, an empty list gives none. Only 100 are kept, and number 2 is among them though it
        // is the oldest: empty letters make room before one that still holds something.
        await Change("陳伯", player =>
        {
            for (var i = 0; i < 105; i++)
                server.Hall.Letters.Send(player, Letter, things: i == 0 ? null : []);
            Assert.Equal((100, 2), (player.State<MailBox>().Letters.Count, player.State<MailBox>().Letters.Min(kept => kept.Id)));
        });
        await client.Next<MailMessage.NewMailResp_4005>();
    }

    /// <summary>Clients take in one piece of news a frame.</summary>
    [Fact]
    public async Task Of_many_letters_that_are_emptied_together_the_purse_is_told_once()
    {
        // Letters 2 to 300 join the one from the login, which has id 1.
        await Change("陳伯", player =>
        {
            for (var letter = 2; letter <= 300; letter++)
                server.Hall.Letters.Put(player, Letter);
        });
        await client.Send(new MailMessage.ReceiveMsgMailReq_4003 { Id = { Enumerable.Range(1, 300).Select(id => (long)id) } });
        // Counts updates of the player's record, 1001, that arrive before the answer 4003. One for
        // each letter would make 300.
        var news = 0;
        while (await client.Receive() is var (id, _) && id != 4003)
            news += id == 1001 ? 1 : 0;
        Assert.Equal(1, news);
        await Change("陳伯", player => Assert.Equal(9000 + 300 * 700, player.Record.Money));
    }

    [Fact]
    public async Task Of_what_the_player_has_already_the_letter_tells_what_has_come_instead()
    {
        var emoji = new Reward(ItemType.DATA_JSON_TYPE_EMOJI, 12, 1);
        // Neither emoji is owned while the letters are put in, so the exchange can only be made
        // when they are claimed.
        await Change("陳伯", player =>
        {
            server.Hall.Letters.Put(player, Letter, [emoji]);
            server.Hall.Letters.Put(player, Letter, [emoji]);
        });
        await client.Send(new MailMessage.ReceiveMsgMailReq_4003 { Id = { 2, 3 } });
        // The list of letters has to arrive before the answer to the claim, so that the client
        // knows the new contents when it shows what was received.
        var list = await client.Next<MailMessage.GetMsgMailsResp_4006>();
        // Letter 2 gives the emoji; by the time letter 3 is opened the player has it, and 2000
        // gold comes instead. The list must say so.
        var letters = list.MsgMail.ToDictionary(letter => letter.Id, letter => Reward.First(letter.MailDetails.Annexs));
        Assert.Equal((emoji, Reward.Gold(2000)), (letters[2], letters[3]));
        Assert.Equal([2, 3], (await client.Next<MailMessage.ReceiveMsgMailResp_4003>()).Id);
    }

    /// <summary>What was asked, and why it is refused. Nothing is paid, kept or heard.</summary>
    [Fact]
    public async Task The_house_refuses_what_cannot_be()
    {
        await Change("美姐", player => player.Record.IsConcern = false);
        var shy = (await Search("美姐")).PlayerId;
        // Taken before the refusals and compared after them: a coin paid, a relation set or a talk
        // begun would change the text.
        var before = await Read();
        // The table decides several of these: emoji 12 belongs to role 15, emoji 1 and phrase 11
        // cost nothing and so count as owned, and phrase 18 costs 60 jewels. The request stands on
        // both sides of the comparison so that a failure shows which one it was.
        foreach (var (request, refusal) in new (IMessage, int)[]
        {
            (Talk(new('字', 61)), TextTooLong), (Talk("兩行\n字"), TextNotAllowed), (Talk("  "), TextNotAllowed),
            (Talk("[emoji]12"), NotOwned), (Talk("[emoji]?"), NotOwned),
            (Talk("你好", 5, self.Id), Yourself), (Talk("你好", 5, "G0"), NoSuchPlayer), (Talk("你好", 7), NoAssociation),
            (new FriendMessage.AddConcernReq_4202 { FriendId = self.Id }, Yourself),
            (new FriendMessage.AddConcernReq_4202 { FriendId = "G0" }, NoSuchPlayer),
            (new FriendMessage.AddConcernReq_4202 { FriendId = shy }, FollowedByNobody),
            (new PlayerMessage.UnlockEmojiReq_1106 { RoleId = 1, EmojiId = 12 }, NotOwned),
            (new PlayerMessage.UnlockEmojiReq_1106 { RoleId = 1, EmojiId = 1 }, OwnedAlready),
            (new PlayerMessage.UnlockHotLanguageReq_1108 { RoleId = 1, HotLanguageId = 18 }, TooFewJewels),
            (new PlayerMessage.UnlockHotLanguageReq_1108 { RoleId = 1, HotLanguageId = 11 }, OwnedAlready),
            (new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = "??????" }, CodeUnknown),
            (new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = self.MyInvitationCode }, Yourself),
            (new PlayerMessage.inviteTaskInfoReq_1042 { ReqType = 1, Id = 1, Num = 5 }, NotReached),
            (new ChatMessage.ReceiveGoodsChatContentReq_4103 { ChatId = "1" }, AlreadyTaken),
        })
            Assert.Equal((request, refusal), (request, await client.Refusal(request)));
        Assert.Equal(before, await Read());
        var emoji = new PlayerMessage.UnlockEmojiReq_1106 { RoleId = 1, EmojiId = 13 };
        // The pair is worked out from left to right: the first request buys the emoji, the second
        // finds it owned.
        Assert.Equal((true, OwnedAlready), (await client.Gets(emoji), await client.Refusal(emoji)));
        // Emoji 12 isn't owned and is left out of the answer without a refusal.
        var used = await client.Ask<PlayerMessage.UseEmojiResp_1107>(new PlayerMessage.UseEmojiReq_1107 { EmojiId = { 12, 13 } });
        Assert.Equal([13], used.UseEmoji);

        // The clock hasn't moved since the refused lines above, and yet this one is heard: refused
        // words don't count towards the pace. The next one comes at the same instant and is too
        // fast.
        await client.Ask<ChatMessage.SendChatResp_4101>(Talk("第一句"));
        Assert.Equal(TooFast, await client.Refusal(Talk("第二句")));
        // Still the same instant, but the level is named as the reason, so it is checked before
        // the pace.
        await Change("陳伯", player => player.Record.Lv = 2);
        Assert.Equal(LevelTooLowForChat, await client.Refusal(Talk("@第三句")));

        static ChatMessage.SendChatReq_4101 Talk(string words, int channel = 2, string to = "") =>
            new() { Content = words, ChannelType = channel, ToPlayerId = to };

        // The record covers the purse and what is owned; relations and conversations are kept
        // beside it and are counted separately.
        async Task<string> Read()
        {
            var state = "";
            await Change("陳伯", player =>
                state = $"{player.Record} {player.State<Relations>().Own.Count} {player.State<Conversations>().Count}");
            return state;
        }
    }

    /// <summary>Guests bring gifts, once for each level that they reach; codes and packets give once, too.</summary>
    [Fact]
    public async Task Guests_and_packets_bring_gifts_once()
    {
        var regular = server.Hall.Regulars.All[0];
        // A code is accepted once in a player's life here, and pays the 10 gold of
        // invitationCodeReward; the second try is refused.
        await client.Ask<PlayerMessage.EnterInvitationCodeResp_1041>(
            new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = regular.InvitationCode });
        Assert.Equal(InvitedAlready, await client.Refusal(
            new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = regular.InvitationCode }));

        await using var other = await TestClient.Connect(server);
        // The first name isn't in the account file, so logging in creates the account. Both use
        // one connection, which belongs to the second guest afterwards.
        foreach (var guest in (string[])["阿明", "美姐"])
        {
            await other.Ask<EngineMessage.LoginResp_103>(new EngineMessage.LoginReq_103 { PlayerId = guest });
            // Level 3 is what the first task asks of a guest, and it is reached before the code is
            // entered; it has to count all the same.
            await Change(guest, player => player.Record.Lv = 3);
            await other.Ask<PlayerMessage.EnterInvitationCodeResp_1041>(
                new PlayerMessage.EnterInvitationCodeReq_1041 { InvitationCode = self.MyInvitationCode });
        }
        // Two guests have reached level 3 and none level 90. A request without ReqType only reads
        // the list.
        Assert.Equal([(1, 2), (2, 0)], await Tasks(new()));
        // Asks for 7 gifts where 2 are waiting: both are given, and none is left.
        Assert.Equal([(1, 0), (2, 0)], await Tasks(new() { ReqType = 1, Id = 1, Num = 7 }));
        // 9000 to begin with, 10 for the code, and 20 for each of two guests: 9050.
        await Change("陳伯", player => Assert.Equal(9000 + 10 + 2 * 20, player.Record.Money));

        await Change("美姐", player =>
            server.Hall.Talk.LayPacket("p", server.Hall.People.Describe(player), 1101, [Reward.Gold(5)], people: 1));
        var take = new ChatMessage.ReceiveGoodsChatContentReq_4103 { ChatId = "p" };
        // This connection belongs to the giver, who can't take from her own packet.
        Assert.Equal(AlreadyTaken, await other.Refusal(take));
        Assert.Equal(5, (await client.Ask<ChatMessage.ReceiveGoodsChatContentResp_4103>(take)).GoodsContent.Single().Num);
        Assert.Equal(AlreadyTaken, await client.Refusal(take));
        // The packet was laid for one person and is empty now, so a third player gets null.
        await Change("阿明", player => Assert.Null(server.Hall.Talk.TakeFromPacket(player, "p")));
        // A packet for association 1. The player belongs to none and is refused.
        await Change("美姐", player =>
            server.Hall.Talk.LayPacket("of others", server.Hall.People.Describe(player), 1101, [Reward.Gold(5)], association: 1));
        Assert.Equal(AlreadyTaken, await client.Refusal(new ChatMessage.ReceiveGoodsChatContentReq_4103 { ChatId = "of others" }));

        async Task<IEnumerable<(int, int)>> Tasks(PlayerMessage.inviteTaskInfoReq_1042 request)
        {
            var answer = await client.Ask<PlayerMessage.inviteTaskInfoResp_1042>(request);
            return answer.TaskData.Select(task => (task.Id, task.Num));
        }
    }

    /// <summary>A third of the house is out at any hour, and everybody always at much the same.</summary>
    [Fact]
    public async Task Regulars_who_are_out_whenever_the_player_comes_find_time_for_them_all_the_same()
    {
        // The four moments at which the player is there: both visits, each at its beginning and at
        // its end two minutes later.
        DateTimeOffset[] visits = [start, start.AddMinutes(2), start.AddDays(1), start.AddDays(1).AddMinutes(2)];
        var absent = server.Hall.Regulars.All.Where(regular => !visits.Any(moment => server.Hall.Diary.IsIn(regular, moment))).ToList();
        // Guards the test itself: with nobody absent the checks below would prove nothing.
        Assert.InRange(absent.Count, 5, 20);
        await Change("陳伯", player =>
        {
            foreach (var regular in absent)
            {
                server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Describe(regular), "在嗎？");
                player.State<Relations>().Set(regular.Id, RelationType.Followed, server.Hall.Now);
            }
            // A garment for the first of them only, who therefore owes thanks on top of an answer.
            player.State<GivenGarments>()[absent[0].Id] = new() { [1] = new(server.Hall.Now) };
        });
        await Check(answers: 0, thanks: 0, followers: 0);
        // The clock jumps over the day and no timer rings, so what the regulars did in between
        // must be worked out when the player comes back.
        clock.Now = start.AddDays(1);
        await Restart();
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
        await Check(answers: absent.Count, thanks: 1, followers: absent.Count / 3);

        async Task Check(int answers, int thanks, int followers)
        {
            await Pass(TimeSpan.FromMinutes(2));
            await Change("陳伯", player =>
            {
                // Counts the talks in which the regular has the last word, and all lines by
                // regulars. The second number is higher by the thanks, as one regular writes two
                // lines.
                var (talks, own) = (player.State<Conversations>(), player.State<Relations>().Followers);
                Assert.Equal((answers, answers + thanks),
                    (talks.Count(talk => !talk.Value[^1].IsOwn), talks.Sum(talk => talk.Value.Count(line => !line.IsOwn))));
                // Following is left to chance, so a range is allowed: 12 absent regulars give 4 to
                // 12 followers, and 0 allows none at all.
                Assert.InRange(absent.Count(regular => own.Contains(regular.Id)), followers, 3 * followers);
            });
        }
    }

    [Fact]
    public async Task Whoever_said_goodbye_and_comes_back_is_greeted_by_those_who_are_in_and_by_the_others_when_they_come()
    {
        // Each word is a permitted opening of the last line in a talk. Nothing is the player's own
        // goodbye, still unanswered.
        const string Goodbye = "慢走 明天見 再見", Greeting = "你好 嗨 你好你好 歡迎 來了", Nothing = "先走了";
        // Half past eleven the same evening, and half past two in the night.
        var (back, later) = (start.AddHours(9), start.AddHours(12));
        var regulars = server.Hall.Regulars.All.Where(regular => IsIn(regular, start) && IsIn(regular, later)).ToList();
        // Both are in at the start and at the end. The first is also in when the player returns,
        // the second is not.
        string[] people = [regulars.First(regular => IsIn(regular, back)).Id, regulars.First(regular => !IsIn(regular, back)).Id];
        await SayGoodbye();
        await Hear(Goodbye, Goodbye);

        // No time passes between this goodbye and the restart, so it is still unanswered when the
        // player comes back; a greeting must come then and not a late goodbye.
        await SayGoodbye();
        await Restart();
        clock.Now = back;
        client = await TestClient.Connect(server);
        await client.LogIn("陳伯");
        await Hear(Greeting, Nothing);
        // The player stays connected while time jumps. The second regular is in again and greets;
        // the first one's greeting is still the last word.
        clock.Now = later;
        await Hear(Greeting, Greeting);

        bool IsIn(Regular regular, DateTimeOffset moment) => server.Hall.Diary.IsIn(regular, moment);

        Task SayGoodbye() => Change("陳伯", player =>
        {
            foreach (var id in people)
            {
                var regular = server.Hall.Regulars.Find(id)!;
                server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Describe(regular), "先走了，再見！");
            }
        });

        async Task Hear(params string[] answers)
        {
            await Pass(TimeSpan.FromSeconds(10));
            // Takes the last line of each talk up to its first comma or question mark: "先走了，再見！"
            // becomes "先走了".
            await Change("陳伯", player => Assert.All(people.Zip(answers), talk =>
                Assert.Contains(player.State<Conversations>()[talk.First][^1].Words.Split('，', '？')[0], talk.Second.Split(' '))));
        }
    }

    [Fact]
    public async Task Nobody_says_the_same_to_a_player_before_they_have_said_all_else()
    {
        var regular = server.Hall.Regulars.All.First(server.Hall.People.IsIn);
        // Ten seconds are enough for an answer, so twelve thanks bring twelve answers, one each.
        for (var time = 0; time < 12; time++)
        {
            await Change("陳伯", player =>
                server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Describe(regular), "謝謝"));
            await Pass(TimeSpan.FromSeconds(10));
        }
        await Change("陳伯", player =>
        {
            var answers = player.State<Conversations>()[regular.Id].Where(line => !line.IsOwn).Select(line => line.Words).ToArray();
            Assert.Equal(12, answers.Length);
            var all = answers.Distinct().Count();
            // With 5 different answers the sixth must equal the first, the seventh the second and
            // so on. A repeat before all were used would break this order.
            Assert.All(answers.Skip(all).Index(), answer => Assert.Equal(answers[answer.Index], answer.Item));
        });
    }

    /// <summary>Packets lie for a day, and come at noon, at six and at nine.</summary>
    [Fact]
    public async Task Whoever_comes_only_in_the_morning_finds_the_packets_of_yesterday()
    {
        // Takes the place of the empty table. It is written before the first Restart because the
        // running server has started without it.
        TableFile.Write(folder, new ItemData { id = 10376 });
        var givers = new HashSet<string>();
        for (var day = 1; day <= 8; day++)
        {
            // Nine in the morning of each following day. The clock jumps there, so no server was
            // awake at the hours when the packets came.
            clock.Now = new(start.Date.AddDays(day).AddHours(9), default);
            await Restart();
            client = await TestClient.Connect(server);
            await client.LogIn("陳伯");
            await Pass(TimeSpan.FromSeconds(5));
            var history = await client.Ask<ChatMessage.GetHistoryChatContentsResp_4102>(new ChatMessage.GetHistoryChatContentsReq_4102());
            var packets = history.MsgChatContent.Where(line => line.GoodsType != 0).ToArray();
            // At nine, yesterday's noon packet is 21 hours old and still lies there, while those
            // of the day before are past their 1440 minutes. The order is that of time.
            Assert.Equal([12, 18, 21], packets.Select(packet => DateTimeOffset.FromUnixTimeMilliseconds(packet.FromTime).Hour));
            Assert.All(packets, packet =>
                Assert.Equal(clock.Now.AddDays(-1).Day, DateTimeOffset.FromUnixTimeMilliseconds(packet.FromTime).Day));
            givers.Add(packets[0].FromPlayerId);
            Assert.True(await client.Gets(new ChatMessage.ReceiveGoodsChatContentReq_4103 { ChatId = packets[0].Id }));
        }
        // The noon packet of eight mornings must come from at least three people.
        Assert.InRange(givers.Count, 3, 8);
    }

    /// <summary>Ten hours with somebody at the window: regulars keep their pace, and gifts come once a day.</summary>
    [Fact]
    public async Task The_regulars_keep_people_company()
    {
        var silent = server.Hall.Regulars.All[0];
        // Only regulars who are in at the start, so that an answer can be expected within two
        // minutes.
        var liked = server.Hall.Regulars.All.Skip(1).Where(regular => server.Hall.People.IsIn(regular)).Take(6).ToList();
        await Change("陳伯", player =>
        {
            player.State<Relations>().Set(silent.Id, RelationType.Blacklisted, server.Hall.Now);
            foreach (var regular in liked)
                player.State<Relations>().Set(regular.Id, RelationType.Followed, server.Hall.Now);
            server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Describe(liked[0]), "你是真人嗎？");
            server.Hall.Talk.Whisper(server.Hall.People.Describe(player), server.Hall.People.Describe(silent), "在嗎？");
        });

        // A copy of the talk that is there already when the house opens; at least ten lines, so
        // heard[^1] below exists.
        var heard = new List<ChatMessage.MsgChatContent>(server.Hall.Talk.World);
        Assert.InRange(heard.Count, 10, 12);
        await Pass(TimeSpan.FromMinutes(2));
        await Change("陳伯", player =>
        {
            // Asked whether they are real, a regular must say that they are not.
            Assert.Contains("不是真人", player.State<Conversations>()[liked[0].Id][^1].Words);
            // The one line is the player's own: whoever is shut out doesn't answer.
            Assert.Single(player.State<Conversations>()[silent.Id]);
            Assert.InRange(player.State<Relations>().Followers.Count, 1, liked.Count);
        });

        for (var hour = 0; hour < 10; hour++)
        {
            await Pass(TimeSpan.FromHours(1));
            // The condition is tested while lines are added, so each one is compared with the line
            // taken just before; this needs World in order of time.
            heard.AddRange(server.Hall.Talk.World.Where(line => line.FromTime > heard[^1].FromTime));
        }

        var lines = heard.Where(line => line.GoodsType == 0).ToList();
        Assert.InRange(lines.Count, 300, 700);
        // The same words may come again after an hour, 3,600,000 milliseconds, at the earliest,
        // whoever says them.
        Assert.All(lines.GroupBy(line => line.Content), same =>
            Assert.All(same.Zip(same.Skip(1)), pair => Assert.True(pair.Second.FromTime - pair.First.FromTime >= 3_600_000)));
        // The first 12 lines may be from before the shut-out and are passed over.
        Assert.DoesNotContain(lines.Skip(12), line => line.FromPlayerId == silent.Id);
        // The hours that pass, from about half past two to half past midnight, include six and
        // nine o'clock: two packets.
        Assert.Equal(2, heard.Count - lines.Count);
        await Change("陳伯", player =>
        {
            var letters = player.State<MailBox>().Letters;
            // The letter from the login and a single gift, in this order, although ten hours went
            // by.
            Assert.Equal([Letter, FirstOfRegulars], letters.Select(letter => letter.Row));
            Assert.Contains(liked, regular => regular.Guest.Info.PlayerName == letters[1].From);
        });
    }

    /// <summary>
    /// The first call finds no server and just starts one. Later calls close client and server but
    /// connect nobody: the caller has to replace client. The fixed seed makes chance repeat itself
    /// from run to run.
    /// </summary>
    async Task Restart()
    {
        if (server != null)
        {
            await client.DisposeAsync();
            await server.DisposeAsync();
        }
        server = await PracticeServer.Start(new()
        {
            DataFolder = folder, AccountFile = $"{folder}/accounts.tsv", AssetFolder = folder,
            ProgramVersion = "1", Clock = clock, Log = _ => { }, Seed = 1,
        });
    }

    async Task<FriendMessage.MsgRecommendedData> Search(string idOrName) => (await client.Ask<FriendMessage.GetSearchFriendResp_4206>(
        new FriendMessage.GetSearchFriendReq_4206 { IdOrName = idOrName })).MsgRecommendedData;

    Task Pass(TimeSpan time) => clock.Pass(time, server.Hall);

    /// <summary>
    /// Runs on the hall, for accounts that are away as well; the account must exist. Tests also
    /// assert inside, so a failure has to come back through Ask.
    /// </summary>
    Task Change(string account, Action<Player> change) => server.Hall.Ask(() => change(server.Hall.Accounts.FindByAccount(account)!));
}
