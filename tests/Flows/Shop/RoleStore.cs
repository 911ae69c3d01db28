/*
 * Checks the prices in the close-up of the clothes while a coupon is in the bag. A pack comes to
 * the middle by its Detail button, by a drag or by a press on its neighbour, and Shows then waits
 * until the buy button names the expected price. One pack is bought; another goes only as far as
 * the slip, where the note about the coupon is read, and is cancelled.
 */
using Game;
using Game.Data;

namespace Flows;

/// <summary>Looks at the shop's clothes from near: turns the ring, buys a pack, and finds those for which there is a coupon.</summary>
public sealed class RoleStore : Flow
{
    const string Window = "UIStoreRolePanel(Clone)/Panel", Cards = "UIStoreSystem(Clone)/Panel/Pages/DressUp/Viewport/Content";
    const int Coupon = 10365;

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await player.EnterLobby("旺角美姐");
        await player.Server.Hall.Ask(() =>
            player.Server.Hall.Ledger.Give(player.Server.Hall.LoggedInSessions.Single().Player!, Reward.Item(Coupon)));
        // The client must know of the coupon before the shop opens, since the price of HK$ 30
        // depends on it.
        await player.Until(() => ItemManager.GetItemNumber(Coupon) > 0, "the coupon is in the bag");
        ViewStoreSystem.OpenPage((int)MarketLableType.DressUp);

        await player.Click($"{Cards}/ginkgo.dress.2/Detail");
        await Shows("HK$ 88", "the pack that was pressed stands in the middle");
        await player.Drag($"{Window}/RoleScrollView/1", new(-160, 0));
        await Shows("HK$ 30", "a drag brings the next one, which the coupon makes cheaper");
        await player.Wait(1);
        await player.Click($"{Window}/RoleScrollView/1");
        await Shows("HK$ 88", "so does a press on a neighbour");
        await player.Click($"{Window}/BuyButton");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Until(() => player.Sees("UIAddItem(Clone)"), "the pack is shown");
        // With the close-up gone, the next Detail button can be pressed on the page of cards.
        Expect(!player.Sees(Window), "the close-up has ended with the purchase");
        await player.Click("UIAddItem(Clone)/Panel/Close");

        await player.Click($"{Cards}/ginkgo.dress.5/Detail");
        await Shows("HK$ 30", "the coupon counts for women's clothes, too");
        await player.Click($"{Window}/BuyButton");
        await player.Until(() => player.Says("PracticeSlip(Clone)/Panel/Sale/Notes/Coupon", "用去：青花衣券"),
            "and the slip says that it goes");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Cancel");
        await player.Wait(4);

        // Waits instead of reading once, because the price changes only when the ring has moved
        // on.
        Task Shows(string price, string what) => player.Until(() => player.Read($"{Window}/BuyButton/Text") == price, what);
    }
}
