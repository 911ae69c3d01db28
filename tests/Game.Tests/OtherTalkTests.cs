/*
 * Feeds the chat and friend code with server messages that are empty, repeated, altered or
 * unknown, and checks what is kept and shown. Every test runs inside HeadlessGame.RunAtLogin and
 * passes its messages through hear. The results are read from ChatManager or from windows found
 * through ScreenManager. Where lines have a sender, LocalPlayerData.player is set first, because
 * its Id of 1 tells the player's own words from those of others. Tests of sending go the other
 * way, from an input field through ChatSpeech.Send.
 */
using Game;
using Game.Data;
using Ginkgo;
using Google.Protobuf;

namespace GameTests;

/// <summary>Talk of another server: its histories begin anew, and its packets may be empty.</summary>
public sealed class OtherTalkTests
{
    /// <summary>A history takes the place of all words, and may hold none that were said alone.</summary>
    [Fact]
    public void An_open_talk_is_asked_for_again_with_each_history() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        ViewChat.OnClickPlayerToPrivateByFriendView("2", "陳伯", 1, isOnline: true, "", 0);
        await Task.Yield();
        await Task.Yield();
        // Each empty history must lead to exactly one request 4150. The second round shows that
        // the talk is asked for again, and not only the first time.
        for (var time = 0; time < 2; time++)
            Assert.Single(await HeadlessGame.Sent(4150, () => hear(new ChatMessage.GetHistoryChatContentsResp_4102())));
    });

    /// <summary>
    /// Somebody who wrote to the player has to stay a contact even when the server's list of
    /// contacts comes back empty.
    /// </summary>
    [Fact]
    public void Whoever_has_written_can_be_answered_though_the_server_lists_nobody() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // With the clock held, the time given to the question below doesn't grow old during the
        // test.
        HeadlessGame.StopTime();
        var question = new ChatMessage.MsgChatContent
        {
            ChannelType = TalkChannel.Private,
            FromPlayerId = "2",
            ToPlayerId = "1",
            Content = "一",
            FromTime = ServerTimeManager.GetServerUnixTime(),
        };
        await hear(new ChatMessage.SendChatResp_4101 { MsgChatContent = { question } });
        Assert.True(ChatManager.HasNewChatFs);

        ViewChat.Open(ViewChat.World);
        await hear(new ChatMessage.GetSimpleChatDataResp_4122());
        // The player's own line to 3 comes between two empty lists. Having been written to isn't
        // enough to stay, so only 2, who wrote, is left after the second list.
        await hear(new ChatMessage.SendChatResp_4101
        {
            MsgChatContent =
            {
                new ChatMessage.MsgChatContent { ChannelType = TalkChannel.Private, FromPlayerId = "1", ToPlayerId = "3", Content = "二" },
            },
        });
        await hear(new ChatMessage.GetSimpleChatDataResp_4122());
        Assert.Equal(["2"], ChatManager.GetPrivateChatFriend().Keys);

        ViewChat.Open(ViewChat.Private);
        var talk = ScreenManager.Instance.FindMenu<ViewChat>()!.SceneObject;
        // A missing row gives null, which fails the assertion just as a hidden mark does. Opening
        // the page must choose the one who wrote and also clear the sign for new words.
        Assert.True(talk.Find("Panel/Page/Private/Window/Players/Viewport/Content/2/Chosen")?.IsShown);
        Assert.False(ChatManager.HasNewChatFs);
    });

    /// <summary>
    /// The server still lists 2 as a contact although 2 is on the blacklist. Neither the button on
    /// the player's card nor the private page may open a talk with them.
    /// </summary>
    [Fact]
    public void Nobody_talks_alone_with_whoever_is_shut_out() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new FriendMessage.GetFriendsResp_4201
        {
            MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "2", Type = RelationType.Blacklisted } },
        });
        await hear(new ChatMessage.GetSimpleChatDataResp_4122
        {
            SimpleChatData = { new ChatMessage.MsgSimpleChatData { ReqType = ContactType.Person, PlayerId = "2" } },
        });

        PlayerKit.ShowPersionMessage("2");
        await Task.Yield();
        await Task.Yield();
        // The card has been asked for above, and this answer for the same id fills it before its
        // button is clicked.
        await hear(new PlayerMessage.GetOhterPlayerInfoResp_1010 { MsgOhterPlayer = new() { Id = "2" } });
        var card = ScreenManager.Instance.FindMenu<ViewPersionSystem>()!.SceneObject;
        card.Find<Button>("Panel/Page/Detail/PlayerInfo/OtherMsg/Btns/Chat")!.Click();
        Assert.Null(ScreenManager.Instance.FindMenu<ViewChat>());

        // The only contact is shut out, so the private page has nobody to show and the window has
        // to fall back to the world page.
        ViewChat.Open(ViewChat.Private);
        await Task.Yield();
        await Task.Yield();
        Assert.Equal(ViewChat.World, ScreenManager.Instance.FindMenu<ViewChat>()!.mSelectPage);
    });

    [Fact]
    public void Whoever_was_in_the_house_when_last_heard_of_is_so_in_the_talk() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        await hear(new ChatMessage.GetHistoryChatContentsResp_4102
        {
            MsgChatContent =
            {
                ((bool[])[false, true]).Select(isOnline => new ChatMessage.MsgChatContent
                {
                    ChannelType = TalkChannel.World,
                    FromPlayerId = "2",
                    Content = "一",
                    IsOnline = isOnline,
                }),
            },
        });
        // Chooses by the older line, which says offline. The contact must still be online, because
        // the later line from the same player says so.
        PrivateTalk.Choose(ChatManager.GetChatWithType(TalkChannel.World)[0]);

        var friends = ScreenManager.Instance.CreateMenu<ViewFriend>(UIPath.UI_FriendSystem)!.SceneObject;
        await Task.Yield();
        friends.Find<Tabs>("Buttons")!.Choose("FS");
        await hear(new FriendMessage.GetFollowedFriendsResp_4207
        {
            PageNo = 1,
            MsgFriendEntry = { new FriendMessage.MsgFriendEntry { FriendId = "3", FriendOnline = true } },
        });
        friends.Find<Button>("HeadButton/Btn/Private")!.Click();
        // The first contact comes from the world talk, and the second from the friend list, where
        // the online mark has another name, FriendOnline.
        Assert.Equal([("2", true), ("3", true)],
            ChatManager.GetPrivateChatFriend().Values.Select(contact => (contact.PlayerId, contact.IsOnline)));
    });

    /// <summary>Rows are made for the last lines alone: those of years would take seconds. What nobody can read takes no room.</summary>
    [Fact]
    public void A_page_begins_with_its_last_lines() => HeadlessGame.RunAtLogin(async hear =>
    {
        const string OddEmoji = "[emoji]odd";
        LocalPlayerData.player = new() { Id = "1", MsgAssociation = new() { AssociationId = 7 } };
        // The oldest line holds an emoji whose name should turn up in the log once its row is
        // made. If the flag stays false, that row was never built.
        var isOldestRead = false;
        void Note(LogEntry entry) => isOldestRead |= entry.Message.Contains(OddEmoji);
        Log.Written += Note;

        // Of the 400 lines, 0 is the odd one, 1 to 199 can be read and 200 to 399 are empty.
        await hear(new ChatMessage.GetHistoryChatContentsResp_4102
        {
            MsgChatContent =
            {
                Enumerable.Range(0, 400).Select(number => new ChatMessage.MsgChatContent
                {
                    Id = $"{number}",
                    ChannelType = TalkChannel.Association,
                    Content = number switch { 0 => OddEmoji, < 200 => "一", _ => "" },
                }),
            },
        });
        ViewChat.Open(ViewChat.Assoc);
        await hear(new ChatMessage.GetSimpleChatDataResp_4122());
        // The log's event would otherwise go on calling this test's function after its end.
        Log.Written -= Note;

        var talk = ScreenManager.Instance.FindMenu<ViewChat>()!.SceneObject;
        var list = talk.Find("Panel/Page/Assoc/Window/Scroll View/Viewport/Content")!.Transform;
        // The last child has to be 199, since the empty lines after it take no row. The list has
        // 101 children in all, far fewer than the 200 lines that can be read.
        Assert.Equal((97, "199", false), (list.ChildCount - 4, list.Children[^1].SceneObject.Name, isOldestRead));
    });

    [Fact]
    public void An_empty_share_of_a_packet_shows_nothing() => HeadlessGame.RunAtLogin(async hear =>
    {
        // The empty share has to come first: the window opened by the second would still be there
        // and spoil the check for none.
        foreach (var (id, isShown) in new[] { (0, false), (1, true) })
        {
            await hear(new ChatMessage.ReceiveGoodsChatContentResp_4103
            {
                GoodsContent = { new CommonMessage.MsgDropInfo { Type = 1, Id = id, Num = id } },
            });
            Assert.Equal(isShown, ScreenManager.Instance.FindMenu<ViewAddItem>() != null);
        }
    });

    /// <summary>
    /// A friend writes while the talk is still asked for,
    /// and the server may count that line already, under another number.
    /// </summary>
    [Fact]
    public void What_is_said_before_the_talk_has_come_stays_behind_it() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        // Each call of Line takes a new number, so the same words come back under another Id, as
        // they may from a server.
        var number = 0;
        await hear(new ChatMessage.SendChatResp_4101 { MsgChatContent = { Line("c") } });
        // The line c is heard first, as 1. A talk with only a, as 2, must put a before the waiting
        // c. The next talk brings a, b and c as 3, 4 and 5, and the result is abc, with neither a
        // nor c twice, although their numbers have changed.
        foreach (var (told, held) in new (string[], string)[] { (["a"], "ac"), (["a", "b", "c"], "abc") })
        {
            await hear(new ChatMessage.GetPrivateChatContentsResp_4150 { FriendId = "2", MsgChatContent = { told.Select(Line) } });
            Assert.Equal(held, string.Concat(ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, "2").Select(line => line.Content)));
        }

        ChatMessage.MsgChatContent Line(string words) =>
            new() { Id = $"{++number}", ChannelType = TalkChannel.Private, FromPlayerId = "2", ToPlayerId = "1", Content = words };
    });

    /// <summary>The first request ends with the second: whoever asks the same again gets it once.</summary>
    [Fact]
    public void Words_said_again_leave_the_field_though_the_first_still_wait() => HeadlessGame.RunAtLogin(async _ =>
    {
        LocalPlayerData.player = new() { Id = "1", Lv = 99 };
        var field = AssetManage.Instance.LoadSceneObject("UIReName")!.Find<InputField>("Panel/InputField")!;
        // Taken once, before the loop. The first round waits past this moment with no answer from
        // the server, and the second finds it already gone by and ends at once.
        var late = Scene.Current.Time.Now + 9;
        for (var time = 0; time < 2; time++)
        {
            field.Content = "在嗎？";
            ChatSpeech.Send(field, TalkChannel.World, "", null);
            Assert.Equal("", field.Content);
            await HeadlessGame.Until(() => Scene.Current.Time.Now > late);
        }
    });

    /// <summary>A refusal gives back only what nobody has heard.</summary>
    [Theory]
    [InlineData("**", "")]
    [InlineData("[emoji]3", "笨蛋")]
    public void Words_that_the_server_alters_at_the_table_have_been_heard(string heard, string left) =>
        HeadlessGame.RunAtLogin(async hear =>
        {
            LocalPlayerData.player = new() { Id = "1", Lv = 99 };
            var field = AssetManage.Instance.LoadSceneObject("UIReName")!.Find<InputField>("Panel/InputField")!;
            field.Content = "笨蛋";
            ChatSpeech.Send(field, TalkChannel.Table, "", null);
            // The broadcast comes from the player's own id. Stars count as an altered form of the
            // words, so they have been heard and the field stays empty. An emoji is something else
            // said, so the words are still unheard and come back.
            await hear(new GameEngineMessage.EngineRoomBroadcastResp_100005
            {
                Command = 12,
                MsgDataBroadcast = new PlayerBroadMessage.ChatBroadResp_12 { PlayerId = "1", Content = heard }.ToByteString(),
            });
            // The refusal has to follow the broadcast, because what has been heard by then decides
            // whether the words return to the field.
            await hear(new ClientMessage.ErrorResp_2());
            Assert.Equal(left, field.Content);
        });

    [Fact]
    public void A_packet_shows_only_what_is_known_of_it() => HeadlessGame.RunAtLogin(_ =>
    {
        LocalPlayerData.player = new() { Id = "1" };
        var list = AssetManage.Instance.LoadSceneObject("PlayerHead")!;
        var pattern = AssetManage.Instance.LoadSceneObject("ChatPacket")!;
        // A gift of an unknown type, 999, is hidden, and one of money is shown. The logo has to
        // stay enabled for both.
        foreach (var (type, isKnown) in new[] { (ItemType.DATA_JSON_TYPE_MONEY, true), (999, false) })
        {
            var gift = new CommonMessage.MsgDropInfo { Type = type, Id = 1, Num = 5 };
            var row = ChatPacketRow.Add(list.Transform, pattern,
                new() { GoodsType = 1, TemplateId = 9999, GoodsContent = { gift } }, isForAssociation: true, null);
            Assert.Equal((isKnown, true),
                (row.Find("Root/ChatContent/Content/Info/Gift")!.IsActive, row.Find<Image>("Root/ChatContent/Content/Logo")!.Enabled));
        }

        // The script is broken JSON. The thing must still get its cell in the opened packet.
        using var things = new Exchange<ItemData>(DataManager.Instance.ItemTable, [(1, new ItemData { id = 1, funScript = "{odd" })]);
        var thing = new CommonMessage.MsgDropInfo { Type = ItemType.DATA_JSON_TYPE_ITEM, Id = 1, Num = 5 };
        var open = ChatPacketRow.Add(list.Transform, pattern,
            new() { GoodsType = 2, GoodsContent = { thing } }, isForAssociation: false, null);
        // Exactly one cell may be active; hidden ones in the list don't count.
        Assert.Single(open.Find("Root/ChatContent/Content/Info/Scroll View/Viewport/Content")!.Transform.Children.ToArray(),
            cell => cell.SceneObject.IsActive);
        return Task.CompletedTask;
    });
}
