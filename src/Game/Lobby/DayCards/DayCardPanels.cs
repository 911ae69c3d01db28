/*
 * Draws a panel for each daily card and wires its button to buying or claiming. Show matches
 * panels to cards by the number in the panel's name, works out the goods and the days left, and
 * hands them to the static Show; Receive sends the claim. Nothing is kept here between calls: all
 * comes from the tables and from ActivityManager, so a window calls Show again after a change.
 */
using Game.Data;

namespace Game.Hall;

/// <summary>
/// The cards that pay something each day, a panel for each kind:
/// what it brings, and one button that buys it or takes what is due.
/// </summary>
sealed class DayCardPanels(IL_UIBase screen, bool withCoupons)
{
    /// <summary>Draws all panels. Until the server has told which cards the player holds, nothing can be pressed.</summary>
    public void Show()
    {
        // Leads from a card's usual goods to the goods sold with a coupon; when empty, the usual
        // ones are offered.
        var variants = withCoupons ? Coupons.DiscountGoods() : new Dictionary<int, int>();
        foreach (var panel in screen.SceneObject.Find("Panel")!.Transform.Children.ToArray().Select(child => child.SceneObject))
        {
            // Children whose name is no number are not cards and stay untouched.
            if (!int.TryParse(panel.Name, out var id))
                continue;
            var card = DataManager.Instance.dailyGiftRewardTable.GetValueOrDefault(id);
            var plain = DataManager.Instance.GoodsTable.GetValueOrDefault(card?.goodsId ?? 0);
            var gift = ActivityManager.m_MsgDailyGiftReward?.MsgDailyGift.FirstOrDefault(gift => gift.Type == id);
            // The "is var" part always matches; it just catches the result beside the days left.
            // Without a gift the card counts as not held.
            var (isTaken, days) = gift != null && ActivityManager.IsGetToday(gift, out var left) is var today ? (today, left) : (false, 0);
            // Whoever holds a card takes its gifts, also when nobody sells it any more.
            panel.IsActive = card != null && (plain != null || days >= 1);
            if (panel.IsActive)
            {
                // The coupon's goods come before the usual ones. Empty goods serve a card that is
                // held but no longer sold.
                Show(panel, card!,
                    DataManager.Instance.GoodsTable.GetValueOrDefault(variants.GetValueOrDefault(card!.goodsId)) ?? plain ?? new(),
                    isTaken, days);
            }
        }
    }

    static void Show(SceneObject panel, DailyGiftRewardData card, GoodsData goods, bool isTaken, int days)
    {
        panel.SetText("Name", goods.name);
        panel.SetPlainText("Days", $"{card.rewardDay}天");
        // The goods contain the card itself, which is left out here so that the extras remain.
        RewardRow.Show(panel.Find("MoreAwards/Root")!,
            ItemKit.TranslateItemsData(goods.commodity).Where(reward => reward?.m_Type != ItemType.DATA_JSON_TYPE_DAILY_GIFT_REWARD));
        RewardRow.Show(panel.Find("MoreAwardsEveryDay/Root")!, ItemKit.TranslateItemsData(card.rewardJson));

        // Exactly one of the three buttons shows: 0 days gives Buy, 12 days give LingQu, or Taken
        // once today's gift is claimed.
        var isHeld = days >= 1;
        panel.SetActive("Held", isHeld);
        panel.SetActive("FuncBtn/Buy", !isHeld);
        panel.SetActive("FuncBtn/LingQu", isHeld && !isTaken);
        panel.SetActive("FuncBtn/Taken", isHeld && isTaken);
        panel.SetActive("Msg", isHeld);
        panel.SetActive("ListPrice", !isHeld && goods.rmb > goods.dcRmb);
        var discount = PackKit.DiscountOf(goods.dcRmb, goods.rmb);
        // Needs goods other than the card's own, that is a coupon; ListPrice shows for any lowered
        // price.
        panel.SetActive("Discount", !isHeld && goods.id != card.goodsId && discount != "");

        panel.SetText("Msg/Value", $"<color=#F7E300FF>{days}/{card.rewardDay}</color>天");
        // 12 of 30 days fill 0.4 of the bar; 45 of 30 are held at 1.
        panel.Find<Slider>("Msg/Bar")!.Value = Math.Clamp(days / (float)card.rewardDay, 0, 1);
        panel.SetPlainText("ListPrice/Value", Price.InMoney(goods.rmb));
        panel.SetPlainText("Discount/Value", discount);

        panel.SetText("FuncBtn/Buy/Text", Price.ToPay(goods.dcRmb));
        panel.Find<Button>("FuncBtn/Buy")!.Interactable = ActivityManager.m_MsgDailyGiftReward != null;
        // Orders the goods drawn above, so the price shown and the order belong together.
        panel.OnPress("FuncBtn/Buy", () => Cashier.Order(goods.id));
        panel.OnPress("FuncBtn/LingQu", () => Receive(card, panel.Find<Button>("FuncBtn/LingQu")!));
        panel.OnPress("FuncBtn/Taken", () => PWTool.ShowMinTips("當天獎勵已經領取，請勿重複點擊", canRepeat: true));
    }

    static void Receive(DailyGiftRewardData card, Button button)
    {
        // The type is compared so that an answer about another card does not end this claim.
        var claim = Pending.Send<ActivityMessage.ReceiveDailyGiftRewardResp_10804>(
            new ActivityMessage.ReceiveDailyGiftRewardReq_10804 { Type = card.id },
            reply => reply.MsgDailyGift?.Type == card.id, button);
        // Awards are shown only after an answer. Other ends, except a reconnect, fetch the card
        // data again, as the claim's outcome is not known here.
        claim.HoweverLate().Ended += end =>
        {
            if (end == PendingEnd.Answer)
                PWTool.ShowAwards(card.rewardJson);
            else if (end != PendingEnd.Reconnect)
                ActivityManager.GetDailyGiftRewardData();
        };
    }
}
