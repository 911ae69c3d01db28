/*
 * Turns exceptions from the log into reports for the server. While the line is open,
 * HandleException queues them as text on the thread that logged them, and EachFrame sends the
 * oldest once a player is logged in. The lock guards both queues between those threads. The next
 * report waits until the last one is answered or the line drops.
 */
namespace Game;

/// <summary>Reports to the server what has failed in this program, one report at a time, and each fault once.</summary>
public sealed class ErrorDetection : IL_MonoBase
{
    const int MostReports = 20;
    const int MostRemembered = 16;

    readonly Lock changing = new();
    readonly Queue<string> ErrorMsg = [];
    readonly Queue<string> ErrorContxet = [];
    PlayerMessage.AddClientLogReq_1301 logReq_1301 = null!;
    bool isSend;

    protected override void Started()
    {
        DestroyOnLoadScene = false;
        var (width, height, hertz) = Device.Resolution;
        // Filled once and reused: only the text and the player change from report to report.
        logReq_1301 = new()
        {
            Version = Application.Version,
            DeviceId = Device.InstallationId,
            DeviceInfo = $"{Device.Name}_{Device.System}_{width} x {height} @ {hertz}Hz",
        };
        Receive<PlayerMessage.AddClientLogResp_1301>(_ => isSend = false);
        AtEnd(() => Log.Written -= HandleException);
        NetControl.instance.connected += OnConnect;
        NetControl.instance.disconnect += OnDisConnect;
    }

    protected override void EachFrame()
    {
        if (!LocalPlayerData.isLogin || !NetControl.IsConnect)
        {
            // The next to log in may be somebody else.
            lock (changing)
                ErrorMsg.Clear();
            return;
        }
        if (isSend)
            return;
        lock (changing)
        {
            if (!ErrorMsg.TryDequeue(out var oldest))
                return;
            logReq_1301.Info = oldest;
        }
        // Read at sending, not when the fault was queued, which is why the queue is emptied
        // without a login.
        logReq_1301.PlayerId = LocalPlayerData.id;
        NetControl.Request(logReq_1301);
        isSend = true;
    }

    void OnConnect() => Log.Written += HandleException;

    void OnDisConnect()
    {
        Log.Written -= HandleException;
        // An answer lost with the line would otherwise hold back all later reports.
        isSend = false;
    }

    /// <summary>Called on whatever thread has written to the log.</summary>
    void HandleException(LogEntry entry)
    {
        if (entry.Kind != LogKind.Exception)
            return;
        lock (changing)
        {
            // Faults count as the same by stack alone, even if their messages differ.
            if (ErrorMsg.Count > MostReports || ErrorContxet.Contains(entry.Stack))
                return;
            ErrorContxet.Enqueue(entry.Stack);
            // A 17th stack pushes out the first, which can then be reported again.
            if (ErrorContxet.Count > MostRemembered)
                ErrorContxet.Dequeue();
            var now = Application.Clock.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss");
            ErrorMsg.Enqueue($"Exception>>{now}\n{entry.Message}\n[{entry.Stack}]\n");
        }
    }
}
