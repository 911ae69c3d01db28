namespace Flows;

/// <summary>The login screen, when its title has come to life.</summary>
public sealed class Login : Flow
{
    public override async Task Play(Player player)
    {
        await player.StartGame();
        await player.Until(() => player.Sees("UILogin(Clone)/Logo"), "the title is there");
        await player.Wait(2);
    }
}
