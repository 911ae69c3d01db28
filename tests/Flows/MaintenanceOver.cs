using Game;

namespace Flows;

/// <summary>The notice of a stop tries again: in vain at first, and then it leads to the lobby.</summary>
public sealed class MaintenanceOver : Flow
{
    public override async Task Play(Player player)
    {
        await new Maintenance().Play(player);
        await player.Click(Maintenance.Reload);
        await player.Until(() => !player.CanClick(Maintenance.Reload), "the notice has gone");
        await player.Until(() => player.CanClick(Maintenance.Reload), "the servers are still stopped");

        var hall = player.Server.Hall;
        hall.Post(() => hall.Announce(new(hall.Clock.GetUtcNow(), "")));
        await player.Wait(1);
        await player.Click(Maintenance.Reload);
        await player.Until(() => player.Sees("UIMainInterface(Clone)") && LocalPlayerData.isLogin, "the lobby is there");
    }
}
