namespace Game.Hall;

/// <summary>The roof terrace, where the player calls for companions, pets and skill cards: each has a tab and a page of its own.</summary>
public sealed class ViewSummon : PopWindowBase
{
    const float CheckTime = 2;

    /// <summary>How long the terrace takes to clear for a draw.</summary>
    public const float FadeTime = .2f;

    static readonly Dictionary<SummonType, (string Template, string Page)> m_SummonPage = new()
    {
        [SummonType.YingLingZhaoHuan_Common] = ("UISummonYingLing", "YingLingZhaoHuan"),
        [SummonType.YingLingZhaoHuan_Limit] = ("UISummonYingLing", "YingLingZhaoHuan"),
        [SummonType.ChongWuZhaoHuan] = ("UIPetSummonPanel", "ChongWuZhaoHuan"),
        [SummonType.JiNengNiuDan] = ("UIActionNiuDan", "JiNengNiuDan"),
    };

    SceneObject? m_CurrentPage;

    /// <summary>The names are those of the tabs.</summary>
    public enum SummonType
    {
        YingLingZhaoHuan_Common,
        YingLingZhaoHuan_Limit,
        ChongWuZhaoHuan,
        JiNengNiuDan,
    }

    /// <summary>Whether a draw has the terrace to itself.</summary>
    public bool IsAside { get; private set; }

    Tabs Lables => SceneObject.Find<Tabs>("Hub/Lables")!;

    /// <summary>Opens the terrace on the page of a tab.</summary>
    public static void Open(SummonType type) => ScreenManager.Instance.CreateMenu<ViewSummon>(UIPath.UI_Summon)?.LableClick(type);

    protected override void Created()
    {
        StartToShowBG = false;
        base.Created();
        RegistButtonSound("CloseButton", "Close");
        RegistButtonAction("Hub/CloseButton", Close);
        EggManager.Listen(this, OnEggEvent);
        EggManager.Refresh();
        RefreshLables();
        ILInvokeRepeating(RefreshLables, CheckTime, CheckTime);
        Lables.Open(tab => ShowPage(Enum.Parse<SummonType>(tab)));
    }

    public void LableClick(SummonType type) => Lables.Choose($"{type}");

    void ShowPage(SummonType type)
    {
        m_CurrentPage?.IsActive = false;
        m_CurrentPage = FindPage(type);
        m_CurrentPage.IsActive = true;
        SetActive(SceneObject, "Scene", type is SummonType.ChongWuZhaoHuan or SummonType.JiNengNiuDan);
        if (GetILComponent<ViewUISummonYingLing>(m_CurrentPage) is { } book)
        {
            book.OnClickLable(type == SummonType.YingLingZhaoHuan_Limit
                ? ViewUISummonYingLing.ModelType.LIMIT
                : ViewUISummonYingLing.ModelType.COMMON);
        }
    }

    /// <summary>Makes way for a draw, and comes back after it.</summary>
    public void Show(bool show)
    {
        IsAside = !show;
        var hub = SceneObject.Find<CanvasGroup>("Hub")!;
        hub.FadeTo(show ? 1 : 0, FadeTime);
        hub.BlocksRaycasts = show;
    }

    SceneObject FindPage(SummonType type)
    {
        var (template, name) = m_SummonPage[type];
        var pages = SceneObject.Find("Pages")!;
        if (pages.Find(name) is { } found)
            return found;
        var page = AssetManage.Instance.LoadSceneObject(template, pages.Transform)!;
        // The pets' page can stand alone, too, and goes to its layer then.
        page.Transform.SetParent(pages.Transform);
        page.Name = name;
        ((RectTransform)page.Transform).Fill();
        return page;
    }

    void OnEggEvent(DataEvent change, object? data) => RefreshLables();

    /// <summary>A book that is open for a time comes and goes by the clock, and another house may lack one.</summary>
    void RefreshLables()
    {
        SetActive(SceneObject, $"Hub/Lables/{SummonType.YingLingZhaoHuan_Common}",
            EggManager.IsMachineActive((int)ViewUISummonYingLing.ModelType.COMMON));
        SetActive(SceneObject, $"Hub/Lables/{SummonType.YingLingZhaoHuan_Limit}",
            EggManager.IsMachineActive((int)ViewUISummonYingLing.ModelType.LIMIT));
    }
}
