namespace Game;

/// <summary>Opens screens by the names of their templates, and keeps the stack of open windows: a covering one hides those below.</summary>
public sealed class ScreenManager : ManagerBase<ScreenManager>
{
    const float DimTime = .16f;

    /// <summary>So long the shade stays for the next window, or the lobby would flash up between the two.</summary>
    const float Afterglow = .1f;

    readonly List<IL_UIBase> m_UIRecordList = [];
    readonly HashSet<string> missing = [];
    SceneObject? m_UIBackGround;
    Tween? groundFade;
    Image? lastShade;
    IL_UIExplain? patience;
    bool isGroundDim;

    public static ScreenManager Instance { get; private set; } = null!;

    public int WindowsCount => m_UIRecordList.Count;

    /// <summary>The dim ground below the topmost covering window.</summary>
    public SceneObject UIBackGround
    {
        get
        {
            if (m_UIBackGround.IsAlive())
                return m_UIBackGround;
            m_UIBackGround = AssetManage.Instance.LoadSceneObject("GameEffectBG")!;
            m_UIBackGround.Name = "GameEffectBG";
            m_UIBackGround.IsActive = isGroundDim = false;
            m_UIBackGround.Transform.SetParent(UIRoot.Instance.LV1);
            return m_UIBackGround;
        }
    }

    /// <summary>Opens a screen; null, with one line in the log, if there is no such template.</summary>
    public T? CreateMenu<T>(string name) where T : IL_MonoBase => GetILComponent<T>(Create(name));

    public void CreateMenu(string name) => Create(name);

    SceneObject? Create(string name)
    {
        var created = AssetManage.Instance.LoadSceneObject(name);
        if (created.IsAlive())
        {
            created.AddComponent<Curtain>();
            if (created.GetComponents<UIBase>().Exists(mark => mark.LV == UILV.Local))
                Log.Warning($"the template of the screen \"{name}\" names no layer: nobody sees it");
        }
        else if (created == null && missing.Add(name))
        {
            Log.Warning($"there is no screen \"{name}\"");
        }
        return created;
    }

    public void OpenScreen(IL_UIBase screen)
    {
        DropDestroyed();
        if (screen.NeedEffectBG)
            HideCovered();
        m_UIRecordList.Add(screen);
        if (screen.NeedEffectBG)
            SetBGIndex(screen);
        DimOnce();
        Tell(DataEvent.OnOpenWindow, null);
    }

    /// <summary>Takes a window away and shows what it has covered.</summary>
    public void CloseScreen(IL_UIBase screen)
    {
        m_UIRecordList.Remove(screen);
        // From page to page nothing flashes up: a shade would only darken the one that comes back.
        if (m_UIRecordList.FindLast(window => window.IsAlive() && window.NeedEffectBG)?.LV != screen.LV)
            KeepShade(screen);
        screen.Container.Destroy();
        DropDestroyed();
        SetBGIndex(ShowUncovered());
        DimOnce();
        Tell(DataEvent.OnCloseWindow, screen);
    }

    public void CloseAll()
    {
        CloseAbove(null);
        m_UIRecordList.Clear();
        DisplayCommonBG(false);
    }

    /// <summary>Closes what has been opened after a window.</summary>
    public void CloseAbove(IL_UIBase? floor)
    {
        foreach (var window in m_UIRecordList.AsEnumerable().Reverse().TakeWhile(window => window != floor).ToArray())
        {
            if (window.IsAlive())
                window.Close();
        }
    }

    /// <summary>The lowest open window of exactly this class.</summary>
    public T? FindMenu<T>() where T : IL_UIBase => FindMenus<T>().FirstOrDefault();

    /// <summary>All open windows of exactly this class, from the lowest up.</summary>
    public IEnumerable<T> FindMenus<T>() where T : IL_UIBase => m_UIRecordList.Where(window => window.GetType() == typeof(T)).Cast<T>();

    public bool IsShow(IL_UIBase screen) => m_UIRecordList.Contains(screen);

    public void DisplayCommonBG(bool show)
    {
        var shade = UIBackGround.GetComponent<CanvasGroup>()!;
        if (show == isGroundDim)
            return;
        isGroundDim = shade.BlocksRaycasts = show;
        if (!UIBackGround.IsActive)
            shade.Alpha = 0;
        UIBackGround.IsActive = true;
        groundFade?.Stop();
        groundFade = shade.FadeTo(show ? 1 : 0, DimTime).After(show ? 0 : Afterglow).OnEnd(() => shade.SceneObject.IsActive = isGroundDim);
    }

    /// <summary>Lets an object be seen, or sets it aside: it goes on running, but is neither drawn nor clicked.</summary>
    public void SetLayout(SceneObject obj, bool show) => obj.Layer = show ? Layers.UI : Layers.DisUI;

    protected override void Created()
    {
        base.Created();
        Instance = this;
        var input = Scene.Current.Input;
        input.PressedTooSoon += AskForPatience;
        AtEnd(() => input.PressedTooSoon -= AskForPatience);
    }

    /// <summary>
    /// Says so once at a time, also beside other messages:
    /// 「購買成功」 alone would look like the answer to a press that was refused.
    /// </summary>
    void AskForPatience()
    {
        if (!patience.IsAlive())
            patience = PWTool.ShowMinTips("操作過快，請稍後", canRepeat: true);
    }

    void DropDestroyed() => m_UIRecordList.RemoveAll(window => !window.IsAlive());

    /// <summary>Hides the windows down to the next covering one; what is below that is hidden already.</summary>
    void HideCovered()
    {
        for (var i = m_UIRecordList.Count - 1; i >= 0; i--)
        {
            m_UIRecordList[i].SetCovered(true);
            if (m_UIRecordList[i].NeedEffectBG)
                return;
        }
    }

    /// <summary>Shows the windows down to the next covering one, which it gives back.</summary>
    IL_UIBase? ShowUncovered()
    {
        for (var i = m_UIRecordList.Count - 1; i >= 0; i--)
        {
            var window = m_UIRecordList[i];
            if (!window.SceneObject.IsShown)
                continue;
            window.SetCovered(false);
            if (window.NeedEffectBG)
                return window;
        }
        return null;
    }

    /// <summary>Puts the dim ground right below a window.</summary>
    void SetBGIndex(IL_UIBase? panel)
    {
        if (panel == null)
        {
            DisplayCommonBG(false);
            return;
        }
        if (UIRoot.Instance.LayerOf(panel.LV) is not { } layer)
            return;
        var (ground, window) = (UIBackGround.Transform, panel.Container.Transform);
        ground.SetParent(layer);
        ground.SiblingIndex = window.SiblingIndex > ground.SiblingIndex ? window.SiblingIndex - 1 : window.SiblingIndex;
        DisplayCommonBG(panel.StartToShowBG);
    }

    void KeepShade(IL_UIBase screen)
    {
        if ((screen as PopWindowBase)?.LetGoOfShade() is not { } shade)
            return;
        lastShade = shade;
        shade.Transform.SetParent(screen.Container.Transform.Parent);
        shade.RectTransform.Fill();
        shade.Transform.SiblingIndex = screen.Container.Transform.SiblingIndex;
        shade.FadeTo(0, DimTime).After(Afterglow).OnEnd(shade.SceneObject.Destroy);
    }

    /// <summary>Small windows dim what is behind them. However many are open, only the uppermost does.</summary>
    void DimOnce()
    {
        var isDim = false;
        foreach (var window in m_UIRecordList.OfType<PopWindowBase>().Reverse())
            isDim = window.Dim(isDim, lastShade);
    }
}
