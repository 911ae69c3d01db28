using Game;

namespace GameTests;

/// <summary>
/// Lets frames wait while a heartbeat is under way. The client's clock runs ahead of the machine's, so that a server which is
/// slow for a moment would look dead.
/// </summary>
sealed class HeartbeatWait : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly ManualResetEventSlim isAnswered = new(true);

    public HeartbeatWait()
    {
        WebNetWork.Instance.OnSend += NoteQuestion;
        WebNetWork.Instance.OnRecevie += NoteAnswer;
    }

    public void Await()
    {
        if (NetControl.IsConnect)
            isAnswered.Wait(Patience);
        isAnswered.Set();
    }

    public void Dispose()
    {
        WebNetWork.Instance.OnSend -= NoteQuestion;
        WebNetWork.Instance.OnRecevie -= NoteAnswer;
    }

    void NoteQuestion(byte[] frame)
    {
        if (IsHeartbeat(frame))
            isAnswered.Reset();
    }

    void NoteAnswer(byte[] frame)
    {
        if (IsHeartbeat(frame))
            isAnswered.Set();
    }

    static bool IsHeartbeat(byte[] frame) => BitConverter.ToInt32(frame) == 0;
}
