using System.Collections;

namespace Game;

/// <summary>Leads from one scene to the next: login, lobby, card table. All of them live in one tree, and a template begins each.</summary>
public sealed class SceneManage : Component
{
    public const string Login = UIPath.Scene_GameLogin;
    public const string Hall = UIPath.Scene_GameHall;
    public const string Fight = UIPath.Scene_GameFight;

    static SceneManage? instance;

    readonly Dictionary<string, string> startTemplateInScene = [];
    readonly Dictionary<string, Func<Task>> preparations = [];
    string next = "";
    SceneObject? start;
    bool isLoaded = true;

    public static SceneManage Instance => instance.IsAlive() ? instance : instance = new SceneObject("[Scene]").AddComponent<SceneManage>();

    /// <summary>A switch begins: whoever belongs to the old scene has to go.</summary>
    public event Action? OnStartLoad;

    /// <summary>The old scene is gone; the new one is about to begin.</summary>
    public event Action? OnEndLoad;

    /// <summary>Where the player is, or is on the way to. Setting it leads there, unless a switch is under way.</summary>
    public string nextScene
    {
        get => next;
        set
        {
            if (!isLoaded)
            {
                Helper.Info("一个场景尚未加载完成，不能加载另一个场景");
                return;
            }
            (isLoaded, next) = (false, value);
            ScreenManager.Instance.DisplayCommonBG(false);
            StartRoutine(Switch());
        }
    }

    /// <summary>Whether the login screen is there, or on its way. Role creation takes its place in the same scene.</summary>
    public bool IsAtLogin => next == Login && (!isLoaded || start.IsAlive());

    public void BackToLogin()
    {
        if (!IsAtLogin)
            nextScene = Login;
    }

    public void RegistSceneStartTemplate(string sceneName, string templateName) => startTemplateInScene.Add(sceneName, templateName);

    /// <summary>Has something done behind the loading screen each time before this scene begins.</summary>
    public void RegistScenePreparation(string sceneName, Func<Task> prepare) => preparations.Add(sceneName, prepare);

    IEnumerator Switch()
    {
        Helper.Info("SceneManager ToLoadScene");
        OnStartLoad?.Invoke();
        var preparation = preparations.GetValueOrDefault(next)?.Invoke() ?? Task.CompletedTask;
        // Asked for late in a frame, the loading screen starts in the next one only; until then the old screens are still there.
        do
            yield return Wait.EndOfFrame;
        while (!IL_UILoading.HasCleared || !preparation.IsCompleted);
        if (preparation.Exception?.InnerException is { } fault)
            Log.Exception(fault);
        OnEndLoad?.Invoke();
        if (startTemplateInScene.TryGetValue(next, out var template))
            start = AssetManage.Instance.LoadSceneObject(template);
        else
            Log.Error($"there is no scene \"{next}\"");
        isLoaded = true;
    }
}
