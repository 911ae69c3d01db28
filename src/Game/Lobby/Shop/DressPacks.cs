using Newtonsoft.Json.Linq;

namespace Game.Hall;

/// <summary>The packs of clothes that are on sale. Whoever holds a coupon for one gets its cheaper variant, which no list shows by itself.</summary>
static class DressPacks
{
    const int Page = (int)MarketLableType.DressUp, Coupon = 11;

    public static bool IsCheaper(TablesMessage.GameGoodsDataNew pack) => pack.IsShow == 0;

    /// <summary>Those that are sold out stand last.</summary>
    public static TablesMessage.GameGoodsDataNew[] Offered()
    {
        if (StoreManager.GetGameGoodsDataNewByType(Page) is not { } page)
            return [];
        var variants = DiscountGoods();
        return [.. StoreManager.OrderGiftsList(page, Page).Where(pack => !PackPages.IsLimitToBuy(pack)).OrderBy(PackPages.IsSoldOut)
            .Select(pack => variants.TryGetValue(pack.Id, out var variant) && page.TryGetValue(variant, out var cheaper) ? cheaper : pack)];
    }

    /// <summary>Which goods the player's coupons turn into which; the first coupon counts.</summary>
    static Dictionary<int, int> DiscountGoods()
    {
        var variants = new Dictionary<int, int>();
        foreach (var (item, _) in ItemManager.GetAllItem())
        {
            if (DataManager.Instance.ItemTable.GetValueOrDefault(item) is not { funType: Coupon, funScript: not "" } coupon)
                continue;
            foreach (var pair in JObject.Parse(coupon.funScript)["ids"] ?? new JArray())
                variants.TryAdd((int)pair["oldIds"]!, (int)pair["newIds"]!);
        }
        return variants;
    }
}
