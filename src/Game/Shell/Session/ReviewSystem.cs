using System.Globalization;
using Game.Data;
using Newtonsoft.Json.Linq;

namespace Game;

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

    static string Key => $"{TAG}_{LocalPlayerData.id}";

    static bool IsLobbyOnly => ScreenManager.Instance.WindowsCount == 1 && ScreenManager.Instance.FindMenu<ViewMainInterface>() != null;

    /// <summary>When the player was asked last, and how often; null if never.</summary>
    static (DateTime Time, int Times)? Record =>
        Preferences.Player.GetText(Key).Split('_') is [var time, var times]
        && DateTime.TryParseExact(time, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        && int.TryParse(times, out var count) ? (date, count) : null;

    public static void CallInAppView() => SDKMessager.InAppReview();

    /// <summary>Notes that something has happened.</summary>
    public void SetReviewContidition(ReviewType type, TriggerValueType valueType, long value)
    {
        var rows = DataManager.Instance.ReviewTable.Where(row => row.TriggerType == (int)type);
        if (Record is not { } asked)
            IsReachReviewCondition |= rows.Any(row => row.IsNewPlayer == 1);
        else if (asked.Times < Most && (ServerTimeManager.GetServerTime() - asked.Time).Days > TIME_INTERVAL)
            IsReachReviewCondition |= rows.Any(row => value >= Threshold(row, valueType));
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

    static long Threshold(ReviewData row, TriggerValueType valueType) => (long?)JObject.Parse(row.TriggerValue)[$"{valueType}"] ?? 0;

    void AskWhenQuiet()
    {
        if (!IsReachReviewCondition || LocalPlayerData.player == null || !IsLobbyOnly)
            return;
        IsReachReviewCondition = false;
        Preferences.Player.Set(Key, $"{ServerTimeManager.GetServerTime().ToString(DateFormat)}_{(Record?.Times ?? 0) + 1}");
        Preferences.Player.Save();
        CallInAppView();
    }
}
