namespace Game;

/// <summary>
/// The base of all windows on the stack. A wrapper, which stands for the window there, holds it and a mask behind it.
/// A window that covers what is below it has a clear mask, which only keeps clicks away; a small one dims the screen,
/// and a click beside it closes it.
/// </summary>
public abstract class PopWindowBase : IL_UIBase, IWindow
{
    const float DimTime = .16f;

    SceneObject? m_CloseMask;
    float dimness;

    /// <summary>Whether a click on the mask closes the window. These three are asked before a subclass has set any field.</summary>
    protected virtual bool EnableCloseMask => !NeedEffectBG;

    /// <summary>Whether the mask can't be seen.</summary>
    protected virtual bool ClearCloseMask => NeedEffectBG;

    /// <summary>Whether the window calls <see cref="InitMask"/> itself, when it is ready to be seen.</summary>
    protected virtual bool IsHandAction => false;

    /// <summary>Whether the window pops up by itself. Others call <see cref="PopWindow"/> when they have been filled.</summary>
    protected bool AutoPopWindow { get; set; } = true;

    /// <summary>Whether the mask takes clicks at all.</summary>
    protected bool EnableCloseMaskRayCast
    {
        set => m_CloseMask?.GetComponent<Image>()?.RaycastTarget = value;
    }

    /// <summary>Whether a click on the mask closes the window from now on.</summary>
    protected bool ClosesByMask
    {
        set => m_CloseMask?.GetComponent<Button>()?.Enabled = value;
    }

    public override void Close() => ScreenManager.Instance.CloseScreen(this);

    public virtual void OnBackKey() => GoOut(m_CloseMask);

    /// <summary>Lets the window swing up after a delay.</summary>
    public void PopWindow(float t)
    {
        const float Swing = .0816f, Echo = .0618f;
        Transform.ScaleTo(1.02f, Swing).Eased(Easing.OutCubic).After(t)
            .Then(Transform.ScaleTo(1, Swing).Eased(Easing.InCubic))
            .Then(Transform.ScaleTo(1.01f, Echo).Eased(Easing.OutCubic))
            .Then(Transform.ScaleTo(1, Echo).Eased(Easing.InCubic));
    }

    /// <summary>Puts the mask behind the window, and the window on the stack.</summary>
    public void InitMask()
    {
        m_CloseMask = AssetManage.Instance.LoadSceneObject("Mask")!;
        m_CloseMask.Name = "Mask";
        m_CloseMask.Transform.SetParent(Container.Transform);
        m_CloseMask.Transform.SetAsFirstSibling();
        ClosesByMask = EnableCloseMask;
        var button = m_CloseMask.GetComponent<Button>()!;
        button.Interactable = false;
        // The second press may still belong to the button that has opened the window.
        // It is the mask that waits: a window may cancel its own timers.
        button.After(InputState.DoubleClick, () => button.Interactable = true);
        var shade = m_CloseMask.GetComponent<Image>()!;
        dimness = ClearCloseMask ? 0 : shade.Color.A;
        shade.Color = shade.Color.WithAlpha(0);
        RegistButtonSound("Mask", "Close");
        RegistButtonAction(m_CloseMask, "", Close);
        ScreenManager.Instance.OpenScreen(this);
    }

    /// <summary>Dims what is behind the window, if it is of that kind and nobody has done so before; says whether it is dim now.</summary>
    /// <param name="last">The shade that a window has left behind. It goes over into this one.</param>
    internal bool Dim(bool isDim, Image? last)
    {
        if (dimness > 0 && m_CloseMask?.GetComponent<Image>() is { } shade)
        {
            if (!isDim && last.IsAlive())
            {
                shade.Color = shade.Color.WithAlpha(MathF.Max(shade.Color.A, last.Color.A));
                last.SceneObject.Destroy();
            }
            shade.FadeTo(isDim ? 0 : dimness, DimTime);
        }
        return isDim || dimness > 0;
    }

    /// <summary>Lets go of the shade behind the window, if it dims anything right now. Rewards and pages bring their own.</summary>
    internal Image? LetGoOfShade()
    {
        var shade = m_CloseMask?.GetComponent<Image>() is { Color.A: > 0 } mask
            ? mask
            : SceneObject.GetComponentsBelow<Image>().Find(IsShade);
        if (shade == null)
            return null;
        m_CloseMask = null;
        shade.RaycastTarget = false;
        return shade;
    }

    static bool IsShade(Image image) => image is { Sprite: null, Color.A: > 0 }
        && image.RectTransform.Size.X >= UIRoot.Instance.CanvasSize.X
        && image.RectTransform.Size.Y >= UIRoot.Instance.CanvasSize.Y;

    protected override SceneObject GetContainer()
    {
        var wrapper = new SceneObject(GetType().Name, Transform.Parent, hasRect: true);
        ((RectTransform)wrapper.Transform).Fill();
        Transform.SetParent(wrapper.Transform);
        return wrapper;
    }

    protected override void Created()
    {
        base.Created();
        if (!IsHandAction)
            InitMask();
    }

    protected override void Started()
    {
        if (AutoPopWindow)
            PopWindow(.02f);
    }

    protected internal override void OnLoadScene()
    {
        if (DestroyOnLoadScene)
            Close();
    }
}
