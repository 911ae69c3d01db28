namespace Ginkgo;

/// <summary>The time of the present frame; it holds for the whole frame.</summary>
public sealed class Time
{
    /// <summary>Movements that are told in frames count thirty of them a second.</summary>
    public const int FramesPerSecond = 30;

    /// <summary>How fast the scene's time runs: 1 as the clock, 0 stands still.</summary>
    public float Scale { get; set; } = 1;

    public float Delta { get; private set; }
    public float RealDelta { get; private set; }

    /// <summary>Seconds since the start.</summary>
    public double Now { get; private set; }
    public double RealNow { get; private set; }
    public long Frame { get; private set; }

    internal void Advance(float seconds)
    {
        RealDelta = seconds;
        Delta = seconds * Scale;
        RealNow += RealDelta;
        Now += Delta;
        Frame++;
    }
}
