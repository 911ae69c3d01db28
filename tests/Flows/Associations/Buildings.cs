/*
 * Turns to the second tab of the skill page, which shows the buildings at the levels that the base
 * class gave them.
 */
namespace Flows;

/// <summary>The houses of the court.</summary>
public sealed class Buildings : AssociationFlow
{
    public override async Task Play(Player player)
    {
        await Enter(player);
        await OpenHouse(player);
        await player.Click($"{Root}/Lables/Skill");
        await player.Click($"{Root}/Pages/Skill/Lables/Jineng");
        await player.Wait(1);
    }
}
