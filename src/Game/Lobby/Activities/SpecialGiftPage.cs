/*
 * Sells the packs of the day: single dishes, a free one and a tray that holds them together.
 * Redraw reads the packs once, sorted by price, and splits them by type and price among the cards,
 * ShowFree and ShowTray. Dishes and tray shut each other out through HasBought. RefusalOf turns
 * what is bought or out of time into the words on the button, and null from it means the pack can
 * be ordered.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>一盤端走: three dishes of the day, a free one, and all three at once for less.</summary>
public sealed class SpecialGiftPage : ActivityBase
{
    const int Single = 1, FirstPicture = 2, Pictures = 3;

    public override ActivityType ActType => ActivityType.YiJianLiBao;

    /// <summary>
    /// Read from the server's message at each call, so a new message changes the times without a
    /// redraw having to copy them.
    /// </summary>
    public override long ActStartTime => ActivityManager.m_MsgLimitedTimeGifts.StartTime;
    public override long ActEndTime => ActivityManager.m_MsgLimitedTimeGifts.EndTime;

    /// <summary>
    /// The cheapest comes first, so the dishes stand in order of price and the FindLast in Redraw
    /// picks the dearest tray if there are several.
    /// </summary>
    static ShopMessage.MsgLimitedGift[] Packs => [.. PackKit.Of(PackType.OnTray).OrderBy(gift => gift.Data.DcRmb)];

    /// <summary>Who has bought one dish can't have the whole tray, and the other way round.</summary>
    static bool HasBought(bool tray) => Packs.Any(gift => gift is { Done: true, Data.DcRmb: > 0 } && gift.Data.Type != Single == tray);

    protected override void Redraw()
    {
        var packs = Packs;
        ShowTime("");
        if (packs.Length > 0 && SceneObject.Find("Head/Time") is { } time)
        {
            time.IsActive = true;
            // Runs to the server's midnight, not to the end of the activity.
            Countdown.Start(time, ServerTimeManager.Midnight,
                left => SetText("Head/Time/Text", $"{TextLanguage.Choose("[倒计时]", "[倒計時]")}{Tool.TimeToString_Day(left)}"));
        }

        // The picture is given out by price before the bought dishes move to the end, so a dish
        // keeps its picture after the purchase. Places 0 to 3 get pictures 2, 3, 4 and 2 again.
        // The sort is stable, so the order by price holds within both groups.
        var dishes = packs.Where(gift => gift.Data is { Type: Single, DcRmb: > 0 })
            .Select((gift, place) => (gift, picture: FirstPicture + place % Pictures))
            .OrderBy(dish => dish.gift.Done).ToArray();
        Rows.Fill(SceneObject.Find("Gifts")!, dishes, (dish, card) =>
        {
            card.Name = $"{dish.gift.Id}";
            card.SetImage("bg", $"sp_{dish.picture}_bg");
            card.SetText("bg/title", PackKit.NameOf(dish.gift));
            RewardRow.Show(card.Find("Awards")!, ItemKit.TranslateItemsData(dish.gift.Data.Items));
            // A dish is refused as bought when none is left, and also when the tray has been
            // bought.
            PackButton.Show(card.Find("FuncBtn")!, dish.gift.Data.DcRmb,
                RefusalOf(dish.gift, !PackKit.IsLeft(dish.gift) || HasBought(tray: true)), () => Cashier.OrderPack(dish.gift.Id));
        });

        ShowFree(Array.Find(packs, gift => gift.Data is { Type: Single, DcRmb: 0 }));
        ShowTray(Array.FindLast(packs, gift => gift.Data.Type != Single));
    }

    void ShowFree(ShopMessage.MsgLimitedGift? free)
    {
        SetActive(SceneObject, "Free", free != null);
        if (free == null)
            return;
        RewardRow.Show(SceneObject.Find("Free/Awards")!, ItemKit.TranslateItemsData(free.Data.Items));
        // A free pack that is used up says "taken" rather than "bought"; before that, just the
        // time can refuse it.
        PackButton.Show(SceneObject.Find("Free/FuncBtn")!, 0,
            PackKit.IsLeft(free) ? RefusalOf(free, isBought: false) : NotForSale.Taken, () => Cashier.OrderPack(free.Id));
        SetActive(SceneObject, "Free/RedPoint", ActivityManager.IsHasYJLBAward());
    }

    void ShowTray(ShopMessage.MsgLimitedGift? tray)
    {
        SetActive(SceneObject, "TopGift", tray != null);
        if (tray == null)
            return;
        // The price before the discount, beside the DcRmb that the button asks for.
        SetText("TopGift/sourceprice/Text", Price.InMoney(tray.Data.Rmb));
        // The tray isn't counted, as the dishes are. Whoever has bought one of these can't have it, but hasn't bought it either.
        var refusal = !tray.Done && HasBought(tray: false)
            ? NotForSale.Bought with { Label = Price.InMoney(tray.Data.DcRmb) }
            : RefusalOf(tray, tray.Done);
        PackButton.Show(SceneObject.Find("TopGift/ClickButton")!, tray.Data.DcRmb, refusal, () => Cashier.OrderPack(tray.Id));
    }

    /// <summary>
    /// A purchase outweighs the time, so a bought pack still says so after the end. For the rest,
    /// both the activity and the pack's own bounds must allow the present moment.
    /// </summary>
    NotForSale? RefusalOf(ShopMessage.MsgLimitedGift gift, bool isBought) =>
        isBought ? NotForSale.Bought
        : CheckActivityTime(ActStartTime, ActEndTime) && IsInTime(gift.Data) ? null
        : NotForSale.Over;

    /// <summary>A time that makes no sense is no bound.</summary>
    static bool IsInTime(TablesMessage.LimitedTimeDiscountData pack) => ServerTimeManager.GetServerTime() is var now
        && (!DateTime.TryParse(pack.StartTime, out var start) || now >= start)
        && (!DateTime.TryParse(pack.EndTime, out var end) || now < end);
}
