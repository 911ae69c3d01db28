/*
 * Draws the tea counter from what DrinkShopManager last heard, and sends the player's presses
 * through it. Created subscribes and asks for the jar and the level; their events lead to
 * RefreshUI, which draws nothing until both answers and a table row are there. EachFrame asks for
 * the jar again after a pause, as its gold is known only from the server. What is collected comes
 * back through the Collected event, while an upgrade is first checked here and then sent.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The herbal tea counter beside the old ginkgo: its jar fills with gold by itself, and the player empties it.</summary>
public sealed class ViewDrinkShop : IL_UIBase
{
    const string Counter = "Panel/Panel2", State = $"{Counter}/State", Upgrade = "Panel/UpgradePanel2", Reason = "榮譽飲料店";
    const float Pause = 60, FadeTime = .2f;

    /// <summary>
    /// The costs of the next upgrade, the item first and then the gold; ShowUpgrade builds it anew
    /// at each redraw.
    /// </summary>
    readonly List<GameItemData> resAwardList = [];
    bool isRecGold, isRecLevel;
    float continueTime;

    static PlayerMessage.MsgPlayer Player => LocalPlayerData.player!;

    /// <summary>The first picture waits for both answers.</summary>
    bool IsKnown => isRecGold && isRecLevel && DrinkShopManager.Row != null;

    /// <summary>
    /// Capped at the size of the jar: 1200 gold in a jar of 1000 counts as 1000, and no answer yet
    /// as 0. It needs a Row, so callers check IsKnown first.
    /// </summary>
    static int goldNum => Math.Min(DrinkShopManager.goldShopResp_7018?.GoldNum ?? 0, DrinkShopManager.Row!.shopGoldMax);

    static int Honour => HonourRoads.Sum;

    protected override void Created()
    {
        base.Created();
        SetActive(SceneObject, Upgrade, false);
        DrinkShopManager.Listen(this, OnGoldShopDataEvent);
        DrinkShopManager.Collected += ShowCollected;
        // The event is static: without this it would hold on to the window and call it after its
        // end.
        AtEnd(() => DrinkShopManager.Collected -= ShowCollected);
        PlayerManager.Listen(this, (change, _) =>
        {
            // Buying VIP asks for jar and level afresh; the redraw below still shows the old
            // answers until the new ones come.
            if (change == DataEvent.OnBuyVIPSuccess)
                DrinkShopManager.GetGoldShopData();
            RefreshUI();
        });
        // The upgrade window compares costs with what the player holds, so a change of items
        // redraws it too.
        ItemManager.Listen(this, (_, _) => RefreshUI());
        DrinkShopManager.GetGoldShopData();
    }

    protected override void Started()
    {
        RegistButtonSound("Mask", "Close");
        RegistButtonAction($"{Counter}/GetBtn", OnGetClick);
        RegistButtonAction($"{State}/UpGrade", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Upgrade}/Window/Close", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Upgrade}/Mask", OnClickOpenCloseUpgradePanel);
        RegistButtonAction($"{Upgrade}/Window/UpGrade", ClickUpGrade);
        RegistButtonAction($"{State}/VipBtn", VipBadge.Offer);
        RegistRules($"{State}/HelpBtn", "Panel/Introduce2");
    }

    protected override void EachFrame()
    {
        // The clock stands still before the first answer and while one is awaited, so the pause
        // runs from an answer to the next request.
        if (DrinkShopManager.goldShopResp_7018 == null || DrinkShopManager.isGetData)
            return;
        continueTime += Scene.Current.Time.Delta;
        if (continueTime < Pause)
            return;
        continueTime = 0;
        DrinkShopManager.OnGoldShopReq_7018();
    }

    void OnGoldShopDataEvent(DataEvent change, object? answer)
    {
        // Once set, a flag stays set: later events of the other kind must not make the picture
        // unknown again.
        isRecGold |= change == DataEvent.OnGoldShop;
        isRecLevel |= change == DataEvent.OnGoldShopInfo;
        RefreshUI();
    }

    // ---- The jar

    void OnGetClick()
    {
        if (IsKnown)
            DrinkShopManager.Collect(SceneObject.Find<Button>($"{Counter}/GetBtn"));
    }

    void ShowCollected(int gold)
    {
        // Collecting has just asked for the jar, so the pause starts over. An empty jar arrives
        // here as 0 and gets only a tip.
        continueTime = 0;
        if (gold < 1)
        {
            PWTool.ShowMinTips("當前暫無金幣可領取", canRepeat: true);
            return;
        }
        GameItemData?[] reward = [Tool.GetAwardData(ItemType.DATA_JSON_TYPE_MONEY, -1, gold, 0, 0)];
        PWTool.ShowAwards(reward);
        SDKMessager.ResourcesChange(isRec: true, isRefreshData: false, Reason, reward);
    }

    void RefreshUI()
    {
        if (!IsKnown)
            return;
        var row = DrinkShopManager.Row!;
        var next = DrinkShopManager.NextRow;
        SetPlainText($"{State}/Level/Value", $"{row.level}");
        SetText($"{State}/MoneyPool/Value",
            $"<color=#00ff42>{Tool.NumberToUint(goldNum)}</color><color=#ffde00> / {Tool.NumberToUint(row.shopGoldMax)}</color>");
        SetText($"{State}/UpRate/Value",
            $"<color=#00ff42>{Tool.NumberToUint(row.income)}</color><size=17><color=#ffde00> /min</color></size>");
        SceneObject.Find<TeaJar>($"{Counter}/Jar")!.Fill(ShareOf(row));
        SceneObject.SetOpen($"{Counter}/GetBtn", goldNum >= 1);
        Tool.SetGray(SceneObject.Find($"{State}/VipBtn")!, !PlayerManager.IsVipMember);
        SceneObject.SetOpen($"{State}/UpGrade", next != null);
        SetText($"{State}/UpGrade/Text", next == null ? "已滿級" : "升級");
        // ShowUpgrade needs a next level. At the top the window is shut instead, also when the
        // last upgrade was made from it.
        if (next != null)
            ShowUpgrade(row, next);
        else
            SetActive(SceneObject, Upgrade, false);
    }

    /// <summary>How full the jar of a level would be.</summary>
    static float ShareOf(GoldShopData level) => goldNum / (float)Math.Max(1, level.shopGoldMax);

    // ---- A larger jar

    void ShowUpgrade(GoldShopData now, GoldShopData next)
    {
        var window = SceneObject.Find($"{Upgrade}/Window")!;
        foreach (var (side, row) in new[] { ("Level", now), ("NextLevel", next) })
        {
            window.SetPlainText($"{side}/Value", $"{row.level}");
            window.SetPlainText($"{side}/MaxMoney", $"{row.shopGoldMax}");
            window.SetPlainText($"{side}/UpRate", $"{Tool.NumberToUint(row.income)}/min");
        }
        // The same gold fills less of the larger jar.
        window.Find<TeaJar>("Level/Jar")!.Fill(ShareOf(now));
        // With 500 gold, a jar of 1000 stands at .5 and one of 2000 at .25.
        window.Find<TeaJar>("NextLevel/Jar")!.Fill(ShareOf(next));

        // Null when this level needs no item; then its cell and name are hidden, and only the gold
        // goes into the list.
        var thing = NeedItem(now);
        resAwardList.Clear();
        foreach (var part in (string[])["Cell", "Item"])
            window.SetActive($"Expend/{part}", thing != null);
        if (thing != null)
        {
            ItemKit.SetItemPropData(window.Find("Expend/Cell")!, thing);
            // The text beside the cell gives the number needed and held, so the cell's own number
            // is hidden.
            window.SetActive("Expend/Cell/num", false);
            window.SetText("Expend/Item/Name", thing.m_Name);
            window.SetButtonAction("Expend/Cell", () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
            window.SetText("Expend/Item/Num", Compare(thing.m_Count, ItemManager.GetItemNumber(thing.m_Id)));
            resAwardList.Add(thing);
        }

        // The price of a step stands in the row of the level it starts from: item, gold and honour
        // come from now, not from next.
        window.SetText("Expend/Gold/Num", Compare(now.money, Player.Money));
        window.SetText("Expend/Honor/Num", Compare(now.honor, Honour));
        DrawButtons.ShowPrice(window.Find("UpGrade")!, Purse.InGold(now.money));
        if (Tool.GetAwardData(ItemType.DATA_JSON_TYPE_MONEY, -1, now.money, 0, 0) is { } gold)
        {
            window.SetButtonAction("Expend/Coin", () => ViewItemData.ShowPropDetail(gold, isShowUse: false));
            resAwardList.Add(gold);
        }

        // Only the held part is coloured: 100 needed and 40 held gives "100" and a red "/40".
        // Holding just enough is green.
        static string Compare(long needed, long held) =>
            $"{needed}<color={(held < needed ? "red" : "green")}>/{Tool.NumberToUint(held)}</color>";
    }

    /// <summary>
    /// Only the first entry of the row's items counts; a number below 1 there means that no item is
    /// needed.
    /// </summary>
    static GameItemData? NeedItem(GoldShopData row) =>
        Reward.First(row.items) is { Num: > 0 } thing ? Tool.GetAwardData(ItemType.DATA_JSON_TYPE_ITEM, thing.Id, thing.Num, 0, 0) : null;

    void OnClickOpenCloseUpgradePanel()
    {
        if (!IsKnown)
            return;
        var panel = SceneObject.Find(Upgrade)!;
        // Three buttons share this switch. The top level is checked only on opening, so a window
        // that is open can still be closed.
        if (!panel.IsActive && DrinkShopManager.Row!.level >= DrinkShopManager.TopLevel)
        {
            PWTool.ShowMinTips(
                TextLanguage.Choose($"当前等级已达到最大值{DrinkShopManager.TopLevel}级。", $"當前等級已達到最大值{DrinkShopManager.TopLevel}級。"),
                canRepeat: true);
            return;
        }
        panel.IsActive = !panel.IsActive;
        if (panel.IsActive)
            SetCanvasAlpha(panel, "", isShow: true, FadeTime);
    }

    void ClickUpGrade()
    {
        // The window opens only once IsKnown holds, so Row is there. Item, gold and honour are
        // checked in this order, and the first that is short gives the tip.
        var row = DrinkShopManager.Row!;
        if (NeedItem(row) is { } thing && ItemManager.GetItemNumber(thing.m_Id) < thing.m_Count)
        {
            PWTool.ShowMinTips("所需材料不足", canRepeat: true);
        }
        else if (!Purse.CanPay(row.money))
        {
            PWTool.ShowMinTips("金幣不足", canRepeat: true);
        }
        else if (Honour < row.honor)
        {
            PWTool.ShowMinTips("榮譽值不足", canRepeat: true);
        }
        else
        {
            // CanPay may have counted jewels for missing gold, so the request has to say whether
            // they may be taken.
            DrinkShopManager.OnGoldShopInfoReq_7019(
                TeaRequest.Act, useJwel: Purse.TakesJewelsFor(row.money),
                SceneObject.Find<Button>($"{Upgrade}/Window/UpGrade")).Ended += end =>
            {
                // The answer can come after the window has gone; then, as after an end without an
                // answer, nothing is reported.
                if (end == PendingEnd.Answer && this.IsAlive())
                    SDKMessager.ResourcesChange(isRec: false, isRefreshData: false, Reason, resAwardList.ToArray());
            };
        }
    }
}
