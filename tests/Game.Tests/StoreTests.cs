/*
 * Plays server messages to a client without a screen and checks what its static managers then
 * hold: bag, roles on trial, activity times, cards, pets and chat. Each test runs inside
 * HeadlessGame.RunAtLogin and awaits its messages through hear before it asks a manager. State
 * builds up within a test, so later figures rest on the messages before them until
 * LocalPlayerData.Reset empties it.
 */
using Game;
using Game.Data;
using Ginkgo;
using static Game.Data.Gender;

namespace GameTests;

/// <summary>What the server says about bag, roles and talk, and what the client makes of it.</summary>
public sealed class StoreTests
{
    [Fact]
    public void The_bag_follows_the_server() => HeadlessGame.RunAtLogin(async hear =>
    {
        // Counts arrive as long and are held as int, so 5,000,000,000 is cut to int.MaxValue. Item
        // 4 isn't listed and counts 0, and the first full list marks nothing as new.
        await hear(new ItemMessage.GetItemBackpackResp_4401 { MsgItemData = { Pile(1, 5), Pile(2, 0), Pile(3, 5_000_000_000) } });
        Assert.Equal((5, 0, int.MaxValue, 0), (Held(1), Held(2), Held(3), Held(4)));
        Assert.False(ItemManager.HasNewItem);

        // An update sets the count of what it names: item 1 goes from 5 to 7, item 3 stays, item 2
        // has no entry. More of a known item isn't news, but item 4 is.
        await hear(new ItemMessage.ItemDataUpdateResp_4500 { MsgItemData = { Pile(1, 7), Pile(2, 0) } });
        Assert.Equal([1, 3], ItemManager.GetAllItem().Keys.Order());
        Assert.False(ItemManager.HasNewItem);
        await hear(new ItemMessage.ItemDataUpdateResp_4500 { MsgItemData = { Pile(4, 2) } });
        Assert.True(ItemManager.HasNewItem);

        // A sale carries what was sold, not what is left: 7 - 3 = 4 for item 1, while 2 - 9 stops
        // at 0 for item 4. Item 8 was not held and stays at 0.
        await hear(new ItemMessage.SellItemResp_4403 { MsgItemData = { Pile(1, 3), Pile(4, 9), Pile(8, 1) } });
        Assert.Equal((4, 0), (Held(1), Held(4)));
        ItemManager.OnUseGift(1, 2);
        ItemManager.OnUseGift(8, 2);
        Assert.Equal((2, 0), (Held(1), Held(8)));

        LocalPlayerData.Reset();
        Assert.Equal((0, false), (ItemManager.GetAllItem().Count, ItemManager.HasNewItem));

        static int Held(int item) => ItemManager.GetItemNumber(item);
        static ItemMessage.MsgItemData Pile(int item, long count) => new() { ItemId = item, ItemNum = count };
    });

    [Fact]
    public void A_trial_that_ends_takes_role_cards_and_head_along() => HeadlessGame.RunAtLogin(async hear =>
    {
        // LastTime is in milliseconds: -1 is a role without an end, 0 a trial that is over, 4000
        // one with 4 seconds left.
        var figure = Role(2, -1);
        var friend = Role(11, 0);
        var guest = Role(12, 4000);
        guest.MsgSkillCardGrooves.Add([new() { Type = 1, SkillCardId = 70 }, new() { Type = 2, SkillCardId = 71 }]);
        // This one's trial has ended while the player was away.
        friend.MsgSkillCardGrooves.Add(new PlayerMessage.MsgSkillCardGrooves { Type = 1, SkillCardId = 69 });
        LocalPlayerData.player = new() { CreateRoleId = Woman, Ioc = "12", MsgRole = new() { Id = 12 } };
        var sent = new List<string>();
        void Note(LogEntry entry) => sent.AddRange(new[] { "2003", "1103", "1007" }.Where(entry.Message.EndsWith));
        Log.Written += Note;
        var clock = HeadlessGame.StopTime();
        await hear(new PlayerMessage.GetRoleListResp_1004 { MsgRoles = { figure, friend, guest } });
        Assert.Equal((-1, -1), (RoleTrials.GetTime(2), RoleTrials.GetTime(11)));
        Assert.Equal(4, RoleTrials.GetTime(12));
        Assert.Equal((true, false, true), (RoleManager.IsRoleValid(2), RoleManager.IsRoleValid(11), RoleManager.IsRoleValid(12)));
        Assert.Equal([2], RoleManager.myRoleList.Keys.Where(RoleManager.IsHasRoleLongTime));
        Assert.Equal([70, 71], RoleManager.GetAllRoleSkillCardId());
        Assert.Equal(["2003"], sent);

        var ended = 0;
        void End(int role) => ended = role;
        RoleTrials.OnRolePast += End;
        clock.Advance(TimeSpan.FromSeconds(4));
        await HeadlessGame.Until(() => ended == 12);
        RoleTrials.OnRolePast -= End;
        Log.Written -= Note;
        // One 2003 goes with each card: the first was for card 69 of friend, the next two are for
        // cards 70 and 71 of guest. Then 1103 and 1007 follow, role 12 being both MsgRole and Ioc
        // of the player.
        Assert.Equal(["2003", "2003", "2003", "1103", "1007"], sent);
        Assert.False(RoleManager.IsRoleValid(12));
        Assert.NotNull(RoleManager.GetRole(12));
        Assert.Empty(RoleManager.GetAllRoleSkillCardId());

        // The answer brings an object of its own, yet the player must hold the one in RoleManager.
        // Otherwise the third star below could reach the list and miss the role in use.
        await hear(new PlayerMessage.GetNowUseRoleResp_1103 { MsgRole = Role(2, -1) });
        Assert.Same(RoleManager.GetRole(2), LocalPlayerData.player.MsgRole);
        await hear(new PlayerMessage.RoleUpStarResp_1102 { MsgRole = new() { Id = 2, Star = 3, LastTime = -1 } });
        Assert.Equal(3, LocalPlayerData.player.MsgRole.Star);

        static PlayerMessage.MsgRole Role(int id, long left) => new() { Id = id, LastTime = left };
    });

    /// <summary>A newer server may know more than this client, and a broken one says anything.</summary>
    [Fact]
    public void Impossible_times_never_come_and_what_no_table_knows_is_not_there() => HeadlessGame.RunAtLogin(async hear =>
    {
        var faults = new List<string>();
        void Note(LogEntry entry)
        {
            if (entry.Kind == LogKind.Exception)
                faults.Add(entry.Message);
        }
        Log.Written += Note;

        foreach (var time in (long[])[long.MinValue, long.MaxValue])
        {
            await hear(new ActivityMessage.GetLoginRewardResp_10601 { StartTime = time, EndTime = time });
            await hear(new ActivityMessage.GetDailyGiftDataResp_10803
            {
                MsgDailyGift = { new ActivityMessage.MsgDailyGift { Type = 1, StartTime = time, EndTime = time, LastReceiveTime = time } },
            });
            Assert.False(Game.Hall.ActivityManager.CheckActivityTime(time, time));
        }

        await hear(new SkillMessage.GetSkillCardResp_2001
        {
            MsgSkillCard =
            {
                new SkillMessage.MsgSkillCard { Id = 1, TemplateId = 301, Lv = 1 },
                new SkillMessage.MsgSkillCard { Id = 2, TemplateId = -1 },
            },
        });
        await hear(new SkillMessage.AddSkillCardNotifyResp_2005
        {
            MsgSkillCard = { new SkillMessage.MsgSkillCard { Id = 3, TemplateId = 301, Lv = 900 } },
        });
        await hear(new PetMessage.PetUpLevelResp_8102 { MsgPet = new() { Id = 1, TId = 900 } });
        await hear(new PetMessage.PetRebornResp_8106 { Id = 900, Suc = true });
        Log.Written -= Note;
        // Card 2 has a template and card 3 a level, 900, that no table knows, so card 1 alone is
        // left.
        Assert.Equal([1], Game.Hall.SkillCardManager.GetAllSkillCards().Select(card => card.Id));
        Assert.Empty(faults);
    });

    [Fact]
    public void What_was_said_alone_is_kept_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        const int Unknown = 99;
        await hear(new ChatMessage.SendChatResp_4101 { MsgChatContent = { Line(Unknown, "?"), Line(TalkChannel.Private, "一") } });
        var conversation = new ChatMessage.GetPrivateChatContentsResp_4150
        {
            FriendId = "N1",
            MsgChatContent = { Line(TalkChannel.Private, "一"), Line(TalkChannel.Private, "二") },
        };
        // 一 has come on its own before, and the conversation that repeats it is heard twice: five
        // private lines leave two.
        await hear(conversation);
        await hear(conversation);
        Assert.Equal(["一", "二"], ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, "N1").Select(line => line.Content));

        static ChatMessage.MsgChatContent Line(int channel, string words) =>
            new() { ChannelType = channel, FromPlayerId = "N1", Content = words };
    });

    /// <summary>The client only guesses the server's time: what has just been written may lie ahead of it.</summary>
    [Fact]
    public void What_was_read_stays_so_after_the_next_login() => HeadlessGame.RunAtLogin(async hear =>
    {
        HeadlessGame.StopTime();
        // The line lies 40 ms ahead of the stopped clock. If the mark held just the moment of
        // reading, it would be older than the line, which would then be unread again after the
        // login.
        var line = Written(TimeSpan.FromMilliseconds(40));
        await LogIn(hear);
        await hear(new ChatMessage.SendChatResp_4101 { MsgChatContent = { line } });
        Assert.True(UnreadTalks.Has(Friend));
        UnreadTalks.Read(Friend);
        await LogIn(hear, line);
        Assert.False(UnreadTalks.Has(Friend));
    });

    [Fact]
    public void A_clock_that_was_ahead_hides_no_words_and_calls_for_none_that_are_to_come() => HeadlessGame.RunAtLogin(async hear =>
    {
        var now = HeadlessGame.StopTime();
        var (ahead, early) = (Written(TimeSpan.FromDays(1)), Written(TimeSpan.FromHours(1)));
        Application.Clock = new SteppedClock(now.GetUtcNow().AddDays(1));
        await LogIn(hear);
        await hear(new ChatMessage.SendChatResp_4101 { MsgChatContent = { ahead } });
        UnreadTalks.Read(Friend);

        // Back on the first clock, ahead lies a day in the future and has been read, so it doesn't
        // count. Two hours later early is an hour old and does count, although the mark was set by
        // a clock a day ahead of it; ahead still has 22 hours to go.
        Application.Clock = now;
        await LogIn(hear, ahead);
        Assert.False(UnreadTalks.Has(Friend));
        now.Advance(TimeSpan.FromHours(2));
        await LogIn(hear, early, ahead);
        Assert.True(UnreadTalks.Has(Friend));
    });

    const string Friend = "N1";

    /// <summary>
    /// FromTime is reckoned from the server time at the moment of the call, so a line must be made
    /// before the test changes the clock.
    /// </summary>
    static ChatMessage.MsgChatContent Written(TimeSpan later) => new()
    {
        ChannelType = TalkChannel.Private,
        FromPlayerId = Friend,
        Content = "一",
        FromTime = ServerTimeManager.GetServerUnixTime() + (long)later.TotalMilliseconds,
    };

    /// <summary>
    /// The player is set after Reset, which clears the last session. The history is heard even when
    /// it is empty.
    /// </summary>
    static Task LogIn(Func<Google.Protobuf.IMessage, Task> hear, params ChatMessage.MsgChatContent[] history)
    {
        LocalPlayerData.Reset();
        LocalPlayerData.player = new();
        return hear(new ChatMessage.GetHistoryChatContentsResp_4102 { MsgChatContent = { history } });
    }
}
