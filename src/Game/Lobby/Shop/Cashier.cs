using Game.Data;

namespace Game.Hall;

/// <summary>
/// Every purchase for money goes through here: it orders, lets the host ask for the payment, and shows once what has come.
/// It goes by the goods alone, so nothing depends on a screen that is still open.
/// </summary>
public sealed class Cashier : ManagerBase<Cashier>
{
    const int Goods = 1;

    static readonly HashSet<int> ordered = [];
    static readonly HashSet<string> paid = [];
    static readonly Queue<ShopMessage.BuySucceedNotifyResp_3002> delivered = [];

    /// <summary>What the player has bought for the first time; none before the server has told.</summary>
    public static ActivityMessage.MsgFristRecharge? FirstPurchases { get; private set; }

    /// <summary>Whether the gift for the very first purchase waits.</summary>
    public static bool HasFirstGift => FirstPurchases is { FristRecharge: true, Receive: false };

    /// <summary>The kind and the id of what has come, and the window that shows it.</summary>
    public static event Action<int, int, ViewAddItem?>? Delivered;

    static Table<GoodsData> Table => DataManager.Instance.GoodsTable;

    /// <summary>Asks for what has been bought for the first time; deliveries that nobody has seen follow the answer.</summary>
    public static void Refresh() => NetControl.Request(new ActivityMessage.GetFristRechargeReq_10100());

    /// <summary>Whether the goods still bring more than usual.</summary>
    public static bool IsFirst(GoodsData goods) => goods.firstCommodity != "" && FirstPurchases?.FristRechargeDoubleGoodId.Contains(goods.id) != true;

    /// <summary>Orders something. The same goods wait until the answer has come.</summary>
    /// <param name="friend">Who gets it instead.</param>
    public static void Order(int goodsId, string friend = "")
    {
        if (!ordered.Add(goodsId))
            return;
        Pending.Send<ShopMessage.RechargePlaceAnOrderResp_3001>(new ShopMessage.RechargePlaceAnOrderReq_3001 { Channel = "cft", GoodsId = goodsId, PlayerId = friend })
            .Ended += end =>
            {
                if (end != PendingEnd.Answer)
                    ordered.Remove(goodsId);
            };
        if (Table.GetValueOrDefault(goodsId) is { } goods)
        {
            SDKMessager.GameEvent("STORE_BUY", new()
            {
                ["STORE_BUY_ITEM_ID"] = goods.id, ["STORE_BUY_ITEM_NAME"] = goods.name, ["STORE_BUY_PRICE"] = goods.dcRmb / 100f, ["STORE_BUY_RESOURCE_ID"] = goods.icon,
            });
        }
    }

    protected internal override void Forget()
    {
        ordered.Clear();
        paid.Clear();
        delivered.Clear();
        FirstPurchases = null;
    }

    protected override void Started()
    {
        base.Started();
        Mark.Means("FirstGift", () => HasFirstGift);
        Receive<ShopMessage.RechargePlaceAnOrderResp_3001>(OnOrder);
        Receive<ShopMessage.BuySucceedNotifyResp_3002>(OnDelivery);
        // On a new line it tells again what nobody has seen.
        Receive<EngineMessage.LoginResp_103>(_ => delivered.Clear());
        Receive<ActivityMessage.GetFristRechargeResp_10100>(answer =>
        {
            FirstPurchases = answer.MsgFristRecharge;
            Tell(DataEvent.OnGetFirstReCharge, answer);
            ShowDelivered();
        });
        Receive<ActivityMessage.ReceiveFristRechargeResp_10101>(answer =>
        {
            FirstPurchases = answer.MsgFristRecharge;
            Tell(DataEvent.OnRecFirstReCharge, answer);
        });
    }

    static void OnOrder(ShopMessage.RechargePlaceAnOrderResp_3001 answer)
    {
        ReportOnce("first_click_product");
        if (!ordered.Remove(answer.GoodsId) || !Table.TryGetValue(answer.GoodsId, out var goods))
            return;
        if (answer.Order == "")
        {
            PWTool.ShowMinTips("領取成功", canRepeat: true);
            PWTool.ShowAwards(goods.commodity);
        }
        else if (paid.Add(answer.Order))
        {
            SDKMessager.Pay(goods.pId, answer.Order);
        }
    }

    void OnDelivery(ShopMessage.BuySucceedNotifyResp_3002 delivery)
    {
        SDKMessager.GameEvent("GoodsBuy");
        ReportOnce("first_order_success");
        var now = ServerTimeManager.GetServerTime().ToString("yyyy-MM-dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture);
        if (Note("FIRST_PAY_TIME"))
            SDKMessager.SetProperty("FIRST_PAY_TIME", new(now));
        SDKMessager.SetProperty("LAST_PAY_TIME", new(now));
        delivered.Enqueue(delivery);
        ShowDelivered();
    }

    /// <summary>Nobody should miss a turn over a reward: at a card table it waits for the lobby.</summary>
    static void ShowDelivered()
    {
        var isNew = delivered.Count > 0 && !Fight.FightManager.Instance.IsAlive();
        while (!Fight.FightManager.Instance.IsAlive() && delivered.TryDequeue(out var delivery))
        {
            var window = delivery.GoodsType == Goods && Table.TryGetValue(delivery.GoodsId, out var goods) ? Show(goods) : null;
            Delivered?.Invoke(delivery.GoodsType, delivery.GoodsId, window);
        }
        // The next question tells the server that the player has seen it.
        if (isNew)
            Refresh();
    }

    static ViewAddItem? Show(GoodsData goods)
    {
        var isFirst = IsFirst(goods);
        if (isFirst)
            FirstPurchases?.FristRechargeDoubleGoodId.Add(goods.id);
        return PWTool.ShowAwards(ItemKit.TranslateItemsData(isFirst ? goods.firstCommodity : goods.commodity));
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
