using Game.Data;

namespace Practice.Activities;

/// <summary>One time that an activity is open, from a midnight to a day's last millisecond. What is open for good has neither.</summary>
public sealed record Run(ActivityTimeData Row, DateTimeOffset? Begin = null, DateTimeOffset? End = null)
{
    public ActivityType Kind => (ActivityType)Row.actType;
    public int Instance => Row.actTypeId;

    /// <summary>As clients read them: Unix milliseconds, or 0.</summary>
    public long StartTime => Begin?.ToUnixTimeMilliseconds() ?? 0;
    public long EndTime => End?.ToUnixTimeMilliseconds() ?? 0;

    /// <summary>What was done from its begin to its end.</summary>
    /// <param name="since">Counts what was done since a midnight. Days later it holds more than belongs to this run.</param>
    public long Within(Func<DateTimeOffset, long> since) => since(Begin!.Value) - since(End!.Value.AddMilliseconds(1));
}
