using System.Collections;

namespace Game;

/// <summary>Covers the change from one scene to the next, and tells everybody of the old one to go.</summary>
public sealed class IL_UILoading : IL_UIBase
{
    const string Switching = "scene switch";
    const float CoverTime = .12f, FadeTime = .25f;

    /// <summary>After something that stops the game for a moment, pictures follow each other evenly from this one on.</summary>
    const int FirstPictures = 3;

    static IL_UILoading? loading;

    bool isCleared;

    public override bool NeedEffectBG => false;

    /// <summary>Whether the old scene has been told to go.</summary>
    public static bool HasCleared => loading is null or { isCleared: true };

    public static void RegistLoading()
    {
        Helper.Info("Registerloading");
        SceneManage.Instance.OnStartLoad += OnStartLoad;
        SceneManage.Instance.OnEndLoad += OnEndLoad;
    }

    public void RefreshTip() => SetText("Slider/Tips", LoadingTips.Any());

    static void OnStartLoad()
    {
        loading = GetILComponent<IL_UILoading>(AssetManage.Instance.LoadSceneObject("Loading"));
        if (loading == null)
            return;
        NetControl.Hold(Switching, loading);
        loading.SceneObject.AddComponent<CanvasGroup>().Alpha = 0;
    }

    static void OnEndLoad()
    {
        Helper.Info("OnEndLoad");
        NetControl.LetGo(Switching);
        loading?.StartILRoutine(loading.Leave());
        loading = null;
    }

    /// <summary>At the start the update screen covers the change, and the login looks the same.</summary>
    static bool IsCovered => UIRoot.Instance.LV1.FindChild("Update") != null;

    protected override void Created()
    {
        // Before the screen takes its place: a picture seen there for a moment only would be read all the same.
        var ground = Transform.Find("DayBG")!;
        Tool.ShowDayOrNight(ground, getServer: false);
        ground.SceneObject.IsActive = !IsCovered;
        base.Created();
        RefreshTip();
    }

    protected override void Started()
    {
        Helper.Info("uiloading start");
        DestroyOnLoadScene = false;
        if (IsCovered)
            Clear();
        else
            StartILRoutine(Cover());
    }

    /// <summary>
    /// What is done behind the picture stops the game for moments.
    /// Unless the newest frame is in the window by then, the old scene shines through.
    /// </summary>
    protected override void EachFrame() => Scene.Current.Screen.IsAwaited = true;

    IEnumerator Cover()
    {
        yield return Fade(SceneObject.GetComponent<CanvasGroup>()!, isShow: true, CoverTime);
        Clear();
    }

    void Clear()
    {
        Main.Instance.SceneObject.Broadcast<MonoBase>(static script => script.OnLoadScene());
        isCleared = true;
    }

    /// <summary>
    /// The new scene is there already; its buttons work while the picture fades.
    /// What takes long comes before that, or the fade would jump.
    /// </summary>
    IEnumerator Leave()
    {
        var group = SceneObject.GetOrAddComponent<CanvasGroup>();
        group.BlocksRaycasts = false;
        for (var i = 0; i < 2 * FirstPictures; i++)
        {
            yield return null;
            // Windows that the new scene opens at once wait below.
            Transform.SetAsLastSibling();
            // The new scene's pictures have gone to the graphics card. A scene at rest would never collect what they have left behind.
            if (i == FirstPictures - 1)
                Device.GiveBackMemory();
        }
        if (group.Alpha > 0)
            SetCanvasAlpha(SceneObject, "", isShow: false, FadeTime);
        After(FadeTime, SceneObject.Destroy);
    }
}
