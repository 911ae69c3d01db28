/*
 * Opens the chat window on one of the regulars, sends a line, and passes once a line with the same
 * words stands in the World channel; only the words are compared, not who spoke.
 */
using Game.Data;

namespace Flows;

/// <summary>Talks in the window with tabs.</summary>
public sealed class ChatTabs : SocialFlow
{
    const string Window = "ViewChatWindow/UIChatWindow(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player);
        ViewChatWindow.ChatWith(Regular(player, 10).Id);
        await player.Click($"{Window}/InputField");
        await player.Type("今晚開桌嗎？");
        await player.Click($"{Window}/SendBtn");
        await player.Until(() => ChatManager.GetChatWithType(TalkChannel.World).Any(line => line.Content == "今晚開桌嗎？"),
            "the words have come back");
        await player.Wait(3);
    }
}
