/*
 * Opens the menu on the player's figure twice: alone, where leaving isn't offered, and with a
 * partner, where it ends the team.
 */
namespace Flows;

/// <summary>The player goes their own way again, from the menu on their own figure.</summary>
public sealed class Parting : Team
{
    const string Figure = $"{Lobby}/3DUI/CheckArea", Menu = $"{Lobby}/Team/MyOperate", Leave = $"{Menu}/Mask/OutBtn";

    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        await player.ClickTwice(Figure, .15f);
        await player.Wait(1);
        Expect(player.Sees(Menu), "the menu is open, for a double click too");
        Expect(!player.Sees(Leave), "who is alone can't leave anybody");
        // Closes the menu, so that the press on the figure further down opens it again.
        await player.Click(Menu);
        await FindPartner(player);
        await player.Click(Figure);
        await player.Click(Leave);
        await player.Until(() => !PlayerManager.HasPartner && !player.Sees($"{Lobby}/Team/Role"), "the player is alone again");
    }
}
