using System.Numerics;
using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Talks with a regular alone, who answers.</summary>
public sealed class Private : SocialFlow
{
    const string Window = "ViewChat/UIChatSystem(Clone)/Panel", Page = $"{Window}/Page/Private", Dot = $"{Lobby}/SocialContact/mark";

    public override async Task Play(Player player)
    {
        await Enter(player, self =>
        {
            var hall = player.Server.Hall;
            foreach (var friend in friends)
                hall.Talk.Whisper(hall.People.Describe(Regular(player, friend)), hall.People.Describe(self), "落班了，糖水還熱着。");
        });
        var friend = friends.Select(number => Regular(player, number)).First(player.Server.Hall.People.IsIn).Guest.Info;
        Expect(!player.Sees(Dot), "what was said before this device knew the player is no news");
        player.Server.Hall.Post(() =>
        {
            var hall = player.Server.Hall;
            hall.Talk.Whisper(hall.People.Find(friend.PlayerId)!, hall.People.Describe(hall.LoggedInSessions.Single().Player!), "過來坐？");
        });
        await player.Until(() => player.Sees(Dot), "a friend has written");
        ViewChat.OnClickPlayerToPrivateByFriendView(
            friend.PlayerId, friend.PlayerName, friend.MsgRoleInfo.Id, isOnline: true, friend.Ioc, friend.UseHeadBoxId);
        await player.Until(() => player.Sees(Page), "the talk is open");
        await player.Until(() => !ChatManager.HasNewChatFs, "the player has read it");
        var stored = new Preferences(Path.Combine(Folders.Data, "preferences.json"));
        Expect(stored.GetText($"ReadTalks_{LocalPlayerData.id}").Contains(friend.PlayerId), "which stays so if the game is killed now");
        await Say(player, Page, "你好，打完這局就來。");
        await player.Until(() => Lines().Length == 4 && Lines()[^1].FromPlayerId == friend.PlayerId, "there is an answer");

        var state = $"{Page}/Window/Players/Viewport/Content/{friend.PlayerId}/State";
        player.Server.Hall.Post(() => player.Server.Hall.SessionOf(LocalPlayerData.id)!.Send(new ChatMessage.GetSimpleChatDataResp_4122
        {
            SimpleChatData = { new ChatMessage.MsgSimpleChatData { ReqType = ContactType.Person, PlayerId = friend.PlayerId } },
        }));
        await player.Until(() => player.Read(state).EndsWith(Tool.GetFont("離線")), "the friend is said to have gone");
        await player.Until(() => player.Read(state).EndsWith(Tool.GetFont("在線")), "the open talk looks again by itself");
        await KeepPlace(player, friend.PlayerId);
        await player.Click($"{Page}/ExpresionBtn");
        await player.Wait(1);

        ChatMessage.MsgChatContent[] Lines() => [.. ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, friend.PlayerId)];
    }

    /// <summary>Reads the beginning of a long talk while somebody new writes.</summary>
    static async Task KeepPlace(Player player, string friend)
    {
        var (hall, stranger) = (player.Server.Hall, Regular(player, 20));
        hall.Post(() =>
        {
            var self = hall.People.Describe(hall.LoggedInSessions.Single().Player!);
            for (var line = 0; line < 12; line++)
                hall.Talk.Whisper(hall.People.Find(friend)!, self, $"第{line}盅茶。");
        });
        await player.Until(() => ChatManager.GetChatWithTypeAndPlayer(TalkChannel.Private, friend).Count >= 16, "the talk is long");
        await player.Wait(.5f);
        var lines = player.Find<ScrollRect>($"{Page}/Window/Scroll View");
        lines.NormalizedPosition = Vector2.UnitY;
        hall.Post(() => hall.Talk.Whisper(
            hall.People.Describe(stranger),
            hall.People.Describe(hall.LoggedInSessions.Single().Player!),
            "你好，初次見面。"));
        await player.Until(() => player.Sees($"{Page}/Window/Players/Viewport/Content/{stranger.Id}/Unread"), "somebody new has written");
        await player.Wait(.5f);
        Expect(lines.NormalizedPosition.Y > .9f, "the talk stays where it is");
        Expect(player.Sees($"{Page}/Window/Players/Viewport/Content/{friend}/Chosen"), "and it is still the chosen one");
    }
}
