using Game;

namespace Flows;

/// <summary>The same windows, but the line is down while the clock changes what they show: they are right as soon as it is back.</summary>
public sealed class TurnBreaks : Turn
{
    protected override async Task Reach(Player player, DateTimeOffset moment)
    {
        player.Provoke(Player.LostLine);
        var (hall, id) = (player.Server.Hall, LocalPlayerData.id);
        hall.Post(() => hall.SessionOf(id)!.Cut());
        await player.Until(() => !LocalPlayerData.isLogin, "the line is lost");
        SetClock(moment);
        await player.ComeBack();
    }
}
