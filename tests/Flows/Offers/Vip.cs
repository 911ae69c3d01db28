/*
 * Writes a membership straight into the player's state in the hall, then opens its page and waits
 * for the award button.
 */
using Game.Data;

namespace Flows;

/// <summary>A member on the twelfth day, whose award waits.</summary>
public sealed class Vip : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        // A beginning 11 days ago makes today the twelfth day, counting the first; the end lies 30
        // days after the beginning.
        await hall.Ask(() => hall.LoggedInSessions.Single().Player!.State<Practice.Shop.Membership>().Common =
            new() { Begin = hall.Today.AddDays(-11), End = hall.Today.AddDays(19) });
        ViewGameActivitys.OpenPage((int)ActivityType.VipJieMian, null);
        await player.Until(() => player.Sees("UIVIPPrivilege_1/Panel/GetAwardBtn"), "the award waits");
        await player.Wait(1);
    }
}
