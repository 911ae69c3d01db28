namespace Game;

/// <summary>Shows messages and questions from anywhere in the game.</summary>
public static class PWTool
{
    static SceneObject? uiExp;

    /// <summary>Shows a short message. Unless it <paramref name="canRepeat"/>, it is dropped while another one is there.</summary>
    public static void ShowMinTips(string content, bool canRepeat)
    {
        if (uiExp.IsAlive() && !canRepeat)
            return;
        uiExp = AssetManage.Instance.LoadSceneObject("UIExplain");
        if (IL_MonoBase.GetILComponent<IL_UIExplain>(uiExp) is { } toast)
            toast.content = content;
    }
}
