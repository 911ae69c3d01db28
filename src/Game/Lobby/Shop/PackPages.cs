using System.Globalization;

namespace Game.Hall;

/// <summary>The pages of the shop whose goods the server tells: packs, clothes, and red packets for many.</summary>
sealed class PackPages(SceneObject pages)
{
    const int Dear = 505, Day = 86400;

    public void Show(MarketLableType tab)
    {
        if (StoreManager.GetGameGoodsDataNewByType((int)tab) is not { } page)
        {
            StoreManager.GetGoodsInfoReq3007((int)tab);
            return;
        }
        if (pages.Find<UIScrollControl>($"{tab}") is not { } list)
            return;
        TablesMessage.GameGoodsDataNew[] goods = tab == MarketLableType.DressUp ? DressPacks.Offered()
            : [.. StoreManager.OrderGiftsList(page, (int)tab).Where(row => !IsLimitToBuy(row)).OrderBy(IsSoldOut)];
        GoodsPages.Lay(list, goods, (card, row) => Fill(card, row, () => Show(tab)));
    }

    /// <summary>Whether something isn't offered now.</summary>
    public static bool IsLimitToBuy(TablesMessage.GameGoodsDataNew goods) => goods.IsShow == 0
        || TimeOf(goods.StartTime) is { } start && start >= ServerTimeManager.GetServerTime()
        || TimeOf(goods.EndTime) is { } end && end <= ServerTimeManager.GetServerTime();

    public static int CheckLimitTimes(TablesMessage.GameGoodsDataNew goods) => goods.WeeklyMaxNumber >= 1 ? goods.WeeklyMaxNumber : goods.DailyBuyNum >= 1 ? goods.DailyBuyNum : goods.MaxNumber;

    public static bool IsSoldOut(TablesMessage.GameGoodsDataNew goods) => CheckLimitTimes(goods) is >= 1 and var most
        && LocalPlayerData.player?.MsgGoodsBuyLimit.FirstOrDefault(limit => limit.GoodId == goods.Id) is { } limit && limit.BuyNum >= most;

    /// <summary>A time that makes no sense is no bound.</summary>
    static DateTime? TimeOf(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : null;

    static void Fill(SceneObject card, TablesMessage.GameGoodsDataNew goods, Action refresh)
    {
        var isFree = goods.FreeGift == 1;
        var isSoldOut = IsSoldOut(goods);
        var contents = ContentsOf(goods);
        card.Name = goods.PId;
        IL_UIBase.SetImage(card, "", (MarketLableType)goods.PageId switch
        {
            MarketLableType.DressUp => "shop/dress",
            MarketLableType.SendMoney => "shop/packet",
            _ => isFree ? "shop/pack-red" : goods.Id == Dear ? "store_bg_jinse" : "store_bg_zise",
        });
        IL_UIBase.SetImage(card, "Detail/Image", goods.Bg);
        IL_UIBase.SetText(card, "Title", goods.NameF);
        if (card.Find("Buttons/GiftBtn") is { } gift)
        {
            gift.IsActive = !isFree;
            IL_UIBase.SetButtonAction(gift, "", () =>
            {
                Globle.AudioManager.PlaySound("Menu");
                PWTool.ShowSendGift(goods.Id);
            });
        }
        GoodsPages.ShowMark(card, GoodsPages.MarkOf(goods.State));
        IL_UIBase.SetText(card, "Buttons/FuncBtn/Text", string.Create(CultureInfo.InvariantCulture, $"HK${(goods.PageId == (int)MarketLableType.SendMoney ? goods.Rmb : goods.DcRmb) / 100m:0.##}"));
        IL_UIBase.SetImage(card, "Buttons/FuncBtn", isSoldOut ? "btn-disabled" : isFree ? "btn-gold" : "btn-secondary");
        if (card.Find("Buttons/FuncBtn/Free") is { } free)
        {
            free.IsActive = isFree;
            IL_UIBase.SetActive(card, "Buttons/FuncBtn/Text", !isFree);
        }
        IL_UIBase.SetActive(card, "Buttons/FuncBtn/mark", isFree && !isSoldOut);
        if (goods.PageId == (int)MarketLableType.DressUp)
        {
            IL_UIBase.SetText(card, "Explain", goods.Desc);
            IL_UIBase.SetButtonAction(card, "Detail", () => ViewStoreRole.Open(goods.Id));
        }
        if (card.Find("Award") is { } award)
        {
            RewardRow.Show(award.Find("Row")!, contents);
            Turn(false);
            IL_UIBase.SetButtonAction(card, "Detail", () => Turn(true));
            IL_UIBase.SetButtonAction(card, "Award", () => Turn(false));

            void Turn(bool showsContents)
            {
                award.IsActive = showsContents;
                IL_UIBase.SetActive(card, "Detail", !showsContents);
            }
        }
        ShowForOthers(card, goods, contents);
        ShowTime(card, goods, refresh);
        IL_UIBase.SetButtonAction(card, "Buttons/FuncBtn", () =>
        {
            Globle.AudioManager.PlaySound("Menu");
            if (isSoldOut)
                PWTool.ShowMinTips(isFree ? "已領取" : "限購商品，請勿重複購買", canRepeat: true);
            else
                Cashier.Order(goods.Id);
        });
    }

    /// <summary>What lies in a pack: the thing that is bought holds it.</summary>
    public static List<GameItemData?> ContentsOf(TablesMessage.GameGoodsDataNew goods)
    {
        var things = ItemKit.TranslateItemsData(goods.Commodity);
        return things is [{ m_Type: ItemType.DATA_JSON_TYPE_ITEM } pack, ..] && DataManager.Instance.ItemTable.TryGetValue(pack.m_Id, out var row) && row.funScript != ""
            ? ItemKit.TranslateItemsData($"{Newtonsoft.Json.Linq.JObject.Parse(row.funScript)["gift"]}") : things;
    }

    static void ShowForOthers(SceneObject card, TablesMessage.GameGoodsDataNew goods, List<GameItemData?> contents)
    {
        if (card.Find("Own") == null || contents.OfType<GameItemData>().FirstOrDefault() is not { } own || ItemKit.TranslateItemsData(goods.ExItems).FirstOrDefault() is not { } share)
            return;
        IL_UIBase.SetText(card, "Own/Value", $"{own.m_Count}");
        IL_UIBase.SetText(card, "Others/Name", Tool.GetFont("{0}人可領").Replace("{0}", $"{goods.ExItemNum}"));
        IL_UIBase.SetText(card, "Others/Value", $"{Tool.GetFont("每份")} {share.m_Count}");
    }

    static void ShowTime(SceneObject card, TablesMessage.GameGoodsDataNew goods, Action refresh)
    {
        card.GetComponent<Countdown>()?.Destroy();
        var end = TimeOf(goods.EndTime);
        IL_UIBase.SetActive(card, "LimitTime", end != null);
        if (end == null)
            return;
        var left = (long)(end.Value - ServerTimeManager.GetServerTime()).TotalMilliseconds;
        Countdown.Start(card, ServerTimeManager.GetServerUnixTime() + left, seconds => IL_UIBase.SetText(card, "LimitTime/Time",
            $"{Tool.GetFont("剩餘時間：")}{(seconds > Day ? Tool.TimeToString_Day((int)seconds) : Tool.TimeToString((int)seconds))}"), refresh);
    }
}
