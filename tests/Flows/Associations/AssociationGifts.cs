/*
 * Goes from the house to the store and on to its gift boxes, and stops there without buying any.
 */
namespace Flows;

/// <summary>The gift boxes of the store.</summary>
public sealed class AssociationGifts : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Store");
        await player.Click($"{Root}/Pages/Store/Lables/GiftBag");
        await player.Wait(1);
    }
}
