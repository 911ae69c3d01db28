using Game.Data;

namespace Game;

/// <summary>Durations in words, and moments in milliseconds with fractions.</summary>
public sealed class TimeDataHelper
{
    static readonly (DateType Type, long Seconds, int InNext)[] units =
    [
        (DateType.TYPE_DAY, 86400, int.MaxValue),
        (DateType.TYPE_HOUR, 3600, 24),
        (DateType.TYPE_MIN, 60, 60),
        (DateType.TYPE_SECOND, 1, 60),
    ];

    public static DateTime GetDateTime(double value) => Tool.GetDate((long)value);

    public double GetTimeStamp(DateTime value) => Tool.GetTimeStamp(value);

    /// <summary>
    /// Writes a duration in the wanted units, the largest first: "1天2時". The first one takes all that is above it, so that
    /// a day is 24 hours where no days are wanted. With a symbol it stands between the numbers, and the units have no names.
    /// </summary>
    public string TimeFormatter(long sec, string symbol, params ReadOnlySpan<DateType> types)
    {
        if (types.IsEmpty)
            Helper.Info("未選擇時間輸出參數");
        var numbers = new List<string>();
        foreach (var (type, seconds, inNext) in units)
        {
            if (!types.Contains(type))
                continue;
            var number = numbers.Count == 0 ? sec / seconds : sec / seconds % inNext;
            numbers.Add(symbol == "" ? $"{number}{Word(type)}" : $"{number}");
        }
        return string.Join(symbol, numbers);
    }

    static string Word(DateType type) => type switch
    {
        DateType.TYPE_DAY => "天",
        DateType.TYPE_HOUR => TextLanguage.Choose("时", "時"),
        DateType.TYPE_MIN => "分",
        _ => "秒",
    };
}
