using Practice.Hall;

namespace Practice.Features;

/// <summary>Says which of the modes with opening hours are open, and who may play them.</summary>
sealed class TimedModes : IFeature
{
    static readonly int[] playTypes = [6, 8, 10];

    public void Listen(HallLoop hall) => hall.On<PlayerMessage.GetLimitGameReq_1514>((session, _) =>
    {
        var today = hall.Today;
        var (begin, end) = (today.ToUnixTimeMilliseconds(), today.AddDays(1).ToUnixTimeMilliseconds());
        session.Send(new PlayerMessage.GetLimitGameResp_1514
        {
            GameData =
            {
                playTypes.Select(type => new PlayerMessage.MsgLimitGameData
                {
                    PlayType = type, StartTime = begin, EndTime = end, GameStar = begin, GameEnd = end, EndPoints = 1000, MoneyMin = 50_000, LevelMin = 5,
                }),
            },
        });
    });
}
