using System.Security.Cryptography;
using Game.Data;
using Practice.Accounts;
using Practice.Hall;

namespace Practice.Shop;

/// <summary>Orders for what is sold for money: a host shows them, says when they are paid, and the house delivers, each once.</summary>
public sealed class OrderBook(HallLoop hall)
{
    const int Goods = 1;
    static readonly TimeSpan validity = TimeSpan.FromDays(1), packetIsOpen = TimeSpan.FromHours(2);

    readonly GoodsLimits limits = new(hall);
    readonly List<Func<Player, GoodsData, DateTimeOffset?>> sellers = [];

    /// <summary>Raised with the receiver when something has been paid and given.</summary>
    public event Action<Player, GoodsData>? Delivered;

    /// <summary>Lets an event sell what stands on no page of the shop, to each player for themselves.</summary>
    /// <param name="soldUntil">When it ends, and with it the count of what has been bought; null for all that it doesn't sell to a player now.</param>
    public void AddSeller(Func<Player, GoodsData, DateTimeOffset?> soldUntil) => sellers.Add(soldUntil);

    /// <summary>Until when an event sells something to a player; null if none does.</summary>
    public DateTimeOffset? SoldUntil(Player player, GoodsData goods) =>
        goods is { isShow: 1, pageId: 0 } ? sellers.Select(soldUntil => soldUntil(player, goods)).FirstOrDefault(end => end != null) : null;

    public sealed record Order(string Buyer, string Receiver, int GoodsId, long Time, bool IsPaid);

    /// <summary>By number. They belong to the house, since a receipt may come back when its buyer isn't on the line.</summary>
    public sealed class Orders : Dictionary<string, Order>;

    /// <summary>What a host shows of an order.</summary>
    public sealed record Receipt(int GoodsId, string Product, string Name, string Receiver, long Price, long Allowance, bool IsPaid);

    public string Take(Player buyer, string receiver, GoodsData goods)
    {
        var orders = hall.Accounts.House.State<Orders>();
        foreach (var (old, _) in orders.Where(order => order.Value.Time < hall.Now - validity.TotalMilliseconds).ToArray())
            orders.Remove(old);
        var number = Convert.ToHexString(RandomNumberGenerator.GetBytes(12));
        orders.Add(number, new(buyer.Id, receiver, goods.id, hall.Now, IsPaid: false));
        return number;
    }

    public Receipt? Find(string number)
    {
        if (Open(number) is not { } order || hall.Accounts.Find(order.Buyer) is not { } buyer)
            return null;
        hall.Accounts.Use(buyer);
        var goods = GoodsOf(order);
        return new(goods.id, goods.pId, goods.name, order.Receiver == "" ? "" : NameOf(order.Receiver), goods.dcRmb, Allowance.Of(buyer, hall).Left, order.IsPaid);
    }

    /// <summary>Delivers what has been paid. Whoever asks again hears the same, and nothing more happens.</summary>
    /// <returns>A text number that says why not, 0 if all is well.</returns>
    public int Pay(string number, string product)
    {
        if (Open(number) is not { } order || hall.Accounts.Find(order.Buyer) is not { } buyer || GoodsOf(order) is var goods && goods.pId != product)
            return Texts.NotForSale;
        if (order.IsPaid)
            return 0;
        hall.Accounts.Use(buyer);
        var allowance = Allowance.Of(buyer, hall);
        if (goods.dcRmb > allowance.Left || limits.IsSoldOut(buyer, goods) || goods is { isShow: 1, pageId: 0 } && SoldUntil(buyer, goods) == null)
            return Texts.SoldOut;
        if (goods.isShow == 0)
        {
            // Another order may have used up the coupon meanwhile.
            if (Coupons.Find(hall, buyer, goods.id) is not { } coupon)
                return Texts.ItemMissing;
            hall.Ledger.Take(buyer, Reward.Item(coupon.id));
        }
        allowance.Left -= goods.dcRmb;
        hall.Accounts.House.State<Orders>()[number] = order with { IsPaid = true };
        limits.Count(buyer, goods);
        var receiver = order.Receiver == "" ? buyer : hall.Accounts.Find(order.Receiver);
        // A regular takes a present with thanks, and has no bag.
        if (receiver != null)
            Deliver(buyer, receiver, goods);
        if (goods.exItemNum > 0)
            hall.Talk.LayPacket(number, hall.People.Describe(buyer), goods.id, Reward.ReadAll(goods.exItems), packetIsOpen, goods.exItemNum);
        if (goods.chatSendCommodity != "" && hall.Associations.Of(buyer.Id) is { } association)
            hall.Talk.LayPacket(number, hall.People.Describe(buyer), goods.id, Reward.ReadAll(goods.chatSendCommodity),
                TimeSpan.FromMinutes(hall.Associations.Tables.Setting.receiveGoodsChatTime), association.Members.Count, association.Id);
        return 0;
    }

    void Deliver(Player buyer, Player receiver, GoodsData goods)
    {
        hall.Accounts.Use(receiver);
        var own = receiver.State<FirstPurchases>();
        var isFirst = goods.firstCommodity != "" && !own.Used.Contains(goods.id);
        hall.Ledger.Give(receiver, Reward.ReadAll(isFirst ? goods.firstCommodity : goods.commodity));
        if (isFirst)
            own.Used.Add(goods.id);
        buyer.State<FirstPurchases>().HasPaid |= JewelsOf(goods) >= hall.Tables.Read<FristRechargeData>().Last().minBuyJewel;
        Delivered?.Invoke(receiver, goods);
        var session = hall.SessionOf(receiver.Id);
        own.Waiting.Add(new(goods.id, isFirst, IsTold: session != null));
        session?.Send(new ShopMessage.BuySucceedNotifyResp_3002 { GoodsId = goods.id, GoodsType = Goods });
    }

    static long JewelsOf(GoodsData goods) => Reward.ReadAll(goods.commodity).Where(reward => reward.Type == ItemType.DATA_JSON_TYPE_JEWEL).Sum(reward => (long)reward.Num);

    Order? Open(string number) => hall.Accounts.House.State<Orders>().GetValueOrDefault(number) is { } order && order.Time >= hall.Now - validity.TotalMilliseconds ? order : null;

    GoodsData GoodsOf(Order order) => hall.Tables.Read<GoodsData>().First(goods => goods.id == order.GoodsId);

    string NameOf(string playerId) => hall.Accounts.Find(playerId)?.Record.Name ?? hall.Neighbours.Find(playerId)?.Guest.Info.PlayerName ?? "";
}
