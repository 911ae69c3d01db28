using Game;
using Ginkgo;

namespace Flows;

/// <summary>The notice of a stop tries again: in vain at first, and then it leads to the lobby.</summary>
public sealed class MaintenanceOver : Flow
{
    public override async Task Play(Player player)
    {
        await new Maintenance().Play(player);
        // The answer may be there in the same frame, so nobody can count on seeing the notice go.
        var isRefused = false;
        void Note(LogEntry entry) => isRefused |= entry.Message.EndsWith("收到消息 104", StringComparison.Ordinal);
        Log.Written += Note;
        await player.Click(Maintenance.Reload);
        await player.Until(() => isRefused, "the server has been asked again, and is still stopped");
        Log.Written -= Note;
        await player.Until(() => player.CanClick(Maintenance.Reload), "the notice is back");

        var hall = player.Server.Hall;
        hall.Post(() => hall.Announce(new(hall.Clock.GetUtcNow(), "")));
        await player.Wait(1);
        await player.Click(Maintenance.Reload);
        await player.Until(() => player.Sees("UIMainInterface(Clone)") && LocalPlayerData.isLogin, "the lobby is there");
    }
}
