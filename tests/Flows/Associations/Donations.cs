namespace Flows;

/// <summary>The ways to give something.</summary>
public sealed class Donations : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Skill");
        await player.Wait(1);
    }
}
