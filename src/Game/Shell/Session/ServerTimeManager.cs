namespace Game;

/// <summary>Knows the server's time between two heartbeats, and how long the player has been online.</summary>
public sealed class ServerTimeManager : ManagerBase
{
    /// <summary>Raised each second while somebody is logged in.</summary>
    public static event Action? SecondPassed;

    /// <summary>How far this machine's clock is ahead of the server's.</summary>
    static long offsetTimes;

    static long LocalTime => Application.Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public static DateTime GetServerTime() => Tool.GetDate(GetServerUnixTime());

    /// <summary>The server's time in milliseconds; it goes on with this machine's clock.</summary>
    public static long GetServerUnixTime() => LocalTime - offsetTimes;

    /// <summary>The server's day as a number, 20270105: the day of a month alone comes again.</summary>
    public static int Today => GetServerTime() is var now ? now.Year * 10000 + now.Month * 100 + now.Day : 0;

    /// <summary>When the server's day ends, in Unix milliseconds.</summary>
    public static long Midnight => Tool.GetTimeStamp(GetServerTime().Date.AddDays(1));

    /// <summary>How long ago something was; null for a moment to come, which a clock that was ahead has noted.</summary>
    public static TimeSpan? Since(long moment) =>
        GetServerUnixTime() - moment is >= 0 and var past ? TimeSpan.FromMilliseconds(past) : null;

    /// <summary>Asks the server for its time.</summary>
    public static void Refresh() => NetControl.Request(new ClientMessage.HeartbeatConnectReq_0());

    /// <summary>Whether the moment has passed that <see cref="SetRefreshDay"/> has marked.</summary>
    public static bool IsRefreshDay(string key) =>
        !DateTime.TryParse(Preferences.Player.GetText(RefreshKey(key)), out var marked) || marked <= GetServerTime();

    /// <summary>Marks the next such day of the week; never today.</summary>
    public static void SetRefreshDay(string key, DayOfWeek weekday)
    {
        var next = GetServerTime().AddDays(1);
        while (next.DayOfWeek != weekday)
            next = next.AddDays(1);
        Preferences.Player.Set(RefreshKey(key), next.ToString("s"));
    }

    /// <summary>How long the player has been online today.</summary>
    public static TimeSpan GetCurPlayerOnLineTime()
    {
        var dayKey = $"ServerDayTime_{LocalPlayerData.id}";
        var now = GetServerTime();
        if (Preferences.Player.GetInt(dayKey, -1) == Today)
            return SessionTime + Stored(DayKey);
        // What the session has lasted before midnight belongs to yesterday.
        var today = SessionTime < now.TimeOfDay ? SessionTime : now.TimeOfDay;
        Preferences.Player.Set(DayKey, Seconds(today - SessionTime));
        Preferences.Player.Set(dayKey, Today);
        return today;
    }

    /// <summary>How long the player has been online in all.</summary>
    public static TimeSpan GetCurPlayerOnLineInAll() => SessionTime + Stored(AllKey);

    /// <summary>Adds the present session to what is stored, once.</summary>
    public static void StoreOnLineTime()
    {
        if (LocalPlayerData.Get(LocalPlayerData.LoginTime) == null)
            return;
        var (today, inAll) = (GetCurPlayerOnLineTime(), GetCurPlayerOnLineInAll());
        Preferences.Player.Set(DayKey, Seconds(today));
        Preferences.Player.Set(AllKey, Seconds(inAll));
        LocalPlayerData.Remove(LocalPlayerData.LoginTime);
    }

    protected override void Started()
    {
        offsetTimes = 0;
        Receive<ClientMessage.HeartbeatConnectResp_0>(heartbeat => offsetTimes = LocalTime - heartbeat.ServerTime);
        ILInvokeRepeating(TellSecond, 1, 1);
        base.Started();
    }

    protected override void Quitting() => StoreOnLineTime();

    static void TellSecond()
    {
        if (LocalPlayerData.isLogin)
            SecondPassed?.Invoke();
    }

    static string DayKey => $"OnLineDayTime_{LocalPlayerData.id}";
    static string AllKey => $"OnLineTimeALLIn_{LocalPlayerData.id}";
    static string RefreshKey(string key) => $"RefreshTime_{LocalPlayerData.id}_{key}";

    static TimeSpan SessionTime =>
        LocalPlayerData.Get(LocalPlayerData.LoginTime) is DateTime login ? GetServerTime() - login : TimeSpan.Zero;

    static string Seconds(TimeSpan time) => time.TotalSeconds.ToString();

    static TimeSpan Stored(string key) =>
        TimeSpan.FromSeconds(double.Parse(Preferences.Player.GetText(key, "0")));
}
