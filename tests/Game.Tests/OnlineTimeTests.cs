/*
 * Checks how a player's minutes online add up over sessions and start anew each day. Play sets the
 * login time, moves the server's clock by heartbeats, asks for the time and stores it for the next
 * session.
 */
using Game;

namespace GameTests;

public sealed class OnlineTimeTests
{
    /// <summary>Each session with the moments at which somebody asks, and the minutes of that day that they are told.</summary>
    [Fact]
    public void Each_day_counts_from_its_first_minute_and_none_from_the_day_before() => HeadlessGame.RunAtLogin(async hear =>
    {
        LocalPlayerData.player = new() { Id = "G12345678" };
        // Of the 50 minutes since the login, only the 20 after midnight belong to the new day.
        await Play("2026-10-23 23:30", ("2026-10-24 00:20", 20), ("2026-10-24 00:30", 30));
        // Adds to the 30 minutes stored by the session before: 30 + 5 = 35.
        await Play("2026-10-24 10:00", ("2026-10-24 10:05", 35));
        await Play("2026-10-25 09:00", ("2026-10-25 09:10", 10), ("2026-10-25 09:12", 12));
        await Play("2026-10-25 12:00", ("2026-10-25 12:01", 13));

        async Task Play(string login, params (string Moment, int Minutes)[] questions)
        {
            LocalPlayerData.Set(LocalPlayerData.LoginTime, DateTime.Parse(login));
            foreach (var (moment, minutes) in questions)
            {
                await hear(new ClientMessage.HeartbeatConnectResp_0 { ServerTime = new DateTimeOffset(DateTime.Parse(moment)).ToUnixTimeMilliseconds() });
                Assert.Equal((moment, minutes), (moment, (int)Math.Round(ServerTimeManager.GetCurPlayerOnLineTime().TotalMinutes)));
            }
            // Must come after the questions, as the next session on the same day builds on what is
            // stored here.
            ServerTimeManager.StoreOnLineTime();
        }
    });
}
