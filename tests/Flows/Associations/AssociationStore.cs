/*
 * Opens one thing in the store for points and checks its price in the window that shows it from
 * near, then closes that window so the shelf is in view at the end.
 */
namespace Flows;

/// <summary>The store of an association, which sells things for points.</summary>
public sealed class AssociationStore : AssociationFlow
{
    const string Price = "StoreItemData(Clone)/Panel/Buy/Price/Info";

    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Store");
        await player.Click($"{Root}/Pages/Store/Pages/Integral/Viewport/Content/901");
        await player.Until(() => player.Sees(Price) && player.Read($"{Price}/Number") == "20", "a thing has its price from near, too");
        await player.Click("StoreItemData(Clone)/Panel/Close");
        await player.Wait(1);
    }
}
