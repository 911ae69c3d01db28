/*
 * Fills the shop tabs whose goods the server tells, from the list in StoreManager. Show asks the
 * server if that list is missing; otherwise it leaves out what isn't offered, moves what is sold
 * out to the end on most tabs, and lets GoodsPages.Lay call Fill for the cards. Fill hands the
 * parts of a card to small methods that skip what its layout lacks, so one code serves several
 * kinds of card. Purchases go to Cashier, and the countdown of a card gets Show as its refresh.
 * The static tests and ContentsOf also serve DressPacks, which picks and sorts the clothes itself.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>The pages of the shop whose goods the server tells: packs, clothes, and red packets for many.</summary>
sealed class PackPages(SceneObject pages)
{
    /// <summary>The packs on a golden ground, our own and those of other houses.</summary>
    static readonly int[] dear = [GoodsData.ChangingPack, 80, 102, 121];

    public void Show(MarketLableType tab)
    {
        if (StoreManager.GetGameGoodsDataNewByType((int)tab) is not { } page)
        {
            // Only the request goes out here. The list on the screen stays as it is until Show is
            // called again with the page present.
            StoreManager.GetGoodsInfoReq3007((int)tab);
            return;
        }
        if (pages.Find<UIScrollControl>($"{tab}") is not { } list)
            return;
        // False sorts before true and the sort is stable, so packs that are sold out go last and
        // the others keep the order of OrderGiftsList. For SendMoney the key is false for all
        // rows, which leaves that order untouched.
        TablesMessage.GameGoodsDataNew[] goods = tab == MarketLableType.DressUp
            ? DressPacks.Offered()
            : [.. StoreManager.OrderGiftsList(page, (int)tab)
                .Where(row => !IsLimitToBuy(row))
                .OrderBy(row => tab != MarketLableType.SendMoney && IsSoldOut(row))];
        // The refresh reads the page and filters it anew, so a pack whose end has come drops out.
        GoodsPages.Lay(list, goods, (card, row) => Fill(card, tab, row, () => Show(tab)));
    }

    /// <summary>Whether something isn't offered now.</summary>
    public static bool IsLimitToBuy(TablesMessage.GameGoodsDataNew goods) => goods.IsShow == 0
        || TimeOf(goods.StartTime) is { } start && start >= ServerTimeManager.GetServerTime()
        || TimeOf(goods.EndTime) is { } end && end <= ServerTimeManager.GetServerTime();

    /// <summary>
    /// The first limit of at least 1 counts, weekly before daily before total: 0, 2 and 10 give 2.
    /// A result below 1 means no limit to IsSoldOut, except for free goods, which then count as
    /// limited to one.
    /// </summary>
    public static int CheckLimitTimes(TablesMessage.GameGoodsDataNew goods) => goods.WeeklyMaxNumber >= 1 ? goods.WeeklyMaxNumber
        : goods.DailyBuyNum >= 1 ? goods.DailyBuyNum
        : goods.MaxNumber;

    /// <summary>Whether the player has had as many as there are; of something free one, unless it says more.</summary>
    public static bool IsSoldOut(TablesMessage.GameGoodsDataNew goods) =>
        Math.Max(CheckLimitTimes(goods), IsFree(goods) ? 1 : 0) is >= 1 and var most
        && LocalPlayerData.player?.MsgGoodsBuyLimit.FirstOrDefault(limit => limit.GoodId == goods.Id) is { } limit
        && limit.BuyNum >= most;

    /// <summary>A time that makes no sense is no bound.</summary>
    public static DateTime? TimeOf(string text) => DateTime.TryParse(text, out var time) ? time : null;

    static void Fill(SceneObject card, MarketLableType tab, TablesMessage.GameGoodsDataNew goods, Action refresh)
    {
        // What is free is the thing itself, whatever comes out of it later.
        var contents = IsFree(goods) ? ItemKit.TranslateItemsData(goods.Commodity) : ContentsOf(goods.Commodity);
        card.Name = goods.PId;
        card.SetImage("", GroundOf(tab, goods));
        card.SetText("Title", StoreManager.NameOf(goods));
        // The other tabs filter out rows with IsShow 0, so only a cheaper variant that DressPacks
        // has put in place of its pack gets 折扣 this way. Without words from the store the state is
        // 0, which shows no mark.
        GoodsPages.ShowMark(card,
            GoodsPages.MarkOf(DressPacks.IsCheaper(goods) ? (int)MarketType.折扣 : StoreManager.WordsOf(goods)?.state ?? 0));
        ShowGiftButton(card, goods);
        ShowBuyButton(card, tab, goods);
        ShowDetail(card, tab, goods);
        // Nobody buys an empty pack.
        card.SetActive("Buttons", contents.Count > 0);
        // A press on Detail is set in ShowDetail for clothes, in ShowContents for cards with Award
        // and in ShowForOthers for cards with Own. Look at all three before changing what it does.
        ShowContents(card, contents);
        ShowForOthers(card, goods, contents);
        ShowTime(card, goods, refresh);
    }

    static bool IsFree(TablesMessage.GameGoodsDataNew goods) => goods.FreeGift == 1;

    /// <summary>
    /// The first arm that fits wins: the tab goes before the price, and a free pack is red even if
    /// its id is in dear.
    /// </summary>
    static string GroundOf(MarketLableType tab, TablesMessage.GameGoodsDataNew goods) => tab switch
    {
        MarketLableType.DressUp => "shop/dress",
        MarketLableType.SendMoney => "shop/packet",
        _ when IsFree(goods) => "shop/pack-red",
        _ => dear.Contains(goods.Id) ? "store_bg_jinse" : "store_bg_zise",
    };

    static void ShowGiftButton(SceneObject card, TablesMessage.GameGoodsDataNew goods)
    {
        if (card.Find("Buttons/GiftBtn") is not { } gift)
            return;
        // This goes by the price alone, so a pack that the player can't buy again can still be
        // given to a friend.
        gift.IsActive = !IsFree(goods);
        gift.OnPress("", () => PWTool.ShowSendGift(goods.Id));
    }

    static void ShowBuyButton(SceneObject card, MarketLableType tab, TablesMessage.GameGoodsDataNew goods)
    {
        // Both are read once for each filling, and the press below uses these values, not newer
        // ones.
        var (isFree, isSoldOut) = (IsFree(goods), IsSoldOut(goods));
        // Red packets show the full price and the rest the discounted one, the same choice that
        // Cashier makes for the statistics.
        card.SetText("Buttons/FuncBtn/Text", Price.ToPay(tab == MarketLableType.SendMoney ? goods.Rmb : goods.DcRmb));
        card.SetImage("Buttons/FuncBtn", isFree && !isSoldOut ? "btn-gold" : "btn-secondary");
        card.SetOpen("Buttons/FuncBtn", !isSoldOut);
        if (card.Find("Buttons/FuncBtn/Free") is { } free)
        {
            free.IsActive = isFree;
            card.SetText("Buttons/FuncBtn/Free", isSoldOut ? "已領取" : "領取");
            card.SetActive("Buttons/FuncBtn/Text", !isFree);
        }
        card.ShowIfThere("Buttons/FuncBtn/mark", isFree && !isSoldOut);
        card.OnPress("Buttons/FuncBtn", () =>
        {
            if (isSoldOut)
                PWTool.ShowMinTips(isFree ? "已領取" : "限購商品，請勿重複購買", canRepeat: true);
            else
                Cashier.Order(goods.Id);
        });
    }

    static void ShowDetail(SceneObject card, MarketLableType tab, TablesMessage.GameGoodsDataNew goods)
    {
        if (tab != MarketLableType.DressUp)
        {
            card.SetImage("Detail/Image", goods.Bg, neutral: tab == MarketLableType.SendMoney ? "shop/packets-1" : ImageName.parcel);
            return;
        }
        DressPacks.LayOut(card.Find("Detail/Clothes")!, goods);
        card.SetText("Explain", StoreManager.WordsOf(goods)?.explain ?? "");
        card.OnPress("Detail", () => ViewStoreRole.Open(goods.Id));
    }

    /// <summary>A press turns the card, and another one turns it back.</summary>
    static void ShowContents(SceneObject card, List<GameItemData?> contents)
    {
        if (card.Find("Award") is not { } award)
            return;
        RewardRow.Show(award.Find("Row")!, contents);
        // Lay has just turned on Award and Detail together, so one of them must be hidden here.
        // Filling a card again therefore also turns it back to its front.
        Turn(false);
        card.OnPress("Detail", () => Turn(true));
        card.OnPress("Award", () => Turn(false));

        void Turn(bool showsContents)
        {
            award.IsActive = showsContents;
            card.SetActive("Detail", !showsContents);
        }
    }

    /// <summary>What lies in a pack: the thing that is bought holds it, unless it is no box.</summary>
    public static List<GameItemData?> ContentsOf(string commodity) =>
        [.. ItemKit.TranslateItemsData(commodity).SelectMany(Unpack)];

    /// <summary>
    /// Opens one level only: a box with three gifts becomes three things, and a box among those
    /// stays closed. Null passes through, so callers have to filter it out.
    /// </summary>
    public static IEnumerable<GameItemData?> Unpack(GameItemData? thing) =>
        thing?.m_Type == ItemType.DATA_JSON_TYPE_ITEM && ItemScript.Of(thing.m_Id).Gifts is { Count: > 0 } gifts
            ? gifts.Select(ItemKit.TranslateItemData)
            : [thing];

    static void ShowForOthers(SceneObject card, TablesMessage.GameGoodsDataNew goods, List<GameItemData?> contents)
    {
        if (card.Find("Own") == null)
            return;
        // The card names only the first of the buyer's things.
        card.SetButtonAction("Detail", () => ViewItemData.ShowItemDetail(goods.Commodity));
        // The text is looked up with its placeholder and the number put in afterwards: 10 makes
        // 10人可領.
        card.SetText("Others/Name", Tool.GetFont("{0}人可領").Replace("{0}", $"{goods.ExItemNum}"));
        ShowPart("Own", contents, "");
        ShowPart("Others", ItemKit.TranslateItemsData(goods.ExItems), $"{Tool.GetFont("每份")} ");

        void ShowPart(string part, List<GameItemData?> things, string words)
        {
            // Only the first thing that isn't null is shown; if there is none, the whole part is
            // hidden.
            var thing = things.OfType<GameItemData>().FirstOrDefault();
            card.SetActive(part, thing != null);
            if (thing == null)
                return;
            card.SetImage($"{part}/Icon", thing.m_Icon);
            card.SetText($"{part}/Value", $"{words}{thing.m_Count}");
            card.SetButtonAction(part, () => ViewItemData.ShowPropDetail(thing, isShowUse: false));
        }
    }

    static void ShowTime(SceneObject card, TablesMessage.GameGoodsDataNew goods, Action refresh)
    {
        // The old countdown has to go before the return below, or a card that now holds a pack
        // without an end would keep the time and the refresh of the one before.
        card.GetComponent<Countdown>()?.Destroy();
        var end = TimeOf(goods.EndTime);
        card.ShowIfThere("LimitTime", end != null);
        if (end == null)
            return;
        // Exactly 86400 seconds still use TimeToString; only more than a day uses the form with
        // days.
        Countdown.Start(card, Tool.GetTimeStamp(end.Value),
            seconds => card.SetText("LimitTime/Time",
                Tool.GetFont("剩餘時間：")
                + (seconds > TimeSpan.SecondsPerDay ? Tool.TimeToString_Day(seconds) : Tool.TimeToString(seconds))),
            refresh);
    }
}
