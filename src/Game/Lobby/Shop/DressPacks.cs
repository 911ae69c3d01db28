namespace Game.Hall;

/// <summary>The packs of clothes that are on sale. Whoever holds a coupon for one gets its cheaper variant, which no list shows by itself.</summary>
static class DressPacks
{
    const int Page = (int)MarketLableType.DressUp;

    public static bool IsCheaper(TablesMessage.GameGoodsDataNew pack) => pack.IsShow == 0;

    /// <summary>Those that are sold out stand last.</summary>
    public static TablesMessage.GameGoodsDataNew[] Offered()
    {
        if (StoreManager.GetGameGoodsDataNewByType(Page) is not { } page)
            return [];
        var variants = Coupons.DiscountGoods();
        return [.. StoreManager.OrderGiftsList(page, Page).Where(pack => !PackPages.IsLimitToBuy(pack)).OrderBy(PackPages.IsSoldOut)
            .Select(pack => variants.TryGetValue(pack.Id, out var variant) && page.TryGetValue(variant, out var cheaper) ? cheaper : pack)];
    }
}
