namespace Game.Data;

/// <summary>Reads the times of the day that tables hold as texts: "12:00".</summary>
public static class TimeOfDay
{
    public static bool IsOne(string text) => DateTime.TryParse(text, out _);

    /// <summary>If the text names a day, that means nothing.</summary>
    public static TimeSpan Read(string text) => TimeOnly.FromDateTime(DateTime.Parse(text)).ToTimeSpan();
}
