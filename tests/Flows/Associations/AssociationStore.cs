namespace Flows;

/// <summary>Things for points.</summary>
public sealed class AssociationStore : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Store");
        await player.Wait(1);
    }
}
