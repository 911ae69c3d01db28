/*
 * Logs the first line of a client's report with the player id it names, then confirms it.
 */
using Practice.Hall;

namespace Practice.Features;

/// <summary>Takes the errors that clients report.</summary>
sealed class ClientLog : IFeature
{
    public void Listen(HallLoop hall) => hall.OnAny<PlayerMessage.AddClientLogReq_1301>((session, report) =>
    {
        // Without a line break the whole report is taken.
        var firstLine = report.Info.AsSpan().IndexOfAny('\r', '\n') is > 0 and var end ? report.Info[..end] : report.Info;
        hall.Options.Log($"practice server: client error of {report.PlayerId}: {firstLine}");
        session.Send(new PlayerMessage.AddClientLogResp_1301());
    });
}
