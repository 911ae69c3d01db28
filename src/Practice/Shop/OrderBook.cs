using System.Security.Cryptography;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Orders for what is sold for money: a host shows them, says when they are paid, and the house delivers, each once.</summary>
public sealed class OrderBook(HallLoop hall)
{
    const int LetterOfPresent = 1010;

    /// <summary>A slip waits for a day. What was paid on it may be told much later, when the program is opened again.</summary>
    static readonly TimeSpan validity = TimeSpan.FromDays(1), memory = TimeSpan.FromDays(90);

    /// <summary>Whoever only looks at prices leaves orders behind, and the house compares all of them whenever it changes.</summary>
    const int MostUnpaid = 20;

    readonly GoodsLimits limits = new(hall);
    readonly List<Func<Player, GoodsData, DateTimeOffset?>> sellers = [];

    /// <summary>Raised with the receiver when something has been paid and given.</summary>
    public event Action<Player, GoodsData>? Delivered;

    /// <summary>Lets an event sell what stands on no page of the shop, to each player for themselves.</summary>
    /// <param name="soldUntil">When it ends, and with it the count of what was bought; null for what it doesn't sell a player now.</param>
    public void AddSeller(Func<Player, GoodsData, DateTimeOffset?> soldUntil) => sellers.Add(soldUntil);

    /// <summary>Until when an event sells something to a player; null if none does.</summary>
    public DateTimeOffset? SoldUntil(Player player, GoodsData goods) =>
        goods is { isShow: 1, pageId: 0 } ? sellers.Select(soldUntil => soldUntil(player, goods)).FirstOrDefault(end => end != null) : null;

    /// <param name="Sale">Of packs, when they were put up for sale.</param>
    public sealed record Order(
        string Buyer, string Receiver, int GoodsId, long Time, bool IsPaid, WareType Type = WareType.Goods, long Sale = 0);

    /// <summary>By number. They belong to the house, since a receipt may come back when its buyer isn't on the line.</summary>
    public sealed class Orders : Dictionary<string, Order>;

    /// <summary>What a host shows of an order.</summary>
    /// <param name="Coupon">The thing of the bag that makes it cheaper, and goes with the payment; 0 if none does.</param>
    public sealed record Receipt(
        int GoodsId, WareType Type, string Product, string Name, string Receiver, int Coupon, long Price, long Allowance, bool IsPaid);

    public string Take(Player buyer, string receiver, GoodsData goods) => Note(new(buyer.Id, receiver, goods.id, hall.Now, IsPaid: false));

    public string Take(Player buyer, PackSale sale) =>
        Note(new(buyer.Id, "", sale.Pack.id, hall.Now, IsPaid: false, WareType.Pack, sale.Begin));

    public Receipt? Find(string number)
    {
        if (OrderOf(number) is not { } order
            || order.Time < hall.Now - validity.TotalMilliseconds
            || hall.Accounts.Find(order.Buyer) is not { } buyer)
        {
            return null;
        }
        hall.Accounts.Use(buyer);
        var ware = WareOf(order);
        var coupon = order.Type == WareType.Goods && GoodsOf(order).isShow == 0 ? Coupons.Find(hall, buyer, order.GoodsId) : null;
        return new(
            ware.Id, ware.Type, ware.Product, ware.Name, hall.People.NameOf(order.Receiver),
            coupon?.id ?? 0, ware.Price, Allowance.Of(buyer, hall).Left, order.IsPaid);
    }

    /// <summary>Delivers what has been paid. Whoever asks again hears the same, and nothing more happens.</summary>
    /// <returns>A text number that says why not, 0 if all is well.</returns>
    public int Pay(string number, string product)
    {
        if (OrderOf(number) is not { } order
            || hall.Accounts.Find(order.Buyer) is not { } buyer
            || WareOf(order) is var ware && ware.Product != product)
        {
            return Texts.NotForSale;
        }
        if (order.IsPaid)
            return 0;

        hall.Accounts.Use(buyer);
        var allowance = Allowance.Of(buyer, hall);
        if (ware.Price > allowance.Left)
            return Texts.SoldOut;

        var refusal = order.Type == WareType.Pack
            ? SellPack(buyer, order)
            : SellGoods(buyer, GoodsOf(order), isPresent: order.Receiver != "");
        if (refusal != 0)
            return refusal;

        allowance.Left -= ware.Price;
        hall.Deeds.Note(buyer, Deed.Paid, ware.Price);
        hall.Accounts.House.State<Orders>()[number] = order with { IsPaid = true };

        var receiver = order.Receiver == "" ? buyer : hall.Accounts.Find(order.Receiver);
        // A regular takes a present with thanks, and has no bag.
        if (receiver != null)
            Deliver(buyer, receiver, ware);
        // Who gives something away hears of no delivery, but can buy one less.
        if (receiver != buyer)
            hall.SessionOf(buyer.Id)?.Send(RecordUpdate.Of(buyer.Record, PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber));
        if (order.Type == WareType.Goods)
            LayPackets(number, buyer, GoodsOf(order));
        return 0;
    }

    /// <summary>Whether what is bought earns the gift for the first purchase. That leads to the packs, whose jewels lie in a box.</summary>
    public bool EarnsGift(IReadOnlyList<Reward> things) =>
        JewelsIn(things.Concat(things.SelectMany(thing => ItemUse.ContentsOf(hall.Tables, thing))))
        >= hall.Tables.Read<FristRechargeData>().Last().minBuyJewel;

    string Note(Order order)
    {
        var orders = hall.Accounts.House.State<Orders>();
        var outdated = orders.Where(old => old.Value.Time < hall.Now - (old.Value.IsPaid ? validity : memory).TotalMilliseconds);
        var tooMany = orders.Where(old => !old.Value.IsPaid && old.Value.Buyer == order.Buyer)
            .OrderByDescending(old => old.Value.Time).Skip(MostUnpaid - 1);
        foreach (var (old, _) in outdated.Concat(tooMany).ToArray())
            orders.Remove(old);
        var number = Convert.ToHexString(RandomNumberGenerator.GetBytes(12));
        orders.Add(number, order);
        return number;
    }

    int SellPack(Player buyer, Order order) =>
        hall.Packs.Sell(buyer, hall.Tables.Row<LimitedTimeDiscountGiftsData>(order.GoodsId), order.Sale) ? 0 : Texts.SoldOut;

    /// <summary>Another order may have used up what there was, or the coupon.</summary>
    int SellGoods(Player buyer, GoodsData goods, bool isPresent)
    {
        if (limits.IsSoldOut(buyer, goods, isPresent) || goods is { isShow: 1, pageId: 0 } && SoldUntil(buyer, goods) == null)
            return Texts.SoldOut;
        if (hall.Privileges.IsMember(buyer, goods.id))
            return Texts.OwnedAlready;
        if (goods.isShow == 0)
        {
            if (Coupons.Find(hall, buyer, goods.id) is not { } coupon)
                return Texts.ItemMissing;
            hall.Ledger.Take(buyer, Reward.Item(coupon.id));
        }
        limits.Count(buyer, goods, isPresent);
        return 0;
    }

    void Deliver(Player buyer, Player receiver, Ware ware)
    {
        hall.Accounts.Use(receiver);
        var own = receiver.State<FirstPurchases>();
        var isFirst = ware.First != "" && !own.Used.Contains(ware.Id);
        hall.Ledger.Give(receiver, Reward.ReadAll(isFirst ? ware.First : ware.Things));
        if (isFirst)
            own.Used.Add(ware.Id);
        var things = Reward.ReadAll(ware.Things);
        var jewels = JewelsIn(things);
        if (ware.Type == WareType.Goods && jewels > 0)
            hall.Deeds.Note(buyer, Deed.JewelsBought, jewels);
        buyer.State<FirstPurchases>().HasPaid |= EarnsGift(things);
        if (receiver != buyer)
            hall.Letters.Send(receiver, LetterOfPresent, things: [], from: buyer.Record.Name, words: [ware.Name]);
        if (ware.Type == WareType.Goods)
            Delivered?.Invoke(receiver, hall.Tables.Read<GoodsData>().First(goods => goods.id == ware.Id));
        var session = hall.SessionOf(receiver.Id);
        own.Waiting.Add(new(ware.Id, isFirst, IsTold: session != null, ware.Type));
        session?.Send(new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = ware.Id, GoodsType = (int)ware.Type });
    }

    static long JewelsIn(IEnumerable<Reward> things) =>
        things.Where(reward => reward.Type == ItemType.DATA_JSON_TYPE_JEWEL).Sum(reward => (long)reward.Num);

    Order? OrderOf(string number) => hall.Accounts.House.State<Orders>().GetValueOrDefault(number);

    /// <summary>Some goods bring something for others, too, in the talk of the house or of the association.</summary>
    void LayPackets(string number, Player buyer, GoodsData goods)
    {
        if (goods.exItemNum > 0)
        {
            hall.Talk.LayPacket(number, hall.People.Describe(buyer), goods.id, Reward.ReadAll(goods.exItems), goods.exItemNum);
            hall.News.Tell(News.Packet, buyer.Record.Name);
        }
        if (goods.chatSendCommodity != "" && hall.Associations.Of(buyer.Id) is { } association)
        {
            hall.Talk.LayPacket(
                number, hall.People.Describe(buyer), goods.id,
                Reward.ReadAll(goods.chatSendCommodity), association.Members.Count, association.Id);
        }
    }

    Ware WareOf(Order order) => order.Type == WareType.Pack
        ? Ware.Of(hall.Tables.Row<LimitedTimeDiscountGiftsData>(order.GoodsId))
        : Ware.Of(GoodsOf(order));

    GoodsData GoodsOf(Order order) => hall.Tables.Read<GoodsData>().First(goods => goods.id == order.GoodsId);
}
