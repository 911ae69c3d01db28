using Game;
using Ginkgo;

namespace Flows;

/// <summary>Says something to everybody in the lobby, and looks who has said something.</summary>
public sealed class Chat : SocialFlow
{
    const string Window = "ViewChat/UIChatSystem(Clone)/Panel", World = $"{Window}/Page/World", Lines = $"{World}/Window/Scroll View/Viewport/Content";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await player.Until(() => ChatManager.GetChatHistory().Count > 5, "somebody has been talking");
        await player.Click($"{Lobby}/BaseButton/ChatRoom");
        await player.Until(() => player.Sees(World), "the chat is open");
        await Say(player, World, "我剛湊了順子！");
        await player.Until(() => ChatManager.GetChatWithType(ChatManager.World).Any(line => line.FromPlayerId == LocalPlayerData.id), "the words have come back");
        await player.Wait(2);
        await player.Click($"{World}/ExpresionBtn");
        await player.Click($"{Window}/ExpresionPanel/RoleEmoji/3/Icon");
        await player.Wait(3);
        var last = ChatManager.GetChatWithType(ChatManager.World).Last(line => line.FromPlayerId != LocalPlayerData.id && line.GoodsType == 0);
        await player.Click($"{Lines}/{last.Id}/Head");
        await player.Until(() => player.Sees($"{Window}/HeadButton/Btn/Private"), "the menu of a head is open");
        await player.Wait(1);
    }
}
