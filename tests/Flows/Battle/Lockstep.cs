using System.Buffers.Binary;
using System.Diagnostics;
using Game;
using Ginkgo;

namespace Flows;

/// <summary>
/// Lets a fast clock wait for the server after each request: on a busy machine windows would open before the answers that
/// fill them, and a line would look dead. A heartbeat of its own follows the requests, and is answered after them.
/// </summary>
sealed class Lockstep
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);
    static readonly TimeSpan Moment = TimeSpan.FromMilliseconds(2), Glance = TimeSpan.FromMilliseconds(50);

    /// <summary>By the game's clock the line lets so much time pass between two frames, and the clock stands still here.</summary>
    static readonly TimeSpan Pace = TimeSpan.FromMilliseconds(10);

    readonly SemaphoreSlim answers = new(0);
    readonly Server server;
    int heartbeats, frames;
    bool hasAsked;

    public Lockstep(Server server)
    {
        this.server = server;
        WebNetWork.Instance.OnSend += frame =>
        {
            frames++;
            if (IsHeartbeat(frame))
                heartbeats++;
            else
                hasAsked = true;
        };
        WebNetWork.Instance.OnRecevie += frame =>
        {
            if (IsHeartbeat(frame))
                answers.Release();
        };
    }

    public void Await()
    {
        if (server.IsRunning && NetControl.IsConnect)
        {
            if (hasAsked)
                NetControl.instance.SendMessage(ProtobuffMerge.GetBytes(new ClientMessage.HeartbeatConnectReq_0()), isrestricted: false);
            var begin = Stopwatch.GetTimestamp();
            while (heartbeats > 0 && Stopwatch.GetElapsedTime(begin) < Patience)
            {
                var isSending = --frames > 0;
                if (answers.Wait(isSending ? Moment : Glance))
                    heartbeats--;
                else if (!isSending && IsLineLost())
                    break;
                else
                    ((SteppedClock)Application.Clock).Advance(Pace);
            }
        }

        heartbeats = 0;
        frames = 0;
        hasAsked = false;
        while (answers.Wait(0))
        {
        }
    }

    /// <summary>Asked in the server's turn: it answers when it has done what came before.</summary>
    bool IsLineLost()
    {
        var hall = server.Hall;
        return !hall.Ask(() => hall.LoggedInSessions.Any()).Result;
    }

    static bool IsHeartbeat(byte[] frame) => BinaryPrimitives.ReadInt32BigEndian(frame) == 0;
}
