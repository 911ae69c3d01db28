using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Profiles;

/// <summary>Lets players wear the frames that they hold, for as long as those last.</summary>
sealed class HeadFrames : IFeature
{
    /// <summary>Two frames for some days, as a taste of what there is to win.</summary>
    static readonly int[] tasters = [1, 5];

    static readonly TimeSpan tasterTime = TimeSpan.FromDays(7);

    public void Listen(HallLoop hall)
    {
        hall.On<PlayerMessage.UpdatePlayerHeadBoxReq_1200>((session, request) =>
        {
            var record = session.Player!.Record;
            if (request.HeadBoxId != 0 && !IsHeld(record, request.HeadBoxId, hall.Now))
            {
                session.Refuse(Texts.NotOwned);
                return;
            }
            record.UseHeadBoxId = request.HeadBoxId;
            session.Send(new PlayerMessage.UpdatePlayerHeadBoxResp_1200 { HeadBoxId = request.HeadBoxId });
        });
        // The record goes out after this, with the answer to the login.
        hall.LoggedIn += session => Tidy(session.Player!, hall.Now);
    }

    static bool IsHeld(PlayerMessage.MsgPlayer record, int frame, long now) =>
        record.HeadBox.Any(held => held.HeadBoxId == frame && (held.EndTime == Stay.ForGood || held.EndTime > now));

    static void Tidy(Player player, long now)
    {
        var record = player.Record;
        if (record.UseHeadBoxId != 0 && !IsHeld(record, record.UseHeadBoxId, now))
            record.UseHeadBoxId = 0;
        var welcome = player.State<WelcomeFrames>();
        if (welcome.IsGiven)
            return;
        welcome.IsGiven = true;
        record.HeadBox.AddRange(tasters.Where(frame => record.HeadBox.All(held => held.HeadBoxId != frame))
            .Select(frame => new PlayerMessage.MsgHeadBox
            {
                HeadBoxId = frame,
                StartTime = now,
                EndTime = now + (long)tasterTime.TotalMilliseconds,
            }));
    }

    public sealed class WelcomeFrames
    {
        public bool IsGiven { get; set; }
    }
}
