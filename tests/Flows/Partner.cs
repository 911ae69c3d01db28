/*
 * Opens the invitation window after the shared entry of SocialFlow, waits for a first cell in the
 * list and then turns to the label numbered 1.
 */
using Game;
using Game.Hall;

namespace Flows;

/// <summary>Looks for a partner among friends.</summary>
public sealed class Partner : SocialFlow
{
    const string Panel = "ViewInvitePlayer/UIInvitePlayerToGame(Clone)/Panel";

    public override async Task Play(Player player)
    {
        await Enter(player);
        ScreenManager.Instance.OpenMenu(UIPath.UI_InvitePlayerToGame);
        await player.Until(() => player.Sees($"{Panel}/Scroll View/Viewport/Content/cell_1"), "somebody is in the house");
        await player.Click($"{Panel}/Lables/1");
        await player.Wait(2);
    }
}
