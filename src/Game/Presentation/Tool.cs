namespace Game;

/// <summary>Turns numbers and times into what players read.</summary>
public static class Tool
{
    /// <summary>The local date and time of a moment in Unix milliseconds.</summary>
    public static DateTime GetDate(long msTime) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeMilliseconds(msTime), Application.Clock.LocalTimeZone).DateTime;

    /// <summary>1 from seven in the evening to seven in the morning, else 0; by the server's clock or by this machine's.</summary>
    public static int CheckDayOrNight(bool getServer)
    {
        var now = getServer ? ServerTimeManager.GetServerTime() : Application.Clock.GetLocalNow().DateTime;
        return now.Hour is >= 7 and <= 18 ? 0 : 1;
    }

    /// <summary>Shows the picture for the time of day: "0" for the day, "1" for the night.</summary>
    public static void ShowDayOrNight(Transform pictures, bool getServer)
    {
        var name = $"{CheckDayOrNight(getServer)}";
        foreach (var picture in pictures.Children)
            picture.SceneObject.IsActive = picture.Name == name;
    }
}
