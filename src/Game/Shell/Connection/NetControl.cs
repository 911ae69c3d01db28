using Google.Protobuf;
using Protocol;

namespace Game;

/// <summary>
/// Keeps the line to the servers alive: a heartbeat each second, a new connection when one stays unanswered.
/// It hands what arrives on to the game, one message a frame.
/// </summary>
public sealed class NetControl : IL_MonoBase
{
    const float LongestSilence = 2;
    const float LongestDefer = 5;

    static readonly Dictionary<string, Component> holds = [];

    readonly Queue<byte[]> buffQueue = [];
    readonly LastAnswers lastAnswers = new();
    Uri? gateway;
    SceneObject? errorUI;
    bool isResting = true;
    bool m_Reconnection, m_Reconnecting, m_NetDisConnect;
    bool recieveHeart = true;
    double heartSendTime;

    public static NetControl instance { get; private set; } = null!;

    public static bool IsConnect { get; private set; }

    /// <summary>Whether messages are handed on: that is while nobody holds them back.</summary>
    public static bool excuteMessager => holds.Values.All(static owner => !owner.IsAlive());

    /// <summary>The line is open.</summary>
    public event Action? connected;

    /// <summary>The line is closed, by whomever.</summary>
    public event Action? disconnect;

    /// <summary>The line has failed; the next attempt follows by itself.</summary>
    public event Action? error;

    /// <summary>Seconds that the last heartbeat has taken, 5 at most.</summary>
    public float GameDefer
    {
        get;
        private set => field = Math.Clamp(value, 0, LongestDefer);
    } = LongestDefer;

    /// <summary>Shows the window that says that the line is lost, or takes it away.</summary>
    public bool ErrorTips
    {
        set
        {
            if (value && !errorUI.IsAlive())
                errorUI = AssetManage.Instance.LoadSceneObject("NetError");
            else if (!value && errorUI.IsAlive())
                errorUI.Destroy();
        }
    }

    /// <summary>Whether the gateway could be reached now.</summary>
    public bool IsNetEffective => gateway == null || Network.Reaches(gateway);

    /// <summary>Keeps messages back, under a name that says why, until <see cref="LetGo"/> or the end of the owner.</summary>
    public static void Hold(string reason, Component owner) => holds[reason] = owner;

    public static void LetGo(string reason) => holds.Remove(reason);

    /// <summary>Sends a request of the player who is logged in.</summary>
    public static void Request(IMessage message, byte serverType = FrameFormat.Hall) =>
        instance.SendMessage(ProtobuffMerge.GetBytes(message, serverType: serverType), isrestricted: true);

    /// <param name="isrestricted">Drops the frame while nobody is logged in.</param>
    public void SendMessage(byte[] frame, bool isrestricted)
    {
        if (isrestricted && !LocalPlayerData.isLogin)
            return;
        lastAnswers.Expect(frame);
        WebNetWork.Instance.Send(frame);
    }

    public void ConnectToServer()
    {
        Helper.Info("嘗試連接伺服器");
        DisConnectToServer();
        if (isResting)
            (isResting, recieveHeart) = (false, true);
        GameDefer = 0;
        m_Reconnecting = true;
        gateway = Uri.TryCreate(Config.ServerUrl, UriKind.Absolute, out var address) ? address : null;
        WebNetWork.Instance.Connect(Config.ServerUrl);
    }

    public void DisConnectToServer()
    {
        (IsConnect, m_Reconnecting) = (false, false);
        Helper.Info("關閉Socket");
        WebNetWork.Instance.Close();
        LocalPlayerData.isLogin = false;
        disconnect?.Invoke();
    }

    /// <summary>
    /// Ends the session for good: nothing of it can be used or arrive any more,
    /// and nobody reconnects until <see cref="ConnectToServer"/>.
    /// </summary>
    public void EndSession()
    {
        DisConnectToServer();
        Config.Token = "";
        isResting = true;
        m_Reconnection = false;
        m_NetDisConnect = false;
        ErrorTips = false;
        Clean();
    }

    /// <summary>Drops what has arrived and has not been handed on yet.</summary>
    public void Clean() => buffQueue.Clear();

    protected override void Created()
    {
        base.Created();
        instance = this;
        DestroyOnLoadScene = false;
        MessageManager.Instance.OnRecieve += OnRecieveBuff;
        WebNetWork.Instance.onOpen = OnOpen;
        WebNetWork.Instance.onError = OnError;
    }

    protected override void Started()
    {
        ILInvokeRepeating(SendHeartBeat, 1, 1);
        ILInvokeRepeating(CheckHearBeat, 1, .3f);
    }

    // A step of its own, after *started*: else the first message after a scene switch finds screens that don't listen yet.
    protected override void EachFrame() => ExcuteMessager();

    protected override void Quitting() => DisConnectToServer();

    void OnRecieveBuff(byte[] frame)
    {
        ReverseHead(frame);
        var id = BitConverter.ToInt32(frame);
        Helper.Info($"收到消息 {id}");
        if (id != 0)
        {
            if (lastAnswers.IsNew(id, frame))
                buffQueue.Enqueue(frame);
            return;
        }
        // Screens ask for the server's time, too: what comes after the answer to the heartbeat is for them.
        if (!recieveHeart)
            GameDefer = (float)(Scene.Current.Time.Now - heartSendTime);
        recieveHeart = true;
        Main.Instance.Broadcast(frame);
    }

    /// <summary>Turns id and length into host order; the rest of the header stays as it came.</summary>
    static void ReverseHead(byte[] frame)
    {
        Array.Reverse(frame, 0, 4);
        Array.Reverse(frame, 4, 4);
    }

    void ExcuteMessager()
    {
        if (buffQueue.Count > 0 && excuteMessager && IsNetEffective)
            Main.Instance.Broadcast(buffQueue.Dequeue());
    }

    void SendHeartBeat()
    {
        if (isResting || !recieveHeart)
            return;
        SendMessage(ProtobuffMerge.GetBytes(new ClientMessage.HeartbeatConnectReq_0()), isrestricted: false);
        (heartSendTime, recieveHeart) = (Scene.Current.Time.Now, false);
    }

    void CheckHearBeat()
    {
        if (isResting || m_Reconnecting)
            return;
        if (m_Reconnection)
        {
            Helper.Info($"NetControl Update: {m_NetDisConnect} {IsNetEffective} {m_Reconnection}");
            // Without a network attempts fail at once, several times a second. They all belong to one break.
            m_NetDisConnect &= !IsNetEffective;
            ConnectToServer();
        }

        var silence = (float)(Scene.Current.Time.Now - heartSendTime);
        if (!recieveHeart && silence > LongestSilence)
        {
            GameDefer = silence;
            if (!m_Reconnection)
            {
                Log.Warning("Heartbeat > 2 , Reconnecting .....");
                OnError();
            }
        }

        ErrorTips = m_Reconnection || !IsNetEffective;
    }

    void OnOpen()
    {
        ErrorTips = false;
        recieveHeart = true;
        IsConnect = true;
        m_Reconnection = false;
        m_Reconnecting = false;
        m_NetDisConnect = false;
        Helper.Info("[WebSocket] Connected.");
        connected?.Invoke();
    }

    void OnError()
    {
        (m_Reconnection, m_Reconnecting) = (true, false);
        if (m_NetDisConnect)
            return;
        DisConnectToServer();
        Helper.Info("标记网络通信异常");
        m_NetDisConnect = !IsNetEffective;
        if (m_NetDisConnect)
            PWTool.ShowMinTips("網絡已斷開", canRepeat: true);
        error?.Invoke();
    }
}
