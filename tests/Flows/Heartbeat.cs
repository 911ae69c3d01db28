using System.Buffers.Binary;
using Game;

namespace Flows;

/// <summary>Lets a fast clock wait for the answer to each heartbeat: on a busy machine the line would look dead.</summary>
sealed class Heartbeat
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    readonly ManualResetEventSlim answered = new(initialState: true);
    readonly Server server;

    public Heartbeat(Server server)
    {
        this.server = server;
        WebNetWork.Instance.OnSend += frame =>
        {
            if (IsHeartbeat(frame) && NetControl.IsConnect)
                answered.Reset();
        };
        WebNetWork.Instance.OnRecevie += frame =>
        {
            if (IsHeartbeat(frame))
                answered.Set();
        };
    }

    public void Await()
    {
        if (server.IsRunning && !answered.Wait(Patience))
            answered.Set();
    }

    static bool IsHeartbeat(byte[] frame) => BinaryPrimitives.ReadInt32BigEndian(frame) == 0;
}
