/*
 * Opens the newcomers' offer without a callback and stops while it is shown.
 */
using Game;
using Ginkgo;

namespace Flows;

/// <summary>What newcomers are offered on their first evening.</summary>
public class FirstOffer : Flow
{
    protected const string Panel = "UISeckillGift(Clone)/Panel";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        // The key contains the player's id, so it can be set only after the login; 0 makes the
        // offer due.
        Preferences.Player.Set($"SeckillGift_{LocalPlayerData.id}", 0);
        ViewSeckillGift.CreateSeckillGift(null);
        await player.Until(() => player.Sees(Panel), "the offer is there");
        await player.Wait(1);
    }
}
