/*
 * Works out the hours of each mode at every request and keeps no timetable. AllDay, NextWar and
 * NextMaster each build their data through Between; the latter two first let DayOf look for a day
 * whose hours aren't over. The list of modes and the check of a single one use the same three
 * methods, so their answers agree.
 */
using Game.Fight;
using Practice.CardTable;
using Practice.ComputerPlayers;
using Practice.Hall;

namespace Practice.Contests;

/// <summary>Says which of the modes with opening hours are open, when the others open next, and who may play them.</summary>
sealed class TimedModes : IFeature
{
    public const int LeastLevel = 5;

    HallLoop hall = null!;

    public void Listen(HallLoop hall)
    {
        this.hall = hall;
        hall.On<PlayerMessage.GetLimitGameReq_1514>((session, _) =>
        {
            // Closed modes, too: past games there still have their base score.
            PlayerMessage.MsgLimitGameData[] modes =
                [AllDay(PlayType.Cup), AllDay(PlayType.SuperFight), AllDay(PlayType.SuperP4JdFight), NextWar(), NextMaster()];
            // NextData repeats only the modes whose start is still to come. Those open all day
            // began at midnight and so don't appear there.
            session.Send(new PlayerMessage.GetLimitGameResp_1514
            {
                GameData = { modes },
                NextData =
                {
                    modes.Where(mode => mode.StartTime > hall.Now)
                        .Select(mode => new PlayerMessage.MsgLimitGameData { PlayType = mode.PlayType, StartTime = mode.StartTime }),
                },
            });
        });
        hall.On<PlayerMessage.VerifyGameLimitReq_1513>((session, request) =>
        {
            var mode = (PlayType)request.PlayType switch
            {
                PlayType.UnionWar => NextWar(),
                PlayType.BossFight => NextMaster(),
                var other => AllDay(other),
            };
            // Only the start needs a check, as a mode whose hours are over already shows its next
            // day. For the war, 21:00 is verified, while at 22:00 the start is tomorrow's. Entry
            // counts from the doors, but the time sent is that of the game.
            session.Send(new PlayerMessage.VerifyGameLimitResp_1513
            {
                TimeVerified = mode.StartTime <= hall.Now,
                StartTime = mode.GameStar,
                EndTime = mode.GameEnd,
            });
        });
    }

    PlayerMessage.MsgLimitGameData AllDay(PlayType mode)
    {
        var data = Between(mode, hall.Today, hall.Today, hall.MidnightOf(hall.Today, days: 1));
        // Base score, least gold and least level are filled in just for modes in which losers pay
        // skills.
        if (mode.LosersPaySkills)
        {
            data.EndPoints = TableSettings.HotBaseScore;
            data.MoneyMin = TableSettings.HotLeastGold;
            data.LevelMin = LeastLevel;
        }
        return data;
    }

    PlayerMessage.MsgLimitGameData NextWar()
    {
        var midnight = DayOf(_ => true, WarHours.EndOf);
        var data = Between(PlayType.UnionWar, WarHours.BeginOf(midnight), WarHours.BeginOf(midnight), WarHours.EndOf(midnight));
        data.EndPoints = TableSettings.BaseScoreOfWar;
        return data;
    }

    PlayerMessage.MsgLimitGameData NextMaster()
    {
        var midnight = DayOf(BossHours.AreOn, BossHours.EndOf);
        var data = Between(PlayType.BossFight, BossHours.DoorsOf(midnight), BossHours.BeginOf(midnight), BossHours.EndOf(midnight));
        data.EndPoints = TableSettings.DamageOfCard;
        return data;
    }

    /// <summary>The first day whose hours aren't over.</summary>
    DateTimeOffset DayOf(Func<DateTimeOffset, bool> isOn, Func<DateTimeOffset, DateTimeOffset> endOf)
    {
        var midnight = hall.Today;
        // An end that is exactly now counts as over. The condition must hold for some day to come,
        // or the search wouldn't stop.
        while (!isOn(midnight) || endOf(midnight) <= hall.Clock.GetUtcNow())
            midnight = hall.MidnightOf(midnight, days: 1);
        return midnight;
    }

    /// <summary>
    /// Doors and beginning may differ, as with the boss fight; where they don't, callers pass the
    /// same moment twice.
    /// </summary>
    static PlayerMessage.MsgLimitGameData Between(PlayType mode, DateTimeOffset doors, DateTimeOffset begin, DateTimeOffset end) => new()
    {
        PlayType = (int)mode,
        StartTime = doors.ToUnixTimeMilliseconds(),
        EndTime = end.ToUnixTimeMilliseconds(),
        GameStar = begin.ToUnixTimeMilliseconds(),
        GameEnd = end.ToUnixTimeMilliseconds(),
    };
}
