/*
 * Finds a partner by asking one row after the other, follows them from the lobby's menu and starts
 * a game with them. The partner's id is kept from the lobby on, as it is what the checks on the
 * friendship and at the table compare.
 */
using Game.Data;
using Game.Fight;

namespace Flows;

/// <summary>
/// Looks for a partner until somebody comes, follows them from their menu, and sits down with them at one table.
/// A second, slow click there doesn't part the two.
/// </summary>
public sealed class PartnerAtTable : SocialFlow
{
    const string Window = "ViewInvitePlayer/UIInvitePlayerToGame(Clone)/Panel";
    const string Rows = $"{Window}/Scroll View/Viewport/Content", Menu = $"{Lobby}/Team/Operate/Mask";

    public override async Task Play(Player player)
    {
        await Enter(player);
        // Asks cell_1, then cell_2 and so on, with five seconds for each answer, and stops as soon
        // as somebody has come.
        for (var asked = 1; !PlayerManager.HasPartner; asked++)
        {
            // The window may have closed since the last round, so it is opened again when needed.
            if (!player.Sees(Window))
                await player.Click($"{Lobby}/Team/Btn/InviteBtn");
            await player.Click($"{Rows}/cell_{asked}/InviteBtn");
            await player.Wait(5);
        }

        await player.Until(() => player.Sees($"{Lobby}/Team/Role"), "the partner stands in the lobby");
        var partner = PlayerManager.PartnerId;
        await player.Click($"{Lobby}/Team/Role/Mask");
        await player.Until(() => player.CanClick($"{Menu}/FriendBtn"), "the menu is open");
        await player.ClickTwice($"{Menu}/FriendBtn", .7f);
        // After both clicks the partner must still be followed and the button gone; a second click
        // that undid the first would fail here.
        await player.Until(() => FriendManager.GetFriendType(partner) == RelationType.Followed && !player.Sees($"{Menu}/FriendBtn"),
            "the player follows the partner");

        await player.Click($"{Lobby}/PlayRightSide/SelectPlay/StartGame");
        await player.Until(() => player.Sees("UIFight(Clone)"), "the card table is there", 60);
        Expect(FightManager.Instance.localPlayerInfo!.OtherMsgPlayerInfo.Any(other => other.PlayerId == partner),
            "the partner sits there, too");
        await player.Wait(1);
    }
}
