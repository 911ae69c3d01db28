/*
 * Switches between the pages of the dressing room and keeps the title, tab marks and buttons in
 * step with the open one. Created loads the room if there is none and fills m_MenuPage, Started
 * binds the buttons and opens the wardrobe, and from then on SetInitMenu is the way to each page.
 * The mirror and the page of presents are screens of their own, which it opens without a page.
 * News about the player or the roles goes to m_LastPage alone, as a hidden page is built up again
 * by its own Show.
 */
namespace Game.Hall;

/// <summary>The editor of the dressing room, with a menu for the figure's features, and tabs for clothes and furniture.</summary>
public sealed class ViewFabriMenu : PopWindowBase
{
    /// <summary>The fields of the player's record that the pages show.</summary>
    static readonly int[] listed =
    [
        PlayerMessage.MsgPlayer.ClothingIdFieldNumber, PlayerMessage.MsgPlayer.FurnituresFieldNumber,
        PlayerMessage.MsgPlayer.FurnitureOwnedFieldNumber, PlayerMessage.MsgPlayer.WishDataFieldNumber,
        PlayerMessage.MsgPlayer.MoneyFieldNumber, PlayerMessage.MsgPlayer.JewelFieldNumber,
    ];

    /// <summary>
    /// SetInitMenu looks up a type here and in m_MenuPage without a check, so a new page needs an
    /// entry in both.
    /// </summary>
    static readonly Dictionary<MenuType, string> m_MenuTopicDic = new()
    {
        [MenuType.Face] = "臉部",
        [MenuType.Eye] = "眼睛",
        [MenuType.Hair] = "頭髮",
        [MenuType.Body] = "身體",
        [MenuType.Leg] = "腿部",
        [MenuType.Voice] = "聲音",
        [MenuType.ClothesPress] = "衣櫥",
        [MenuType.MahjongData] = "房間",
        [MenuType.ClothesShop] = "服裝店",
        [MenuType.ClothesBook] = "圖鑑",
    };

    readonly Dictionary<MenuType, FabricateNormalView> m_MenuPage = [];
    MenuType m_SelectType;
    /// <summary>
    /// Null before the first page and while the mirror is open; news then refreshes nothing.
    /// </summary>
    FabricateNormalView? m_LastPage;

    public override bool NeedEffectBG => false;

    protected override bool ClearCloseMask => true;

    protected override bool EnableCloseMask => false;

    static ViewFabriMain Room => ViewFabriMain.Instance!;

    SceneObject FigureMenu => SceneObject.Find("LeftPanel/MainMenu")!;

    Transform[] Tabs => [.. Transform.Find("RightPanel/Menu")!.Children];

    /// <summary>Leaves the dressing room.</summary>
    public override void Close()
    {
        // The room goes with its editor, and unsaved changes go with the room, so OnClose asks
        // before it comes here.
        ViewFabriMain.Instance?.Close();
        base.Close();
    }

    /// <summary>Opens something as if its button had been clicked.</summary>
    public void SetInitMenu(MenuType type)
    {
        // A second click on the open tab does nothing, which spares the page a new Show and the
        // loss of its state.
        if (type == m_SelectType)
            return;
        if (type == MenuType.PinchFace)
        {
            OnPinchFace();
            return;
        }
        if (type == MenuType.ClothesGift)
        {
            // The page of presents covers the editor, which stays as it is.
            ScreenManager.Instance.CreateMenu<ViewWishSystem>(UIPath.UI_FabriWish)?.ShowWishListPanel();
            return;
        }

        // Looked up before anything is changed, so a type without a page throws while the old page
        // is still whole.
        var page = m_MenuPage[type];
        m_SelectType = type;
        AppearancePanels.Mark(FigureMenu, type);
        // The tabs are matched by name, so each object must be called exactly like its MenuType
        // value; Started parses the same names.
        foreach (var tab in Tabs)
            SetActive(tab.SceneObject, "Select", tab.Name == $"{type}");
        SetText("Title", m_MenuTopicDic[type]);
        SetActive(SceneObject, "Save", type != MenuType.ClothesBook);
        SetActive(SceneObject, "VipBtn", type is not (MenuType.MahjongData or MenuType.ClothesShop or MenuType.ClothesBook));
        // The old page must go first: hiding the shop dresses the figure in its own clothes again,
        // which should not happen after the new page has been shown.
        m_LastPage?.Hide();
        m_LastPage = page;
        page.Show();
    }

    /// <summary>Questions shade the room with its editor, as they do the lobby.</summary>
    protected internal override void SetCovered(bool isCovered) { }

    protected override void Created()
    {
        // The room lies below its editor, whoever has opened that.
        if (ViewFabriMain.Instance == null)
            AssetManage.Instance.LoadSceneObject(UIPath.UI_FabriMain);
        AutoPopWindow = false;
        base.Created();
        EnableCloseMaskRayCast = false;
        Room.Changed += RefreshSave;
        // Close ends the room before the editor, so Instance can be null by now.
        AtEnd(() => ViewFabriMain.Instance?.Changed -= RefreshSave);
        PlayerManager.Listen(this, OnPlayerDataEvent);
        RoleManager.Listen(this, OnRoleDataEvent);
        // This adds the pages for the figure's features, which the mirror shares; the pages that
        // only the editor has follow by hand.
        AppearancePanels.Add(m_MenuPage,
            Transform.Find("ItemPanel/PropertyPanel")!, SceneObject.Find("RightPanel/Tools")!, Transform.Find("LeftPanel/VoiceSubMenu")!);
        m_MenuPage[MenuType.ClothesPress] = new FeaturesMenu(Transform.Find("ItemPanel/FeaturesPanel")!);
        m_MenuPage[MenuType.MahjongData] = new MahJongMenu(Transform.Find("ItemPanel/MahJongPanel")!);
        m_MenuPage[MenuType.ClothesShop] = new ViewFabriShop(Transform.Find("ItemPanel/FabriShopPanel")!);
        m_MenuPage[MenuType.ClothesBook] = new ViewFabriBook(Transform.Find("ItemPanel/FabriBookPanel")!);
    }

    protected override void Started()
    {
        base.Started();
        foreach (var entry in Tabs.Concat(AppearancePanels.Entries(FigureMenu)))
            RegistButtonAction(entry, () => SetInitMenu(Enum.Parse<MenuType>(entry.Name)));
        RegistButtonSound("BackBtn", "Close");
        RegistButtonAction("BackBtn", OnClose);
        RegistButtonAction("Save", Room.Saving.OnSave);
        RegistButtonAction("VipBtn", VipBadge.Offer);
        VipBadge.Show(SceneObject, "VipBtn/SkeletonImage (icon)");
        RefreshSave();
        // Comes last, as it needs the pages from Created and shows the first of them.
        SetInitMenu(MenuType.ClothesPress);
    }

    /// <summary>The mirror comes back to the wardrobe.</summary>
    void OnPinchFace()
    {
        // The old page is hidden and forgotten before the mirror loads. With PinchFace as the
        // selected type, the mirror's later call of SetInitMenu for the wardrobe differs from it
        // and goes through, even if the wardrobe was open before.
        m_LastPage?.Hide();
        (m_LastPage, m_SelectType) = (null, MenuType.PinchFace);
        GetILComponent<ViewFabriFace>(AssetManage.Instance.LoadSceneObject(UIPath.UI_FabriFace))?.EnterDressup(this);
    }

    /// <summary>Without a change there is nothing to save; the button says so when it is pressed.</summary>
    void RefreshSave() => SceneObject.SetOpen("Save", Room.HasChanges);

    void OnClose()
    {
        if (!Room.HasChanges)
        {
            Close();
            return;
        }
        // Something has changed at this point, so if the figure is as saved, it must be the
        // furniture. Swapping a table alone gives the general question; moving one slider gives
        // the one about the lost details of the figure.
        var isFigureSaved = !Room.ChangeModelData && !Room.ChangeVoiceType && !Room.ChangeClothData;
        var warning = isFigureSaved ? "有改動還沒有儲存，是否返回？" : "返回將導致已調整的捏臉細節參數失效，是否返回？";
        PWTool.ShowTips(warning, Alignment.MiddleCenter, canClickBack: false, hideClose: false,
            new BtnInfo { tagStr = "取消", btColorStr = PWTool.Btn_Red }, new BtnInfo { tagStr = "確定", func = Close });
    }

    /// <summary>The list of roles comes anew after a lost line, and with the login whatever was bought meanwhile.</summary>
    void OnRoleDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnGetRolelist)
            m_LastPage?.Refresh();
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        // News of the membership touches only the badge. A page is refreshed after a purchase of
        // clothes, or when an update names at least one of the listed fields; other updates leave
        // it alone.
        if (change is DataEvent.OnBuyVIPSuccess or DataEvent.OnVipInfoResp or DataEvent.OnSpVipInfo)
        {
            VipBadge.Show(SceneObject, "VipBtn/SkeletonImage (icon)");
        }
        else if (change == DataEvent.OnBuyClothSuccess
            || data is PlayerMessage.PlayerDataUpdateResp_1001 update && update.Type.Intersect(listed).Any())
        {
            m_LastPage?.Refresh();
        }
    }
}
