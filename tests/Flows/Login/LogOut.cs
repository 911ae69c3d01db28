using Game;

namespace Flows;

/// <summary>A player asks for the way out, which opens after some seconds.</summary>
public sealed class LogOut : Flow
{
    public override async Task Play(Player player)
    {
        await new LoginFirst().Play(player);
        AppControll.AppExit(isQuitGame: false);
        await player.Until(() => player.Sees("Quit(Clone)/QuitDisable"), "the way out is shown, but closed");
        await player.Wait(2);
    }
}
