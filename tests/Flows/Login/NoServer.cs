using Game;

namespace Flows;

/// <summary>The program's own server can't start, and the first screen says why.</summary>
public sealed class NoServer : Flow
{
    public override async Task Play(Player player)
    {
        player.Provoke("Read-only file system");
        Config.ServerStart = Task.FromException(new IOException("Read-only file system : '/home/ming/Ginkgo/practice'"));
        await player.StartGame();
        await player.Until(() => player.CanClick("UITip(Clone)/Yes"), "the reason is there");
        await player.Wait(1);
    }
}
