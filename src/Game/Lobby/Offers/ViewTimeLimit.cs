using Game.Data;

namespace Game.Hall;

/// <summary>升級賀禮: packs for having reached a level, each for a day.</summary>
public sealed class ViewTimeLimit : ActivityBase
{
    /// <summary>A box for each place on the page; where more packs are on sale, all get smaller.</summary>
    static readonly string[] boxes = ["items/giftbox", "items/giftbox-2", "items/giftbox-3"];

    public override ActivityType ActType => ActivityType.TimeLimitGift;

    protected override void Created()
    {
        base.Created();
        // A pack may have brought a companion.
        ActivityManager.Listen(this, (change, _) =>
        {
            if (change == DataEvent.OnGetLimitedDiscount)
                RoleManager.GetRoleListData();
        });
    }

    protected override void Redraw()
    {
        var cards = SceneObject.Find("Panel/Root")!;
        var packs = PackKit.Of(PackType.ForLevels).ToArray();
        // The last packs stay, and say that their time is over.
        if (packs.Length == 0 && cards.Transform.ChildCount > 1)
            return;
        // A pack that can still be bought doesn't lack a place because of those that are bought or over.
        var seen = packs.OrderByDescending(IsOnSale).Take(Math.Max(boxes.Length, packs.Count(IsOnSale)));
        Rows.Fill(cards, packs.Intersect(seen).Index(), (entry, card) => Show(entry.Item, card, boxes[entry.Index % boxes.Length]));
    }

    static bool IsOnSale(ShopMessage.MsgLimitedGift pack) => PackKit.IsLeft(pack) && !PackKit.IsOver(pack.Data);

    static void Show(ShopMessage.MsgLimitedGift pack, SceneObject card, string box)
    {
        var data = pack.Data;
        var canBuy = PackKit.IsLeft(pack);
        card.Name = $"{pack.Id}";
        card.SetText("Title", PackKit.NameOf(pack));
        card.SetImage("Box", box);

        var discount = PackKit.DiscountOf(data.DcRmb, data.Rmb);
        card.SetActive("Discount", discount != "");
        card.SetPlainText("Discount/Value", discount);
        card.SetActive("Price", data.Rmb > 0);
        card.SetPlainText("Price", $"{TextLanguage.Choose("原价", "原價")}：{Price.InMoney(data.Rmb)}");
        card.SetActive("BuyCount", data.BuyLimit > 0);
        var count = $"{data.BuyLimit - pack.Num}/{data.BuyLimit}";
        card.SetText("BuyCount", canBuy ? count : $"<color=grey>{count}</color>");
        RewardRow.Show(card.Find("RewardRoot")!, Tool.GetAward(data.Items));

        card.SetText("CanBuy/Text", PackKit.PriceOf(data));
        card.OnPress("CanBuy", () => PackKit.Buy(pack.Id));
        Countdown.Start(card.Find("Time")!, PackKit.EndOf(data), left =>
        {
            card.SetText("Time/Value", PackKit.HoursLeft(left));
            card.SetActive("CanBuy", canBuy && left > 0);
            card.SetActive("NotBuy", !canBuy || left <= 0);
            card.SetText("NotBuy/Text", canBuy ? "已過期" : "已購買");
            card.SetActive("Black", left <= 0);
        });
    }
}
