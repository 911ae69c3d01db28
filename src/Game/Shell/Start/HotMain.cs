using Quorvel.Core.Tasks;

namespace Game;

/// <summary>The second start, when all files are there: brings the layers into order, adds the managers, and leads to the login.</summary>
public sealed class HotMain : IL_MonoBase
{
    /// <summary>The managers that run on "Root" the whole time, in the order of their start. A name may wait for its class.</summary>
    static readonly string[] managers =
    [
        nameof(PendingWatch),
        "ChatManager", "FriendManager", "ItemManager", "RoleManager", "EmailManager", "PlayerManager", "MsgManager",
        "ActivityManager", "MissionManager", "StoreManager", "SkillCardManager", "EggManager", "EveryDaySigninManager",
        "ServerTimeManager", "PaiJuLogInforManager", "LifeTreeManager", "DrinkShopManager", "RoleGroupManager",
        "FinchReamManager", "RankingManager", "ScreenManager", "ErrorDetection", "HitSceenEffect", "HorseLampEffect",
        "AssociationManager", "PetManager", "ReviewSystem",
        "Cashier", "FigureManager", nameof(Moments),
    ];

    public static HotMain instance { get; private set; } = null!;

    /// <summary>Somebody takes a photo of the screen: what runs across it hides itself.</summary>
    public static bool isScreenShot { get; set; }

    static string mLogPath => Path.Combine(Folders.Data, "log.txt");

    /// <summary>Notes for whoever looks after the files what the game has missed. A line that can't be written is no failure.</summary>
    public static void SaveLog(string mes)
    {
        var now = Application.Clock.GetLocalNow().ToString("yyyy-MM-dd HH:mm:ss");
        try
        {
            File.AppendAllText(mLogPath, $"[错误]\n{now}\n{mes}\n");
        }
        catch (Exception refused) when (refused is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{mLogPath}: {refused.Message}");
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
        var mainThread = SynchronizationContext.Current!;
        void GiveUp(Archive damaged) => mainThread.Post(_ => AssetManage.Instance.GiveUp([damaged]), null);
        Archive.Damaged += GiveUp;
        AtEnd(() => Archive.Damaged -= GiveUp);
    }

    protected override void Started()
    {
        DestroyOnLoadScene = false;
        Name = "[Static]";
        SetUI();
        SetIcon().Begin();
        RegistScenes();
        IL_UILoading.RegistLoading();

        try
        {
            // All tables are read now, so that a damaged one stops the start and not a game.
            _ = DataManager.Instance;
        }
        catch (TableException damaged)
        {
            Log.Error(damaged.Message);
            AssetManage.Instance.GiveUp(ArchiveTable.All);
            return;
        }

        ChangeServer();
        if (Config.IsOpenReporter)
            AssetManage.Instance.LoadSceneObject("ReporterBadge", UIRoot.Instance.Transform.FindChild("LV4"));
    }

    static Type? FindManager(string name) =>
        new[] { $"Game.{name}", $"Game.Hall.{name}" }
            .Select(typeof(HotMain).Assembly.GetType)
            .FirstOrDefault(type => type?.IsSubclassOf(typeof(Component)) == true);

    static void SetUI()
    {
        Sort(UIRoot.Instance.LV1, 100);
        Sort(UIRoot.Instance.LV2, 200);
        Sort(UIRoot.Instance.LV3, 300);

        static void Sort(Transform layer, int order) => layer.GetComponent<Canvas>()?.SortingOrder = order;
    }

    static async Task SetIcon()
    {
        if (Window.Current is { } window && AssetManage.Instance.GetSprite("emblems/leaf") is { } leaf)
            window.SetIcon(await Task.Run(leaf.ReadPixels));
    }

    static void RegistScenes()
    {
        var scenes = SceneManage.Instance;
        scenes.RegistSceneStartTemplate(UIPath.Scene_GameLogin, UIPath.UI_GameLogin);
        scenes.RegistSceneStartTemplate(UIPath.Scene_GameHall, UIPath.UI_MainInterface);
        scenes.RegistSceneStartTemplate(UIPath.Scene_GameFight, UIPath.MD_GameFight);
        scenes.RegistSceneStartTemplate(UIPath.Scene_Secretary, UIPath.UI_TrophySystem);
        scenes.RegistSceneStartTemplate(UIPath.Scene_Summon, UIPath.UI_Summon);
        scenes.RegistScenePreparation(UIPath.Scene_GameHall, Hall.FirstFigure.DrawBehindLoading);
        scenes.RegistScenePreparation(UIPath.Scene_GameFight, Fight.RoomAssets.Load);
    }

    void ChangeServer()
    {
        Helper.Info($"<color=red>服务器地址</color>: {Config.ServerUrl}");
        SceneObject.AddComponent<NetControl>();
        foreach (var manager in managers.Select(FindManager).OfType<Type>())
            Main.Instance.SceneObject.AddComponent(manager);
        SceneManage.Instance.nextScene = SceneManage.Login;
    }
}
