namespace Game;

/// <summary>Shows messages and questions from anywhere in the game. Nobody waits for the answer: it comes through the callbacks.</summary>
public static class PWTool
{
    /// <summary>The kinds of buttons, by the pictures in the game's data: takes a reward, not possible now, goes on, steps back.</summary>
    public const string Btn_Yellow = "button_1_yellow";
    public const string Btn_Hui = "button_1_gray";
    public const string Btn_Lv = "button_1_green";
    public const string Btn_Red = "button_1_red";

    static SceneObject? uiExp;

    /// <summary>Shows a short message. Unless it <paramref name="canRepeat"/>, it is dropped while another one is there.</summary>
    public static IL_UIExplain? ShowMinTips(string _content, bool canRepeat)
    {
        if (uiExp.IsAlive() && !canRepeat)
            return null;
        uiExp = AssetManage.Instance.LoadSceneObject("UIExplain");
        var toast = IL_MonoBase.GetILComponent<IL_UIExplain>(uiExp);
        toast?.content = _content;
        return toast;
    }

    public static UIPopWindow_Yes_Close ShowTips(string _content)
    {
        var window = Ask<UIPopWindow_Yes_Close>("CW_Title_Content_Yes_Close", "提示", _content, Alignment.MiddleCenter, null, null);
        window.HideClose();
        return window;
    }

    /// <param name="_func">Runs when the player agrees.</param>
    /// <param name="closeFunc">Runs when the player closes the question in any other way.</param>
    public static UIPopWindow_Yes_Close ShowTips(string _title, string _content, Alignment _anchor, Action? _func, Action? closeFunc) =>
        Ask<UIPopWindow_Yes_Close>("CW_Title_Content_Yes_Close", _title, _content, _anchor, _func, closeFunc);

    /// <summary>Explains a game mode; the text may be long.</summary>
    public static void ShowTipsGameModel(string _title, string _content) =>
        Ask<UIGameModelPopWindow>("UIGameModelPopWindow", _title, _content, Alignment.MiddleLeft, null, null).HideClose();

    public static PopWindowBase ShowTips(string _content, Alignment _anchor)
    {
        var window = Open<UIPopWindow_None>("CW_Content_Close");
        (window.Content, window.Anchor) = (_content, _anchor);
        return window;
    }

    /// <param name="canClickBack">Whether a click beside the window closes it.</param>
    /// <param name="hideClose">Whether it has no close button.</param>
    /// <param name="_funcArr">The buttons from left to right; each of them closes the window.</param>
    public static PopWindowBase ShowTips(string _content, Alignment _anchor, bool canClickBack, bool hideClose, params BtnInfo[] _funcArr)
    {
        var window = Open<UIPopWindow_2>("UIPopWindow_2");
        window.CanCloseMask = canClickBack;
        window.Content = _content;
        window.Anchor = _anchor;
        window.HideClose(hideClose);
        foreach (var button in _funcArr)
            window.AddButton(button);
        return window;
    }

    /// <summary>Asks before something is bought.</summary>
    public static PopWindowBase ShowTips(string _title, string _content, string icon, Action? _func)
    {
        var window = Open<UIPopWindow_Buy>("UIPopWindow_Buy");
        window.Title = _title;
        window.Content = _content;
        window.OnEnsure = _func;
        window.Icon = icon;
        return window;
    }

    /// <summary>Counts down so many seconds to what comes next.</summary>
    public static PopWindowBase ShowTips(string _content, float time, Action? _func)
    {
        var window = Open<UIPopWindow_AutoRunTips>("CW_AutoRun");
        window.Content = _content;
        window.StartCount(time, _func, "後進入遊戲...");
        return window;
    }

    /// <param name="_verified">Whether the player may go on; if not, <paramref name="_message"/> says why.</param>
    public static PopWindowBase ShowWraningTips(
        string _content, bool _verified, string _message, Action? _func_match, Action? _func_ranking)
    {
        var window = Open<UIPopWindow_Wraning_Yes_Close>("CW_Warning_Yes_Close");
        window.Content = _content;
        window.OnEnsure = _func_match;
        window.OnRanking = _func_ranking;
        window.Tips = _message;
        window.setStatus(_verified);
        return window;
    }

    /// <summary>Says that the servers are being looked after; the program ends with it.</summary>
    public static void ShowGameNotice(string msg) => Open<UIGameNotice>("UIGameNotice").Content = msg;

    /// <summary>Lets a line run across the screen, once.</summary>
    public static void ShowHorseLamp(string msg) => IL_UIHorseLamp.Instance?.AddMsg(msg, 1);

    /// <summary>Says that a link leads nowhere yet: its address is a setting of the build.</summary>
    public static void NotReady() => ShowMinTips("功能即将开放，敬请期待", canRepeat: false);

    static T Ask<T>(string template, string title, string content, Alignment anchor, Action? yes, Action? close)
        where T : UIPopWindow_Yes_Close
    {
        var window = Open<T>(template);
        window.Title = title;
        window.Content = content;
        window.Anchor = anchor;
        window.OnEnsure = yes;
        window.OnCloseFun = close;
        return window;
    }

    internal static T Open<T>(string template) where T : PopWindowBase => ScreenManager.Instance.CreateMenu<T>(template)!;
}
