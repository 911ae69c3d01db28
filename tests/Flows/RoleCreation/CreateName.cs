namespace Flows;

/// <summary>A newcomer has chosen a figure and thinks about a name.</summary>
public sealed class CreateName : Flow
{
    public override async Task Play(Player player)
    {
        await new CreateRole().Play(player);
        await player.Click("UICreateRole(Clone)/SelectCloths/QuickCreateBtn");
        await player.Wait(1);
    }
}
