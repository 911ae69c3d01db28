using Game.Data;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Lists the missions of the week among the activities.</summary>
sealed class WeeklyParty : IFeature
{
    public void Listen(HallLoop hall) => hall.Calendar.Add(ActivityType.ActionFuliMulti);
}
