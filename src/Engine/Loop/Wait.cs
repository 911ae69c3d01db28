namespace Ginkgo;

/// <summary>What a routine yields to say when it goes on; null means in the next frame.</summary>
public sealed class Wait
{
    /// <summary>After the present frame has been drawn.</summary>
    public static readonly Wait EndOfFrame = new(0, null);

    Wait(float seconds, Func<bool>? condition) => (Time, Condition) = (seconds, condition);

    internal float Time { get; }
    internal Func<bool>? Condition { get; }

    public static Wait Seconds(float seconds) => new(seconds, null);

    public static Wait Until(Func<bool> condition) => new(0, condition);
}
