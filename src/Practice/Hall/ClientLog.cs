/*
 * Logs client error reports up to a limit for each session, and answers a report even when it
 * wasn't logged.
 */
using System.Runtime.CompilerServices;

namespace Practice.Hall;

/// <summary>Takes the errors that clients report: the beginning of each, and a few a minute. Anybody can send them.</summary>
sealed class ClientLog : IFeature
{
    const int LongestReport = 300, LongestId = 20, MostInMinute = 10;

    /// <summary>
    /// Weak keys let the times go with their session, so nothing has to be removed when it leaves.
    /// </summary>
    readonly ConditionalWeakTable<Session, Queue<DateTimeOffset>> written = [];

    public void Listen(HallLoop hall) => hall.OnAny<PlayerMessage.AddClientLogReq_1301>((session, report) =>
    {
        var now = hall.Clock.GetUtcNow();
        var times = written.GetOrCreateValue(session);
        // The oldest time is in front; one written at 12:00:00 stops counting at 12:01:00.
        while (times.TryPeek(out var first) && first <= now.AddMinutes(-1))
            times.Dequeue();
        if (times.Count < MostInMinute)
        {
            times.Enqueue(now);
            hall.Options.Log($"practice server: client error of {Line(report.PlayerId, LongestId)}: {Line(report.Info, LongestReport)}");
        }
        session.Send(new PlayerMessage.AddClientLogResp_1301());
    });

    /// <summary>
    /// Line breaks become spaces too, so a report can't spread over several log lines.
    /// </summary>
    static string Line(string text, int longest) => string.Concat(text.Take(longest).Select(sign => char.IsControl(sign) ? ' ' : sign));
}
