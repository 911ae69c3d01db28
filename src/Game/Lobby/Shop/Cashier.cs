using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>
/// Every purchase for money goes through here: it orders, lets the host ask for the payment, and shows once what has come.
/// It goes by what was sold alone, so nothing depends on a screen that is still open.
/// </summary>
public sealed class Cashier : ManagerBase<Cashier>
{
    /// <summary>Orders that can't be repeated yet, the oldest first.</summary>
    static readonly List<(WareType Kind, int Id)> ordered = [];

    /// <summary>Orders whose answer hasn't come. A late one is still taken.</summary>
    static readonly HashSet<(WareType Kind, int Id)> awaited = [];

    static double refusedAt = -1;

    /// <summary>Goods that were ordered while they still brought more than usual. The payment may be told much later.</summary>
    static readonly HashSet<int> orderedFirst = [];

    /// <summary>What was ordered, as it will come: when the payment is told, the player has it already.</summary>
    static readonly Dictionary<(WareType Kind, int Id, bool IsFirst), List<GameItemData?>> expected = [];

    /// <summary>What has come and nobody has seen.</summary>
    static readonly Queue<(WareType Kind, int Id, bool IsFirst)> delivered = [];

    /// <summary>What nobody had seen when the line broke. A server may tell it again on the new one.</summary>
    static readonly List<(WareType Kind, int Id)> known = [];

    /// <summary>What the player has bought for the first time; none before the server has told.</summary>
    public static ActivityMessage.MsgFristRecharge? FirstPurchases { get; private set; }

    /// <summary>Whether the gift for the very first purchase waits.</summary>
    public static bool HasFirstGift => FirstPurchases is { FristRecharge: true, Receive: false };

    /// <summary>The kind and the id of what has come, paid or free, and the window that shows it.</summary>
    public static event Action<WareType, int, ViewAddItem?>? Delivered;

    static Table<GoodsData> Table => DataManager.Instance.GoodsTable;

    /// <summary>Asks for what has been bought for the first time; deliveries that nobody has seen follow the answer.</summary>
    public static void Refresh() => NetControl.Request(new ActivityMessage.GetFristRechargeReq_10100());

    /// <summary>Whether the goods still bring more than usual.</summary>
    public static bool IsFirst(GoodsData goods) => goods.firstCommodity != "" && FirstPurchases?.FristRechargeDoubleGoodId.Contains(goods.id) != true;

    /// <summary>Orders something. The same goods wait until the answer has come.</summary>
    /// <param name="friend">Who gets it instead.</param>
    public static void Order(int goodsId, string friend = "")
    {
        if (!Ask<ShopMessage.RechargePlaceAnOrderResp_3001>(WareType.Goods, goodsId, answer => answer.GoodsId == goodsId,
            new ShopMessage.RechargePlaceAnOrderReq_3001 { Channel = "cft", GoodsId = goodsId, PlayerId = friend }))
            return;
        if (Table.GetValueOrDefault(goodsId) is { } goods)
        {
            orderedFirst.Remove(goodsId);
            if (IsFirst(goods))
                orderedFirst.Add(goodsId);
            SDKMessager.GameEvent("STORE_BUY", new()
            {
                ["STORE_BUY_ITEM_ID"] = goods.id, ["STORE_BUY_ITEM_NAME"] = goods.name, ["STORE_BUY_PRICE"] = goods.dcRmb / 100f, ["STORE_BUY_RESOURCE_ID"] = goods.icon,
            });
        }
    }

    /// <summary>Orders a pack that is for sale for a time.</summary>
    public static void OrderPack(int packId)
    {
        if (Ask<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(WareType.Pack, packId, answer => answer.GiftsId == packId,
            new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { Channel = "cft", GiftsId = packId }))
            SDKMessager.GameEvent("LimitBuy");
    }

    protected internal override void Forget()
    {
        ordered.Clear();
        awaited.Clear();
        orderedFirst.Clear();
        expected.Clear();
        delivered.Clear();
        known.Clear();
        FirstPurchases = null;
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("FirstGift", () => HasFirstGift);
        Receive<ShopMessage.RechargePlaceAnOrderResp_3001>(answer => OnOrder(WareType.Goods, answer.GoodsId, answer.Order));
        Receive<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(answer => OnOrder(WareType.Pack, answer.GiftsId, answer.Order));
        Receive<ShopMessage.BuySucceedNotifyResp_3002>(OnDelivery);
        Receive<EngineMessage.LoginResp_103>(_ =>
        {
            known.Clear();
            known.AddRange(delivered.Select(delivery => (delivery.Kind, delivery.Id)));
        });
        Receive<ActivityMessage.GetFristRechargeResp_10100>(answer =>
        {
            FirstPurchases = answer.MsgFristRecharge ?? new();
            Tell(DataEvent.OnGetFirstReCharge, answer);
            ShowDelivered();
        });
        Receive<ActivityMessage.ReceiveFristRechargeResp_10101>(answer =>
        {
            FirstPurchases = answer.MsgFristRecharge;
            Tell(DataEvent.OnRecFirstReCharge, answer);
        });
    }

    /// <summary>Sends an order, unless the same one still waits for its answer.</summary>
    static bool Ask<T>(WareType kind, int id, Func<T, bool> isAnswer, IMessage order) where T : IMessage<T>, new()
    {
        // The host may take a moment to ask for the payment: the second half of a double click still meets the button.
        if (ordered.Contains((kind, id)) || Scene.Current.Input.IsDoubleClick)
            return false;
        ordered.Add((kind, id));
        awaited.Add((kind, id));
        known.Remove((kind, id));
        var ware = (kind, id, kind == WareType.Goods && Table.GetValueOrDefault(id) is { } goods && IsFirst(goods));
        if (ThingsIn(ware) is { } things)
            expected[ware] = Purse.Expect(things);
        Wait((kind, id), isAnswer);
        NetControl.Request(order);
        return true;
    }

    /// <summary>A refusal doesn't say what it is about; the server answers in order, so it frees the oldest order alone.</summary>
    static void Wait<T>((WareType Kind, int Id) order, Func<T, bool> isAnswer) where T : IMessage<T>, new() => Pending.Watch(isAnswer).Ended += end =>
    {
        if (end == PendingEnd.Answer || !ordered.Contains(order))
            return;
        if (end == PendingEnd.Error && refusedAt == Scene.Current.Time.Now)
        {
            Wait(order, isAnswer);
            return;
        }
        refusedAt = end == PendingEnd.Error ? Scene.Current.Time.Now : refusedAt;
        ordered.Remove(order);
    };

    static void OnOrder(WareType kind, int id, string order)
    {
        ReportOnce("first_click_product");
        ordered.Remove((kind, id));
        if (!awaited.Remove((kind, id)) || Find(kind, id) is not var (product, things))
            return;
        if (order == "")
        {
            PWTool.ShowMinTips("領取成功", canRepeat: true);
            Delivered?.Invoke(kind, id, PWTool.ShowAwards(things));
        }
        else
        {
            SDKMessager.Pay(product, order);
        }
    }

    /// <summary>
    /// The store's name for something, and what it holds. What the server says of the contents goes before the player's own table,
    /// and so does its name for a pack. Goods and the dishes of the tray go by the name in the table, unless it lacks them.
    /// </summary>
    static (string Product, string Things)? Find(WareType kind, int id)
    {
        if (kind == WareType.Goods)
        {
            var (told, own) = (StoreManager.Find(id), Table.GetValueOrDefault(id));
            return told == null && own == null ? null : (First(own?.pId, told?.PId), First(told?.Commodity, own?.commodity));
        }
        var (offered, row) = (ActivityManager.limitedTimeDiscountTable.GetValueOrDefault(id)?.Data, DataManager.Instance.LimitedTimeTable.GetValueOrDefault(id));
        var product = offered?.LbType == PackKit.OnTray ? First(row?.pId, offered.PId) : First(offered?.PId, row?.pId);
        return offered == null && row == null ? null : (product, First(offered?.Items, row?.items));

        static string First(string? wanted, string? other) => string.IsNullOrEmpty(wanted) ? other ?? "" : wanted;
    }

    static string? ThingsIn((WareType Kind, int Id, bool IsFirst) ware) => ware.IsFirst ? Table[ware.Id].firstCommodity : Find(ware.Kind, ware.Id)?.Things;

    void OnDelivery(ShopMessage.BuySucceedNotifyResp_3002 delivery)
    {
        SDKMessager.GameEvent("GoodsBuy");
        ReportOnce("first_order_success");
        var now = ServerTimeManager.GetServerTime().ToString("yyyy-MM-dd HH:mm:ss");
        if (Note("FIRST_PAY_TIME"))
            SDKMessager.SetProperty("FIRST_PAY_TIME", new(now));
        SDKMessager.SetProperty("LAST_PAY_TIME", new(now));
        var (kind, id) = ((WareType)delivery.GoodsType, delivery.GoodsId);
        if (known.Remove((kind, id)))
            return;
        var isFirst = kind == WareType.Goods && Table.GetValueOrDefault(id) is { } goods && (orderedFirst.Remove(id) || IsFirst(goods));
        if (isFirst && FirstPurchases is { } bought)
        {
            bought.FristRechargeDoubleGoodId.Add(id);
            Tell(DataEvent.OnGetFirstReCharge, null);
        }
        delivered.Enqueue((kind, id, isFirst));
        ShowDelivered();
    }

    /// <summary>Nobody should miss a turn over a reward: at a card table it waits for the lobby.</summary>
    static void ShowDelivered()
    {
        var isNew = delivered.Count > 0 && !Fight.FightManager.Instance.IsAlive();
        while (!Fight.FightManager.Instance.IsAlive() && delivered.TryDequeue(out var delivery))
        {
            if (!expected.Remove(delivery, out var things) && ThingsIn(delivery) is { } told)
                things = ItemKit.TranslateItemsData(told);
            Delivered?.Invoke(delivery.Kind, delivery.Id, things == null ? null : PWTool.ShowAwards(things));
        }
        // The next question tells the server that the player has seen it.
        if (isNew)
            Refresh();
    }

    static void ReportOnce(string name)
    {
        if (Note(name))
            SDKMessager.GameEvent(name);
    }

    /// <summary>Notes something once for each player on this device; says whether it is new.</summary>
    static bool Note(string name)
    {
        var key = name + LocalPlayerData.id;
        if (Preferences.Player.Has(key))
            return false;
        Preferences.Player.Set(key, 1);
        return true;
    }
}
