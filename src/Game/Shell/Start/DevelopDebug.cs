namespace Game;

/// <summary>
/// Asks whoever works on the game for the servers and files of this run. Nobody has to answer:
/// after some seconds the last choice holds again.
/// </summary>
public sealed class DevelopDebug : Component
{
    const string Practice = "Practice", LocalFiles = "LocalFiles", Reporter = "Reporter";

    /// <summary>The preference that keeps the names of all switches that were on.</summary>
    const string Choice = "Mode_Type";

    const float FirstTime = 5, LaterTime = 10;

    readonly TaskCompletionSource done = new();
    float timer = LaterTime;
    bool isStopCount;

    static string Confirm => Data.TextLanguage.Choose("确定", "確定");

    Text Label => SceneObject.Find<Text>("Panel/funcBtn/Text")!;

    IEnumerable<Toggle> Toggles => SceneObject.GetComponentsBelow<Toggle>();

    /// <summary>Ends when the choice holds.</summary>
    public static Task Ask() =>
        AssetManage.Instance.LoadSceneObject("DevelopPanel", UIRoot.Instance.LV3)!.GetComponent<DevelopDebug>()!.done.Task;

    protected override void Created()
    {
        Name = "DevelopPanel";
        if (!Preferences.Player.Has(Choice))
            timer = FirstTime;
        InitToggle();
        SceneObject.Find<Button>("Panel/funcBtn")!.OnClick.Add(OnClickBtn);
    }

    protected override void EachFrame()
    {
        if (isStopCount)
            return;
        timer -= Scene.Current.Time.RealDelta;
        Label.Content = $"{Confirm}({Math.Max(0, timer):0})";
        if (Scene.Current.Input.WasPressed)
        {
            Main.Instance.HideVideo();
            isStopCount = true;
            Label.Content = Confirm;
        }
        else if (timer <= 0)
        {
            OnClickBtn();
        }
    }

    void InitToggle()
    {
        var group = SceneObject.Find<ToggleGroup>("Panel/toggleServer")!;
        var servers = Main.ServerSettings.Where(server => server.Value.VersionBaseUrl != "").Select(server => $"{server.Key}");
        Rows.Fill(group.SceneObject, servers.Prepend(Practice), (name, row) =>
        {
            row.Name = name;
            row.Find<Text>("Label")!.Content = name == Practice ? Data.TextLanguage.Choose("练习服务器", "練習伺服器") : name;
            row.GetComponent<Toggle>()!.Group = group;
        });
        var last = Preferences.Player.GetText(Choice, Practice).Split(' ');
        foreach (var toggle in Toggles)
            toggle.IsOn = last.Contains(toggle.Name);
        // The servers of the last time may have left the build.
        if (group.Chosen == null)
            group.Toggles[0].IsOn = true;
    }

    void OnClickBtn()
    {
        isStopCount = true;
        var chosen = Toggles.Where(toggle => toggle.IsOn).Select(toggle => toggle.Name).ToArray();
        Preferences.Player.Set(Choice, string.Join(' ', chosen));
        Config.ForceUseRemoteAsset = !chosen.Contains(LocalFiles);
        Config.IsOpenReporter = chosen.Contains(Reporter);
        foreach (var (preset, setting) in Main.ServerSettings)
        {
            if (chosen.Contains($"{preset}"))
                OnSelect(setting);
        }
        Main.Instance.HideVideo();
        SceneObject.Destroy();
        done.SetResult();
    }

    static void OnSelect(ServerSetting setting)
    {
        (Config.VersionBaseUrl, Config.AssetBaseUrl, Config.GatewayUrl) = setting;
        // Only a server on this machine takes the word of a host that moves no money.
        if (!new Uri(setting.VersionBaseUrl).IsLoopback)
            Main.Host = null;
    }
}
