namespace Game.Hall;

/// <summary>Keeps the goods that the server tells, page by page, and knows whether a free one waits.</summary>
public sealed class StoreManager : ManagerBase<StoreManager>
{
    const int Gifts = (int)MarketLableType.Gifts;

    public static readonly Dictionary<int, OrderedDictionary<int, TablesMessage.GameGoodsDataNew>> GameGoodsDataDic = [];

    /// <summary>True until the shop is opened for the first time.</summary>
    public static bool IsFirstOpen { get; set; } = true;

    public static void GetGoodsInfoReq3007(int type) => NetControl.Request(new ShopMessage.GetGoodsInfoReq_3007 { Type = type });

    /// <summary>The goods of a page by their ids; null if it has never come.</summary>
    public static OrderedDictionary<int, TablesMessage.GameGoodsDataNew>? GetGameGoodsDataNewByType(int type) =>
        GameGoodsDataDic.GetValueOrDefault(type);

    /// <summary>What the server has told of some goods, on whatever page; null for what it has never shown.</summary>
    public static TablesMessage.GameGoodsDataNew? Find(int goodsId) =>
        GameGoodsDataDic.Values.Select(page => page.GetValueOrDefault(goodsId)).FirstOrDefault(row => row != null);

    public static List<TablesMessage.GameGoodsDataNew> OrderGiftsList(
        OrderedDictionary<int, TablesMessage.GameGoodsDataNew> goods, int pageId) =>
        [.. goods.Values.Where(row => row.PageId == pageId).OrderBy(row => row.Index)];

    /// <summary>The name in the player's script; what only the server knows comes as it is.</summary>
    public static string NameOf(TablesMessage.GameGoodsDataNew goods) => WordsOf(goods)?.name ?? Tool.InRichText(goods.NameF);

    /// <summary>What the player's own table says of goods. Nothing if the server calls them otherwise: then they are other goods.</summary>
    public static Data.GoodsData? WordsOf(TablesMessage.GameGoodsDataNew goods) =>
        DataManager.Instance.GoodsTable.GetValueOrDefault(goods.Id) is { } row && row.nameF == goods.NameF ? row : null;

    /// <summary>Whether something free can still be taken today.</summary>
    public static bool IsHasFreeGift() => GetGameGoodsDataNewByType(Gifts) is { } page && OrderGiftsList(page, Gifts)
        .Exists(row => row.FreeGift == 1 && !PackPages.IsLimitToBuy(row) && !PackPages.IsSoldOut(row));

    protected override void Started()
    {
        base.Started();
        Mark.Means("Packs", IsHasFreeGift);
        Mark.Means("Store", () => new[] { "Packs", "FirstGift" }.Any(Mark.Shows));
        Receive<ShopMessage.RechargePlaceAnOrderResp_3001>(_ => Tell(DataEvent.OnGetFreeGift, null));
        Receive<ShopMessage.GetGoodsInfoResp_3007>(page =>
        {
            var goods = GameGoodsDataDic.TryGetValue(page.Type, out var known) ? known : GameGoodsDataDic[page.Type] = [];
            foreach (var row in page.CzShopItem)
                goods[row.Id] = row;
            Tell(DataEvent.OnGetLimitedDiscountGift, page);
        }, AskAgain, _ => GameGoodsDataDic.Values.SelectMany(goods => goods.Values)
            .SelectMany(row => (string[])[row.StartTime, row.EndTime])
            .Select(PackPages.TimeOf).OfType<DateTime>().Select(Tool.GetTimeStamp));
    }

    static void AskAgain()
    {
        foreach (var page in GameGoodsDataDic.Keys)
            GetGoodsInfoReq3007(page);
    }
}
