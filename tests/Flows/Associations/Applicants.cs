/*
 * Opens the list of applicants on the members' page, filled by the four whom the base class adds.
 */
namespace Flows;

/// <summary>Four ask to join.</summary>
public sealed class Applicants : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Member");
        await player.Click($"{Root}/Pages/Member/Lables/Apply");
        await player.Wait(1);
    }
}
