/*
 * Shows the player's tree from the record in LifeTreeManager, lets them raise its level, and
 * slides between the tree and the tea counter. Created subscribes to the managers and asks for the
 * tree; answers lead to RefreshUI, which also fills the upgrade panel through ShowUpgrade. Slide
 * only chooses the end, and Place moves yard and counter there frame by frame. ClickUpGrade checks
 * material and money, sends the request, and shows the gains once it is answered.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The old ginkgo in its yard, and beside it the herbal tea counter, to which the view slides.</summary>
/// <remarks><see cref="ViewDrinkShop"/> fills the counter; both share this window.</remarks>
public sealed class ViewLifeTree : PopWindowBase
{
    const string State = "Panel/State", Upgrade = "Panel/UpgradePanel", Window = $"{Upgrade}/Window", Reason = "廣告部";
    const float FadeTime = .2f, TimeOfGains = 1, FadeOfGains = .5f;

    /// <summary>The whole yard, and where the counter's own picture begins in it.</summary>
    const float Width = 1824, Height = 720, Counter = 544;

    /// <summary>In windows that show less of the yard beside the tree, the signs would cover its hint and the counter.</summary>
    const float RoomForSigns = 1240, AboveHint = 56, BelowTitle = 204, OwnHeight = 24;

    /// <summary>Leads to the other end within 400 ms, fast at first.</summary>
    const float Pace = 10;

    /// <summary>
    /// Found in Started; Place uses them unchecked and must not run earlier.
    /// </summary>
    RectTransform view = null!, yard = null!, counter = null!;
    bool isAtCounter;
    /// <summary>
    /// The yard's present offset: 0 at the tree, negative towards the counter.
    /// </summary>
    float slide;
    /// <summary>
    /// The pool as last drawn, 0 before the first record. RefreshUI compares it with the new
    /// amount, and ShowUpgrade draws both trees with it.
    /// </summary>
    long gold;

    static PlayerMessage.MsgLifeTree? Tree => LifeTreeManager.treeData;

    protected override void Created()
    {
        base.Created();
        SceneObject.AddComponent<ViewDrinkShop>();
        SetActive(SceneObject, Upgrade, false);
        LifeTreeManager.Listen(this, (_, _) => RefreshUI());
        DrinkShopManager.Listen(this, (_, _) => RefreshSign());
        PlayerManager.Listen(this, OnPlayerEvent);
        ItemManager.Listen(this, (_, _) => RefreshUI());
        // Asked only after the listeners stand, so that the answer finds them.
        LifeTreeManager.OnGetLifeTreeData();
    }

    protected override void Started()
    {
        base.Started();
        RegistButtonAction("Panel/GoldInfo/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Gold));
        RegistButtonAction("Panel/DiamondInfo/Add", () => ViewStoreSystem.OpenPage((int)MarketLableType.Diamond));
        RegistButtonAction($"{State}/UpGrade", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Window}/Close", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Upgrade}/Mask", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Window}/UpGrade", ClickUpGrade);
        RegistButtonAction($"{State}/VipBtn", VipBadge.Offer);
        RegistRules("Panel/Info", "Panel/Introduce");
        RegistButtonAction("Panel/TeaSign/Go", () => Slide(toCounter: true));
        RegistButtonAction("Panel/TreeSign/Go", () => Slide(toCounter: false));
        view = SceneObject.Find<RectTransform>("Panel")!;
        yard = SceneObject.Find<RectTransform>("Panel/background")!;
        counter = SceneObject.Find<RectTransform>("Panel/Panel2")!;
        Place();
        RefreshUI();
        RefreshSign();
    }

    // ---- The yard

    protected override void EachFrame() => Place();

    /// <summary>The yard keeps its height and shows more of itself in a wide window. The counter's controls lie on their picture.</summary>
    void Place()
    {
        var (width, height) = (view.Rect.Width, view.Rect.Height);
        // The larger factor wins, so the yard covers the window without a gap. A view of 1280 x
        // 720 gives max(1, 0.70) = 1; one of 2000 x 720 gives about 1.10, and the yard is then
        // just as wide as the view.
        var scale = Math.Max(height / Height, width / Width);
        // The offset at which the yard's right edge meets the window's: 1280 - 1824 = -544 at
        // scale 1. Where the whole width fits, it is 0 and nothing slides.
        var end = isAtCounter ? Math.Min(0, width - Width * scale) : 0;
        // The share depends on elapsed time, not on the number of frames: after 0.1 s about 63 %
        // of the way is done, from 0 to roughly -344 of -544. Such a curve never quite arrives,
        // hence the jump over the last unit.
        slide = MathF.Abs(slide - end) < 1 ? end : float.Lerp(slide, end, 1 - MathF.Exp(-Scene.Current.Time.Delta * Pace));
        yard.LocalScale = new(scale);
        yard.AnchoredPosition = new(slide, 0);
        counter.LocalScale = new(scale);
        // Same offset and scale as the yard, so the controls stay on their picture. At -544 and
        // scale 1 they start at the window's left edge.
        counter.AnchoredPosition = new(slide + Counter * scale, 0);
        // At scale 1 a width of 1280 leaves the signs at 24. A width of 960 is narrow: in a view
        // 720 high the tea sign goes to 56 and the tree sign to 720 - 204 = 516. The hint grows
        // with the yard, so only its distance is scaled.
        var isNarrow = width < RoomForSigns * scale;
        Lift("Panel/TeaSign", isNarrow ? AboveHint * scale : OwnHeight);
        Lift("Panel/TreeSign", isNarrow ? height - BelowTitle : OwnHeight);

        void Lift(string sign, float y)
        {
            var rect = SceneObject.Find<RectTransform>(sign)!;
            rect.AnchoredPosition = rect.AnchoredPosition with { Y = y };
        }
    }

    /// <summary>
    /// Controls change over at once, while the picture follows in the next frames through Place.
    /// </summary>
    void Slide(bool toCounter)
    {
        isAtCounter = toCounter;
        foreach (var part in (string[])["State", "TeaSign", "Info", "background/Hint"])
            SetActive(SceneObject, $"Panel/{part}", !toCounter);
        SetActive(SceneObject, "Panel/Panel2", toCounter);
        SetActive(SceneObject, "Panel/TreeSign", toCounter);
        SetText("Panel/Title", toCounter ? "涼茶檔" : "生命樹");
    }

    void OnPlayerEvent(DataEvent change, object? data)
    {
        // The refresh below still draws the old record; the answer to this request brings another
        // one.
        if (change == DataEvent.OnBuyVIPSuccess)
            LifeTreeManager.OnGetLifeTreeData();
        RefreshUI();
    }

    void RefreshUI()
    {
        // Stands before the return because the badge needs no tree record.
        Tool.SetGray(SceneObject.Find($"{State}/VipBtn")!, !PlayerManager.IsVipMember);
        if (Tree is not { } tree || LifeTreeManager.Row is not { } row)
            return;
        var isTop = LifeTreeManager.NextRow == null;
        var pool = $"<color=#46fa4e>{Tool.NumberToUint(tree.MoneyIncome)}</color><size=22><color=#ffde00> / {Tool.NumberToUint(row.moneyIncome)}</color></size>";
        var rate = $"<color=#46fa4e>{Tool.NumberToUint(row.recoverMoneyIncome)}</color><size=17><color=#ffde00> /min</color></size>";

        SceneObject.Find<TreePicture>("Panel/background/Yard")!.Show(row.level, tree.MoneyIncome, row.moneyIncome);
        // Leaves fall only when a known, positive amount has grown: 500 to 600 plays it, while the
        // first record, a drop to 0 and the rise from 0 don't.
        if (tree.MoneyIncome > gold && gold > 0)
            SceneObject.Find<Animator>("Panel/background/Leaf")?.Play("Fall");
        // Must follow the comparison above and precede ShowUpgrade, which reads it.
        gold = tree.MoneyIncome;

        SetText($"{State}/MoneyPool/Value", pool);
        // The cast keeps the fraction, 300 of 1200 giving 0.25, and the lower bound of 1 avoids
        // dividing by zero.
        SceneObject.Find<Slider>($"{State}/MoneyPool/Bar")!.Value = (float)tree.MoneyIncome / Math.Max(1, row.moneyIncome);
        SetText($"{State}/UpRate/Value", rate);
        SetText($"{State}/Level/Icon/Value", $"{row.level}");
        SetText("Panel/TreeSign/Level", $"Lv.{row.level}");
        SetText("Panel/TreeSign/Pool", pool);
        SetText("Panel/TreeSign/Rate", rate);

        SceneObject.SetOpen($"{State}/UpGrade", !isTop);
        SetText($"{State}/UpGrade/Text", isTop ? "已滿級" : "升級");
        ShowUpgrade(row, LifeTreeManager.NextRow);
    }

    /// <summary>What the tea counter says of itself from afar.</summary>
    void RefreshSign()
    {
        // Until both the row and the record are there, the sign keeps its former text.
        if (DrinkShopManager.Row is not { } row || DrinkShopManager.goldShopResp_7018 is not { } jar)
            return;
        SetText("Panel/TeaSign/Pool",
            $"<color=#46fa4e>{Tool.NumberToUint(jar.GoldNum)}</color><color=#ffde00> / {Tool.NumberToUint(row.shopGoldMax)}</color>");
        SetText("Panel/TeaSign/Rate", $"<color=#46fa4e>{Tool.NumberToUint(row.income)}</color><color=#ffde00> /min</color>");
    }

    // ---- One more lantern

    static GameItemData? NeedItem(LifeTreeData row) =>
        Reward.First(row.items) is { Num: > 0 } thing ? Tool.GetAwardData(ItemType.DATA_JSON_TYPE_ITEM, thing.Id, thing.Num, 0, 0) : null;

    void ShowUpgrade(LifeTreeData now, LifeTreeData? next)
    {
        SetActive(SceneObject, $"{Window}/UpGrade", next != null);
        // At the top level only the button is hidden; the remaining fields keep what they last
        // showed.
        if (next == null)
            return;
        foreach (var (side, row) in new[] { ("Level", now), ("NextLevel", next) })
        {
            // Both trees get the present gold, so a larger pool looks emptier: 900 of 1200 draws
            // the third heap of leaves, 900 of 3000 the first.
            SceneObject.Find<TreePicture>($"{Window}/{side}/View/Yard")!.Show(row.level, gold, row.moneyIncome);
            SetText($"{Window}/{side}/Value", $"{row.level}");
            SetText($"{Window}/{side}/MaxMoney", $"{row.moneyIncome}");
            SetText($"{Window}/{side}/UpRate", $"{Tool.NumberToUint(row.recoverMoneyIncome)} /min");
        }

        var cell = SceneObject.Find($"{Window}/ItemRoot")!;
        // The price of a step stands in the row of the level it leads to. NeedItem looks only at
        // the first entry there and gives null when its number isn't above 0.
        cell.IsActive = NeedItem(next) != null;
        if (NeedItem(next) is { } thing)
        {
            var held = ItemManager.GetItemNumber(thing.m_Id);
            ItemKit.SetItemPropData(cell.Find("Item")!, thing);
            // Hidden after the cell is filled, since "Count" already shows held and needed
            // together.
            cell.SetActive("Item/num", false);
            cell.SetText("Name", thing.m_Name);
            cell.SetText("Count",
                held < thing.m_Count ? $"<color=red>{held}</color>/{thing.m_Count}" : $"<color=green>{held}</color>/{thing.m_Count}");
            cell.SetButtonAction("Item", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
        }

        SetText($"{Window}/UseMoney/Value", LocalPlayerData.money < next.money ? $"<color=red>{next.money}</color>" : $"{next.money}");
        DrawButtons.ShowPrice(SceneObject.Find($"{Window}/UpGrade")!, Purse.InGold(next.money));
    }

    void OnClickOpenCloseUpgradePanel()
    {
        var panel = SceneObject.Find(Upgrade)!;
        if (Tree == null)
            return;
        // Only opening is refused at the top level; a panel that is already open can still be
        // closed.
        if (!panel.IsActive && LifeTreeManager.NextRow == null)
        {
            SayFull();
            return;
        }
        panel.IsActive = !panel.IsActive;
        if (panel.IsActive)
            SetCanvasAlpha(panel, "", isShow: true, FadeTime);
    }

    static void SayFull() => PWTool.ShowMinTips(
        TextLanguage.Choose($"当前等级已达到最大值{LifeTreeManager.TopLevel}级。", $"當前等級已達到最大值{LifeTreeManager.TopLevel}級。"),
        canRepeat: false);

    void ClickUpGrade()
    {
        if (LifeTreeManager.Row is not { } row || LifeTreeManager.NextRow is not { } next)
        {
            SayFull();
            return;
        }

        // Material is tested before money, so whoever lacks both hears only of the material.
        var thing = NeedItem(next);
        if (thing != null && ItemManager.GetItemNumber(thing.m_Id) < thing.m_Count)
        {
            PWTool.ShowMinTips("所需材料不足", canRepeat: true);
        }
        else if (!Purse.CanPay(next.money))
        {
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        }
        else
        {
            // Decided before sending, as the request itself says whether jewels may make up for
            // missing gold.
            var useJewel = Purse.TakesJewelsFor(next.money);
            // The callback uses row and next as they were at the press. By the time it runs, the
            // manager may hold the new level, and reading them anew would give the wrong gains.
            LifeTreeManager.OnUpgradeLifeTreeData(useJewel, SceneObject.Find<Button>($"{Window}/UpGrade")).Ended += end =>
            {
                // Other endings bring no gain to show, and the window may have been closed while
                // the request was under way.
                if (end != PendingEnd.Answer || !this.IsAlive())
                    return;
                ShowGain("MaxMoney", next.moneyIncome - row.moneyIncome);
                ShowGain("UpRate", next.recoverMoneyIncome - row.recoverMoneyIncome);
                SDKMessager.ResourcesChange(isRec: false, isRefreshData: false, Reason, [thing]);
                // The step just taken led to the last level, so the panel has no next one to
                // offer.
                if (next.level >= LifeTreeManager.TopLevel)
                    SetActive(SceneObject, Upgrade, false);
            };
        }
    }

    /// <summary>Says for a moment by how much the level has raised something; most levels only enlarge the pool.</summary>
    void ShowGain(string value, long gain)
    {
        if (gain == 0 || SceneObject.Find<Text>($"{Window}/Level/{value}/UpCount") is not { } label)
            return;
        label.Content = $"(+{gain})";
        // The previous fade has left the label at 0, so without this a second gain would stay
        // invisible.
        label.Color = label.Color.WithAlpha(1);
        label.FadeTo(0, FadeOfGains).After(TimeOfGains);
    }
}
