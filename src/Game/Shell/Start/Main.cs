using Newtonsoft.Json.Linq;
using Quorvel.Core.IO;
using Quorvel.Core.Logging;
using Quorvel.Core.Tasks;
using Quorvel.Stage.Core;
using Quorvel.Stage.Core.Logging;

namespace Game;

/// <summary>
/// The first script to run and the last to end. It starts the rest, and later passes on
/// what servers and host say to everybody below it.
/// </summary>
public sealed class Main : Component
{
    const string Logo = "2DRoot/LV4/Video Player";
    const float LogoTime = 2;

    bool initEnvType, initSdkMode;

    public static Main Instance { get; private set; } = null!;

    /// <summary>What whoever works on the game can choose besides the program's own server. Hosts are settings of the build.</summary>
    public static Dictionary<ServerPreset, ServerSetting> ServerSettings { get; } = new()
    {
        [ServerPreset.Lan] = ServerSetting.InLan("", ""),
        [ServerPreset.LanOfTwo] = ServerSetting.InLan("", ""),
        [ServerPreset.LanOfThree] = ServerSetting.InLan("", ""),
        [ServerPreset.Uat] = ServerSetting.At("", ""),
        [ServerPreset.Prepro] = ServerSetting.At("", ""),
        [ServerPreset.Release] = ServerSetting.At("", ""),
    };

    /// <summary>Set before the scene exists; without one the game starts by itself and asks for a typed account.</summary>
    public static IHost? Host { get; set; }

    /// <summary>Hands a message of the server to every script, hidden and switched-off ones too.</summary>
    public void Broadcast(byte[] frame) => SceneObject.Broadcast<IL_MonoBase>(script => script.OnRecieveMessage(frame));

    /// <summary>Takes an answer of the host. Some carry secrets, so none is logged.</summary>
    public void SdkBroadcast(string message)
    {
        Helper.Info("SdkBroadcast Receive");
        ReceptionMsg(message);
        GetComponent<SDKMessager>()!.OnSdkMessage(message);
    }

    public void HideVideo() => SceneObject.Find(Logo)?.Destroy();

    protected override void Created()
    {
        ServiceLocator.Init();
        if (StageApplication.IsEditor)
        {
            Log.Written += Reporter.Take;
            AtEnd(() => Log.Written -= Reporter.Take);
        }
        // A game that is started again in the same program would write each line once more.
        if (!Logger.WriterEntries.Any(entry => entry.Writer is ConsoleLogWriter))
            Logger.AddWriter(new ConsoleLogWriter(), LogLevel.Info);
        Helper.Info($"Main InitManage {Device.MemoryInUse >> 20} MB");
        Helper.Info($"///////////////////|---{StageApplication.Platform}---|///////////////////");
        Instance = this;
        SceneObject.IsKept = true;
        Device.KeepAwake = true;
        Data.TextLanguage.Current = Config.TextLanguage;
        _ = MessageManager.Instance;
        SceneObject.AddComponent<SDKMessager>();
    }

    protected override void Started()
    {
        SceneObject.Find(Logo)?.IsActive = true;
        After(LogoTime, HideVideo);
        AskHost();
    }

    void AskHost()
    {
        Config.RunWithoutSDK = !TryToRequestSDKEnvType();
        if (Config.RunWithoutSDK)
            ToStartGame().Begin();
        else
            SDKMessager.Login();
    }

    /// <summary>Asks the host which servers it wants; false if there is none that takes the question.</summary>
    static bool TryToRequestSDKEnvType()
    {
        if (Host is not { HasAccounts: true })
            return false;
        try
        {
            foreach (var question in new[] { "ENVType", "SDKMode" })
                Host.Send(new JObject { ["type"] = question }.ToString());
            return true;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return false;
        }
    }

    /// <summary>Takes the answers to both questions of the start; the game goes on when it has them.</summary>
    void ReceptionMsg(string text)
    {
        if (initEnvType && initSdkMode || Helper.ReadObject(text) is not { } answer || !int.TryParse($"{answer["result"]}", out var result))
            return;
        switch ($"{answer["type"]}")
        {
            case "ENVType":
                Config.SdkEnv = (SdkEnv)result;
                initEnvType = true;
                break;
            case "SDKMode":
                Config.SdkMode = (SdkMode)result;
                initSdkMode = true;
                Log.Enabled = Config.SdkMode == SdkMode.SDK_MODE_DEBUG;
                Helper.Info($"******* Main:[SDKMode] {Log.Enabled}");
                break;
        }
        if (initEnvType && initSdkMode)
            ToStartGame().Begin();
    }

    async Task ToStartGame()
    {
        if (await FindObstacle() is { } obstacle)
        {
            HideVideo();
            UITip.Farewell(obstacle);
            return;
        }
        Config.VersionBaseUrl = Config.SdkEnv == SdkEnv.DEBUG_ENV ? Config.UatVersionBaseUrl : Config.ProVersionBaseUrl;
        if (!Config.IsServerNamed)
        {
            if (StageApplication.IsEditor)
                await DevelopDebug.Ask();
            TakePreferredAddresses();
        }
        SceneObject.Find<GameUpdate>("2DRoot/LV1/Update")!.ToUpdate().Begin();
    }

    /// <summary>Says what keeps the game from starting; null if nothing does.</summary>
    static async Task<string?> FindObstacle()
    {
        try
        {
            await Task.Run(() => FileEx.OpenFolder(Folders.Data));
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            return Explain(refused, Data.TextLanguage.Choose(
                "无法写入游戏数据。\n请检查权限和磁盘空间。",
                "無法寫入遊戲資料。\n請檢查權限和磁碟空間。"));
        }

        try
        {
            await Config.ServerStart;
            return null;
        }
        catch (Exception failure)
        {
            return Explain(failure, Data.TextLanguage.Choose(
                "游戏无法启动。\n请关闭其他游戏窗口，或重新启动电脑后再试。",
                "遊戲無法啟動。\n請關閉其他遊戲視窗，或重新啟動電腦後再試。"));
        }
    }

    /// <summary>What the player can do about it, and below it what the system says.</summary>
    static string Explain(Exception failure, string otherwise)
    {
        Log.Exception(failure);
        var advice = DiskException.FaultOf(failure) switch
        {
            DiskFault.Full => Data.TextLanguage.Choose("磁盘空间不足，游戏无法启动。\n请腾出空间后再试。", "磁碟空間不足，遊戲無法啟動。\n請騰出空間後再試。"),
            DiskFault.WriteProtected => Data.TextLanguage.Choose("游戏数据不能写入。\n请解除写入保护，或检查文件夹的权限。", "遊戲資料不能寫入。\n請解除寫入保護，或檢查資料夾的權限。"),
            DiskFault.Locked => Data.TextLanguage.Choose("游戏数据正被其他程序使用。\n请关闭其他游戏窗口，或重新启动电脑后再试。", "遊戲資料正被其他程式使用。\n請關閉其他遊戲視窗，或重新啟動電腦後再試。"),
            DiskFault.Damaged => Data.TextLanguage.Choose("游戏数据无法读写，磁盘可能已损坏。\n请检查磁盘后再试。", "遊戲資料無法讀寫，磁碟可能已損壞。\n請檢查磁碟後再試。"),
            _ => otherwise,
        };
        return $"{advice}\n{UITip.Small(failure.Message)}";
    }

    static void TakePreferredAddresses()
    {
        Config.VersionBaseUrl = Preferred("VersionBaseUrl", Config.VersionBaseUrl);
        Config.AssetBaseUrl = Preferred("AssetBaseUrl", Config.AssetBaseUrl);
        Config.GatewayUrl = Preferred("GatewayUrl", Config.GatewayUrl);

        static string Preferred(string key, string otherwise)
        {
            if (!Preferences.Player.Has(key))
                return otherwise;
            var address = Preferences.Player.GetText(key);
            Helper.Info($"{key}: {address}");
            return address;
        }
    }
}
