namespace Game;

/// <summary>Brings received frames from the line's thread to the main thread.</summary>
public sealed class MessageManager : Component
{
    static MessageManager? instance;

    readonly Lock changing = new();
    List<byte[]> messageQueue = [];

    public static MessageManager Instance =>
        instance.IsAlive() ? instance : instance = new SceneObject("[Message]").AddComponent<MessageManager>();

    /// <summary>Gives each frame on the main thread, in the order of arrival.</summary>
    public event Action<byte[]>? OnRecieve;

    public void AddMessage(byte[] frame)
    {
        lock (changing)
            messageQueue.Add(frame);
    }

    /// <summary>Hands on all that has arrived. The loop calls it before the timers, or a slow second would look like a dead line.</summary>
    public void HandOut()
    {
        List<byte[]> arrived;
        lock (changing)
        {
            if (messageQueue.Count == 0)
                return;
            (arrived, messageQueue) = (messageQueue, []);
        }
        foreach (var frame in arrived)
            Guard.Run(frame, f => OnRecieve?.Invoke(f));
    }

    protected override void Created()
    {
        WebNetWork.Instance.OnRecevie += AddMessage;
        AtEnd(() => WebNetWork.Instance.OnRecevie -= AddMessage);
    }
}
