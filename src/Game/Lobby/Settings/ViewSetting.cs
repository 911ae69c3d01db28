/*
 * Binds the nodes of the settings window to stored preferences. Created listens for the server's
 * answer about following and hides what this build or host doesn't offer; Started then fills the
 * dropdowns, shows the stored state and only afterwards adds the listeners. Refresh redraws
 * switches, dropdowns and the update mark from what is stored, so whatever changes a stored value
 * by a switch calls it afterwards. Following differs: the request goes to the server, and the
 * picture changes when the answer comes.
 */
using Game.Data;
using Game.Globle;

namespace Game.Hall;

/// <summary>The settings, which hold at once, and the ways to rules, gifts and people who can help.</summary>
public sealed class ViewSetting : PopWindowBase
{
    const string Music = "Panel/MusicSound", Sound = "Panel/EffectSound";
    const string Voice = "Panel/Voice/Dropdown", Language = "Panel/Language/Dropdown";
    /// <summary>
    /// The paths are looked up as they stand, so their spelling has to match the nodes in the
    /// scene.
    /// </summary>
    const string Follow = "Panel/SwitchBtns/FocusSwtich", Notices = "Panel/SwitchBtns/PushSwtich", Effects = "Panel/SwitchBtns/PySwtich";

    /// <summary>What the names of voice clips begin with, in the order of the options.</summary>
    static readonly string[] voices = ["P_", "G_"];

    /// <summary>
    /// Each button only opens its screen; Started registers them in one loop, so a further pair
    /// here needs no other code.
    /// </summary>
    static readonly (string Button, string Screen)[] screens =
    [
        ("Panel/Btns/SecCode", UIPath.UI_SecretOrder),
        ("Panel/Mask/guize", UIPath.UI_Rule),
        ("Panel/Mask/fankui", UIPath.UI_FeedBack),
        ("Panel/Mask/Editor", UIPath.UI_Editor),
        ("Panel/Mask/About", UIPath.UI_About),
    ];

    /// <summary>So many taps on the title ask for the store's review sheet.</summary>
    const int TapsForReview = 9;

    /// <summary>
    /// Counts taps, not time. It isn't set back, so the ninth tap and each later one ask for the
    /// review.
    /// </summary>
    int clickTimer;

    /// <summary>
    /// The key holds the app's version, so after an update nothing counts as seen and the mark can
    /// show again.
    /// </summary>
    static string SeenRecord => $"UpdateRecord_{Application.Version}";

    /// <summary>
    /// The last entry in the table's order counts as the newest; an empty table gives "", for which
    /// Refresh shows no mark.
    /// </summary>
    static string LastRecord => DataManager.Instance.updateRecordTable.Values.LastOrDefault()?.type ?? "";

    protected override void Created()
    {
        base.Created();
        Receive<PlayerMessage.ForbidConcernResp_1104>(answer =>
        {
            // The flag takes the server's answer rather than a guess made at the tap, so a request
            // without an answer leaves the switch as it was.
            LocalPlayerData.player!.IsConcern = answer.Concern;
            Refresh();
        });
        SetActive(SceneObject, "Panel/Btns/SecCode", !Config.IsPublishNewVersion);
        ShowWhatNeedsHost(Main.Host != null);
    }

    protected override void Started()
    {
        base.Started();
        // The order has to match that of voices, because the option's index picks the prefix: 0
        // gives "P_", 1 gives "G_".
        SceneObject.Find<Dropdown>(Voice)!.Options = [Tool.GetFont("國語"), Tool.GetFont("粵語")];
        // Here the index itself is stored as Config.TextLanguage, so reordering the options would
        // change what stored values mean.
        SceneObject.Find<Dropdown>(Language)!.Options = [Tool.GetFont("简体中文"), Tool.GetFont("繁体中文")];
        Refresh();

        // Music that is off shows as 0, whatever volume is stored.
        RegistVolume(Music, AudioManager.OpenMusic ? AudioManager.MusicVolume : 0, volume =>
        {
            AudioManager.MusicVolume = volume;
            // Only ever turns music on: from off, a step to .2 stores .2 and opens it, while going
            // down to 0 leaves the flag alone.
            AudioManager.OpenMusic |= volume > 0;
        });
        RegistVolume(Sound, AudioManager.OpenSound ? AudioManager.SoundVolume : 0, volume =>
        {
            AudioManager.SoundVolume = volume;
            AudioManager.OpenSound |= volume > 0;
        });
        SceneObject.Find<Dropdown>(Voice)!.OnValueChanged.Add(ChooseVoice);
        SceneObject.Find<Dropdown>(Language)!.OnValueChanged.Add(ChooseLanguage);
        foreach (var choice in new[] { Voice, Language })
            SceneObject.Find(choice)!.AddComponent<UITrigger>().onClick = _ => AudioManager.PlaySound("Menu");

        RegistButtonAction("Panel/TapTitle", () =>
        {
            if (++clickTimer >= TapsForReview)
                ReviewSystem.CallInAppView();
        });
        RegistButtonAction(Follow, SwitchFollowing);
        RegistButtonAction(Notices, () => Switch(PlayerSwitch.Notices));
        RegistButtonAction(Effects, () =>
        {
            Switch(PlayerSwitch.Effects);
            // Comes after Switch, so that the new value is already set when the game's settings
            // are applied.
            GameEnvSetting.Apply();
        });

        RegistButtonAction("Panel/Exit", () => AppControll.AppExit(isQuitGame: false));
        RegistButtonAction("Panel/Btns/Bind", SDKMessager.Bind);
        RegistButtonAction("Panel/VersionRecord", ShowVersions);
        RegistButtonAction("Panel/Mask/kefu", CallSupport);
        foreach (var (button, screen) in screens)
            RegistButtonAction(button, () => ScreenManager.Instance.CreateMenu(screen));
    }

    /// <summary>
    /// Notices outside the window and accounts to bind are a host's.
    /// Whoever tests one with accounts of its own also wants to know what runs.
    /// </summary>
    void ShowWhatNeedsHost(bool hasHost)
    {
        // False without a host as well, since the pattern doesn't match null.
        var isTested = Main.Host is { HasAccounts: true };
        foreach (var part in new[] { Notices, "Panel/Btns/Bind" })
            SetActive(SceneObject, part, hasHost);
        SetActive(SceneObject, "Panel/PatchVersion", isTested);
        SetActive(SceneObject, "Panel/Cat", !hasHost);
        var environment = isTested && Config.SdkEnv != SdkEnv.RELEASE_ENV ? $" {Config.SdkEnv}" : "";
        SetPlainText("Panel/Version", $"版本 {Application.Version}{environment}");
        SetPlainText("Panel/PatchVersion", HotPatchManager.Instance.Notice);
    }

    void Refresh()
    {
        Show(Follow, LocalPlayerData.player?.IsConcern == true);
        Show(Notices, PlayerSwitch.IsOn(PlayerSwitch.Notices));
        Show(Effects, PlayerSwitch.IsOn(PlayerSwitch.Effects));
        // A stored voice that isn't among the prefixes gives -1, and the dropdown is left as it
        // is.
        if (Array.IndexOf(voices, Config.Language) is >= 0 and var voice)
            SceneObject.Find<Dropdown>(Voice)!.SetSilently(voice);
        SceneObject.Find<Dropdown>(Language)!.SetSilently(Config.TextLanguage);
        SetActive(SceneObject, "Panel/VersionRecord/Mark", LastRecord != "" && Preferences.Player.GetText(SeenRecord) != LastRecord);
    }

    void Show(string button, bool isOn)
    {
        SetActive(SceneObject, $"{button}/Open", isOn);
        SetActive(SceneObject, $"{button}/Close", !isOn);
    }

    // ---- Sound

    /// <summary>Volumes hold while the slider moves, and are written when it is let go.</summary>
    void RegistVolume(string row, float volume, Action<float> write)
    {
        const float Step = .2f;
        var slider = SceneObject.Find<Slider>($"{row}/Slider")!;
        slider.SetSilently(volume);
        slider.OnValueChanged.Add(write);
        slider.SceneObject.AddComponent<UITrigger>().onClickUp = _ => Preferences.Player.Save();
        RegistButtonAction($"{row}/Add", () => Move(Step));
        RegistButtonAction($"{row}/Reduce", () => Move(-Step));

        void Move(float way)
        {
            // Set through Value, not silently, so that write hears of it as it does of a drag. The
            // buttons save for themselves, because the slider's onClickUp doesn't cover them.
            slider.Value += way;
            Preferences.Player.Save();
        }
    }

    static void ChooseVoice(int index)
    {
        AudioManager.PlaySound("Menu");
        Config.Language = voices[index];
    }

    // ---- Words

    /// <summary>Open screens keep their words, so the way to others leads once through the login.</summary>
    void ChooseLanguage(int index)
    {
        AudioManager.PlaySound("Menu");
        // Also ends the call that comes when KeepScript puts the dropdown back: the index then
        // equals the stored language, and the question isn't asked twice.
        if (index == Config.TextLanguage)
            return;
        UITip.Create(ChangeScript, KeepScript, TextLanguage.Choose(
            "你需要重新登录游戏，才可完成切换语言的操作，是否切换语言？", "你需要重新登錄遊戲，才可完成切換語言的操作，是否切換語言？"));

        void ChangeScript()
        {
            // Stored before the login begins, so that screens built from then on find the new
            // language.
            Config.TextLanguage = index;
            UILogin.GoThrough();
        }

        // A game that begins meanwhile closes the settings, but not the question.
        void KeepScript()
        {
            if (!IsDestroyed)
                SceneObject.Find<Dropdown>(Language)!.Value = Config.TextLanguage;
        }
    }

    // ---- Switches

    void SwitchFollowing() => Pending.Send<PlayerMessage.ForbidConcernResp_1104>(
        new PlayerMessage.ForbidConcernReq_1104 { Concern = LocalPlayerData.player?.IsConcern != true }, SceneObject.Find<Button>(Follow));

    void Switch(string name)
    {
        // Turns the stored value round; Refresh then reads it back, so the picture can't differ
        // from what is stored.
        PlayerSwitch.Set(name, !PlayerSwitch.IsOn(name));
        Refresh();
    }

    // ---- Help

    void ShowVersions()
    {
        // Has to come before Refresh, which compares this entry with LastRecord and takes the mark
        // away once they are equal.
        Preferences.Player.Set(SeenRecord, LastRecord);
        Preferences.Player.Save();
        ScreenManager.Instance.CreateMenu(UIPath.UI_VersionRecord);
        Refresh();
    }

    /// <summary>A house without an address reads what is written to it.</summary>
    static void CallSupport()
    {
        if (Config.SupportMail == "")
        {
            ScreenManager.Instance.CreateMenu(UIPath.UI_FeedBack);
        }
        else
        {
            var advice = TextLanguage.Choose(
                $"如有任何问题，请咨询客服！\r\n客服邮箱：{Config.SupportMail}",
                $"如果有任何遊戲問題，請諮詢客服！\r\n客服郵箱：{Config.SupportMail}");
            PWTool.ShowTips(advice, Alignment.MiddleCenter);
        }
    }
}
