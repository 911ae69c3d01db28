/*
 * Opens the house at its skill page, presses the donate button of one pot and waits until the
 * jewels have gone down by the price on that button.
 */
using Game;

namespace Flows;

/// <summary>The ways to give something. Each takes what it has named.</summary>
public sealed class Donations : AssociationFlow
{
    const string Pot = $"{Root}/Pages/Skill/Pages/Donate/Scroll View/2";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Skill");
        var jewels = LocalPlayerData.player!.Jewel;
        await player.Click($"{Pot}/FuncBtn");
        // Both sides are compared as text, and the price comes from the button, so no amount is
        // fixed here.
        await player.Until(() => $"{jewels - LocalPlayerData.player!.Jewel}" == player.Read($"{Pot}/FuncBtn/Tips/Number"),
            "a pot of tea is paid");
        await player.Wait(1);
    }
}
