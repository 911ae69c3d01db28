namespace Flows;

/// <summary>From the logo to the login scene, without a touch.</summary>
public sealed class Start : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame(isFirst: true);
        await player.Until(() => player.CanClick("UILogin(Clone)/But_Login"), "the login scene is there", seconds: 120);
        await player.Wait(1);
    }
}
