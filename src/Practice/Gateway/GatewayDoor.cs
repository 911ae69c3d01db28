/*
 * Turns a WebSocket request into a Line and a Session, then posts the session's opening, its
 * frames and its leaving to the hall, in that order. Enter lasts as long as the connection, and
 * CloseAll cuts the lines still registered.
 */
using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Practice.Hall;

namespace Practice.Gateway;

/// <summary>Lets clients in and brings what they send to the hall.</summary>
sealed class GatewayDoor(HallLoop hall)
{
    readonly ConcurrentDictionary<Line, bool> lines = new();

    public async Task Enter(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest)
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }

        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var line = new Line(socket, hall.Options.LongestSilence, hall.Options.ClockOfLines);
        var session = new Session(line, hall.Options.Log);
        lines.TryAdd(line, true);
        hall.Post(() => hall.Open(session));

        try
        {
            await line.Run(frame => hall.Post(() =>
            {
                // Gives back the place that Line took for this frame; without it, no third frame
                // would be handed on. It comes first, so an exception in Receive can't keep the
                // place.
                line.MakeRoom();
                hall.Receive(session, frame);
            }));
        }
        finally
        {
            lines.TryRemove(line, out _);
            hall.Post(() => hall.Leave(session));
        }
    }

    public void CloseAll()
    {
        foreach (var line in lines.Keys)
            line.Cut();
    }
}
