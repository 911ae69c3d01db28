/*
 * Shapes the player's three-day visit in the hall so that today is its second day, then opens the
 * page once the activity is listed.
 */
using Game.Data;

namespace Flows;

/// <summary>The second of the three days, whose gift waits.</summary>
public sealed class ThreeDays : Flow
{
    public override async Task Play(Player player)
    {
        await player.EnterLobby("銀杏茶客");
        var hall = player.Server.Hall;
        await hall.Ask(() =>
        {
            var visit = hall.LoggedInSessions.Single().Player!.State<Practice.Shop.ThreeDayVisit>();
            // Day 1 counts as taken and the visit began yesterday, so the gift of day 2 is the one
            // that waits.
            visit.Taken.Add(1);
            return visit.Begin = hall.Today.AddDays(-1);
        });
        await player.Until(() => ActivityKit.CheckActValid(ActivityType.ThreeDayCard, 1), "it is listed");
        ViewGameActivitys.OpenPage((int)ActivityType.ThreeDayCard, null);
        await player.Until(() => player.Sees("UIActionFirstCharge_1_1/Panel/Take"), "the gift waits");
        await player.Wait(1);
    }
}
