namespace Game.Hall;

/// <summary>The shop: a page for each tab, turned by the tabs or by a sideways drag.</summary>
public sealed class ViewStoreSystem : PopWindowBase
{
    const float FirstOpening = 1;

    /// <summary>In the order of their tabs.</summary>
    MarketLableType[] tabs = [];
    PageRing ring = null!;
    GoodsPages pages = null!;
    PackPages packs = null!;

    Tabs Labels => SceneObject.Find<Tabs>("Panel/Label")!;

    MarketLableType m_CurLable => Enum.TryParse<MarketLableType>(Labels.Chosen, out var chosen) ? chosen : MarketLableType.None;

    static MarketLableType[] ServerPages => [MarketLableType.Gifts, MarketLableType.DressUp, MarketLableType.SendMoney];

    /// <summary>Opens the shop at a tab. The first time its pictures take a moment.</summary>
    public static void OpenPage(int type)
    {
        // The shop's own purse leads here too, and lies where that of the window before lay.
        if (HitSceenEffect.FindWindow() is ViewStoreSystem open)
        {
            open.LableClick(type);
            return;
        }
        if (ScreenManager.Instance.CreateMenu<ViewStoreSystem>(UIPath.UI_StoreSystem) is not { } shop)
            return;
        shop.LableClick(type);
        if (!StoreManager.IsFirstOpen)
            return;
        StoreManager.IsFirstOpen = false;
        SetActive(shop.SceneObject, "Panel/Wait", true);
        SetActive(shop.SceneObject, "Panel/Pages", false);
        shop.After(FirstOpening, () =>
        {
            SetActive(shop.SceneObject, "Panel/Wait", false);
            SetActive(shop.SceneObject, "Panel/Pages", true);
        });
    }

    public void LableClick(int lable) => Labels.Choose($"{(MarketLableType)lable}");

    protected override void Created()
    {
        base.Created();
        pages = new(SceneObject.Find("Panel/Pages")!);
        packs = new(SceneObject.Find("Panel/Pages")!);
        tabs = [.. Labels.Transform.Children.ToArray().Select(tab => Enum.Parse<MarketLableType>(tab.Name))];

        ring = SceneObject.Find<PageRing>("Panel/Pages")!;
        ring.PageAt = steps =>
        {
            var tab = TabAt(steps);
            SetActive(SceneObject, $"Panel/Pages/{tab}", true);
            if (steps != 0)
                ShowPage(tab);
            return SceneObject.Find<RectTransform>($"Panel/Pages/{tab}")!;
        };
        ring.Turned = steps => LableClick((int)TabAt(steps));

        PlayerManager.Listen(this, OnPlayerDataEvent);
        StoreManager.Listen(this, OnDataEvent);
        Cashier.Listen(this, OnFirstPurchases);
        Receive<ShopMessage.BuyShopCommodityResp_3003>(_ => PWTool.ShowMinTips("購買成功", canRepeat: true));
        RefreshMarks();
        Cashier.Refresh();
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/First", () => ScreenManager.Instance.CreateMenu(UIPath.UI_FirstReCharge));
        RegistButtonAction("Panel/Auction", () => ScreenManager.Instance.CreateMenu(UIPath.UI_Auction));
        Labels.Open(_ => Turn());
    }

    /// <summary>The tab so many steps below the present one; behind the last comes the first.</summary>
    MarketLableType TabAt(int steps) => tabs[(Array.IndexOf(tabs, m_CurLable) + steps + tabs.Length) % tabs.Length];

    void Turn()
    {
        // A page that is half turned lies beside its place.
        ring.Rest();
        foreach (var tab in tabs)
            SetActive(SceneObject, $"Panel/Pages/{tab}", tab == m_CurLable);
        ShowPage(m_CurLable);
    }

    void ShowPage(MarketLableType tab)
    {
        if (ServerPages.Contains(tab))
            packs.Show(tab);
        else
            pages.Show(tab);
    }

    void OnPlayerDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnPlayerDataUp && ServerPages.Contains(m_CurLable))
            ShowPage(m_CurLable);
        RefreshMarks();
    }

    void OnDataEvent(DataEvent change, object? data)
    {
        if (change == DataEvent.OnGetLimitedDiscountGift && data is ShopMessage.GetGoodsInfoResp_3007 page
            && SceneObject.Find($"Panel/Pages/{(MarketLableType)page.Type}") is { IsActive: true })
        {
            ShowPage((MarketLableType)page.Type);
        }
        RefreshMarks();
    }

    /// <summary>A first purchase changes what the diamonds bring.</summary>
    void OnFirstPurchases(DataEvent change, object? data)
    {
        // It has just come, and not as an answer: whoever has turned on meanwhile sees the diamonds again.
        if (data == null)
            LableClick((int)MarketLableType.Diamond);
        if (m_CurLable == MarketLableType.Diamond)
            ShowPage(m_CurLable);
        RefreshMarks();
    }

    void RefreshMarks()
    {
        SetActive(SceneObject, "Panel/First", Cashier.FirstPurchases is { Receive: false });
    }
}
