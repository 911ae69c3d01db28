using Game.Data;

namespace Practice.Activities;

/// <summary>One time that an activity is open, from a midnight to the last millisecond of a day. What is open for good has neither.</summary>
public sealed record Run(ActivityTimeData Row, DateTimeOffset? Begin = null, DateTimeOffset? End = null)
{
    public ActivityType Kind => (ActivityType)Row.actType;
    public int Instance => Row.actTypeId;

    /// <summary>As clients read them: Unix milliseconds, or 0.</summary>
    public long StartTime => Begin?.ToUnixTimeMilliseconds() ?? 0;
    public long EndTime => End?.ToUnixTimeMilliseconds() ?? 0;
}
