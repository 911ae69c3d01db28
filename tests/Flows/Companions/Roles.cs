namespace Flows;

/// <summary>Opens the collection of companions.</summary>
public sealed class Roles : Flow
{
    public override async Task Play(Player player)
    {
        await Household.Enter(player);
        await player.Click("UIMainInterface(Clone)/BaseButton/BaseLayout/Layout/Role");
        await player.Until(() => player.Sees("UITrophySystem(Clone)"), "the collection is there");
        await player.Wait(2);
    }
}
