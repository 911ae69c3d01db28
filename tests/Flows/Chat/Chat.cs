using Game;
using Game.Data;
using Ginkgo;

namespace Flows;

/// <summary>Says something to everybody in the lobby, and looks who has said something.</summary>
public sealed class Chat : SocialFlow
{
    const string Refused = "再來一局？";
    const string Window = "ViewChat/UIChatSystem(Clone)/Panel", World = $"{Window}/Page/World";
    const string Lines = $"{World}/Window/Scroll View/Viewport/Content", Menu = $"{Window}/HeadButton/Btn/Private";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Until(() => ChatManager.GetChatHistory().Count > 5, "somebody has been talking");
        await player.Until(() => player.Sees($"{Lobby}/BaseButton/ChatRoom/Viewport/Content/cell_1"),
            "the last words stand in the corner of the lobby");
        await player.Click($"{Lobby}/BaseButton/ChatRoom");
        await player.Until(() => player.Sees(World), "the chat is open");
        var notice = PWTool.ShowTips("有人找你。");
        await player.Wait(1);
        await player.Press(new(Key.Escape));
        await player.Until(() => !notice.IsAlive(), "the back key closes what lies above the talk");
        Expect(player.Sees(World), "the talk stays, though its field is ready");
        await Say(player, World, "我剛湊了順子！");
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World).Any(line => line.FromPlayerId == LocalPlayerData.id),
            "the words have come back");
        await SayWhileOthersTalk(player);
        await player.Wait(2);
        await player.Click($"{World}/Input");
        foreach (var key in new[] { Key.A, Key.X, Key.V })
            await player.Press(new(key, Command: true));
        await player.ClickTwice($"{World}/ExpresionBtn", .2f);
        Expect(player.Sees($"{Window}/ExpresionPanel"), "a double click opens the emoji");
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees($"{Window}/ExpresionPanel"), "the back key puts them away");
        await player.Click($"{World}/ExpresionBtn");
        await player.Click($"{Window}/ExpresionPanel/RoleEmoji/Viewport/Content/3/Icon");
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World)
            .Any(line => ChatRow.IsOwn(line) && ChatWords.IsEmoji(line.Content)),
            "the emoji has been heard");
        Expect(player.Find<InputField>($"{World}/Input").Content == Refused, "what the player was writing is still there");
        await player.Wait(2);
        var last = ChatManager.GetChatWithType(TalkChannel.World)
            .Last(line => line.FromPlayerId != LocalPlayerData.id && line.GoodsType == 0);
        await OpenMenu();
        await player.Press(new(Key.Escape));
        await player.Until(() => !player.Sees(Menu), "the back key puts it away");
        Expect(player.Sees(World), "and nothing else");
        await OpenMenu();
        await player.Wait(1);

        async Task OpenMenu()
        {
            // A line that is heard during the press moves the head away from under the pointer.
            while (!player.Sees(Menu))
            {
                await player.Click($"{Lines}/{last.Id}/Head");
                await player.Wait(.2f);
            }
        }
    }

    /// <summary>Words that are refused can be said again, though somebody else was heard in the meantime.</summary>
    static async Task SayWhileOthersTalk(Player player)
    {
        const string Heard = "誰來添茶？";
        var hall = player.Server.Hall;
        var self = await hall.Ask(() => hall.LoggedInSessions.Single().Player!);
        hall.Post(() => hall.Hold(4101));
        await Say(player, World, Refused);
        hall.Post(() =>
        {
            self.Record.Lv = 1;
            hall.Talk.Say(hall.People.Describe(Regular(player, friends[0])), Heard);
        });
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World).Any(line => line.Content == Heard),
            "somebody else is heard");
        hall.Post(() => hall.LetGo(4101));
        await player.Until(() => player.Find<InputField>($"{World}/Input").Content == Refused, "the words are back in the field");
        hall.Post(() => self.Record.Lv = 9);
    }
}
