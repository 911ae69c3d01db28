/*
 * Enters through Kennel, presses the lobby's pet button, and ends three seconds after the role
 * panel of the pets shows.
 */
namespace Flows;

/// <summary>Goes to the pets in the yard.</summary>
public sealed class Yard : Flow
{
    public override async Task Play(Player player)
    {
        await Kennel.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Pet");
        await player.Until(() => player.Sees("UIPetPanel(Clone)/Panel/RolePanel"), "the yard is there");
        await player.Wait(3);
    }
}
