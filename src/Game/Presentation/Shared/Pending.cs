using Google.Protobuf;

namespace Game;

/// <summary>
/// A request that is under way. It only keeps buttons from being pressed twice: what the answer means is left to the
/// answer's own handlers, which run after the end of the request and may ask again.
/// </summary>
public sealed class Pending
{
    readonly int answerId;
    readonly Func<byte[], bool>? test;
    readonly Button[] buttons;

    internal Pending(int answerId, Func<byte[], bool>? test, Button[] buttons)
    {
        (this.answerId, this.test, this.buttons) = (answerId, test, buttons);
        SetButtons(false);
    }

    public bool IsOver { get; private set; }

    public event Action<PendingEnd>? Ended;

    /// <summary>Sends a request of the player who is logged in.</summary>
    /// <typeparam name="TAnswer">The message that answers it.</typeparam>
    /// <param name="buttons">They keep their look, but don't react before the request has ended.</param>
    public static Pending Send<TAnswer>(IMessage request, params Button?[] buttons) where TAnswer : IMessage
    {
        var pending = Watch<TAnswer>(buttons);
        NetControl.Request(request);
        return pending;
    }

    /// <summary>Sends a request whose answer is a message that also comes for other reasons.</summary>
    /// <param name="isAnswer">Tells the answer from those others.</param>
    public static Pending Send<TAnswer>(IMessage request, Func<TAnswer, bool> isAnswer, params Button?[] buttons) where TAnswer : IMessage, new()
    {
        var pending = Watch(isAnswer, buttons);
        NetControl.Request(request);
        return pending;
    }

    /// <summary>Watches over a request that goes out by itself.</summary>
    public static Pending Watch<TAnswer>(params Button?[] buttons) where TAnswer : IMessage => Watch<TAnswer>(null, buttons);

    /// <param name="isAnswer">Tells the answer from others of its kind.</param>
    public static Pending Watch<TAnswer>(Func<TAnswer, bool> isAnswer, params Button?[] buttons) where TAnswer : IMessage, new() =>
        Watch<TAnswer>(frame => isAnswer(ProtobuffMerge.ToMessage<TAnswer>(frame)), buttons);

    static Pending Watch<TAnswer>(Func<byte[], bool>? test, Button?[] buttons) where TAnswer : IMessage
    {
        var pending = new Pending(ProtobuffMerge.GetId(typeof(TAnswer)), test, [.. buttons.OfType<Button>()]);
        PendingWatch.Add(pending);
        return pending;
    }

    internal bool IsAnsweredBy(int messageId, byte[] frame) => messageId == answerId && test?.Invoke(frame) != false;

    internal void End(PendingEnd end)
    {
        if (IsOver)
            return;
        IsOver = true;
        SetButtons(true);
        Ended?.Invoke(end);
    }

    void SetButtons(bool enabled)
    {
        foreach (var button in buttons)
            button.Enabled = enabled;
    }
}
