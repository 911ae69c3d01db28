namespace Practice.Clocks;

/// <summary>
/// What belongs to a day or a week keeps the midnight from which it counts. That is a moment: whoever travels finds
/// another one for the same day, and a clock that was set back comes to each day twice.
/// </summary>
public static class KeptMidnight
{
    /// <summary>Yesterday began 23 hours earlier at least, and hardly anybody travels through half the world's time zones.</summary>
    static readonly TimeSpan oldest = TimeSpan.FromHours(12), newest = TimeSpan.FromHours(36);

    /// <summary>Whether a kept midnight is still the one from which something counts now.</summary>
    public static bool StandsFor(this DateTimeOffset kept, DateTimeOffset begin) => kept > begin - oldest && kept < begin + newest;
}
