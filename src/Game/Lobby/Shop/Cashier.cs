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

    /// <summary>Orders for something free that was delivered before their answer: that shows nothing more.</summary>
    static readonly HashSet<(WareType Kind, int Id)> early = [];

    static double refusedAt = -1;

    /// <summary>Goods that were ordered while they still brought more than usual. The payment may be told much later.</summary>
    static readonly HashSet<int> orderedFirst = [];

    /// <summary>
    /// Goods for friends. Some servers tell whoever has paid that these have come, others whoever has got them: what comes
    /// later than this is a present for the player.
    /// </summary>
    static readonly Dictionary<int, DateTimeOffset> presents = [];

    /// <summary>How long the payment for a present may take, and what it brings on the way.</summary>
    static readonly TimeSpan timeToPay = TimeSpan.FromMinutes(5), timeToTell = TimeSpan.FromSeconds(5);

    /// <summary>What was ordered, as it will come: when the payment is told, the player has it already.</summary>
    static readonly Dictionary<(WareType Kind, int Id, bool IsFirst), List<GameItemData?>> expected = [];

    /// <summary>What has come and nobody has seen.</summary>
    static readonly Queue<(WareType Kind, int Id, bool IsFirst)> delivered = [];

    /// <summary>What nobody had seen when the line broke: a server may tell it again on the new one. Also what has been shown because it was free.</summary>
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
        orderedFirst.Remove(goodsId);
        presents.Remove(goodsId);
        if (friend != "")
            presents[goodsId] = Application.Clock.GetUtcNow() + timeToPay;
        else if (Expect(WareType.Goods, goodsId))
            orderedFirst.Add(goodsId);
        TellOrder(goodsId);
    }

    /// <summary>Orders a pack that is for sale for a time.</summary>
    public static void OrderPack(int packId)
    {
        if (!Ask<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(WareType.Pack, packId, answer => answer.GiftsId == packId,
            new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { Channel = "cft", GiftsId = packId }))
            return;
        Expect(WareType.Pack, packId);
        SDKMessager.GameEvent("LimitBuy");
    }

    protected internal override void Forget()
    {
        ordered.Clear();
        awaited.Clear();
        early.Clear();
        orderedFirst.Clear();
        presents.Clear();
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
        PlayerManager.OnFieldChanged += OnFieldChanged;
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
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
            // Without a record it says only that the gift has been taken.
            if (answer.MsgFristRecharge is { } record)
                FirstPurchases = record;
            else
                FirstPurchases?.Receive = true;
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
        early.Remove((kind, id));
        Wait((kind, id), isAnswer);
        NetControl.Request(order);
        return true;
    }

    /// <summary>Notes what an order will bring.</summary>
    /// <returns>Whether that is more than usual.</returns>
    static bool Expect(WareType kind, int id)
    {
        var ware = (kind, id, IsFirst: kind == WareType.Goods && Table.GetValueOrDefault(id) is { } goods && IsFirst(goods));
        if (ThingsIn(ware) is { } things)
            expected[ware] = Purse.Expect(things);
        return ware.IsFirst;
    }

    /// <summary>Tells the statistics what the player wants to buy. The page of red packets shows the full price.</summary>
    static void TellOrder(int id)
    {
        var (told, own) = (StoreManager.Find(id), Table.GetValueOrDefault(id));
        if (told == null && own == null)
            return;
        var price = told == null ? own!.dcRmb : told.PageId == (int)MarketLableType.SendMoney ? told.Rmb : told.DcRmb;
        SDKMessager.GameEvent("STORE_BUY", new()
        {
            ["STORE_BUY_ITEM_ID"] = id, ["STORE_BUY_ITEM_NAME"] = First(told?.NameF, own?.name), ["STORE_BUY_PRICE"] = price / 100f, ["STORE_BUY_RESOURCE_ID"] = First(told?.Icon, own?.icon),
        });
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
        if (end != PendingEnd.Error)
            return;
        // It may have been bought on another device.
        if (order.Kind == WareType.Pack)
        {
            ActivityManager.GetLimitTimeData();
            return;
        }
        presents.Remove(order.Id);
        PlayerManager.GetGoodsLimits();
    };

    static void OnOrder(WareType kind, int id, string order)
    {
        ReportOnce("first_click_product");
        ordered.Remove((kind, id));
        var hasCome = early.Remove((kind, id));
        if (!awaited.Remove((kind, id)) || Find(kind, id) is not var (product, _))
            return;
        if (order != "")
        {
            SDKMessager.Pay(product, order);
        }
        else if (!hasCome)
        {
            known.Add((kind, id));
            PWTool.ShowMinTips("領取成功", canRepeat: true);
            Show((kind, id, IsFirst: false));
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
    }

    static string First(string? wanted, string? other) => string.IsNullOrEmpty(wanted) ? other ?? "" : wanted;

    /// <summary>What something brings; null if nobody knows. Of a membership its own answer tells that, though not for how many days.</summary>
    static IEnumerable<GameItemData?>? ThingsIn((WareType Kind, int Id, bool IsFirst) ware)
    {
        var listed = ware.IsFirst && StoreManager.Find(ware.Id) == null ? Table[ware.Id].firstCommodity : Find(ware.Kind, ware.Id)?.Things;
        var things = listed == null ? null : ItemKit.TranslateItemsData(listed);
        return ware.Kind == WareType.Goods && Membership.SoldAs(ware.Id) is { } membership
            ? membership.AtOnce.Select(told => Tool.GetAwardData(told.Type, told.Id, told.Num, 0, 0)).Select(told => things?.Find(thing => IsSame(thing, told)) ?? told) : things;

        static bool IsSame(GameItemData? one, GameItemData? other) => (one?.m_Type, one?.m_Id, one?.m_Count) == (other?.m_Type, other?.m_Id, other?.m_Count);
    }

    void OnDelivery(ShopMessage.BuySucceedNotifyResp_3002 delivery)
    {
        SDKMessager.GameEvent("GoodsBuy");
        ReportOnce("first_order_success");
        var now = ServerTimeManager.GetServerTime().ToString("yyyy-MM-dd HH:mm:ss");
        if (Note("FIRST_PAY_TIME"))
            SDKMessager.SetProperty("FIRST_PAY_TIME", new(now));
        SDKMessager.SetProperty("LAST_PAY_TIME", new(now));
        var (kind, id) = ((WareType)delivery.GoodsType, delivery.GoodsId);
        if (!Enum.IsDefined(kind) || known.Remove((kind, id)))
            return;
        if (awaited.Contains((kind, id)))
            early.Add((kind, id));
        var isForFriend = kind == WareType.Goods && presents.Remove(id, out var end) && Application.Clock.GetUtcNow() < end;
        if (isForFriend)
            expected[(kind, id, false)] = [];
        var isFirst = !isForFriend && kind == WareType.Goods && Table.GetValueOrDefault(id) is { } goods && (orderedFirst.Remove(id) || IsFirst(goods));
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
            Show(delivery);
        // The next question tells the server that the player has seen it.
        if (isNew)
            Refresh();
    }

    static void Show((WareType Kind, int Id, bool IsFirst) ware)
    {
        if (!expected.Remove(ware, out var things))
            things = ThingsIn(ware)?.ToList();
        Delivered?.Invoke(ware.Kind, ware.Id, things == null ? null : PWTool.ShowAwards(things));
    }

    /// <summary>A server that tells only whoever gets a present counts it to the giver instead.</summary>
    static void OnFieldChanged(int field, object? before)
    {
        if (field != PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber)
            return;
        foreach (var goods in presents.Keys.ToArray())
            presents[goods] = Application.Clock.GetUtcNow() + timeToTell;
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
