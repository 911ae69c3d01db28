using Game;
using Ginkgo;

namespace GameTests;

/// <summary>What the client learns from its heartbeats: how fast the line is, and the time.</summary>
public sealed class HeartbeatTests
{
    /// <summary>Screens ask for the server's time, too.</summary>
    [Fact]
    public void Only_heartbeats_tell_how_fast_the_line_is() => HeadlessGame.RunAtLogin(async hear =>
    {
        await HeadlessGame.Until(() => NetControl.instance.GameDefer > 0);
        var delay = NetControl.instance.GameDefer;
        await Scene.Current.Timers.Wait(.5f);
        await hear(new ClientMessage.HeartbeatConnectResp_0());
        Assert.Equal(delay, NetControl.instance.GameDefer);
    });

    /// <summary>Heartbeats wait behind whatever is sent: hundreds of requests at once would end the line.</summary>
    [Fact]
    public void Letters_that_are_emptied_together_are_told_to_be_read_at_once() => HeadlessGame.RunAtLogin(async hear =>
    {
        long[] ids = [1, 2, 3];
        ScreenManager.Instance.CreateMenu("UIEmailSystem");
        await hear(new MailMessage.GetMsgMailsResp_4006 { MsgMail = { ids.Select(id => new MailMessage.MsgMailNew { Id = id }) } });
        var read = await HeadlessGame.Sent(4002, () => hear(new MailMessage.ReceiveMsgMailResp_4003 { Id = { ids } }));
        Assert.Equal(ids, MailMessage.ReadMsgMailReq_4002.Parser.ParseFrom(Assert.Single(read).Payload.Span).Id);
    });

    /// <summary>Each session with the moments at which somebody asks, and the minutes of that day that they are told.</summary>
    [Fact]
    public void Each_day_counts_from_its_first_minute_and_none_from_the_day_before() => HeadlessGame.RunAtLogin(_ =>
    {
        LocalPlayerData.player = new() { Id = "G12345678" };
        Play("2026-10-23 23:30", ("2026-10-24 00:20", 20), ("2026-10-24 00:30", 30));
        Play("2026-10-24 10:00", ("2026-10-24 10:05", 35));
        Play("2026-10-25 09:00", ("2026-10-25 09:10", 10), ("2026-10-25 09:12", 12));
        Play("2026-10-25 12:00", ("2026-10-25 12:01", 13));
        return Task.CompletedTask;

        // Within one frame: a heartbeat of the server would tell another time.
        void Play(string login, params (string Moment, int Minutes)[] questions)
        {
            LocalPlayerData.Set(LocalPlayerData.LoginTime, DateTime.Parse(login));
            foreach (var (moment, minutes) in questions)
            {
                var time = new DateTimeOffset(DateTime.Parse(moment)).ToUnixTimeMilliseconds();
                Main.Instance.Broadcast(ProtobuffMerge.GetBytes(new ClientMessage.HeartbeatConnectResp_0 { ServerTime = time }));
                Assert.Equal((moment, minutes), (moment, (int)Math.Round(ServerTimeManager.GetCurPlayerOnLineTime().TotalMinutes)));
            }
            ServerTimeManager.StoreOnLineTime();
        }
    });
}
