using System.Globalization;

namespace Game.Hall;

/// <summary>
/// Asks the host for its store's review sheet when something good has happened and the lobby is quiet: once,
/// and once more a month later. What each player has been asked stays on this device.
/// </summary>
public sealed class ReviewSystem : ManagerBase
{
    const string TAG = "AlreadyReview", DateFormat = "yyyy-MM-dd HH:mm:ss";
    const int TIME_INTERVAL = 30, Most = 2;
    const float Interval = .5f;

    public static ReviewSystem Instance { get; private set; } = null!;

    /// <summary>What has happened; the table's rows name it.</summary>
    public enum ReviewType
    {
        Get_Role = 1,
        Get_Pet,
        Get_Skill,
        Win_Money,
        Task_Money,
    }

    /// <summary>Which of a row's thresholds a number is measured by; they have the same names.</summary>
    public enum TriggerValueType
    {
        gold,
        jewel,
        quality,
        level,
    }

    /// <summary>Something has happened after which the player may be asked.</summary>
    public bool IsReachReviewCondition { get; private set; }

    /// <summary>Somebody is there who could be asked.</summary>
    public static bool IsReviewActivate => LocalPlayerData.player != null;

    public static bool IsAlreadyReview => Record != null;

    static string Key => $"{TAG}_{LocalPlayerData.id}";

    static bool IsLobbyOnly => ScreenManager.Instance.WindowsCount == 1 && ScreenManager.Instance.FindMenu<ViewMainInterface>() != null;

    /// <summary>When the player was asked last, and how often; null if never.</summary>
    static (DateTime Time, int Times)? Record =>
        Preferences.Player.GetText(Key).Split('_') is [var time, var times]
        && DateTime.TryParseExact(time, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        && int.TryParse(times, out var count) ? (date, count) : null;

    public static void CallInAppView() => SDKMessager.InAppReview();

    /// <summary>When the player was asked last; the earliest of all times if never.</summary>
    public static DateTime GetLastRecordTime() => Record?.Time ?? default;

    public static int GetTimes() => Record?.Times ?? 0;

    /// <summary>Notes that something has happened.</summary>
    public void SetReviewContidition(ReviewType type, TriggerValueType valueType, long value) =>
        IsReachReviewCondition |= VerificationReviewCondition(type, valueType, value);

    /// <summary>Whether the player may be asked after this. The first time any such moment will do, later only a greater one.</summary>
    public static bool VerificationReviewCondition(ReviewType type, TriggerValueType valueType, long value)
    {
        var rows = DataManager.Instance.ReviewTable.Where(row => row.TriggerType == (int)type);
        if (!IsAlreadyReview)
            return rows.Any(row => row.IsNewPlayer == 1);
        return GetTimes() < Most && (ServerTimeManager.GetServerTime() - GetLastRecordTime()).Days > TIME_INTERVAL
            && rows.Any(row => Helper.ReadObject(row.TriggerValue) is { } thresholds && value >= ((long?)thresholds[$"{valueType}"] ?? 0));
    }

    protected internal override void Forget() => IsReachReviewCondition = false;

    protected override void Created()
    {
        base.Created();
        Instance = this;
    }

    protected override void Started()
    {
        base.Started();
        ILInvokeRepeating(AskWhenQuiet, Interval, Interval);
    }

    static void RecordReviewTime()
    {
        Preferences.Player.Set(Key, $"{ServerTimeManager.GetServerTime().ToString(DateFormat)}_{GetTimes() + 1}");
        Preferences.Player.Save();
    }

    void AskWhenQuiet()
    {
        if (!IsReachReviewCondition || !IsReviewActivate || !IsLobbyOnly)
            return;
        IsReachReviewCondition = false;
        RecordReviewTime();
        CallInAppView();
    }
}
