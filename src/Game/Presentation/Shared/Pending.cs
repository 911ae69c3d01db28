using Google.Protobuf;

namespace Game;

/// <summary>
/// A request that is under way. It only keeps buttons from being pressed twice: what the answer means is left to the
/// answer's own handlers, which run after the end of the request and may ask again.
/// </summary>
public sealed class Pending
{
    /// <summary>After so many seconds the buttons are free, and the answer counts no more unless whoever asks says so.</summary>
    internal const float Patience = 8;

    const float HalfAMinute = 30, AnHour = 3600;

    readonly int answerId;
    readonly IMessage? request;
    readonly Func<byte[], bool>? test;
    readonly Button[] buttons;
    readonly double lateFrom = Scene.Current.Time.Now + Patience;
    double restsUntil = Scene.Current.Time.Now + InputState.DoubleClick;

    internal Pending(int answerId, IMessage? request, Func<byte[], bool>? test, Button[] buttons)
    {
        this.answerId = answerId;
        this.request = request;
        this.test = test;
        this.buttons = buttons;
        foreach (var button in buttons)
            button.IsResting = true;
    }

    public bool IsOver { get; private set; }

    public event Action<PendingEnd>? Ended;

    /// <summary>For how many seconds the answer counts.</summary>
    internal float CountsFor { get; private set; } = Patience;

    /// <summary>Whether its buttons are free already, though it still waits.</summary>
    internal bool IsLate => Scene.Current.Time.Now >= lateFrom;

    /// <summary>Sends a request of the player who is logged in.</summary>
    /// <typeparam name="TAnswer">The message that answers it.</typeparam>
    /// <param name="buttons">They keep their look, but don't react before the request has ended and a double click is over.</param>
    public static Pending Send<TAnswer>(IMessage request, params Button?[] buttons) where TAnswer : IMessage
    {
        var pending = Watch<TAnswer>(request, null, buttons);
        NetControl.Request(request);
        return pending;
    }

    /// <summary>Sends a request whose answer is a message that also comes for other reasons.</summary>
    /// <param name="isAnswer">Tells the answer from those others.</param>
    public static Pending Send<TAnswer>(IMessage request, Func<TAnswer, bool> isAnswer, params Button?[] buttons)
        where TAnswer : IMessage, new()
    {
        var pending = Watch<TAnswer>(request, TestOf(isAnswer), buttons);
        NetControl.Request(request);
        return pending;
    }

    /// <summary>Watches over a request that goes out by itself.</summary>
    public static Pending Watch<TAnswer>(params Button?[] buttons) where TAnswer : IMessage => Watch<TAnswer>(null, null, buttons);

    /// <param name="isAnswer">Tells the answer from others of its kind.</param>
    public static Pending Watch<TAnswer>(Func<TAnswer, bool> isAnswer, params Button?[] buttons) where TAnswer : IMessage, new() =>
        Watch<TAnswer>(null, TestOf(isAnswer), buttons);

    static Func<byte[], bool> TestOf<TAnswer>(Func<TAnswer, bool> isAnswer) where TAnswer : IMessage, new() =>
        frame => isAnswer(ProtobuffMerge.ToMessage<TAnswer>(frame));

    static Pending Watch<TAnswer>(IMessage? request, Func<byte[], bool>? test, Button?[] buttons) where TAnswer : IMessage
    {
        var pending = new Pending(ProtobuffMerge.GetId(typeof(TAnswer)), request, test, [.. buttons.OfType<Button>()]);
        PendingWatch.Add(pending);
        return pending;
    }

    /// <summary>For what is meant to be pressed again and again, as feeding a pet: the buttons are free with the answer.</summary>
    public void FreeWithAnswer() => restsUntil = 0;

    /// <summary>For what a window shows with the answer, and would call lost without it.</summary>
    public Pending EvenIfLate() => CountFor(HalfAMinute);

    /// <summary>For what players must not miss.</summary>
    public Pending HoweverLate() => CountFor(AnHour);

    Pending CountFor(float seconds)
    {
        CountsFor = seconds;
        return this;
    }

    /// <summary>How long the buttons still rest, so that the second half of a double click meets none of them.</summary>
    internal float Rest => Math.Max(0, (float)(restsUntil - Scene.Current.Time.Now));

    internal bool Holds(Button button) => !IsLate && buttons.Contains(button);

    internal bool AsksSameAs(Pending other) => request != null && request.Equals(other.request);

    internal bool IsAnsweredBy(int messageId, byte[] frame) => messageId == answerId && test?.Invoke(frame) != false;

    internal void End(PendingEnd end)
    {
        IsOver = true;
        Ended?.Invoke(end);
    }

    /// <summary>Lets go of the buttons that nobody else holds.</summary>
    internal void Free(IEnumerable<Pending> others)
    {
        foreach (var button in buttons)
            button.IsResting = others.Any(other => other.Holds(button));
    }
}
