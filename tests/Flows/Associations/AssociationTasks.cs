/*
 * Opens the house of the prepared association and turns to its missions, without taking any.
 */
namespace Flows;

/// <summary>The missions of an association.</summary>
public sealed class AssociationTasks : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Task");
        await player.Wait(1);
    }
}
