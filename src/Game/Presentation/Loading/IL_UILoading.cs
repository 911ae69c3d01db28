using System.Collections;

namespace Game;

/// <summary>Covers the change from one scene to the next, and tells everybody of the old one to go.</summary>
public sealed class IL_UILoading : IL_UIBase
{
    const string Switching = "scene switch";
    const float FadeTime = .25f;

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
        if (loading != null)
            NetControl.Hold(Switching, loading);
    }

    static void OnEndLoad()
    {
        Helper.Info("OnEndLoad");
        NetControl.LetGo(Switching);
        loading?.StartILRoutine(loading.FadeAway());
        loading = null;
    }

    protected override void Created()
    {
        base.Created();
        Tool.ShowDayOrNight(Transform.Find("DayBG")!, getServer: false);
        RefreshTip();
    }

    protected override void Started()
    {
        Helper.Info("uiloading start");
        DestroyOnLoadScene = false;
        Main.Instance.SceneObject.Broadcast<MonoBase>(static script => script.OnLoadScene());
        isCleared = true;
    }

    /// <summary>The new scene is there already; its buttons work while the picture goes.</summary>
    IEnumerator FadeAway()
    {
        var group = SceneObject.GetOrAddComponent<CanvasGroup>();
        group.BlocksRaycasts = false;
        SetCanvasAlpha(SceneObject, "", isShow: false, FadeTime);
        yield return Wait.Seconds(FadeTime);
        SceneObject.Destroy();
    }
}
