/*
 * Takes the first reward for invited friends and looks at the window before and after it closes.
 */
using Practice.Accounts;

namespace Flows;

/// <summary>Looks what friends have brought who came by the player's code.</summary>
public sealed class Invite : SocialFlow
{
    const string Panel = "ViewInviteNewPlayer/UIInviteNewPlayer(Clone)/Panel";

    public override async Task Play(Player player)
    {
        // Sets the first day nine days back before the player enters, so the flow needn't wait for
        // days to pass.
        await Enter(player, self => self.State<Guests>().FirstDay = player.Server.Hall.Today.AddDays(-9).ToUnixTimeMilliseconds());
        await player.Click($"{Lobby}/SocialContact");
        await player.Click("UISocialSystem(Clone)/Cards/Invite");
        await player.Click($"{Panel}/Tasks/Viewport/Content/1/FuncBtn");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the thanks are shown");
        await player.Wait(2);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Wait(2);
    }
}
