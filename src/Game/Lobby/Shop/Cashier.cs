using Game.Data;
using Google.Protobuf;

namespace Game.Hall;

/// <summary>
/// Every purchase for money goes through here: it orders, lets the host ask for the payment, and shows once what has come.
/// It goes by what was sold alone, so nothing depends on a screen that is still open.
/// </summary>
public sealed class Cashier : ManagerBase<Cashier>
{
    /// <summary>
    /// How long the payment for a present may take, and what it brings on the way. Some servers tell whoever has paid that it
    /// has come, others whoever has got it: what comes later is a present for the player.
    /// </summary>
    static readonly TimeSpan timeToPay = TimeSpan.FromMinutes(5), timeToTell = TimeSpan.FromSeconds(5);

    /// <summary>The purchases that haven't come yet, the oldest first. The payment may be told much later.</summary>
    static readonly List<Purchase> purchases = [];

    /// <summary>The purchases that have come and nobody has seen.</summary>
    static readonly Queue<Purchase> delivered = [];

    /// <summary>Whether nobody has logged in on the present line yet.</summary>
    static bool isNewLine;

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
    public static bool IsFirst(GoodsData goods) =>
        goods.firstCommodity != "" && FirstPurchases?.FristRechargeDoubleGoodId.Contains(goods.id) != true;

    /// <summary>Orders something. The same goods wait until the answer has come.</summary>
    /// <param name="friend">Who gets it instead.</param>
    public static void Order(int goodsId, string friend = "")
    {
        var purchase = new Purchase((WareType.Goods, goodsId));
        if (friend != "")
        {
            purchase.IsFirst = false;
            purchase.Things = [];
            purchase.End = Application.Clock.GetUtcNow() + timeToPay;
        }
        if (Send(purchase, new ShopMessage.RechargePlaceAnOrderReq_3001 { Channel = "cft", GoodsId = goodsId, PlayerId = friend }))
            TellOrder(goodsId);
    }

    /// <summary>Orders a pack that is for sale for a time.</summary>
    public static void OrderPack(int packId)
    {
        if (Send(new((WareType.Pack, packId)), new ShopMessage.BuyLimitedTimeDiscountGiftsReq_3004 { Channel = "cft", GiftsId = packId }))
            SDKMessager.GameEvent("LimitBuy");
    }

    protected internal override void Forget()
    {
        purchases.Clear();
        delivered.Clear();
        (FirstPurchases, isNewLine) = (null, false);
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("FirstGift", () => HasFirstGift);
        Receive<ShopMessage.RechargePlaceAnOrderResp_3001>(answer => OnOrder((WareType.Goods, answer.GoodsId), answer.Order));
        Receive<ShopMessage.BuyLimitedTimeDiscountGiftsResp_3004>(answer => OnOrder((WareType.Pack, answer.GiftsId), answer.Order));
        Receive<ShopMessage.BuySucceedNotifyResp_3002>(OnDelivery);

        PlayerManager.OnFieldChanged += OnFieldChanged;
        AtEnd(() => PlayerManager.OnFieldChanged -= OnFieldChanged);
        Receive<ClientMessage.ErrorResp_2>(_ => OnRefusal());
        NetControl.instance.connected += OnNewLine;
        AtEnd(() => NetControl.instance.connected -= OnNewLine);
        Receive<EngineMessage.LoginResp_103>(_ => OnLogin());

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

    static void OnNewLine() => isNewLine = true;

    /// <summary>
    /// Answers are lost with their line, and nothing is sent on the new one before the login.
    /// What nobody has seen may be told again there.
    /// </summary>
    static void OnLogin()
    {
        // A slow server is asked twice, and answers twice.
        if (!isNewLine)
            return;
        isNewLine = false;
        purchases.RemoveAll(purchase => purchase.IsAwaited || purchase.IsShown);
        purchases.AddRange(delivered.Select(unseen => new Purchase(unseen.Ware) { IsShown = true }));
    }

    /// <summary>Sends an order, unless the same one still waits for its answer.</summary>
    static bool Send(Purchase purchase, IMessage order)
    {
        // The host may take a moment to ask for the payment: the second half of a double click still meets the button.
        if (purchases.Exists(other => other.Ware == purchase.Ware && other.Rests) || Scene.Current.Input.IsDoubleClick)
            return false;
        purchases.RemoveAll(other => other.Ware == purchase.Ware);
        purchases.Add(purchase);
        purchase.OrderedAt = Scene.Current.Time.Now;
        purchase.Things ??= ThingsIn(purchase) is { } things ? Purse.Expect(things) : null;
        NetControl.Request(order);
        return true;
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
            ["STORE_BUY_ITEM_ID"] = id,
            ["STORE_BUY_ITEM_NAME"] = First(told?.NameF, own?.name),
            ["STORE_BUY_PRICE"] = price / 100f,
            ["STORE_BUY_RESOURCE_ID"] = First(told?.Icon, own?.icon),
        });
    }

    /// <summary>A refusal doesn't say what it is about; the server answers in order, so it frees the oldest order alone.</summary>
    static void OnRefusal()
    {
        if (purchases.Find(purchase => purchase.Rests) is not { } refused)
            return;
        // The refusal may have meant another request: a late answer still counts. Until then nothing is on its way to a friend.
        (refused.OrderedAt, refused.End) = (-Pending.Patience, refused.End - timeToPay);
        // The same may have been bought on another device.
        if (refused.Ware.Kind == WareType.Pack)
            ActivityManager.GetLimitTimeData();
        else
            PlayerManager.GetGoodsLimits();
    }

    static void OnOrder((WareType Kind, int Id) ware, string order)
    {
        ReportOnce("first_click_product");
        if (purchases.Find(purchase => purchase.Ware == ware && purchase.IsAwaited) is not { } purchase
            || Find(ware) is not var (product, _))
        {
            return;
        }

        purchase.OrderedAt = null;
        if (order != "")
        {
            purchase.IsShown = false;
            SDKMessager.Pay(product, order, onFailed: () => purchases.Remove(purchase));
        }
        else if (purchase.IsShown)
        {
            purchases.Remove(purchase);
        }
        else
        {
            purchase.IsShown = true;
            PWTool.ShowMinTips("領取成功", canRepeat: true);
            Show(purchase.IsFirst ? new(ware) { IsFirst = false } : purchase);
        }
    }

    /// <summary>
    /// The store's name for something, and what it holds. What the server says of the contents goes before the player's own table,
    /// and so does its name for a pack. Goods and the dishes of the tray go by the name in the table, unless it lacks them.
    /// </summary>
    static (string Product, string Things)? Find((WareType Kind, int Id) ware)
    {
        var (kind, id) = ware;
        if (kind == WareType.Goods)
        {
            var (told, own) = (StoreManager.Find(id), Table.GetValueOrDefault(id));
            return told == null && own == null ? null : (First(own?.pId, told?.PId), First(told?.Commodity, own?.commodity));
        }
        var offered = ActivityManager.limitedTimeDiscountTable.GetValueOrDefault(id)?.Data;
        var row = DataManager.Instance.LimitedTimeTable.GetValueOrDefault(id);
        var product = offered?.LbType == PackType.OnTray ? First(row?.pId, offered.PId) : First(offered?.PId, row?.pId);
        return offered == null && row == null ? null : (product, First(offered?.Items, row?.items));
    }

    static string First(string? wanted, string? other) => string.IsNullOrEmpty(wanted) ? other ?? "" : wanted;

    /// <summary>What something brings; null if nobody knows. A membership's own answer tells that, though not for how many days.</summary>
    static IEnumerable<GameItemData?>? ThingsIn(Purchase purchase)
    {
        var (kind, id) = purchase.Ware;
        var listed = purchase.IsFirst && StoreManager.Find(id) == null ? Table[id].firstCommodity : Find(purchase.Ware)?.Things;
        var things = listed == null ? null : ItemKit.TranslateItemsData(listed);
        return kind == WareType.Goods && Membership.SoldAs(id) is { } membership
            ? membership.AtOnce.Select(told => Tool.GetAwardData(told.Type, told.Id, told.Num, 0, 0))
                .Select(told => things?.Find(thing => IsSame(thing, told)) ?? told)
            : things;

        static bool IsSame(GameItemData? one, GameItemData? other) =>
            (one?.m_Type, one?.m_Id, one?.m_Count) == (other?.m_Type, other?.m_Id, other?.m_Count);
    }

    void OnDelivery(ShopMessage.BuySucceedNotifyResp_3002 delivery)
    {
        SDKMessager.GameEvent("GoodsBuy");
        ReportOnce("first_order_success");

        var now = ServerTimeManager.GetServerTime().ToString("yyyy-MM-dd HH:mm:ss");
        if (Note("FIRST_PAY_TIME"))
            SDKMessager.SetProperty("FIRST_PAY_TIME", new(now));
        SDKMessager.SetProperty("LAST_PAY_TIME", new(now));

        var ware = (Kind: (WareType)delivery.GoodsType, Id: delivery.GoodsId);
        if (!Enum.IsDefined(ware.Kind))
            return;
        // A present whose time is over may still wait for its answer, and then for its payment.
        var purchase = purchases.Find(purchase => purchase.Ware == ware && !(purchase.End <= Application.Clock.GetUtcNow())) ?? new(ware);
        purchases.Remove(purchase);
        if (purchase.IsFirst && FirstPurchases is { } bought)
        {
            bought.FristRechargeDoubleGoodId.Add(ware.Id);
            Tell(DataEvent.OnGetFirstReCharge, null);
        }
        // What costs nothing may come before its answer, and what was paid for earlier before that to another order.
        if (purchase.IsAwaited)
            purchases.Add(new(ware) { OrderedAt = purchase.OrderedAt, IsShown = true });
        else if (purchase.IsShown)
            return;

        delivered.Enqueue(purchase);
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

    static void Show(Purchase purchase)
    {
        var things = purchase.Things ?? ThingsIn(purchase)?.ToList();
        Delivered?.Invoke(purchase.Ware.Kind, purchase.Ware.Id, things == null ? null : PWTool.ShowAwards(things));
    }

    /// <summary>A server that tells only whoever gets a present counts it to the giver instead.</summary>
    static void OnFieldChanged(int field, object? before)
    {
        var end = Application.Clock.GetUtcNow() + timeToTell;
        if (field == PlayerMessage.MsgPlayer.MsgGoodsBuyLimitFieldNumber)
            purchases.FindAll(present => present.End > end).ForEach(present => present.End = end);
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

    /// <summary>An order, until what it brings has come or isn't paid for; or what comes without one.</summary>
    sealed class Purchase((WareType Kind, int Id) ware)
    {
        public (WareType Kind, int Id) Ware => ware;

        /// <summary>Null once it is answered.</summary>
        public double? OrderedAt { get; set; }

        /// <summary>Whether it still takes an answer, however late.</summary>
        public bool IsAwaited => OrderedAt != null;

        /// <summary>Whether the same can't be ordered again yet.</summary>
        public bool Rests => Scene.Current.Time.Now < OrderedAt + Pending.Patience;

        /// <summary>Whether it brings more than usual.</summary>
        public bool IsFirst { get; set; } = ware.Kind == WareType.Goods
            && Table.GetValueOrDefault(ware.Id) is { } goods && Cashier.IsFirst(goods);

        /// <summary>What it will bring: when the payment is told, the player has it already. Null if nobody knows.</summary>
        public List<GameItemData?>? Things { get; set; }

        /// <summary>Until when a friend gets it; null for what the player buys.</summary>
        public DateTimeOffset? End { get; set; }

        /// <summary>Whether the player has seen it, though the server may tell it once more.</summary>
        public bool IsShown { get; set; }
    }
}
