/*
 * Answers the request for limited games with three modes, whose window runs from the hall's Today
 * to the midnight one day on. Cup goes out with zero for base score, gold and level, the other two
 * with the hot table's numbers.
 */
using Game.Fight;
using Practice.CardTable;
using Practice.Hall;

namespace Practice.Features;

/// <summary>Says which of the modes with opening hours are open, and who may play them.</summary>
sealed class TimedModes : IFeature
{
    public const int LeastLevel = 5;

    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.GetLimitGameReq_1514>((session, _) => session.Send(new PlayerMessage.GetLimitGameResp_1514
        {
            GameData =
            {
                AllDay(PlayType.Cup),
                AllDay(PlayType.SuperFight, TableSettings.HotBaseScore, TableSettings.HotLeastGold, LeastLevel),
                AllDay(PlayType.SuperP4JdFight, TableSettings.HotBaseScore, TableSettings.HotLeastGold, LeastLevel),
            },
        }));

        PlayerMessage.MsgLimitGameData AllDay(PlayType mode, long baseScore = 0, long gold = 0, int level = 0)
        {
            // Worked out anew for each request, because a window kept from Listen would run out
            // when the day changes.
            var (begin, end) = (hall.Today.ToUnixTimeMilliseconds(), hall.MidnightOf(hall.Today, days: 1).ToUnixTimeMilliseconds());
            return new() { PlayType = (int)mode, StartTime = begin, EndTime = end, GameStar = begin, GameEnd = end, EndPoints = baseScore, MoneyMin = gold, LevelMin = level };
        }
    }
}
