namespace Flows;

/// <summary>The line is gone for so long that the game offers to log in anew.</summary>
public sealed class NetworkLost : Flow
{
    public override async Task Play(Player player)
    {
        await new LoginFirst().Play(player);
        await player.Server.Stop();
        await player.Until(() => player.CanClick("UITip(Clone)/Yes"), "the window offers a way back", seconds: 20);
    }
}
