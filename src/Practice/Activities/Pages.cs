using Game.Data;
using Practice.Hall;

namespace Practice.Activities;

/// <summary>Lists what has a page, and no state of its own.</summary>
sealed class Pages : IFeature
{
    public void Listen(HallLoop hall)
    {
        hall.Calendar.Add(ActivityType.XianDingFuLi);
        hall.Calendar.Add(ActivityType.AnnounceStation);
        hall.Calendar.Add(ActivityType.YiJianLiBao);
    }
}
