/*
 * Enters with the furnished account, opens the first companion of the collection, and passes once
 * their page is seen; nothing on the page is pressed.
 */
namespace Flows;

/// <summary>Looks at a companion, and raises a star.</summary>
public sealed class Role : Flow
{
    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Click("UITrophySystem(Clone)/Panel/RoleScrollView/Viewport/Content/cell_1");
        await player.Until(() => player.Sees("UIRolePanel(Clone)"), "the companion is there");
        await player.Wait(2);
    }
}
