/*
 * Runs the store page with its two tabs: goods bought with points, and gift boxes with the free
 * daily gift above them. Open shows the chosen tab, and ShowGoods or ShowPacks builds its cards
 * from the tables and from the purchase counts in the player's record. Buying, ordering and
 * claiming just send; the window calls Open again when the player's record changes or the free
 * gift is answered, and that brings the counts and buttons up to date.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The store of an association: things for points, gift boxes with something for everybody, and one free gift a day.</summary>
sealed class AssociationStore
{
    const string Integral = "Integral", GiftBag = "GiftBag";

    readonly SceneObject page;

    public AssociationStore(ViewAssociationDetail window)
    {
        page = window.Page("Store");
        page.OnPress("Pages/GiftBag/Free/FuncBtn", TakeFreeGift);
    }

    Tabs Lables => page.Find<Tabs>("Lables")!;

    /// <summary>Shows the gift boxes the next time.</summary>
    public void Begin() => Lables.Choose(GiftBag);

    /// <summary>
    /// Also serves as the redraw: the window calls it on every refresh while the store is shown.
    /// </summary>
    public void Open() => Lables.Open(tab =>
    {
        page.SetActive("CountDown", tab == Integral);
        if (tab == Integral)
            ShowGoods();
        else
            ShowPacks();
    });

    // ---- For points

    void ShowGoods()
    {
        // Daily limits are counted up to the server's midnight, so the clock runs towards that and
        // not the device's own.
        Countdown.Start(page.Find("CountDown")!, ServerTimeManager.Midnight,
            left => page.SetPlainText("CountDown/Time", TimeSpan.FromSeconds(left).ToString(@"hh\:mm\:ss")));
        // OrderList gives null for an empty shop; the empty list then clears the page.
        var goods = GoodsOrder.OrderList(DataManager.Instance.ShopTable, AssociationShop.ShopId) ?? [];
        page.Find<UIScrollControl>($"Pages/{Integral}")!.Open(goods.Count, (index, card) => Fill(goods[index], card), isInit: false);
    }

    void Fill(ShopCommodityData goods, SceneObject card)
    {
        // What may still be bought today; no entry in the record counts as 0 bought. With a limit
        // of 5 and 2 bought, 3 are left.
        var left = goods.dailyBuyNum
            - (LocalPlayerData.player!.MsgShopBuyLimit.FirstOrDefault(count => count.GoodId == goods.id)?.BuyNum ?? 0);
        // A dailyBuyNum of 0 means no limit. Then left is 0 or less, as with 2 bought and -2 left,
        // so the limit has to be tested first.
        var isSoldOut = goods.dailyBuyNum > 0 && left <= 0;
        card.Name = $"{goods.id}";
        card.SetImage("Niche/Icon", goods.icon);
        card.SetText("Name", goods.name);
        card.SetActive("Count", goods.dailyBuyNum > 0);
        card.SetText("Count", isSoldOut ? $"<color=red>0</color>/{goods.dailyBuyNum}" : $"{left}/{goods.dailyBuyNum}");
        card.Find<Price>("FuncBtn/Price")!.Show(goods.buyType, goods.buyNumber);
        card.SetOpen("FuncBtn", !isSoldOut);
        card.OnPress("FuncBtn", Buy);
        // The detail window gets the same Buy as the card's button, so both go through the same
        // checks. Its quality is that of the first item contained, or 1 if there is none.
        card.OnPress("", () => ViewStoreItemData.CreateDetail(
            goods.name, goods.icon, goods.explain,
            ItemKit.TranslateItemsData(goods.commodity).FirstOrDefault()?.m_Quality ?? 1,
            Buy, (price, money) =>
            {
                money?.SceneObject.IsActive = false;
                price?.SceneObject.IsActive = true;
                price?.Show(goods.buyType, goods.buyNumber);
            }));

        void Buy()
        {
            // This is the state from when the card was drawn; it changes when the window draws the
            // store again.
            if (isSoldOut)
            {
                PWTool.ShowMinTips("這個道具已售罄", canRepeat: true);
            }
            else if (Purse.MissingInWords(Reward.ReadAll(goods.buyWay)) is { } missing)
            {
                PWTool.ShowTips(missing);
            }
            else
            {
                var request = new ShopMessage.BuyShopCommodityReq_3003 { ShopCommodityId = goods.id };
                // Success just shows a notice. The count on the card follows when the changed
                // player record makes the window refresh.
                Pending.Send<ShopMessage.BuyShopCommodityResp_3003>(request, card.Find<Button>("FuncBtn")).Ended += end =>
                {
                    if (end == PendingEnd.Answer)
                        PWTool.ShowMinTips("購買成功", canRepeat: true);
                };
            }
        }
    }

    // ---- Gift boxes

    void ShowPacks()
    {
        var gift = ItemKit.TranslateItemsData(DataManager.Instance.AssociationSetting.freeDailyGift);
        // Without a free gift in the settings the whole block is hidden.
        page.SetActive("Pages/GiftBag/Free", gift.Count > 0);
        RewardRow.Show(page.Find("Pages/GiftBag/Free/Award")!, gift);
        page.SetOpen("Pages/GiftBag/Free/FuncBtn", OwnAssociation.HasFreeGift);
        page.SetText("Pages/GiftBag/Free/FuncBtn/Text", OwnAssociation.HasFreeGift ? "領取" : "已領取");
        // A pack whose MaxNumber is used up vanishes, while one that reached its daily or weekly
        // limit stays, since it can be bought again later.
        var packs = (GoodsOrder.OrderList_Goods(DataManager.Instance.GoodsTable, AssociationShop.PageId) ?? [])
            .Where(row => row.isShow == 1 && !(row.MaxNumber > 0 && BoughtOf(row) >= row.MaxNumber));
        // False sorts before true, so sold out packs go last; the sort is stable and keeps the
        // shelf order within both groups.
        Rows.Fill(page.Find("Pages/GiftBag/Packs")!, packs.OrderBy(IsSoldOut), Fill);
    }

    /// <summary>
    /// Needs a loaded player record; a pack that the record doesn't list counts as 0 bought.
    /// </summary>
    static int BoughtOf(GoodsData pack) =>
        LocalPlayerData.player!.MsgGoodsBuyLimit.FirstOrDefault(count => count.GoodId == pack.id)?.BuyNum ?? 0;

    /// <summary>
    /// The daily limit goes before the weekly one, and with neither a pack doesn't sell out. With
    /// daily 0, weekly 3 and 3 bought it is sold out; with daily 5, weekly 3 and 3 bought it is
    /// not.
    /// </summary>
    static bool IsSoldOut(GoodsData pack) =>
        (pack.dailyBuyNum > 0 ? pack.dailyBuyNum : pack.weeklyMaxNumber) is > 0 and var most && BoughtOf(pack) >= most;

    static void Fill(GoodsData pack, SceneObject card)
    {
        card.Name = pack.pId;
        card.SetImage("Niche/Icon", pack.icon);
        card.SetText("Name", pack.name);
        card.SetActive("Limit", pack.dailyBuyNum > 0 || pack.weeklyMaxNumber > 0);
        card.SetText("Limit/Text", pack.dailyBuyNum > 0 ? "每日" : "每週");
        RewardRow.Show(card.Find("Own")!, PackPages.ContentsOf(pack.commodity));
        RewardRow.Show(card.Find("ForAll")!, ItemKit.TranslateItemsData(pack.chatSendCommodity));
        card.SetText("FuncBtn/Text", Price.ToPay(pack.dcRmb));
        card.SetOpen("FuncBtn", !IsSoldOut(pack));
        card.OnPress("FuncBtn", () =>
        {
            // Asked anew at the press, so a purchase recorded since the card was drawn already
            // counts.
            if (IsSoldOut(pack))
                PWTool.ShowMinTips("該禮包已售罄", canRepeat: true);
            else
                Cashier.Order(pack.id);
        });
    }

    void TakeFreeGift()
    {
        // The button still answers when it is drawn closed, so the day's gift is checked here too.
        if (!OwnAssociation.HasFreeGift)
        {
            PWTool.ShowMinTips("已領取", canRepeat: true);
            return;
        }
        var claim = Pending.Send<AssociationMessage.AssociationReceiveFreeGiftResp_6017>(
            new AssociationMessage.AssociationReceiveFreeGiftReq_6017(), page.Find<Button>("Pages/GiftBag/Free/FuncBtn"));
        // The redraw isn't done here: the window refreshes the store on this response.
        claim.HoweverLate().Ended += end =>
        {
            if (end != PendingEnd.Answer)
                return;
            var gift = ItemKit.TranslateItemsData(DataManager.Instance.AssociationSetting.freeDailyGift);
            PWTool.ShowAwards(gift);
            SDKMessager.ResourcesChange(isRec: true, isRefreshData: false, "公會", gift);
        };
    }
}
