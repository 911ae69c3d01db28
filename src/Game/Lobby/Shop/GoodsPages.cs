/*
 * Fills the shop tabs whose goods come from the game's tables, and lends its card helpers to
 * PackPages. Show picks and sorts the rows of a tab, Lay spreads them over the cards of the list,
 * and one of two Fill overloads, chosen by the type of the row, sets up a card. Diamonds are
 * ordered through Cashier; the other goods cost a currency the player owns and go through
 * BuyCommonItem, which looks into the purse before it sends. A card shows what held when it was
 * filled, so a change needs another Show.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The pages of the shop whose goods stand in the game's tables:
/// gold, things and gifts for the house's currencies, diamonds for money.
/// </summary>
sealed class GoodsPages(SceneObject pages)
{
    static readonly string[] marks = ["", "熱賣", "首購", "限購", "限時", "新品", "優惠", "折扣", "五折"];

    /// <summary>
    /// The state is a position in marks, in the order of MarketType: 7 gives 折扣. A number outside
    /// the list, such as 9 for MarketType.None, gives an empty mark, which ShowMark hides.
    /// </summary>
    public static string MarkOf(int state) => marks.ElementAtOrDefault(state) ?? "";

    public void Show(MarketLableType tab)
    {
        if (pages.Find<UIScrollControl>($"{tab}") is not { } list)
            return;
        if (tab == MarketLableType.Diamond)
        {
            GoodsData[] diamonds =
            [
                .. DataManager.Instance.GoodsTable.Values
                    .Where(row => row.pageId == (int)tab && row.isShow != 0).OrderBy(row => row.index),
            ];
            Lay(list, diamonds, Fill);
        }
        else
        {
            ShopCommodityData[] goods =
            [
                .. DataManager.Instance.ShopTable.Values
                    .Where(row => row.pageId == (int)tab && row.shopId != AssociationShop.ShopId).OrderBy(row => row.index),
            ];
            Lay(list, goods, Fill);
        }
    }

    /// <summary>Fills the shelves; what is left of the last one stays hollow.</summary>
    public static void Lay<T>(UIScrollControl list, T[] goods, Action<SceneObject, T> fill)
    {
        list.Open(goods.Length, (index, card) =>
        {
            var isHollow = index >= goods.Length;
            // On a filled card this turns Hollow off and the other direct children on; on a hollow
            // one it does the reverse. It has to run before fill, which hides again what doesn't
            // apply, such as State without a mark.
            foreach (var part in card.Transform.Children)
                part.SceneObject.IsActive = part.Name == "Hollow" == isHollow;
            card.GetComponent<Button>()?.Enabled = !isHollow;
            if (isHollow)
                card.SetImage("", "panel-inset");
            else
                fill(card, goods[index]);
        }, isInit: false);
    }

    static void Fill(SceneObject card, GoodsData goods)
    {
        // Goods with a first-time offer also count as first while the server hasn't told the first
        // purchases yet.
        var isFirst = Cashier.IsFirst(goods);
        var more = Reward.First(goods.commodity).Num;
        FillCard(card, isFirst ? $"{goods.name}(送{more})" : goods.name, goods.icon, goods.explain,
            isFirst ? "首購" : MarkOf(goods.state), "store_item_zuanshi");
        ShowMoney(card.Find<Price>("Pay/Price/Info"), card.Find<Text>("Pay/Money"), goods.dcRmb);
        card.OnPress("Pay", () => Cashier.Order(goods.id));
        card.OnPress("", () => ViewStoreItemData.CreateDetail(
            isFirst ? $"{goods.name}(<color=#FFB800>送{more}</color>)" : goods.name, goods.icon, goods.explain, goods.quality,
            () => Cashier.Order(goods.id), (price, money) => ShowMoney(price, money, goods.dcRmb)));
    }

    static void Fill(SceneObject card, ShopCommodityData goods)
    {
        var first = ItemKit.TranslateItemsData(goods.commodity).FirstOrDefault();
        FillCard(card, goods.name, goods.icon, goods.explain, MarkOf(goods.state),
            first?.m_Type == ItemType.DATA_JSON_TYPE_MONEY ? "store_item_jinbi" : "shop/card-thing");
        ShowPrice(card.Find<Price>("Pay/Price/Info"), card.Find<Text>("Pay/Money"));
        card.OnPress("Pay", () => BuyCommonItem(goods.buyType, goods.buyNumber, goods.id, card.Find<Button>("Pay")));
        card.OnPress("", () => ViewStoreItemData.CreateDetail(goods.name, goods.icon, goods.explain, first?.m_Quality ?? 1,
            () => BuyCommonItem(goods.buyType, goods.buyNumber, goods.id), ShowPrice));

        // The reverse of ShowMoney: the price is on and the money off. The detail view gets the
        // same method, so it can't differ from the card.
        void ShowPrice(Price? price, Text? money)
        {
            money?.SceneObject.IsActive = false;
            price?.SceneObject.IsActive = true;
            price?.Show(goods.buyType, goods.buyNumber, withJewels: true);
        }
    }

    static void FillCard(SceneObject card, string name, string icon, string explain, string mark, string ground)
    {
        card.SetImage("", ground);
        card.SetImage("Icon", icon, neutral: ImageName.parcel);
        card.SetText("Name", name);
        card.SetText("Explain", explain);
        ShowMark(card, mark);
    }

    public static void ShowMark(SceneObject card, string mark)
    {
        if (card.Find("State") is not { } sign)
            return;
        sign.IsActive = mark != "";
        sign.SetText("Text", mark);
    }

    /// <summary>
    /// The amount is in hundredths, as in Cashier, which divides the same dcRmb by 100: 3000 means
    /// 30.
    /// </summary>
    static void ShowMoney(Price? price, Text? money, long hundredths)
    {
        price?.SceneObject.IsActive = false;
        money?.SceneObject.IsActive = true;
        money?.SceneObject.SetText("", Price.ToPay(hundredths));
    }

    /// <summary>Jewels may make up for missing gold; whoever is short of anything else hears it at once.</summary>
    public static void BuyCommonItem(int buyType, long num, int itemId, params Button?[] buttons)
    {
        // With 300 gold and a price of 500 this is true: the purchase goes on only if
        // Purse.CanPay(500) holds, and IsCostJewel is then sent as true. With 500 gold it is sent
        // as false. Any other currency that falls short ends in a tip, and nothing is sent.
        var isShort = Purse.Owned(buyType) < num;
        if (isShort && (buyType != ItemType.DATA_JSON_TYPE_MONEY || !Purse.CanPay(num)))
        {
            PWTool.ShowTips(buyType switch
            {
                ItemType.DATA_JSON_TYPE_MONEY => "金幣不足",
                ItemType.DATA_JSON_TYPE_JEWEL => "鑽石不足",
                ItemType.DATA_JSON_TYPE_INTEGRAL => "點券不足",
                _ => "不足",
            });
            return;
        }
        var request = new ShopMessage.BuyShopCommodityReq_3003 { ShopCommodityId = itemId, IsCostJewel = isShort };
        Pending.Send<ShopMessage.BuyShopCommodityResp_3003>(request, buttons);
        SDKMessager.ResourcesChange(isRec: false, isRefreshData: false, "商城", [ItemKit.TranslateItemData(buyType, itemId, num, 0, 0)]);
    }
}
