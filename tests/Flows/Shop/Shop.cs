/*
 * Goes through a first purchase from the lobby to the gift that follows it. Play ends two orders
 * unpaid and checks that neither the jewels nor the label of the first purchase have changed, then
 * pays for one and takes the reward and the gift. All three orders use the local method Order,
 * which returns once the slip is open. Derived flows can end the run early through the two virtual
 * properties, as Pay does at the slip.
 */
using Game;

namespace Flows;

/// <summary>Buys diamonds for the first time, takes the gift for it, and lets other purchases go.</summary>
public class Shop : Flow
{
    const string First = "UIStoreSystem(Clone)/Panel/Pages/Diamond/Viewport/Content/cell_1";
    const string Slip = "PracticeSlip(Clone)/Panel/Sale";

    /// <summary>
    /// If this is true, Play returns with the slip still open and nothing paid.
    /// </summary>
    protected virtual bool EndsAtTheSlip => false;
    /// <summary>
    /// If this is true, Play returns after the purchase, with the gift opened but not taken.
    /// </summary>
    protected virtual bool EndsAtTheGift => false;

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("銀杏茶客");
        await player.Click("UIMainInterface(Clone)/BaseButton/PlayerData/Jewel/Add");
        var before = LocalPlayerData.player!.Jewel;
        await player.Until(() => player.Sees("UIStoreSystem(Clone)/Panel/Pages/Diamond"), "the shop has opened at the diamonds");
        await player.Wait(1);

        foreach (var end in new[] { "Cancel", "Fail" })
        {
            await Order();
            await player.Click($"{Slip}/{end}");
            // Gives a delivery that shouldn't come the time to arrive before the jewels are
            // compared.
            await player.Wait(1);
            Expect(LocalPlayerData.player.Jewel == before, "a purchase without an end brings nothing");
        }
        Expect(player.Says($"{First}/State/Text", "首購"), "the first purchase is still to come");

        await Order();
        if (EndsAtTheSlip)
            return;
        await player.Click($"{Slip}/Buy");
        // With 200 jewels before, exactly 360 must be there; the usual half, 80, would leave 280
        // and never end the wait.
        await player.Until(() => LocalPlayerData.player.Jewel == before + 160, "the first purchase has brought twice as much");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the reward is shown");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        Expect(!player.Sees($"{First}/State"), "the next one brings no more than usual");
        await player.Until(() => player.Sees("UIStoreSystem(Clone)/Panel/First/mark"), "the gift for the first purchase waits");

        await player.Click("UIStoreSystem(Clone)/Panel/First");
        await player.Wait(1);
        if (EndsAtTheGift)
            return;
        await player.Click("UIActionFirstReCharge(Clone)/Panel/Ensure");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the gift is shown");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => !player.Sees("UIStoreSystem(Clone)/Panel/First"), "the gift can't be taken twice");

        async Task Order()
        {
            await player.Click($"{First}/Pay");
            await player.Until(() => player.Sees(Slip), "the slip asks");
            await player.Wait(.5f);
        }
    }
}
