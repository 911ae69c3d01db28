namespace Game.Hall;

/// <summary>
/// Knows when a player may be asked for an opinion: six questions once, as soon as they are at home here, and a word in the
/// host's store. It asks only in the quiet lobby, and remembers on this device what each player has been asked.
/// </summary>
public sealed class RatingSystem
{
    /// <summary>Who has come this far knows the house.</summary>
    const int LevelAtHome = 10;

    const int MostGames = 10;
    const string Appraise = "Appraise", ShowTimer = "ShowTimer", DayForDisplay = "DayForDisplay";

    /// <summary>What stands in place of the time at which a content player was led to the store.</summary>
    const string NotRatedYet = "0";

    /// <summary>The blank has always been part of the name.</summary>
    const string AnswerResult = " AnswerResult";

    /// <summary>Games and shared pictures since the login, counted for content players only.</summary>
    int _TimerCount;

    /// <summary>It lasts as long as the program, and so does what it listens to.</summary>
    RatingSystem() => ServerTimeManager.SecondPassed += () => CheckQuestionRating(QuestionRatingTriggerType.CK_DAY_ONLINE, 0);

    public static RatingSystem Instance { get; } = new();

    /// <summary>Whether the lobby has said all that it had to say, so that somebody may ask.</summary>
    public bool IsActivate { get; set; }

    public bool IsQuestionReady { get; private set; }
    public bool IsAppraiseReady { get; private set; }

    public int ShowQuestionTimes => Preferences.Player.GetInt(Combine(ShowTimer));

    /// <summary>Something has happened after which a player may be asked: each one once.</summary>
    public void CheckQuestionRating(QuestionRatingTriggerType type, long param) =>
        IsQuestionReady |= LocalPlayerData.player?.Lv >= LevelAtHome && !GetQuestionDisplay();

    /// <summary>The lobby asks each second whether something is due; nothing comes while any window is open.</summary>
    public void UpdateStoreRating()
    {
        if (!IsActivate || SceneManage.Instance.nextScene != SceneManage.Hall || ScreenManager.Instance.WindowsCount > 1)
            return;
        if (IsAppraiseReady)
            ShowStoreRatingPanel();
        else
            ShowQuestionPanel();
    }

    /// <summary>The host's store asks by itself; nobody is led there twice.</summary>
    public void ShowStoreRatingPanel()
    {
        IsAppraiseReady = false;
        SetAppraise(ServerTimeManager.GetServerUnixTime());
        Rate("評分");
        SDKMessager.InAppReview();
    }

    public void ShowQuestionPanel()
    {
        if (!IsQuestionReady)
            return;
        IsQuestionReady = false;
        if (!ViewQuestionNaire.HasQuestions(ShowQuestionTimes + 1))
            return;
        IncreaseQuestionShowTimes();
        SetQuestionDisplay(true);
        ScreenManager.Instance.CreateMenu(UIPath.UI_QuestionNaire);
    }

    /// <summary>Tells the server what the player has said.</summary>
    public static void Rate(string answer) =>
        NetControl.Request(new PlayerMessage.UpdateGameStarRatingReq_1017 { GameStarRating = answer });

    /// <summary>The player is content.</summary>
    public void SetAppraise(long showTime)
    {
        SetResult(true);
        Set(Appraise, showTime.ToString());
    }

    public void SetResult(bool isCom) => Set(AnswerResult, isCom ? 1 : 0);

    /// <summary>
    /// A content player has finished a game, or told others of the house.
    /// Only a host with accounts has a store in which to say so.
    /// </summary>
    public void IncreaseAppraiseTimes()
    {
        if (!Preferences.Player.Has(Combine(Appraise)) || _TimerCount == MostGames)
            return;
        _TimerCount++;
        IsAppraiseReady = _TimerCount == MostGames
            && Main.Host is { HasAccounts: true } && Preferences.Player.GetText(Combine(Appraise)) == NotRatedYet;
    }

    /// <summary>Somebody logs in.</summary>
    public void ResetRatingSystem()
    {
        IsActivate = false;
        IsQuestionReady = false;
        _TimerCount = 0;
    }

    void IncreaseQuestionShowTimes() => Set(ShowTimer, ShowQuestionTimes + 1);

    static void SetQuestionDisplay(bool isMark) => Set(DayForDisplay, isMark ? 1 : 0);

    static bool GetQuestionDisplay() => Preferences.Player.GetInt(Combine(DayForDisplay)) == 1;

    static void Set(string key, int value)
    {
        Preferences.Player.Set(Combine(key), value);
        Preferences.Player.Save();
    }

    static void Set(string key, string value)
    {
        Preferences.Player.Set(Combine(key), value);
        Preferences.Player.Save();
    }

    static string Combine(string key) => $"{key}_{LocalPlayerData.id}";
}
