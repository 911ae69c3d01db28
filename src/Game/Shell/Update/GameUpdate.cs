/*
 * Leads the client from the version check to the loaded game. Main begins ToUpdate, which repeats
 * GetVersionInfo through Persist until the server addresses are known and no new version stands in
 * the way, then begins GetVersionData. That repeats UpdateFiles until nothing is outdated, and
 * begins GameInit, which opens the files; a broken archive is forgotten there and leads back to
 * GetVersionData. Progress from the download and from AssetManage meets in GameSlider, and
 * EachFrame draws it. Steps under Persist start again from their top after a failure, so they must
 * bear repetition.
 */
using Game.Data;
using Quorvel;
using Quorvel.Core.Logging;
using Quorvel.Core.Networking;
using Quorvel.Core.Tasks;

namespace Game;

/// <summary>The first screen: brings the game's files up to date, opens them, and starts the rest of the client.</summary>
public sealed class GameUpdate : Component
{
    /// <summary>From this size on players are asked first.</summary>
    const long LargeDownload = 2 << 20;

    const int Megabyte = 1 << 20;
    /// <summary>
    /// The third wrong arrival of a file brings the question to the player; the first two are
    /// retried silently.
    /// </summary>
    const int MostDamaged = 3;
    const float TipTime = 15;

    /// <summary>
    /// FileData is a record and compares by value, so a count survives the index being read anew,
    /// while a changed md5 or size starts a new one.
    /// </summary>
    readonly Dictionary<FileData, int> damaged = [];

    /// <summary>The bytes that the player has agreed to fetch.</summary>
    long agreed;

    /// <summary>
    /// Lies outside 0 to 1, so the first frame differs from a progress in that range and draws it.
    /// </summary>
    float mCurrentProcess = -1;
    /// <summary>
    /// Volatile because the download reports on any thread, while EachFrame reads it.
    /// </summary>
    volatile float gameSlider;

    public Slider? m_SliderNew { get; set; }
    public Text? msgText { get; set; }
    public Text? m_ProgressMsg { get; set; }

    static string UpdateNow => TextLanguage.Choose("马上更新", "馬上更新");
    static string GoOn => TextLanguage.Choose("继续游戏", "繼續遊戲");
    static string LeaveGame => TextLanguage.Choose("退出游戏", "退出遊戲");

    /// <summary>The progress to show, from 0 to 1; set from any thread.</summary>
    public float GameSlider { get => gameSlider; set => gameSlider = value; }

    public async Task ToUpdate()
    {
        SDKMessager.GetIdfaStatus();
        RefreshTip();
        Every(TipTime, RefreshTip);
        Say(TextLanguage.Choose("正在为您检查版本更新", "正在為您檢查版本更新"));
        GameSlider = 1;
        SceneObject.IsActive = true;
        TellFirstOpening();
        if (Config.DamagedAccounts is { } accounts)
            await TellOfDamage(accounts);
        await Persist(GetVersionInfo);
        GetVersionData().Begin();
    }

    protected override void Created()
    {
        SceneObject.Find<Text>("Saying")?.Content = TextLanguage.Choose("一壶好茶　一局好牌", "一壺好茶　一局好牌");
        SceneObject.Find<Text>("Advice")?.Content = TextLanguage.Choose("适度游戏，怡情养性", "適度遊戲，怡情養性");
        Tool.ShowDayOrNight(Transform.Find("DayBG")!, getServer: false);
        AssetManage.Instance.OnLoading += ShowLoading;
        AtEnd(() => AssetManage.Instance.OnLoading -= ShowLoading);
        // The login shows the same view, and takes over without a seam.
        SceneManage.Instance.OnEndLoad += SceneObject.Destroy;
        AtEnd(() => SceneManage.Instance.OnEndLoad -= SceneObject.Destroy);
    }

    protected override void EachFrame()
    {
        if (mCurrentProcess == GameSlider)
            return;
        mCurrentProcess = GameSlider;
        m_SliderNew?.Value = mCurrentProcess;
        m_ProgressMsg?.Content = $"{Math.Clamp(mCurrentProcess * 100, 0, 100):0}%";
    }

    void RefreshTip() => SceneObject.Find<Text>("Tips")?.Content = LoadingTips.Any();

    /// <summary>Takes words of the player's script: the tables that could translate them aren't open yet.</summary>
    void Say(string status) => msgText?.Content = status;

    /// <summary>Once for each installation.</summary>
    static void TellFirstOpening()
    {
        if (Preferences.Player.Has(SDKEventType.first_app_open))
            return;
        SDKMessager.GameEvent(SDKEventType.first_app_open);
        Preferences.Player.Set(SDKEventType.first_app_open, 1);
    }

    /// <summary>Repeats a step each second until it works.</summary>
    static async Task Persist(Func<Task> step)
    {
        // Whatever the step throws is logged and retried without limit. A step that must stop the
        // start therefore can't throw; it has to wait for ever instead.
        while (true)
        {
            try
            {
                await step();
                return;
            }
            catch (Exception failure)
            {
                Logger.Error($"{failure.GetType().Name}: {failure.Message}");
                await Scene.Current.Timers.Wait(1);
            }
        }
    }

    async Task GetVersionInfo()
    {
        Helper.Info("Before get VersionCg.json");
        var versions = await WebClient.Get<VersionConfig>(new(Config.VersionUrl + "/Version.json"));
        Helper.Info($"Application Version {Application.Version}");
        Helper.Info($"VerMgr.versions {string.Join(",", versions.versions.Select(v => v?.version))}");
        // The match is exact, and null entries in the list are passed over.
        var info = versions.versions.Find(v => v?.version == Application.Version);
        Helper.Info(info == null ? "versionInfo not Found" : "versionInfo Found");
        if (info != null)
            Take(info);

        Say(TextLanguage.Choose("正在为您更新补丁", "正在為您更新補丁"));
        // Without an entry or a patch this gets null or an empty path, and Notice stays empty.
        HotPatchManager.Instance.LoadAndUpdate(info?.patchUrl);
        SceneObject.Find<Text>("VersionShow/PatchVersion")?.Content = HotPatchManager.Instance.Notice;

        // A version that the file doesn't list counts as forced: with entries for 1.2 and 1.3, a
        // 1.1 finds null and ends in InsistOnNewVersion. An updateType of 0 passes both checks
        // below.
        var updateType = info?.updateType ?? VersionInfo.ForcedUpdate;
        if (updateType == VersionInfo.ForcedUpdate)
            await InsistOnNewVersion(versions.url);
        if (updateType == VersionInfo.OfferedUpdate && Browser.IsWebPage(versions.url))
            await OfferNewVersion(versions.url);
    }

    /// <summary>The version file fills only what nobody has set before.</summary>
    void Take(VersionInfo info)
    {
        if (Config.AssetBaseUrl == "")
            Config.AssetBaseUrl = info.assetBasePath;
        if (Config.GatewayUrl == "")
            Config.GatewayUrl = info.gatewayUrl;
        // Must follow the filling of the address above. The last segment counts: "res/105" gives
        // "105", and an address ending in a slash gives an empty version.
        Config.AssetVersion = Config.AssetUrl.Split('/')[^1];
        SceneObject.Find<Text>("VersionShow/Version")?.Content = $"App v{Application.Version} Res v{Config.AssetVersion}";
    }

    /// <summary>Never ends: the servers don't take this program any more.</summary>
    static async Task InsistOnNewVersion(string url)
    {
        Main.Instance.HideVideo();
        var reason = TextLanguage.Choose("发现版本更新，请在更新完成后继续游戏。", "發現版本更新，請在更新完成後繼續遊戲。");
        // With no page to open there is nothing to ask, so the farewell stays. The endless wait
        // keeps Persist from taking a return for success and going on to the files.
        if (!Browser.IsWebPage(url))
        {
            UITip.Farewell(reason);
            await Task.Delay(Timeout.Infinite);
        }
        // The page opens before the question is asked, so a yes opens it once more and a no leaves
        // the loop to quit.
        do
            Browser.Open(url);
        while (await Ask(reason, UpdateNow, LeaveGame));
        await Quit();
    }

    static async Task OfferNewVersion(string url)
    {
        Main.Instance.HideVideo();
        if (!await Ask(TextLanguage.Choose("发现新版本，是否前往更新？\n（更新下载将在后台进行）", "發現新版本，是否前往更新？\n（更新下載將在背景進行）"), UpdateNow, GoOn))
            return;
        // Only a phone's store could load it in the background.
        if (!await Ask(TextLanguage.Choose("后台下载更新失败，请到商店更新游戏。", "背景下載更新失敗，請到商店更新遊戲。"), UpdateNow, GoOn))
            return;
        Browser.Open(url);
        // Reached after two yeses; the start doesn't go on behind the opened page. A no to either
        // question returns, and the game continues in its present version.
        await Task.Delay(Timeout.Infinite);
    }

    async Task GetVersionData()
    {
        await Persist(UpdateFiles);
        Main.Instance.HideVideo();
        GameInit().Begin();
    }

    async Task UpdateFiles()
    {
        Helper.Info("GetVersionData");
        // The shipped index makes a file outdated only if Forget has refused the shipped copy and
        // no fetched one replaces it.
        var index = Config.ForceUseRemoteAsset
            ? await WebClient.Get<FileDataList>(new($"{Config.AssetUrl}/{VersionManager.VersionFileName}"))
            : VersionManager.ReadShippedIndex();
        var status = TextLanguage.Choose("正在为您检查资源包更新", "正在為您檢查資源包更新");
        Say(status);
        // Throws if the index names nothing storable, and Persist then reads it again a second
        // later.
        VersionManager.Instance.Init(index);
        var files = VersionManager.Instance.GetOutdatedFileDownloadList();
        if (files.Count == 0)
            return;

        GameSlider = 0;
        var size = files.Sum(file => file.size);
        var megabytes = size / Megabyte;
        Helper.Info($"Waiting updateFile with size {size}");
        // After a broken download the finished files no longer count: of 50 MB agreed, a retry may
        // need 20, which is not above agreed, so nobody is asked twice. A newer index that needs
        // 60 asks again.
        if (size >= LargeDownload && size > agreed && !new Uri(Config.AssetUrl).IsLoopback)
        {
            // Quit never completes, so the line after it runs only with the player's consent.
            if (!await AskForDownload(megabytes))
                await Quit();
            agreed = size;
        }
        // Whole megabytes, rounded down, so this holds from LargeDownload on, even where the
        // question was skipped.
        if (megabytes >= 2)
            status = TextLanguage.Choose($"本次下载{megabytes}MB", $"本次下載{megabytes}MB");
        Say(status);
        // The filter below counts the wrong file even when it declines it; the exception then
        // passes straight to Persist, which tries again.
        try
        {
            await VersionManager.Instance.UpdateLocalFiles(files,
                progress => GameSlider = progress,
                lacking => Say(lacking == 0 ? status : Lacking(lacking)));
        }
        catch (WrongFileException wrong) when (IsHopeless(wrong.File))
        {
            Main.Instance.HideVideo();
            if (!await Ask(TextLanguage.Choose("资源文件损坏，请稍后再试。", "資源檔案損壞，請稍後再試。"), TextLanguage.Choose("重试", "重試"), LeaveGame))
                await Quit();
            // Thrown on so that Persist repeats the update; a normal return would lead to GameInit
            // with the file still lacking.
            throw;
        }
    }

    static async Task TellOfDamage(string accounts)
    {
        Main.Instance.HideVideo();
        var file = UITip.Small($"{Path.GetDirectoryName(accounts)}{Path.DirectorySeparatorChar}\n{Path.GetFileName(accounts)}");
        var news = TextLanguage.Choose(
            $"账号文件已损坏，游戏会重新建立账号。\n旧文件保留在：\n{file}",
            $"帳號檔案已損壞，遊戲會重新建立帳號。\n舊檔案保留在：\n{file}");
        if (!await Ask(news, GoOn, LeaveGame))
            await Quit();
    }

    /// <summary>The download goes on by itself once there is room.</summary>
    static string Lacking(long bytes)
    {
        // Rounds up, so one missing byte reads as 1 MB and 1048577 bytes as 2, never as 0 while
        // room is lacking.
        var megabytes = (bytes + Megabyte - 1) / Megabyte;
        return TextLanguage.Choose($"磁盘空间不足，还需要 {megabytes} MB", $"磁碟空間不足，還需要 {megabytes} MB");
    }

    /// <summary>A file that comes wrong again and again must be wrong on the server.</summary>
    bool IsHopeless(FileData file)
    {
        damaged[file] = damaged.GetValueOrDefault(file) + 1;
        if (damaged[file] < MostDamaged)
            return false;
        // Clearing the count gives the player's retry three more attempts before the question
        // returns.
        damaged.Remove(file);
        return true;
    }

    static Task<bool> AskForDownload(long megabytes)
    {
        Main.Instance.HideVideo();
        var question = TextLanguage.Choose($"热更资源大小:{megabytes}MB\n是否立即更新?", $"熱更資源大小:{megabytes}MB\n是否立即更新?");
        return Ask(question, TextLanguage.Choose("确定", "確定"), "取消");
    }

    async Task GameInit()
    {
        Helper.Info("GameInit");
        GameSlider = 0;
        Say(TextLanguage.Choose("正在为您解压资源包，请耐心等待", "正在為您解壓資源包，請耐心等待"));
        try
        {
            await AssetManage.Instance.Init();
        }
        catch (BrokenArchiveException broken)
        {
            Logger.Error(broken.Message);
            // Drops the fetched copy and refuses the shipped one, so the next UpdateFiles finds
            // the file outdated and fetches it.
            VersionManager.Instance.Forget(broken.Archive);
            await Scene.Current.Timers.Wait(1);
            // Begun, not awaited, so repeated rounds don't nest inside one another.
            GetVersionData().Begin();
        }
    }

    void ShowLoading(float value)
    {
        GameSlider = value;
        // Below 1 just the bar moves. Reaching 1 here finishes this screen, whereas setting
        // GameSlider to 1 directly, as ToUpdate does, only fills the bar.
        if (value < 1)
            return;
        Say(TextLanguage.Choose("加载完毕，祝您游戏愉快。", "加載完畢，祝您遊戲愉快。"));
        SceneObject.Find("Slider")?.IsActive = false;
        SceneObject.Find("SliderC")?.IsActive = true;
        Helper.Info("Finish GameUpdate");
        AssetManage.Instance.LoadSceneObject("Static");
    }

    /// <summary>Ends the program, and nothing comes after.</summary>
    static Task Quit()
    {
        Application.Quit();
        // Holds whoever awaits this, so that no code behind a refusal runs while the program
        // closes.
        return Task.Delay(Timeout.Infinite);
    }

    static Task<bool> Ask(string question, string yes, string no)
    {
        // Completes with the button pressed; TrySetResult ignores a second press where SetResult
        // would throw.
        var answer = new TaskCompletionSource<bool>();
        UITip.Create(question, yes, () => answer.TrySetResult(true), no, () => answer.TrySetResult(false));
        return answer.Task;
    }
}
