/*
 * Makes a first purchase with a household that has the companion already, then takes the gift it
 * has earned. The window about the companion must name the gold that comes in its place. That sum
 * is not known beforehand: it is worked out from the purse before and after.
 */
using Game;

namespace Flows;

/// <summary>The gift for the first purchase brings a companion who is here already: gold comes instead, as much as is said.</summary>
public sealed class GuestAgain : Flow
{
    const string Guest = "UIAddRole(Clone)/Tip";

    public override async Task Play(Player player)
    {
        Main.Host = new PracticeHost();
        await Household.Enter(player);
        ViewStoreSystem.OpenPage((int)MarketLableType.Diamond);
        await player.Click("UIStoreSystem(Clone)/Panel/Pages/Diamond/Viewport/Content/cell_1/Pay");
        await player.Click("PracticeSlip(Clone)/Panel/Sale/Buy");
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Click("UIStoreSystem(Clone)/Panel/First");
        await player.Until(() => player.Says("UIActionFirstReCharge(Clone)/Panel/Ensure/Tips", "領取"), "the gift waits");
        // Read after the purchase and before the gift is taken, so the difference holds only what
        // the gift brings.
        var (gold, gift) = (LocalPlayerData.money, DataManager.Instance.FirstReChargeData);
        await player.Click("UIActionFirstReCharge(Clone)/Panel/Ensure");
        await player.Wait(2);
        await player.Click("UIAddItem(Clone)/Panel/Close");
        await player.Until(() => player.Sees($"{Guest}/RoleTips"), "the companion is no new one");
        await player.Wait(1);
        // The gift's own gold is taken off first. If the purse grew by 15000 and 10000 of that is
        // the gift's, the text must end with "+" and 5000, written with the separators of the
        // current culture.
        Expect(player.Read($"{Guest}/RoleTips").EndsWith($"+{LocalPlayerData.money - gold - gift.money:N0}"), "what is said has come");
    }
}
